import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import type { CVEvent } from './CVEvent.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVModuleBase } from './CVModuleBase.ts';
import { CVSDK } from './CVSDK.ts';
import { CVTools } from './CVTools.ts';
import { parseObject, toText } from './records.ts';
import { theSdk } from './theSdk.ts';

/** Keeps players' data at the publisher's server. Switched off: the channel keeps them itself. */
export class CVModuleUserData extends CVModuleBase {
  override init() {
    super.init();
    this.listen(CVConst.PRIORITY_DISABLE);
  }

  listen(priority: number) {
    const bus = CVEventDispatcher.getInstance();
    bus.addListener(CVConst.CMD_SAVE_USER_DATA, priority, onCmdSaveUserData);
    bus.addListener(CVConst.CMD_GET_USER_DATA, priority, onCmdGetUserData);
  }
}

function onCmdSaveUserData(event: CVEvent) {
  event.stopImmediatePropagation();
  const { uuid } = theSdk.manager.channelInfo;
  if (!uuid) {
    CVSDK.console.log('CVModuleUserData.onCmdSaveUserData userId not found!');
    return;
  }
  const answer = (code: number, msg: string) =>
    theSdk.manager.response(CVConst.CMD_SAVE_USER_DATA_RESULT, { code, msg });
  const url = CVConfig.getText('s_sdk_user_data_save_url');
  if (!url) return answer(0, '存档失败');

  const data = toText(event.data.userData);
  CVTools.httpPost({
    url,
    timeoutMillisecond: CVConfig.getNumber('i_net_timeout'),
    postData: new URLSearchParams({ userId: uuid, data }).toString(),
    success: (text) => (readReply(text) ? answer(1, '存档成功') : answer(0, '存档失败')),
    fail: () => answer(0, '存档超时'),
  });
}

function onCmdGetUserData(event: CVEvent) {
  event.stopImmediatePropagation();
  const answer = (code: number, msg: string, userData: unknown = {}) =>
    theSdk.manager.response(CVConst.CMD_GET_USER_DATA_RESULT, { code, userData, msg });
  const { uuid } = theSdk.manager.channelInfo;
  const url = CVConfig.getText('s_sdk_user_data_get_url');
  if (!url) return answer(0, '读取存档失败');

  CVSDK.console.log('CVModuleUserData.requestDownloadUserData', uuid, url);
  CVTools.httpGet({
    url: `${url}?userId=${encodeURIComponent(uuid)}`,
    timeoutMillisecond: CVConfig.getNumber('i_net_timeout'),
    success(text) {
      const reply = readReply(text);
      if (reply) answer(1, '模拟成功', reply.data);
      else answer(0, '读取存档失败');
    },
    fail: () => answer(0, '读取存档超时'),
  });
}

/** Nothing unless the server says that all went well. */
function readReply(text: string) {
  const reply = parseObject(text);
  return String(reply?.code) === '0' ? reply : undefined;
}
