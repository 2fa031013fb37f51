import type { Id } from '../core/BASE_MSG.ts';
import { cop_db, hotfixCop } from '../core/cop_db.ts';
import { db } from '../core/db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import { Logger } from '../core/Logger.ts';
import { Timer } from '../core/Timer.ts';
import { mPay, type OpenPay } from '../economy/mPay.ts';
import type { Texture } from '../engine/nodes.ts';
import { guard } from '../engine/guard.ts';
import { applyChannelInfo, type BaseChannelInfo, type ChannelInfo } from './channelInfo.ts';
import { ChannelRequests, recording } from './ChannelRequests.ts';
import { mgrNative } from '../core/mgrNative.ts';
import { service } from '../core/Services.ts';
import { type Answer, answersFor, isFine, unpack } from './sdkAnswers.ts';
import { SDKBridge } from '../core/SDKBridge.ts';
import { send } from './send.ts';
import { isTestBuild, testChannel } from './testChannel.ts';

type PayCallback = Parameters<OpenPay>[2];

/** In seconds. Longer recordings are not offered for sharing. */
const LONGEST_RECORD = 180;
/**
 * Seconds after which the player sees that a payment is on its way, and for how many she sees it. Then she plays
 * on, and the payment may still come.
 */
const QUICK = 0.5;
const PATIENCE = 10;
const LATE = '付款还在路上，到了就给你';
/** Seconds after which the game starts without knowing its channel. The SDK of an app may never answer. */
const LONGEST_START = 10;

/**
 * The game's side of its channel: who the channel is, and everything that the game asks of it. What comes
 * back is read in `sdkAnswers.ts`, and told as messages.
 */
export class mgrSdk extends ChannelRequests {
  /** In seconds. Shorter recordings are not worth sharing. */
  static readonly min_record_time = 3;

  /** The channel has described itself, and its remote values hold. The start waits for that. */
  static isChnResult = false;
  /** The remote values as they came, for developers. */
  static COP_INFO = '';
  static baseChannelInfo?: BaseChannelInfo;
  static h5_channel = '';
  static findmeImageUrl = '';
  /** What the channel wants players to know before they buy anything for money. */
  static payNotice = '';
  static cvsdkVersion = '0';
  static packageVersion = '0';
  static uuid = '0';
  /** 1 for players who follow the game's official account, else 2. */
  static followState = 2;
  static isInstallShortcutHasPrompt = false;
  static isUserLogin = false;

  /** What the updater of native apps has laid over the game. It says so here. */
  static patchInfo = { VERSION: '', P_ID: '', APP: '', CHANNEL: '' };

  private static hasManagers = false;
  private static readonly waiting: (() => void)[] = [];
  private static payments: { payId: Id; callback: PayCallback }[] = [];
  private static lastShare?: { userData: unknown; time: number };
  private static recordingSince?: number;
  private static recordedTime = 0;

  /** The game calls it once, when it can talk to the channel and before anything has loaded. */
  static init() {
    if (testChannel.DEBUG_MODE) Logger.error('SDK debug开启，如果了解请忽略。');
    for (const [cmd, hear] of Object.entries(answersFor(this))) {
      SDKBridge.registerCmd<Answer | undefined>(cmd, (answer) => {
        if (answer?.notice) Global.sendMsg('UI_SHOW_TIP', answer.notice);
        hear(answer as never);
      });
    }
    Global.registerListeners(this, { BASE_MGR_LOADED: this.onManagersLoaded });
    mPay.openPay = (...purchase) => this.openPay(...purchase);
    if (mgrNative.app) mgrNative.app.onBackPressed = () => this.exitGame();
    this.getBaseChannelInfo();
  }

  /** The channel answers with all that it is. Test builds may bring that along. */
  static setVersion(testChannelInfo?: ChannelInfo) {
    if (testChannelInfo && isTestBuild()) {
      this.onChannelInfoResult_V6(testChannelInfo);
      return;
    }
    const { VERSION, P_ID, APP, CHANNEL } = this.patchInfo;
    send('/c/setVersion', {
      patchGameVersion: VERSION,
      patchPid: P_ID,
      patchApp: APP,
      patchChannel: CHANNEL,
    });
    Timer.callLater(LONGEST_START, () => (this.isChnResult = true));
  }

  static onChannelInfoResult_V6(info?: ChannelInfo) {
    if (info) guard(() => applyChannelInfo(info, this));
    // Whatever was wrong with it, the game can be played.
    this.isChnResult = true;
  }

  static hotfixCop_V6(copText: string) {
    this.COP_INFO = copText;
    const remote = hotfixCop(copText);
    if (remote) Global.sendMsg('SDK_COP_CHANGED', remote);
  }

  /** A single value of a remote list, by its name in `sub_cop`. */
  static getSubCop(subCopKey: string): number | undefined {
    const row = db.get_sub_cop(subCopKey);
    const list = row && (cop_db as Record<string, unknown>)[row.copKey];
    return Array.isArray(list) ? list[row?.idx ?? 0] : 0;
  }

  static get gameName() {
    return this.baseChannelInfo?.gameName ?? '';
  }

  static get licenceInfo() {
    return this.baseChannelInfo?.licenceInfo ?? '';
  }

  static get isUrlNotice() {
    return cop_db.url_notice !== '';
  }

  /** @public */
  static openUrlNotice() {
    if (this.isUrlNotice) this.openWebView(cop_db.url_notice);
  }

  // Gifts and goods may come before there is a bag to put them into.

  static tryAddItem(itemId: Id, count: number, reason: string) {
    this.whenLoaded(() => Global.sendMsg('SDK_ADD_ITEM', { itemId, count, reason }));
  }

  static whenLoaded(run: () => void) {
    if (this.hasManagers) run();
    else this.waiting.push(run);
  }

  private static onManagersLoaded() {
    this.hasManagers = true;
    service('mgrName')?.setUid(this.uuid);
    for (const run of this.waiting.splice(0)) run();
  }

  // Paying, sharing, redeeming, leaving

  /** The callback hears of each "pending", and then once how it ended. */
  static openPay(payCode: number, payId: Id, callback: PayCallback, reason?: string) {
    const payment = { payId, callback };
    this.payments.push(payment);
    const isOpen = () => this.payments.includes(payment);
    Timer.callLater(QUICK, () => {
      if (!isOpen()) return;
      service('Director')?.showWait('pay');
      Timer.callLater(PATIENCE, () => {
        service('Director')?.hideWait('pay');
        if (isOpen()) Global.sendMsg('UI_SHOW_TIP', LATE);
      });
    });
    const userData = JSON.stringify({ payId, reason });
    send('/c/openPay', { payId: payCode, userData });
  }

  /** An answer belongs to the first open payment for the same goods. Repeated ones find none. */
  static settlePayment(answer: Answer) {
    const { payId } = unpack(answer.userData ?? answer.userInfo) as { payId?: Id };
    const payment = this.payments.find((open) => open.payId === payId);
    if (!payment) {
      Logger.warn('mgrSdk.settlePayment: nobody waits for it', answer);
      return;
    }
    service('Director')?.hideWait('pay');
    const isPending = Number(answer.code) === 2;
    if (!isPending) this.payments = this.payments.filter((open) => open !== payment);
    payment.callback(isFine(answer), answer.msg ?? '', isPending);
  }

  static share(userData: unknown = 'none') {
    this.lastShare = { userData, time: Timer.time };
    const empty = { title: '', content: '', imagePath: '', url: '' };
    const shared = JSON.stringify(this.lastShare);
    send('/c/openShare', { ...empty, userData: shared });
  }

  static settleShare(answer: Answer) {
    const share = this.lastShare;
    this.lastShare = undefined;
    if (share) {
      Global.sendMsg(isFine(answer) ? 'SDK_SHARE_SUC' : 'SDK_SHARE_FAIL', share.userData);
    }
  }

  static sendCDK(code: string) {
    if (!code) {
      Global.sendMsg('UI_SHOW_TIP', '请输入兑换码!');
      return;
    }
    const request = { userId: this.uuid, cdkStr: code, channelId: '0' };
    send('/c/useCdkey', request);
  }

  static exitGame() {
    if (cop_db.isThirdExit) send('/c/exitGame');
    else Global.sendMsg('SDK_EXIT_GAME');
  }

  /** Lays the channel's button over the game, at a point of the page. */
  static openCrossRecommend(left: number, top: number, typeId = 0) {
    if (!cop_db.isSupportRecommendationBtn) return;
    send('/c/openRecommendation', { typeId, style: { left, top } });
  }

  static get isInstallShortcut() {
    return FileRecord.getData('RecordShortcut') !== undefined;
  }

  /** @public */
  static hasAddGameToMyFavorite() {
    return FileRecord.getData('RecordAddGame') !== undefined;
  }

  // Recording the screen: the channel does it, and has the film.

  static startRecordVideo() {
    if (!cop_db.isSupportRecordShare) return;
    this.stopRecordVideo();
    this.recordingSince = Timer.time;
    send('/c/recorderGameVideo', recording('start'));
  }

  /** @public */
  static tryStartRecord() {
    this.startRecordVideo();
  }

  static stopRecordVideo() {
    if (!this.isVideoRecording || this.recordingSince === undefined) return;
    this.recordedTime = Timer.time - this.recordingSince;
    this.recordingSince = undefined;
    send('/c/recorderGameVideo', recording('stop'));
  }

  static get isVideoRecording() {
    return cop_db.isSupportRecordShare && this.recordingSince !== undefined;
  }

  static get isVideoAutoRecordable() {
    return cop_db.isSupportRecordShare && !this.isVideoRecording;
  }

  /** @public */
  static get isVideoShareable() {
    return this.isVideoAutoRecordable && this.recordedTime > this.min_record_time;
  }

  static clearShareVideo() {
    this.recordedTime = 0;
  }

  static loseRecording() {
    this.recordingSince = undefined;
    this.clearShareVideo();
  }

  /** @public */
  static resetRecordState() {
    this.stopRecordVideo();
    this.clearShareVideo();
  }

  static shareVideo(userData: unknown = '') {
    if (this.isVideoRecording) return;
    if (this.recordedTime > this.min_record_time) send('/c/shareGameVideo', { userData });
    else Global.sendMsg('UI_SHOW_TIP', '视频分享失败');
  }

  /** There is a last recording, neither too short nor too long, and no lesson that it would disturb. */
  static get isRecordWorthSharing() {
    const { recordedTime } = this;
    const isWorthIt = recordedTime >= this.min_record_time && recordedTime < LONGEST_RECORD;
    return isWorthIt && !this.isVideoRecording && !Global.isGuiding;
  }

  /** Offers to share the last recording, if that is worth a look. Then, or at once, the game goes on. */
  static showVideoRecordDialog(
    picture: string | Texture | undefined,
    scaleY: number,
    onClose: () => void,
  ) {
    const context = { texture2d: picture, tScaleY: scaleY, fOnClose: onClose };
    const open = () => service('Director')?.openPanel('PanelVideoRecordDialog', context);
    if (!this.isRecordWorthSharing || !open()) onClose();
  }
}
