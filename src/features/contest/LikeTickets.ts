import { Tools } from '../../core/Tools.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import type { ViewBase } from '../../ui/ViewBase.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { UiNode } from '../../uikit/UiNode.ts';

const TICKET = BASE_ITEM_ID.WEEKLY_LIKE;
const VIDEO = 'ad_like_count';
/** Tickets for a video. */
const GIFT = 5;

/** What the contest binds for them. */
export const TICKETS = {
  CC_comLeftCount: UiNode,
  CC_labelLeftCount: Label,
  CC_labelLeftCountCd: Label,
  CC_imageAd: Loader,
};

/** Each answer in the contest takes a ticket. They come back with time, and some more for a video. */
export class LikeTickets {
  constructor(private readonly screen: ViewBase & Fields<typeof TICKETS>) {
    const { imageAd, comLeftCount } = screen;
    dressAdTag(imageAd);
    imageAd.visible = false;
    comLeftCount.onClick(screen, () => imageAd.visible && this.tipAd());
  }

  /** False if there is none, and then the player may have some for a video. */
  take(): boolean {
    const isTaken = BaseFacade.mItem.subItem(TICKET, 1, '周比赛点赞');
    if (isTaken) return true;
    if (mgrAdv.checkActive(VIDEO)) this.tipAd();
    else mgrTip.showMsgTip('次数不足');
    return false;
  }

  refreshLikeCount() {
    const { imageAd, labelLeftCount, labelLeftCountCd } = this.screen;
    const count = BaseFacade.mItem.getItemAmount(TICKET);
    const isOffered = count <= 0 && mgrAdv.checkActive(VIDEO);
    if (isOffered && !imageAd.visible) mgrAdv.statisVideoShow(VIDEO);
    imageAd.visible = isOffered;
    labelLeftCount.text = isOffered ? '' : count;
    const seconds = BaseFacade.mAutoIncreaseItem.getCd(TICKET);
    labelLeftCountCd.text = seconds ? Tools.formatTime(seconds) : '';
  }

  private tipAd() {
    mgrTip.showAdTip(`是否看广告获得${GIFT}次点赞次数?`, VIDEO, () => {
      BaseFacade.mItem.addItem(TICKET, GIFT, '广告添加点赞次数');
      mgrTip.showMsgTip(`点赞次数+${GIFT}`);
      if (this.screen.callable) this.refreshLikeCount();
    });
  }
}
