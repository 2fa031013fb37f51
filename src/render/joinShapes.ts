import { BufferAttribute, BufferGeometry, type Mesh } from 'three';
import type { BagMaterial } from './BagMaterial.ts';
import { cutOf, emptyCut } from './cutOf.ts';

/** What one slot of a mesh covers. */
export interface Part {
  mesh: Mesh;
  material: BagMaterial;
  slot: number;
  /** Where its bones begin among those of all. */
  firstBone: number;
}

/** Points with thinner lines have none. */
const THIN = 8;
/** From here on, hair gets thinner. */
const FRINGE = 1.5;

/** Makes one shape of many, and gives it twice: what has an outline, and what throws a shadow. */
export function joinShapes(parts: Part[]) {
  const most = parts.reduce((sum, { mesh }) => sum + mesh.geometry.attributes.position.count, 0);
  const all = emptyCut(most);
  const outline: number[] = [];
  const shadow: number[] = [];
  let count = 0;

  for (const { mesh, material, slot, firstBone } of parts) {
    const cut = cutOf(mesh.geometry);
    const places = new Int32Array(cut.position.length / 3).fill(-1);
    const place = (point: number) => {
      if (places[point] >= 0) return places[point];
      for (let k = 0; k < 3; k++) all.position[count * 3 + k] = cut.position[point * 3 + k];
      for (let k = 0; k < 4; k++) {
        const [from, to] = [point * 4 + k, count * 4 + k];
        all.normal[to] = cut.normal[from];
        all.color[to] = cut.color[from];
        all.skinIndex[to] = cut.skinIndex[from] + firstBone;
        all.skinWeight[to] = cut.skinWeight[from];
      }
      return (places[point] = count++);
    };
    // One sees through the ends of a fringe, and would see the outline behind them.
    const ends = material.uses('HAIR') ? mesh.geometry.attributes.uv : undefined;
    const isThin = (point: number) =>
      cut.color[point * 4 + 3] < THIN || (ends?.getY(point) ?? 0) > FRINGE;
    eachTriangle(mesh, slot, (a, b, c) => {
      const hasLine = !(isThin(a) && isThin(b) && isThin(c));
      if (hasLine) outline.push(place(a), place(b), place(c));
      if (material.throwsShadow) shadow.push(place(a), place(b), place(c));
    });
  }

  const attributes = {
    position: new BufferAttribute(all.position.slice(0, count * 3), 3),
    normal: new BufferAttribute(all.normal.slice(0, count * 4), 4, true),
    color: new BufferAttribute(all.color.slice(0, count * 4), 4, true),
    skinIndex: new BufferAttribute(all.skinIndex.slice(0, count * 4), 4),
    skinWeight: new BufferAttribute(all.skinWeight.slice(0, count * 4), 4, true),
  };
  return [outline, shadow].map((corners) =>
    Object.assign(new BufferGeometry(), { attributes }).setIndex(corners),
  );
}

function eachTriangle(
  { geometry, material }: Mesh,
  slot: number,
  tell: (a: number, b: number, c: number) => void,
) {
  const { index, groups, drawRange } = geometry;
  const whole = { start: 0, count: index?.count ?? geometry.attributes.position.count };
  const ranges = Array.isArray(material)
    ? groups.filter(({ materialIndex }) => materialIndex === slot)
    : [whole];
  for (const { start, count } of ranges) {
    const end = Math.min(start + count, drawRange.start + drawRange.count);
    for (let i = Math.max(start, drawRange.start); i < end; i += 3) {
      if (index) tell(index.getX(i), index.getX(i + 1), index.getX(i + 2));
      else tell(i, i + 1, i + 2);
    }
  }
}
