/*
 * Plays through the life of the saved record: changes in memory, the write that follows, and what
 * the next start makes of the text on the device. `start` stands for a restart, and `Loop.skip`
 * lets the timer run without waiting. `fill` makes the device refuse long texts, and `onDevice`
 * reads back what was really stored. `FileRecord` is static and shared by all tests, so each calls
 * `start` before it changes or loads anything.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Loop } from '../engine/Loop.ts';
import { FileRecord } from './FileRecord.ts';
import { Global } from './Global.ts';
import { Logger } from './Logger.ts';

const KEY = 'record_game274';
const FRESH = { __age__: 0, __version__: 2, __files__: {} };
const OLD = { __age__: 7, __version__: 2, __files__: {}, stage: { stageProgress: 12 } };

/**
 * Gives null when there is no entry. It reads plain JSON only, so a packed record has to be read
 * through `FileRecord`.
 */
const onDevice = (key = KEY) => JSON.parse(localStorage.getItem(key) ?? 'null');

beforeEach(() => {
  localStorage.clear();
  for (const output of ['log', 'warn', 'error'] as const) {
    vi.spyOn(Logger, output).mockImplementation(() => {});
  }
});
afterEach(() => void vi.restoreAllMocks());

/**
 * Without an argument it reads whatever the device holds already, which is how a test restarts the
 * game on its own record.
 */
function start(stored?: unknown) {
  if (stored) localStorage.setItem(KEY, JSON.stringify(stored));
  FileRecord.init();
}

test('progress reaches the device within a second, in one piece, and is there after a restart', () => {
  start();
  const write = vi.spyOn(Storage.prototype, 'setItem');
  const stage = { stageProgress: 1 };
  for (let i = 0; i < 10; i++) FileRecord.setData('stage', stage);
  // Changed after the last `setData` and still written, because the record holds the object itself
  // and turns it into text only at the write. The age is 10 for ten calls, though there is one
  // write.
  stage.stageProgress = 2;
  Loop.skip(1.1);
  expect(write).toHaveBeenCalledTimes(1);
  expect(onDevice()).toEqual({ ...FRESH, __age__: 10, stage });

  // This change stays in memory: `init` reads the device again before the timer has run.
  FileRecord.setData('stage', undefined);
  FileRecord.init();
  expect(FileRecord.getData('stage')).toEqual({ stageProgress: 2 });
});

test.each([
  { name: 'no record', text: '', isFresh: true },
  { name: 'a good record', text: JSON.stringify(OLD), isFresh: false },
  { name: 'a version as text', text: JSON.stringify({ ...OLD, __version__: '2' }), isFresh: false },
  { name: 'an older version', text: JSON.stringify({ ...OLD, __version__: 1 }), isFresh: true },
  { name: 'half a record', text: JSON.stringify(OLD).slice(0, 40), isFresh: true },
  { name: 'nothing in it', text: 'null', isFresh: true },
])('$name: starts afresh is $isFresh, and no refused text is lost', ({ text, isFresh }) => {
  if (text) localStorage.setItem(KEY, text);
  start();
  expect(FileRecord.getData('stage')).toEqual(isFresh ? undefined : OLD.stage);
  // The copy is there as soon as the start is over, before the fresh record replaces the old text
  // at the next write. With no record there is nothing to copy, and both sides are empty.
  expect(localStorage.getItem(`${KEY}_refused`) ?? '').toBe(isFresh ? text : '');

  Loop.skip(1.1);
  // A good record is not written again, so a version kept as text is still a text here.
  expect(onDevice()).toEqual(isFresh ? FRESH : JSON.parse(text));
});

test('a player who must start afresh again and again still has the newest record and the one worth most', () => {
  // The lengths tell the games apart. After five refused starts the three places hold 12, 3 and 4:
  // the longest one and the two newest. 1 and 2 have had to go. Which place holds which is left
  // open, hence the sorting.
  const games = [12, 1, 2, 3, 4].map((stage) => 'x'.repeat(stage));
  for (const game of games) start({ __version__: 1, game });
  const kept = ['', 1, 2].map((place) => onDevice(`${KEY}_refused${place}`)?.game);
  expect(kept.sort()).toEqual([games[3], games[4], games[0]].sort());
});

/** The device refuses every text that is longer, until the answer is called. */
function fill(room: number) {
  const { setItem } = Storage.prototype;
  const write = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (
    this: Storage,
    ...entry
  ) {
    // Counts the characters of this one text, not of all that is stored. With a room of 0 the
    // packed form is refused as well.
    if (entry[1].length > room) throw new DOMException('full', 'QuotaExceededError');
    setItem.apply(this, entry);
  });
  return () => write.mockRestore();
}

test('a full device is asked each second until it takes the record, and the player hears of both', () => {
  start(OLD);
  const hear = vi.fn();
  Global.registerListeners(hear, { MSG_RECORD_REFUSED: hear });
  const empty = fill(0);
  FileRecord.setData('stage', { stageProgress: 13 });
  // Tries after one and two seconds fail, and each sends true. The third succeeds and sends false.
  // The write of 14 follows a success, so it sends nothing.
  Loop.skip(2.1);
  expect(onDevice()).toEqual(OLD);

  empty();
  Loop.skip(1);
  expect(onDevice().stage).toEqual({ stageProgress: 13 });
  FileRecord.setData('stage', { stageProgress: 14 });
  Loop.skip(1);
  expect(hear.mock.calls).toEqual([[true], [true], [false]]);
});

test('a device that is almost full gets the record packed, and it is read as any other', () => {
  start(OLD);
  const flowers = Array.from({ length: 300 }, (_, id) => ({ id, name: 'rose' }));
  // As plain text the flowers alone take over 7000 characters, so the record fits only when
  // packed.
  const empty = fill(2000);
  FileRecord.setData('flowers', flowers);
  Loop.skip(1.1);
  empty();
  expect(localStorage.getItem(KEY)?.length).toBeLessThan(2000);
  start();
  expect([FileRecord.getData('flowers'), FileRecord.getData('stage')]).toEqual([
    flowers,
    OLD.stage,
  ]);
});

test('a packed record that the device has refused once is read as any other', () => {
  start(OLD);
  FileRecord.compressEnable = true;
  const refuse = () => {
    throw new DOMException('full', 'QuotaExceededError');
  };
  // Only the first write fails. The text is packed already, so no smaller form is tried, and the
  // same record goes in a second later.
  vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(refuse);
  FileRecord.setData('flowers', ['rose']);
  Loop.skip(2.1);
  // Reading goes by how the text begins, not by this switch. It is static and would stay on for
  // the tests that follow.
  FileRecord.compressEnable = false;
  start();
  expect([FileRecord.getData('flowers'), FileRecord.getData('stage')]).toEqual([
    ['rose'],
    OLD.stage,
  ]);
});

test('nothing is written over a refused record while the device has no room for its copy', () => {
  const old = JSON.stringify({ ...OLD, __version__: 1 });
  localStorage.setItem(KEY, old);
  // One character too few for the copy, while the new and shorter record would fit. It has to wait
  // all the same, until the copy is written.
  const empty = fill(old.length - 1);
  start();
  FileRecord.setData('stage', 1);
  Loop.skip(2.1);
  expect(localStorage.getItem(KEY)).toBe(old);
  empty();
  Loop.skip(1);
  expect([localStorage.getItem(`${KEY}_refused`), onDevice().stage]).toEqual([old, 1]);
});

test('after a refused write a window still notices that another one has written', () => {
  start(OLD);
  const empty = fill(0);
  FileRecord.setData('stage', { stageProgress: 13 });
  Loop.skip(1.1);
  empty();
  const newer = { ...OLD, stage: { stageProgress: 20 } };
  localStorage.setItem(KEY, JSON.stringify(newer));
  // The refused change is still waiting, so the timer tries again. It finds a text other than the
  // one this window knows, and leaves it alone.
  Loop.skip(1.1);
  expect(onDevice()).toEqual(newer);
});

test('a hidden page keeps what changed a moment ago', () => {
  start(OLD);
  FileRecord.setData('stage', { stageProgress: 13 });
  // The timer does not run here, so the write must come from the event itself.
  window.dispatchEvent(new Event('pagehide'));
  expect(onDevice().stage).toEqual({ stageProgress: 13 });
});

test('of two windows the one that wrote last keeps the record, and the other hears of it', () => {
  start(OLD);
  const hear = vi.fn();
  Global.registerListeners(hear, { MSG_RECORD_TAKEN: hear });
  const newer = { ...OLD, stage: { stageProgress: 20 } };
  // A browser does not send `storage` to the window that wrote, so the test sends the event
  // itself.
  localStorage.setItem(KEY, JSON.stringify(newer));
  // It has nothing to write, and yet hears of it before the player buys anything there.
  window.dispatchEvent(new Event('storage'));
  expect([onDevice(), hear.mock.calls.length]).toEqual([newer, 1]);

  // Reading the newer record makes it the known one, so this window may write again and no second
  // message comes.
  start();
  FileRecord.setData('stage', { stageProgress: 21 });
  Loop.skip(1.1);
  expect([onDevice().stage, hear.mock.calls.length]).toEqual([{ stageProgress: 21 }, 1]);
});

test('who fails to load has what he read kept aside, as it was before he touched it', () => {
  start(OLD);
  const isLoaded = FileRecord.tryToLoad(() => {
    const stage = FileRecord.getData<{ stageProgress: number }>('stage');
    // This spoils the object in memory. The copy is made from the text on the device, so it still
    // says 12.
    if (stage) stage.stageProgress = 0;
    throw new Error('no such stage');
  });
  expect(isLoaded).toBe(false);
  expect(onDevice(`${KEY}_stage`)).toEqual(OLD.stage);
});

test('who keeps something unwritable costs the others nothing', () => {
  start(OLD);
  const circle: { self?: object } = {};
  circle.self = circle;
  FileRecord.setData('stage', circle);
  FileRecord.setData('sound', { musicVolume: 0 });
  Loop.skip(1.1);
  // The whole record cannot be written, so each key is tried alone. `stage` falls back to what was
  // last stored, and `sound` goes in as it is.
  expect(onDevice()).toMatchObject({ stage: OLD.stage, sound: { musicVolume: 0 } });
});

test('deleting everything takes the side entries along, and the next start is a first one', () => {
  start(OLD);
  FileRecord.setDataToFile('picture', { colours: 5 });
  expect(FileRecord.getDataFromFile('picture')).toEqual({ colours: 5 });

  FileRecord.deletAllData(false);
  expect(FileRecord.getData('stage')).toEqual(OLD.stage);
  expect(localStorage).toHaveLength(0);

  // The run goes on and even writes its progress, but under a version that no start accepts. So
  // the next start refuses it and begins without a stage.
  FileRecord.setData('stage', OLD.stage);
  Loop.skip(1.1);
  start();
  expect(FileRecord.getData('stage')).toBeUndefined();
});
