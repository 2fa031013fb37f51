/*
 * Follows objects through both pools: lent out, given back, refused, disposed of, and passed over
 * once destroyed. `Model` stands for whatever shows a file and records what happens to it, while
 * `freed` collects the ids whose files were released. The clock is moved by hand, because the
 * release of files goes by the time of last use. The last test turns to `Pool`, which hands out
 * objects without `reuse` or `unuse`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Clock } from '../engine/Clock.ts';
import { Logger } from './Logger.ts';
import { Pool } from './Pool.ts';
import { PoolManager } from './PoolManager.ts';

let freed: string[];

class Model {
  destroyed = false;
  isLoaded = true;
  reuse = vi.fn();
  unuse = vi.fn();
  constructor(readonly id: string) {}
  dispose() {
    this.destroyed = true;
  }
  /** Red and blue shoes are the same shoes. */
  static fileOf = (id: string) => id.split(':')[0];
  static destroyRes = (id: string) => void freed.push(id);
}
class Particle extends Model {}

beforeEach(() => {
  freed = [];
  vi.restoreAllMocks();
  vi.spyOn(Logger, 'warn').mockReturnValue();
  vi.spyOn(Logger, 'error').mockReturnValue();
  Clock.wind(1000);
});

test('What came back first is lent out first, to those who ask for the same class and key', () => {
  const pool = new PoolManager();
  const [a, b] = [pool.get(Model, 'shoe'), pool.get(Model, 'shoe')];
  // The second `b` is no longer lent, and the last model never came from this pool, so both are
  // refused.
  expect([pool.put(a), pool.put(b), pool.put(b), pool.put(), pool.put(new Model('shoe'))]).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
  expect(pool.get(Particle, 'shoe')).toBeInstanceOf(Particle);
  expect(pool.get(Model, 'hat').id).toBe('hat');
  expect([pool.get(Model, 'shoe'), pool.get(Model, 'shoe')]).toEqual([a, b]);
  expect(a.reuse).toHaveBeenCalledTimes(2);
  expect(a.unuse).toHaveBeenCalledTimes(1);
});

// The third comes back while two already wait. It counts as taken back, hence `true`, but is
// disposed of.
test('A full pool disposes of what comes back', () => {
  const pool = new PoolManager(2);
  const models = [1, 2, 3].map(() => pool.get(Model, 'shoe'));
  expect(models.map((model) => pool.put(model))).toEqual([true, true, true]);
  expect(models.map((model) => model.destroyed)).toEqual([false, false, true]);
});

class Crown extends Model {
  /**
   * Only the types ask for this mark. While running, the limit comes from the `false` given to
   * `register`.
   */
  static readonly isScarce = true;
}
test('Of what is scarce there are never more than one has registered', () => {
  const pool = new PoolManager();
  // This must come before the first `get`, because a stack keeps the limit it was made with.
  pool.register(Crown, 2, false);
  const [first, , third] = [1, 2, 3].map(() => pool.get(Crown, 'gold'));
  expect([first?.id, third]).toEqual(['gold', undefined]);
  pool.put(first);
  expect(pool.get(Crown, 'gold')).toBe(first);
});

test('Models that were destroyed on the way are never lent out again', () => {
  const pool = new PoolManager();
  const [gone, going] = [pool.get(Model, 'shoe'), pool.get(Model, 'shoe')];
  gone.destroyed = true;
  // `gone` is taken off the books but not queued; `going` is queued alive and destroyed while it
  // waits, so `get` has to skip it.
  expect([pool.put(gone), pool.put(gone), pool.put(going)]).toEqual([true, false, true]);
  going.destroyed = true;
  expect(pool.get(Model, 'shoe').destroyed).toBe(false);
  expect(gone.unuse).not.toHaveBeenCalled();
});

test('Files are freed when nobody has shown them for long, and nobody else does', () => {
  const pool = new PoolManager();
  const use = (key: string) => {
    // Each use gets a time of its own, so that the order of release is certain.
    Clock.now++;
    pool.put(pool.get(Model, key));
  };
  // The shoes share a file, of the hat there is an effect, and the bow is still under way.
  ['scarf', 'shoe:red', 'shoe:blue', 'hat'].forEach(use);
  // It is not put back, so this effect still holds the file of the hat.
  pool.get(Particle, 'hat');
  const bow = pool.get(Model, 'bow');
  bow.isLoaded = false;
  pool.put(bow);
  // These thirty are the latest used and fill all the places that are spared.
  for (let i = 0; i < 30; i++) use(`new${i}`);

  // Five keys lie beyond the thirty. The bow is not loaded and stays. The hat goes, but its file
  // is still in use. The blue shoe goes first and leaves the file to the red one, whose turn then
  // frees it; the scarf follows.
  pool.autoReleaseModel(Model);
  expect(freed).toEqual(['shoe:red', 'scarf']);
  // Now only the bow lies beyond the thirty, so nothing is released and nothing more is logged.
  pool.autoReleaseModel(Model);
  expect(Logger.error).toHaveBeenCalledTimes(1);
});

test('Plain objects come back as they were left, and only once', () => {
  const pool = new Pool();
  const event = Object.assign(pool.getObject('event'), { itemId: 2 });
  pool.put(event);
  pool.put(event);
  pool.put({});
  expect(Logger.warn).toHaveBeenCalledTimes(2);
  expect(pool.getObject('event')).toBe(event);
  // The first event is still lent out, so this one is new and empty.
  expect(pool.getObject('event')).toEqual({});

  const map = pool.get(Map);
  pool.put(map);
  expect([pool.get(Set), pool.get(Map)]).toEqual([new Set(), map]);
});
