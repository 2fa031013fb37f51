/*
 * Checks how `TryOn` prices a part, takes diamonds, lends for a video and honours a kept one, with
 * a small economy behind it. Spies stand at the advertising and tip calls, and where a player
 * would confirm or finish watching, the test calls the recorded callback itself. The economy and
 * the advertising spies start afresh before each test, with `HERS` as the one part owned.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { TryOn } from './TryOn.ts';

const DIAMOND = 1;
const [HERS, SAVED, HAT, SCARF, CAPE] = [11, 12, 13, 14, 15];
const luck = vi.spyOn(mgrAdv, 'checkActive');
const showVideo = vi.spyOn(mgrAdv, 'watch');

beforeEach(() => {
  const ids = [DIAMOND, HERS, SAVED, HAT, SCARF, CAPE];
  economy.begin({ item_db: Object.fromEntries(ids.map((id) => [id, { id }])) });
  BaseFacade.mItem.addItem(HERS, 1);
  // The hat alone gets a video, so the scarf and the cape cost diamonds.
  luck.mockReset().mockImplementation((_name, _guiding, partId) => partId === HAT);
  showVideo.mockReset();
});

test('Each part has one price, whatever luck says later, and hers have none', () => {
  const room = new TryOn([HERS, SAVED]);
  const prices = () => [HERS, SAVED, HAT, SCARF].map((id) => room.priceOf(id));
  const expected = [undefined, undefined, 'video', 'diamonds'];
  expect(prices()).toEqual(expected);
  luck.mockReturnValue(true);
  // Two calls, one for the hat and one for the scarf: owned or worn parts return before luck is
  // asked, and the second round reads the remembered answers.
  expect([prices(), luck.mock.calls.length]).toEqual([expected, 2]);
});

test('A hundred diamonds are paid once, and the first time only after a question', () => {
  const beg = vi.spyOn(mgrTip, 'alertNotEnough').mockImplementation(() => {});
  const question = vi.spyOn(mgrTip, 'alertPrompt').mockImplementation(() => {});
  const putOn = vi.fn();
  const room = new TryOn();
  BaseFacade.mItem.addItem(DIAMOND, 99);
  room.ask(SCARF, putOn);
  expect([beg.mock.calls, question.mock.calls]).toEqual([[[DIAMOND, true]], []]);

  // 99 + 201 = 300, enough for two parts with 100 left over.
  BaseFacade.mItem.addItem(DIAMOND, 201);
  room.ask(SCARF, putOn);
  expect([putOn.mock.calls.length, BaseFacade.mItem.getItemAmount(DIAMOND)]).toEqual([0, 300]);
  const [[prompt]] = question.mock.calls as unknown as [[{ confirm(): void }]];
  prompt.confirm();
  // This stands for a double tap: `pay` finds the scarf already tried and takes nothing.
  prompt.confirm();
  room.ask(SCARF, putOn);
  // The cape is paid without a question, for the first confirmation made the price known.
  room.ask(CAPE, putOn);
  expect([question.mock.calls.length, room.isTried(SCARF), room.isTried(CAPE)]).toEqual([
    1,
    true,
    true,
  ]);
  expect(BaseFacade.mItem.getItemAmount(DIAMOND)).toBe(100);
});

test('A video is for the part that was tapped, and no diamond for it is spent', () => {
  const putOn = vi.fn();
  const room = new TryOn();
  BaseFacade.mItem.addItem(DIAMOND, 100);
  room.ask(HAT, putOn);
  expect(putOn).not.toHaveBeenCalled();
  // The third argument is the callback that lends the part, so calling it plays the end of the
  // video.
  const [[, , pay]] = showVideo.mock.calls;
  pay();
  expect([putOn.mock.calls.length, room.priceOf(HAT)]).toEqual([1, undefined]);
  expect(BaseFacade.mItem.getItemAmount(DIAMOND)).toBe(100);
});

test('A video that is over when she has left counts for her next visit, once', () => {
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  // The first room uses up the kept video when it asks for the price, and the second is back at
  // the usual offer.
  TryOn.keep(HAT);
  expect([new TryOn().priceOf(HAT), new TryOn().priceOf(HAT)]).toEqual([undefined, 'video']);
});
