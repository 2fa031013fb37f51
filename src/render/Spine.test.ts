import { Texture } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { db } from '../core/db.ts';
import { Logger } from '../core/Logger.ts';
import { Loop } from '../engine/Loop.ts';
import { shelves } from '../engine/shelves.ts';
import { Spine } from './Spine.ts';

const clip = [{ times: [0, 1], curves: [], pictures: [], events: [] }];
const cat = { bones: [{ name: 'body', x: 0, y: 0 }], slots: [], pictures: {} };

beforeEach(() => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  const clips = { idle: clip, jump: clip };
  vi.spyOn(shelves.json, 'make').mockResolvedValue({ ...cat, clips });
  vi.spyOn(shelves.image, 'make').mockResolvedValue(new Texture());
  db.setAllDbs({ spine_db: { cat: { resPath: 'cat.json' } } });
});

const play = (seconds: number) => {
  for (let frame = 0; frame < seconds * 60; frame++) Loop.step();
};

test('A figure does what it was told last, at its pace, and tells the end once', async () => {
  const [onJump, onIdle, onLoaded] = [vi.fn(), vi.fn(), vi.fn()];
  const early = Spine.create('cat', onLoaded);
  early?.playAnimation('jump', false, onJump);
  early?.playAnimation('idle', false, onIdle, 2);
  await expect.poll(() => onLoaded).toHaveBeenCalled();
  play(0.4);
  expect(onIdle).not.toHaveBeenCalled();
  play(0.2);
  expect([onJump, onIdle].map((heard) => heard.mock.calls.length)).toEqual([0, 1]);

  // By now its files are there.
  const late = Spine.create('cat', onLoaded);
  expect(onLoaded).toHaveBeenCalledTimes(2);
  late?.playAnimation('jump', false, onJump);
  late?.clearEndCallback();
  late?.playAnimation('jump', true, onJump);
  play(2);
  expect(onJump).not.toHaveBeenCalled();
});

test('A figure that nobody has drawn does not appear', () => {
  expect(Spine.create('dragon')).toBeUndefined();
});
