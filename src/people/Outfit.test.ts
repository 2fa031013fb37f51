/*
 * Drives an Outfit on a real RoleAvatar while the dolls fixture decides which clothes come late or
 * not at all. Each test starts with a girl already in her own clothes, and compares what the
 * outfit claims at once with what she wears once time has been played on.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { dolls } from '../../tests/dolls.ts';
import { Global } from '../core/Global.ts';
import { PoolManager } from '../core/PoolManager.ts';
import { SceneView } from '../engine/SceneView.ts';
import { Stage } from '../engine/Stage.ts';
import { mgrTip } from '../ui/mgrTip.ts';
import { Outfit } from './Outfit.ts';
import { RoleAvatar } from './RoleAvatar.ts';

/**
 * SMOCK is her own from the start and shares its type with GOWN; HAT and CROWN share another.
 */
const [SMOCK, GOWN, HAT, CROWN] = [12, 22, 25, 26];
const { scene } = Stage.root.addChild(new SceneView());
let girl: RoleAvatar;
let outfit: Outfit;
const changes: unknown[] = [];

beforeEach(async () => {
  Object.assign(Global, { poolManager: new PoolManager() });
  dolls.begin();
  girl = new RoleAvatar(1);
  scene.add(girl);
  await dolls.play(0.2);
  // Emptied in place, since the callback below pushes into this same array.
  changes.length = 0;
  outfit = new Outfit(girl, (partId) => changes.push(partId));
});

test('A tap counts at once, and of two hats the last one, however late the first comes', async () => {
  dolls.late.set('hat', () => {});
  void outfit.putOn(HAT);
  expect(outfit.has(HAT)).toBe(true);
  void outfit.putOn(CROWN);
  void outfit.putOn(GOWN);
  expect([HAT, CROWN, GOWN, SMOCK].map((id) => outfit.has(id))).toEqual([false, true, true, false]);
  await dolls.play(0.2);
  expect([girl.isPartUsed(CROWN), girl.isPartUsed(GOWN)]).toEqual([true, true]);
  dolls.late.get('hat')?.();
  await dolls.play(0.2);
  // By now the wish for that type is settled and gone, so the late hat is neither worn nor
  // reported.
  expect([girl.isPartUsed(CROWN), changes]).toEqual([true, [CROWN, GOWN]]);
});

test('Whoever is ready while a hat is on its way goes with the hat', async () => {
  dolls.late.set('hat', () => {});
  const go = vi.fn();
  void outfit.putOn(HAT);
  // She is in her smock already, so this wish settles soon and only the hat keeps `go` waiting.
  outfit.takeOff(GOWN);
  outfit.whenDressed(go);
  await dolls.play(0.3);
  expect(go).not.toHaveBeenCalled();
  dolls.late.get('hat')?.();
  await dolls.play(0.3);
  expect(go.mock.calls).toEqual([[expect.arrayContaining([SMOCK, HAT])]]);
});

test('Two taps put it on and off again; what cannot be had is not worn, and nobody waits for it', async () => {
  const tell = vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  void outfit.putOn(HAT);
  outfit.takeOff(HAT);
  await dolls.play(0.2);
  expect([outfit.has(HAT), girl.isPartUsed(HAT)]).toEqual([false, false]);

  dolls.missing.add('gown');
  const go = vi.fn();
  void outfit.putOn(GOWN);
  outfit.whenDressed(go);
  await dolls.play(1);
  // The failed wish is dropped, so `has` asks the girl again, who still wears her smock.
  expect([outfit.has(GOWN), outfit.has(SMOCK), tell.mock.calls.length]).toEqual([false, true, 1]);
  expect(go).toHaveBeenCalledOnce();
});
