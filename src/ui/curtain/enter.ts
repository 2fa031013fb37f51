import { Sound } from '../../engine/Sound.ts';
import { Director } from '../Director.ts';
import { mgrTip } from '../tips/mgrTip.ts';
import type { Given, Opened, Wanted } from '../Panels.ts';
import { PanelWarpWithAnim } from './PanelWarpWithAnim.ts';
import { PanelWarpWithoutAnim } from './PanelWarpWithoutAnim.ts';
import { PanelWarpWithWhite } from './PanelWarpWithWhite.ts';

type Way = <Screen extends Wanted>(screen: Screen, ...given: Given<Screen, Opened>) => void;

/** Ways from home to other screens. Whatever is not in this build is still closed, and says so. */
export const enter = {
  /** In the place of home. */
  warp: ifOpen((screen, ...given) => PanelWarpWithAnim.warp(screen, ...given)),
  warpAtOnce: ifOpen((screen, ...given) => PanelWarpWithoutAnim.warp(screen, ...given)),
  warpWhite: ifOpen((screen, ...given) => PanelWarpWithWhite.warp(screen, ...given)),
  /** Above it. */
  openWhite: ifOpen((screen, ...given) => PanelWarpWithWhite.open(screen, ...given)),
  open: ifOpen((screen, ...given) => Director.openPanel(screen, ...given)),
};

export function sayClosed() {
  void Sound.play('door');
  mgrTip.showMsgTip('功能暂未开放，敬请期待。。');
}

function ifOpen(go: Way): Way {
  return (screen, ...given) => {
    if (Director.getPanelClass(screen)) go(screen, ...given);
    else sayClosed();
  };
}
