import { beforeEach, expect, test } from 'vitest';
import { tap } from '../../tests/tap.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Timer } from '../core/Timer.ts';
import { Loop } from '../engine/Loop.ts';
import { Stage } from '../engine/Stage.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { Story } from './Story.ts';

let owner: { destroyed: boolean };
let told: string[];

beforeEach(() => {
  FileRecord.resetRecord();
  owner = { destroyed: false };
  told = [];
});

/** A guest walks in, speaks for a second and leaves, and the screen goes on. */
function tellOne(story = new Story(owner), walk = (done: () => void) => done()) {
  const telling = async () => {
    await story.tell(async () => {
      await story.until(4, walk);
      told.push('speaks');
      await story.wait(1);
      told.push('leaves');
    });
    told.push('home');
  };
  void telling();
  return story;
}

async function pass(seconds: number) {
  for (let frame = 0; frame < seconds * 20; frame++) {
    Loop.step(0.05, ['clock', 'timers']);
    await new Promise((done) => setTimeout(done));
  }
}

test.each([
  { what: 'as soon as each is over', walk: (done: () => void) => done(), seconds: 0.2 },
  { what: 'in time, also if nobody says that it is over', walk: () => {}, seconds: 4.2 },
  {
    what: 'also if one cannot begin',
    walk: () => (undefined as unknown as Story).skip(),
    seconds: 0.2,
  },
])('steps follow each other $what', async ({ walk, seconds }) => {
  tellOne(undefined, walk);
  await pass(seconds);
  expect(told).toEqual(['speaks']);
  await pass(1.2);
  expect(told).toEqual(['speaks', 'leaves', 'home']);
});

test('a story that breaks off still leads home', async () => {
  const story = new Story(owner);
  const broken = story.tell(() => Promise.reject(new Error('nobody is there')));
  void broken.then(() => told.push('home'));
  await pass(0.1);
  expect(told).toEqual(['home']);
});

test.each([
  { what: 'its owner goes', end: () => (owner.destroyed = true), follows: [] },
  { what: 'another one takes its place', end: (story: Story) => story.end(), follows: [] },
  { what: 'the player skips it', end: (story: Story) => story.skip(), follows: ['home'] },
])('when $what, no step follows', async ({ end, follows }) => {
  const story = tellOne();
  Timer.callLater(0.7, () => told.push('a sound of the story'), story);
  // In the very frame in which the step is over, too.
  Timer.callLater(0.5, () => end(story));
  await pass(3);
  expect(told).toEqual(['speaks', ...follows]);
});

test('a round of things that are all missing lets the game go on', async () => {
  const story = new Story(owner);
  const sing = async () => {
    while (told.length < 1000) {
      await story.until(3, (done) => done());
      told.push('la');
    }
  };
  void sing();
  await pass(1);
  story.end();
  expect(told.length).toBeLessThan(30);
});

test('a tap skips only what the player has seen before', async () => {
  await Stage.start(0.1);
  for (const skipped of [[], ['home']]) {
    const screen = Stage.root.addChild(new UiNode());
    screen.resize(100, 100);
    screen.setXY(100, 100);
    const story = new Story(owner);
    story.letSkip('dream', screen);
    told = [];
    tellOne(story, () => {});
    tap(screen);
    await pass(0.1);
    expect(told).toEqual(skipped);
    await pass(6);
    screen.destroy();
  }
  expect(told).toEqual(['home']);
});
