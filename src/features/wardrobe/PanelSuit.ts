import { Global } from '../../core/Global.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Label } from '../../uikit/Label.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithWhite } from '../../ui/curtain/PanelWarpWithWhite.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { sayClosed } from '../../ui/curtain/enter.ts';
import { mgrSuit } from '../../people/heroine/mgrSuit.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelSuit: void;
  }
}

const WELCOME = 'helloAgain';

/** Where the card of each type comes from, and how it is turned there. */
const CORNERS = [
  { x: -300, y: -300, angle: -60 },
  { x: 300, y: -300, angle: 60 },
  { x: -300, y: 300, angle: 60 },
  { x: 300, y: 300, angle: -60 },
];
const BADGE = { x: 14, y: 14 };

/** The suit book: four types of suits, and how much of each the player has. */
export class PanelSuit extends withNodes(PanelBase3D, {
  CC_title: Picture,
  CC_buttonClose: ScaleButton,
  CC_buttonSuitClass01: ScaleButton,
  CC_buttonSuitClass02: ScaleButton,
  CC_buttonSuitClass03: ScaleButton,
  CC_buttonSuitClass04: ScaleButton,
  CC_labelPro01: Label,
  CC_labelPro02: Label,
  CC_labelPro03: Label,
  CC_labelPro04: Label,
  CC_effRoot: UiNode,
}) {
  static override readonly sourceName = 'ui://periphery/PanelSuit';
  override readonly PANEL_NAME = '套装';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;

  override buildUi() {
    mgrSound.play(WELCOME);
    this.addEffect('eff_ui_tz_huaban', this.effRoot);
    this.refresh();
    mgrAlertRouter.tryAlertView(MOMENT.feature);
    Global.registerListeners(this, { MSG_REFRESH_SUIT: this.refresh });
  }

  /** The cards fly in from the corners, one after the other. */
  override onUncover() {
    void motions.enter(this.title);
    void motions.enter(this.buttonClose, 1);
    this.cards.forEach((card, i) => {
      const corner = CORNERS[i];
      const { x, y } = card;
      card.position.set(x + corner.x, y + corner.y);
      card.angle = corner.angle;
      Tweens.tween(card)
        .delay(0.1 + 0.15 * i)
        .to(0.4, { x, y, angle: 0 }, Tweens.OPTION.BACK_OUT)
        .start();
    });
  }

  on_click_buttonSuitClass01() {
    openType(1);
  }
  on_click_buttonSuitClass02() {
    openType(2);
  }
  on_click_buttonSuitClass03() {
    openType(3);
  }
  on_click_buttonSuitClass04() {
    openType(4);
  }

  on_click_buttonClose() {
    PanelWarpWithWhite.warp('PanelMain');
  }

  private get cards() {
    const { buttonSuitClass01, buttonSuitClass02, buttonSuitClass03, buttonSuitClass04 } = this;
    return [buttonSuitClass01, buttonSuitClass02, buttonSuitClass03, buttonSuitClass04];
  }

  private refresh() {
    const { labelPro01, labelPro02, labelPro03, labelPro04 } = this;
    [labelPro01, labelPro02, labelPro03, labelPro04].forEach((label, i) => {
      label.text = `${mgrSuit.getSuitProgressByType(i + 1)}%`;
    });
    this.cards.forEach((card, i) => {
      mgrTip.showBadgeWithNumber(card, mgrSuit.hasSuitProgressFinishByType(i + 1), BADGE);
    });
  }
}

function openType(suitTypeId: number) {
  if (mgrSuit.getSuitIdsByTypeId(suitTypeId).length === 0) return sayClosed();
  Director.openPanel('PanelSuitPreview', { suitTypeId });
}
