import { expect, test } from 'vitest';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { mgrAdv } from '../src/host/mgrAdv.ts';
import type { Label } from '../src/uikit/Label.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const HOME = 'PanelMain';
const FIRST = 1001;
const READY = 3;
const FINISHED = 4;

test('where no videos are shown, the present that costs one is not the last quest of all', async () => {
  const done = Array.from({ length: 8 }, (_, i) => [FIRST + i, { state: FINISHED }]);
  const player = await Player.comeHome({ ...resident, quest_data: Object.fromEntries(done) });
  const offers = player.manager<typeof mgrAdv>('mgrAdv');
  const { mQuest } = player.manager<typeof BaseFacade>('BaseFacade');
  expect(mQuest.getHeadMainQuest()).toBe(FIRST + 8);
  offers.isNeverOffered = () => true;
  expect(mQuest.getHeadMainQuest()).toBe(FIRST + 9);
});

test('a player who taps twice on the slip at home has one reward, and sees where to go next', async () => {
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
