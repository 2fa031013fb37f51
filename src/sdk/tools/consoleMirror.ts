import { Storage } from '../../engine/Storage.ts';
import { CVConfig } from '../CVConfig.ts';
import { CVConst } from '../CVConst.ts';
import { CVStorageManager } from '../CVStorageManager.ts';
import type { CVWebSocket } from '../CVWebSocket.ts';
import { theSdk } from '../theSdk.ts';

type Print = (...values: unknown[]) => void;
type Kind = 'log' | 'warn' | 'error';

const LAN_ADDRESS = 'console_lan_id';
/** A setting that is not longer is no address. */
const SHORTEST = 10;

/** As the developer's machine numbers them, and from which debug mode on each is printed. */
const KINDS: Record<Kind, { type: number; level: number }> = {
  log: { type: 1, level: CVConst.CONSOLE_OUTPUT_LEVEL_LOG },
  warn: { type: 2, level: CVConst.CONSOLE_OUTPUT_LEVEL_WARN },
  error: { type: 3, level: CVConst.CONSOLE_OUTPUT_LEVEL_ERROR },
};

/** The console's own functions. */
let own: Record<Kind, Print> | undefined;
let socketingWS: CVWebSocket | undefined;
let isWanted = false;

/** Lets the console print what the debug mode allows, of the game as well. */
export function _hack_console_print_method() {
  own ??= { log: console.log, warn: console.warn, error: console.error };
  const mode = CVConfig.getNumber('i_sdk_debug_mode');
  for (const kind of Object.keys(KINDS) as Kind[]) {
    console[kind] = mode < KINDS[kind].level ? () => {} : printer(kind, own[kind]);
  }
}

/** Without a mirror it is the console's own, which also knows who has called. */
function printer(kind: Kind, print: Print): Print {
  if (!socketingWS) return print;
  return (...values) => {
    print(...values);
    socketingWS?.send({ type: KINDS[kind].type, data: values });
  };
}

/** Sends all that is printed to a developer's machine as well, if there is one. */
export function _start_console_print_LAN() {
  if (isWanted) return;
  const address = findAddress();
  console.log('console_lan_id:', address);
  if (!address) return console.log('不支持WebSocket局域网调试');
  console.log('支持WebSocket局域网调试');
  isWanted = true;
  // Players never fetch this code.
  void import('../CVWebSocket.ts').then(
    ({ CVWebSocket }) => {
      if (!isWanted || socketingWS) return;
      try {
        socketingWS = listen(new CVWebSocket(`ws://${address}:3002/websocket/test`));
        _hack_console_print_method();
      } catch (error) {
        isWanted = false;
        console.log('局域网调试错误:', JSON.stringify(String(error)));
      }
    },
    () => (isWanted = false),
  );
}

export function _close_console_print_LAN() {
  const socket = socketingWS;
  isWanted = false;
  if (!socket) return;
  forget();
  socket.close();
}

function findAddress() {
  const set = CVConfig.getText('s_sdk_lan_debug_address');
  return (
    Storage.getText(LAN_ADDRESS) ||
    CVStorageManager.getInstance().getStorage(LAN_ADDRESS) ||
    (set.length > SHORTEST ? set : '')
  );
}

function listen(socket: CVWebSocket) {
  socket.onopen = () => {
    console.log('Connection open ...');
    theSdk.manager.moduleCheckerManager.addDebugInfo(LAN_ADDRESS, '已开启局域网调试');
  };
  socket.onmessage = ({ data }) => console.log('Received Message:', data);
  socket.onclose = () => {
    forget();
    console.log('Connection closed');
  };
  socket.onerror = (event) => {
    forget();
    console.error('Connection onerror:', event);
  };
  return socket;
}

function forget() {
  isWanted = false;
  socketingWS = undefined;
  _hack_console_print_method();
  theSdk.manager.moduleCheckerManager.removeDebugInfo(LAN_ADDRESS);
}
