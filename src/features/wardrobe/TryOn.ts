import { keptVideos } from '../../host/keptVideos.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';

const VIDEO = 'ad_part_try';
const PRICE = 100;
/** Under this name a video is kept that was for one part alone. */
const nameOf = (partId: number) => `${VIDEO} ${partId}`;

/** What it costs to wear clothes that the player does not have, until she leaves the dressing room. */
export type Price = 'video' | 'diamonds' | undefined;

/** Lets the player try on clothes that she does not have, as long as she is in the dressing room. */
export class TryOn {
  private readonly tried: Set<number>;
  /** Luck has decided once for each, so that everybody sees and pays the same. */
  private readonly offered = new Map<number, boolean>();
  /** The player has said yes to the price once, and is not asked again until her next visit. */
  private knowsPrice = false;

  /** The heroine may come in clothes that she has only tried on before. */
  constructor(worn: number[] = []) {
    this.tried = new Set(worn.filter((id) => !BaseFacade.mItem.isOwned(id)));
  }

  isTried(partId: number) {
    return this.tried.has(partId);
  }

  priceOf(partId: number): Price {
    if (this.tried.has(partId) || BaseFacade.mItem.isOwned(partId)) return undefined;
    if (keptVideos.take(nameOf(partId))) {
      this.tried.add(partId);
      return undefined;
    }
    let isOffered = this.offered.get(partId);
    if (isOffered === undefined) {
      isOffered = mgrAdv.checkActive(VIDEO, false, partId);
      if (isOffered) mgrAdv.statisVideoShow(VIDEO);
      this.offered.set(partId, isOffered);
    }
    return isOffered ? 'video' : 'diamonds';
  }

  /** Calls back as soon as the heroine may put it on. The player may have left the room by then. */
  ask(partId: number, putOn: () => void) {
    const price = this.priceOf(partId);
    if (!price) return putOn();
    const lend = () => {
      this.tried.add(partId);
      putOn();
    };
    if (price === 'video') return void mgrAdv.watch(VIDEO, { partId }, lend);
    if (!BaseFacade.mItem.enoughItem(BASE_ITEM_ID.DIAMOND, PRICE)) {
      return mgrTip.alertNotEnough(BASE_ITEM_ID.DIAMOND, true);
    }
    if (this.knowsPrice) return this.pay(partId, lend);
    mgrTip.alertPrompt({
      title: '试穿一下？',
      desc: `花 ${PRICE} 颗钻石，这件先借你穿，出门之前都算数。`,
      confirmText: '试试看',
      confirm: () => {
        this.knowsPrice = true;
        this.pay(partId, lend);
      },
      cancelText: '先不试',
    });
  }

  /** Its video was over when the player had left. It waits for her next visit. */
  static keep(partId: number) {
    keptVideos.add(nameOf(partId));
    mgrTip.showMsgTip('想试的衣服留好了，下次来就能穿！');
  }

  private pay(partId: number, lend: () => void) {
    // A double tap on the question may come twice.
    if (this.tried.has(partId)) return;
    if (BaseFacade.mItem.subItem(BASE_ITEM_ID.DIAMOND, PRICE, '钻石试用')) lend();
  }
}
