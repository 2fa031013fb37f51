import { Global } from '../../core/Global.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CheckGame } from './checkGames.ts';
import type { CustomTermBeginCheckChecker } from './CustomTermBeginCheckChecker.ts';

/** The player chooses who shall be the checker. */
export class CheckerSelect extends withNodes(PanelBase3D, {
  CC_listRoles: List,
  CC_buttonClose: ScaleButton,
  CC_buttonSelect: Button,
}) {
  override bOpenAndCloseAnim = true;
  declare context: { fOnSelected(studentId: number): void };
  readonly game!: CheckGame;
  private selected = 0;
  private studentIds: number[] = [];

  override buildUi() {
    const ids = Object.keys(mgrSchool.getRoleStates()).map(Number);
    this.studentIds = ids.filter((id) => mgrSchool.isGameResVersionOpened(id));
    [this.selected] = this.studentIds;
    Global.registerListeners(this, { ADV_SHOW_SUC: this.fill });
    mgrGuide.registerGuideNode('PanelCheckerSelect.buttonSure', this.buttonSelect);
    this.fill();
  }

  on_click_buttonClose() {
    this.close();
  }

  on_click_buttonSelect() {
    const { selected, game } = this;
    if (mgrSchool.isRoleUnlocked(selected)) return this.choose(selected);
    mgrTip.showAdTip('是否看广告解锁角色, 并设置为检查员?', game.unlockChecker, () => {
      mgrSchool.unlockRole(selected);
      this.choose(selected);
    });
  }

  private choose(studentId: number) {
    this.closeWith(() => {
      this.context.fOnSelected(studentId);
      mgrGuide.sendGuideMsg('PanelCheckerSelect.clickButtonSure');
    });
  }

  private fill() {
    const { unlockChecker } = this.game;
    // Each card keeps the way that it shows.
    const isActive = mgrAdv.checkActive(unlockChecker);
    this.listRoles.fill(this.studentIds, {
      draw: (card: CustomTermBeginCheckChecker, studentId) => {
        const isAd = isActive && !mgrSchool.isRoleUnlocked(studentId);
        if (isAd) mgrAdv.statisVideoShow(unlockChecker);
        card.fillData({
          studentId,
          isAd,
          isSelected: studentId === this.selected,
          onClickAd: () =>
            mgrAdv.watch(unlockChecker, { studentId }, () => mgrSchool.unlockRole(studentId)),
        });
      },
      tap: (studentId) => {
        this.selected = studentId;
        this.fill();
      },
    });
  }
}
