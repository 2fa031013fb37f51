import { isNodeVaild } from '../../core/isNodeVaild.ts';
import { Tools } from '../../core/Tools.ts';
import { ease } from '../../engine/ease.ts';
import { Vector3 } from '../../engine/nodes.ts';
import { Tween } from '../../engine/Tween.ts';
import { keptVideos } from '../../host/keptVideos.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { mgrDIY } from '../../render/paint/mgrDIY.ts';
import { Spine } from '../../render/Spine.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { Customer } from './Customer.ts';
import { mgrMakeClothMain } from './mgrMakeClothMain.ts';
import { ORDER_BUBBLE, OrderBubble } from './OrderBubble.ts';
import { replaceOldOne } from './replaceOldOne.ts';
import { isOther, newWork, type Order, type Work } from './Work.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    /** Without a context the next customer comes in. */
    PanelMakeClothMain: Partial<Work> & {
      /** The customer who has got what she wanted, and leaves in it. */
      served?: { roleId: number; partId: number };
    };
  }
}

const VIP = 'make_cloth_special_customer';
const LESSON = 1900;
const REFUSING = '帮她做件新衣服，可以获得[color=#f865a0]奖励[/color]哦！真的要拒绝吗？';
/** Metres to the side from where customers come, and where they go. */
const [DOOR, EXIT] = [-1.1, 1.2];
/** Seconds until the next customer. */
const PAUSE = 2;
/** Seconds after which the next thing happens, even if a customer is not dressed or has not arrived. */
const PATIENCE = 8;
const [HAPPY, CROSS] = ['shengli_shengli02', 'zzyf_shengqi_zzyf_shengqi'];

/** The tailor's shop. One customer after the other comes in and dreams of something to wear. */
export class PanelMakeClothMain extends withNodes(PanelBase3D, {
  ...ORDER_BUBBLE,
  CC_buttonBack: ScaleButton,
  CC_comLianzi: UiNode,
}) {
  static override readonly sourceName = 'ui://makeCloth/PanelMakeClothMain';
  override readonly PANEL_NAME = '自制衣服';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelMakeClothMain'];
  /** The first customer of all is nobody special. */
  private static bFirstOpen = true;
  /** So many have come in by themselves. Each of them is special by a luck of her own. */
  private guests = 0;
  private order?: Order;
  private customer?: Customer;
  private bubble!: OrderBubble;

  override getPreloadAnimations() {
    return ['move02_move03', HAPPY, CROSS];
  }

  override buildUi() {
    this.createScene3DBack(4, 45);
    const offset: [number, number, number] = [0, 0.9, 0];
    this.cameraFollow.jumpTo({ fov: 45, distance: 3, rotation: [-5, 0, 0], offset, speed: 1 });
    const curtain = Spine.create('cj_lianzi');
    if (curtain) this.comLianzi.addChild(curtain).playAnimation('idle');
    this.bubble = new OrderBubble(this);
    mgrGuide.registerGuideNode('PanelMakeClothMain.buttonHelp', this.buttonHelp);
    mgrSound.play('choice');
    const { userData, served, partId } = this.context;
    // The customer who was here before the player went to work is still here.
    if (served) this.invite(served.roleId, [served.partId]);
    else if (userData) {
      this.bubble.prepare(userData);
      this.invite(userData.roleId, this.isServed && partId ? [partId] : []);
    }
    // The player does not leave before she is paid.
    this.buttonBack.visible = !this.isServed;
  }

  override onUncover() {
    super.onUncover();
    const { userData, served } = this.context;
    this.order = userData;
    if (served) void this.sayGoodbye();
    else if (!userData) void this.open();
    else if (this.isServed) void this.judge(userData);
    else this.ask();
  }

  override dispose() {
    this.customer?.destroy();
    super.dispose();
  }

  on_click_buttonHelp() {
    if (!this.bubble.isOpen) return;
    mgrGuide.sendGuideMsg('PanelMakeClothMain.clickButtonHelp');
    if (this.costsVideo) mgrAdv.watch(VIP, null, () => this.onWatched());
    else this.goToWork(true);
  }

  on_click_buttonMake() {
    if (this.bubble.isOpen) this.goToWork(false);
  }

  on_click_buttonRefuse() {
    if (!this.bubble.isOpen) return;
    mgrTip.alertPromptDiy(REFUSING, '提示', () => void this.refuse(), undefined, '确定', '取消');
  }

  on_click_buttonBack() {
    PanelWarpWithAnim.warp('PanelMain');
  }

  private get costsVideo() {
    return this.customer?.bVip === true && !keptVideos.has(VIP);
  }

  /** The player comes back with what the customer has asked her for. */
  private get isServed() {
    return this.context.bFinished && this.context.userData?.bMakeCustomer;
  }

  private invite(roleId: number, partIds?: number[]) {
    this.customer?.destroy();
    const customer = (this.customer = new Customer(roleId, partIds));
    this.scene3DBack.scene.add(customer);
    return customer;
  }

  /** The game may have closed while it asked which of two designs to keep. */
  private async open() {
    const { undecidedId } = mgrDIY;
    if (undecidedId) await replaceOldOne(this, undecidedId);
    await this.receive();
  }

  /** The next customer comes in. */
  private async receive() {
    const isVip = !PanelMakeClothMain.bFirstOpen && mgrAdv.checkActive(VIP, false, ++this.guests);
    const roleId = mgrMakeClothMain.inviteCustomer(isVip);
    const styleData = mgrMakeClothMain.randomStyleData();
    if (!roleId || !styleData) return;
    PanelMakeClothMain.bFirstOpen = false;
    const customer = this.invite(roleId);
    customer.position.x = DOOR;
    const rewardsData = mgrMakeClothMain.getCurLevelReward(customer.bVip);
    this.order = { styleData, roleId, rewardsData };
    this.bubble.prepare(this.order);
    const story = new Story(this);
    await story.tell(async () => {
      await story.until(PATIENCE, (done) => customer.registerLoadEndCallback(done));
      await story.until(PATIENCE, (done) => customer.setAvatarTarget(new Vector3(), done));
    });
    customer.position.x = 0;
    void Tween.to(customer.angles, { y: 0 }, { seconds: 0.5, ease: ease.sineOut });
    mgrSound.play(Tools.randomOne(['hello', 'helloAgain'] as const) ?? 'hello');
    this.ask();
  }

  /** The customer shows what she dreams of, and waits for an answer. */
  private ask() {
    const { order, customer, costsVideo } = this;
    if (!order || !customer) return;
    if (costsVideo) mgrAdv.statisVideoShow(VIP);
    dressAdTag(this.loaderAdvIcon, VIP);
    this.bubble.open(customer.bVip);
    mgrGuide.startGuide(LESSON);
  }

  private goToWork(bMakeCustomer: boolean) {
    const { order } = this;
    if (!order) return;
    const isVip = bMakeCustomer && this.customer?.bVip;
    const { styleData } = order;
    const roleId = bMakeCustomer ? order.roleId : mgrRole.getNatalRoleId();
    const userData = { ...order, bMakeCustomer, bFreedomMake: !bMakeCustomer };
    const context = { roleId, styleId: styleData.id, userData };
    PanelWarpWithAnim.warp('PanelDIYOperationMain', context, (isOpen) => {
      if (isOpen && isVip) keptVideos.take(VIP);
    });
  }

  private async refuse() {
    if (!this.bubble.isOpen) return;
    this.bubble.close();
    mgrSound.play('girlSad');
    await this.act(CROSS);
    await this.sayGoodbye();
  }

  /** The customer looks at what was made for her, shows what she has paid, and leaves in it. */
  private async judge({ styleData, roleId }: Order) {
    const { partId = styleData.partId, pay, ...made } = this.context;
    const isCross = isOther(styleData, { ...newWork(), ...made });
    const show = new Story(this);
    show.letSkip('PanelMakeClothMain', this.scene3DBack);
    mgrSound.play(isCross ? 'girlSad' : 'win');
    await this.act(isCross ? CROSS : HAPPY, show);

    const leave = () => {
      if (this.customer) this.customer.visible = true;
      this.buttonBack.visible = true;
      void motions.enter(this.buttonBack);
      void this.sayGoodbye();
    };
    const served = { roleId, partId };
    const afterShow = () => PanelWarpWithAnim.warp('PanelMakeClothMain', { served });
    const offerSame = () => {
      if (!isNodeVaild(this)) return;
      // Her legs would show below the garment that turns in the dialog.
      if (this.customer) this.customer.visible = false;
      const context = { partId, callback: leave, afterShow };
      Director.openPanel('PanelMakeClothEnd', context, (isOpen) => isOpen || leave());
    };
    Director.openPanel('PanelMakeClothReward', { roleId, pay, callback: offerSame }, (isOpen) => {
      if (isOpen) return;
      if (pay) mgrTip.addGotItemTip(pay.itemId, pay.amount);
      leave();
    });
  }

  private async act(animId: string, story = new Story(this)) {
    const { customer } = this;
    await story.tell(async () => {
      await story.until(PATIENCE, (done) => customer?.registerLoadEndCallback(done));
      await story.until(PATIENCE, (done) => customer?.playAnimation(animId, { onEnd: done }));
    });
  }

  private async sayGoodbye() {
    const { customer } = this;
    const story = new Story(this);
    await story.tell(async () => {
      await story.until(PATIENCE, (done) => customer?.registerLoadEndCallback(done));
      const exit = new Vector3(EXIT, 0, 0);
      await story.until(PATIENCE, (done) => customer?.setAvatarTarget(exit, done));
      customer?.destroy();
      await story.wait(PAUSE);
    });
    customer?.destroy();
    await this.receive();
  }

  /** The customer may have gone by then. The video is kept until the workshop opens. */
  private onWatched() {
    if (!this.bubble.isOpen || this.hasClosed || !this.costsVideo) return false;
    keptVideos.add(VIP);
    dressAdTag(this.loaderAdvIcon, VIP);
    this.goToWork(true);
    return true;
  }
}
