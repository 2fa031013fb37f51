import { BufferAttribute, BufferGeometry, Mesh, SkinnedMesh } from 'three';

/** Shapes that several nodes show, by the first of their parts. */
const known = new WeakMap<BufferGeometry, BufferGeometry>();

/** Makes one mesh of several, with a slot for the material of each. */
export function joinMeshes(parts: Mesh[]): Mesh {
  const shapes = parts.map((part) => part.geometry);
  const geometry = known.get(shapes[0]) ?? joinShapes(shapes);
  known.set(shapes[0], geometry);

  const materials = parts.flatMap(({ material }) => material);
  const [first] = parts;
  if (!(first instanceof SkinnedMesh)) return new Mesh(geometry, materials);
  const mesh = new SkinnedMesh(geometry, materials);
  mesh.bind(first.skeleton, first.bindMatrix);
  return mesh;
}

function joinShapes(shapes: BufferGeometry[]): BufferGeometry {
  const joined = new BufferGeometry();
  const [{ attributes }] = shapes;
  // Some have all their points in common, and only the triangles are their own.
  const isPool = shapes.every((shape) => shape.attributes.position === attributes.position);
  if (isPool) Object.assign(joined, { attributes });
  else joinPoints(shapes, joined);

  const triangles: number[] = [];
  let points = 0;
  shapes.forEach(({ index, attributes: { position } }, slot) => {
    const corners = index?.array ?? Array.from({ length: position.count }, (_, i) => i);
    joined.addGroup(triangles.length, corners.length, slot);
    for (const corner of corners) triangles.push(corner + points);
    if (!isPool) points += position.count;
  });
  return joined.setIndex(triangles);
}

/** What only some parts know of their points is 0 for the others; without a colour they are white. */
function joinPoints(shapes: BufferGeometry[], joined: BufferGeometry) {
  const all: BufferGeometry['attributes'] = {};
  for (const { attributes } of shapes) Object.assign(all, attributes);
  for (const name in all) {
    const { itemSize } = all[name];
    const unknown = name === 'color' ? 1 : 0;
    const numbers: number[] = [];
    for (const { attributes } of shapes) {
      for (let i = 0; i < attributes.position.count * itemSize; i++) {
        const component = i % itemSize;
        numbers.push(
          attributes[name]?.getComponent((i - component) / itemSize, component) ?? unknown,
        );
      }
    }
    joined.setAttribute(name, new BufferAttribute(new Float32Array(numbers), itemSize));
  }
}
