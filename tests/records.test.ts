import { expect, test } from 'vitest';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { mgrPlant } from '../src/features/garden/mgrPlant.ts';
import type { mgrFairy } from '../src/people/fairy/mgrFairy.ts';
import type { mgrRole } from '../src/people/heroine/mgrRole.ts';
import type { mgrStage } from '../src/people/story/mgrStage.ts';
import { Player } from './Player.ts';
import beginner from './records/beginner.json';
import week from './records/week.json';

/** An hour after the record of a week was written. */
const DATE = 1715601704;
const FINISHED = 4;

/** What updates, faults and other games on the same device have left in a record. */
const leftovers = {
  ...week,
  __version__: '2',
  mgrStory: {},
  oldFeature: [1, 2],
  items_data: {
    ...week.items_data,
    999999: { amount: 3, bRepeated: false },
    301: null,
    302: 'two',
  },
  quest_data: { ...week.quest_data, 77777: { state: 9 } },
  switch_data: 'on',
  alertRouter: null,
  sound: { musicVolume: null },
  mgrGuide: { finishedGuideIds: [...week.mgrGuide.finishedGuideIds, 1, 2, 3] },
  mgrRole: { ...week.mgrRole, unlockedRoleIds: [...week.mgrRole.unlockedRoleIds, 99] },
  mgrPart: { mainPartIds: [11011, 99999999] },
  mgrPlant: { ...week.mgrPlant, plantState: { ...week.mgrPlant.plantState, 8: { seedId: 999 } } },
  mgrSign: { signDatas: 'many' },
};

/** Time brings some more of these. */
const GROWING = Object.keys(week.aotu_increase_data);

/** These records load for ever. If one does not, an update would cost players what they have. */
test.each([
  { who: 'a beginner', record: beginner },
  { who: 'somebody who has played for a week', record: week },
  { who: 'somebody with odd leftovers', record: leftovers },
])('$who comes home and has all that she had', async ({ record }) => {
  const player = await Player.comeHome(record, { date: DATE });
  const { mItem, mQuest } = player.manager<typeof BaseFacade>('BaseFacade');
  const owned = Object.entries(record.items_data).filter(([id, entry]) => {
    return !GROWING.includes(id) && (entry as { amount?: number } | null)?.amount;
  });
  expect(owned.length).toBeGreaterThan(5);
  for (const [id, entry] of owned) {
    expect([id, mItem.getItemAmount(id)]).toEqual([id, (entry as { amount: number }).amount]);
  }
  for (const [id, { state }] of Object.entries(record.quest_data)) {
    if (state === FINISHED) expect([id, mQuest.isFinish(id)]).toEqual([id, true]);
  }
  const { mgrRole: roles, mgrFairy: fairies, stage, mgrPlant: garden } = record;
  expect(player.manager<typeof mgrRole>('mgrRole').getNatalRoleId()).toBe(roles.natalRoleId);
  const known = player.manager<typeof mgrFairy>('mgrFairy').getUnlockedFairyNum();
  expect(known).toBe(fairies.unlockedFairyIds.length);
  const progress = player.manager<typeof mgrStage>('mgrStage').getStageProgress();
  expect(progress).toBe(stage.stageProgress);
  const soils = player.manager<typeof mgrPlant>('mgrPlant');
  expect(garden.unlockedSoilIds.every((id) => soils.isSoilUnlocked(id))).toBe(true);
  expect(player.errors).toEqual([]);
});
