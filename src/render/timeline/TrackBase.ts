import type { Object3D } from 'three';
import type { Animator } from '../../engine/Animator.ts';
import type { PlayableDirector } from './PlayableDirector.ts';
import type { ClipData, TrackData } from './TimelineAsset.ts';
import type { TimelineClip } from './TimelineClip.ts';

/** What happens to one node of a cut-scene, or by one means. */
export abstract class TrackBase<Data extends ClipData = ClipData> {
  /** Whom it moves or shows. */
  bindObject?: Object3D | Animator;
  readonly clips: TimelineClip<Data>[];

  constructor(
    readonly director: PlayableDirector,
    readonly data: TrackData<Data>,
  ) {
    this.clips = data.clipList.map((clip) => this.createClip(clip));
  }

  protected abstract createClip(data: Data): TimelineClip<Data>;

  get name() {
    return this.data.name;
  }

  /** The node that it moves, if it has one. */
  get node() {
    const { bindObject } = this;
    return bindObject && 'node' in bindObject ? bindObject.node : bindObject;
  }

  genericBinding(somebody?: Object3D | Animator) {
    this.bindObject = somebody;
  }

  /** Finds its node anew. Those who have one do it before their clips begin afresh. */
  reset() {
    for (const clip of this.clips) clip.onReset();
  }

  update(time: number, jumped: boolean) {
    for (const clip of this.clips) clip.update(time, jumped);
  }

  loopStart(time: number) {
    for (const clip of this.clips) clip.loopStart(time);
  }

  stop() {
    for (const clip of this.clips) clip.stop();
  }

  dispose() {
    for (const clip of this.clips) clip.dispose();
    this.clips.length = 0;
    this.bindObject = undefined;
  }
}
