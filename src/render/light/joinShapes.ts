import { BufferAttribute, BufferGeometry, type Mesh } from 'three';
import type { BagMaterial } from '../materials/BagMaterial.ts';
import { cutOf, type Cut } from './cutOf.ts';

/** What one slot of a mesh covers. */
export interface Part {
  mesh: Mesh;
  material: BagMaterial;
  slot: number;
  /** Where its bones begin among those of all. */
  firstBone: number;
  /** The skeleton writes its bones there itself. Others who hang on the same one copy them. */
  isLender: boolean;
}

/** Makes one shape of many, and gives it twice: what has an outline, and what throws a shadow. */
export function joinShapes(parts: Part[]) {
  const cuts = parts.map(({ mesh, slot }) => cutOf(mesh, slot));
  const firstPoints: number[] = [];
  let count = 0;
  for (const { position } of cuts) {
    firstPoints.push(count);
    count += position.length / 3;
  }

  const joined = <Kind extends keyof Cut>(kind: Kind, all: Cut[Kind], size: number) => {
    cuts.forEach((cut, i) => all.set(cut[kind], firstPoints[i] * size));
    return all;
  };
  const bones = joined('skinIndex', new Uint16Array(count * 4), 4);
  parts.forEach(({ firstBone }, i) => {
    const end = (firstPoints[i + 1] ?? count) * 4;
    for (let k = firstPoints[i] * 4; k < end; k++) bones[k] += firstBone;
  });
  const attributes = {
    position: new BufferAttribute(joined('position', new Float32Array(count * 3), 3), 3),
    normal: new BufferAttribute(joined('normal', new Int8Array(count * 4), 4), 4, true),
    color: new BufferAttribute(joined('color', new Uint8Array(count * 4), 4), 4, true),
    skinIndex: new BufferAttribute(bones, 4),
    skinWeight: new BufferAttribute(joined('skinWeight', new Uint8Array(count * 4), 4), 4, true),
  };

  const shapeOf = (cornersOf: (cut: Cut, part: Part) => Uint32Array) => {
    const lists = cuts.map((cut, i) => cornersOf(cut, parts[i]));
    const corners = new Uint32Array(lists.reduce((sum, { length }) => sum + length, 0));
    let next = 0;
    lists.forEach((list, i) => {
      for (let k = 0; k < list.length; k++) corners[next++] = list[k] + firstPoints[i];
    });
    const shape = Object.assign(new BufferGeometry(), { attributes });
    return shape.setIndex(new BufferAttribute(corners, 1));
  };
  const none = new Uint32Array();
  // Pictures on shirts have no line, and would darken the cloth below them.
  const inTheWay = ({ lined }: Cut, { material }: Part) => (material.throwsShadow ? lined : none);
  return { outline: shapeOf(({ lined }) => lined), shadow: shapeOf(inTheWay) };
}
