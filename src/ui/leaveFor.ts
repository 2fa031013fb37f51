import type { PanelBase } from './PanelBase.ts';

/** Seconds between two tries. */
const AGAIN = 0.3;

/**
 * Lets a screen go on to the next one by itself. While a curtain still moves none can close, so it tries
 * until it is gone: whoever has paid for what comes next gets there.
 */
export function leaveFor(panel: PanelBase, warp: () => void) {
  const leave = () => {
    // It may live on until a video is over. While it closes the next one is there already.
    if (panel.parent && !panel.isClosing) warp();
    else panel.unschedule(leave);
  };
  panel.schedule(AGAIN, leave);
  leave();
}
