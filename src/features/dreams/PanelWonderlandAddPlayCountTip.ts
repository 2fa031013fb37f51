import { MoreWalks } from './MoreWalks.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWonderlandAddPlayCountTip: MoreWalks['context'];
  }
}

/** Some lanterns are out. Whoever taps them may light them again before the last one is gone. */
export class PanelWonderlandAddPlayCountTip extends MoreWalks {
  static override readonly sourceName =
    'ui://sleepwalkingWonderland/PanelWonderlandAddPlayCountTip';
  override readonly PANEL_NAME = '增加游玩次数';
}
