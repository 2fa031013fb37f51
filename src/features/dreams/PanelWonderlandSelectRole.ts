import { Logger } from '../../core/Logger.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomWonderlandSelect } from './CustomWonderlandSelect.ts';
import { mgrWonderland } from './mgrWonderland.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWonderlandSelectRole: { fOnSelected(roleId: number): void };
  }
}

const TRY = 'wonderland_try_role';

/** The player chooses the heroine who walks in her sleep tonight. Locked ones come along for a video. */
export class PanelWonderlandSelectRole extends withNodes(PanelBase3D, {
  CC_listRoles: List,
  CC_buttonSelect: Button,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://sleepwalkingWonderland/PanelWonderlandSelectRole';
  override readonly PANEL_NAME = '梦游仙境角色选择';
  override bOpenAndCloseAnim = true;
  declare context: { fOnSelected(roleId: number): void };
  private readonly roleIds = mgrWonderland.getAllWonderlandRoleIds();
  /** At first the one who stands at the foot of the road. */
  private selectRoleId = mgrWonderland.playRoleId || this.roleIds[0];

  override buildUi() {
    for (const id of this.roleIds) if (mgrRole.isRoleUnlocked(id)) mgrWonderland.unlockRole(id);
    this.listRoles.fill(this.roleIds, {
      draw: (card: CustomWonderlandSelect, roleId, index) => {
        const isSelected = roleId === this.selectRoleId;
        card.fillData({ roleId, index, isSelected, invite: () => this.invite(roleId) });
      },
      tap: (roleId) => this.select(roleId),
    });
  }

  on_click_buttonClose() {
    this.close();
  }

  on_click_buttonSelect() {
    Logger.log('当前选择的roldId:', this.selectRoleId);
    if (isFree(this.selectRoleId)) return this.confirm();
    const roleId = this.selectRoleId;
    mgrTip.showAdTip('是否看广告试用角色?', TRY, () => {
      mgrWonderland.unlockRole(roleId);
      if (roleId === this.selectRoleId) this.confirm();
    });
  }

  private select(roleId: number) {
    this.selectRoleId = roleId;
    this.listRoles.refresh();
  }

  private confirm() {
    this.closeWith(() => this.context.fOnSelected(this.selectRoleId));
  }

  private invite(roldId: number) {
    mgrAdv.watch(TRY, { roldId }, () => {
      mgrWonderland.unlockRole(roldId);
      this.select(roldId);
    });
  }
}

const isFree = (roleId: number) => mgrWonderland.getRoleState(roleId)?.unlock ?? false;
