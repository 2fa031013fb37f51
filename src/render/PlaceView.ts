import { MathUtils, type Object3D, Vector3 } from 'three';
import { db } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import { RES_TYPE } from '../core/RES_TYPE.ts';
import { ResLoader } from '../core/ResLoader.ts';
import type { BagMaterial } from './materials/BagMaterial.ts';
import { Borrowed } from './Borrowed.ts';
import { mgrMaterial } from './materials/mgrMaterial.ts';
import { VIEWS } from './views.ts';
import { Clock } from '../engine/Clock.ts';
import { SceneView } from '../engine/SceneView.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Stage } from '../engine/Stage.ts';
import { Daylight } from './light/Daylight.ts';
import { Handheld } from './Handheld.ts';

/** Layouts and cameras are made for a screen of this height; a higher one shows more sky and ground. */
const HEIGHT = 1024;
/** Seconds in which one picture of clouds passes. */
const DRIFT = 80;
const CLOUDS = /clouds|map01_7/;
/** Metres around the heroine and the fairy that lie in their shadow. */
const SHADOWS = [0.34, 0.13];

const fileOf = (id: string) => db.get_model_db(id)?.resPath ?? '';

/** Nobody else paints it, so it keeps its paint while it waits, and is there at once the next time. */
class Place extends Borrowed {
  override unuse() {
    Scripts.end(this);
    this.removeFromParent();
  }
}

/** A place of the game, seen from where its camera stands, with those who are there. */
export class PlaceView extends SceneView {
  /** How far shadows reach, in metres: that of the first guest, and of the second. */
  shadows = SHADOWS;
  /** One sees the shadows that people throw on themselves and each other. */
  areNear = true;
  private people: Object3D[] = [];
  private readonly materials: BagMaterial[];

  /** Has the model ready for the next one who goes there. */
  static async prepare(id: string) {
    const file = await ResLoader.fetch(fileOf(id), RES_TYPE.PREFAB3D);
    if (file) Global.poolManager.put(Global.poolManager.get(Place, id));
  }

  /** Its file must be here: a screen without its place cannot open. */
  static create(id: string) {
    if (!ResLoader.getRes(fileOf(id), RES_TYPE.PREFAB3D))
      throw new Error(`there is no place ${id}`);
    return new PlaceView(id, Global.poolManager.get(Place, id));
  }

  private constructor(
    id: string,
    readonly model: Place,
  ) {
    super();
    this.scene.add(model);
    this.materials = mgrMaterial.setCartonShader(model.resNode, id);
    this.look(id);
    Scripts.add(this, new Handheld());
    const clouds = this.materials.filter(({ name }) => CLOUDS.test(name));
    this.prepare = () => {
      for (const { paintLayer1TilingOffset } of clouds) {
        paintLayer1TilingOffset.z = (Clock.now / DRIFT) % 1;
      }
      for (const material of this.materials) {
        material.visible = material.presenceAt(Daylight.night) > 0;
      }
      Daylight.shine(this, { areNear: this.areNear });
    };
  }

  welcome(...people: Object3D[]) {
    this.people = [...this.people.filter(({ destroyed }) => !destroyed), ...people];
    this.scene.add(...people);
    for (const material of this.materials) {
      material.setFakeShadowPoints(this.people, this);
      material.fakeShadowRadius = this.shadows;
      material.fakeShadowCount = this.people.length;
    }
  }

  /** Hides parts of the place by their names, and shows all others. */
  hideParts(names: string[]) {
    for (const part of this.model.resNode?.children ?? [])
      part.visible = !names.includes(part.name);
  }

  /** From now on a screen leads the camera. A higher one shows more sky and ground. */
  lendCamera() {
    const held = Scripts.find(this, Handheld);
    if (held) Scripts.remove(held);
    this.camera.zoom = HEIGHT / Stage.height;
  }

  override destroy() {
    // People belong to the game, not to the place where they happen to be.
    for (const one of this.people) if (one.parent === this.scene) one.removeFromParent();
    Global.poolManager.put(this.model);
    super.destroy();
  }

  private look(id: string) {
    const { fov, pitch, distance, at } = VIEWS[id];
    const { camera } = this;
    camera.angles.set(pitch, 0, 0);
    camera.position
      .set(0, 0, distance)
      .applyEuler(camera.rotation)
      .add(new Vector3(...at));
    const half = Math.tan(MathUtils.degToRad(fov / 2)) * (Stage.height / HEIGHT);
    camera.fov = 2 * MathUtils.radToDeg(Math.atan(half));
    camera.updateProjectionMatrix();
  }
}
