/*
 * Runs jobs frame by frame and checks the order of files and steps, the progress reported and the
 * single call at the end. `ResLoader.fetch` is replaced, so that no file is read and a name alone
 * decides whether it is missing. Progress is the finished weight divided by the weight of all
 * steps plus the number of files.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Loop } from '../engine/Loop.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { Logger } from './Logger.ts';
import { RES_TYPE } from './RES_TYPE.ts';
import { ResLoader } from './ResLoader.ts';
import { TaskManager } from './TaskManager.ts';

const { TEXT } = RES_TYPE;
const owner = {};
const complete = vi.fn();
const progress = vi.fn();
const error = vi.spyOn(Logger, 'error').mockImplementation(() => {});
const fetch = vi.spyOn(ResLoader, 'fetch');

beforeEach(() => {
  vi.clearAllMocks();
  fetch.mockImplementation(async (url) => (url.startsWith('missing') ? undefined : url));
});

function newJob() {
  const job = new TaskManager('test', false);
  job.setLoadingCallback(complete, progress);
  return job;
}

async function frames(count: number) {
  for (let frame = 0; frame < count; frame++) {
    // A timeout lets waiting promises settle before the loop moves on, since a step may only ask
    // for the next frame after them.
    await new Promise((done) => setTimeout(done));
    Loop.step();
  }
}

const progressed = () => progress.mock.calls.flat();

test('a job without any work is done at once', () => {
  newJob().loadAll(owner);
  // With neither files nor steps the total is 0, and the job reports 1 instead of dividing by it.
  expect(progressed()).toEqual([1]);
  expect(complete).toHaveBeenCalledExactlyOnceWith(true);
});

test('steps are taken one a frame, even by those who call back twice', async () => {
  const job = newJob();
  const last = vi.fn((next: () => void) => next());
  job.addCall((next) => {
    next();
    next();
  });
  job.addCall(last, 3);
  job.loadAll(owner);
  expect(last).not.toHaveBeenCalled();
  await frames(2);
  // The weights are 1 and 3: 0 of 4, then 1 of 4, then all. The second `next` of the first step
  // changes nothing.
  expect(progressed()).toEqual([0, 0.25, 1]);
  expect(last).toHaveBeenCalledOnce();
  expect(complete).toHaveBeenCalledExactlyOnceWith(true);
});

test('files come first, each of them once', async () => {
  const job = newJob();
  job.addRes(['a', 'b'], TEXT);
  job.addRes('a', TEXT);
  job.addCall((next) => next(), 2);
  job.loadAll(owner);
  await frames(2);
  expect(fetch).toHaveBeenCalledTimes(2);
  // Two files and a step of weight 2 make 4. Each file adds a quarter, the start of the step
  // reports 0.5 again, and its end gives 1.
  expect(progressed()).toEqual([0.25, 0.5, 0.5, 1]);
  expect(complete).toHaveBeenCalledExactlyOnceWith(true);
});

test.each([
  { name: 'a file is missing', fill: (job: TaskManager) => job.addRes(['a', 'missing'], TEXT) },
  {
    name: 'a package is missing',
    fill: (job: TaskManager) => {
      // Only the next call is answered so, which is the one this job makes.
      vi.spyOn(UiPackage, 'load').mockResolvedValueOnce(false);
      job.addUiPackage('res/uipkg/garden');
    },
  },
  {
    name: 'a step fails',
    fill: (job: TaskManager) =>
      job.addCall(() => {
        throw new Error('no');
      }),
  },
  { name: 'a step fails later', fill: (job: TaskManager) => job.addCall(() => Promise.reject(1)) },
])('the job fails if $name, and takes no further step', async ({ fill }) => {
  const job = newJob();
  const next = vi.fn();
  fill(job);
  job.addCall(next);
  job.loadAll(owner);
  await frames(3);
  expect(next).not.toHaveBeenCalled();
  expect(complete).toHaveBeenCalledExactlyOnceWith(false);
  expect(error).toHaveBeenCalled();
});

test('a job ends without a word when its caller is gone', async () => {
  const caller = { destroyed: false };
  const job = newJob();
  job.addCall((next) => next());
  job.loadAll(caller);
  // The first step has already run and asked for the next frame; there the job finds its caller
  // gone and stops.
  caller.destroyed = true;
  await frames(2);
  expect(complete).not.toHaveBeenCalled();
});

test('a job inside a step moves the progress of the whole', async () => {
  const job = newJob();
  job.addCall((next) => next(), 8);
  job.addCall((next) => {
    const inner = new TaskManager('inner', false);
    inner.addCall((next) => next());
    inner.addCall((next) => next());
    // This must come before `loadAll`, which reports its first progress at once.
    inner.setParent(job);
    // The outer step is done when the inner job ends, so the outer job waits for it.
    inner.setLoadingCallback(next);
    inner.loadAll(job);
  }, 5);
  job.addCall((next) => next(), 3);
  job.loadAll(owner);
  await frames(6);
  // The inner job moves through the 5 that follow the first 8: half of it gives 8 + 2.5 = 10.5,
  // all of it 13. Values appear twice where one step's end is the next one's start, or where the
  // inner job begins.
  expect(progressed()).toEqual([0, 8, 8, 10.5, 13, 13, 16].map((weight) => weight / 16));
});
