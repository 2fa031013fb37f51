import type { Object3D } from 'three';
import { Logger } from '../../core/Logger.ts';
import { RES_TYPE } from '../../core/RES_TYPE.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { Animator } from '../../engine/Animator.ts';
import type { Clip } from '../../engine/Clip.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Model } from '../Model.ts';
import { nameOf } from './makeProp.ts';
import type { ClipData } from './TimelineAsset.ts';
import { TimelineClip } from './TimelineClip.ts';
import { TrackBase } from './TrackBase.ts';

/** Seconds in which a body gets into a movement that has begun long ago. */
const JUMP = 0.1;

/** Moves a node, and all below it, by one animation after the other. */
export class AnimationTrack extends TrackBase {
  declare bindObject?: Animator;
  private playedOnWake = false;

  protected override createClip(data: ClipData) {
    return new AnimationClip(this, data);
  }

  /** Meanwhile nothing but the track moves it. */
  override genericBinding(animator?: Animator) {
    this.release();
    super.genericBinding(animator);
    if (!animator) return;
    this.playedOnWake = animator.playsOnWake;
    animator.playsOnWake = false;
  }

  override dispose() {
    this.release();
    super.dispose();
  }

  private release() {
    if (this.bindObject) this.bindObject.playsOnWake = this.playedOnWake;
  }

  /** Until its first clip begins, the node stands still. */
  override reset() {
    const { owner } = this.data;
    const node = this.director.findChildPath(owner);
    this.genericBinding(node && animatorOf(node));
    if (this.bindObject) this.bindObject.speed = 0;
    else Logger.warn('AnimationTrack: 缺少Animator! owner:', owner);
    super.reset();
  }
}

class AnimationClip extends TimelineClip {
  declare protected readonly track: AnimationTrack;
  private stateName?: string;

  protected override onStart(jumped: boolean) {
    const animator = this.track.bindObject;
    const { assetPath, timeScale, easeIn } = this.data;
    this.stateName = undefined;
    if (!animator) return Logger.warn('AnimationClip：缺少Animator.');
    if (!assetPath) return Logger.warn('AnimationClip：缺少AnimationClip.');
    const name = nameOf(assetPath);
    if (!animator.has(name)) {
      const clip = ResLoader.getRes<Clip>(assetPath, RES_TYPE.ANIMATIONCLIP);
      if (!clip) return Logger.warn('AnimationClip：未加载AnimationClip.', assetPath);
      animator.add(name, clip);
    }
    this.stateName = name;
    animator.speed = timeScale;
    this.play(jumped ? JUMP : easeIn);
  }

  protected override onLoopStart() {
    this.play(JUMP);
  }

  protected override onJumpTo() {
    this.play(JUMP);
  }

  private play(fade: number) {
    const { stateName, track } = this;
    const animator = track.bindObject;
    if (!animator || !stateName) return;
    // Its face goes along with a body.
    const body = modelOf(animator.node);
    if (body) body.playFrom(stateName, this.progress, fade);
    else animator.play(stateName, { fade, from: this.progress });
    // All others have taken their poses for this frame.
    animator.animate(0);
  }

  /** How much of the animation is over, from 0 to 1. */
  private get progress() {
    const { track, clipElapsedTime, duration, end } = this;
    const { data, director } = track;
    const part = data.inClipMode ? clipElapsedTime / duration : director.elapsedTime / end;
    return Math.min(Math.max(part, 0), 1);
  }
}

function modelOf({ parent }: Object3D) {
  return parent instanceof Model ? parent : undefined;
}

const animatorOf = (node: Object3D) =>
  modelOf(node)?.initAnimator() ??
  Scripts.find(node, Animator) ??
  Scripts.add(node, new Animator());
