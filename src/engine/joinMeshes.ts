import { BufferAttribute, BufferGeometry, Mesh, SkinnedMesh } from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';

/** Makes one mesh of several, with a slot for the material of each. */
export function joinMeshes(parts: Mesh[]): Mesh | undefined {
  const geometry = joinGeometries(parts.map((part) => part.geometry));
  if (!geometry) return undefined;

  const materials = parts.flatMap(({ material }) => material);
  const [first] = parts;
  if (!(first instanceof SkinnedMesh)) return new Mesh(geometry, materials);
  const mesh = new SkinnedMesh(geometry, materials);
  mesh.bind(first.skeleton, first.bindMatrix);
  return mesh;
}

function joinGeometries(parts: BufferGeometry[]): BufferGeometry | null {
  const [{ attributes }] = parts;
  const isPool = parts.every((part) => part.attributes.position === attributes.position);
  if (!isPool) return mergeGeometries(fillGaps(parts), true);

  // They have all their points in common, and only the triangles are their own.
  const joined = new BufferGeometry();
  Object.assign(joined, { attributes });
  const triangles = parts.map(({ index }) => Array.from(index?.array ?? []));
  joined.setIndex(triangles.flat());
  let start = 0;
  triangles.forEach(({ length }, slot) => {
    joined.addGroup(start, length, slot);
    start += length;
  });
  return joined;
}

/** Only some may have a picture, but points that are joined must all say the same. */
function fillGaps(parts: BufferGeometry[]) {
  const all = Object.assign({}, ...parts.map(({ attributes }) => attributes)) as Attributes;
  for (const { attributes } of parts) {
    for (const name in all) {
      const { array, itemSize, normalized } = all[name];
      const Numbers = array.constructor as typeof Float32Array;
      attributes[name] ??= new BufferAttribute(
        new Numbers(attributes.position.count * itemSize),
        itemSize,
        normalized,
      );
    }
  }
  return parts;
}

type Attributes = BufferGeometry['attributes'];
