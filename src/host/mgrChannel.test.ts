/*
 * Plays channel answers into the managers and checks what reaches the bag, the tips and the exit.
 * Every test starts from a new game whose item table holds one ticket and a reward size for either
 * kind of share. Answers go in through `say`, pass mgrSdk and come to mgrChannel as messages; the
 * review test calls mgrReview directly and moves the clock by whole days.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { channelGame } from '../../tests/channelGame.ts';
import { economy } from '../../tests/economy.ts';
import { cop_db } from '../core/cop_db.ts';
import { registerClass } from '../core/requireModule.ts';
import { BASE_ITEM_ID } from '../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';
import { mgrChannel } from './mgrChannel.ts';
import { mgrNative } from '../core/mgrNative.ts';
import { mgrReview } from './mgrReview.ts';
import { mgrSdk } from './mgrSdk.ts';

const ids = BASE_ITEM_ID;
const item = { initCount: 0, type: 1, switch: 0, autoSell: false, sellItemId: 0, sellPrice: 0 };
/**
 * Reward sizes are items too: with 1 ticket and an amount of 50, the first share brings 50 gold
 * and the next brings none.
 */
const items = {
  [ids.DIAMOND]: 0,
  [ids.GOLD]: 0,
  [ids.IOS_INVITE_REWARDED]: 0,
  [ids.SHARE_REWARD_TIMES]: 1,
  [ids.SHARE_REWARD_AMOUNT]: 50,
  [ids.RECORD_REWARD_TIMES]: 1,
  [ids.RECORD_REWARD_AMOUNT]: 5,
};

/** What the player sees. */
const mgrTip = {
  alertPrompt: vi.fn((_: Record<'confirm' | 'cancel', () => void>): object | void => {}),
  addGotItemTip: vi.fn(),
  addGotItemTipGroup: vi.fn(),
};
// The class gets the very same mock functions, so calls made through the service can be read from
// the object above.
registerClass('mgrTip', Object.assign(class {}, mgrTip));

beforeEach(() => {
  const rows = Object.entries(items).map(([id, initCount]) => [id, { ...item, id, initCount }]);
  const offer = { firstCostItemId: 0, getItemId: ids.GOLD, getCount: 600, dropId: 0, switchId: 0 };
  channelGame.begin({
    item_db: Object.fromEntries(rows),
    sub_cop: { b_share: { copKey: 'some_function', idx: 3 } },
    pay_db: { 201: { ...offer, id: 201 } },
  });
  // A fresh record has recordings off, and then shared videos would pay nothing.
  mgrChannel.setUserOpenVideoRecord(true);
  vi.clearAllMocks();
});

const { say } = channelGame;
const bag = () => [ids.DIAMOND, ids.GOLD].map((id) => BaseFacade.mItem.getItemAmount(id));

test('a share pays as long as she has tickets, and a late answer pays nothing', () => {
  expect(mgrChannel.getShareRewardAmount()).toBe(50);
  for (let times = 0; times < 2; times++) {
    mgrSdk.share();
    // The first answer uses up the remembered share, so its repetition finds none. The second
    // share is heard, but by then the only ticket is spent.
    for (const code of [1, 1]) say('/c/shareResult', { code });
  }
  expect(bag()).toEqual([0, 50]);
  expect(mgrTip.addGotItemTipGroup.mock.calls).toEqual([[[{ itemId: ids.GOLD, amount: 50 }]]]);
});

// The bag lists diamonds, then gold: a video earns 5 diamonds, a plain share 50 gold. Switching
// one kind off must leave the other paying.
test.each([
  { name: 'sharing is off', off: () => (cop_db.some_function = [1, 1, 1, 0]), bag: [5, 0] },
  { name: 'nobody can record', off: () => (cop_db.isSupportRecordShare = false), bag: [0, 50] },
  { name: 'she wants no recordings', off: stopRecording, bag: [0, 50] },
])('if $name, that pays nothing', ({ off, bag: expected }) => {
  off();
  mgrSdk.share();
  say('/c/shareResult', { code: 1 });
  say('/c/shareGameVideoResult', { code: 1 });
  expect(bag()).toEqual(expected);
});

function stopRecording() {
  mgrChannel.setUserOpenVideoRecord(false);
  economy.restart();
  mgrChannel.loadRecord();
}

// Only the first of the three answers counts: the second reports a failure, and the third does not
// say what was bought.
test('what was bought in an earlier run comes into the bag, and she sees it', () => {
  say('/c/prePayResult', { code: 1, userData: '{"payId":201}' });
  say('/c/prePayResult', { code: 0, userData: '{"payId":201}' });
  say('/c/prePayResult', { code: 1, userData: 'no JSON' });
  expect(bag()).toEqual([0, 600]);
  expect(mgrTip.addGotItemTip.mock.calls).toEqual([[ids.GOLD, 600]]);
});

test('an app asks before it ends, and only once', () => {
  const exit = vi.fn();
  // The app has to be there before `init`, which hangs the back button handler on it.
  mgrNative.app = { system: 'Android', exit };
  mgrSdk.init();
  // While this returned object counts as an open question, further presses ask nothing.
  mgrTip.alertPrompt.mockReturnValueOnce({});
  for (let presses = 0; presses < 3; presses++) mgrNative.app.onBackPressed?.();
  expect([exit, mgrTip.alertPrompt].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  mgrTip.alertPrompt.mock.lastCall?.[0].confirm();
  expect(exit).toHaveBeenCalledOnce();
});

test('she is asked for stars once a day, until she agrees, and only where one can give them', () => {
  const isAsked = () => {
    mgrTip.alertPrompt.mockClear();
    mgrReview.tryShowReviewDialog();
    return mgrTip.alertPrompt.mock.lastCall?.[0];
  };
  const DAY = 86400;
  mgrReview.loadRecord();
  mgrNative.app = { system: 'Android', exit() {} };
  expect([isAsked(), mgrReview.isShowInviteButton()]).toEqual([undefined, false]);

  mgrNative.app.system = 'iOS';
  expect(mgrReview.isShowInviteButton()).toBe(true);
  // In this dialog confirm means "later" and cancel means "yes", so this only puts the question
  // off until the next day.
  isAsked()?.confirm();
  expect([isAsked(), mgrReview.isShowInviteButton()]).toEqual([undefined, false]);
  economy.wait(DAY);
  isAsked()?.cancel();
  // One more day rules out the daily limit: now only her consent keeps the question away.
  economy.wait(DAY);
  economy.restart();
  mgrReview.loadRecord();
  expect([isAsked(), mgrReview.isInvite()]).toEqual([undefined, true]);
  mgrReview.markUnreview();
  expect(isAsked()).toBeDefined();
});
