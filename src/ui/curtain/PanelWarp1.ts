import { PanelWarpWithWhite } from './PanelWarpWithWhite.ts';

/** The same under its older name. */
export class PanelWarp1 extends PanelWarpWithWhite {
  static override readonly sourceName = 'ui://base/PanelWarp1';
}
