import { Matrix4, Vector3, type SkinnedMesh } from 'three';

const [move, sum] = [new Matrix4(), new Matrix4()];
const point = new Vector3();

/** Some triangles of a mesh, as they move with her bones. */
export class Shape {
  /** Three places for each of its points, since `follow`. */
  readonly places: Float32Array;
  /** Three numbers of points for each triangle. */
  readonly corners: number[];
  private readonly rest: Float32Array;
  private readonly bones: number[] = [];
  private readonly weights: number[] = [];

  constructor(
    private readonly mesh: SkinnedMesh,
    corners: number[],
  ) {
    const { position, skinIndex, skinWeight } = mesh.geometry.attributes;
    const points = [...new Set(corners)];
    const order = new Map(points.map((corner, i) => [corner, i]));
    this.corners = corners.map((corner) => order.get(corner) ?? 0);
    this.places = new Float32Array(points.length * 3);
    this.rest = new Float32Array(points.length * 3);
    points.forEach((corner, i) => {
      point.fromBufferAttribute(position, corner).applyMatrix4(mesh.bindMatrix);
      point.toArray(this.rest, i * 3);
      for (let k = 0; k < 4; k++) {
        this.bones.push(skinIndex.getComponent(corner, k));
        this.weights.push(skinWeight.getComponent(corner, k));
      }
    });
  }

  /** It hangs on strands of its own. */
  get swings() {
    return this.mesh.skeleton.bones.some(({ name }) => name.startsWith('qun_'));
  }

  get count() {
    return this.places.length / 3;
  }

  /** Takes its pose, as the eye sees it into which `view` leads. */
  follow(view: Matrix4) {
    const { bones, boneInverses } = this.mesh.skeleton;
    const moves = bones.map(({ matrixWorld }, i) =>
      move.multiplyMatrices(matrixWorld, boneInverses[i]).premultiply(view).toArray(),
    );
    const { rest, places } = this;
    const m = sum.elements;
    for (let i = 0; i < this.count; i++) {
      m.fill(0);
      for (let k = i * 4; k < i * 4 + 4; k++) {
        const weight = this.weights[k];
        if (!weight) continue;
        const bone = moves[this.bones[k]];
        for (let c = 0; c < 15; c++) m[c] += weight * bone[c];
      }
      const [x, y, z] = [rest[i * 3], rest[i * 3 + 1], rest[i * 3 + 2]];
      for (let c = 0; c < 3; c++) {
        places[i * 3 + c] = m[c] * x + m[c + 4] * y + m[c + 8] * z + m[c + 12];
      }
    }
    return this;
  }
}
