import { expect, test } from 'vitest';
import seeds from '../content/tables/seed_db.json';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { PanelGarden } from '../src/features/garden/PanelGarden.ts';
import { MONDAY } from './economy.ts';
import { Player } from './Player.ts';
import { bag, resident } from './resident.ts';

const HOUR = 3600;
const MIDNIGHT = MONDAY + 13 * HOUR;
const FIRST_OF_DAY = 1901;
/** Energy, likes, and the tickets of the inspections. */
const TICKETS = [3, 800, 4001, 4002];
const [DAISY] = seeds;

const none = { amount: 0, bRepeated: false };
const evening = {
  ...resident,
  items_data: Object.fromEntries(TICKETS.map((id) => [id, none])),
  auto_time_data: MIDNIGHT - HOUR,
  aotu_increase_data: Object.fromEntries(
    TICKETS.map((id) => [id, { time: MIDNIGHT - 60, added: 0 }]),
  ),
  quest_data: { [FIRST_OF_DAY]: { state: 4 } },
  switch_data: { 1: { count: 0, startTime: MIDNIGHT - 24 * HOUR, endTime: MIDNIGHT } },
  KEY_ADV_DATA: { ad_seed_turn: 4 },
};

test.each([{ place: 'home' }, { place: 'the garden' }])(
  'a day that begins while she is at $place brings all that a new start would',
  async ({ place }) => {
    const player = await Player.comeHome(evening, { date: MIDNIGHT - 60 });
    const { mItem, mQuest } = player.manager<typeof BaseFacade>('BaseFacade');
    const today = () => [
      ...TICKETS.map((id) => mItem.getItemAmount(id)),
      mQuest.query(FIRST_OF_DAY)?.state,
      player.saved<Record<string, number>>('KEY_ADV_DATA')?.ad_seed_turn,
    ];
    expect(today()).toEqual([0, 0, 0, 0, 4, 4]);
    if (place !== 'home') {
      await player.tap('PanelMain', 'CC_buttonGarden');
      await player.opens('PanelGarden');
    }
    player.game.Clock.wind(MIDNIGHT + 5);
    if (place !== 'home') {
      await player.tap('PanelGarden', 'CC_buttonBack');
      await player.opens('PanelMain');
    }
    await player.wait(2);
    expect(today()).toEqual([10, 10, 10, 10, 1, 0]);
    expect(player.errors).toEqual([]);
  },
);

test('a flower whose fairy still asks what it shall bring stands there when she comes again', async () => {
  const plant = { state: 4, seedId: DAISY.id, plantId: 3014, startTime: MONDAY, duration: 0 };
  const player = await Player.comeHome({
    ...resident,
    mgrGuide: { finishedGuideIds: [200, 300, 400, 500, 501, 504, 600] },
    items_data: bag(Object.fromEntries(DAISY.dropPartIds.map((id) => [id, 0]))),
    mgrPlant: { plantState: { 8: plant } },
  });
  const parts = () => DAISY.dropPartIds.reduce((sum, id) => sum + player.amountOf(id), 0);
  const state = () =>
    player.saved<{ plantState: Record<number, { state: number }> }>('mgrPlant')?.plantState[8]
      .state;
  await player.tap('PanelMain', 'CC_buttonGarden');
  await player.opens('PanelGarden');
  const garden = player.find<PanelGarden>('PanelGarden');
  await player.until(() => garden.entrance);
  await player.until(() => !garden.entrance);
  await player.wait(1.5);
  player.offerVideos();
  player.game.Clock.random = () => 0.01;
  await player.tap(garden.place.stagePoint(garden.allSoils[7].middle));
  await player.opens('PanelFairyGotDialog');
  expect([state(), parts()]).toEqual([4, 0]);
  await player.wait(12);
  await player.tap('PanelFairyGotDialog', 'CC_buttonBack');
  await player.opens('PanelGardenPartExtract');
  expect([state(), parts()]).toEqual([0, 1]);
  expect(player.errors).toEqual([]);
});
