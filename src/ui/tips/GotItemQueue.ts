import type { Id } from '../../core/BASE_MSG.ts';
import { Global } from '../../core/Global.ts';
import { Timer } from '../../core/Timer.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { guard } from '../../engine/guard.ts';
import { Director } from '../Director.ts';
import { describeChanges } from './describeChanges.ts';

/** Something that the player got, or lost if the amount is negative. */
export interface GotItem {
  itemId: Id;
  amount: number;
  amountSteps?: unknown;
  /** More for the dialog. A reward that a video has paid comes with `bFromAd`. */
  customerContext?: { bFromAd?: boolean; fOnClose?(): void };
  /** How many dialogs of its burst are before it. */
  orderOfQueue?: number;
}

/** Seconds for which a loss keeps the others waiting. */
const LOSS = 0.5;
/** The first id that gets a dialog. Below it are tickets and the like, and the two currencies. */
const FIRST_THING = 100;
const CURRENCIES: number[] = [BASE_ITEM_ID.DIAMOND, BASE_ITEM_ID.GOLD];

/** Dialogs that tell one after the other what the player got. None of them can keep the next from coming. */
export class GotItemQueue {
  isShowing = false;
  private readonly waiting: GotItem[] = [];

  /** No item waits. The last dialog may still be on the screen. */
  get isEmpty() {
    return this.waiting.length === 0;
  }

  get length() {
    return this.waiting.length + Number(this.isShowing);
  }

  add(...items: GotItem[]) {
    this.waiting.push(...items);
    this.showNext();
  }

  addFirst(item: GotItem) {
    this.waiting.unshift(item);
    this.showNext();
  }

  private showNext() {
    if (this.isShowing) return;
    const item = this.waiting.shift();
    if (!item) return;

    this.isShowing = true;
    const id = Number(item.itemId);
    if (item.amount < 0) {
      tell(item);
      Timer.callLater(LOSS, () => this.end(item));
    } else if (id >= FIRST_THING || CURRENCIES.includes(id)) {
      this.open(item);
    } else {
      this.end(item);
    }
  }

  private open(item: GotItem) {
    const { customerContext, ...own } = item;
    let isOver = false;
    const fOnClose = () => {
      if (!isOver) this.end(item);
      isOver = true;
    };
    Director.openPanel('PanelPartGotDialog', { ...customerContext, ...own, fOnClose }, (isOpen) => {
      if (isOpen) return;
      // The player shall know it all the same.
      tell(item);
      fOnClose();
    });
  }

  private end({ customerContext }: GotItem) {
    this.isShowing = false;
    // The callback may add more, and ask whether anything is shown still.
    guard(() => customerContext?.fOnClose?.());
    this.showNext();
  }
}

function tell({ itemId, amount }: GotItem) {
  Global.sendMsg('UI_SHOW_TIP', describeChanges([{ itemId, count: amount }]));
}
