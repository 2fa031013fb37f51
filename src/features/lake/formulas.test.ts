import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { drawFairy } from './collections.ts';
import { FAIRY_FORMULAS, isFormulaKnown, sellFormulas } from './formulas.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';

const DIAMOND = 1;
const CLOVER = 21;
const PIECES = [2211, 2212];
const refresh = vi.fn();

beforeEach(() => {
  const clover = { id: CLOVER, router: 10, gameResVersion: 1, passWord: [5, 5, 5, 5, 3] };
  const items = [DIAMOND, ...PIECES].map((id) => [id, { id, name: '', initCount: 0 }]);
  economy.begin({
    fairy_tale_db: { [CLOVER]: { ...clover, fragments: PIECES } },
    item_db: Object.fromEntries(items),
  });
  mgrFairy.loadRecord();
  mgrFairy.setNatalFairy(1);
  refresh.mockClear();
});

test('A formula costs diamonds once, and a video that comes afterwards adds nothing', () => {
  const { mItem } = BaseFacade;
  const [test, list] = [new UiNode(), new UiNode()].map((screen) =>
    sellFormulas(FAIRY_FORMULAS, screen, refresh),
  );
  test.buyCallBack(CLOVER);
  expect([isFormulaKnown(FAIRY_FORMULAS, CLOVER), refresh.mock.calls.length]).toEqual([false, 0]);

  mItem.addItem(DIAMOND, 500);
  for (const sale of [test, list, test]) sale.buyCallBack(CLOVER);
  vi.spyOn(mgrAdv, 'watch').mockImplementation((_name, _params, pay) => {
    pay();
    return true;
  });
  list.advCallBack(CLOVER);
  expect([mItem.getItemAmount(DIAMOND), mgrFairy.getSeniorFairyProgress(CLOVER)]).toEqual([300, 3]);
});

test('Who comes in pieces comes herself when they are all there', () => {
  const { mItem } = BaseFacade;
  const draws = [1, 2, 3].map(() => drawFairy([5, 5, 5, 5, 3]));
  expect(draws.map(({ fairyId }) => fairyId)).toEqual([CLOVER, CLOVER, CLOVER]);
  expect(draws.map(({ pieceId }) => pieceId ?? 0).sort()).toEqual([0, ...PIECES]);
  expect(PIECES.map((id) => mItem.getItemAmount(id))).toEqual([1, 1]);
  // A player who closes the game before the pieces are shown has lost nothing.
  expect(mgrFairy.isFairyUnlocked(CLOVER)).toBe(true);
});
