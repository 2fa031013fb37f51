/*
 * Connects the game's clipboard commands with `CVClipboardManager`. Reading and writing take the
 * command off the bus, hand over a callback and send the result to the game from there, together
 * with the game's own `userData`. The version command is only used to note in `channelInfo`
 * whether there is a clipboard.
 */
import { CVClipboardManager } from './CVClipboardManager.ts';
import { CVConst } from './CVConst.ts';
import type { CVEvent } from './CVEvent.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVModuleBase } from './CVModuleBase.ts';
import { CVSDK } from './CVSDK.ts';
import { theSdk } from './theSdk.ts';

/** Gives the game the clipboard, where no channel does it in its own way. */
export class CVModuleClipboard extends CVModuleBase {
  override init() {
    super.init();
    const bus = CVEventDispatcher.getInstance();
    bus.addListener(CVConst.CMD_SET_CLIPBOARD_DATA, 1, onCmdSetClipboardData);
    bus.addListener(CVConst.CMD_GET_CLIPBOARD_DATA, 1, onCmdGetClipboardData);
    bus.addListener(CVConst.CMD_SET_VERSION, 1, onCmdSetVersion);
  }
}

function onCmdSetClipboardData(event: CVEvent) {
  // This ends the round through the listeners before the clipboard is touched, so the callback
  // below gives the only answer.
  event.stopImmediatePropagation();
  const { clipboardData, userData } = event.data;
  // The clipboard gets text, and an empty one for null or a missing value. The answer returns what
  // the game has sent, in its own type.
  CVClipboardManager.getInstance().setClipboardData(String(clipboardData ?? ''), (isDone) =>
    theSdk.manager.response(CVConst.CMD_SET_CLIPBOARD_DATA_RESULT, {
      code: isDone ? 1 : 0,
      msg: isDone ? '保存成功' : '保存失败',
      clipboardData,
      userData,
    }),
  );
}

function onCmdGetClipboardData(event: CVEvent) {
  event.stopImmediatePropagation();
  const { userData } = event.data;
  // An empty clipboard and a failed read look the same here: both give code 0 and null.
  CVClipboardManager.getInstance().getClipboardData((text) =>
    theSdk.manager.response(CVConst.CMD_GET_CLIPBOARD_DATA_RESULT, {
      code: text ? 1 : 0,
      msg: text ? '获取成功' : '获取失败',
      clipboardData: text || null,
      userData,
    }),
  );
}

/** The game is about to ask what the channel can do. Others answer that. */
function onCmdSetVersion() {
  // The event is not stopped, so the listeners after this one still hear it.
  const isSupported = CVClipboardManager.getInstance().isSupport();
  theSdk.manager.channelInfo.isSupportClipboardData = isSupported;
  CVSDK.console.log(
    `CVModuleClipboard.onCmdSetVersion mark isSupportClipboardData = ${isSupported}`,
  );
}
