import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase } from '../../ui/PanelBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFollowDouyin: void;
  }
}

const REASON = '关注有礼';
/** What `followState` says of players who do not follow the game yet. */
const STRANGER = 2;

/** Invites players to follow the game's official account, and thanks them with clothes. */
export class PanelFollowDouyin extends withNodes(PanelBase, {
  CC_buttonClose: ScaleButton,
  CC_buttonSure: Button,
  CC_buttonSure1: ScaleButton,
}) {
  static override readonly sourceName = 'ui://channel/PanelFollowDouyin';
  override readonly PANEL_NAME = '抖音关注';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    const isStranger = mgrSdk.followState === STRANGER;
    this.buttonSure.title = isStranger ? REASON : '已关注';
    Global.registerListeners(this, {
      SDK_FOLLOW_OFFICIAL_ACCOUNT_SUC: () => this.closeWith(thank),
    });
    if (!isStranger) thank();
  }

  on_click_buttonClose() {
    this.close();
  }

  on_click_buttonSure() {
    mgrSdk.followOfficialAccount();
  }

  on_click_buttonSure1() {
    mgrSdk.followOfficialAccount();
  }
}

/** The player gets each of the clothes once, however often she comes. */
function thank() {
  const { mItem } = BaseFacade;
  for (const partId of db.get_douyin_follow_config(1)?.partIds ?? []) {
    if (mItem.isOwned(partId)) continue;
    mItem.addItem(partId, 1, REASON);
    mgrTip.addGotItemTip(partId, 1);
  }
}
