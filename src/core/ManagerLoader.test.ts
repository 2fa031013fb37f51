/*
 * Plays the loading of managers from the first request to the start, with small classes that note
 * in `events` what happens to them. The first test goes through `ManagerLoader`, whose state stays
 * at 2 afterwards, so the others register by `__init()` and call `Manager.loadAllManagers`
 * themselves. Time passes only by `Loop.step`, which lets a test outlast the 30 seconds of
 * patience at once. The last tests put records into `FileRecord` and look at what a manager gets
 * from them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Loop } from '../engine/Loop.ts';
import { FileRecord } from './FileRecord.ts';
import { Global } from './Global.ts';
import { Logger } from './Logger.ts';
import { Manager } from './Manager.ts';
import { ManagerLoader } from './ManagerLoader.ts';
import { registerClass } from './requireModule.ts';

const events: string[] = [];
const error = vi.spyOn(Logger, 'error').mockImplementation(() => {});

/** Notes what happens to it. */
class Witness extends Manager {
  /**
   * Takes the place of the real reading, so a witness leaves `FileRecord` alone and shows only
   * when its turn came.
   */
  static override loadRecord() {
    events.push(`${this.name} reads`);
  }
  static override onStart() {
    events.push(`${this.name} starts`);
  }
}

beforeEach(() => {
  events.length = 0;
  // Clears the calls but keeps the empty implementation, so the console stays quiet.
  error.mockClear();
});
afterEach(() => {
  // The list is static and would bring the managers of one test into the loading of the next.
  Manager._managerInstances.length = 0;
});

/**
 * `complete` is called before the managers start, yet whoever awaits this sees them started:
 * `startAllManagers` runs in the same turn, before the promise can go on.
 */
const load = () => new Promise<void>((done) => void Manager.loadAllManagers(done));

test('managers load in their order, not in that of their arrival, and start when all are there', async () => {
  let arrive = () => {};
  class mgrRole extends Witness {
    static override onLoad() {
      // The arrow keeps `super` and `this`, so that the test can finish the loading of mgrRole
      // from outside.
      arrive = () => super.onLoad();
    }
    static override onRegisterNetworkResponseListeners() {
      events.push('mgrRole listens');
    }
  }
  class mgrFairy extends Witness {}
  // Registered in the wrong order on purpose: the order of loading comes from `ORDER`.
  registerClass('mgrFairy', mgrFairy);
  registerClass('mgrRole', mgrRole);
  registerClass(
    'BaseFacade',
    class {
      static loadAllMgr = () => events.push('the bag');
    },
  );
  Global.registerListeners(events, { BASE_MGR_LOADED: () => events.push('all are there') });

  const loaded = new Promise((done) => ManagerLoader.onLoad(done));
  await Promise.resolve();
  // mgrFairy has not begun, for its turn comes only when mgrRole's `loadedCallback` has been
  // called.
  expect(events).toEqual(['the bag', 'mgrRole listens']);
  arrive();
  expect(await loaded).toBe(true);
  expect(events).toEqual([
    'the bag',
    'mgrRole listens',
    'mgrRole reads',
    'mgrFairy reads',
    'all are there',
    'mgrRole starts',
    'mgrFairy starts',
  ]);
  // `managerMap` is not emptied between tests, so this holds only while no earlier test has
  // registered a manager.
  expect(Object.keys(Manager.managerMap)).toEqual(['mgrRole', 'mgrFairy']);
});

// The first two complain at once, by a throw or a rejection, the third only when its 30 seconds
// are over.
test.each([
  {
    name: 'fails',
    onLoad: () => {
      throw new Error('no');
    },
  },
  { name: 'fails while it waits for a file', onLoad: () => Promise.reject(new Error('no')) },
  { name: 'never answers', onLoad: () => {} },
])('a manager that $name costs the others nothing', async ({ onLoad }) => {
  class Broken extends Manager {
    static override onLoad = onLoad;
  }
  class Sound extends Witness {}
  Broken.__init();
  Sound.__init();
  const loaded = load();
  // 31 steps of one second pass the limit of 30. The real timeout before each step lets promises
  // settle first.
  for (let second = 0; second < 31; second++) {
    await new Promise((done) => setTimeout(done));
    Loop.step(1);
  }
  await loaded;
  expect(events).toEqual(['Sound reads', 'Sound starts']);
  // One complaint for each: going on without the manager also cancels its timer, which would
  // otherwise complain again.
  expect(error).toHaveBeenCalledOnce();
});

test('a record that cannot be read is kept aside, and its owner begins afresh', async () => {
  class Forgetful extends Witness {
    static override loadRecord() {
      FileRecord.getData('Forgetful');
      throw new Error('what was that?');
    }
  }
  Forgetful.__init();
  localStorage.clear();
  FileRecord.setData('Forgetful', { level: 7 });
  FileRecord.flush();
  await load();
  const kept = Object.keys(localStorage).filter((key) => key.endsWith('Forgetful'));
  expect(kept.map((key) => localStorage.getItem(key))).toEqual(['{"level":7}']);
  expect(events).toEqual(['Forgetful starts']);
});

/** Keeps three things of different kinds. */
class mgrPond extends Manager {
  /**
   * Methods are there before static fields are filled, so this calls the `fresh` below and not the
   * inherited one.
   */
  static override saved = this.fresh();
  static override fresh() {
    return { name: '', fish: [] as string[], depths: {} as Record<string, number> };
  }
}

// `saved` names only what differs from a fresh record. Null counts as missing, while a value of
// the wrong kind is refused: 'carp' is no list and [1] no record, so only the name stays and the
// whole original is kept aside.
test.each([
  { name: 'nothing', kept: undefined, saved: {} },
  { name: 'an older record', kept: { name: 'Lotus' }, saved: { name: 'Lotus' } },
  { name: 'a newer one', kept: { frogs: 0 }, saved: { frogs: 0 } },
  { name: 'null', kept: { name: null, fish: null }, saved: {} },
  {
    name: 'a field of another kind',
    kept: { name: 'Lotus', fish: 'carp', depths: [1] },
    saved: { name: 'Lotus' },
    isRefused: true,
  },
  { name: 'a text', kept: 'Lotus', saved: {}, isRefused: true },
])('from $name a manager gets what fits, and the rest begins afresh', (example) => {
  vi.spyOn(Logger, 'warn').mockImplementation(() => {});
  localStorage.clear();
  FileRecord.setData('mgrPond', example.kept);
  mgrPond.loadRecord();
  expect(mgrPond.saved).toEqual({ ...mgrPond.fresh(), ...example.saved });
  const aside = Object.keys(localStorage).filter((key) => key.endsWith('mgrPond'));
  expect(aside.map((key) => localStorage.getItem(key))).toEqual(
    example.isRefused ? [JSON.stringify(example.kept)] : [],
  );
});

test('a manager whose file comes late has the record all the same, and keeps what came after it', async () => {
  let arrive = () => {};
  class mgrLake extends mgrPond {
    static override onLoad() {
      arrive = () => super.onLoad();
    }
  }
  mgrLake.__init();
  FileRecord.setData('mgrLake', { name: 'Lotus', fish: ['carp'] });
  const loaded = load();
  // `load()` has already set the timer when it returns, so a single step is enough to pass it.
  Loop.step(31);
  await loaded;
  expect(mgrLake.saved.fish).toEqual(['carp']);

  mgrLake.saved.fish = ['carp', 'koi'];
  // This second `onLoad` finds mgrLake among the late ones and returns before it reads. Another
  // reading could lose the koi, which was never saved.
  arrive();
  expect(mgrLake.saved.fish).toEqual(['carp', 'koi']);
});
