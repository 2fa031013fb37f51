import { MoreWalks } from './MoreWalks.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWonderlandAddPlayCountTip: MoreWalks['context'];
  }
}

/** Some lanterns are out, and a video lights them all. No door leads here. */
export class PanelWonderlandAddPlayCountTip extends MoreWalks {
  static override readonly sourceName =
    'ui://sleepwalkingWonderland/PanelWonderlandAddPlayCountTip';
  override readonly PANEL_NAME = '增加游玩次数';
}
