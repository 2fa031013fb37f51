import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import rows from '../../../content/tables/guide_db.json';
import { registerClass } from '../../core/requireModule.ts';
import { economy } from '../../../tests/economy.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { Director } from '../../ui/Director.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { beginLesson } from './beginLesson.ts';

const lessonIds = (first: number) => {
  const ids: number[] = [];
  for (let id = first; id; id = rows.find((row) => row.id === id)?.nextId ?? 0) ids.push(id);
  return ids;
};

function comeHome(finished: number[]) {
  mgrGuide['finished'] = new Set(finished);
  mgrGuide['leave']();
  const home = {
    buttonInteraction: new UiNode(),
    buttonInteractionMagic: new UiNode(),
    buttonGuardFairy: new UiNode(),
    buttonGarden: new UiNode(),
    buttonStage: new UiNode(),
  };
  beginLesson(home);
}

beforeAll(() => {
  for (const name of ['PanelNatalFairy', 'PanelGarden', 'PanelStageScene']) {
    registerClass(
      name,
      class {
        static sourceName = name;
      },
    );
  }
});

beforeEach(() => {
  economy.begin({ guide_db: Object.fromEntries(rows.map((row) => [row.id, row])) });
  vi.spyOn(Director, 'openPanel').mockReturnValue(undefined);
});

test.each([
  { who: 'without a heroine she has none', role: 0, fairy: 0, finished: [100], next: undefined },
  { who: 'a new player looks for a fairy', role: 2, fairy: 0, finished: [100, 200], next: 400 },
  { who: 'if she has left the fairies, again', role: 2, fairy: 0, finished: [400, 401], next: 400 },
  { who: 'then she goes to the garden', role: 2, fairy: 1, finished: [400], next: 500 },
  {
    who: 'if she has left that, to the letters',
    role: 2,
    fairy: 1,
    finished: [400, 500],
    next: 600,
  },
  {
    who: 'and then knows her way',
    role: 2,
    fairy: 1,
    finished: [400, 500, 501, 600],
    next: undefined,
  },
])('Lessons at home: $who', ({ role, fairy, finished, next }) => {
  vi.spyOn(mgrRole, 'getNatalRoleId').mockReturnValue(role);
  vi.spyOn(mgrFairy, 'getNatalFairy').mockReturnValue(fairy);
  comeHome(finished);
  expect(mgrGuide.curExecutingGuideId).toBe(next);
  // A game that she has left in the middle does not go on at home.
  expect(lessonIds(300).every((id) => mgrGuide.isFinished(id))).toBe(role > 0);
});
