import { Global } from '../../core/Global.ts';
import { Mathf } from '../../core/Mathf.ts';
import { ease } from '../../engine/ease.ts';
import {
  Group,
  Vector3,
  type Object3D,
  type PointData,
  type Texture3D,
} from '../../engine/nodes.ts';
import type { SceneView } from '../../engine/SceneView.ts';
import { Stage } from '../../engine/Stage.ts';
import { Tween } from '../../engine/Tween.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import type { BagMaterial } from '../../render/materials/BagMaterial.ts';
import { Model } from '../../render/Model.ts';
import { loadPrint } from '../../render/paint/patterns.ts';

/** Metres before the middle of the garment where the player holds it. */
const NEAR = 0.5;
/** The most that it turns, in degrees, and the pixels from the middle of the screen at which it does. */
const [TURN, WIDE] = [60, 200];

const point = new Vector3();

/** The spray gun or the roller, in the hand of the player. Its tip is what counts. */
export class PaintTool extends Group {
  private readonly model: Model;
  private materials: BagMaterial[] = [];

  constructor(
    private readonly view: SceneView,
    modelId: 'penguan' | 'guntong',
  ) {
    super();
    this.model = Global.poolManager.get(Model, modelId);
    this.add(this.model);
    view.scene.add(this);
    this.model.safeCall(() => {
      this.materials = mgrMaterial.setCartonShader(this.model.resNode, modelId);
    });
  }

  /** Where the paint comes out. */
  get tip(): Object3D {
    return this.model.getObjectByName('guadian_eff') ?? this;
  }

  /** Gives a part of it a colour, such as the bottle that of its paint. */
  dye(name: string, [r, g, b]: readonly number[]) {
    this.model.safeCall(() => {
      this.surface(name)?.albedoColor?.set(r / 255, g / 255, b / 255, 1);
    });
  }

  /** Its sleeve shows the print, or none. */
  show(name: string, image?: string) {
    if (!image) return void this.model.safeCall(() => this.print(name));
    loadPrint(image, (print) => {
      if (!this.destroyed) this.print(name, print);
    });
  }

  /** Its pattern runs on by so many rounds. */
  roll(rounds: number) {
    const surface = this.surface('sz_st');
    if (surface) surface.paintLayer2TilingOffset.w += rounds;
  }

  /** Goes to a point of the stage at once, and turns towards the garment. */
  holdAt(place: PointData) {
    this.position.copy(this.placeOf(place));
    this.angles.y = TURN * Mathf.clamp((place.x - Stage.width / 2) / WIDE, -1, 1);
  }

  /** Brings its tip to a point of the stage. It turns on the way, so that has to be corrected twice. */
  pointAt(place: PointData) {
    let hand = place;
    this.holdAt(hand);
    for (let look = 0; look < 2; look++) {
      const { x, y } = this.aim;
      hand = { x: hand.x + place.x - x, y: hand.y + place.y - y };
      this.holdAt(hand);
    }
  }

  /** Glides to where it rests. */
  rest(place: PointData) {
    const { x, y, z } = this.placeOf(place);
    const timing = { seconds: 0.5, ease: ease.backOut };
    void Tween.to(this.position, { x, y, z }, timing);
    void Tween.to(this.angles, { y: 0 }, timing);
  }

  async putAway() {
    await Tween.to(this.scale, { x: 0, y: 0, z: 0 }, { seconds: 0.3 });
    this.destroy();
  }

  /** Where its tip is on the stage. */
  get aim(): PointData {
    return this.view.stagePoint(this.tip.getWorldPosition(point));
  }

  override destroy() {
    if (this.destroyed) return;
    Global.poolManager.put(this.model);
    super.destroy();
  }

  private print(name: string, print?: Texture3D) {
    const surface = this.surface(name);
    if (surface) surface.paintLayer2Texture = print;
  }

  private surface(name: string) {
    return this.materials.find((material) => material.name === name);
  }

  private placeOf(place: PointData) {
    const { origin, direction } = this.view.aim(place);
    return origin.clone().addScaledVector(direction, (NEAR - origin.z) / direction.z);
  }
}
