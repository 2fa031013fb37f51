/*
 * Shows the text for one day of the sign-in and writes it again every second, so that it follows
 * any change while the screen is open.
 */
import { Timer } from '../../core/Timer.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { describeSignDay } from './describeSignDay.ts';

/** A day of the sign-in, and whether the player can sign in for it. */
export class CustomSignDayNormal extends withNodes(CustomComponent, { CC_labelDay: Label }) {
  static readonly sourceName = 'ui://periphery/CustomSignDayNormal';
  private day?: number;

  override onCreate() {
    Timer.callLoop(1, () => this.refresh(), this);
    this.refresh();
  }

  fillData(day: number) {
    this.day = day;
    this.refresh();
  }

  private refresh() {
    // Empty until fillData has been called. Only undefined counts as missing, so a day 0 would be
    // described too.
    this.labelDay.text = this.day === undefined ? '' : describeSignDay(this.day);
  }
}
