/*
 * Tests pooled models against mocked files and clips, with time moved on by hand through
 * `Loop.step`. The clips move a node along x, so a position tells which clip plays and how far it
 * has come, while `heard` keeps the words of callbacks and events in their order. Before each test
 * the mocks, the tables, the pool and `heard` are set anew. A test then takes a girl, gives her
 * orders, lets time pass and looks at both.
 */
import { Group, Mesh, MeshBasicMaterial, VectorKeyframeTrack, type Object3D } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import { db } from '../core/db.ts';
import { Logger } from '../core/Logger.ts';
import { PoolManager } from '../core/PoolManager.ts';
import type { Clip, ClipNotes } from '../engine/Clip.ts';
import { Loop } from '../engine/Loop.ts';
import { SceneView } from '../engine/SceneView.ts';
import { shelves } from '../engine/shelves.ts';
import { Stage } from '../engine/Stage.ts';
import { Model } from './Model.ts';
import { playEffect } from './playEffect.ts';

/**
 * Must be the same path as `FACE` in Model.ts, or `findFace` finds no face to animate.
 */
const HEAD = 'Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1/Bip001 Neck/Bip001 Head/spirit_lian';
const paint = new MeshBasicMaterial();
const { scene } = Stage.root.addChild(new SceneView());
let pool: PoolManager;
let heard: string[];

/** Moves a node from one place to another. */
const move = (path: string, from: number, to: number, seconds: number, notes: ClipNotes = {}) => {
  const track = new VectorKeyframeTrack('.position', [0, seconds], [from, 0, 0, to, 0, 0]);
  return { length: seconds, notes, tracks: [{ path, track }] };
};
/** Her hand goes as many metres as it takes seconds. */
const swing = (seconds: number, notes?: ClipNotes) => move('hand', 0, seconds, seconds, notes);

/**
 * `add` returns the parent, so the outermost node comes back: 'a/b' gives a group a that holds b.
 */
function branch(path: string): Object3D {
  const [name, ...below] = path.split('/');
  const node = Object.assign(new Group(), { name });
  return below.length ? node.add(branch(below.join('/'))) : node;
}

/** A girl who can raise a hand, and smile. */
function makeGirl() {
  const girl = new Group().add(
    branch(HEAD),
    Object.assign(new Mesh(undefined, paint), { name: 'hand' }),
  );
  girl.getObjectByName('spirit_lian')?.add(branch('eyes'));
  Object.assign(girl.getObjectByName('spirit_lian')?.userData ?? {}, { animator: true });
  // Both face clips stand still, so the x of the eyes names the face: 1 is calm, 2 is smile.
  const calm = move(`${HEAD}/eyes`, 1, 1, 1, { loop: true });
  const smile = move(`${HEAD}/eyes`, 2, 2, 1, { loop: true });
  return { scene: girl, clips: { calm, smile } };
}

const clips: Record<string, Clip> = {
  wave: swing(1),
  nod: swing(0.5),
  idle: swing(2, { loop: true }),
  laugh: swing(1, {
    moods: [
      [0, 'smile'],
      [0.5, 'calm'],
    ],
  }),
};

beforeEach(() => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(Logger, method).mockReturnValue();
  // The ghost has a row in the table but gets no file, which is how a lost file looks to the
  // model.
  vi.spyOn(shelves.model, 'make').mockImplementation(async (file) =>
    file === 'girl.glb' ? makeGirl() : undefined,
  );
  vi.spyOn(shelves.clip, 'make').mockImplementation(async (file) => clips[file]);
  // Each id is also its own path, so that the mocked `make` finds the clip in `clips` by the path
  // it is given.
  const rows = Object.keys(clips).map((id) => [id, { id, path: id }]);
  db.setAllDbs({
    model_db: { girl: { resPath: 'girl.glb' }, ghost: { resPath: 'ghost.glb' } },
    animation_db: Object.fromEntries(rows),
    anim_to_face_db: {},
  });
  pool = new PoolManager();
  heard = [];
});

const hear = (word: string) => () => void heard.push(word);
const arrive = () => new Promise((done) => setTimeout(done));
/**
 * Files and clips come through promises, which cannot settle while frames run in one go. So it
 * waits before the first frame and then before every sixth.
 */
async function play(seconds: number) {
  for (let frame = 0; frame < seconds * 60; frame++) {
    if (frame % 6 === 0) await arrive();
    Loop.step();
  }
}

/** A girl on the stage, whose file is there. */
async function call() {
  const girl = pool.get(Model, 'girl');
  scene.add(girl);
  await arrive();
  return girl;
}
const handOf = (girl: Model) => girl.getObjectByName('hand') as Mesh;

test('A model does what it was told while its file was on the way; closed screens hear nothing', async () => {
  const girl = pool.get(Model, 'girl');
  // `addAniCallback` drops its callback without a word when no Scene is above the model, so she is
  // added first.
  scene.add(girl);
  girl.playAnim('idle');
  // The wave is the later wish, so `begin` lets the idle pass when its clip comes. Without a fade
  // the hand is exactly where the wave puts it: 0.75 after 0.75 seconds.
  girl.playAnim('wave', 0);
  girl.addAniCallback('wave', 0.5, hear('half'));
  girl.callIfLoaded(hear('open'), scene);
  girl.callIfLoaded(hear('closed'), { destroyed: true });
  expect(girl.isLoaded).toBe(false);
  await play(0.75);
  expect(handOf(girl).position.x).toBeCloseTo(0.75);
  expect(heard).toEqual(['open', 'half']);
});

const stories: [promise: string, act: (girl: Model) => void, heard: string][] = [
  [
    'come at their moments, and at the end when that is first',
    (girl) => {
      girl.playAnim('wave');
      // The wave lasts 1 second, so 100 is never reached and stands for its end. It is added first
      // to show that moments count, not the order of adding.
      girl.addAniCallback('wave', 100, hear('end'));
      girl.addAniCallback('wave', 0.6, hear('later'));
      girl.addAniCallback('wave', 0.2, hear('soon'));
    },
    'soon later end',
  ],
  [
    'are dropped when it is told something else',
    (girl) => {
      girl.playAnim('wave');
      girl.addAniCallback('wave', 100, hear('wave'));
      girl.playAnim('nod');
      girl.addAniCallback('nod', 100, hear('nod'));
    },
    'nod',
  ],
  [
    'wait for their own run when it starts over',
    (girl) => {
      girl.playAnim('wave');
      girl.addAniCallback('wave', 0.3, () => {
        girl.playAnim('wave');
        // Counted from the new run, so it comes about 0.3 + 0.9 = 1.2 seconds after the first
        // start. The restart at 0.3 has dropped 'first', which was due at 0.6.
        girl.addAniCallback('wave', 0.9, hear('second'));
      });
      girl.addAniCallback('wave', 0.6, hear('first'));
    },
    'second',
  ],
  [
    'come for something that nobody has made, or one would wait for ever',
    (girl) => {
      // No table row has this id, so `learn` reports at once that there is no clip. `run` goes on
      // all the same, and its `leave` finishes the script, which brings the callback.
      girl.playAnim('fly');
      girl.addAniCallback('fly', 100, hear('end'));
    },
    'end',
  ],
];
test.each(stories)('Callbacks %s', async (_, act, expected) => {
  const girl = await call();
  // Makes both clips known to her animator, since `forgetPlans` keeps the callbacks of clips that
  // it does not have yet. The wave is overtaken by the nod, but `learn` adds its clip before the
  // wish is checked.
  girl.playAnim('wave');
  girl.playAnim('nod');
  await play(1);
  act(girl);
  await play(2.5);
  expect(heard.join(' ')).toBe(expected);
});

test.each([
  { ids: ['nod', 'wave', 'nod'], loop: false, order: 'nod wave nod' },
  { ids: ['nod', 'wave', 'idle'], loop: undefined, order: 'nod wave idle' },
  { ids: ['wave', 'nod'], loop: true, order: 'wave nod' },
])('A list plays $ids, and only the last repeats', async ({ ids, loop, order }) => {
  const girl = await call();
  girl.playAnim('idle');
  await play(0.2);
  girl.on('Enter', (id: string) => hear(id)());
  girl.playAnims(0.1, ids, loop);
  await play(4);
  expect(heard.join(' ')).toBe(order);
  // An ended list leaves no id. With `loop` undefined the last clip follows its own notes, so the
  // idle repeats and its id stays. A repeat sends no second 'Enter', or the order would show more
  // words.
  expect(girl.curAnimationId).toBe(loop === false ? '' : ids.at(-1));
});

test('What is wanted last is played, however late the clips come', async () => {
  const girl = await call();
  girl.playAnim('nod');
  await play(0.1);
  // The end of the nod comes while the other clip is still on its way.
  let arrives = (_clip: Clip) => {};
  const late = new Promise<Clip>((done) => (arrives = done));
  // Only the next request gets this promise, and it stays open until `arrives` is called.
  vi.mocked(shelves.clip.make).mockReturnValueOnce(late);
  Object.assign(db.get_animation_db_map(), { late: { id: 'late', path: 'late' } });
  girl.playAnim('late');
  await play(1);
  arrives(swing(3));
  await play(1.5);
  // The end of the nod must not clear the id, because a newer wish has been counted by then. The
  // nod reaches only 0.5, so a hand beyond 1.2 can only come from the late clip.
  expect([girl.curAnimationId, handOf(girl).position.x > 1.2]).toEqual(['late', true]);
});

test('A clip that has come for one is there for others at once', async () => {
  const [first, second] = [await call(), await call()];
  Object.assign(db.get_animation_db_map(), { bow: { id: 'bow', path: 'bow' } });
  vi.mocked(shelves.clip.make).mockResolvedValueOnce(swing(1));
  second.addAnimatorStateById('bow');
  expect(second.getAnimationDuration('bow')).toBe(0);
  first.playAnim('bow');
  await arrive();
  second.addAnimatorStateById('bow');
  expect(second.getAnimationDuration('bow')).toBe(1);
  // The one error is from the first try, before the clip had come: `addAnimatorStateById` takes
  // what is there and loads nothing.
  expect(Logger.error).toHaveBeenCalledOnce();
});

test('Her face goes with her movements', async () => {
  const girl = await call();
  const eyes = girl.getObjectByName('eyes');
  girl.playAnim('laugh');
  // The moods of the laugh change at 0.5, so 0.4 still shows the smile and 0.8 shows calm.
  await play(0.4);
  expect(eyes?.position.x).toBeCloseTo(2);
  await play(0.4);
  expect(eyes?.position.x).toBeCloseTo(1);
});

test('Her next borrower finds nothing of the last one', async () => {
  const girl = await call();
  girl.on('Exit', hear('Exit'));
  girl.playAnims(0, ['idle', 'nod']);
  girl.addAniCallback('idle', 0.1, hear('called back'));
  girl.addAniCallback('nod', 100, hear('called back'));
  girl.playFaceAnim('smile');
  girl.timeScale = 3;
  girl.scale.setScalar(2);
  handOf(girl).material = new MeshBasicMaterial();
  const crown = playEffect(handOf(girl), 'e_wangguan');
  // Stops short of the callback at 0.1, so everything is still pending when she goes back.
  await play(0.05);
  pool.put(girl);

  expect(await call()).toBe(girl);
  await play(2);
  // `unuse` takes off the listeners before it stops the animator, so even this last 'Exit' goes
  // unheard.
  expect(heard).toEqual([]);
  expect(handOf(girl)).toMatchObject({ material: paint, position: { x: 0 } });
  expect(crown.parent).toBeNull();
  // Untouched eyes would be at 0. At 1 they show that her face plays calm again, its first clip.
  expect(girl.getObjectByName('eyes')?.position.x).toBe(1);
  expect(girl).toMatchObject({ curAnimationId: '', timeScale: 1, scale: { x: 1 }, active: true });
});

test('What was told to a model that is given back too early is forgotten, and a lost file is asked for again', async () => {
  const ghost = pool.get(Model, 'ghost');
  ghost.callIfLoaded(hear('boo'), scene);
  await arrive();
  expect(Model.allLoadedModelIds).toMatchObject({ ghost: true });
  pool.put(ghost);
  // Holds for all later requests, until `beforeEach` sets the mock again.
  vi.mocked(shelves.model.make).mockResolvedValue(makeGirl());
  expect(pool.get(Model, 'ghost')).toBe(ghost);
  await arrive();
  expect([ghost.isLoaded, heard]).toEqual([true, []]);
});
