import { BufferGeometry, Mesh, Object3D } from 'three';
import { expect, test } from 'vitest';
import { BodySkin } from './BodySkin.ts';
import { Fitting } from '../Fitting.ts';
import type { Model } from '../Model.ts';

const REGIONS = [
  { name: 'foot_L', start: 0, count: 3 },
  { name: 'shin_L', start: 3, count: 3 },
  { name: 'seat', start: 6, count: 3 },
];

/** Two pairs from one file, as pools lend them. */
function stockings() {
  const geometry = new BufferGeometry().setIndex([0, 1, 2, 3, 4, 5, 6, 7, 8]);
  return [1, 2].map(() => {
    const mesh = Object.assign(new Mesh(geometry), { userData: { regions: REGIONS } });
    return new Object3D().add(mesh, new Mesh());
  });
}

const seen = ([skin]: BodySkin[]) => {
  const { index, drawRange } = skin.node.geometry;
  return [...(index?.array ?? [])].slice(0, drawRange.count);
};

test('A skirt covers her own stockings only, and only as long as she wears it', () => {
  const [mine, hers] = stockings();
  for (const skin of BodySkin.allOf(mine)) skin.hide(['shin', 'seat']);
  expect(seen(BodySkin.allOf(mine))).toEqual([0, 1, 2]);
  for (const skin of BodySkin.allOf(hers)) skin.hide([]);
  expect(seen(BodySkin.allOf(hers))).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8]);
  for (const skin of BodySkin.allOf(mine)) skin.hide([]);
  expect(seen(BodySkin.allOf(mine))).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8]);
});

test('Hair hides inside any hood that is worn over it, and falls down again without one', () => {
  const [hair] = stockings();
  const worn = (resNode: Object3D, notes: object) =>
    ({ resNode: Object.assign(resNode, { userData: notes }) }) as Model;
  const wig = worn(hair, { slot: 'hair' });
  const hood = worn(new Object3D(), { slot: 'wing', hides: ['seat'] });
  const fitting = Object.assign(new Fitting(), { node: new Object3D() as Model });
  fitting.wear([wig, hood]);
  expect(seen(BodySkin.allOf(hair))).toEqual([0, 1, 2, 3, 4, 5]);
  fitting.wear([wig]);
  expect(seen(BodySkin.allOf(hair))).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8]);
});
