import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';
import { ANIMATION_DB_ID } from '../../core/ids/ANIMATION_DB_ID.ts';
import { Logger } from '../../core/Logger.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { Glance } from '../../render/bones/Glance.ts';
import type { Model } from '../../render/Model.ts';

/** What every girl does between two other movements. */
export const IDLE = ANIMATION_DB_ID.idle_01_idle_01;
/** How one girl in particular stands there meanwhile. */
export const idleOf = (roleId: Id) => db.get_role_db(roleId)?.idleAnim ?? IDLE;

/** The girl who acts. */
interface Actor {
  readonly destroyed: boolean;
  /** Nothing until her body has come. */
  readonly baseBody?: Model;
  /** Each girl has a way of her own to stand there. */
  readonly idleAnim: string;
  /** Runs as soon as she is dressed, but never at once, and not if she is gone by then. */
  registerLoadEndCallback(callback: () => void): unknown;
}

export interface AnimationOptions {
  /** Seconds in which the girl changes over from what she is doing. */
  fade?: number;
  /** Is given the seconds that the movement takes. */
  onStart?(seconds: number): void;
  /**
   * Comes when the movement is over, also if its file or her body is missing. It does not come if she
   * has been asked for another movement meanwhile, and what repeats is never over.
   */
  onEnd?(): void;
  /** Begins anew what she is doing already. */
  restart?: boolean;
  /** Otherwise she stays as she is at the end. */
  backToIdle?: boolean;
}

/** What a girl does with her body and her face. */
export class RoleAvatarActing {
  /** What she was asked to do last. */
  curAnimationId = '';
  /** What she is doing, or how she has stopped. */
  private playing = '';
  /** The last wish that counts, and the one that she is fulfilling. */
  private wish = {};
  private deed = this.wish;

  constructor(private readonly girl: Actor) {}

  playAnimation(animId: string, options: AnimationOptions = {}) {
    const { fade = 0.1, onStart, onEnd, restart = true, backToIdle = true } = options;
    if (this.girl.destroyed) return;
    if (!db.get_animation_db(animId)) {
      Logger.log(`----------------no this animation name=${animId}`);
      onStart?.(0);
      onEnd?.();
      return;
    }
    const wish = (this.wish = {});
    this.curAnimationId = animId;
    Logger.log(`RoleAvatar playAnimation: ${animId}`);

    const finish = () => {
      if (wish !== this.wish) return;
      onEnd?.();
      // By now she may have something else to do.
      if (backToIdle && animId !== IDLE && wish === this.wish) this.playAnimation(IDLE);
    };
    const begin = (isThere: boolean) => {
      const { baseBody, destroyed } = this.girl;
      if (destroyed) return;
      if (!baseBody || !isThere) {
        // Callers that wait for the movement must not wait for ever.
        onStart?.(0);
        return finish();
      }
      const goesOn = baseBody.isResting || (!restart && !this.isPlayFinished());
      if (this.playing === animId && goesOn) {
        // Her present deed is the answer, and ends like any other.
        if (wish === this.wish) this.wish = this.deed;
        return;
      }
      const clip = this.clipOf(animId);
      if (wish === this.wish) {
        this.playing = animId;
        this.deed = wish;
        baseBody.act(clip, fade, finish);
      }
      onStart?.(baseBody.getAnimationDuration(clip) / this.timeScale);
    };
    this.girl.registerLoadEndCallback(() => {
      const { baseBody } = this.girl;
      if (baseBody) baseBody.learn(this.clipOf(animId), begin);
      else begin(false);
    });
  }

  isCurAnimationId(animId: string) {
    return this.playing === animId;
  }

  /** Drops the callbacks of what she is doing. At its end she stays as she is. */
  clearAllAniCallBack() {
    // What she shall do next has not begun, and keeps its callbacks.
    if (this.wish === this.deed) this.wish = this.deed = {};
  }

  /** She has come to the end of a movement and stands still. */
  isPlayFinished() {
    const { clip, time = 0 } = this.girl.baseBody?.initAnimator() ?? {};
    return clip !== undefined && time >= clip.length;
  }

  /** An expression, until the next one. `endCallback` comes when it is over, if it does not last. */
  playFaceAnimation(
    animId: string,
    fadeTime?: number,
    startCallback?: () => void,
    endCallback?: () => void,
  ) {
    const { face } = this.girl.baseBody ?? {};
    if (!face?.animator) return;
    if (!db.get_animation_db(animId)) {
      Logger.log(`----------------no this face animation name=${animId}`);
      startCallback?.();
      endCallback?.();
      return;
    }
    void face.play(animId, endCallback, fadeTime).then((hasBegun) => hasBegun && startCallback?.());
  }

  playFaceAnim(animId: string, endCallback?: () => void) {
    this.playFaceAnimation(animId, undefined, undefined, endCallback);
  }

  /** How fast she does everything. */
  get timeScale() {
    return this.girl.baseBody?.timeScale ?? 1;
  }
  set timeScale(speed: number) {
    this.girl.baseBody?.setSpeed(speed);
  }

  /** While she has nothing else to do, her eyes follow another node of her scene. */
  watch(friend?: Object3D) {
    this.girl.registerLoadEndCallback(() => {
      const { baseBody } = this.girl;
      if (baseBody) Glance.of(baseBody).friend = friend;
    });
  }

  /** At once, so that the player never sees her in the pose in which she was modelled. */
  standIdle() {
    this.playing = IDLE;
    this.girl.baseBody?.playAnim(this.girl.idleAnim, 0);
  }

  private clipOf(animId: string) {
    return animId === IDLE ? this.girl.idleAnim : animId;
  }
}
