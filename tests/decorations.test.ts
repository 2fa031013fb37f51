/*
 * Switches home between its plain look and a decoration with a model, a hidden part and a camera
 * distance of its own, and back again. The list of decorations is replaced by these two, so that
 * the switch has exactly one other look to go to. The fairy is followed too, because the new model
 * takes up room in which she could fly.
 */
import { expect, test, vi } from 'vitest';
import type { mgrMainDec } from '../src/people/place/mgrMainDec.ts';
import type { PanelMain } from '../src/features/home/PanelMain.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const HOME = 'PanelMain';

test('what is left of a party makes room for itself, and the flowers come back when it goes', async () => {
  const player = await Player.open({
    ...resident,
  });
  const decorations = player.manager<typeof mgrMainDec>('mgrMainDec');
  const plain = decorations.getCurDec();
  const kept = {
    modelIds: [{ modelId: 'decor_1_3', point: 'point2' }],
    willHideNames: ['qianjing_1'],
    cameraParam: { ...plain.cameraParam, distance: 3.6 },
  };
  vi.spyOn(decorations, 'getDecs').mockReturnValue([plain, kept]);
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens(HOME);
  await player.wait(8);

  const home = player.find<PanelMain>(HOME);
  const { model } = home.place;
  // Flowers visible, number of models at the point, camera distance: one triple shows whether all
  // three changed together.
  const look = () => [
    model.getObjectByName('qianjing_1')?.visible,
    model.getObjectByName('point2')?.children.length,
    home.cameraFollow.distance,
  ];
  expect(look()).toEqual([true, 0, 3.55]);
  const fairy = home.fairyMain?.position;
  const amongFlowers = fairy?.clone().set(0.5, 0.75, -1.5);
  if (amongFlowers) fairy?.copy(amongFlowers);
  await player.tap(HOME, 'CC_buttonDecSwitch');
  expect(look()).toEqual([false, 1, 3.6]);
  // Towers and trees stand there now. She may be on her way elsewhere already.
  await player.wait(0.1);
  expect(fairy?.z).toBeGreaterThan(-0.71);
  // Sends her back to z -1.5 on purpose. Her flight must still end in front of -0.71.
  if (amongFlowers) home.fairyMain?.flyTo(amongFlowers);
  await player.wait(3);
  expect(fairy?.z).toBeGreaterThan(-0.71);
  await player.tap(HOME, 'CC_buttonDecSwitch');
  expect(look()).toEqual([true, 0, 3.55]);
  expect(player.errors).toEqual([]);
});
