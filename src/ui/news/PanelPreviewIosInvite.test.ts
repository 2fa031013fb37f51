/*
 * Presses the invite button for players who own none, one or both of the reward pieces, and checks
 * which pieces are announced and that the reward is marked as given.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Stage } from '../../engine/Stage.ts';
import { mgrReview } from '../../host/mgrReview.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { Director } from '../Director.ts';
import { mgrTip } from '../tips/mgrTip.ts';
import { PanelPreviewIosInvite } from './PanelPreviewIosInvite.ts';

const { IOS_INVITE_REWARDED } = BASE_ITEM_ID;
const [CLOAK, CLOGS] = [11245, 11174];

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('preview');
  Director.init();
});

test.each([
  { has: 'nothing', owned: [], got: [CLOAK, CLOGS] },
  { has: 'a part of it', owned: [CLOAK], got: [CLOGS] },
  { has: 'all of it', owned: [CLOAK, CLOGS], got: [] },
])('a player who has $has is thanked for her stars, and not invited again', ({ owned, got }) => {
  const items = [CLOAK, CLOGS, IOS_INVITE_REWARDED].map((id) => [id, { id, initCount: 0 }]);
  economy.begin({
    item_db: Object.fromEntries(items),
    douyin_follow_config: { 1: { id: 1, partIds: [CLOAK, CLOGS] } },
  });
  // Spying again yields the same spy, so the calls of the previous case have to be cleared.
  const tell = vi.spyOn(mgrTip, 'addGotItemTip').mockReset();
  vi.spyOn(mgrReview, 'isInvite').mockReturnValue(true);
  for (const id of owned) BaseFacade.mItem.setItem(id, 1);
  Director.openPanel(PanelPreviewIosInvite)?.on_click_buttonInvite();
  // Only pieces she lacked are announced: owning 11245 leaves 11174. The marker itself is never
  // among them.
  expect(tell.mock.calls.map(([id]) => id)).toEqual(got);
  // Holds even if she got nothing new, and so keeps the invitation from coming back.
  expect(BaseFacade.mItem.isOwned(IOS_INVITE_REWARDED)).toBe(true);
});
