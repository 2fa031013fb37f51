import { db } from '../core/db.ts';
import { Logger } from '../core/Logger.ts';
import { SDKBridge } from '../core/SDKBridge.ts';

type Data = Record<string, unknown>;

/** Commands that have other names or data in the SDK before this one. All others are the same. */
const REQUESTS: Record<string, ((data: Data) => [cmd: string, data: Data]) | undefined> = {
  '/c/setVersion': (data) => ['setVersion', data],
  '/c/useCdkey': (data) => ['/cdk/useCdkey', data],
  '/c/openPay': ({ payId, userData }) => ['/c/openPay', { payInfo: { payId }, userInfo: userData }],
  '/c/openAdv': ({ advId, userData }) => {
    const type = offerOf(userData)?.advType;
    return ['/adv/openAdv', { advId, type, userData }];
  },
};

/** For apps that have not got the present SDK yet. False if it could not be reached. */
export function sendToOlderSdk(cmd: string, data: Data): boolean {
  if (cmd === '/c/closeAdv') {
    Logger.error('关闭广告未接入..');
    return true;
  }
  return SDKBridge.sendToSdk(...(REQUESTS[cmd]?.(data) ?? ([cmd, data] as const)));
}

/** For which offer an advertisement was asked for. */
export function offerOf(userData: unknown) {
  const { advName = '' } = JSON.parse(String(userData)) as { advName?: string };
  return db.get_adv_db(advName);
}
