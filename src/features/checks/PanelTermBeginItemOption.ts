import { TERM } from './checkGames.ts';
import { ItemOption } from './ItemOption.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTermBeginItemOption: ItemOption['context'];
  }
}

/** Something has turned up in a satchel. */
export class PanelTermBeginItemOption extends ItemOption {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTermBeginItemOption';
  override readonly PANEL_NAME = '检查物选项';
  override readonly game = TERM;
}
