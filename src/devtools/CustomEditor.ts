import { CustomComponent } from '../ui/CustomComponent.ts';
import type { Label } from '../uikit/Label.ts';

/** A row of an editor: what a property is called, and something by which one changes it. */
export class CustomEditor<Value> extends CustomComponent {
  declare readonly titleText: Label;
  protected value?: Value;
  private report?: (value: Value) => void;

  get title() {
    return this.titleText.text;
  }
  set title(title: string) {
    this.titleText.text = title;
  }

  getValue() {
    return this.value;
  }

  /** Shows a value without reporting it. */
  setValue(value: Value) {
    this.value = value;
  }

  /** Sets who hears of each value that the developer enters. */
  onChangeCallback(report: (value: Value) => void) {
    this.report = report;
  }

  protected enter(value: Value) {
    this.setValue(value);
    this.report?.(value);
  }
}
