import { FileRecord } from '../../core/FileRecord.ts';
import { Global } from '../../core/Global.ts';
import { Timer } from '../../core/Timer.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase } from '../../ui/PanelBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomSignDayNormal } from './CustomSignDayNormal.ts';
import { describeSignDay } from './describeSignDay.ts';
import { mgrSign } from './mgrSign.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelSign: void;
  }
}

const DAYS = Array.from({ length: 10 }, (_, day) => day);
const OFFSET = 'key_time_offset';
const DAY = 86400;

/** The first days of the sign-in, to try them out. Players have `PanelSignEx`. */
export class PanelSign extends withNodes(PanelBase, {
  CC_listDays: List,
  CC_buttonNextDay: ScaleButton,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://periphery/PanelSign';
  override readonly PANEL_NAME = '已废弃';

  override buildUi() {
    // Only for developers: a record that has travelled in time has dates that lie in the future.
    this.buttonNextDay.visible = Global.H5_TEST;
    this.listDays.fill(DAYS, {
      draw: (cell: CustomSignDayNormal, day) => cell.fillData(day),
      tap: (day) => {
        mgrTip.showMsgTip(describeSignDay(day));
        if (day === mgrSign.getSignDay()) mgrSign.sign();
      },
    });
  }

  on_click_buttonNextDay() {
    const offset = (FileRecord.getData<number>(OFFSET) ?? 0) + DAY;
    Timer.setTimeOffset(offset);
    FileRecord.setData(OFFSET, offset);
  }

  on_click_buttonClose() {
    this.close();
  }
}
