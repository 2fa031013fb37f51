import { Shelf } from '../engine/Shelf.ts';
import { formatDate, time } from './tools/dates.ts';

const FILE = 'res_log.json';

/** Notes each file from now on when it is first asked for, until the game is closed. */
export function traceFiles() {
  const resLoadLog = new Set<string>();
  const { load } = Shelf.prototype;
  console.log('开始记录资源加载日志');
  Shelf.prototype.load = function (this: Shelf<unknown>, file: string) {
    if (!resLoadLog.has(file)) {
      console.log('CVResLogTracer._recordResLoad 请在正式包关闭此功能！', file);
      resLoadLog.add(file);
    }
    return load.call(this, file);
  };

  return {
    /** Prints the list, and gives it to the tester as a file. */
    reportResLoadLog() {
      const now = Math.floor(time());
      const export_date = formatDate(new Date(now * 1000), 'yyyy-MM-dd HH:mm:ss');
      const log = { res_log: [...resLoadLog], export_time: now, export_date };
      const text = JSON.stringify(log, null, 2);
      console.log('资源日志 begin');
      console.log(text);
      console.log('资源日志 end');
      const href = URL.createObjectURL(new Blob([text], { type: 'application/json' }));
      Object.assign(document.createElement('a'), { href, download: FILE }).click();
      setTimeout(() => URL.revokeObjectURL(href), 1000);
    },
  };
}
