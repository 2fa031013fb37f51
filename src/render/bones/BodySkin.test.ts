import { BufferGeometry, Mesh, Object3D, Quaternion, Vector3 } from 'three';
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

const worn = (resNode: Object3D, notes: object) =>
  ({ resNode: Object.assign(resNode, { userData: notes }) }) as Model;

const fit = (body: object) => Object.assign(new Fitting(), { node: body as Model });

test.each([
  { what: 'hair', slot: 'hair' },
  { what: 'a short cape of a dress', slot: 'dress' },
])('A hood covers $what, which is there again without it', ({ slot }) => {
  const [cloth] = stockings();
  const garment = worn(cloth, { slot });
  const hood = worn(new Object3D(), { slot: 'wing', hides: ['seat'] });
  const fitting = fit(new Object3D());
  fitting.wear([garment, hood]);
  expect(seen(BodySkin.allOf(cloth))).toEqual([0, 1, 2, 3, 4, 5]);
  fitting.wear([garment]);
  expect(seen(BodySkin.allOf(cloth))).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8]);
});

test('A cape may ask for her hands, but a wand stays upright', () => {
  const arm = Object.assign(new Object3D(), { name: 'arm' });
  const fitting = fit(Object.assign(new Object3D().add(arm), { isResting: true }));
  const [upright, onHip] = [0, 2].map((angle) =>
    new Quaternion().setFromAxisAngle(new Vector3(1, 0, 0), angle),
  );
  const asks = (slot: string, turn: Quaternion) =>
    worn(new Object3D(), { slot, hold: { arm: turn.toArray() } });
  fitting.wear([asks('held', upright), asks('wing', onHip)]);
  fitting.animate(10);
  expect(arm.quaternion.angleTo(upright)).toBeLessThan(0.3);
});
