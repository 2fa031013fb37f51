import { TRAVEL } from './checkGames.ts';
import { ItemOption } from './ItemOption.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTravelCheckItemOption: ItemOption['context'];
  }
}

/** Something has turned up in the luggage. */
export class PanelTravelCheckItemOption extends ItemOption {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTravelCheckItemOption';
  override readonly PANEL_NAME = '出游检查 - 检查物选项';
  override readonly game = TRAVEL;
}
