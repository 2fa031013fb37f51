import { expect, test } from 'vitest';
import type { CustomRankItem } from '../src/features/contest/CustomRankItem.ts';
import type { PanelRank } from '../src/features/contest/PanelRank.ts';
import type { mgrFairy } from '../src/people/fairy/mgrFairy.ts';
import type { Label } from '../src/uikit/Label.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const HOME = 'PanelMain';
const RANKS = 'PanelRank';

test('In her own row stands something also before she has a name', async () => {
  const player = await Player.comeHome();
  await player.show(RANKS);
  expect(player.find<PanelRank>(RANKS).labelMyName.text).toBe('我');
});

test('She takes a name, finds herself in the lists, and comes back with more fairies', async () => {
  const player = await Player.open(resident);
  const screen = () => player.find<PanelRank>(RANKS);
  const herRow = (list: 'Sprite' | 'Like' = 'Sprite') => {
    const { labelRanking, labelMyName, [`label${list}Num` as const]: score } = screen();
    expect(screen()[`nodeTab${list}`].visible).toBe(true);
    return [labelRanking.text, labelMyName.text, score.text];
  };
  const firstInList = () => screen().listRanking.cellAt(0) as CustomRankItem | undefined;
  const goThere = async () => {
    await player.opens(HOME);
    await player.tap(HOME, 'CC_buttonGames');
    await player.tap(HOME, 'CC_buttonRank');
  };
  await player.tap('PanelLoading', 'CC_buttonBg');
  await goThere();
  await player.opens('PanelRandomName');
  const name = player.see<Label>('PanelRandomName', 'CC_labelName').text;
  await player.tap('PanelRandomName', 'CC_buttonOk');
  await player.opens(RANKS);
  expect(herRow()).toEqual([expect.stringMatching(/^\d+$/), name, '1']);

  await player.tap(RANKS, 'CC_buttonCategory02');
  expect(herRow('Like')).toEqual(['未上榜', name, '0']);
  await player.drag({ x: 0, y: -200 }, RANKS, 'CC_listRanking');
  for (let i = 0; i < 5; i++) {
    screen().on_click_buttonCategory03();
    screen().on_click_buttonCategory01();
  }
  expect(firstInList()?.labelRanking.text).toBe('4');
  await player.tap(RANKS, 'CC_buttonBack');

  const fairies = player.manager<typeof mgrFairy>('mgrFairy');
  for (let id = 2; id <= 25; id++) fairies.unlockFairyById(id);
  await goThere();
  await player.opens(RANKS);
  expect(herRow()).toEqual(['1', name, '25']);
  expect([screen().labelNameNum01.text, screen().labelSpriteNum01.text]).toEqual([name, '25']);
  expect(player.errors).toEqual([]);
});
