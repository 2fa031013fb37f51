import type { PanelBase } from '../PanelBase.ts';
import { PanelWarp } from './PanelWarp.ts';
import { PanelWarpWithAnim } from './PanelWarpWithAnim.ts';

/** Seconds between two looks. */
const AGAIN = 0.3;
const TRIES = 3;
/** Whoever has waited so many seconds for a curtain has had enough, and may have said so. */
const PATIENCE = 4;

/**
 * Lets a screen go on to the next one by itself. While a curtain still moves none can close, so it waits
 * until that is gone: whoever has paid for what comes next gets there. If it cannot be opened, she gets home.
 */
export function leaveFor(panel: PanelBase, warp: () => void) {
  let tries = 0;
  let waited = 0;
  const leave = () => {
    // It may live on until a video is over. While it closes the next one is there already.
    if (!panel.parent || panel.isClosing) return panel.unschedule(leave);
    if (PanelWarp.isUnderWay) {
      if (tries) waited += AGAIN;
      return;
    }
    tries++;
    if (tries <= TRIES && waited < PATIENCE) warp();
    else PanelWarpWithAnim.warp('PanelMain');
  };
  panel.schedule(AGAIN, leave);
  leave();
}
