import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Timer } from '../../core/Timer.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Animator } from '../../engine/Animator.ts';
import { Group, Vector3, type Camera } from '../../engine/nodes.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Model } from '../../render/Model.ts';
import { flight, SPEED } from './flight.ts';
import type { Master } from '../heroine/Master.ts';
import { Poise } from './Poise.ts';
import { turnTo } from '../place/turnTo.ts';

declare module '../../core/BASE_MSG.ts' {
  interface Messages {
    MSG_FAIRY_FIND_CAMERA: (answer: Camera) => void;
  }
}

type Callback = () => void;

const IDLE = 'zj_chun_01_idle01';
const FLY = 'zj_chun_01_move';
/** The fairy shows her face a little from the side: so far, in metres, she looks past the camera. */
const ASIDE = 1;
/** Seconds after which the fairy goes on when she has begun to speak. */
const WORD = 1;
/** Longer than any clip: at its end. */
const END = 1000;

/** What a fairy does with her body: she flies, looks around, speaks and works. */
export class FairyActing extends Group {
  readonly fairyModel: Model;
  /** Metres a second. */
  protected speed = SPEED;

  constructor(readonly fairyId: number) {
    super();
    this.fairyModel = Global.poolManager.get(Model, db.get_fairy_tale_db(fairyId)?.modelId);
    this.add(this.fairyModel);
    Scripts.add(this, new Poise(this.fairyModel));
  }

  /** The player's girl, if she is here. */
  get master(): Master | undefined {
    let found: Master | undefined;
    Global.sendMsg('FAIRY_FIND_MASTER', (master) => (found = master));
    return found;
  }

  /** How fast the fairy does everything. */
  set timeScale(speed: number) {
    this.fairyModel.timeScale = speed;
  }

  playWingFly() {
    this.flap('fly02', 2);
  }

  playWingIdle() {
    this.flap('fly01', 1);
  }

  /** Plays the clips one after the other, and then she rests. */
  playAnimations([next, ...others]: string[], callback?: Callback) {
    if (!next) {
      this.idle(0.2);
      return callback?.();
    }
    this.play(next, END, () => this.playAnimations(others, callback));
  }

  flyTo(point: Vector3, callback?: Callback, bezierOffset?: Vector3) {
    this.setAvatarTarget(point, callback, bezierOffset);
  }

  /** A new way or glance takes the place of an old way, whose callback then never comes. */
  setAvatarTarget(point: Vector3, callback?: Callback, bezierOffset = new Vector3()) {
    this.fairyModel.playAnim(FLY, 0.2);
    this.playWingFly();
    const friend = this.master?.position;
    const way = flight<FairyActing>(this, point, bezierOffset, friend, this.speed);
    Tweens.tween<FairyActing>(this)
      .sequence(way.easing(Tweens.Ease.sineInOut))
      .call(() => {
        this.idle(0.2);
        this.playWingIdle();
        callback?.();
      })
      .start();
  }

  lookAtCamera() {
    Global.sendMsg('MSG_FAIRY_FIND_CAMERA', (camera) => {
      const point = camera.getWorldPosition(new Vector3());
      point.x += ASIDE;
      this.lookAtPoint(point);
    });
  }

  lookAtMaster() {
    const { master } = this;
    if (master) this.lookAtPoint(master.getWorldPosition(new Vector3()));
  }

  idle(fade?: number) {
    this.fairyModel.playAnim(IDLE, fade);
  }

  /** She turns around once, so that one sees all of her. */
  turn(callback?: Callback) {
    this.play('spirit_show01_spirit_show01', 3.33, callback);
  }

  express1(callback?: Callback) {
    this.speak('zj_chun_01_talk01', callback);
  }
  express2(callback?: Callback) {
    this.speak('zj_chun_01_talk02', callback);
  }
  express3(callback?: Callback) {
    this.speak('zj_chun_01_talk03', callback);
  }

  magic1(callback?: Callback) {
    this.speak('zj_chun_02_talk01', callback);
  }
  magic2(callback?: Callback) {
    this.speak('zj_chun_02_talk02', callback);
  }
  magic3(callback?: Callback) {
    this.speak('zj_chun_02_talk03', callback);
  }

  work1(callback?: Callback) {
    this.playAnimations(['zj_chun_02_open', 'zj_chun_02_process01'], callback);
  }
  work2(callback?: Callback) {
    this.playAnimations(['zj_chun_02_open', 'zj_chun_02_process02'], callback);
  }

  /** Calls back after so many seconds, or when it is over. */
  protected play(animId: string, seconds: number, callback?: Callback) {
    this.fairyModel.playAnim(animId, undefined, false);
    if (callback) this.fairyModel.addAniCallback(animId, seconds, callback);
  }

  private speak(animId: string, callback?: Callback) {
    this.play(animId, END);
    if (callback) Timer.callLater(WORD, callback, this);
  }

  private lookAtPoint(point: Vector3) {
    Tweens.tween<FairyActing>(this).sequence(turnTo<FairyActing>(this, point)).start();
  }

  /** Her wings move by themselves. */
  private flap(clip: string, speed: number) {
    const { fairyModel } = this;
    fairyModel.safeCall(() => {
      const wings = fairyModel.getObjectByName('spirit_beibu');
      const animator = wings && Scripts.find(wings, Animator);
      if (animator) animator.speed = speed;
      animator?.play(clip, { loop: true });
    });
  }
}
