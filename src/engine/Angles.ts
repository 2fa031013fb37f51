import { MathUtils, type Euler } from 'three';

const { degToRad, radToDeg } = MathUtils;

/** How a 3D node is turned, in degrees: to the side (y), then up or down (x), then tilted (z). */
export class Angles {
  constructor(private readonly rotation: Euler) {
    rotation.reorder('YXZ');
  }

  get x() {
    return radToDeg(this.rotation.x);
  }
  set x(degrees: number) {
    this.rotation.x = degToRad(degrees);
  }

  get y() {
    return radToDeg(this.rotation.y);
  }
  set y(degrees: number) {
    this.rotation.y = degToRad(degrees);
  }

  get z() {
    return radToDeg(this.rotation.z);
  }
  set z(degrees: number) {
    this.rotation.z = degToRad(degrees);
  }

  set(x: number, y: number, z: number) {
    this.rotation.set(degToRad(x), degToRad(y), degToRad(z));
  }
}
