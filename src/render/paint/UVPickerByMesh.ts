import {
  Line3,
  Matrix3,
  Mesh,
  Ray,
  Triangle,
  Vector2,
  Vector3,
  type Object3D,
  type SkinnedMesh,
} from 'three';
import { pickMesh, poseOf } from '../../engine/pick.ts';

interface Picked {
  bHit: boolean;
  /** In the scene. */
  point?: Vector3;
  /** On the picture of the mesh. */
  uv?: Vector2;
  /** From where the ray begins. */
  dis?: number;
}

type Three = [number, number, number];
/** Three factors, and what they come to. */
type Equation = [x: number, y: number, z: number, sum: number];

/**
 * Tells where a ray meets a mesh, be it hidden, moved, or carried by its bones, and what else one may ask
 * about its triangles. A sub-mesh is a group of its geometry.
 */
export class UVPickerByMesh {
  /** From both sides, unless back sides shall not count. */
  static pick(ray?: Ray, node?: Object3D, cullBack = false): Picked {
    const hit = ray && node instanceof Mesh ? pickMesh(ray, node, cullBack) : undefined;
    return { bHit: hit !== undefined, point: hit?.point, uv: hit?.uv, dis: hit?.distance };
  }

  /**
   * How far it is along the ray to a triangle, and where that is; false if they do not meet.
   * @public
   */
  static soluteWeightByPos123_ex(
    origin: Vector3,
    direction: Vector3,
    [a, b, c]: [Vector3, Vector3, Vector3],
    out: { t?: number; p?: Vector3 } = {},
  ) {
    const p = new Ray(origin, direction).intersectTriangle(a, b, c, false, new Vector3());
    if (p) Object.assign(out, { p, t: p.distanceTo(origin) / direction.length() });
    return p !== null;
  }

  /**
   * How much of each corner there is in a point of a triangle. Nothing if that is only a line.
   * @public
   */
  static soluteWeightByPos123(a: Vector3, b: Vector3, c: Vector3, point: Vector3, out: Vector3) {
    return Triangle.getBarycoord(point, a, b, c, out) ?? undefined;
  }

  /** @public */
  static soluteUVByWeight({ x, y, z }: Vector3, a: Vector2, b: Vector2, c: Vector2) {
    return new Vector2().addScaledVector(a, x).addScaledVector(b, y).addScaledVector(c, z);
  }

  /** The three numbers for which all three equations hold. @public */
  static solute3eleEquation(equations: [Equation, Equation, Equation], out: Vector3) {
    const factors = equations.flatMap((row) => row.slice(0, 3)) as Parameters<Matrix3['set']>;
    const [x, y, z] = equations.map(([, , , sum]) => sum);
    return out.set(x, y, z).applyMatrix3(new Matrix3().set(...factors).invert());
  }

  /** @public */
  static solute3rdOrderDeterminant(...rows: [...Three, ...Three, ...Three]) {
    return new Matrix3().set(...rows).determinant();
  }

  /** A point lies on the same side of the line from a to b as c. @public */
  static isSameSide(a: Vector3, b: Vector3, c: Vector3, point: Vector3) {
    const [here, there] = [point, c].map((one) => one.clone().sub(a).cross(one.clone().sub(b)));
    return here.dot(there) > 0;
  }

  /** Points follow the bones ten times a second, or with `force` at once. @public */
  static calcSkinnedMeshVerts(node: SkinnedMesh, force = false) {
    poseOf(node, force);
  }

  /** The point of a body that is nearest to the line of a ray, if it is as near as that. @public */
  static getSkinnedMeshNearestVertInfo(
    node: SkinnedMesh,
    { origin, direction }: Ray,
    maxDistance = 0.1,
    subMeshes = Object.keys(node.geometry.groups).map(Number),
  ) {
    const points = this.getVertsWorldLocationCache(node);
    const ahead = origin.clone().add(direction);
    const parts = subMeshes.length ? subMeshes : [0];
    let found: { pos: Vector3; index: number } | undefined;
    for (const index of parts.flatMap((part) =>
      this.getSkinnedMeshSubMeshSubVertIndices(node, part),
    )) {
      const distance = this.point2line(origin, ahead, points[index]);
      if (distance > maxDistance) continue;
      maxDistance = distance;
      found = { pos: points[index], index };
    }
    return found;
  }

  /** Four for each point. @public */
  static getBoneIndices({ geometry }: SkinnedMesh) {
    return geometry.attributes.skinIndex.array;
  }
  /** @public */
  static getBoneWeights({ geometry }: SkinnedMesh) {
    return geometry.attributes.skinWeight.array;
  }

  /** Where the points were made. @public */
  static getVerts({ geometry: { attributes } }: Mesh) {
    const { position } = attributes;
    return Array.from({ length: position.count }, (_, i) =>
      new Vector3().fromBufferAttribute(position, i),
    );
  }

  /** Where they are in the scene. */
  static getVertsWorldLocationCache(node: SkinnedMesh) {
    const points = poseOf(node);
    return Array.from({ length: points.length / 3 }, (_, i) =>
      new Vector3().fromArray(points, i * 3).applyMatrix4(node.matrixWorld),
    );
  }

  /** The points of a sub-mesh, each once. */
  static getSkinnedMeshSubMeshSubVertIndices(node: SkinnedMesh, subMesh: number) {
    return [...new Set(this.getIndicesInSubMesh(node, subMesh))].sort((a, b) => b - a);
  }

  /** The corners of its triangles, one after the other. */
  static getIndicesInSubMesh({ geometry }: Mesh, subMesh: number) {
    const { index, attributes, groups } = geometry;
    const { start, count } = groups[subMesh] ?? { start: 0, count: Infinity };
    const corners = Array.from(index?.array ?? Array(attributes.position.count).keys());
    return corners.slice(start, start + count);
  }

  static point2line(a: Vector3, b: Vector3, point: Vector3) {
    return new Line3(a, b).closestPointToPoint(point, false, new Vector3()).distanceTo(point);
  }
}
