import type { PanelBase } from '../PanelBase.ts';
import { PanelWarp } from './PanelWarp.ts';
import { PanelWarpWithAnim } from './PanelWarpWithAnim.ts';

/** Seconds between two looks. */
const AGAIN = 0.3;
const TRIES = 3;
/**
 * Seconds behind a curtain after which the player gets home: she may have turned back from it. She is not
 * asked before four.
 */
const PATIENCE = 2;

/**
 * Lets a screen go on to the next one by itself. While a curtain still moves no other one can close, so it waits
 * until that is gone: a player who has paid for the next screen gets there. If it does not open, she gets home,
 * and `makeUp` gives her back what the way has cost. A screen on which she can go on lets her `stay` instead.
 */
export function leaveFor(
  panel: PanelBase,
  warp: () => void,
  { makeUp, stay }: { makeUp?: () => void; stay?: () => void } = {},
) {
  let tries = 0;
  let waited = 0;
  const leave = () => {
    // It has gone, though it may live on until a video is over. Or the next screen is there already.
    if (!panel.parent || panel.isClosing) return panel.unschedule(leave);
    if (PanelWarp.isUnderWay) {
      if (tries) waited += AGAIN;
      return;
    }
    tries++;
    if (tries <= TRIES && waited < PATIENCE) return warp();
    if (stay) {
      panel.unschedule(leave);
      return stay();
    }
    makeUp?.();
    makeUp = undefined;
    PanelWarpWithAnim.warp('PanelMain');
  };
  panel.schedule(AGAIN, leave);
  leave();
}
