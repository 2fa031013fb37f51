import {
  BufferGeometry,
  Float32BufferAttribute,
  Mesh,
  Vector3,
  type Matrix4,
  type Object3D,
} from 'three';

/** Shared, so that a thousand points leave no litter. */
const point = new Vector3();

/** A model at many places. Each of its surfaces is one mesh, and so drawn at once, whatever their number. */
export function copies(model: Object3D, places: Matrix4[]): Mesh[] {
  const surfaces: Mesh[] = [];
  model.updateWorldMatrix(true, true);
  const home = model.matrixWorld.clone().invert();
  model.traverse((node) => {
    if (!(node instanceof Mesh)) return;
    const materials = [node.material].flat();
    materials.forEach((material, slot) => {
      const surface = new Mesh(spread(node, cornersOf(node, slot), home, places), material);
      // Nobody else has its shape.
      surface.once('destroyed', () => surface.geometry.dispose());
      surfaces.push(surface);
    });
  });
  return surfaces;
}

/** The corners of the triangles that show one of its materials. */
function cornersOf({ geometry }: Mesh, slot: number): number[] {
  const { index, groups, attributes } = geometry;
  const { count } = attributes.position;
  const all = index ? [...index.array] : Array.from({ length: count }, (_, i) => i);
  const group = groups.find(({ materialIndex }) => materialIndex === slot);
  return group ? all.slice(group.start, group.start + group.count) : all;
}

function spread(mesh: Mesh, corners: number[], home: Matrix4, places: Matrix4[]) {
  const { uv } = mesh.geometry.attributes;
  const points: number[] = [];
  const uvs: number[] = [];
  for (const place of places) {
    for (const corner of corners) {
      mesh.getVertexPosition(corner, point).applyMatrix4(mesh.matrixWorld);
      points.push(...point.applyMatrix4(home).applyMatrix4(place));
      uvs.push(uv.getX(corner), uv.getY(corner));
    }
  }
  return new BufferGeometry()
    .setAttribute('position', new Float32BufferAttribute(points, 3))
    .setAttribute('uv', new Float32BufferAttribute(uvs, 2));
}
