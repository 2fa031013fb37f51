import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { CardAlbum, type Prize } from './CardAlbum.ts';
import { FAIRY, FAIRY_CARDS } from './cards.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNewFairy: { itemId?: number };
  }
}

/** The cards of a fairy who is too shy to come at once. */
export class PanelNewFairy extends CardAlbum {
  static override readonly sourceName = 'ui://course/PanelNewFairy';
  override readonly PANEL_NAME = '课堂新精灵';
  declare context: Panels['PanelNewFairy'];
  protected override readonly prize: Prize = {
    cards: FAIRY_CARDS,
    sound: 'fairyCards',
    glow: 3,
    title: '签订契约',
    unlock: () => mgrFairy.unlockFairyById(FAIRY),
    isChosen: () => mgrFairy.getNatalFairy() === FAIRY,
    choose() {
      const contract = { oldFairyId: mgrFairy.getNatalFairy(), newFairyId: FAIRY };
      PanelWarpWithAnim.warp('PanelNatalFairySwitch', contract);
    },
  };
}
