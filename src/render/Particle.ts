import { Point, type Container } from 'pixi.js';
import { Color, NoColorSpace, Object3D, Vector3, type Camera, type Vector4 } from 'three';
import { Global } from '../core/Global.ts';
import { Timer } from '../core/Timer.ts';
import { Effect } from '../engine/effects/Effect.ts';
import { Loop } from '../engine/Loop.ts';
import type { ModelFile } from '../engine/ModelFile.ts';
import { SceneView } from '../engine/SceneView.ts';
import { Model } from './Model.ts';

/** Shared by all, so that no frame leaves litter. */
const place = new Vector3();
const point = new Point();

/**
 * An effect of the pool. It plays wherever one hangs it, goes along with widgets and nodes, and may go
 * back to the pool by itself.
 */
export class Particle extends Model {
  private particleSystems: Effect[] = [];
  private readonly timers: Timer[] = [];
  private isScaleFollowed = false;
  private endFollow?: () => void;

  /** In seconds: how long it plays, if not for ever, and how long the last particles may fade then. */
  play(position?: Vector3, duration = 0, putBackDelay = 0, parent?: Object3D) {
    this.safeCall(() => {
      parent?.add(this);
      if (position) this.moveTo(position);
      this.start();
      if (duration) this.later(duration, () => this.stopAndPutback(putBackDelay));
    });
  }

  start() {
    this.forEach((effect) => effect.restart());
  }

  /** What is in the air fades away. */
  stop() {
    this.forEach((effect) => effect.stop());
  }

  stopAndPutback(delay = 0) {
    this.stop();
    if (delay) this.later(delay, () => this.putBack());
    else this.putBack();
  }

  putBack() {
    Global.poolManager.put(this);
  }

  /** For one that has been moved: it draws no band from its old place. */
  resetTrail() {
    this.forEach((effect) => effect.cut());
  }

  /** Whether it begins by itself where one sees it, or waits for `start`. @public */
  setPlayOnAwake(isOn: boolean) {
    if (isOn) this.start();
    else this.stop();
  }

  /** Goes on to what it is so many seconds after its beginning, or begins anew for that. @public */
  simulateParticle(time: number, restart = true) {
    if (restart) this.start();
    this.setCurrentTime(time);
  }

  setCurrentTime(time: number) {
    this.forEach((effect) => effect.skipTo(time));
  }

  /** Red, green and blue, from 0 to 1. @public */
  setColor({ x, y, z }: Vector4) {
    const color = new Color(x, y, z).getHexString(NoColorSpace);
    this.forEach((effect) => effect.tint(`#${color}`));
  }

  /**
   * Goes where a node goes, and back to the pool with its end. Widgets are seen through a camera.
   * @public
   */
  followTarget(target: Object3D | Container, camera?: Camera) {
    const follow = () => {
      if (target.destroyed || camera?.destroyed) return this.stopAndPutback();
      if (target instanceof Object3D) this.followNode(target);
      else if (camera) this.followWidget(target, camera);
    };
    this.endFollow?.();
    this.endFollow = Loop.every('lateUpdates', follow);
    follow();
  }

  /** Whether it also grows and shrinks with a node. @public */
  followScale(isFollowed: boolean) {
    this.isScaleFollowed = isFollowed;
  }

  /** It stays where it is, and does not go back to the pool by itself. */
  stopFollow() {
    this.endFollow?.();
    this.isScaleFollowed = false;
    for (const timer of this.timers.splice(0)) timer.stop();
  }

  override unuse() {
    this.stopFollow();
    this.forEach((effect) => effect.tint());
    super.unuse();
  }

  override destroy() {
    this.stopFollow();
    super.destroy();
  }

  protected override onResourceLoaded(file: ModelFile) {
    super.onResourceLoaded(file);
    this.traverse((node) => node instanceof Effect && this.particleSystems.push(node));
  }

  private forEach(act: (effect: Effect) => void) {
    this.safeCall(() => this.particleSystems.forEach(act));
  }

  private later(seconds: number, call: () => void) {
    this.timers.push(Timer.callLater(seconds, call, this));
  }

  private followNode(node: Object3D) {
    this.moveTo(node.getWorldPosition(place));
    if (this.isScaleFollowed) this.scale.copy(node.scale);
  }

  /** Where the glance through the middle of the widget meets the plane of the effects. */
  private followWidget(widget: Container, camera: Camera) {
    const ray = SceneView.of(camera)?.aim(widget.toGlobal(widget.pivot, point), camera);
    if (ray) this.moveTo(ray.at(-ray.origin.z / ray.direction.z, place));
  }

  private moveTo(position: Vector3) {
    this.position.copy(position);
    this.parent?.worldToLocal(this.position);
  }
}
