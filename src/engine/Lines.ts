import {
  BufferGeometry,
  Color,
  Float32BufferAttribute,
  LineBasicMaterial,
  LineSegments,
  type Vector3,
} from 'three';

/** Thin lines in a scene. Developers draw them to see where something is. */
export class Lines extends LineSegments<BufferGeometry, LineBasicMaterial> {
  private readonly points: number[] = [];
  private readonly colors: number[] = [];

  constructor() {
    super(new BufferGeometry(), new LineBasicMaterial({ vertexColors: true }));
    this.frustumCulled = false;
    this.on('destroyed', () => {
      this.geometry.dispose();
      this.material.dispose();
    });
  }

  addLine(from: Vector3, to: Vector3, color: string) {
    const { r, g, b } = new Color(color);
    this.points.push(...from.toArray(), ...to.toArray());
    this.colors.push(r, g, b, r, g, b);
    this.geometry.setAttribute('position', new Float32BufferAttribute(this.points, 3));
    this.geometry.setAttribute('color', new Float32BufferAttribute(this.colors, 3));
  }
}
