import { expect, test } from 'vitest';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { CustomClass } from '../src/features/school/CustomClass.ts';
import type { PanelClassList } from '../src/features/school/PanelClassList.ts';
import type { mgrSchool } from '../src/people/pupil/mgrSchool.ts';
import { MONDAY } from './economy.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const HOUR = 3600;
const DAY = 24 * HOUR;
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
  switch_data: { 1: { count: 0, startTime: MIDNIGHT - DAY, endTime: MIDNIGHT } },
  KEY_ADV_DATA: { ad_seed_turn: 4 },
};

test.each([
  { place: 'home', days: 0 },
  { place: 'the garden', days: 0 },
  { place: 'home, for three days,', days: 2 },
])('a day that begins while she is at $place brings all that a new start would', async (one) => {
  const player = await Player.comeHome(evening, { date: MIDNIGHT - 60 });
  const { mItem, mQuest } = player.manager<typeof BaseFacade>('BaseFacade');
  const today = () => [
    ...TICKETS.map((id) => mItem.getItemAmount(id)),
    mQuest.query(FIRST_OF_DAY)?.state,
    player.saved<Record<string, number>>('KEY_ADV_DATA')?.ad_seed_turn,
  ];
  expect(today()).toEqual([0, 0, 0, 0, 4, 4]);
  if (one.place === 'the garden') {
    await player.tap('PanelMain', 'CC_buttonGarden');
    await player.opens('PanelGarden');
  }
  player.game.Clock.wind(MIDNIGHT + one.days * DAY + 5);
  await player.wait(2);
  expect(today()).toEqual([10, 10, 10, 10, 1, 0]);

  mItem.subItem(TICKETS[1], 4);
  player.game.Clock.wind(MIDNIGHT + (one.days - 1) * DAY + 5);
  await player.wait(2);
  player.game.Clock.wind(MIDNIGHT + one.days * DAY + 9);
  await player.wait(2);
  expect(mItem.getItemAmount(TICKETS[1]), 'after the clock went back and forth').toBe(6);
  expect(player.errors).toEqual([]);
});

test('a timetable that is open at midnight shows the lessons of the new day', async () => {
  const player = await Player.comeHome(resident, { date: MIDNIGHT - 60 });
  const school = player.manager<typeof mgrSchool>('mgrSchool');
  player.offerVideos();
  await player.show('PanelClassList');
  const { listCards } = player.find<PanelClassList>('PanelClassList');
  const card = () => listCards.cellAt(0) as CustomClass;
  const { classId } = card();
  const lessons = school.getClassState(classId)?.count ?? 0;
  for (let i = 0; i < lessons; i++) school.startClass(classId);
  card().fillByCardId(classId);
  const text = () => card().labelCount.text;
  expect(text()).toBe(`0/${lessons}`);
  player.game.Clock.wind(MIDNIGHT + 5);
  await player.wait(2);
  expect(text()).toBe(`${lessons}/${lessons}`);
});
