import { MoreWalks } from './MoreWalks.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWonderlandGetCount: MoreWalks['context'];
  }
}

/** All walks of today are used up. */
export class PanelWonderlandGetCount extends MoreWalks {
  static override readonly sourceName = 'ui://sleepwalkingWonderland/PanelWonderlandGetCount';
  override readonly PANEL_NAME = '获得梦游仙境次数';
}
