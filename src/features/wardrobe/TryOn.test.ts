import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrTip } from '../../ui/mgrTip.ts';
import { TryOn } from './TryOn.ts';

const DIAMOND = 1;
const [HERS, SAVED, HAT, SCARF] = [11, 12, 13, 14];
const luck = vi.spyOn(mgrAdv, 'checkActive');
const showVideo = vi.spyOn(mgrAdv, 'dispatchAdv');

beforeEach(() => {
  const ids = [DIAMOND, HERS, SAVED, HAT, SCARF];
  economy.begin({ item_db: Object.fromEntries(ids.map((id) => [id, { id }])) });
  BaseFacade.mItem.addItem(HERS, 1);
  luck.mockReset().mockImplementation((_name, _guiding, partId) => partId === HAT);
  showVideo.mockReset();
});

test('Each part has one price, whatever luck says later, and hers have none', () => {
  const room = new TryOn([HERS, SAVED]);
  const prices = () => [HERS, SAVED, HAT, SCARF].map((id) => room.priceOf(id));
  const expected = [undefined, undefined, 'video', 'diamonds'];
  expect(prices()).toEqual(expected);
  luck.mockReturnValue(true);
  expect([prices(), luck.mock.calls.length]).toEqual([expected, 2]);
});

test('A hundred diamonds are paid once', () => {
  const beg = vi.spyOn(mgrTip, 'alertNotEnough').mockImplementation(() => {});
  const room = new TryOn();
  BaseFacade.mItem.addItem(DIAMOND, 99);
  expect([room.ask(SCARF), room.isTried(SCARF), beg.mock.calls]).toEqual([
    false,
    false,
    [[DIAMOND, true]],
  ]);
  BaseFacade.mItem.addItem(DIAMOND, 101);
  expect([room.ask(SCARF), room.ask(SCARF), room.isTried(SCARF)]).toEqual([true, true, true]);
  expect(BaseFacade.mItem.getItemAmount(DIAMOND)).toBe(100);
});

test('A video is for the part that was tapped, and no diamond for it is spent', () => {
  const room = new TryOn();
  BaseFacade.mItem.addItem(DIAMOND, 100);
  expect(room.ask(HAT)).toBe(false);
  const [[advName, params]] = showVideo.mock.calls;
  expect(room.thank({ advName: 'free_gold', params })).toBeUndefined();
  expect([room.thank({ advName, params }), room.ask(HAT)]).toEqual([HAT, true]);
  expect(BaseFacade.mItem.getItemAmount(DIAMOND)).toBe(100);
});

test('A video that is over when she has left counts for her next visit, once', () => {
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  TryOn.keep(HAT);
  expect([new TryOn().priceOf(HAT), new TryOn().priceOf(HAT)]).toEqual([undefined, 'video']);
});
