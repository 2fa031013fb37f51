import { expect, test } from 'vitest';
import { PartType } from '../src/people/heroine/PartType.ts';
import type { PanelTryout } from '../src/devtools/tryout/PanelTryout.ts';
import { Quaternion } from '../src/engine/nodes.ts';
import type { RoleAvatar } from '../src/people/heroine/RoleAvatar.ts';
import { Player } from './Player.ts';

test('Of a thousand letters one may open any: she wears and holds what is in it', async () => {
  const player = await Player.open(undefined, { page: 'tryout' });
  await player.opens('PanelTryout');
  const { heroine } = player.find<PanelTryout>('PanelTryout');
  await player.until(() => !heroine.bLoading, 'she is not dressed');
  await player.until(() => angleToHold(heroine) < 0.3, 'she does not hold her flowers');
  const before = heroine.getPartIds();

  await player.drag({ x: 0, y: -200 }, 'PanelTryout', 'CC_listLetter');
  await player.wait(1);
  await player.tap({ x: 288, y: 850 });
  await player.until(() => !heroine.bLoading, 'nothing comes');
  expect(heroine.getPartIds()).not.toEqual(before);
  expect(player.errors).toEqual([]);
});

/** In radians, from how her arm is to how it should be for the thing in her hand. */
function angleToHold(girl: RoleAvatar) {
  const arm = girl.baseBody?.getObjectByName('Bip001 R UpperArm');
  const hold = girl.getNodeByType(PartType.handDec)?.resNode?.userData.hold;
  return arm && hold ? arm.quaternion.angleTo(new Quaternion(...hold[arm.name])) : Infinity;
}
