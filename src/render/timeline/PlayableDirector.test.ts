import { Group, VectorKeyframeTrack, type Object3D } from 'three';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Logger } from '../../core/Logger.ts';
import type { Clip } from '../../engine/Clip.ts';
import { Loop } from '../../engine/Loop.ts';
import { shelves } from '../../engine/shelves.ts';
import { Stage } from '../../engine/Stage.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { ActivationTrack } from './ActivationTrack.ts';
import { AnimationTrack } from './AnimationTrack.ts';
import { PlayableDirector } from './PlayableDirector.ts';
import type { TimelineAsset } from './TimelineAsset.ts';

const TENTH = 0.1;
/** One metre to the side in each second. */
const walk: Clip = {
  length: 2,
  notes: {},
  tracks: [
    { path: 'feet', track: new VectorKeyframeTrack('.position', [0, 2], [0, 0, 0, 2, 0, 0]) },
  ],
};

function node(name: string, ...children: Object3D[]): Object3D {
  const made = Object.assign(new Group(), { name });
  for (const child of children) made.add(child);
  return made;
}
const body = () => node('body', node('feet'));
const set = () =>
  node(
    '',
    node('eye'),
    node('shot1'),
    node('shot2'),
    node('lamp'),
    node('stage', node('girl', body())),
  );

const clip = <More extends object>(start: number, end: number, more = {} as More) => {
  return {
    start,
    end,
    timeScale: 1,
    easeIn: 0,
    easeOut: 0,
    assetPath: '',
    displayName: '',
    ...more,
  };
};
const shot = (start: number, end: number, camera: string, lookAt: string | null = null) =>
  clip(start, end, { camera, lookAt, fov: 45 });

const ASSET: TimelineAsset = {
  fps: 10,
  modelUrl: 'set',
  cinemachineTrackList: [
    { name: 'shots', owner: 'eye', clipList: [shot(0, 1, 'shot1'), shot(1, 3, 'shot2', 'lamp')] },
  ],
  controlTrackList: [
    { name: 'effects', clipList: [clip(1, 2, { assetPath: 'sparks', parent: 'lamp' })] },
  ],
  activationTrackList: [{ name: 'light', owner: 'lamp', clipList: [clip(0.5, 1.5)] }],
  animationTrackList: [
    {
      name: 'girl',
      owner: 'stage/girl/body',
      inClipMode: true,
      clipList: [clip(1, 3, { assetPath: 'walk.glb' })],
    },
  ],
};

let director: PlayableDirector;
let events: string[];
let files: Record<string, unknown>;
let runs = 0;

beforeAll(async () => {
  await Stage.start(0.1);
  Loop.stop();
});

beforeEach(async () => {
  for (const output of ['warn', 'error'] as const) {
    vi.spyOn(Logger, output).mockImplementation(() => {});
  }
  const sparks = { scene: node('spark'), clips: {} };
  files = { film: ASSET, set: { scene: set(), clips: {} }, sparks, 'walk.glb': walk };
  for (const kind of ['json', 'model', 'clip'] as const) {
    vi.spyOn(shelves[kind], 'make').mockImplementation(async (file) => {
      return files[file.split('?')[0]] as never;
    });
  }
  director = await load();
});

afterEach(() => {
  for (const view of Stage.root.removeChildren()) view.destroy();
});

/** From files that nobody has loaded before. */
async function load(callback?: () => void) {
  const run = `?${++runs}`;
  files.film &&= { ...ASSET, modelUrl: `set${run}` };
  const loaded = new PlayableDirector();
  events = [];
  for (const event of ['LOADED', 'START', 'LOOP_START', 'STOPPED']) {
    loaded.on(event, () => events.push(event));
  }
  Stage.root.addChild(new SceneView()).scene.add(loaded);
  await loaded.load(`film${run}`, callback);
  return loaded;
}

function play(seconds: number) {
  for (let frame = 0; frame < Math.round(seconds / TENTH); frame++) Loop.step(TENTH);
}

/** The first frame of a cut-scene takes as long as the one in which it begins. */
function begin() {
  Loop.seconds = TENTH;
  director.play();
}

const at = (path: string) => director.findChildPath(path) as Object3D;
const filming = () =>
  director
    .getObjectsByProperty('isCamera', true)
    .filter(({ visible }) => visible)
    .map(({ parent }) => parent?.name);

test('shots, lights, effects and movements come and go in their time', () => {
  const seen = () => [...filming(), at('lamp').visible && 'lamp', at('lamp/spark') && 'spark'];
  expect(seen()).toEqual([false, undefined]);
  begin();
  expect(seen()).toEqual(['shot1', false, undefined]);
  play(0.5);
  expect(seen()).toEqual(['shot1', 'lamp', undefined]);
  play(0.5);
  expect(seen()).toEqual(['shot2', 'lamp', 'spark']);
  play(1);
  expect(at('stage/girl/body/feet').position.x).toBeCloseTo(director.elapsedTime - 1);
  expect(seen()).toEqual(['shot2', false, undefined]);
  play(1);
  expect(seen()).toEqual([false, undefined]);
  expect(events).toEqual(['LOADED', 'START', 'STOPPED']);
});

test('a loop repeats until the story jumps on', () => {
  begin();
  director.setLoopFrame(2, 8);
  play(2);
  expect(director.elapsedTime).toBeLessThan(0.8);
  expect(events.filter((event) => event === 'LOOP_START').length).toBe(2);
  director.jumpTo(20);
  expect(filming()).toEqual(['shot2']);
  expect(at('stage/girl/body/feet').position.x).toBeCloseTo(1);
  play(2);
  expect(events.at(-1)).toBe('STOPPED');
});

test('the last picture stays if one still needs it, and the film can begin again', () => {
  director.holdsLastPicture = true;
  begin();
  play(4);
  expect([events.at(-1), ...filming()]).toEqual(['STOPPED', 'shot2']);
  begin();
  expect(filming()).toEqual(['shot1']);
});

test.each([
  { who: 'a heroine', newcomer: () => node('anybody', body()), hasBody: true },
  { who: 'somebody without a body', newcomer: () => node('nobody'), hasBody: false },
])('$who takes the place of the doll, and the film goes on with her', ({ newcomer, hasBody }) => {
  const doll = at('stage/girl');
  const dolls = doll.children[0];
  const heroine = newcomer();
  director.replaceNode('stage/girl', heroine, true);
  expect(at('stage/girl')).toBe(heroine);
  expect(doll.destroyed).toBe(true);
  // What she lacks of it she takes over.
  expect(heroine.children.includes(dolls)).toBe(!hasBody);
  begin();
  play(2);
  expect(at('stage/girl/body/feet').position.x).toBeGreaterThan(0.5);
});

test('without a place for what the film moves, the doll stays', () => {
  const doll = at('stage/girl');
  director.getTrack(ActivationTrack)[0].genericBinding(at('stage/girl/body/feet'));
  director.getTrack(AnimationTrack)[0].genericBinding();
  director.replaceNode('stage/girl', node('nobody'));
  expect(at('stage/girl')).toBe(doll);
});

test.each(['film', 'set'])(
  'without its %s it never begins, and nothing breaks',
  async (missing) => {
    files[missing] = undefined;
    const ready = vi.fn();
    const film = await load(ready);
    film.play();
    play(1);
    film.destroy();
    expect([...events, ready.mock.calls.length]).toEqual([0]);
  },
);

test('who hears of its end may destroy it', () => {
  const end = vi.fn(() => director.destroy());
  director.on('STOPPED', end);
  begin();
  play(5);
  expect(end).toHaveBeenCalledTimes(1);
});
