/*
 * Plays out the gift of a coin bag as states run by stManager: the fairy flies up, holds out the
 * bag, waits while the dialog is open, then shows joy or sorrow and flies home. Messages drive the
 * middle part: the opening of the dialog moves her to waiting, and MSG_ONLINE_SIGNED picks the
 * ending. The bag belongs to the first state alone and is given back on leaving it. However the
 * action ends, destory puts back both the bag and the camera.
 */
import type { Messages } from '../../core/BASE_MSG.ts';
import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Clock } from '../../engine/Clock.ts';
import { Quaternion, Vector3, type Camera, type Ray } from '../../engine/nodes.ts';
import { Model } from '../../render/Model.ts';
import { UVPickerByMesh } from '../../render/paint/UVPickerByMesh.ts';
import { Director } from '../../ui/Director.ts';
import { mgrSound, type AnySound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { FairyActionBase } from './FairyActionBase.ts';

declare module '../../core/BASE_MSG.ts' {
  interface Messages {
    /**
     * Answered only while the action is listening, so a sender needs its own default for isHit in
     * case the callback is not called.
     */
    MSG_FAIRY_MAIN_CHECK_DAIZI_CLICK: { ray: Ray; callback: (isHit: boolean) => void };
  }
}

type Signed = Messages['MSG_ONLINE_SIGNED'];

const BOW = new Vector3(-0.5, -0.5, 0);
const LIFT = 0.2;
/** Seconds after which the fairy goes back: for want of the bag, and when its dialog is not there. */
const PATIENCE = 8;
/**
 * Seconds without the dialog until she flies home; the count starts anew whenever the dialog is
 * found.
 */
const DOUBT = 2;
/** Longer than any clip: at its end. */
const END = 100;

const hand = new Vector3();
/**
 * Scratch values, overwritten in exeFly2Pos at each call.
 */
const [turned, upright] = [new Quaternion(), new Quaternion()];

/** The fairy brings a bag of coins, and hopes that the player likes it. */
export class FairyActionOnlineReward extends FairyActionBase {
  readonly STATE_FLY_TO_POS = 1;
  readonly STATE_WATING = 2;
  readonly STATE_FAILED = 3;
  readonly STATE_SUCCESS = 4;
  readonly STATE_OUT = 5;
  goldDaizi?: Model;
  result?: Signed['result'];
  private camera?: Camera;
  /** When the dialog was last seen. */
  private openAt = 0;

  protected override onStart() {
    Logger.log('FAIRY_MAIN: 进入离线展示状态!');
    const { stManager } = this;
    stManager.registerState(
      this.STATE_FLY_TO_POS,
      () => this.inFly2Pos(),
      () => this.exeFly2Pos(),
      () => this.outFly2Pos(),
    );
    stManager.registerState(
      this.STATE_WATING,
      () => this.inWating(),
      () => this.exeWating(),
    );
    stManager.registerState(this.STATE_FAILED, () => this.inFailed());
    stManager.registerState(this.STATE_SUCCESS, () => this.inSuccess());
    stManager.setNextState(this.STATE_FLY_TO_POS);
    // The states are registered first, because these messages can ask for a new one at once.
    Global.registerListeners(this, {
      MSG_ONLINE_SIGNED: (signed) => this.onMsgOnLineSigned(signed),
      MSG_FAIRY_MAIN_OPEN_ONLINE_PANEL: () => stManager.setNextState(this.STATE_WATING),
      MSG_FAIRY_MAIN_CHECK_DAIZI_CLICK: ({ ray, callback }) => callback(this.isBagAt(ray)),
    });
    Global.sendMsg('MSG_PANEL_MAIN_CAMERA_2_ONLINE');
  }

  override destory() {
    // A normal ending comes here twice: back2Master ends the action as she leaves, and onComplete
    // does so again when she is home. Without this check the camera would be sent back a second
    // time.
    if (this.__destoryed) return;
    super.destory();
    this.outFly2Pos();
    Global.sendMsg('MSG_PANEL_MAIN_CAMERA_2_NORMAL');
  }

  private onMsgOnLineSigned({ result, bReward }: Signed) {
    // Stored before the change of state, because inSuccess reads it for the tips.
    this.result = result;
    this.stManager.setNextState(bReward ? this.STATE_SUCCESS : this.STATE_FAILED);
  }

  private isBagAt(ray: Ray) {
    // The bag can be tapped only during the first state; once the dialog has been asked for, no
    // ray hits it.
    const isOffering = this.stManager.getNextState() === this.STATE_FLY_TO_POS;
    const mesh = this.goldDaizi?.getObjectByProperty('isMesh', true);
    return isOffering && UVPickerByMesh.pick(ray, mesh).bHit;
  }

  private inFly2Pos() {
    this.flyTo('MSG_ONLINE_REWARD_POS', () => this.takeOutBag(), BOW);
  }

  private takeOutBag() {
    // The flight belongs to the fairy, so she may arrive after the action has ended; a bag taken
    // then would stay in her hand.
    if (this.destroyed) return;
    const { fairy } = this;
    fairy.lookAtCamera();
    const giveUp = Timer.callLater(PATIENCE, () => this.goBack(), this);
    this.goldDaizi = Global.poolManager.get(Model, 'item04');
    fairy.link2LHand(this.goldDaizi);
    this.goldDaizi.callIfLoaded(() => {
      // From here on she waits for the player without a limit; the timer covers only the loading.
      giveUp.stop();
      fairy.fairyModel.playAnim('spirit_gold_gold_idle');
      this.say('wonder', '这是我给你的礼物，点击打开!');
    }, this);
  }

  /** The bag hangs down, however the fairy turns her hand. */
  private exeFly2Pos() {
    const { fairy, goldDaizi } = this;
    if (!goldDaizi?.parent) return;
    // World turn is parent times local, so the local turn must be the parent's inverse times the
    // fairy's. If the hand is rolled by 90 degrees and the fairy by 0, the bag gets -90 and hangs
    // straight.
    goldDaizi.parent.getWorldQuaternion(turned).invert();
    goldDaizi.quaternion.copy(turned.multiply(fairy.getWorldQuaternion(upright)));
  }

  /** From now on the bag is in the dialog. */
  private outFly2Pos() {
    // Runs on leaving the state and again from destory; the second time goldDaizi is undefined and
    // nothing is given back twice.
    this.fairy.unlinkModel(this.goldDaizi);
    this.goldDaizi = undefined;
  }

  private inWating() {
    const { position } = this.fairy;
    Tweens.tween<Vector3>(position)
      .to(0.5, { y: position.y + LIFT })
      .start();
    // Gives the dialog its first DOUBT seconds to appear, before exeWating can miss it.
    this.openAt = Clock.now;
    Global.sendMsg('MSG_FAIRY_FIND_CAMERA', (camera) => (this.camera = camera));
    // Her words are in the dialog, which would cover a bubble.
    mgrSound.play('wonderMore');
  }

  /** Keeps the present in the dialog where the fairy's hand is. */
  private exeWating() {
    // If the dialog was last seen at second 10, she still waits at 12 and leaves just after it.
    if (Director.findPanelByName('PanelOnlineReward')) this.openAt = Clock.now;
    else if (Clock.now > this.openAt + DOUBT) return this.goBack();
    this.fairy.getObjectByName('Bip001 L Hand')?.getWorldPosition(hand);
    const { outPos } = Tools.tranlateWorld3D2Screen(this.camera, hand);
    if (outPos) Global.sendMsg('MSG_MAIN_FAIRY_UPDATE_GIFT', outPos);
  }

  private inFailed() {
    this.say('girlSad', '你不想要的话，那我只有送给别人了');
    this.feel('spirit_happy01_spirit_jusang01', () => this.goBack());
  }

  private inSuccess() {
    this.say('girlHappy', '你喜欢的话，下次我会多准备一些哟！');
    this.feel('spirit_happy01_spirit_happy01', () => {
      // Ids and amounts are paired by index: [2] and [50] give one tip, 50 of item 2. Without a
      // result there is no tip, and she still goes home.
      const { rewardItemIds = [], rewardAmounts = [] } = this.result ?? {};
      rewardItemIds.forEach((itemId, i) => mgrTip.addGotItemTip(itemId, rewardAmounts[i]));
      this.goBack();
    });
  }

  /** The action is over as soon as the fairy leaves, and complete when she has arrived. */
  private goBack() {
    this.fairy.back2Master(() => this.onComplete({}));
  }

  private feel(animId: string, callback: () => void) {
    const { fairyModel } = this.fairy;
    fairyModel.playAnim(animId, undefined, false);
    fairyModel.addAniCallback(animId, END, callback);
  }

  private say(sound: AnySound, text: string) {
    mgrSound.play(sound);
    Global.sendMsg('MSG_FAIRY_MAIN_DIALOGUE', { text });
  }
}
