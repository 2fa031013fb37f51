import { ResLoader } from '../../core/ResLoader.ts';
import { Mesh, Vector4, type Material, type Object3D } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { FliterMaterial } from '../../render/materials/FliterMaterial.ts';
import type { PlaceView } from '../../render/PlaceView.ts';

const SKY = 'tiankong';
/** Degrees in a frame. */
const TURN = 0.025;

const LAWN = 'noalpha';
/** Where flowers grow in the grass, and what that looks like. */
const PATCHES = 'res/texture/map02_10.png';
const FLOWERS = 'res/texture/map02_9.png';

/** The land around the plots: flowers grow in its lawn, and its sky turns. */
export class GardenLand extends Script<PlaceView> {
  private readonly flowery = new FliterMaterial();
  private bare?: Material;
  private sky?: Object3D;

  override awake() {
    this.sky = this.node.model.getObjectByName(SKY);
    const { flowery, lawn } = this;
    if (!lawn) return;
    this.bare = lawn.material;
    flowery.succeed(this.bare);
    flowery.renderMode = FliterMaterial.RENDERMODE_OPAQUE;
    flowery.fliterBTexture = this.bare.albedoTexture;
    flowery.FliterBTillingOffset = new Vector4(12, 12, 0, 0);
    flowery.FliterRTillingOffset = new Vector4(18, 18, 0, 0);
    ResLoader.loadTexture2D(PATCHES, (picture) => (flowery.fliterTexture = picture));
    ResLoader.loadTexture2D(FLOWERS, (picture) => (flowery.fliterRTexture = picture));
    lawn.material = flowery;
  }

  override update() {
    if (this.sky) this.sky.angles.y += TURN;
  }

  /** The garden is shared: its lawn gets back what it had. */
  override destroy() {
    if (this.lawn && this.bare) this.lawn.material = this.bare;
    this.flowery.dispose();
  }

  private get lawn() {
    const lawn = this.node.model.getObjectByName(LAWN);
    return isMesh(lawn) ? lawn : undefined;
  }
}

const isMesh = (node?: Object3D): node is Mesh & { material: Material } => node instanceof Mesh;
