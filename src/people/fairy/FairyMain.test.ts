import { beforeEach, expect, test, vi } from 'vitest';
import { dolls } from '../../../tests/dolls.ts';
import { economy } from '../../../tests/economy.ts';
import { Global } from '../../core/Global.ts';
import { PoolManager } from '../../core/PoolManager.ts';
import { Vector3 } from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Sound } from '../../engine/Sound.ts';
import { Stage } from '../../engine/Stage.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { EFairyFS, EFairyFunc, FairyMain } from './FairyMain.ts';

const { onlineReward } = EFairyFunc;
const HOME = new Vector3(-0.5, 0.8, -0.25);
const CLIPS = ['01_idle01', '01_move', '01_talk01', '02_talk03'].map((clip) => `zj_chun_${clip}`);
/**
 * With the prefix added below, the last two become the clips that the gift plays when it is taken
 * or refused.
 */
const FEELINGS = ['show01_spirit_show01', 'happy01_spirit_happy01', 'happy01_spirit_jusang01'];

let view: SceneView;
let fairy: FairyMain;
/** Where she has been, and what she has said to the camera. */
let asked: string[];

beforeEach(async () => {
  // A new pool for each test, so that no model and no spy on put is carried over.
  Object.assign(Global, { poolManager: new PoolManager() });
  const clips = [...CLIPS, 'spirit_gold_gold_idle', ...FEELINGS.map((clip) => `spirit_${clip}`)];
  dolls.begin(
    { fairy_tale_db: { 1: { id: 1, modelId: 'fairy' } } },
    Object.fromEntries(clips.map((clip) => [clip, 0.5])),
  );
  vi.spyOn(Sound, 'play').mockResolvedValue();
  // The queue and the finish times are static and would outlive the fairy of the test before.
  FairyMain.funcQueue.length = 0;
  delete FairyMain.funcFinishTimeMap[onlineReward];
  asked = [];
  const place = (name: string, point: Vector3) => (answer: (point: Vector3) => void) => {
    asked.push(name);
    // Answers within the message itself, so a flight begins without delay.
    answer(point);
  };
  view = Stage.root.addChild(new SceneView());
  view.camera.position.z = 4;
  Global.registerListeners(view, {
    MSG_GET_FAIRY_MASTER_BACK_POS: place('home', HOME),
    MSG_GET_FAIRY_FLOWER_POS: place('flower', new Vector3(0.5, 0.8, -1.5)),
    MSG_GET_FAIRY_OUT_RANDOM_POS: place('out', new Vector3(2, 1, -1.5)),
    MSG_ONLINE_REWARD_POS: place('gift', new Vector3(-0.4, 0.7, 1)),
    MSG_PANEL_MAIN_CAMERA_2_ONLINE: () => asked.push('closer'),
    MSG_PANEL_MAIN_CAMERA_2_NORMAL: () => asked.push('farther'),
  });
  fairy = new FairyMain(1);
  fairy.position.copy(HOME);
  view.scene.add(fairy);
  await dolls.play(0.1);
  // Vitest runs the returned function after each test.
  return () => view.destroy();
});

const state = () => fairy.stManager.getCurState();

test('Left alone she strolls, is always at home in the end, and rests', async () => {
  // She rests for 2 seconds and up to 1 more, so after 3.2 the stroll has begun for certain.
  await dolls.play(3.2);
  expect(state()).toBe(EFairyFS.saunter);
  // Steps of one second are shorter than her rest of at least 2, so the idle state between two
  // strolls cannot be missed.
  for (let second = 0; second < 60 && state() === EFairyFS.saunter; second++) await dolls.play(1);
  expect(state()).toBe(EFairyFS.idle);
  expect(asked.at(-1)).toBe('home');
  expect(fairy.position.distanceTo(HOME)).toBeCloseTo(0);
});

test('A screen stops her stroll, and sets her free again', async () => {
  await dolls.play(3.2);
  fairy.commanding();
  const { length } = asked;
  // Longer than the 3 seconds of the longest pause in a stroll: a timer that had survived would
  // ask for another place by now.
  await dolls.play(5);
  expect([state(), asked.length]).toEqual([EFairyFS.commanding, length]);
  fairy.freedom();
  await dolls.play(3.2);
  expect(state()).toBe(EFairyFS.saunter);
});

const count = (what: string) => asked.filter((one) => one === what).length;
/** Whether a tap in the middle of the bag meets it. */
const isOffered = () => {
  // Stays false if no action is left to answer.
  let isHit = false;
  // Without a bag the ray goes through the origin of the scene.
  const bag = view.scene.getObjectByName('item04')?.getWorldPosition(new Vector3());
  const ray = view.aim(view.stagePoint(bag ?? new Vector3()));
  Global.sendMsg('MSG_FAIRY_MAIN_CHECK_DAIZI_CLICK', { ray, callback: (hit) => (isHit = hit) });
  return isHit;
};
const sign = (bReward: boolean) => {
  // The dialog is announced first, as in play, and the answer follows with no frame in between.
  Global.sendMsg('MSG_FAIRY_MAIN_OPEN_ONLINE_PANEL');
  const result = { rewardItemIds: [2], rewardAmounts: [50] };
  Global.sendMsg('MSG_ONLINE_SIGNED', { result, bReward });
};

test.each([
  { end: 'is taken', act: () => sign(true), tips: 1, rests: true },
  { end: 'is not wanted', act: () => sign(false), tips: 0, rests: true },
  {
    end: 'is unpacked, but nobody says a word',
    // No panel is ever shown here, so she gives up after the 2 seconds of doubt and still
    // completes her duty.
    act: () => Global.sendMsg('MSG_FAIRY_MAIN_OPEN_ONLINE_PANEL'),
    tips: 0,
    rests: true,
  },
  { end: 'must wait for a game', act: () => fairy.commanding(), tips: 0, rests: false },
  { end: 'is left behind with home', act: () => fairy.destroy(), tips: 0, rests: false },
])('When her present $end, all is put away once', async ({ act, tips, rests }) => {
  const tell = vi.spyOn(mgrTip, 'addGotItemTip').mockReturnValue(undefined);
  // The tip manager is shared by all the cases, and the spy may still hold the calls of an earlier
  // one.
  tell.mockClear();
  const put = vi.spyOn(Global.poolManager, 'put');
  FairyMain.registerFunc(onlineReward);
  // Time for her rest of up to 3 seconds, the flight and the loading of the bag.
  await dolls.play(6);
  expect([state(), count('closer'), isOffered()]).toEqual([EFairyFS.happening, 1, true]);

  act();
  await dolls.play(0.1);
  expect(isOffered()).toBe(false);
  await dolls.play(7);
  // Destroying her gives back whatever she still holds, so a bag forgotten or returned twice would
  // show in the counts below.
  fairy.destroy();
  expect([count('closer'), count('farther'), tell.mock.calls.length]).toEqual([1, 1, tips]);
  expect(put.mock.calls.filter(([model]) => Object(model).modelId === 'item04')).toHaveLength(1);
  // She may not press it upon the player.
  expect(FairyMain.isCding(onlineReward)).toBe(rests);
});

test('A bag that comes when she has gone does not stay in her hand', async () => {
  dolls.late.set('item04', () => {});
  FairyMain.registerFunc(onlineReward);
  // Less than the 8 seconds of patience, so she is still waiting for the bag when the screen calls
  // her.
  await dolls.play(6);
  fairy.commanding();
  // The bag is off her list by now, and the late link has to notice that.
  dolls.late.get('item04')?.();
  await dolls.play(0.2);
  expect([fairy.linkedModels, view.scene.getObjectByName('item04')]).toEqual([[], undefined]);
});

test('A duty that has called rests for half a minute, also when it is withdrawn', async () => {
  const next = () => {
    // Neither a duty, which start at 1, nor the -1 for none: a 0 would mean that the callback was
    // not called.
    let found = 0;
    fairy.searchSomethingTodo((func) => (found = func));
    return found;
  };
  FairyMain.registerFunc(onlineReward);
  FairyMain.registerFunc(onlineReward);
  expect(next()).toBe(onlineReward);
  FairyMain.unregisterFunc(onlineReward);
  // Calling again does not shorten the rest, because the finish time is kept apart from the queue.
  FairyMain.registerFunc(onlineReward);
  expect(next()).toBe(-1);
  // One second more than funcCD, which itself still counts as rest.
  economy.wait(31);
  expect(next()).toBe(onlineReward);
});
