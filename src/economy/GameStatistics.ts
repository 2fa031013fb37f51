import { SDKBridge } from '../core/SDKBridge.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import { Logger } from '../core/Logger.ts';
import { service } from '../core/Services.ts';

declare module '../core/Services.ts' {
  interface Services {
    GameStatistics: typeof GameStatistics;
  }
}

type Value = string | number;

/**
 * Tells the publisher what players do. Each event is a flat list whose length and order the SDK knows;
 * it ends with whether the player is still in the tutorial.
 */
export class GameStatistics {
  static enable = true;
  /** Testers may see each event as it is told. */
  static shown = false;
  private static onceEventId: Record<Value, 1> = {};
  /** How often each event was posted, for testers. */
  private static readonly posted: Record<string, number> = {};

  static init() {
    this.onceEventId = FileRecord.getData('key_statistics') ?? {};
  }

  static saveData() {
    FileRecord.setData('key_statistics', this.onceEventId);
  }

  static postTallyhub(event: Value[]) {
    if (!this.enable) return;
    Logger.log('mgrSdk:postTallyhub(data)', event);
    SDKBridge.sendToSdk('/c/postTallyhub', event);
    if (this.shown) Global.sendMsg('UI_SHOW_TIP', event.join(' '));
    if (!Global.H5_TEST) return;
    const key = event.join('-');
    this.posted[key] = (this.posted[key] ?? 0) + 1;
  }

  /** The SDK measures the time until the end of the same name. */
  static statisOnStageStart(stageName: Value, value: Value = 0) {
    Logger.log('mgrSdk:statisOnStageStart(stageName)', stageName);
    this.post('levelStart', stageName, value);
  }

  static statisOnStageEnd(stageName: Value, a: Value = 0, b: Value = 0) {
    Logger.log('mgrSdk:statisOnStageEnd(stageName)', stageName, a, b);
    this.post('levelComplete', stageName, a, b, 0, 0, 0, 0, 0);
  }

  static statisOnAddItemAmount(itemId: Value, amount: number, reasonIndex: number) {
    this.post('coinChange', itemId, 1, amount, reasonIndex);
  }

  static statisOnSubItemAmount(itemId: Value, amount: number, reasonIndex: number) {
    this.post('coinChange', itemId, 0, amount, reasonIndex);
  }

  static statisOnItemBought(id: Value, count: number, extra: Value = 0) {
    this.post('itemBuy', id, Math.abs(count), extra);
  }

  /** @public */
  static statisOnBuyAction(a: Value, b: Value, c: Value) {
    this.post('buyAction', a, b, c);
  }

  static statisCommonEvent(eventId: Value, a: Value = 0, b: Value = 0) {
    this.post('commonEvent', eventId, a, b);
  }

  /** Once in the life of this player. @public */
  static statisCommonEventOnce(eventId: Value) {
    if (this.onceEventId[eventId]) return;
    this.onceEventId[eventId] = 1;
    this.saveData();
    this.statisCommonEvent(eventId);
  }

  /** State 1: a video was offered, 2: the player wants it. */
  static statisVideoPointEvent(tag: Value, state: number) {
    Logger.log(`视频埋点统计   视频id：${tag}   视频状态：${state}`);
    // The channel gets the tag as the tables have it. Everything else is text.
    this.postTallyhub(['videoPointEvent', tag, String(state), this.guideFlag]);
  }

  static logAllData() {
    Logger.log('--- statistics start ---');
    for (const key of Object.keys(this.posted).sort()) {
      Logger.log(`[${key}] [${this.posted[key]}]`);
    }
    Logger.log('--- statistics end ---');
  }

  private static get guideFlag() {
    const guide = service('mgrGuide');
    return guide?.isAllGuideFinished() && !guide.isGuiding() ? '0' : '1';
  }

  private static post(name: string, ...values: Value[]) {
    this.postTallyhub([name, ...values.map(String), this.guideFlag]);
  }
}
