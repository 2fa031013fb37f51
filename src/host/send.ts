import { Global, SDK_VERSIONS_VALUE } from '../core/Global.ts';
import { SDKBridge } from '../core/SDKBridge.ts';
import { Timer } from '../core/Timer.ts';
import { sendToOlderSdk } from './olderSdk.ts';
import { isTestBuild, standIns } from './testChannel.ts';

type Data = Record<string, unknown>;

/** Sends a command to the channel. Test builds answer themselves, so that they run without one. */
export function send(cmd: string, data: Data = {}) {
  const answers = isTestBuild() ? standIns.filter(({ to }) => to === cmd) : [];
  if (answers.length === 0 && !tell(cmd, data)) refuse(cmd, data);
  for (const { answer, seconds, tip, reply } of answers) {
    Timer.callLater(seconds, () => {
      const told = reply(data);
      if (!told) return;
      SDKBridge.recieveFromSdk({ cmd: answer, data: told });
      const text = typeof tip === 'function' ? tip(data) : tip;
      if (text) Global.sendMsg('UI_SHOW_TIP', `[debug]:${text}`);
    });
  }
}

function tell(cmd: string, data: Data) {
  const isOlder = Global.SDK_VERSION === SDK_VERSIONS_VALUE.V5;
  return isOlder ? sendToOlderSdk(cmd, data) : SDKBridge.sendToSdk(cmd, data);
}

/** An SDK that cannot be reached answers at once that it has failed, or the caller would wait for ever. */
function refuse(cmd: string, { userData }: Data) {
  const answer = standIns.find(({ to }) => to === cmd)?.answer;
  const data = { code: 0, msg: '现在连不上，等会儿再试吧', userData };
  if (answer) Timer.callLater(0, () => SDKBridge.recieveFromSdk({ cmd: answer, data }));
}
