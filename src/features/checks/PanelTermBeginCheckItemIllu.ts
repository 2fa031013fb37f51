import { TERM } from './checkGames.ts';
import { ItemIllu } from './ItemIllu.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTermBeginCheckItemIllu: void;
  }
}

/** All that has ever been in satchels. */
export class PanelTermBeginCheckItemIllu extends ItemIllu {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTermBeginCheckItemIllu';
  override readonly PANEL_NAME = '突击检查物品图鉴';
  override readonly game = TERM;
}
