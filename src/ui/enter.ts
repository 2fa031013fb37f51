import { Director } from './Director.ts';
import { mgrTip } from './mgrTip.ts';
import { panelNamed } from './Panels.ts';
import { PanelWarpWithAnim } from './PanelWarpWithAnim.ts';
import { PanelWarpWithoutAnim } from './PanelWarpWithoutAnim.ts';
import { PanelWarpWithWhite } from './PanelWarpWithWhite.ts';

type Door = (screen: string, context?: object) => void;
type Way = (screen: ReturnType<typeof panelNamed>, context?: object) => void;

/** Ways from home to other screens. Whatever is not in this build is still closed, and says so. */
export const enter = {
  /** In the place of home. */
  warp: ifOpen((screen, context) => PanelWarpWithAnim.warp(screen, context)),
  warpAtOnce: ifOpen((screen, context) => PanelWarpWithoutAnim.warp(screen, context)),
  warpWhite: ifOpen((screen, context) => PanelWarpWithWhite.warp(screen, context)),
  /** Above it. */
  openWhite: ifOpen((screen, context) => PanelWarpWithWhite.open(screen, context)),
  open: ifOpen((screen, context) => Director.openPanel(screen, context)),
};

export function sayClosed() {
  mgrTip.showMsgTip('功能暂未开放，敬请期待。。');
}

function ifOpen(go: Way): Door {
  return (screen, context) => {
    if (Director.getPanelClass(screen)) go(panelNamed(screen), context);
    else sayClosed();
  };
}
