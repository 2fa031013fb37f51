/*
 * Plays the part of an ad network: it takes the game's ad requests, lets a tester decide how each
 * turns out, and sends results and statistics back through the SDK's managers. An opening request
 * may first run a film, then becomes a native or a plain ad by the tester's choice. Clicks and
 * closings arrive as requests of their own. Every request is turned into a fresh CVAdvItem, so
 * between requests this class itself remembers only whether a native banner is showing.
 */
import { CVAdvItem } from './CVAdvItem.ts';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import type { CVModuleCvsdkDemo } from './CVModuleCvsdkDemo.ts';
import { outcome } from './DemoService.ts';
import { hideMark, showMark } from './marks.ts';
import { Reel } from './Reel.ts';
import { samples } from './samples.ts';
import { theSdk } from './theSdk.ts';

/** The simulated channel's ads. A rewarded video is a little film. */
export class DemoAds {
  /**
   * While this is true, a further native banner fails even if the tester chooses success. Both
   * ways of closing a banner reset it.
   */
  private bannerIsShowing = false;

  constructor(private readonly channel: CVModuleCvsdkDemo) {}

  init() {
    const { channel } = this;
    channel.listen(CVConst.CMD_OPEN_ADV, 2, (data) => this.open(data));
    channel.listen(CVConst.CMD_CLICK_NATIVE_ADV, 2, (data) => this.click(data));
    channel.listen(CVConst.CMD_CLOSE_ADV, 2, (data) => this.close(data));
    channel.listen(CVConst.CMD_CLOSE_NATIVE_ADV, 2, (data) => this.closeNative(data));
  }

  private open(data: Payload) {
    const item = itemOf(data);
    const { statisManager, moduleCheckerManager } = theSdk.manager;
    statisManager.reportAdvTotalRequest(item);
    statisManager.reportAdvBranchRequest(item, 'CVSdkDemoNative', 'cvsdkdemo_nativeId');

    // Requests with this tag run no film and ask nobody. They are answered with success at once.
    if (item.tag === 'sdkApply') {
      const view = { nationData: samples.nativeView };
      if (item.advId === '1') moduleCheckerManager.showNationInter(view);
      if (item.advId === '2') moduleCheckerManager.showNationBanner(view, 1);
      answer(CVConst.CMD_OPEN_ADV_RESULT, true, item);
      return;
    }
    const seconds = CVConfig.getNumber('i_sdk_demo_video_seconds');
    // The tester is asked only after the film has ended, so the game waits that long for its
    // result. With 0 seconds configured there is no film.
    if (item.advType === 'video' && seconds) Reel.play(seconds, () => this.show(item, data));
    else this.show(item, data);
  }

  private show(item: CVAdvItem, data: Payload) {
    const isNative = this.channel._confirm('模拟广告 确定（原生） 取消（普通）');
    if (isNative) this.openNative(item, data);
    else this.openPlain(item);
  }

  private openNative(item: CVAdvItem, data: Payload) {
    const { statisManager } = theSdk.manager;
    const isWanted = this.channel._confirm('模拟广告 确定（成功） 取消（失败）');
    const isBanner = item.advType === 'banner';
    const isFine = isWanted && !(isBanner && this.bannerIsShowing);
    answer(CVConst.CMD_OPEN_ADV_RESULT, isFine, item);

    if (isFine && isBanner) this.bannerIsShowing = true;
    // An icon that succeeds is only marked on the screen. It ends here, without the native result
    // and the success report below.
    if (isFine && item.advType === 'icon') {
      const { width = 0, height = 0 } = (data.style ?? {}) as { width?: number; height?: number };
      showMark(iconMark(data), data.style, width, height);
      return;
    }
    // A second answer follows the general one, because the game draws a native ad itself and needs
    // its material.
    answer(CVConst.CMD_OPEN_NATIVE_ADV_RESULT, isFine, item, {
      tag: item.tag,
      nativeData: samples.native,
    });
    if (isFine) statisManager.reportAdvSuccess(item, samples.native.title);
    else statisManager.reportAdvFail(item, '模拟失败');
  }

  private openPlain(item: CVAdvItem) {
    const { statisManager } = theSdk.manager;
    statisManager.reportAdvBranchRequest(item, 'CVSdkDemo', 'cvsdkdemo_advId');
    const isFine = this.channel._confirm('模拟广告 确定（成功） 取消（失败）');
    answer(CVConst.CMD_OPEN_ADV_RESULT, isFine, item);
    if (!isFine) {
      statisManager.reportAdvFail(item, '模拟失败');
      return;
    }
    statisManager.reportAdvSuccess(item);
    // The result of opening is already out, so a refusal here only means that no click is answered
    // or reported.
    if (!this.channel._confirm('是否点击？ 确定（点击） 取消（不点）')) return;
    answer(CVConst.CMD_CLICK_ADV_RESULT, true, item);
    statisManager.reportAdvClicked(item);
  }

  private click(data: Payload) {
    const item = itemOf(data);
    // This item is new and knows nothing of the opening, so the names used there are set again
    // before the click is reported.
    item.statisChannelName = 'CVSdkDemoNative';
    item.statisSdkAdvId = 'cvsdkdemo_nativeId';
    item.statisNativeAdTitle = samples.native.title;
    const isFine = this.channel._confirm('模拟原生广告点击 确定（成功） 取消（失败）');
    answer(CVConst.CMD_CLICK_NATIVE_ADV_RESULT, isFine, item);
    if (isFine) theSdk.manager.statisManager.reportAdvClicked(item);
  }

  private close(data: Payload) {
    const item = itemOf(data);
    if (item.advType === 'banner') this.bannerIsShowing = false;
    const isFine = this.channel._confirm('模拟关闭广告 确定（成功） 取消（失败）');
    answer(CVConst.CMD_CLOSE_ADV_RESULT, isFine, item);
    // The mark is found by its name, so the closing request must carry the same type as the
    // opening one.
    if (isFine && item.advType === 'icon') hideMark(iconMark(data));
  }

  private closeNative(data: Payload) {
    const item = itemOf(data);
    if (item.advType === 'banner') this.bannerIsShowing = false;
    const isFine = this.channel._confirm('模拟关闭原生广告 确定（成功） 取消（失败）');
    answer(CVConst.CMD_CLOSE_NATIVE_ADV_RESULT, isFine, item);
  }
}

/**
 * The id becomes a text, so that 1 and '1' both match the comparisons in open.
 */
function itemOf({ advId, userData, tag }: Payload) {
  return new CVAdvItem(String(advId), userData || '', tag);
}

/**
 * A type of 'a' gives 'Ga', and no type gives 'Gicon'.
 */
function iconMark({ type }: Payload) {
  return `G${type || 'icon'}`;
}

/**
 * Echoes advId and userData, by which the game can tell its requests apart. Fields in more come
 * last and win over the others.
 */
function answer(command: string, isFine: boolean, { advId, userData }: CVAdvItem, more?: object) {
  theSdk.manager.response(command, { ...outcome(isFine), advId, userData, ...more });
}
