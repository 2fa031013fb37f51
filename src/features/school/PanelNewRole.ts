import { mgrRole } from '../../people/heroine/mgrRole.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { CardAlbum, type Prize } from './CardAlbum.ts';
import { ROLE, ROLE_CARDS } from './cards.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNewRole: { itemId?: number };
  }
}

/** The cards of a heroine who follows a good song. */
export class PanelNewRole extends CardAlbum {
  static override readonly sourceName = 'ui://course/PanelNewRole';
  override readonly PANEL_NAME = '课堂新角色';
  declare context: Panels['PanelNewRole'];
  protected override readonly prize: Prize = {
    cards: ROLE_CARDS,
    sound: 'roleCards',
    glow: 2,
    title: '更换伙伴',
    unlock: () => mgrRole.unlockRoleById(ROLE),
    isChosen: () => mgrRole.getNatalRoleId() === ROLE,
    choose: () => PanelWarpWithAnim.warp('PanelMain', { bRoleSwitch: true, newRoleId: ROLE }),
  };
}
