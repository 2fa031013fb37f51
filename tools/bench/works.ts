/*
 * Times five everyday works of the game, each against the limit that stands beside it. Each
 * function first builds its load, then gives only the repeated part to `measure`, so that building
 * costs nothing in the result. They run one after another while `measureWorks` fills its object,
 * and timers and tweens are stopped before the next one begins.
 */
import { db } from '../../src/core/db.ts';
import { FileRecord } from '../../src/core/FileRecord.ts';
import { Global } from '../../src/core/Global.ts';
import { Timer } from '../../src/core/Timer.ts';
import { Tweens } from '../../src/core/Tweens.ts';
import { Loop } from '../../src/engine/Loop.ts';

const SAMPLES = 40;
const ROWS = 5000;
const HALF = ROWS / 2;

/** Milliseconds that everyday things take, and may take, in a page that will not be needed any more. */
export const measureWorks = () => ({
  'a message to 50 listeners': [messages(), 0.1],
  'a frame of 1,000 timers that all ring': [timers(), 2],
  'a frame of 1,000 tweens': [tweens(), 2],
  'a row among 5,000': [rows(), 0.01],
  'writing a record of 200 KB': [record(), 10],
});

function messages() {
  let heard = 0;
  for (let i = 0; i < 50; i++) {
    Global.registerListeners({}, { BENCH: () => void heard++ });
  }
  return measure(() => Global.sendMsg('BENCH'), 100);
}

function timers() {
  const ring = () => {};
  const all = Array.from({ length: 1000 }, () => Timer.callLoopFrame(1, ring));
  // Only this phase runs, so nothing else of a frame is in the time.
  const time = measure(() => Loop.step(1 / 60, ['timers']));
  for (const timer of all) timer.stop();
  return time;
}

function tweens() {
  const flying = Array.from({ length: 1000 }, () => ({ x: 0, y: 0 }));
  for (const one of flying) Tweens.tween(one).to(1000, { x: 100, y: 100 }).start();
  const time = measure(() => Loop.step(1 / 60, ['tweens']));
  for (const one of flying) Tweens.clearTween(one);
  return time;
}

function rows() {
  const [row] = Object.values(db.get_part_db_map());
  const more = Array.from({ length: ROWS }, (_, id) => [id, { ...row, id }]);
  // The copies take the ids 0 to 4999, in place of rows that had them.
  Object.assign(db.get_part_db_map(), Object.fromEntries(more));
  return measure(() => db.get_part_db(HALF), 1000);
}

function record() {
  // 33,333 flowers are 199,998 letters; cut into hundreds they give 1,999 strings, and the last 98
  // letters fall away.
  FileRecord.setData('bench', 'flower'.repeat(200_000 / 6).match(/.{100}/g));
  return measure(() => FileRecord.flush());
}

/** One of the quicker ones: the slow ones tell more about what else this machine does. */
function measure(run: () => void, times = 1) {
  const samples = Array.from({ length: SAMPLES }, () => {
    const start = performance.now();
    for (let i = 0; i < times; i++) run();
    // Divided by the runs, since one short run may be less than the clock can tell.
    return (performance.now() - start) / times;
  });
  // The eleventh quickest of 40, as 40 >> 2 is 10.
  return samples.sort((a, b) => a - b)[SAMPLES >> 2];
}
