import { mgrAdv } from '../../host/mgrAdv.ts';
import { Global } from '../../core/Global.ts';
import { payDiamonds } from '../../offers/payDiamonds.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';

export const FORMULA_PRICE = 200;
/** Parts after which one sees the whole formula. */
const WHOLE = 3;

/** The colours that call heroines, or fairies: how the player learns them, and how far she is. */
export interface Formulas {
  /** What the video is for, as `adv_db` calls it. */
  video: string;
  /** Under this name a request for the video carries the id of the heroine or fairy. */
  key: string;
  /** What the payment is for. */
  reason: string;
  progressOf(id: number): number;
  /** Whether she has come already. */
  isHere(id: number): boolean;
  addProgress(id: number): void;
}

export const FAIRY_FORMULAS: Formulas = {
  video: 'unlock_fairy_formula',
  key: 'fairyId',
  reason: '解锁精灵配方',
  progressOf: (id) => mgrFairy.getSeniorFairyProgress(id),
  isHere: (id) => mgrFairy.isFairyUnlocked(id),
  addProgress: (id) => mgrFairy.addSeniorProgress(id),
};

export const ROLE_FORMULAS: Formulas = {
  video: 'unlock_role_formula',
  key: 'roleId',
  reason: '解锁Orlenne配方',
  progressOf: (id) => mgrRole.getSeniorRoleProgress(id),
  isHere: (id) => mgrRole.seniorRoleIsHave(id),
  addProgress: (id) => mgrRole.addSeniorProgress(id),
};

/** What a card does when the player wants to see the formula on it. */
export interface FormulaSale {
  advCallBack(id: number): void;
  buyCallBack(id: number): void;
}

/** A heroine or fairy who is here tells her own formula: the player need not buy it any more. */
export const isFormulaKnown = ({ progressOf, isHere }: Formulas, id: number) =>
  isHere(id) || progressOf(id) >= WHOLE;

/** Sells formulas on a screen, for videos or diamonds, and nobody pays twice for one. */
export function sellFormulas(formulas: Formulas, screen: UiNode, refresh: () => void): FormulaSale {
  const { video, key, reason } = formulas;
  const tell = (id: number) => {
    while (!isFormulaKnown(formulas, id)) formulas.addProgress(id);
  };
  Global.registerListeners(screen, {
    ADV_SHOW_SUC: ({ advName }) => advName === video && refresh(),
  });
  return {
    advCallBack: (id) => void mgrAdv.watch(video, { [key]: id }, () => tell(id)),
    buyCallBack(id) {
      if (!isFormulaKnown(formulas, id) && !payDiamonds(FORMULA_PRICE, reason)) return;
      tell(id);
      refresh();
    },
  };
}
