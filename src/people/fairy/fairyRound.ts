import { mgrAdv } from '../../host/mgrAdv.ts';
import { offerRecording } from '../../offers/offerRecording.ts';
import { Round, type Step } from '../../offers/Round.ts';
import { Director } from '../../ui/Director.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import type { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { EInteractionGame } from './EInteractionGame.ts';
import { mgrInteraction } from './mgrInteraction.ts';

const DOUBLE = 'double_reward';
/** What each of these games asks before the player leaves it. */
export const LEAVING = '她还没玩完喔！确定要退出吗？（退出会清除礼包进度）';

interface Game {
  name: `${EInteractionGame}`;
  /** How well the player has done, from 1 to 5. */
  getStep(): number;
  goHome(isWon: boolean): void;
}

/** A round of a game with the fairy: it pays gold, which comes out of a present and which a video doubles. */
export function fairyRound(
  screen: PanelBase3D & { readonly buttonGift: ScaleButton },
  { name, getStep, goHome }: Game,
) {
  let reward = { itemId: 0, ammount: 0 };
  const openPresent: Step = (goOn) => {
    const { buttonGift } = screen;
    const present = { screenPos: buttonGift.localToGlobal(), openCallback: goOn };
    buttonGift.visible = false;
    Director.openPanel('PanelGiftDialog', present, (isOpen) => isOpen || goOn());
  };
  const showReward: Step = (goOn) => {
    const { itemId, ammount } = reward;
    const show = (amount: number, context?: { bFromAd: boolean }) => {
      mgrTip.addGotItemTip(itemId, amount, undefined, context);
      mgrTip.waitGotItemClear(screen, goOn);
    };
    if (!mgrAdv.mayAsk(DOUBLE)) return show(ammount);
    mgrAdv.statisVideoShow(DOUBLE);
    mgrTip.doubleAdTip(DOUBLE, itemId, ammount, (isWatched) => {
      if (isWatched) mgrInteraction.doubleReward(name, reward);
      show(isWatched ? 2 * ammount : ammount, { bFromAd: true });
    });
  };
  return new Round(screen, {
    pay: () => (reward = mgrInteraction.settlementFun(name, getStep())),
    steps: [(goOn) => offerRecording(screen, goOn), openPresent, showReward],
    goHome,
  });
}
