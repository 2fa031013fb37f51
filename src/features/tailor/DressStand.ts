import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Tools } from '../../core/Tools.ts';
import { ease } from '../../engine/ease.ts';
import { Group, SkinnedMesh } from '../../engine/nodes.ts';
import { Tween } from '../../engine/Tween.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import type { GarmentPaint } from './GarmentPaint.ts';
import { returnGarment, trim } from '../../people/heroine/garments.ts';

/** Degrees by which the stand is turned at first: it can be seen that the garment has a side, too. */
const ANGLE = -30;

interface Pose {
  /** Degrees around itself. */
  turn?: number;
  /** Metres, up and towards the player. */
  rise?: number;
  near?: number;
}

/** The stand on which a garment hangs while the player works on it. */
export class DressStand extends Group {
  garment?: Model;
  /** The part of it that takes paint. */
  cloth?: SkinnedMesh;
  private readonly rack = Global.poolManager.get(Model, 'yijia');

  constructor() {
    super();
    this.add(this.rack);
    this.angles.y = ANGLE;
  }

  /** Takes the old garment off, and calls back when the new one hangs there. */
  hang(modelId: number, paint: GarmentPaint, done: () => void) {
    const row = db.get_make_clothes_model_db(modelId);
    returnGarment(this.garment);
    this.garment = this.cloth = undefined;
    if (!row) return;
    const garment = (this.garment = Global.poolManager.get(Model, row.modelId));
    this.add(garment);
    garment.safeCall(() => {
      if (garment !== this.garment) return;
      const materials = mgrMaterial.setCartonShader(garment.resNode, row.modelId);
      const material = materials.find(({ name }) => name === row.materialIndex) ?? materials[0];
      const cloth = Tools.findSkinnedMeshSprite3d(garment);
      if (!(cloth instanceof SkinnedMesh)) return;
      this.cloth = cloth;
      paint.wear(cloth, material);
      done();
    });
  }

  /** Hangs an ornament on the garment. */
  trim(hangingId: number) {
    return this.garment && trim(this.garment, hangingId);
  }

  move({ turn, rise = 0, near = 0 }: Pose, seconds = 0.5) {
    const timing = { seconds, ease: ease.sineOut };
    void Tween.to(this.position, { y: rise, z: near }, timing);
    if (turn === undefined) return;
    // It turns the short way round.
    this.angles.y %= 360;
    void Tween.to(this.angles, { y: turn + 360 * Math.round(this.angles.y / 360) }, timing);
  }

  override destroy() {
    if (this.destroyed) return;
    returnGarment(this.garment);
    Global.poolManager.put(this.rack);
    super.destroy();
  }
}
