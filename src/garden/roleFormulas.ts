import { mgrAdv } from '../channel/mgrAdv.ts';
import { Global } from '../core/Global.ts';
import { BASE_ITEM_ID } from '../data/BASE_ITEM_ID.ts';
import { BaseFacade } from '../data/BaseFacade.ts';
import { mgrTip } from '../ui/mgrTip.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { FORMULA_PRICE } from './fairyFormulas.ts';
import { mgrRole } from './mgrRole.ts';

/** What the video is for, as `adv_db` calls it. */
export const ROLE_FORMULA_VIDEO = 'unlock_role_formula';
/** Parts after which one sees the whole formula. */
const WHOLE = 3;

/** What the card of a heroine does when somebody wants to see her formula. */
export interface RoleFormulaSale {
  advCallBack(roleId: number): void;
  buyCallBack(roleId: number): void;
}

export const isRoleFormulaKnown = (roleId: number) =>
  mgrRole.getSeniorRoleProgress(roleId) >= WHOLE;

/** Sells formulas on a screen, for videos or diamonds, and nobody pays twice for one. */
export function sellRoleFormulas(screen: UiNode, refresh: () => void): RoleFormulaSale {
  const tell = (roleId: number) => {
    while (!isRoleFormulaKnown(roleId)) mgrRole.addSeniorProgress(roleId);
    refresh();
  };
  Global.registerListeners(screen, {
    ADV_SHOW_SUC: ({ advName, params }) => {
      const { roleId } = (params ?? {}) as { roleId?: number };
      if (advName === ROLE_FORMULA_VIDEO && roleId) tell(roleId);
    },
  });
  return {
    advCallBack: (roleId) => void mgrAdv.dispatchAdv(ROLE_FORMULA_VIDEO, { roleId }, true),
    buyCallBack(roleId) {
      const isPaid =
        isRoleFormulaKnown(roleId) ||
        BaseFacade.mItem.subItem(BASE_ITEM_ID.DIAMOND, FORMULA_PRICE, '解锁Orlenne配方');
      if (isPaid) tell(roleId);
      else mgrTip.showMsgTip('钻石不足!');
    },
  };
}
