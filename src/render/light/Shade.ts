import { CircleGeometry, Float32BufferAttribute, Mesh, MeshBasicMaterial } from 'three';

const CORNERS = 32;
const DUSK = [0.29, 0.13, 0.42];
const DARKNESS = 0.42;

/** Dark in the middle, and nothing at the rim. */
const SPOT = new CircleGeometry(1, CORNERS).rotateX(-Math.PI / 2);
const colors = Array.from({ length: CORNERS + 2 }, (_, i) => [...DUSK, i ? 0 : DARKNESS]);
SPOT.setAttribute('color', new Float32BufferAttribute(colors.flat(), 4));
const MATERIAL = new MeshBasicMaterial({
  vertexColors: true,
  transparent: true,
  depthWrite: false,
});

/** The soft shadow of a person on a painted ground. */
export class Shade extends Mesh {
  constructor(radius: number) {
    super(SPOT, MATERIAL);
    this.scale.setScalar(radius);
  }
}
