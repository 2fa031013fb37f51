import { Group, Mesh, MeshBasicMaterial, Object3D, PlaneGeometry, Ray, Vector3 } from 'three';
import { expect, test } from 'vitest';
import { touchedPart } from './touchedPart.ts';
import { UVPickerByMesh } from './UVPickerByMesh.ts';

const quad = () => new Mesh(new PlaneGeometry(), new MeshBasicMaterial());
const ahead = (x = 0, y = 0) => new Ray(new Vector3(x, y, 10), new Vector3(0, 0, -1));

test('A ray meets a quad at its place in the scene and on its picture, also through the origin', () => {
  const node = quad();
  expect(UVPickerByMesh.pick(ahead(0.25, -0.5), node)).toMatchObject({ bHit: true, dis: 10 });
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
  expect(UVPickerByMesh.pick(ray, node)).toEqual({ bHit: false });
});

test('A tap says what it has touched, though nobody sees the shapes for it', () => {
  const girl = new Group();
  for (const [i, name] of ['Click_body', 'Click_head', 'Click_rightFoot'].entries()) {
    const shape = Object.assign(quad(), { name, visible: false });
    shape.position.y = [0, 0.9, -2][i];
    girl.add(shape);
  }
  const touched = [1, 0.45, 0, -2, 5].map((y) => touchedPart(girl, ahead(0, y)));
  expect(touched).toEqual(['head', 'head', 'body', 'foot', undefined]);
});
