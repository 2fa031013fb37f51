import { mgrAdv } from '../channel/mgrAdv.ts';
import { cop_db } from '../core/cop_db.ts';
import { Mathf } from '../core/Mathf.ts';
import { ResLoader } from '../core/ResLoader.ts';
import { Timer } from '../core/Timer.ts';
import { Group, Mesh, PlaneGeometry } from '../engine/nodes.ts';
import { SceneView } from '../engine/SceneView.ts';
import { Script } from '../engine/Script.ts';
import { Scripts } from '../engine/Scripts.ts';
import { NormalMaterial } from '../render/NormalMaterial.ts';
import { ProgressMaterial } from '../render/ProgressMaterial.ts';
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
/** Metres. */
const SIZE = 0.56;
/** Its lower end is where the bubble stands. */
const SHAPE = new PlaneGeometry(SIZE, SIZE).translate(0, SIZE / 2, 0);
// Pictures begin at the top.
const { uv } = SHAPE.attributes;
for (let i = 0; i < uv.count; i++) uv.setY(i, 1 - uv.getY(i));
/** The ring does not reach the edges of its picture. */
const RING = { from: 0.1, to: 0.9 };
/** Metres from one picture to the next, so that they lie above each other. */
const GAP = 0.01;

/** All bubbles share these. */
const pictures = new Map<string, NormalMaterial>();

/** The bubble over a plot: how far the plant has grown, and what it would like. */
export class SoilStateUI extends Group {
  static readonly SIZE = SIZE;
  private readonly plate = this.addPicture(pictureOf('probg'));
  private readonly progressMat = new ProgressMaterial();
  private readonly ring = this.addPicture(this.progressMat);
  private readonly wish = this.addPicture(pictureOf('seed'));
  /** Luck decides once whether a video opens the plot. */
  private lock?: string;

  constructor() {
    super();
    this.progressMat.renderMode = ProgressMaterial.RENDERMODE_TRANSPARENT;
    load('profg', this.progressMat);
    Scripts.add(this, new FacePlayer());
  }

  update(soilId: number) {
    const plant = mgrPlant.getPlantStateBySoilId(soilId);
    if (!plant) return;
    const isUnlocked = mgrPlant.isSoilUnlocked(soilId);
    this.plate.visible = this.ring.visible = isUnlocked;
    this.wish.material = pictureOf(isUnlocked ? wishOf(plant) : (this.lock ??= lockOf(soilId)));
    this.progressMat.mprogress = RING.from + (RING.to - RING.from) * grownPart(plant);
  }

  override dispose() {
    this.progressMat.dispose();
  }

  private addPicture(material: NormalMaterial | ProgressMaterial) {
    const mesh = new Mesh(SHAPE, material);
    mesh.position.z = this.children.length * GAP;
    this.add(mesh);
    return mesh;
  }
}

/** Bubbles lie flat on the picture, wherever the camera is. */
class FacePlayer extends Script<SoilStateUI> {
  override lateUpdate() {
    const camera = SceneView.of(this.node)?.camera;
    if (camera) this.node.quaternion.copy(camera.quaternion);
  }
}

/** After its care it only shows that it grows faster. */
const wishOf = ({ state, bOperate }: PlantState) => (bOperate ? 'up' : WISHES[state]);

function lockOf(soilId: number) {
  if (!mgrAdv.checkActive('unlick_soil', false, soilId)) return 'unlock';
  return cop_db.ad_flag_style === 1 ? 'unlock_ad_headline' : 'unlock_ad';
}

function grownPart({ state, startTime, backState }: PlantState) {
  if (state === E_PLANT_STATE.empty || state === E_PLANT_STATE.mature) return 0;
  return Mathf.clamp01((Timer.time - startTime) / (backState.duration || 1));
}

function pictureOf(name: string) {
  const known = pictures.get(name);
  if (known) return known;
  const material = new NormalMaterial();
  material.renderMode = NormalMaterial.RENDERMODE_TRANSPARENT;
  pictures.set(name, material);
  load(name, material);
  return material;
}

function load(name: string, material: NormalMaterial | ProgressMaterial) {
  const file = `res/icon/ope_${name}.png`;
  ResLoader.loadTexture2D(file, (texture) => (material.albedoTexture = texture));
}
