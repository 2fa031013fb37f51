import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import { Timer } from '../core/Timer.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';

const KEY = 'key_time_offset';
const DAY = 86400;

/** The game's clock goes on a day. The next start is back today, and the day after counts on. */
export function addDay() {
  const offset = Number(FileRecord.getData(KEY) ?? 0) + DAY;
  Timer.setTimeOffset(offset);
  FileRecord.setData(KEY, offset);
  Global.sendMsg('UI_SHOW_TIP', `加快${Math.round(offset / DAY)}天`);
  BaseFacade.mSwitch.tryBeginDay();
}
