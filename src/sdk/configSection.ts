/*
 * Builds the panel rows with which testers read the settings, switch debug mode, LAN console and
 * SDK log, and look through recorded messages. The rows are plain data; the work happens in the
 * button handlers, which open a picker on the shared checker and act in its callback. After the
 * debug mode or the log is switched, the handler finds its label by name and writes the current
 * state into it.
 */
import { button, label, newLine, type CheckerItem } from './CheckerItem.ts';
import { credentials } from './credentials.ts';
import { CVConfig } from './CVConfig.ts';
import { CVSDK } from './CVSDK.ts';
import { theSdk } from './theSdk.ts';
import { CVStorageManager } from './CVStorageManager.ts';
import { CVTools } from './CVTools.ts';

/** Longer lines do not fit on the panel. */
const LINE = 64;
/**
 * Names both the input box and the storage entry, so the stored address fills the box when the
 * section is built again.
 */
const LAN_ADDRESS = 'console_lan_id';
/**
 * The position in the list is the mode that gets set, so the order must stay.
 */
const DEBUG_MODES = [
  '0: 全关',
  '1: warn + error',
  '2: log + warn + error',
  '3: 开启各模块的DEBUG + log + warn + error',
];

/**
 * Looked up on each use, so loading this module does not touch the manager yet.
 */
const checker = () => theSdk.manager.moduleCheckerManager;

/** What testers see of the settings, and can switch. */
export function configSection(): CheckerItem[] {
  // The second argument of a label is the name by which setItemText finds it, so a name must
  // change here and in its handler together.
  return [
    newLine,
    label('cConfig:'),
    button('显示cConfig', showConfig),
    newLine,
    label(debugModeText(), 'labelDebugMode'),
    button('切换调试模式', chooseDebugMode),
    newLine,
    label('局域网调试：', 'labelSocketDebugMode'),
    {
      type: 'inputBox',
      name: LAN_ADDRESS,
      text: CVStorageManager.getInstance().getStorage(LAN_ADDRESS) ?? '',
    },
    button('切换局域网调试模式', chooseLanConsole),
    newLine,
    label(logSwitchText(), 'SDK_LOG_MODE'),
    button('切换状态', switchLog),
    newLine,
    label('显示sdk通信记录:'),
    button('查看...', showMessages),
    newLine,
  ];
}

function showConfig() {
  const config = CVConfig.getConfig();
  // The list and the prompt both take their text from here, so credentials are masked in both. The
  // picker's values are keys, never the settings themselves.
  const shown = (key: string) => (credentials.has(key) ? '***' : JSON.stringify(config[key]));
  const entries = Object.keys(config)
    .sort()
    .map((key) => ({ text: cut(`[${key}] = [${shown(key)}]\n`), value: key }));
  const showValue = (key: string) => checker().alertPrompt(key, shown(key), '关闭');
  checker().showPickerDialog('cConfig', entries, showValue, true);
}

function cut(line: string) {
  // The line break counts too: 63 characters pass whole, while 64 become 62 and two dots, and lose
  // the break.
  return line.length < LINE ? line : `${line.slice(0, LINE - 2)}..`;
}

function debugModeText() {
  return `i_sdk_debug_mode=[${CVConfig.get('i_sdk_debug_mode')}]`;
}

function chooseDebugMode() {
  const modes = DEBUG_MODES.map((text, value) => ({ text, value }));
  checker().showPickerDialog('选择调试模式', modes, (mode) => {
    CVConfig.setDebugMode(mode);
    CVTools._hack_console_print_method();
    // Must follow setDebugMode, because the text is read back from the configuration.
    checker().setItemText('labelDebugMode', debugModeText());
  });
}

function chooseLanConsole() {
  // Read when the button is pressed, so later typing does not change the address on offer. An
  // empty text stands for off.
  const address = checker().getItemText(LAN_ADDRESS) ?? '';
  const choices = [
    { text: '关闭调试', value: '' },
    { text: `开启调试: ${address}`, value: address },
  ];
  checker().showPickerDialog('选择调试模式', choices, (chosen) => {
    CVStorageManager.getInstance().setStorage(LAN_ADDRESS, chosen);
    if (chosen) CVTools._start_console_print_LAN();
    else CVTools._close_console_print_LAN();
  });
}

function logSwitchText() {
  return `SDK log 开关：(${CVSDK.console.allowConsole ? '已开启' : '已关闭'})`;
}

function switchLog() {
  CVSDK.console.allowConsole = !CVSDK.console.allowConsole;
  checker().setItemText('SDK_LOG_MODE', logSwitchText());
}

/** The latest messages between game and SDK. */
function showMessages() {
  const log = theSdk.manager.getSdkCommunicationLog();
  // Messages without a readable cmd are dropped after numbering, so the number shown is the
  // position in the log and may have gaps.
  const entries = log.flatMap((text, index) => {
    const cmd = commandOf(text);
    return cmd === undefined ? [] : [{ text: `${index}: ${cmd}`, value: text }];
  });
  const showText = (text: string) => checker().showBigTextWithPickerDialog('详情', text, 40);
  checker().showPickerDialog('sdk通信记录（最近100条）', entries, showText, true);
}

/**
 * Text that does not parse ends in the catch, and so does a bare null, whose cmd cannot be read.
 * An object without cmd gives undefined as well.
 */
function commandOf(text: string) {
  try {
    return (JSON.parse(text) as { cmd?: string }).cmd;
  } catch {
    return undefined;
  }
}
