import type { Camera, Scene } from 'three';
import { lights } from '../../engine/lights.ts';
import type { SceneView } from '../../engine/SceneView.ts';
import { Stage } from '../../engine/Stage.ts';
import { air } from '../materials/air.ts';
import { CastShadow } from './CastShadow.ts';
import { Silhouette } from './Silhouette.ts';

/** Pixels on each side of the pictures from which shadows come: a small view shows no finer ones. */
const FINE = 1024;
const COARSE = 512;

interface Setting {
  /** The people of the scene stand near enough to throw shadows on each other. */
  areNear?: boolean;
  eye?: Camera;
  /** A painted picture behind the scene has a light of its own, which no night changes. */
  isPainted?: boolean;
}

/** Light and shadow of the scenes. Call `shine` when a view prepares to be drawn. */
export class Daylight {
  private static readonly people = new WeakMap<Scene, Silhouette>();
  private static readonly shadows = new Map<number, CastShadow>();

  /** 0 is day, 1 is night. */
  static night = 0;

  /** Gives those who stand in a scene their outlines, and lets them throw shadows on each other. */
  static shine(
    { scene, camera, size, meshes }: SceneView,
    { areNear = true, eye = camera, isPainted = false }: Setting = {},
  ) {
    air.u_Night.value = isPainted ? 0 : this.night;
    let people = this.people.get(scene);
    if (!people) this.people.set(scene, (people = new Silhouette()));
    people.follow(meshes);
    // A scene without anybody shall stay empty.
    if (!people.parts.length) people.outline.removeFromParent();
    else if (!people.outline.parent) scene.add(people.outline);
    if (!areNear) return CastShadow.forget();
    const pixels = size.height > COARSE ? FINE : COARSE;
    let shadow = this.shadows.get(pixels);
    if (!shadow) this.shadows.set(pixels, (shadow = new CastShadow(pixels)));
    if (Stage.three) shadow.take(Stage.three, people, eye, lights.sun.value.direction);
  }
}
