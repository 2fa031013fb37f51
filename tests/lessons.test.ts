import { expect, test } from 'vitest';
import type { mgrGuide } from '../src/ui/lessons/mgrGuide.ts';
import { Player } from './Player.ts';
import { learned, resident } from './resident.ts';

test.each([
  {
    place: 'the lake',
    steps: [700, 701],
    enter: (player: Player) => player.show('PanelNatalRoleNew'),
  },
  {
    place: 'the school',
    steps: [1300, 1301, 1302],
    enter: (player: Player) => player.show('PanelSchool', {}),
  },
  {
    place: 'the inspection',
    steps: [1600, 1601],
    enter: (player: Player) => player.show('PanelTermBeginCheck', { roleIds: [1, 2, 3] }),
  },
  {
    place: 'the music room',
    steps: [1700],
    enter: (player: Player) => player.show('PanelCourseMusic'),
  },
])('$place begins its lesson afresh if the game was closed after $steps', async (lesson) => {
  const { steps, enter } = lesson;
  const player = await Player.comeHome({ ...resident, mgrGuide: learned(...steps) });
  await enter(player);
  await player.opens('PanelGuide');
  const guide = player.manager<typeof mgrGuide>('mgrGuide');
  expect(guide.curExecutingGuideId).toBe(steps[0]);
  expect(player.errors).toEqual([]);
});
