import { PanelDialog } from '../../ui/tips/PanelDialog.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelDiyDialog: Panels['PanelDialog'];
  }
}

/** A question, on the tailor's paper. */
export class PanelDiyDialog extends PanelDialog {
  static override readonly sourceName = 'ui://makeCloth/PanelDiyDialog';
  override readonly PANEL_NAME = '自制衣服提示框';
}
