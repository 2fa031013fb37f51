/*
 * Fills a dialog of the base package from the `Prompt` it was opened with, and passes the answer
 * back through that prompt's callbacks. `buildUi` reads the texts, and each button closes the
 * dialog before it calls its own callback, which may be missing.
 */
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { NEW_YEAR, NewYearPlugins } from '../NewYearPlugins.ts';
import { LAYERS } from '../Layer.ts';
import { PanelBase } from '../PanelBase.ts';
import type { Panels } from '../Panels.ts';
import { withNodes } from '../withNodes.ts';

/**
 * Ties the panel's name to the type of its parameters, which `context` below takes up.
 */
declare module '../Panels.ts' {
  interface Panels {
    PanelDialog: Prompt;
  }
}

/** A question, with what happens after each answer. Without `cancelText` there is no button to refuse. */
export interface Prompt {
  /** With coloured passages and pictures, if you like. */
  desc?: string;
  title?: string;
  confirm?(): void;
  cancel?(): void;
  confirmText?: string;
  cancelText?: string;
}

/** Asks the player something: see `mgrTip.alertPrompt`. */
export class PanelDialog extends withNodes(PanelBase, {
  ...NEW_YEAR,
  CC_titleLabel: Label,
  CC_labelDescLabel: Label,
  CC_buttonNo: Button,
  CC_buttonYes: Button,
}) {
  static override readonly sourceName: string = 'ui://base/PanelDialog';
  override readonly PANEL_NAME: string = '通用提示弹窗';
  override panelLayer = LAYERS.prompts;
  override bOpenAndCloseAnim = true;
  /**
   * `declare` only narrows the type. A real field here could overwrite the inherited value with
   * undefined.
   */
  declare context: Panels['PanelDialog'];

  override buildUi() {
    const { desc = '', title, confirmText, cancelText } = this.context;
    this.labelDescLabel.text = desc;
    if (title) this.titleLabel.text = title;
    if (confirmText) this.buttonYes.title = confirmText;
    if (cancelText) this.buttonNo.title = cancelText;
    // An empty `cancelText` hides the button just as a missing one does.
    this.buttonNo.visible = Boolean(cancelText);
    NewYearPlugins.buildDialog(this);
  }

  on_click_buttonYes() {
    this.close();
    this.context.confirm?.();
  }

  on_click_buttonNo() {
    this.close();
    this.context.cancel?.();
  }
}
