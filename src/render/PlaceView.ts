import { MathUtils, type Object3D, Vector3 } from 'three';
import { modelPath } from './models.ts';
import { air, paint } from './placePaint.ts';
import { VIEWS } from './views.ts';
import { Clock } from '../engine/Clock.ts';
import { Models } from '../engine/Models.ts';
import { SceneView } from '../engine/SceneView.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Stage } from '../engine/Stage.ts';
import { turn } from '../engine/turn.ts';
import { Daylight } from './Daylight.ts';
import { Handheld } from './Handheld.ts';

/** Layouts and cameras are made for a screen of this height; a higher one shows more sky and ground. */
const HEIGHT = 1024;
/** Seconds in which one picture of clouds passes. */
const CLOUDS = 80;

/** A place of the game, seen from where its camera stands, with those who are there. */
export class PlaceView extends SceneView {
  /** Heroine and fairy: they throw shadows. */
  private readonly people: Object3D[] = [];

  /** Has the model ready for the next one who goes there. */
  static async prepare(id: string) {
    const model = await Models.take(modelPath(id), paint);
    if (model) Models.give(model);
  }

  static async create(id: string) {
    const model = await Models.take(modelPath(id), paint);
    return model && new PlaceView(id, model);
  }

  private constructor(
    id: string,
    readonly model: Object3D,
  ) {
    super();
    this.scene.add(model);
    this.look(id);
    Scripts.add(this, new Handheld());
    this.prepare = () => {
      air.drift.value.x = (Clock.now / CLOUDS) % 1;
      Daylight.shine(this, this.people);
    };
  }

  welcome(...people: Object3D[]) {
    this.people.push(...people);
    this.scene.add(...people);
  }

  override destroy() {
    // People belong to the game, not to the place where they happen to be.
    for (const one of this.people) if (one.parent === this.scene) one.removeFromParent();
    Models.give(this.model);
    super.destroy();
  }

  private look(id: string) {
    const { fov, pitch, distance, at } = VIEWS[id];
    const { camera } = this;
    turn(camera, { x: pitch });
    camera.position
      .set(0, 0, distance)
      .applyEuler(camera.rotation)
      .add(new Vector3(...at));
    const half = Math.tan(MathUtils.degToRad(fov / 2)) * (Stage.height / HEIGHT);
    camera.fov = 2 * MathUtils.radToDeg(Math.atan(half));
    camera.updateProjectionMatrix();
  }
}
