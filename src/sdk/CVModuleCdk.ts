/*
 * Turns the game's redeem command into one GET request and the outcome into one result for the
 * game. `onCmdUseCdkey` builds the address, `onReply` reads what the server says, and `rewardsIn`
 * picks the usable rewards out of it. Each path, also a missing address or a failed request, ends
 * in `answer`, which tells the statistics and then the game.
 */
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import type { CVEvent } from './CVEvent.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVModuleBase } from './CVModuleBase.ts';
import { CVSDK } from './CVSDK.ts';
import { CVTools } from './CVTools.ts';
import { parse, parseObject } from './records.ts';
import { theSdk } from './theSdk.ts';

/** Redeems the codes that players type in, at the publisher's server. */
export class CVModuleCdk extends CVModuleBase {
  override init() {
    super.init();
    CVEventDispatcher.getInstance().addListener(CVConst.CMD_USE_CDKEY, 1, onCmdUseCdkey);
  }
}

function onCmdUseCdkey(event: CVEvent) {
  // Listeners further down the list no longer hear the command, so none of them answers it a
  // second time.
  event.stopImmediatePropagation();
  const { userId, cdkStr, channelId } = event.data;
  const url = CVConfig.getText('s_sdk_cdk_url');
  if (!url) {
    answer(0, [], '兑换失败');
    return;
  }
  // Missing values are sent as empty text, and signs such as `&` are escaped: `a&b=c` becomes
  // `a%26b%3Dc`.
  const query = Object.entries({
    userId,
    cdkStr,
    appId: CVConfig.getText('s_sdk_cdk_app_id'),
    channelId,
  }).map(([key, value]) => `${key}=${encodeURIComponent(String(value ?? ''))}`);
  CVSDK.console.log('CVModuleCdk.requestUseCdk', url);
  CVTools.httpGet({
    url: `${url}?${query.join('&')}`,
    timeoutMillisecond: CVConfig.getNumber('i_net_timeout'),
    success: onReply,
    fail: () => answer(0, [], '请求超时'),
  });
}

function onReply(text: string) {
  // Some servers write the list between quotes, which is no JSON.
  const reply = parseObject(text) ?? parseObject(text.replace('"[', '[').replace(']"', ']')) ?? {};
  const { code, message } = reply;
  // `message` only counts if `data` is missing or null. An empty list in `data` stays empty.
  const rewards = rewardsIn(reply.data ?? message);
  // The server's own word for success is 0.
  const isFine = ['0', '1'].includes(String(code)) && rewards.length > 0;
  // A good code without a usable reward is a failure too.
  if (isFine) answer(1, rewards, '兑换成功');
  else answer(code, [], typeof message === 'string' && message ? message : '兑换失败');
}

function rewardsIn(value: unknown) {
  const list = typeof value === 'string' && value.startsWith('[') ? parse(value) : value;
  return CVTools.toArray(list).flatMap((entry) => {
    const { goodsid, count } = (entry ?? {}) as { goodsid?: unknown; count?: unknown };
    const reward = { goodsid: Number(goodsid), count: Number(count) };
    // A missing or unreadable number becomes NaN, which is not above 0, so that entry is dropped
    // and the others stay.
    return reward.goodsid > 0 && reward.count > 0 ? [reward] : [];
  });
}

/** The statistics get the server's own code. */
function answer(serverCode: unknown, data: object[], message: string) {
  const code = data.length > 0 ? 1 : 0;
  const sdk = theSdk.manager;
  // With rewards both hear 1. Without them the game hears 0 and the statistics hear, for example,
  // the server's "3".
  sdk.statisManager.reportOpenCdk(code || serverCode);
  sdk.response(CVConst.CMD_USE_CDKEY_RESULT, { code, data, message });
}
