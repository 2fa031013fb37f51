/*
 * Checks the picker on quads that can be reckoned by hand: rays start at z = 10 and mostly go
 * straight down on planes of side 1, so hits, distances and places on the picture are plain
 * fractions. The cases go from whole meshes over a skinned one to the bare arithmetic of
 * triangles. The last one sends such rays through `touchedPart`, which names the part of a figure.
 */
import {
  Bone,
  BufferAttribute,
  Group,
  Mesh,
  MeshBasicMaterial,
  Object3D,
  PlaneGeometry,
  Ray,
  Skeleton,
  SkinnedMesh,
  Vector2,
  Vector3,
} from 'three';
import { expect, test } from 'vitest';
import { touchedPart } from '../touchedPart.ts';
import { UVPickerByMesh } from './UVPickerByMesh.ts';

const quad = () => new Mesh(new PlaneGeometry(), new MeshBasicMaterial());
const ahead = (x = 0, y = 0) => new Ray(new Vector3(x, y, 10), new Vector3(0, 0, -1));

test('A ray meets a quad at its place in the scene and on its picture, also through the origin', () => {
  const node = quad();
  expect(UVPickerByMesh.pick(ahead(0.25, -0.5), node)).toMatchObject({ bHit: true, dis: 10 });
  // Moved and doubled, the quad is met a quarter of its side right of and above its middle, so
  // both parts of uv are 0.75. The ray goes from z = 10 to z = 2, which makes 8.
  node.position.set(4, 0, 2);
  node.scale.set(2, 2, 2);
  const { point, uv, dis } = UVPickerByMesh.pick(ahead(4.5, 0.5), node);
  expect([point?.toArray(), uv?.toArray(), dis]).toEqual([[4.5, 0.5, 2], [0.75, 0.75], 8]);
});

test.each([
  ['looks away', new Ray(new Vector3(0, 0, 10), new Vector3(0, 0, 1)), quad()],
  ['passes by', ahead(2), quad()],
  ['runs along it', new Ray(new Vector3(5, 0, 0), new Vector3(-1, 0, 0)), quad()],
  ['meets something without a surface', ahead(), new Object3D()],
  ['does not exist', undefined, quad()],
])('A ray that %s meets nothing', (_, ray, node) => {
  // `toEqual` passes over undefined keys, so a miss may still carry `point`, `uv` and `dis`
  // without values.
  expect(UVPickerByMesh.pick(ray, node)).toEqual({ bHit: false });
});

test('Back sides only count if one wants them to', () => {
  const node = quad();
  node.rotation.y = Math.PI;
  expect(
    [false, true].map((cullBack) => UVPickerByMesh.pick(ahead(), node, cullBack).bHit),
  ).toEqual([true, false]);
});

test('The point of a body that is nearest to a ray is found where its bone has carried it', () => {
  const geometry = new PlaneGeometry();
  const { count } = geometry.attributes.position;
  geometry.setAttribute('skinIndex', new BufferAttribute(new Uint8Array(count * 4), 4));
  const weights = new Float32Array(count * 4).map((_, i) => (i % 4 ? 0 : 1));
  geometry.setAttribute('skinWeight', new BufferAttribute(weights, 4));
  const bone = new Bone();
  const body = new SkinnedMesh(geometry, new MeshBasicMaterial());
  new Group().add(body.add(bone));
  // `bind` takes the bone's present place as its rest. Moved before that, the bone would carry no
  // point anywhere.
  body.bind(new Skeleton([bone]));
  bone.position.x = 3;
  // The corner made at x = 0.5 is now at 3.5, which is 0.05 from this ray and within the default
  // 0.1. From its old place, the nearest corner is 2 away.
  const found = UVPickerByMesh.getSkinnedMeshNearestVertInfo(body, ahead(3.45, 0.5));
  expect(found?.pos.toArray()).toEqual([3.5, 0.5, 0]);
  expect(UVPickerByMesh.getSkinnedMeshNearestVertInfo(body, ahead(0.5, 0.5))).toBeUndefined();
  // A plane has no groups, so sub-mesh 0 falls back to the whole index: two triangles, six
  // corners.
  expect(UVPickerByMesh.getIndicesInSubMesh(body, 0)).toHaveLength(6);
});

test('Triangles, equations and lines are reckoned out', () => {
  const [o, x, y] = [new Vector3(), new Vector3(1, 0, 0), new Vector3(0, 1, 0)];
  const weights = new Vector3();
  UVPickerByMesh.soluteWeightByPos123(o, x, y, new Vector3(0.25, 0.5, 0), weights);
  expect(weights.toArray()).toEqual([0.25, 0.25, 0.5]);
  const corners = [new Vector2(), new Vector2(4, 0), new Vector2(0, 2)] as const;
  expect(UVPickerByMesh.soluteUVByWeight(weights, ...corners).toArray()).toEqual([1, 1]);
  const met = { t: 0 };
  // `t` counts lengths of the direction: a way of 4 with a direction of length 2 gives 2.
  const down = new Vector3(0, 0, -2);
  const above = new Vector3(0.2, 0.2, 4);
  expect(UVPickerByMesh.soluteWeightByPos123_ex(above, down, [o, x, y], met)).toBe(true);
  expect(met.t).toBe(2);

  const equations = [
    [2, 0, 0, 4],
    [0, 1, 1, 5],
    [0, 0, 1, 2],
  ] as Parameters<typeof UVPickerByMesh.solute3eleEquation>[0];
  expect(UVPickerByMesh.solute3eleEquation(equations, weights).toArray()).toEqual([2, 3, 2]);
  expect(UVPickerByMesh.solute3rdOrderDeterminant(2, 0, 0, 0, 1, 1, 0, 0, 1)).toBe(2);
  expect(UVPickerByMesh.isSameSide(o, x, y, new Vector3(9, 1, 0))).toBe(true);
  expect(UVPickerByMesh.isSameSide(o, x, y, new Vector3(9, -1, 0))).toBe(false);
  // The line goes on past its second point: the nearest place is x = 7, and 3 and 4 across make 5.
  expect(UVPickerByMesh.point2line(o, x, new Vector3(7, 3, 4))).toBe(5);
});

test('A tap says what it has touched, though nobody sees the shapes for it', () => {
  const girl = new Group();
  for (const [i, name] of ['Click_body', 'Click_head', 'Click_rightFoot'].entries()) {
    const shape = Object.assign(quad(), { name, visible: false });
    shape.position.y = [0, 0.9, -2][i];
    girl.add(shape);
  }
  // At 0.45 the body, which ends at 0.5, and the head, which begins at 0.4, overlap at the same
  // distance; the head has to win.
  const touched = [1, 0.45, 0, -2, 5].map((y) => touchedPart(girl, ahead(0, y)));
  expect(touched).toEqual(['head', 'head', 'body', 'foot', undefined]);
});
