import type { AdvRequest } from '../core/BASE_MSG.ts';
import { cop_db } from '../core/cop_db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import { isNodeVaild } from '../core/isNodeVaild.ts';
import { Logger } from '../core/Logger.ts';
import { Timer } from '../core/Timer.ts';
import { GameStatistics } from '../economy/GameStatistics.ts';
import { Clock } from '../engine/Clock.ts';
import { guard } from '../engine/guard.ts';
import { AdvOffers, type AdvRow, type Valid } from './AdvOffers.ts';
import { type NativeAnswer, NativeAdv } from './NativeAdv.ts';
import { keptVideos } from './keptVideos.ts';
import { service } from '../core/Services.ts';
import { type Answer, isFine, unpack } from './sdkAnswers.ts';
import { SDKBridge } from '../core/SDKBridge.ts';
import { send } from './send.ts';
import { testChannel } from './testChannel.ts';

/** Seconds of play after which a video counts as failed. No video is that long. */
const PATIENCE = 120;
/** Seconds within which a video begins, if it comes at all. */
const LOADING = 10;

/** A video was offered, and then taken. */
const OFFERED = 1;
const TAKEN = 2;

/** For `video_failed_retry_mode`: whether the question for another try shows that it is a video. */
const RETRY = { 1: true, 2: false } as Record<number, boolean | undefined>;

const COMING = '视频马上就来';
const YOURS = '视频看完啦，奖励归你啦！';

/** Gives the player what she has watched a video for. False if it is too late for that. */
export type Pay = () => boolean | void;

/** What a screen has asked for. */
interface Request extends AdvRequest {
  pay?(): void;
}

const tip = (text: string) => Global.sendMsg('UI_SHOW_TIP', text);

/**
 * Every "watch a video and get it" goes through here: a screen calls `watch`, and says what the player gets.
 * ADV_SHOW_SUC tells all others afterwards, so that none of them shows an old price.
 */
export class mgrAdv extends AdvOffers {
  private static serial = 0;
  /** Requests that the channel may answer still, late answers included. */
  private static readonly asked = new Map<unknown, Request>();
  /** Videos for which a screen still waits, and since when, in seconds of play. */
  private static readonly awaited = new Map<Request, number>();
  private static readonly afterwards: (() => void)[] = [];
  private static bSoundPaused = false;

  /** The game calls it once, when the record and the tables are there. */
  static init() {
    if (testChannel.DEBUG_MODE) Logger.error('广告debug开启，如果了解请忽略。');
    const answers: Record<string, (answer: never) => void> = {
      '/c/openAdvResult': (answer: Answer) => this.onOpenAdvResult(answer),
      '/c/openNativeAdvResult': (answer: NativeAnswer) => NativeAdv.show(answer),
      '/c/clickAdvResult': (answer: Answer) => this.onClicked(answer),
      '/c/clickNativeAdvResult': () => Logger.warn('这个消息好像没有作用'),
      '/c/advValidCountResult': (valid?: Valid) => this.onAdvVoidCount_V6(valid),
      '/adv/advShowResult': (answer: Answer) => this.onAdvShowResult(answer),
    };
    for (const [cmd, hear] of Object.entries(answers)) SDKBridge.registerCmd(cmd, hear);
    this.loadRecord();
    Global.registerListeners(this, { DAILY_SWITCH_ACTIVE: this.resetAllCount });
    addEventListener('pointerup', () => this.onTouch());
  }

  /**
   * Asks for an advertisement; false if there is none now. ADV_SHOW_SUC or ADV_SHOW_FAIL answers, with
   * these parameters. With `force` it is shown whatever limits and rests say, and with `wait` a screen
   * covers the time until then.
   */
  static dispatchAdv(advName: string, params: unknown = null, force = false, wait = false) {
    return this.request({ advName, params }, force, wait);
  }

  /**
   * Asks for a video like `dispatchAdv`. `pay` runs once for each that was watched, also if the player has
   * closed the screen by then. If it gives back false, the moment for it has passed: the video is kept, and the
   * next of that name costs none. A caller who asks for the same video while it loads takes it over.
   */
  static watch(advName: string, params: unknown, pay: Pay, force = true): boolean {
    const screen = service('Director')?.getLayer().top;
    const payAndTell = () => {
      const { age } = FileRecord;
      if (pay() === false) {
        keptVideos.add(advName);
        tip(`视频没有白看，下次「${this.getAdvDb(advName)?.desc}」免费！`);
        return;
      }
      // On another screen the player sees nothing of what she got. Perhaps there was nothing left to give.
      if (isNodeVaild(screen) || FileRecord.age === age) return;
      if (!service('mgrTip')?.isShowingGotItem()) tip(YOURS);
    };
    const request = { advName, params, pay: payAndTell };
    if (!keptVideos.take(advName)) return this.request(request, force);
    payAndTell();
    Global.sendMsg('ADV_SHOW_SUC', request);
    return true;
  }

  static readonly setNativeUi = NativeAdv.setNativeUi.bind(NativeAdv);

  /** Every panel says so once when it shows an offer. */
  static statisVideoShow(advName: string) {
    const row = this.getAdvDb(advName);
    if (row) report(row, OFFERED);
  }

  /**
   * Runs at once, or when no screen waits for a video any longer. Closed screens are destroyed by it: one that
   * has asked for a video must still be there to give what it promised.
   */
  static afterVideos(run: () => void) {
    if (this.awaited.size === 0) run();
    else this.afterwards.push(run);
  }

  /**
   * The player would rather go on without a video. While one that she has asked for may still begin, she is
   * told so, and stays. Later a tap shows that she is not watching any: it was lost on the way.
   */
  static goWithout(goOn: () => void) {
    if (this.isOneComing) tip(COMING);
    else goOn();
  }

  static closeAdv(advName: string) {
    Logger.log('关闭广告', advName);
    const row = this.getAdvDb(advName);
    if (!row) return;
    if (row.advType === 'banner') {
      NativeAdv.hideBanner();
      this.closeNativeAdv(advName, false);
    }
    send('/c/closeAdv', { advId: row.advId, userData: JSON.stringify({ advName }) });
  }

  static closeNativeAdv(advName: string, byUser: boolean) {
    const row = this.getAdvDb(advName);
    if (!row) return;
    const userData = JSON.stringify({ advName });
    send('/c/closeNativeAdv', { advId: row.advId, closeType: byUser ? 1 : 0, userData });
  }

  /** The player has tapped the game's own picture of an advertisement. */
  static onNativeAdvClick(advName: string, userData: AdvRequest & { bClick?: boolean }) {
    const row = this.getAdvDb(advName);
    if (!row) return;
    userData.bClick = true;
    const { advId, tag } = row;
    send('/c/clickNativeAdv', { advId, userData: JSON.stringify(userData), tag });
  }

  /** A player who has paid for it sees no advertisements, and gets what they promise. */
  static get isNoAds() {
    return FileRecord.getData<boolean>('KEY_NO_ADS') === true;
  }

  /** @public */
  static setNoAds() {
    FileRecord.setData('KEY_NO_ADS', true);
  }

  private static request(request: Request, force: boolean, wait = false): boolean {
    const { advName } = request;
    const row = this.getAdvDb(advName);
    if (!row) return false;
    const isVideo = row.advType === 'video';
    if (!force && !this.isAllowed(row)) {
      if (isVideo) tip('现在没有视频可以看，等会儿再来吧');
      return false;
    }
    const earlier = isVideo && this.findSame(request);
    if (earlier && this.isComing(earlier)) {
      earlier.pay = request.pay ?? earlier.pay;
      tip(COMING);
      return true;
    }
    // A tap shows that the player is not watching it: it was lost on the way.
    if (earlier) this.awaited.delete(earlier);

    if (row.pauseSound && service('mgrSound')?.musicEnabled) {
      this.bSoundPaused = true;
      service('mgrSound')?.pauseSound();
    }
    if (isVideo) tip('看完视频可以获得奖励哟!');
    this.updateCdByType(advName);
    report(row, TAKEN);
    if (wait) NativeAdv.showLoading();
    this.ask(row, request);
    return true;
  }

  private static findSame(request: Request) {
    const text = JSON.stringify(request);
    return [...this.awaited.keys()].find((awaited) => JSON.stringify(awaited) === text);
  }

  /** Over a video the game feels no finger, so the one that it has waited for was lost: no need for silence. */
  private static onTouch() {
    if (this.awaited.size && !this.isOneComing) this.resumeSound();
  }

  private static get isOneComing() {
    return [...this.awaited.keys()].some((request) => this.isComing(request));
  }

  /** It may still begin. */
  private static isComing(request: Request) {
    return Clock.now - (this.awaited.get(request) ?? -Infinity) < LOADING;
  }

  private static ask(row: AdvRow, request: Request) {
    const serial = ++this.serial;
    this.asked.set(serial, request);
    if (row.advType === 'video') {
      this.awaited.set(request, Clock.now);
      Timer.callLater(PATIENCE, () => this.giveUp(request));
      Global.sendMsg('SDK_VIDEO_VISIBLE', true);
    } else if (row.pauseSound) {
      // Without an answer the game would stay silent.
      Timer.callLater(PATIENCE, () => this.asked.has(serial) && this.resumeSound());
    }
    if (row.advType === 'banner') {
      NativeAdv.showBanner(request);
      if (Global.H5_TEST) service('DebugBanner')?.show();
    }

    const userData = JSON.stringify({ ...request, serial });
    if (this.isNoAds) {
      const answer = { code: 1, msg: 'no ads.', userData };
      Timer.callLater(0.1, () => this.onOpenAdvResult(answer));
    } else {
      send('/c/openAdv', { advId: row.advId, userData, tag: row.tag });
    }
  }

  private static onOpenAdvResult(answer: Answer) {
    const { serial } = unpack(answer.userData) as { serial?: number };
    const request = this.asked.get(serial);
    const row = request && this.getAdvDb(request.advName);
    if (!row) {
      Logger.log('mgrAdv: nobody has asked for it, or it was answered before', answer);
      return;
    }
    // Below 0 the channel says why there was none.
    const isFailure = Number(answer.code) <= 0;
    if (!isFine(answer) && !isFailure) {
      Logger.log('广告未知code:', answer.code);
      return;
    }
    this.asked.delete(serial);
    this.resumeSound();
    if (isFailure) this.fail(row, request, answer.msg);
    else this.succeed(row, request);
  }

  /** The SDK before this one has a single answer for all that happens to an advertisement. */
  private static onAdvShowResult(answer: Answer) {
    const code = Number(answer.code);
    if (code === 0 || code === 1) this.onOpenAdvResult(answer);
    else if (code === 5) this.onClicked({ ...answer, code: 1 });
    else if (![2, 3, 4, 6, 7].includes(code)) Logger.log('adv unkown code:', answer.code);
  }

  private static succeed(row: AdvRow, request: Request) {
    this.addCount(row.advName);
    this.startRest(row.advName);
    this.awaited.delete(request);
    if (row.advType === 'video') Global.sendMsg('SDK_VIDEO_VISIBLE', false);
    if (request.pay) guard(request.pay);
    Global.sendMsg('ADV_SHOW_SUC', request);
    this.letGo();
  }

  private static fail(row: AdvRow, request: Request, msg?: string) {
    if (row.advType !== 'video') {
      Global.sendMsg('ADV_SHOW_FAIL', request);
      return;
    }
    const bShowAd = RETRY[cop_db.video_failed_retry_mode];
    if (bShowAd === undefined || !this.awaited.has(request)) {
      this.giveUp(request, msg);
      return;
    }
    const cancelCallBack = () => this.giveUp(request, msg);
    const sureCallback = () => {
      if (this.awaited.delete(request)) this.request({ ...request }, true);
    };
    const context = { bShowAd, cancelCallBack, sureCallback, fOnClose: cancelCallBack };
    if (!service('Director')?.openPanel('PanelAdRetryDialog', context)) cancelCallBack();
  }

  /** There will be no video. The screen that waits for it hears ADV_SHOW_FAIL, and the player sees why. */
  private static giveUp(request: Request, msg?: string) {
    if (!this.awaited.delete(request)) return;
    this.resumeSound();
    Global.sendMsg('ADV_SHOW_FAIL', request);
    Global.sendMsg('SDK_VIDEO_VISIBLE', false);
    tip(msg || '视频没有放完，这次没有奖励哦');
    this.letGo();
  }

  private static letGo() {
    if (this.awaited.size === 0) for (const run of this.afterwards.splice(0)) guard(run);
  }

  private static resumeSound() {
    if (!this.bSoundPaused) return;
    this.bSoundPaused = false;
    service('mgrSound')?.resumeSound();
  }

  private static onClicked(answer: Answer) {
    const request = NativeAdv.read(answer.userData);
    if (isFine(answer) && request) Global.sendMsg('ADV_CLICK_SUC', request);
  }
}

function report({ tag }: AdvRow, state: number) {
  if (tag) GameStatistics.statisVideoPointEvent(tag, state);
}
