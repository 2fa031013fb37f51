/*
 * Takes the heroine through boredom, taps, a meal and a walk, and compares her state, clip and
 * position after measured waits. Each test begins with a new pool and a girl who was set free to
 * idle 0.2 s ago. The waits only make sense against the clip lengths given in the setup, so a
 * changed length there moves what a test sees.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { dolls } from '../../../tests/dolls.ts';
import { Global } from '../../core/Global.ts';
import { PoolManager } from '../../core/PoolManager.ts';
import { Clock } from '../../engine/Clock.ts';
import { Group, Vector3 } from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Sound } from '../../engine/Sound.ts';
import { Stage } from '../../engine/Stage.ts';
import { Master } from './Master.ts';

const { scene } = Stage.root.addChild(new SceneView());
const IDLE = 'idle_01_idle_01';
let girl: Master;

beforeEach(async () => {
  Object.assign(Global, { poolManager: new PoolManager() });
  const taps = ['tou01_dianji_tou01', 'body01_dianji_body01', 'jiao01_dianji_jiao01'];
  // With the random number held at 0 the first clip of each reaction is picked, so only those need
  // a length.
  const clips = [...taps.map((tap) => `dianji_${tap}`), 'chi02_chi02', 'idle02_idle02'];
  dolls.begin(
    {},
    {
      ...Object.fromEntries(clips.map((clip) => [clip, 0.6])),
      [IDLE]: 1,
      idle_01_idle_02: 0.5,
      move02_move03: 1,
    },
  );
  vi.spyOn(Sound, 'play').mockResolvedValue();
  // The first of everything.
  vi.spyOn(Clock, 'random').mockReturnValue(0);
  girl = new Master(1);
  scene.add(girl);
  await dolls.play(0.2);
});

const state = () => girl.stManager.getCurState();

test('Left alone she thinks, and is idle again', async () => {
  // Her patience is 2 s. With the 0.2 s of the setup she is now about 0.2 s into the 0.6 s clip.
  await dolls.play(2);
  expect([state(), girl.isCurAnimationId('idle02_idle02')]).toEqual([girl.STATE_THINGKING, true]);
  await dolls.play(0.8);
  expect([state(), girl.isCurAnimationId(IDLE)]).toEqual([girl.STATE_IDLE, true]);
});

test.each([
  { who: 'at home', backToIdle: true, after: 'STATE_IDLE' },
  { who: 'while a screen tells her what to do', backToIdle: false, after: 'STATE_COMMANDING' },
] as const)(
  'Tapped in quick turns $who, she answers the last tap',
  async ({ backToIdle, after }) => {
    girl.clickHead(backToIdle);
    await dolls.play(0.2);
    girl.clickBody(backToIdle);
    girl.clickFoot(backToIdle);
    await dolls.play(0.2);
    expect(girl.isCurAnimationId('dianji_jiao01_dianji_jiao01')).toBe(true);
    // 0.2 + 0.7 s outlasts the 0.6 s clip. The idle clip follows either way, but only `backToIdle`
    // lets her leave STATE_COMMANDING.
    await dolls.play(0.7);
    expect([state(), girl.isCurAnimationId(IDLE)]).toEqual([girl[after], true]);
  },
);

test('Nobody disturbs her while she eats, and nothing stays in her hand', async () => {
  const apple = new Group();
  const eaten = vi.fn();
  girl.pleaseDrinkSomeThing(apple, eaten);
  // Ignored at once: `react` asks for the next state, which is STATE_INTERACTION already.
  girl.clickHead();
  await dolls.play(0.3);
  expect([state(), girl.isCurAnimationId('chi02_chi02')]).toEqual([girl.STATE_INTERACTION, true]);
  // 0.8 s in all: she took the apple at 0.4666 s and the clip ended at 0.6 s.
  await dolls.play(0.5);
  expect([eaten.mock.calls.length, apple.destroyed]).toEqual([1, true]);
  await dolls.play(0.8);
  expect(state()).toBe(girl.STATE_IDLE);
});

test.each([
  { way: 'straight on', bow: undefined, side: 0 },
  { way: 'in a bow', bow: new Vector3(0, 0, 1), side: 0.4 },
])('She goes $way, faces where she goes, and arrives', async ({ bow, side }) => {
  const arrived = vi.fn();
  girl.commanding();
  // One unit at speed 1 takes 1 s, so the first look comes half way and the second after 1.2 s.
  girl.setAvatarTarget(new Vector3(1, 0, 0), arrived, bow, 1);
  await dolls.play(0.5);
  expect(Math.abs(girl.position.z)).toBeGreaterThanOrEqual(side);
  expect(new Vector3(0, 0, 1).applyQuaternion(girl.quaternion).x).toBeCloseTo(1);
  await dolls.play(0.7);
  expect(girl.position.x).toBeCloseTo(1);
  expect(arrived).toHaveBeenCalledOnce();
});
