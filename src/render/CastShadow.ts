import {
  Box3,
  DepthTexture,
  LessEqualCompare,
  LinearFilter,
  Matrix4,
  OrthographicCamera,
  Scene,
  SkinnedMesh,
  UnsignedIntType,
  Vector3,
  WebGLRenderTarget,
  type Object3D,
  type WebGLRenderer,
} from 'three';
import { air } from './air.ts';
import { BagMaterial } from './BagMaterial.ts';
import { THROWS } from './finish.ts';

const PIXELS = 1024;
/** Metres that the light sees around the middle of somebody. */
const REACH = 1;
/** From the picture that the light has of the scene to a texture. */
const TO_TEXTURE = new Matrix4().set(0.5, 0, 0, 0.5, 0, 0.5, 0, 0.5, 0, 0, 0.5, 0.5, 0, 0, 0, 1);
/** Nothing is in that picture. */
const NOWHERE = new Matrix4().makeTranslation(2, 2, 2).scale(new Vector3(0, 0, 0));

const crowd = new Box3();
const point = new Vector3();
const size = new Vector3();

/** How far the light comes into a scene: a small picture, taken from where it shines. */
export class CastShadow {
  private readonly eye = new OrthographicCamera();
  private readonly depth = new DepthTexture(PIXELS, PIXELS, UnsignedIntType);
  private readonly target = new WebGLRenderTarget(PIXELS, PIXELS, { depthTexture: this.depth });
  private readonly bodies = shadowScene();
  private readonly things = shadowScene();

  constructor() {
    // The graphics card compares four pixels at once, and mixes the answers.
    this.depth.compareFunction = LessEqualCompare;
    this.depth.magFilter = this.depth.minFilter = LinearFilter;
    this.eye.layers.set(THROWS);
  }

  /** `way` is where the light goes. The scene knows where everything stands. */
  take(three: WebGLRenderer, scene: Scene, way: Vector3) {
    const { bodies, things, eye } = this;
    bodies.children.length = things.children.length = 0;
    crowd.makeEmpty();
    scene.traverseVisible(this.meet);
    if (crowd.isEmpty()) return void air.u_ThrownFrom.value.copy(NOWHERE);

    this.aim(way);
    const before = three.getRenderTarget();
    three.setRenderTarget(this.target);
    three.clear();
    three.render(bodies, eye);
    three.render(things, eye);
    three.setRenderTarget(before);
    air.u_Thrown.value = this.depth;
  }

  private meet = (node: Object3D) => {
    if (!node.layers.isEnabled(THROWS)) return;
    const isBody = node instanceof SkinnedMesh;
    const scene = isBody ? this.bodies : this.things;
    // They only pay a visit: each still belongs to its own parent.
    scene.children.push(node);
    const { matrixWorld } = isBody ? node.skeleton.bones[0] : node;
    crowd.expandByPoint(point.setFromMatrixPosition(matrixWorld));
  };

  private aim(way: Vector3) {
    const { eye } = this;
    crowd.getCenter(point);
    const reach = REACH + Math.max(...crowd.getSize(size)) / 2;
    eye.left = eye.bottom = -reach;
    eye.right = eye.top = reach;
    eye.near = 0;
    eye.far = 4 * reach;
    eye.position.copy(point).addScaledVector(way, -2 * reach);
    eye.lookAt(point);
    eye.updateProjectionMatrix();
    eye.updateMatrixWorld();
    air.u_ThrownFrom.value
      .copy(TO_TEXTURE)
      .multiply(eye.projectionMatrix)
      .multiply(eye.matrixWorldInverse);
  }
}

/** Those with bones and those without have programs of their own. */
function shadowScene() {
  const scene = new Scene();
  scene.matrixWorldAutoUpdate = false;
  const material = new BagMaterial();
  material.use('CASTSHADOW', true);
  material.renderMode = BagMaterial.RENDERMODE_OPAQUE_CULL_NONE;
  material.colorWrite = false;
  scene.overrideMaterial = material;
  return scene;
}
