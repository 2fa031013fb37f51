import {
  Box3,
  DepthTexture,
  LessEqualCompare,
  LinearFilter,
  Matrix4,
  OrthographicCamera,
  Quaternion,
  SkinnedMesh,
  UnsignedIntType,
  Vector3,
  WebGLRenderTarget,
  type Camera,
  type WebGLRenderer,
} from 'three';
import { air } from '../materials/air.ts';
import type { Silhouette } from './Silhouette.ts';

/** Metres that the light sees around the middle of a person. */
const REACH = 1;
/** And around what the camera sees, for some who throw shadows stand beside the picture. */
const MARGIN = 0.1;
/** People who are farther from the camera throw no shadow that matters. */
const FAR = 15;
/** Up to here the picture is fine enough. In coarser ones surfaces would shade themselves in stripes. */
const FINE = 2;
/** The picture grows and shrinks in so many steps until it is twice as large. */
const STEPS = 4;
/** From the picture that the light has of the scene to a texture. */
const TO_TEXTURE = new Matrix4().set(0.5, 0, 0, 0.5, 0, 0.5, 0, 0.5, 0, 0, 0.5, 0.5, 0, 0, 0, 1);
/** Right before the light, where nobody stands in its way. */
const NOWHERE = new Matrix4().makeTranslation(0, 0, -1).scale(new Vector3(0, 0, 0));

const crowd = new Box3();
const point = new Vector3();
const size = new Vector3();
const spot = new Vector3();
const ahead = new Vector3();
const back = new Quaternion();

/** How far the light comes into a scene: a small picture, taken from where it shines. */
export class CastShadow {
  private readonly eye = new OrthographicCamera();
  private readonly depth: DepthTexture;
  private readonly target: WebGLRenderTarget;

  /** On each side. */
  constructor(private readonly pixels: number) {
    this.depth = new DepthTexture(pixels, pixels, UnsignedIntType);
    this.target = new WebGLRenderTarget(pixels, pixels, { depthTexture: this.depth });
    // The graphics card compares four pixels at once, and mixes the answers.
    this.depth.compareFunction = LessEqualCompare;
    this.depth.magFilter = this.depth.minFilter = LinearFilter;
  }

  /** The light comes everywhere. */
  static forget() {
    air.u_ThrownFrom.value.copy(NOWHERE);
  }

  /** `way` is where the light goes. */
  take(three: WebGLRenderer, people: Silhouette, camera: Camera, way: Vector3) {
    if (!people.parts.length) return CastShadow.forget();

    this.aim(people, way, camera);
    const before = three.getRenderTarget();
    three.setRenderTarget(this.target);
    three.clear();
    three.render(people.shadow, this.eye);
    three.setRenderTarget(before);
    air.u_Thrown.value = this.depth;
  }

  private aim(people: Silhouette, way: Vector3, { matrixWorld, projectionMatrix }: Camera) {
    crowd.makeEmpty();
    spot.setFromMatrixPosition(matrixWorld);
    for (const { mesh } of people.parts) {
      const place = mesh instanceof SkinnedMesh ? mesh.skeleton.bones[0] : mesh;
      point.setFromMatrixPosition(place.matrixWorld);
      if (point.distanceTo(spot) < FAR) crowd.expandByPoint(point);
    }
    if (crowd.isEmpty()) return CastShadow.forget();
    crowd.getCenter(point);
    let reach = REACH + Math.max(...crowd.getSize(size)) / 2;
    // The nearer one looks, the finer is the picture.
    ahead.setFromMatrixColumn(matrixWorld, 2);
    const distance = size.copy(spot).sub(point).dot(ahead);
    const seen = distance / Math.min(projectionMatrix.elements[0], projectionMatrix.elements[5]);
    if (seen + MARGIN < reach) {
      reach = seen + MARGIN;
      point.copy(spot).addScaledVector(ahead, -distance);
    }

    // In steps, or the edges of shadows would crawl over everybody whenever one of them moves.
    reach = 2 ** (Math.ceil(Math.log2(reach) * STEPS) / STEPS);
    const { eye } = this;
    eye.left = eye.bottom = -reach;
    eye.right = eye.top = reach;
    eye.near = 0;
    eye.far = 4 * reach;
    eye.position.setScalar(0);
    eye.lookAt(way);
    const pixel = (2 * reach) / this.pixels;
    point.applyQuaternion(back.copy(eye.quaternion).invert());
    point.divideScalar(pixel).round().multiplyScalar(pixel).applyQuaternion(eye.quaternion);
    eye.position.copy(point).addScaledVector(way, -2 * reach);
    eye.updateProjectionMatrix();
    eye.updateMatrixWorld();
    air.u_ThrownFrom.value
      .copy(TO_TEXTURE)
      .multiply(eye.projectionMatrix)
      .multiply(eye.matrixWorldInverse);
    air.u_ThrownFrom.value.elements[14] -= Math.max(0, 1 - FINE / reach) / this.pixels;
  }
}
