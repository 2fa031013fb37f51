/*
 * Follows an ad from loading to its end and turns what modules report into answers, statistics and
 * counts. The onAdv methods hand their stage to onAdvLifeCycle(), which lets it through once per
 * attempt and picks what follows. Where a request is decided, responseOpenAdvResult() ends it,
 * counts a success and tells the game. A video is answered when it is closed or clicked, other ads
 * as soon as they are shown. An item that a newer request has replaced gets no more answers,
 * though its stages are still reported.
 */
import { kindOf } from './advKinds.ts';
import { AdvLifeCycle, type CVAdvItem } from './CVAdvItem.ts';
import { CVAdvLimits } from './CVAdvLimits.ts';
import { CVAdvTrimErrorManager } from './CVAdvTrimErrorManager.ts';
import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVSDK } from './CVSDK.ts';
import { theSdk } from './theSdk.ts';
import { CVTools } from './CVTools.ts';

/** Seconds after which a video is over in any case: the news of its end may have been lost. */
const LONGEST_VIDEO = 300;

/**
 * What channel modules tell of the ads they show, and what becomes of it: one answer to the game for
 * each request, records for the statistics, and a count of the ads really seen.
 */
export class CVAdvStages {
  protected readonly limits = new CVAdvLimits();
  /** The latest request of each ad id. */
  protected readonly playingAdvItems = new Map<string, CVAdvItem>();
  /** The banner on the screen, and since when the player sees it. */
  protected banner?: { item: CVAdvItem; since: number };

  /** @public */
  onAdvLoad(item: CVAdvItem, message?: string) {
    this.onAdvLifeCycle(item, AdvLifeCycle.loading, message);
  }

  /** @public */
  onAdvReady(item: CVAdvItem, message?: string) {
    this.onAdvLifeCycle(item, AdvLifeCycle.ready, message);
  }

  /** @public */
  onAdvShow(item: CVAdvItem, message?: string, nativeTitle = '') {
    item.statisNativeAdTitle = nativeTitle;
    this.onAdvLifeCycle(item, AdvLifeCycle.show, message);
  }

  /** @public */
  onAdvClicked(item: CVAdvItem, message?: string) {
    this.onAdvLifeCycle(item, AdvLifeCycle.clicked, message);
  }

  /** @public */
  onAdvClose(item: CVAdvItem, message?: string) {
    this.onAdvLifeCycle(item, AdvLifeCycle.close, message);
  }

  onAdvFailed(item: CVAdvItem, message?: string, error?: Payload) {
    this.onAdvLifeCycle(item, AdvLifeCycle.failed, message, error);
  }

  onAdvTimeout(item: CVAdvItem, message?: string) {
    this.onAdvLifeCycle(item, AdvLifeCycle.timeout, message);
  }

  /** One module could not show it: perhaps another one can. */
  showNextAdv(item: CVAdvItem, message?: string, error?: Payload) {
    if (item.bOpenAdvResultResponsed) {
      CVSDK.console.log('CVAdvManager.showNextAdv /c/openAdvResult alredy responsed');
      return;
    }
    // The next module starts over: stages that the first one reported would otherwise be skipped
    // as repeats. The timer is not started anew, so the attempts share one.
    item.lifeCycleLog.clear();
    const kind = kindOf(item.advType);
    if (!kind) {
      CVSDK.console.warn(`CVAdvManager.showNextAdv unknown advType! advId=[${item.advId}]`);
    }
    const isTaken = kind && CVEventDispatcher.getInstance().dispatch(kind.show, item);
    if (!isTaken) this.onAdvFailed(item, message, error);
  }

  responseOpenAdvResult(code: number, message: string, item: CVAdvItem) {
    if (!this.isCurrent(item, 'responseOpenAdvResult')) return;
    // This and the next line come before the check for an earlier answer: a video that starts
    // after its click was answered has set the long timer again, and its close must still stop it.
    item.stopTimeoutTimer();
    item.bRequesting = false;
    if (item.bOpenAdvResultResponsed) {
      CVSDK.console.log('CVAdvManager.responseOpenAdvResult /c/openAdvResult alredy responsed');
      return;
    }
    item.bOpenAdvResultResponsed = true;
    // A success counts for the type that was asked for, even if the module showed another kind. It
    // is counted before the answer goes out, so a request made in response already meets the new
    // wait.
    if (code === 1 && item.advType) this.limits.count(item.advType);
    const { advId, userData } = item;
    const msg = message || CVConst.ADV_FAIL_TIP_NOAD;
    const answer = { code, msg, advId, userData };
    theSdk.manager.response(CVConst.CMD_OPEN_ADV_RESULT, answer);
  }

  responseClickAdvResult(code: number, msg: string, item: CVAdvItem) {
    if (!this.isCurrent(item, 'responseClickAdvResult')) return;
    // The click has its own flag, because a clicked ad can owe two answers, one for the click and
    // one for the request.
    if (item.bClickAdvResultResponsed) {
      CVSDK.console.log('CVAdvManager.responseClickAdvResult /c/clickAdvResult alredy responsed');
      return;
    }
    item.bClickAdvResultResponsed = true;
    const { advId, userData } = item;
    const answer = { code, msg, advId, userData };
    theSdk.manager.response(CVConst.CMD_CLICK_ADV_RESULT, answer);
  }

  /** Counts the banner's seconds up to now. */
  protected reportBanner() {
    if (!this.banner) return;
    const { item, since } = this.banner;
    // Whole seconds: 12.4 become 12. The start time stays as it is, so the caller has to reset or
    // clear it.
    const seconds = String(Math.round(CVTools.time() - since));
    theSdk.manager.statisManager.reportAdvClose(item, seconds);
  }

  private onAdvLifeCycle(item: CVAdvItem, stage: AdvLifeCycle, message = '', error?: Payload) {
    const about = [item.advId, item.serialId, stage, AdvLifeCycle[stage]];
    if (item.lifeCycleLog.has(stage)) {
      CVSDK.console.log('CVAdvManager.onAdvLifeCycle lifeCycle已触发，跳过', ...about);
      return;
    }
    CVSDK.console.log('CVAdvManager.onAdvLifeCycle', ...about);
    // Noted before the work starts, so a repeat that comes in during it is skipped as well.
    item.lifeCycleLog.add(stage);

    const { statisManager } = theSdk.manager;
    // What the module says it shows decides here, not the type that was requested.
    const isVideo = item.showAdvType === 'video';
    switch (stage) {
      case AdvLifeCycle.loading:
        statisManager.reportAdvLoadAdvRequest(item);
        break;
      case AdvLifeCycle.ready:
        // A success is reported only after a load request, so the statistics get no success
        // without one.
        if (item.lifeCycleLog.has(AdvLifeCycle.loading))
          statisManager.reportAdvLoadAdvSuccess(item);
        break;
      case AdvLifeCycle.show:
        if (isVideo) this.onVideoStarted(item);
        else this.onShown(item, message);
        break;
      case AdvLifeCycle.clicked:
        this.onClicked(item, message, isVideo);
        break;
      case AdvLifeCycle.close:
        // Other ads had their answer when they were shown, so their closing changes nothing here.
        if (isVideo) this.onVideoClosed(item, message);
        break;
      case AdvLifeCycle.failed:
      case AdvLifeCycle.timeout:
        item.bFinished = isVideo;
        this.onMissed(item, message, error);
    }
  }

  private onVideoStarted(item: CVAdvItem) {
    // The wait for a module ends here; left running, it could end the video midway as a timeout.
    // There is no answer yet: the request stays open until a close, a click or a failure.
    item.stopTimeoutTimer();
    item.startimeoutTimer(LONGEST_VIDEO);
    theSdk.manager.statisManager.reportAdvPlayStart(item);
  }

  private onVideoClosed(item: CVAdvItem, message: string) {
    const { statisManager } = theSdk.manager;
    item.bFinished = true;
    // A close without a show before it is a failure, as no start was ever reported.
    if (item.lifeCycleLog.has(AdvLifeCycle.show)) {
      this.responseOpenAdvResult(1, message || '播放完成', item);
      statisManager.reportAdvSuccess(item);
      statisManager.reportAdvPlayCompletion(item);
    } else {
      const reason = message || '未播放完成';
      this.responseOpenAdvResult(0, reason, item);
      statisManager.reportAdvFail(item, reason);
    }
  }

  private onShown(item: CVAdvItem, message: string) {
    this.responseOpenAdvResult(1, message || '播放成功', item);
    theSdk.manager.statisManager.reportAdvSuccess(item);
    if (item.showAdvType === 'banner') this.banner = { item, since: CVTools.time() };
  }

  /** A player who clicks on a video has seen enough of it. */
  private onClicked(item: CVAdvItem, message: string, isVideo: boolean) {
    const { statisManager } = theSdk.manager;
    this.responseClickAdvResult(1, message || '点击成功', item);
    if (!isVideo) {
      statisManager.reportAdvClicked(item);
      return;
    }
    item.bFinished = true;
    // The game is answered now; a later close finds the answer given and sends no other.
    this.responseOpenAdvResult(1, message || '播放完成', item);
    statisManager.reportAdvSuccess(item);
  }

  private onMissed(item: CVAdvItem, message: string, error?: Payload) {
    const { statisManager } = theSdk.manager;
    const text = CVAdvTrimErrorManager.trimErrMessage(message, error);
    this.responseOpenAdvResult(0, text, item);

    // The player gets the worded text, the statistics the channel's own error as JSON where there
    // is one.
    const detail = error ? JSON.stringify(error) : text;
    statisManager.reportAdvFail(item, detail);
    const { lifeCycleLog } = item;
    const hasOnlyLoaded =
      lifeCycleLog.has(AdvLifeCycle.loading) && !lifeCycleLog.has(AdvLifeCycle.ready);
    // Loading and then failed gives both reports; loading, ready and then failed gives the first
    // alone, as the load itself had succeeded.
    if (hasOnlyLoaded) statisManager.reportAdvLoadAdvFailed(item, detail);
  }

  /** Not if the game has asked for the same ad again: then the newer request gets the answers. */
  private isCurrent(item: CVAdvItem, operation: string) {
    const playing = this.playingAdvItems.get(item.advId);
    // Compared as objects, since an old and a new request share the same ad id.
    if (playing === item) return true;
    const about = `advId=[${item.advId}], arg serialId=[${item.serialId}]`;
    CVSDK.console.warn(
      playing
        ? `CVAdvManager.${operation} playing advItem serialId not match! ${about}, playing serialId=[${playing.serialId}]`
        : `CVAdvManager.${operation} playing advItem not found! advId=[${item.advId}]`,
    );
    return false;
  }
}
