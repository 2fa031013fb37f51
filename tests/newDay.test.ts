import { expect, test } from 'vitest';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import { MONDAY } from './economy.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const HOUR = 3600;
const MIDNIGHT = MONDAY + 13 * HOUR;
const FIRST_OF_DAY = 1901;
/** Energy, likes, and the tickets of the inspections. */
const TICKETS = [3, 800, 4001, 4002];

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
