import { LAYERS, PANEL_STYLE } from '../ui/Layer.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';

/** A tool of the developers. It lies over the game, and nothing hides it. */
export class DebugBase extends PanelBase3D {
  override panelLayer: number = LAYERS.loading;
  override panelStyle: number = PANEL_STYLE.ALWAYS;
}
