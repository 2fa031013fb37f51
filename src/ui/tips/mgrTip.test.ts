/*
 * Runs the tip manager against a fake screen. Director.openPanel is a stub that puts the context
 * of a panel into `dialogs` and answers its callback as `canOpen` says, while messages end up in
 * `heard`. A test plays the player by calling `fOnClose` of the first dialog, which lets the next
 * item of that queue come. The queues are static and outlive a test, so a test that opens such
 * dialogs has to close them all before it ends.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { cop_db } from '../../core/cop_db.ts';
import { FileRecord } from '../../core/FileRecord.ts';
import { Global } from '../../core/Global.ts';
import { Director } from '../Director.ts';
import { mgrTip } from './mgrTip.ts';
import { PanelWarpWithAnim } from '../curtain/PanelWarpWithAnim.ts';
import { ViewTipItem } from './ViewTipItem.ts';

const [DIAMONDS, GOLD, TICKET, ROSE] = [1, 2, 3, 101];

interface Dialog {
  itemId: number;
  orderOfQueue?: number;
  fOnClose(): void;
}

/** What is on the screen. */
let dialogs: Dialog[] = [];
let canOpen = true;
const openPanel = vi.spyOn(Director, 'openPanel');
const warp = vi.spyOn(PanelWarpWithAnim, 'warp').mockImplementation(() => {});
/**
 * The list is also the owner under which the listeners are registered, so it is emptied in place
 * and not replaced.
 */
const heard: string[] = [];
Global.registerListeners(heard, {
  UI_SHOW_TIP: (text) => heard.push(text),
  MSG_SOURCE_GOLD: () => heard.push('where gold comes from'),
});

beforeEach(() => {
  const names = { [DIAMONDS]: '钻石', [GOLD]: '金币', [TICKET]: '水', [ROSE]: '玫瑰' };
  const rows = Object.entries(names).map(([id, name]) => [id, { id: Number(id), name }]);
  economy.begin({ item_db: Object.fromEntries(rows) });
  heard.length = 0;
  dialogs = [];
  canOpen = true;
  openPanel.mockClear();
  openPanel.mockImplementation((_name, context, callback) => {
    if (canOpen) dialogs.push(context as Dialog);
    // The answer comes before openPanel returns, so a refusal reaches the caller within the same
    // call.
    callback?.(canOpen);
    return undefined;
  });
});

/**
 * The dialog leaves the list before its `fOnClose` runs, because closing may put the next one into
 * the same list at once.
 */
const closeFirst = () => dialogs.shift()?.fOnClose();
const shown = () => dialogs.map(({ itemId }) => itemId);

test('what the player gets is told in dialogs, one after the other', () => {
  const hasSeenAll = vi.fn();
  const onClose = vi.fn();
  mgrTip.addGotItemTip(ROSE, 1);
  // An item that is showing still counts in the queue's length, so these three get the orders 0, 1
  // and 2.
  mgrTip.addGotItemTip(GOLD, 50, undefined, { fOnClose: onClose });
  mgrTip.addGotItemTip(DIAMONDS, 2);
  mgrTip.waitGotItemClear({}, hasSeenAll);
  const seen = [];
  for (let i = 0; i < 3; i++) {
    economy.wait(0.1);
    expect(hasSeenAll).not.toHaveBeenCalled();
    expect(dialogs).toHaveLength(1);
    seen.push([dialogs[0].itemId, dialogs[0].orderOfQueue]);
    closeFirst();
  }
  // The wait looks at the queues every 0.016 seconds, so it notices the last closing only after a
  // little more time.
  economy.wait(0.1);
  expect(seen).toEqual([
    [ROSE, 0],
    [GOLD, 1],
    [DIAMONDS, 2],
  ]);
  expect(onClose).toHaveBeenCalledOnce();
  expect(hasSeenAll).toHaveBeenCalledOnce();
});

// `seconds` is how long the first item holds up the next: a loss for 0.6 seconds, the other two
// not at all.
test.each([
  { name: 'a loss', item: [ROSE, -5], tips: ['玫瑰-5'], seconds: 0.6 },
  { name: 'a ticket', item: [TICKET, 5], tips: [], seconds: 0 },
  { name: 'a dialog that does not open', item: [ROSE, 5], tips: ['玫瑰+5'], seconds: 0 },
])('$name never keeps the next dialog from coming', ({ item: [itemId, amount], tips, seconds }) => {
  const onClose = vi.fn();
  canOpen = false;
  mgrTip.addGotItemTip(itemId, amount, undefined, { fOnClose: onClose });
  // Only the first item meets a closed door. The gold after it must be able to open.
  canOpen = true;
  mgrTip.addGotItemTip(GOLD, 1);
  if (seconds) expect(shown()).toEqual([]);
  economy.wait(seconds);
  expect(shown()).toEqual([GOLD]);
  expect(heard).toEqual(tips);
  // The caller hears of the end even though no dialog was there to be closed.
  expect(onClose).toHaveBeenCalledOnce();
  closeFirst();
});

test('a group shows beside the others, and behind a group that is almost over', () => {
  const group = [ROSE, GOLD].map((itemId) => ({ itemId, amount: 1 }));
  mgrTip.addGotItemTip(DIAMONDS, 1);
  mgrTip.addGotItemTipGroup(group);
  expect(shown()).toEqual([DIAMONDS, ROSE]);
  // Gold still waits behind the rose, so this group gets a queue of its own and shows at once.
  mgrTip.addGotItemTipGroup([{ itemId: DIAMONDS, amount: 1 }]);
  expect(shown()).toEqual([DIAMONDS, ROSE, DIAMONDS]);
  // Closing the rose brings the gold, so the loop runs four times though three dialogs are open.
  while (dialogs.length) closeFirst();
  expect(mgrTip.isShowingGotItem()).toBe(false);
});

test('goods are told one by one, and then their buyer hears of it', () => {
  const onClose = vi.fn();
  mgrTip.alertItems(
    [
      { itemId: ROSE, count: 1 },
      { itemId: GOLD, count: 9 },
    ],
    true,
    onClose,
  );
  closeFirst();
  expect(onClose).not.toHaveBeenCalled();
  closeFirst();
  // An empty list calls back at once. That is the second call; the first came with the closing of
  // the gold, the last item.
  mgrTip.alertItems([], true, onClose);
  expect(onClose).toHaveBeenCalledTimes(2);
});

test.each([
  { itemId: ROSE, tips: ['玫瑰不足!'] },
  { itemId: GOLD, hasVideo: true, tips: ['金币不足!'], panel: 'PanelVideoFreeGold' },
  { itemId: GOLD, isHome: true, tips: ['金币不足!', 'where gold comes from'] },
  { itemId: GOLD, tips: ['金币不足!'], warp: 'PanelMain' },
  { itemId: DIAMONDS, tips: ['钻石不足!'], panel: 'PanelDiamondGift' },
  {
    itemId: DIAMONDS,
    isFree: true,
    tips: ['钻石不足!', '完成关卡可以获得更多钻石噢！'],
    warp: 'PanelStageScene',
  },
])('not enough of $itemId leads to $panel $warp', (given) => {
  const { itemId, hasVideo = false, isHome = false, isFree = false } = given;
  vi.spyOn(mgrAdv, 'checkActive').mockReturnValue(hasVideo);
  // Whatever panel is asked for counts as found or missing, since the stub does not look at the
  // name.
  vi.spyOn(Director, 'findPanelByName').mockReturnValue(isHome ? ({} as never) : undefined);
  cop_db.isPayEnabled = !isFree;
  warp.mockClear();
  mgrTip.alertNotEnough(itemId, true, true);
  expect(heard).toEqual(given.tips);
  // A case without `panel` expects an empty list, as the filter drops the undefined name.
  expect(openPanel.mock.calls.map(([name]) => name)).toEqual([given.panel].filter(Boolean));
  expect(warp.mock.calls.map(([name]) => name)).toEqual([given.warp].filter(Boolean));
});

test('offers that cannot open count as declined', () => {
  canOpen = false;
  const answers: unknown[] = [];
  const say = (answer: unknown) => () => void answers.push(answer);
  mgrTip.showAdTip('看视频', 'free_gold', say('watched'), say('closed'));
  mgrTip.doubleAdTip('free_gold', GOLD, 5, (isWatched) => answers.push(isWatched));
  // With a word for refusing, a dialog that fails to open counts as refused. The next prompt has
  // none, so its `confirm` runs instead.
  mgrTip.alertPrompt('要卖掉吗？', '', say('yes'), say('no'), '好', '不');
  mgrTip.alertPrompt({ desc: '真棒！', confirm: say('go on') });
  expect(answers).toEqual(['closed', false, 'no', 'go on']);
});

test('when the game goes on in another window, this one asks once where she wants to play', () => {
  vi.spyOn(ViewTipItem, 'init').mockImplementation(() => {});
  mgrTip.onLoad();
  economy.wait(1.1);
  for (const window of ['another', 'a third one']) {
    // Writing the key directly stands for a save by another window.
    localStorage.setItem('record_game274', window);
    FileRecord.setData('stage', {});
    economy.wait(1.1);
  }
  expect(dialogs).toMatchObject([{ confirmText: '接着玩' }]);
  // The second foreign value is still there, so this window has stopped saving after the first.
  expect(localStorage.getItem('record_game274')).toBe('a third one');
  // Being told of the other window has switched this shared flag off.
  FileRecord.writeEnable = true;
});
