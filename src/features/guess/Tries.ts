import { cop_db } from '../../core/cop_db.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import type { ViewBase } from '../../ui/ViewBase.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomGuessPart } from './CustomGuessPart.ts';
import { mgrGuessPart } from './mgrGuessPart.ts';

const VIDEO = 'add_guess_count';
/** Tries for a video. */
const GIFT = 5;
const WON = '奖品全带走啦';

/** What the game binds for them. */
export const TRIES = {
  CC_labelFreeTip: Label,
  CC_labelFreeCount: Label,
  CC_labelFreeAdTip: Label,
  CC_buttonAdd: ScaleButton,
};

type Game = ViewBase &
  Fields<typeof TRIES> & { readonly gameId: number; readonly answers: CustomGuessPart[] };

/**
 * How often the player may still answer today, and how she gets more tries. Once she has won everything
 * she plays for fun: an answer brings nothing any more, and so it costs nothing.
 */
export class Tries {
  constructor(private readonly game: Game) {}

  get areGone() {
    return !this.isForFun && mgrGuessPart.getLeftCount(this.game.gameId) <= 0;
  }

  private get isForFun() {
    return mgrGuessPart.getGameProgress(this.game.gameId).isOver;
  }

  /** Each answer costs a try. False if there is none, and then the player may have some for a video. */
  take(): boolean {
    const isTaken = this.isForFun || mgrGuessPart.addGuessCount(this.game.gameId);
    if (isTaken) this.refresLeftCount();
    else this.offer();
    return isTaken;
  }

  offer() {
    if (!mgrAdv.checkActive(VIDEO)) return mgrTip.showMsgTip('今日次数已用完!');
    const { gameId } = this.game;
    mgrTip.showAdTip(`是否立即获得${GIFT}次猜部件次数？`, VIDEO, () => {
      mgrGuessPart.buyTries(gameId, GIFT);
      mgrTip.showMsgTip(`恭喜获得${GIFT}次机会!`);
      if (this.game.callable) this.refresLeftCount();
    });
  }

  refresLeftCount() {
    const { labelFreeTip, labelFreeCount, labelFreeAdTip, buttonAdd, gameId, answers } = this.game;
    const isEasy = this.areGone && cop_db.no_grey_easy_mode === 1;
    const isOffered = this.areGone && !isEasy && mgrAdv.checkActive(VIDEO);
    if (isOffered && !buttonAdd.visible) mgrAdv.statisVideoShow(VIDEO);
    labelFreeTip.visible = !isEasy;
    labelFreeTip.text = this.isForFun ? WON : isOffered ? '立即免费获得次数' : '免费次数:';
    labelFreeCount.visible = !this.isForFun && !isEasy && !isOffered;
    labelFreeCount.text = mgrGuessPart.getLeftCount(gameId);
    labelFreeAdTip.visible = isEasy;
    buttonAdd.visible = isOffered;
    for (const button of answers) button.showAdIcon(isEasy);
  }
}
