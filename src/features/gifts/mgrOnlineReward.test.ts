import { beforeEach, expect, test, vi } from 'vitest';
import { economy, MONDAY } from '../../../tests/economy.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { Global } from '../../core/Global.ts';
import { EFairyFunc, FairyMain } from '../../people/fairy/FairyMain.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrOnlineReward } from './mgrOnlineReward.ts';

const GOLD = 2;
const gift = (rewardAmount: number) => ({ rewardItemId: GOLD, rewardAmount, rewardGap: 600 });
const gold = () => BaseFacade.mItem.getItemAmount(GOLD);
const isComing = () => FairyMain.funcQueue.includes(EFairyFunc.onlineReward);

beforeEach(() => {
  economy.begin({
    item_db: { [GOLD]: { id: GOLD, name: '', initCount: 0 } },
    online_reward_db: { 1: { 1: gift(500), 2: gift(50) } },
  });
  vi.spyOn(mgrGuide, 'isAllGuideFinished').mockReturnValue(true);
  mgrOnlineReward.loadRecord();
});

test('She takes a gift or gives it up, and either way the next one takes its time', () => {
  const heard = vi.fn();
  Global.registerListeners({}, { MSG_ONLINE_SIGNED: ({ bReward }) => heard(bReward) });
  const commit = vi.spyOn(BaseFacade.mGoal, 'commit');

  expect(mgrOnlineReward.sign()).toMatchObject({ rewardItemIds: [GOLD], rewardAmounts: [500] });
  expect([mgrOnlineReward.sign().bSuccessd, gold()]).toEqual([false, 500]);
  economy.travelTo(MONDAY + 600);
  expect([mgrOnlineReward.sign(false).bSuccessd, gold()]).toEqual([true, 500]);
  economy.travelTo(MONDAY + 1200);
  expect(mgrOnlineReward.sign().bSuccessd).toBe(false);

  expect(heard.mock.calls).toEqual([[true], [false]]);
  const gifts = commit.mock.calls.filter(([action]) => action === BASE_ACTION_ID.FAIRY_GIFT);
  expect(gifts).toHaveLength(2);
});

test('The fairy brings the first gift of a day, and others when luck lets her, which decides once', () => {
  const guide = vi.spyOn(mgrGuide, 'isAllGuideFinished').mockReturnValue(false);
  const luck = vi.spyOn(mgrAdv, 'mayAsk').mockReturnValue(false);
  mgrOnlineReward.onLoad();
  economy.wait(1);
  expect(isComing()).toBe(false);
  guide.mockReturnValue(true);
  economy.wait(1);
  expect([isComing(), luck.mock.calls]).toEqual([true, []]);

  mgrOnlineReward.sign();
  economy.wait(1);
  expect(isComing()).toBe(false);
  economy.travelTo(MONDAY + 700);
  economy.wait(1);
  expect(isComing()).toBe(false);
  luck.mockReturnValue(true);
  economy.wait(1);
  luck.mockReturnValue(false);
  economy.wait(1);
  expect(isComing()).toBe(true);
});
