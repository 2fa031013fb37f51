import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { presentGirl } from '../../people/heroine/presentGirl.ts';
import type { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { standOn } from '../../people/place/standOn.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { fillBar } from '../../ui/motion/fillBar.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Progress } from '../../uikit/Progress.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { mgrGuessPart, type GuessProgress } from './mgrGuessPart.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelGuessPreview: { gameId: number };
  }
}

/** How large one sees the girl. */
const VIEW = { fov: 45, distance: 4.05, height: 0 };
/** So many pictures lie behind the girl: the stage, the title and the pedestal. */
const BEHIND = 3;
/** Pixels from the middle of the pedestal up to where her feet are. */
const FEET = -10;

/** The prizes of a game of guessing, one after the other, on the player's own girl. */
export class PanelGuessPreview extends withNodes(PanelBase3D, {
  CC_labelTitle: Label,
  CC_loaderPartIcon: Loader,
  CC_progressBar: Progress,
  CC_labelProgress: Label,
  CC_labelTargetCount: Label,
  CC_spriteHad: UiNode,
  CC_imageTaizi: UiNode,
  CC_buttonLeft: ScaleButton,
  CC_buttonRight: ScaleButton,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://guesspart/PanelGuessPreview';
  override readonly PANEL_NAME = '猜部件预览界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelGuessPreview'];
  private progress!: GuessProgress;
  /** The place of the prize that one sees. */
  private shown = 0;
  private avatar!: RoleAvatar;

  override buildUi() {
    this.createScene3DBack(BEHIND);
    this.avatar = presentGirl(this, [], VIEW);
    standOn(this, this.avatar, this.imageTaizi, FEET);
    this.progress = mgrGuessPart.getGameProgress(this.context.gameId);
    this.showPrize(this.progress.index);
  }

  on_click_buttonLeft() {
    this.showPrize(this.shown - 1);
  }

  on_click_buttonRight() {
    this.showPrize(this.shown + 1);
  }

  on_click_buttonClose() {
    this.close();
  }

  /** After the last one comes the first. */
  private showPrize(place: number) {
    const { collectPartIds = [], collectCounts = [] } =
      db.get_guess_guess_happy_db(this.context.gameId) ?? {};
    const { length } = collectPartIds;
    const index = (this.shown = (place + length) % length);
    const partId = collectPartIds[index];
    const part = db.get_part_db(partId);
    const target = collectCounts[index];
    const { progress } = this;
    const isOwned = BaseFacade.mItem.isOwned(partId);
    const reached = index === progress.index ? progress.curCount : 0;
    const count = isOwned ? target : reached;

    this.avatar.fillByPartIds([partId]);
    this.labelTitle.text = part?.name ?? '';
    this.loaderPartIcon.src = part?.icon ?? '';
    this.spriteHad.visible = isOwned;
    this.labelTargetCount.text = target;
    fillBar(this.progressBar, this.labelProgress, [count, target]);
  }
}
