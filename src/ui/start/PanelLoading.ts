import { mgrSdk } from '../../host/mgrSdk.ts';
import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { Timer } from '../../core/Timer.ts';
import { Tweens } from '../../core/Tweens.ts';
import { ease } from '../../engine/ease.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Tween } from '../../engine/Tween.ts';
import { Label } from '../../uikit/Label.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { Butterfly } from '../motion/Butterfly.ts';
import { CustomCloset } from './CustomCloset.ts';
import { Director } from '../Director.ts';
import { Drift } from '../motion/Drift.ts';
import { FirstPage } from './FirstPage.ts';
import { PanelLoadingBase } from './PanelLoadingBase.ts';
import { Petals } from '../motion/Petals.ts';
import { Sway } from '../motion/Sway.ts';
import { withNodes } from '../withNodes.ts';

declare module '../Panels.ts' {
  interface Panels {
    PanelLoading: void;
  }
}

/** The second edition of the game has a logo of its own. */
const SECOND_EDITION = '小OrlenneVelmora';

const FLOWERS = 6;
/** Tenths of a second that the channel may take to say how the game begins. */
const PATIENCE = 20;
/** Seconds. By then the next transition has covered the stage. */
const LEAVING = 0.4;

/**
 * The first screen: a wardrobe opens, and a butterfly wakes six flowers, while the game loads. When all
 * is there it says `MSG_LOADING_PANEL_FINISHED`.
 */
export class PanelLoading extends withNodes(PanelLoadingBase, {
  CC_buttonBg: ScaleButton,
  CC_labelLicence: Label,
  cc_h1: Picture,
  cc_h2: Picture,
  cc_h3: Picture,
  cc_h4: Picture,
  cc_h5: Picture,
  cc_h6: Picture,
  CC_imageLogo274: Picture,
  CC_imageLogo83: Picture,
  CC_imageStartGame: Picture,
  CC_buttonAgeTip: ScaleButton,
  CC_clouds: UiNode,
  CC_terrace: UiNode,
  CC_closet: CustomCloset,
}) {
  static override readonly sourceName = 'ui://loading/PanelLoading';
  override readonly PANEL_NAME = 'loading';
  override bOpenAndCloseAnim = true;
  /** How many flowers are open. */
  index = 0;
  private butterfly?: Butterfly;

  override buildUi() {
    FirstPage.leave();
    for (const flower of this.flowers) flower.scale.set(0);
    this.buttonBg.visible = false;
    this.imageStartGame.alpha = 0;
    for (const logo of [this.imageLogo274, this.imageLogo83]) {
      const { y } = logo;
      logo.y -= 500;
      Tweens.tween(logo).to(0.5, { y }, Tweens.OPTION.BACK_OUT).start();
      Scripts.add(logo, new Sway(1));
    }
    this.enliven();
    Global.registerListeners(this, { MSG_SDK_BASE_CHANNEL_INFO_CHANGED: this.showChannel });
    this.showChannel();
  }

  override onLoadProgress(part: number) {
    this.closet.openness = part;
    this.terrace.scale.set(1 + 0.06 * part);
    while (this.index < part * FLOWERS) this.wake(this.flowers[this.index++]);
  }

  override onLoadComplete() {
    if (mgrSdk.baseChannelInfo) this.proceed();
    else Timer.callLoop(0.1, (timer) => this.waitForChannel(timer), this);
    return false;
  }

  on_click_buttonAgeTip() {
    Director.openPanel('PanelAgeTip');
  }

  on_click_buttonBg() {
    this.finish();
  }

  /** The player goes into the light of the wardrobe, and wakes up on the next screen. */
  override onPanelCloseAnim(complete: () => void) {
    void Tween.to(this.terrace, { scale: 1.7 }, { seconds: LEAVING, ease: ease.quadIn });
    void this.closet.flood(LEAVING).then(complete);
  }

  /** The first screen does not grow like a dialog: it is there at once. */
  override onPanelOpenAnim(complete: () => void) {
    complete();
  }

  private get flowers() {
    return [this.h1, this.h2, this.h3, this.h4, this.h5, this.h6];
  }

  private enliven() {
    for (const cloud of this.clouds.children) Scripts.add(cloud, new Drift(cloud.width / 20));
    for (const flower of this.flowers) Scripts.add(flower, new Sway());
    this.addChild(new Petals(18));
    const butterfly = (this.butterfly = this.resNode.addChild(new Butterfly()));
    butterfly.scale.set(0.5);
    butterfly.position.copyFrom(this.resNode.toLocal({ x: 262, y: 20 }, this.closet));
  }

  private wake(flower: Picture) {
    Tweens.tween(flower).to(0.2, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT).start();
    void this.butterfly?.flyTo(this.resNode.toLocal({ x: 50, y: 0 }, flower.parent ?? flower));
  }

  private showChannel() {
    const { baseChannelInfo, gameName, licenceInfo } = mgrSdk;
    this.labelLicence.text = licenceInfo;
    this.imageLogo83.visible = gameName === SECOND_EDITION;
    this.imageLogo274.visible = !this.imageLogo83.visible;
    this.buttonAgeTip.visible = baseChannelInfo?.bShowAgeLevelInfo ?? false;
  }

  /** The channel may want a tap before the game begins. Without an answer it begins by itself. */
  private waitForChannel(timer: Timer) {
    if (!mgrSdk.baseChannelInfo && timer.count <= PATIENCE) return;
    timer.stop();
    this.proceed();
  }

  private proceed() {
    if (!mgrSdk.baseChannelInfo?.bStartGameByTouch) return this.finish();
    this.buttonBg.visible = true;
    Tweens.tween(this.imageStartGame)
      .to(1, Tweens.PROP.ALPHA1)
      .to(1, { alpha: 0.5 })
      .union()
      .repeatForever()
      .start();
  }

  private finish() {
    if (this.isClosing) return;
    this.close();
    Global.sendMsg('MSG_LOADING_PANEL_FINISHED');
    Logger.log('finish()----');
  }
}
