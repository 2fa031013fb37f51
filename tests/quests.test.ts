import { expect, test } from 'vitest';
import type { Label } from '../src/uikit/Label.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const HOME = 'PanelMain';
const FIRST = 1001;
const READY = 3;

test('whoever taps twice on the slip at home has one reward, and sees where to go next', async () => {
  const player = await Player.open({ ...resident, quest_data: { [FIRST]: { state: READY } } });
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens(HOME);
  const words = () => player.see<Label>(HOME, 'CC_labelTaskName').text;
  expect(words()).toBe('送出1/1封信');
  await player.tapTwice(HOME, 'CC_buttonTaskBar');
  await player.opens('PanelPartGotDialog');
  expect(words()).toBe('收获0/2朵花');
  await player.tap('PanelPartGotDialog', 'CC_buttonOk');
  await player.closes('PanelPartGotDialog');
  await player.tap(HOME, 'CC_buttonTaskBar');
  await player.opens('PanelGarden');
  expect(player.errors).toEqual([]);
});
