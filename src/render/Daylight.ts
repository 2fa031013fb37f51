import type { Camera, Scene } from 'three';
import { lights } from '../engine/lights.ts';
import type { SceneView } from '../engine/SceneView.ts';
import { Stage } from '../engine/Stage.ts';
import { air } from './air.ts';
import { CastShadow } from './CastShadow.ts';
import { Silhouette } from './Silhouette.ts';

/** Light and shadow of the scenes. Call `shine` when a view prepares to be drawn. */
export class Daylight {
  private static readonly people = new WeakMap<Scene, Silhouette>();
  private static shadow?: CastShadow;

  /** 0 is day, 1 is night. */
  static get night() {
    return air.u_Night.value;
  }
  static set night(night: number) {
    air.u_Night.value = night;
  }

  /** Gives those who stand in a scene their outlines, and lets them throw shadows on each other. */
  static shine({ scene, camera }: SceneView, areNear = true, eye: Camera = camera) {
    let people = this.people.get(scene);
    if (!people) this.people.set(scene, (people = new Silhouette()));
    people.follow(scene);
    // A scene without anybody shall stay empty.
    if (!people.parts.length) people.outline.removeFromParent();
    else if (!people.outline.parent) scene.add(people.outline);
    this.shadow ??= new CastShadow();
    if (!areNear) return this.shadow.forget();
    this.shadow.take(Stage.three, people, eye, lights.sun.value.direction);
  }
}
