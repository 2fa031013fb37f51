import { mgrAdv } from '../../host/mgrAdv.ts';
import { cop_db } from '../../core/cop_db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { Timer } from '../../core/Timer.ts';
import { Group, Mesh, PlaneGeometry, Vector3, type PerspectiveCamera } from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { BubbleMaterial } from '../../render/materials/BubbleMaterial.ts';
import { E_PLANT_STATE, mgrPlant, type PlantState } from './mgrPlant.ts';

/** What a plot may ask for, as pictures. */
const WISHES: Record<E_PLANT_STATE, string> = {
  [E_PLANT_STATE.empty]: 'seed',
  [E_PLANT_STATE.seed]: 'watering',
  [E_PLANT_STATE.seedling]: 'ferlizer',
  [E_PLANT_STATE.bud]: 'sun',
  [E_PLANT_STATE.mature]: 'harvest',
  [E_PLANT_STATE.wait_one_key_harvest]: 'one_key_harverst',
};
const FOR_GOLD = 'unlock';
const PLATE = 'probg';
const RING = 'profg';
/** The ring does not reach the edges of its picture. */
const FILL = { from: 0.1, to: 0.9 };
/** Pixels of the stage, wherever the plot lies. The picture has a margin around what one sees. */
const SIZE = 90;

/** How far the bubble moves towards the camera, as a part of the way there. */
const NEARER = 0.08;

const SHAPE = new PlaneGeometry();
// Pictures begin at the top.
const { uv } = SHAPE.attributes;
for (let i = 0; i < uv.count; i++) uv.setY(i, 1 - uv.getY(i));

/** The bubble of a plot: how far the plant has grown, and what it would like. */
export class SoilStateUI extends Group {
  /** How large it is, in metres. */
  size = 0.5;
  private readonly material = new BubbleMaterial();
  private readonly shown: Partial<Record<Layer, string>> = {};
  /** Luck decides once whether a video opens the plot. */
  private lock?: string;

  constructor() {
    super();
    this.material.renderMode = BubbleMaterial.RENDERMODE_TRANSPARENT;
    // Above all that shines around it.
    this.material.renderQueue = 3001;
    this.add(new Mesh(SHAPE, this.material));
    Scripts.add(this, new FacePlayer());
  }

  /** The lock of the plot says that a video opens it, and not gold. */
  get isForVideo() {
    return this.lock !== undefined && this.lock !== FOR_GOLD;
  }

  update(soilId: number) {
    const plant = mgrPlant.getPlantStateBySoilId(soilId);
    if (!plant) return;
    const isUnlocked = mgrPlant.isSoilUnlocked(soilId);
    this.show('plate', isUnlocked ? PLATE : undefined);
    this.show('ring', isUnlocked ? RING : undefined);
    this.show('wish', isUnlocked ? wishOf(plant) : (this.lock ??= lockOf(soilId)));
    this.material.mprogress = FILL.from + (FILL.to - FILL.from) * grownPart(plant);
  }

  /** Turns to the camera, and is as large as it shall look from there. */
  face(camera: PerspectiveCamera, height: number) {
    const [mesh] = this.children;
    this.quaternion.copy(camera.quaternion);
    const far = -this.getWorldPosition(place).applyMatrix4(camera.matrixWorldInverse).z;
    this.size = (2 * SIZE * far) / (height * camera.projectionMatrix.elements[5]);
    // A little nearer, or it would sink into the ground.
    mesh.position.copy(place).multiplyScalar(-NEARER);
    mesh.scale.setScalar(this.size * (1 - NEARER));
  }

  override dispose() {
    this.material.dispose();
  }

  private show(layer: Layer, name?: string) {
    if (this.shown[layer] === name) return;
    this.shown[layer] = name;
    if (!name) return void (this.material[layer] = undefined);
    ResLoader.loadTexture2D(`res/icon/ope_${name}.png`, (picture) => {
      // By now it may want something else.
      if (this.shown[layer] === name) this.material[layer] = picture;
    });
  }
}

type Layer = 'plate' | 'ring' | 'wish';
const place = new Vector3();

/** Bubbles lie flat on the picture, wherever the camera is. */
class FacePlayer extends Script<SoilStateUI> {
  override lateUpdate() {
    const view = SceneView.of(this.node);
    if (view) this.node.face(view.camera, view.size.height);
  }
}

/** After its care it only shows that it grows faster. */
const wishOf = ({ state, bOperate }: PlantState) => (bOperate ? 'up' : WISHES[state]);

function lockOf(soilId: number) {
  if (!mgrAdv.checkActive('unlick_soil', false, soilId)) return FOR_GOLD;
  return cop_db.ad_flag_style === 1 ? 'unlock_ad_headline' : 'unlock_ad';
}

function grownPart({ state, startTime, backState }: PlantState) {
  if (state === E_PLANT_STATE.empty || state === E_PLANT_STATE.mature) return 0;
  return Mathf.clamp01((Timer.time - startTime) / (backState.duration || 1));
}
