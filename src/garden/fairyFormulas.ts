import { mgrAdv } from '../channel/mgrAdv.ts';
import { Global } from '../core/Global.ts';
import { BASE_ITEM_ID } from '../data/BASE_ITEM_ID.ts';
import { BaseFacade } from '../data/BaseFacade.ts';
import { mgrTip } from '../ui/mgrTip.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { mgrFairy } from './mgrFairy.ts';

/** What the video is for, as `adv_db` calls it. */
export const FORMULA_VIDEO = 'unlock_fairy_formula';
export const FORMULA_PRICE = 200;
/** Parts after which one sees the whole formula. */
const WHOLE = 3;

/** What the card of a fairy does when somebody wants to see her formula. */
export interface FormulaSale {
  advCallBack(fairyId: number): void;
  buyCallBack(fairyId: number): void;
}

export const isFormulaKnown = (fairyId: number) =>
  mgrFairy.getSeniorFairyProgress(fairyId) >= WHOLE;

/** Sells formulas on a screen, for videos or diamonds, and nobody pays twice for one. */
export function sellFormulas(screen: UiNode, refresh: () => void): FormulaSale {
  const tell = (fairyId: number) => {
    while (!isFormulaKnown(fairyId)) mgrFairy.addSeniorProgress(fairyId);
    refresh();
  };
  Global.registerListeners(screen, {
    ADV_SHOW_SUC: ({ advName, params }) => {
      const { fairyId } = (params ?? {}) as { fairyId?: number };
      if (advName === FORMULA_VIDEO && fairyId) tell(fairyId);
    },
  });
  return {
    advCallBack: (fairyId) => void mgrAdv.dispatchAdv(FORMULA_VIDEO, { fairyId }, true),
    buyCallBack(fairyId) {
      const { mItem } = BaseFacade;
      const isPaid =
        isFormulaKnown(fairyId) ||
        mItem.subItem(BASE_ITEM_ID.DIAMOND, FORMULA_PRICE, '解锁精灵配方');
      if (isPaid) tell(fairyId);
      else mgrTip.showMsgTip('钻石不足!');
    },
  };
}
