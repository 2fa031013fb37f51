/*
 * Takes paintings through `mgrDIY` and the local storage: paint, save or set aside, start again,
 * and look at what is worn. Each painting is one flat grey, so the first byte of its texture tells
 * which one it is. `loadRecord` plays the next start of the game: what was only in memory is gone,
 * what the device has is read again.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import '../../engine/bringThreeTools.ts';
import { db } from '../../core/db.ts';
import { FileRecord } from '../../core/FileRecord.ts';
import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';
import { Stage } from '../../engine/Stage.ts';
import { mgrDIY } from './mgrDIY.ts';

/**
 * These have to equal the size in `mgrDIY`, or its layers decode to no texture.
 */
const [WIDTH, HEIGHT] = [870, 435];
const [PART, PATTERN, BELL] = [9001, 7, 12];
const KEY = `__PART_DATA_PREFIX__${PART}`;
let canvas: RenderTexture;

beforeAll(async () => {
  await Stage.start(1);
  canvas = new RenderTexture(WIDTH, HEIGHT);
});
beforeEach(() => {
  for (const output of ['log', 'error'] as const) vi.spyOn(Logger, output).mockReturnValue();
  localStorage.clear();
  FileRecord.resetRecord();
  db.setAllDbs({
    make_clothes_model_db: { [PATTERN]: { modelId: 'paper_cape' } },
  });
  // The paintings are held in static fields, which outlive a test; this empties them.
  mgrDIY.loadRecord();
});

/** Fills both layers with one grey, and hangs a bell on the garment. */
function paint(grey: number) {
  canvas.write(new Uint8Array(WIDTH * HEIGHT * 4).fill(grey));
  mgrDIY.cacheDiy(PART, canvas, canvas, BELL, PATTERN);
}
const worn = (unsaved?: boolean) => {
  const { data } = (mgrDIY.getPartTexture(PART, 1, unsaved)?.image ?? {}) as { data?: Uint8Array };
  return data?.[0];
};

test('A painted garment is worn for a while, and for good once it is saved', () => {
  paint(50);
  expect([mgrDIY.isDiy(PART), mgrDIY.isDiy(PART, true)]).toEqual([false, true]);
  expect([worn(), worn(true)]).toEqual([undefined, 50]);

  expect(mgrDIY.saveDiy(PART)).toBe(true);
  // The saved painting is also the newest one until now. Replacing it there must not touch the
  // saved one.
  paint(90);
  expect([worn(), worn(true)]).toEqual([50, 90]);
  mgrDIY.loadRecord();
  expect([worn(), worn(true)]).toEqual([50, undefined]);
  expect([mgrDIY.getPartModelId(PART), mgrDIY.getPartDec(PART)]).toEqual(['paper_cape', BELL]);

  paint(90);
  mgrDIY.saveDiy(PART);
  expect(worn()).toBe(90);
});

test('What is set aside outlives the game, and whatever is painted of that part meanwhile', () => {
  paint(50);
  mgrDIY.setAside(PART);
  mgrDIY.loadRecord();
  paint(90);
  mgrDIY.endDecision();
  expect([worn(true), mgrDIY.undecidedId]).toEqual([50, 0]);
  // Without anything to decide, nothing changes.
  paint(90);
  mgrDIY.endDecision();
  expect(worn(true)).toBe(90);
});

test('Without room on the device the old painting stays, and she is told', () => {
  const tip = vi.spyOn(Global, 'sendMsg');
  vi.spyOn(console, 'error').mockReturnValue();
  expect(mgrDIY.saveDiy(PART)).toBe(false);
  paint(50);
  mgrDIY.saveDiy(PART);
  paint(90);
  // Just one write fails, so the old painting can still be put back.
  vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(() => {
    throw new Error('full');
  });
  expect(mgrDIY.saveDiy(PART)).toBe(false);
  expect(tip).toHaveBeenCalledWith('UI_SHOW_TIP', expect.any(String));
  mgrDIY.loadRecord();
  expect(worn()).toBe(50);
});

test('A damaged painting is none', () => {
  paint(50);
  mgrDIY.saveDiy(PART);
  // Half a JSON text: the painting cannot be read at all.
  localStorage.setItem(KEY, '{"layer1":');
  mgrDIY.loadRecord();
  expect(mgrDIY.isDiy(PART)).toBe(false);
  // This text can be read, but its layer does not yield width × height × 4 bytes. No new start is
  // needed, since a failed read is not remembered.
  localStorage.setItem(KEY, '{"layer1":"eJw"}');
  expect(worn()).toBeUndefined();
});
