import { Mesh, PlaneGeometry, type Vector3 } from 'three';
import { ResLoader } from '../core/ResLoader.ts';
import { SharkMaterial } from './materials/SharkMaterial.ts';

/** All have the same, a metre wide and high. */
const SHAPE = new PlaneGeometry();

/** A flat picture in a scene, which can fade, and on which another picture can shine. */
export class Quad extends Mesh<PlaneGeometry, SharkMaterial> {
  constructor(picture: string, light?: string) {
    super(SHAPE, new SharkMaterial());
    this.material.renderMode = SharkMaterial.RENDERMODE_TRANSPARENT_CULL_NONE;
    this.picture = picture;
    if (!light) return;
    ResLoader.loadTexture2D(light, (texture) => (this.material.sharkTexture = texture));
  }

  /** Its file. */
  set picture(file: string) {
    ResLoader.loadTexture2D(file, (texture) => (this.material.albedoTexture = texture));
  }

  /** Lays it between two points of its parent, as a band of that width. */
  span(from: Vector3, to: Vector3, width: number) {
    this.position.lerpVectors(from, to, 0.5);
    this.rotation.z = Math.atan2(to.y - from.y, to.x - from.x);
    this.scale.set(from.distanceTo(to), width, 1);
  }

  override dispose() {
    this.material.dispose();
  }
}
