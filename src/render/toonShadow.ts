// The light of the scene and the shadow that it throws on the doll.

import type { Mesh, PerspectiveCamera, Scene, ShaderMaterial, Texture, WebGLRenderer } from 'three';
import {
  Color,
  DepthTexture,
  Matrix4,
  OrthographicCamera,
  UnsignedIntType,
  Vector3,
  WebGLRenderTarget,
} from 'three';

/** One light for the whole scene; direction towards the light, in view space. */
export const light = {
  direction: { value: new Vector3(-0.42, 0.62, 0.66).normalize() },
  /** Multiplies everything, for evening scenes and fades. */
  mood: { value: new Color(1, 1, 1) },
  shadowMap: { value: null as Texture | null },
  shadowMatrix: { value: new Matrix4() },
};

/** Objects on this layer throw shadows on the doll (hair on the face, chin on the neck). */
export const CASTS = 1;

/** A small depth picture taken from the light, which travels with the camera. */
export class ToonShadow {
  private target: WebGLRenderTarget;
  private eye = new OrthographicCamera(-1, 1, 1, -1, 0, 6);
  private toUv = new Matrix4().set(0.5, 0, 0, 0.5, 0, 0.5, 0, 0.5, 0, 0, 0.5, 0.5, 0, 0, 0, 1);

  constructor(size = 1024) {
    this.target = new WebGLRenderTarget(size, size, {
      depthTexture: new DepthTexture(size, size, UnsignedIntType),
    });
    light.shadowMap.value = this.target.depthTexture;
    this.eye.layers.set(CASTS);
  }

  /** `center` and `radius` are the part of the doll that is in the picture. */
  update(
    renderer: WebGLRenderer,
    scene: Scene,
    camera: PerspectiveCamera,
    center: Vector3,
    radius: number,
  ) {
    camera.updateMatrixWorld();
    const eye = this.eye;
    eye.position
      .copy(light.direction.value)
      .applyQuaternion(camera.quaternion)
      .multiplyScalar(3)
      .add(center);
    eye.lookAt(center);
    eye.left = eye.bottom = -radius;
    eye.right = eye.top = radius;
    eye.updateProjectionMatrix();
    eye.updateMatrixWorld();
    light.shadowMatrix.value
      .copy(this.toUv)
      .multiply(eye.projectionMatrix)
      .multiply(eye.matrixWorldInverse)
      .multiply(camera.matrixWorld);
    const casters: Mesh[] = [];
    scene.traverseVisible((o) => {
      if (o.layers.isEnabled(CASTS)) casters.push(o as Mesh);
    });
    const paint = casters.map((m) => m.material);
    for (const m of casters) m.material = m.userData.depth as ShaderMaterial;
    const background = scene.background;
    const scissor = renderer.getScissorTest();
    const before = renderer.getRenderTarget();
    renderer.setScissorTest(false);
    scene.background = null;
    renderer.setRenderTarget(this.target);
    renderer.clear();
    renderer.render(scene, eye);
    renderer.setRenderTarget(before);
    renderer.setScissorTest(scissor);
    scene.background = background;
    casters.forEach((m, i) => (m.material = paint[i]));
  }
}
