import { PanelBase } from '../../ui/PanelBase.ts';
import type { Panels } from '../../ui/Panels.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelSaveTip: { saveCallback(): void; closeCallback(): void };
  }
}

/** Seconds until the tip can be seen, and until it has been read. */
const [BEGIN, READ] = [0.5, 1];

/** Asks for a moment of patience while something large is put away. */
export class PanelSaveTip extends PanelBase {
  static override readonly sourceName = 'ui://base/PanelSaveTip';
  override readonly PANEL_NAME = '存档提示';
  declare context: Panels['PanelSaveTip'];

  override buildUi() {
    this.scheduleOnce(BEGIN, () => {
      this.scheduleOnce(READ, () => this.closeWith(() => this.context.closeCallback()));
      this.context.saveCallback();
    });
  }
}
