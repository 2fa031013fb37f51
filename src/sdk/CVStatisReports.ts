/*
 * Puts the game's start, payments, ads, cop requests and online time into rows of columns. Most
 * rows go to `_report`, where the subclass may hold them back or cache them; online time and the
 * closing of an ad go straight to `uploadToServerRightNow`. The ad methods all end in `reportAdv`,
 * which reads the CVAdvItem, so what one report notes in the item appears in the later ones. The
 * functions at the end read configuration and channel at each call, and a change therefore shows
 * in the next record.
 */
import type { CVAdvItem } from './CVAdvItem.ts';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import { theSdk } from './theSdk.ts';
import { CVTools } from './CVTools.ts';

/** Native ads have long titles, of which the beginning will do. */
const TITLE_LENGTH = 6;

/** What a record of an ad says besides the request itself. */
interface AdvColumns {
  channelName: string;
  type?: string | null;
  error: string;
  title: string;
  sdkAdvId: string;
  bannerSeconds: string;
}

/** Turns what happens into records with the columns that the statistics server expects. */
export abstract class CVStatisReports {
  /** Who plays, as the server shall see it. */
  protected channelInfoUuid = '';
  /**
   * In seconds, as `timeText` expects. The subclass sets it when the game starts.
   */
  protected gameStartTime = 0;
  private gameStartSourceMsg = '';

  protected abstract _report(typeid: string, updata: unknown[]): void;
  /** Past the cache, the closed types and the channel modules. */
  abstract uploadToServerRightNow(typeid: string, updata: unknown[]): void;

  /** How the player came to the game, as the channel tells it. @public */
  setGameStartSourceMsg(text: string) {
    // Has to be known before `reportGameStart` runs, which is the one that sends it.
    this.gameStartSourceMsg = text;
  }

  reportGameStart() {
    const { appName, osVersionMessage, equipmentModel, platformVersionMessage } = channel();
    // Does without `who()`, because the first column is the time of the start. The report itself
    // may come later, after the wait for the preparation flags.
    this._report(typeId(CVConst.STATIS_TYPE_BASE_INFO), [
      timeText(this.gameStartTime),
      this.channelInfoUuid,
      '',
      '',
      '',
      CVConfig.getText('s_game_name'),
      CVConfig.getText('s_sdk_cop_game_id'),
      appName,
      CVConfig.getText('s_sdk_cop_channel_id'),
      CVConfig.getText('s_sdk_cop_version'),
      osVersionMessage,
      'gameStart',
      '',
      CVConfig.getText('s_sdk_version'),
      equipmentModel,
      this.gameStartSourceMsg,
      platformVersionMessage,
    ]);
  }

  reportPayRequest() {
    // Product and amount are not known yet, so the amount is left empty, where `yuan` would give
    // 0.00.
    this.reportPayResult('', '', 'requestPay');
  }

  reportPaySuccess(product: string, cents?: number) {
    this.reportPayResult(product, yuan(cents), 'success');
  }

  /** @public */
  reportPayCancel(product: string, cents?: number) {
    this.reportPayResult(product, yuan(cents), 'cancel');
  }

  reportPayFail(product: string, cents?: number) {
    this.reportPayResult(product, yuan(cents), 'failed');
  }

  /**
   * Takes the amount as finished text. The methods that are given cents pass them through `yuan`
   * first.
   */
  reportPayResult(product: string, amount: string, result: string) {
    const { channelName } = channel();
    this._report(typeId(CVConst.STATIS_TYPE_PAY_INFO), [
      ...this.who(),
      channelName,
      product,
      amount,
      result,
      ...versions(),
    ]);
  }

  /** Before any channel module is known to show it. */
  reportAdvTotalRequest(item: CVAdvItem) {
    // Blanks out what the item may already carry. The type is `advType` here, while the other ad
    // reports use `showAdvType`.
    const nobody = { channelName: '', title: '', sdkAdvId: '' };
    this.reportAdv(item, 'totalAdvRequest', { ...nobody, type: item.advType });
  }

  reportAdvBranchRequest(item: CVAdvItem, channelName: string, sdkAdvId: string) {
    // Noted in the item, because the reports of loading, showing, clicking and closing are handed
    // no names and read them from there. A further branch request replaces them.
    item.statisChannelName = channelName;
    item.statisSdkAdvId = sdkAdvId;
    this.reportAdv(item, 'branchAdvRequest', { title: '' });
  }

  reportAdvLoadAdvRequest(item: CVAdvItem) {
    this.reportAdv(item, 'loadAdvRequest');
  }

  reportAdvLoadAdvSuccess(item: CVAdvItem) {
    this.reportAdv(item, 'loadAdvSuccess');
  }

  reportAdvLoadAdvFailed(item: CVAdvItem, error: string) {
    this.reportAdv(item, 'loadAdvFailed', { error });
  }

  reportAdvSuccess(item: CVAdvItem, nativeTitle = item.statisNativeAdTitle) {
    // A given title is kept for the reports that follow. If it is left out, the default writes
    // back the one the item already has.
    item.statisNativeAdTitle = nativeTitle;
    this.reportAdv(item, 'success');
  }

  reportAdvPlayStart(item: CVAdvItem) {
    this.reportAdv(item, 'playStart');
  }

  reportAdvPlayCompletion(item: CVAdvItem) {
    this.reportAdv(item, 'playCompletion');
  }

  reportAdvClicked(item: CVAdvItem) {
    this.reportAdv(item, 'clicked');
  }

  reportAdvFail(item: CVAdvItem, error: string) {
    this.reportAdv(item, 'failed', { error });
  }

  reportAdvClose(item: CVAdvItem, bannerSeconds: string) {
    this.reportAdv(item, 'hide', { bannerSeconds });
  }

  reportCopSuccess() {
    this.reportCop('success', '');
  }

  reportCopFail(error: string) {
    // The server knows it by this word.
    this.reportCop('filed', error);
  }

  reportOnlineTime(seconds: number) {
    const start = timeText(this.gameStartTime);
    // The first column is the time of the report and the fourth that of the game's start. The
    // seconds cover the last span of play, not everything since the start.
    const columns = [...this.who(), start, seconds, ...versions()];
    this.uploadToServerRightNow(typeId(CVConst.STATIS_TYPE_ONLINE_TIME), columns);
  }

  private reportAdv(item: CVAdvItem, result: string, other: Partial<AdvColumns> = {}) {
    // `other` is spread last, so its entries win over those of the item, even when they are empty
    // texts.
    const ad: AdvColumns = {
      channelName: item.statisChannelName,
      type: item.showAdvType,
      error: '',
      title: item.statisNativeAdTitle,
      sdkAdvId: item.statisSdkAdvId,
      bannerSeconds: '',
      ...other,
    };
    // The order is what gives these columns their meaning. The title is shortened in the row
    // alone; the item keeps it whole.
    const columns = [
      ...this.who(),
      ad.channelName,
      ad.type,
      result,
      ad.error,
      ...versions(),
      item.advGroupId,
      item.advId,
      item.tag,
      ad.title.slice(0, TITLE_LENGTH),
      ad.sdkAdvId,
      ad.bannerSeconds,
    ];
    const typeid = typeId(CVConst.STATIS_TYPE_ADV_INFO);
    // The closing report, which is the one that carries banner seconds, takes the direct way.
    if (result === 'hide') this.uploadToServerRightNow(typeid, columns);
    else this._report(typeid, columns);
  }

  private reportCop(result: string, error: string) {
    const columns = [...this.who(), 'coprequest', result, ...versions(), error, ''];
    this._report(typeId(CVConst.STATIS_TYPE_COP_REQUEST), columns);
  }

  /** What nearly every record begins with. */
  protected who() {
    // The time is that of building the row, so a record that waits in the cache keeps the moment
    // at which it happened. The empty third column counts as well: a record's own values begin at
    // index 3.
    return [timeText(CVTools.time()), this.channelInfoUuid, ''];
  }
}

/** What the server calls a type of record. The remote configuration may change the first part. */
export function typeId(type: string) {
  // With the prefix 61, type 8 becomes 61-8. An empty type gives 61-, by which the subclass finds
  // the prefix again.
  return `${CVConfig.getText('s_sdk_tallyhub_server_type_id')}-${type}`;
}

export function channel() {
  // `theSdk.manager` is assigned once the manager's constructor has returned, and the statistics
  // are created inside that constructor. Their own constructors and field initialisers therefore
  // cannot call this yet.
  return theSdk.manager.channelInfo;
}

export function versions() {
  return [CVConfig.getText('s_sdk_cop_version'), CVConfig.getText('s_sdk_version')];
}

function timeText(seconds: number) {
  // Date counts in milliseconds, the SDK's clock in seconds.
  return CVTools.formatDate(new Date(seconds * 1000), 'yyyy-MM-dd HH:mm:ss');
}

function yuan(cents = 0) {
  // 600 cents become 6.00, and a missing amount becomes 0.00.
  return (cents / 100).toFixed(2);
}
