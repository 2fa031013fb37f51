import { cop_db } from '../core/cop_db.ts';
import { Mathf } from '../core/Mathf.ts';
import { Tweens } from '../core/Tweens.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';
import type { Loader } from '../uikit/Loader.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { keptVideos } from '../host/keptVideos.ts';
import { mgrAdv, type Pay } from '../host/mgrAdv.ts';

/** What an offer binds beside its own nodes: areas that play the video, too, and a way to say no. */
export const OFFER = {
  CC_buttonAdBodyRange: ScaleButton,
  CC_buttonAdFullScreenRange: ScaleButton,
  CC_buttonTextClose: ScaleButton,
};

/** The tag of what costs a video, as the publisher wants it. */
const TAGS = ['ui://base/icon_adv_normal_yellow', 'ui://base/icon_adv_headline_yellow'];
/** The tag in its place when the player has a kept video for it: see `mgrAdv.watch`. */
const FREE = 'ui://base/icon_adv_free';
const QUESTION = '看视频可以获得额外奖励哦,确定要放弃吗?';

/** An offer whose videos may be kept gives its name, and then the tag can say that it is free. */
export function dressAdTag(tag: Loader, advName = '') {
  const picture = keptVideos.has(advName) ? FREE : TAGS[cop_db.ad_flag_style];
  if (picture) tag.src = picture;
}

/** The same among words. */
export const writeAdTag = () =>
  `<img src="${TAGS[cop_db.ad_flag_style] ?? TAGS[0]}" width="40" height="31"/>`;

/**
 * Gives something for each video that the player watches. Remote values say how it looks; each list has a place
 * for it.
 */
export class VideoOffer extends PanelBase3D {
  declare readonly buttonAdBodyRange: ScaleButton;
  declare readonly buttonAdFullScreenRange: ScaleButton;
  declare readonly buttonTextClose: ScaleButton;
  /** What the video is for, as `adv_db` calls it. */
  protected get advName() {
    return '';
  }
  /** The player has seen a video for it. */
  protected isPaid = false;

  /**
   * Gives what was promised: the player has seen the video. She may have seen a second one, if the first seemed to
   * be lost, and gets as much again. False if there is no use for it any more: see `mgrAdv.watch`.
   */
  protected getReward(): ReturnType<Pay> {}

  /** Notes that the player has seen the offer. Some openers have done that already. */
  protected offer() {
    mgrAdv.statisVideoShow(this.advName);
  }

  protected watch(params: unknown = null) {
    mgrAdv.watch(this.advName, params, () => this.pay());
  }

  on_click_buttonAdBodyRange() {
    this.watch();
  }

  on_click_buttonAdFullScreenRange() {
    this.watch();
  }

  /** With some luck it says that it costs a video. */
  protected adaptAdTag(tag: Loader, place: number) {
    const isSaid = Mathf.random(0, 100) <= (cop_db.video_tag_switchs[place] ?? 0);
    tag.visible = isSaid || keptVideos.has(this.advName);
    dressAdTag(tag, this.advName);
  }

  /** Whether taps on the dialog, or anywhere, play the video as well. */
  protected adaptAdRange(mode: number | undefined) {
    this.buttonAdBodyRange.visible = mode === 1;
    this.buttonAdFullScreenRange.visible = mode === 2;
  }

  /** How the player says no, as the publisher wants it: by one of two buttons, or by the words below. */
  protected adaptClose(usual: UiNode, other: UiNode, way = cop_db.video_ad_close_button) {
    const ways = [usual, this.buttonTextClose, other];
    // An unknown number must not leave the player without a way out.
    const chosen = ways[way] ?? usual;
    for (const button of ways) button.visible = button === chosen;
    this.delayClose(usual, this.buttonTextClose);
  }

  /** The publisher may want the player to read before she can close the panel. */
  protected delayClose(...buttons: UiNode[]) {
    const { video_ad_close_delay: delay } = cop_db;
    if (delay <= 0) return;
    for (const button of buttons) {
      button.scale.set(0);
      Tweens.tween(button).delay(delay).to(0.3, Tweens.PROP.SCALE1).start();
    }
  }

  /** The player does not want it, and has not asked for its video a moment ago. */
  protected goWithout(goOn: () => void) {
    if (!this.isPaid) mgrAdv.goWithout(goOn);
  }

  /** Asks the player once more, if the publisher wants that. */
  protected decline(place: number, close: () => void) {
    if (!cop_db.video_close_alerp_switchs[place]) return close();
    mgrTip.showAdTip(QUESTION, this.advName, () => this.pay(), close);
  }

  private pay() {
    const isGiven = this.getReward();
    this.isPaid = true;
    return isGiven;
  }
}
