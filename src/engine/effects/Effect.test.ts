/*
 * Runs effects frame by frame without drawing them, and checks when they count as finished, how
 * large their particles become and whether they can jump in time.
 */
import type { Object3D } from 'three';
import { expect, test } from 'vitest';
import { Effect } from './Effect.ts';
import type { EffectData } from './EffectData.ts';

const SPARK = { picture: 'star', color: '#fff', size: 2, life: 1 } as const;
const burst: EffectData = { emitters: [{ ...SPARK, burst: 5 }] };
const rain: EffectData = { emitters: [{ ...SPARK, rate: 30 }] };

const run = (effect: Effect, seconds: number) => {
  for (let frame = 0; frame < seconds * 60; frame++) effect.update(1 / 60);
  return effect.finished;
};

// Particles live 1 s, so the burst is still there after 0.5 s and gone after 1.5 s. Without data
// there are no emitters, and the effect is finished at once.
test.each([
  { name: 'a burst', data: burst, ends: [false, true] },
  { name: 'rain', data: rain, ends: [false, false] },
  { name: 'an effect that nobody has made', data: undefined, ends: [true, true] },
])('$name is over in time', ({ data, ends }) => {
  const effect = new Effect('e_test', data);
  expect([run(effect, 0.5), run(effect, 1)]).toEqual(ends);
  effect.stop();
  // Longer than one life, so even a drop born just before `stop` has died.
  expect(run(effect, 1.1)).toBe(true);
  effect.restart();
  expect(run(effect, 0.5)).toBe(ends[0]);
});

test('an effect of the interface is as many pixels large in a scene, whatever scale it is given', () => {
  const effect = new Effect('eff_ui_test', burst, 'world');
  effect.traverse((node: Object3D) => void node.scale.setScalar(1));
  run(effect, 0.1);
  const [emitter] = effect.children as Effect['emitters'];
  // The name makes 2 mean pixels, and the constructor divides by 100 for the world, so resetting
  // every node's scale leaves 0.02.
  expect(emitter.geometry.attributes.body.getX(0)).toBeCloseTo(2 / 100);
});

test('an effect skips to any moment, also to an earlier one', () => {
  const effect = new Effect('e_test', burst);
  const ends = [0.5, 1.5, 0.5].map((seconds) => {
    effect.skipTo(seconds);
    return effect.finished;
  });
  expect(ends).toEqual([false, true, false]);
});
