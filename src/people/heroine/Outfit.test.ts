/*
 * Checks how choices of clothes overtake each other while files are slow or cannot be had. The
 * helper `putOn` notes in `ends` how its choices ended, in the order in which they did. `has`
 * tells what is chosen, `isPartUsed` what she really wears. Files named in `dolls.late` are held
 * back until the test calls the function stored there.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { dolls } from '../../../tests/dolls.ts';
import { Global } from '../../core/Global.ts';
import { PoolManager } from '../../core/PoolManager.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Stage } from '../../engine/Stage.ts';
import type { Outfit } from './Outfit.ts';
import { RoleAvatar } from './RoleAvatar.ts';

const [SMOCK, GOWN, HAT, CROWN] = [12, 22, 25, 26];
const { scene } = Stage.root.addChild(new SceneView());
let girl: RoleAvatar;
let outfit: Outfit;
let ends: string[];

beforeEach(async () => {
  Object.assign(Global, { poolManager: new PoolManager() });
  dolls.begin();
  girl = new RoleAvatar(1);
  scene.add(girl);
  await dolls.play(0.2);
  // Without the parentheses the brace would open a block.
  ({ outfit } = girl);
  ends = [];
});

const putOn = (partId: number) =>
  void outfit.putOn(partId).then((end) => ends.push(`${partId} ${end}`));

test('A tap counts at once, and of two hats the last one, however late the first comes', async () => {
  dolls.late.set('hat', () => {});
  putOn(HAT);
  expect(outfit.has(HAT)).toBe(true);
  await dolls.play(0.1);
  putOn(CROWN);
  putOn(GOWN);
  expect([HAT, CROWN, GOWN, SMOCK].map((id) => outfit.has(id))).toEqual([false, true, true, false]);
  await dolls.play(0.2);
  expect([girl.isPartUsed(CROWN), girl.isPartUsed(GOWN)]).toEqual([true, true]);
  dolls.late.get('hat')?.();
  await dolls.play(0.2);
  expect(girl.isPartUsed(CROWN)).toBe(true);
  // The gown is done before the crown, though tapped after it, because `fulfil` changes the
  // required types first. The late hat finds that its choice is no longer the current one and is
  // dropped.
  expect(ends).toEqual([`${HAT} outdated`, `${GOWN} done`, `${CROWN} done`]);
});

test('A girl who is ready to go while a hat is on its way goes with the hat', async () => {
  dolls.late.set('hat', () => {});
  const go = vi.fn();
  putOn(HAT);
  girl.registerAllLoadEndCallback(() => go(girl.getPartIds()));
  await dolls.play(0.3);
  expect(go).not.toHaveBeenCalled();
  dolls.late.get('hat')?.();
  await dolls.play(0.3);
  // One call only, and the ids read inside it contain the hat already.
  expect(go.mock.calls).toEqual([[expect.arrayContaining([SMOCK, HAT])]]);
});

test('Two taps put it on and off again; what cannot be had is not worn, and nobody waits for it', async () => {
  putOn(HAT);
  void girl.setDefaultByType(5);
  await dolls.play(0.2);
  expect([outfit.has(HAT), girl.isPartUsed(HAT)]).toEqual([false, false]);

  dolls.missing.add('gown');
  putOn(GOWN);
  await dolls.play(1);
  // Without the gown the smock stays on. The failed choice is deleted too, so nothing is left to
  // wait for.
  expect([outfit.has(GOWN), outfit.has(SMOCK), outfit.isWaiting]).toEqual([false, true, false]);
  expect(ends).toEqual([`${HAT} outdated`, `${GOWN} missing`]);
});
