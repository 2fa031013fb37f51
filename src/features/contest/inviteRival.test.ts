import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { inviteRival } from './inviteRival.ts';
import { mgrLikeRank } from './mgrLikeRank.ts';
import type { RankEntry } from './RankEntry.ts';

const entry = (name: string, uid = `random_${name}`): RankEntry => ({
  ...{ uid, name, score: 7, roleId: 1, headIcon: '', rank: 0, tab: 1, data: '', weight: 1 },
});
const PLAYER = entry('小桃', 'somebody');

beforeEach(() => {
  // There are gaps between the themes.
  const themes = [3, 8].map((id) => [id, { id, sentence: '请叫我春天', theme: '花开了' }]);
  economy.begin({ pvp_conversation_db: Object.fromEntries(themes) });
  vi.spyOn(mgrLikeRank, 'getPlayerData').mockReturnValue(PLAYER);
});

test.each([
  { who: 'the only one with another name', list: [PLAYER, entry('小桃'), entry('布丁')] },
  { who: 'nobody, if there is none', list: [PLAYER, entry('小桃')] },
  { who: 'nobody, if the list is empty', list: [] },
])('On the stage comes $who', ({ list }) => {
  vi.spyOn(mgrLikeRank, 'getPvpDatas').mockReturnValue(list);
  for (let draw = 0; draw < 20; draw++) {
    const rival = inviteRival();
    expect(rival?.name).toBe(list[2]?.name);
    if (rival) expect(rival.theme).toBe('请叫我春天 &nbsp; &nbsp;[color=#f0608f]花开了[/color]');
  }
});
