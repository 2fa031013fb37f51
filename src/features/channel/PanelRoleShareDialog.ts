/*
 * Builds a dialog that announces a new companion and offers gold for sharing the news. The context
 * decides from which table the name and head icon come, and `mgrChannel` gives the amount. A tap
 * on the share button only starts the share through `mgrSdk`; the dialog stays until
 * `SDK_SHARE_SUC` arrives or the player closes it.
 */
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { mgrChannel } from '../../host/mgrChannel.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { PanelBase } from '../../ui/PanelBase.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    /** A heroine, or else a fairy. */
    PanelRoleShareDialog: { bRole: boolean; roleId: number };
  }
}

const tinted = (color: string, text: string) => `[color=${color}]${text}[/color]`;

/** A heroine or a fairy has joined the player. `mgrChannel` thanks her for telling her friends. */
export class PanelRoleShareDialog extends withNodes(PanelBase, {
  CC_buttonClose: ScaleButton,
  CC_loaderHead: Loader,
  CC_loaderRewardIcon: Loader,
  CC_labelDesc: Label,
  CC_labelAmount: Label,
  CC_buttonShare: Button,
}) {
  static override readonly sourceName = 'ui://channel/PanelRoleShareDialog';
  override readonly PANEL_NAME = '精灵|角色分享';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelRoleShareDialog'];

  override buildUi() {
    const { bRole, roleId } = this.context;
    // `roleId` is looked up in the one table or the other, so `bRole` has to fit it. Where no row
    // is found, the defaults let the dialog open without a head or a name.
    const { headIcon = '', name = '' } =
      (bRole ? db.get_role_db(roleId) : db.get_fairy_tale_db(roleId)) ?? {};
    const news = bRole ? '成为你的伙伴啦！\n想告诉朋友吗？' : '和你签订契约啦！\n想告诉朋友吗？';
    this.loaderHead.src = headIcon;
    // Three pieces, each with its own closed colour tag, so that the name stands out between the
    // two parts of the sentence.
    this.labelDesc.text =
      tinted('#ce69fd', '恭喜!') + tinted('#c67b56', name) + tinted('#ce69fd', news);
    this.loaderRewardIcon.src = db.get_item_db(BASE_ITEM_ID.GOLD)?.icon ?? '';
    this.labelAmount.text = `x${mgrChannel.getShareRewardAmount()}`;
    Global.registerListeners(this, { SDK_SHARE_SUC: () => this.close() });
  }

  on_click_buttonClose() {
    this.close();
  }

  on_click_buttonShare() {
    mgrSdk.share();
  }
}
