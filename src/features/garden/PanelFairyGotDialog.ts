import { mgrAdv } from '../../host/mgrAdv.ts';
import { VideoOffer } from '../../offers/VideoOffer.ts';
import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { FairyBirth } from './FairyBirth.ts';
import { mgrPlant } from './mgrPlant.ts';
import { showLevel } from './showLevel.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    /** `fCut` takes the flower from its plot, once the player has chosen what it brings. */
    PanelFairyGotDialog: { fairyId: number; fSow?(): void; fCut?(): void };
  }
}

/** Where remote lists keep what is for this dialog. */
const TAG = 0;
const RANGE = 7;
const BORN = 'wonderMore';

/**
 * A fairy is born from a flower, and offers to raise all flowers of that kind to their next level. Without
 * that the flower brings a piece of clothing, as any other.
 */
export class PanelFairyGotDialog extends withNodes(VideoOffer, {
  CC_imageBg: Picture,
  CC_compTitle: UiNode,
  CC_labelTitle: Label,
  CC_comLevelUp: UiNode,
  CC_labelLevelUpTip: Label,
  CC_labelLevel1: Label,
  CC_loaderLevel1: Loader,
  CC_levelbg11: Picture,
  CC_levelbg12: Picture,
  CC_levelbg13: Picture,
  CC_levelbg14: Picture,
  CC_levelbg15: Picture,
  CC_labelLevel2: Label,
  CC_loaderLevel2: Loader,
  CC_levelbg21: Picture,
  CC_levelbg22: Picture,
  CC_levelbg23: Picture,
  CC_levelbg24: Picture,
  CC_levelbg25: Picture,
  CC_buttons: UiNode,
  CC_buttonBuy: Button,
  CC_labelBuy: Label,
  CC_labelBuyAmount: Label,
  CC_buyCoin: Loader,
  CC_buttonAd: Button,
  CC_imageYellowAd: Loader,
  CC_buttonAdBodyRange: ScaleButton,
  CC_buttonAdFullScreenRange: ScaleButton,
  CC_buttonBack: ScaleButton,
}) {
  static override readonly sourceName = 'ui://garden/PanelFairyGotDialog';
  override readonly PANEL_NAME = '花朵升级';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  declare context: Panels['PanelFairyGotDialog'];
  private birth?: FairyBirth;
  /** The show is over, and the player may choose. */
  private bFadeInFinised = false;

  protected override get advName() {
    return 'upgrade_seed';
  }

  override getPreLoadModels() {
    return FairyBirth.modelsFor(this.context.fairyId);
  }

  override getPreloadAnimations() {
    return FairyBirth.clips;
  }

  override buildUi() {
    this.fillData();
    this.adaptAd();
    for (const node of [this.compTitle, this.comLevelUp, this.buttons, this.buttonBack]) {
      motions.hide(node);
    }
    this.imageBg.alpha = 0;
    this.createScene3DBack(2);
  }

  override onUncover() {
    if (this.birth) return;
    this.birth = new FairyBirth(this, this.context.fairyId);
    void this.play(this.birth);
  }

  on_click_buttonBuy() {
    if (!this.isReady) return;
    this.goWithout(() => {
      if (mgrPlant.levelUpSeed(this.seedId)) this.showResult();
    });
  }

  on_click_buttonAd() {
    this.watch();
  }

  on_click_buttonBack() {
    const { seedId } = this;
    const { fairyId, fSow } = this.context;
    this.goWithout(() =>
      this.harvest(() => Director.openPanel('PanelGardenPartExtract', { fairyId, seedId, fSow })),
    );
  }

  protected override watch() {
    if (this.isReady) super.watch();
  }

  protected override getReward() {
    if (mgrPlant.levelUpSeed(this.seedId, true)) this.showResult();
  }

  private get isReady() {
    return this.bFadeInFinised && !this.isClosing;
  }

  private get fairy() {
    return db.get_fairy_tale_db(this.context.fairyId);
  }

  private get seedId() {
    return this.fairy?.seedId ?? 0;
  }

  private async play(birth: FairyBirth) {
    await birth.story.tell(async () => {
      await birth.open();
      void motions.enter(this.compTitle);
      mgrSound.play(BORN);
      await birth.rise();
    });
    this.addEffect('eff_ui_gongxihuode_star', this);
    Tweens.tween(this.imageBg).to(0.5, { alpha: 1 }).start();
    void motions.enter(this.buttonBack);
    await motions.enter(this.comLevelUp);
    // The screen may have gone meanwhile.
    if (this.destroyed) return;
    this.bFadeInFinised = true;
    void motions.enter(this.buttons);
  }

  private fillData() {
    const { name = '', flowerName = '' } = this.fairy ?? {};
    const { seedId } = this;
    const level = mgrPlant.getSeedLevel(seedId);
    const next = mgrPlant.getNextLevel(seedId);
    const now = mgrPlant.getLevelData(seedId, level);
    this.labelTitle.text = name;
    this.labelLevelUpTip.text =
      `[color=#ffffff]来自${name}的魔法, [/color][color=#FFF15C]升级[/color]` +
      `[color=#ffffff]${flowerName}变得更美[/color]`;
    this.labelLevel1.text = `${level}级`;
    this.labelLevel2.text = `${next}级`;
    this.loaderLevel1.src = now?.flowerIcon ?? '';
    this.loaderLevel2.src = mgrPlant.getLevelData(seedId, next)?.flowerIcon ?? '';
    const { levelbg11, levelbg12, levelbg13, levelbg14, levelbg15 } = this;
    showLevel([levelbg11, levelbg12, levelbg13, levelbg14, levelbg15], level);
    const { levelbg21, levelbg22, levelbg23, levelbg24, levelbg25 } = this;
    showLevel([levelbg21, levelbg22, levelbg23, levelbg24, levelbg25], next);
    this.labelBuy.text = '升级';
    this.labelBuyAmount.text = now?.consumeItemAmount ?? 0;
    this.buyCoin.src = db.get_item_db(now?.consumeItemId ?? 0)?.icon ?? '';
  }

  private adaptAd() {
    const isOffered = mgrAdv.checkActive(this.advName, true);
    this.buttonAd.visible = isOffered;
    if (isOffered) this.offer();
    this.adaptAdTag(this.imageYellowAd, TAG);
    this.adaptAdRange(isOffered ? cop_db.video_touch_range_modes[RANGE] : 0);
  }

  private showResult() {
    const { seedId } = this;
    const { fSow } = this.context;
    const show = () => Director.openPanel('PanelFlowerLevelUp', { seedId, fSow });
    // A video that comes late still raises the flower, but something else may grow on the plot by now.
    if (this.isClosing) show();
    else this.harvest(show);
  }

  /** The flower goes, and what it brings comes. */
  private harvest(show: () => void) {
    this.closeWith(() => {
      this.context.fCut?.();
      show();
    });
  }
}
