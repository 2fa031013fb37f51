import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { Director } from '../../ui/Director.ts';
import { PanelWarp } from '../../ui/curtain/PanelWarp.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Progress } from '../../uikit/Progress.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CustomWonderLevelGroup } from './CustomWonderLevelGroup.ts';
import { fillBar } from '../../ui/motion/fillBar.ts';
import { mgrWonderland } from './mgrWonderland.ts';
import { showWalks, WALKS } from './showWalks.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWonderlandSelectLevel: { fOnSelected(): void };
  }
}

const ROADS = [1, 2, 3];

/** Three roads of eight stretches. A tap on one of them begins the walk. */
export class PanelWonderlandSelectLevel extends withNodes(PanelBase3D, {
  ...WALKS,
  CC_listLevel: List,
  CC_buttonClose2: ScaleButton,
  CC_progressBar: Progress,
  CC_labelReward: Label,
  CC_comFramentIcon: UiNode,
  CC_loaderFramentIcon: Loader,
  CC_comSuitIcon: UiNode,
}) {
  static override readonly sourceName = 'ui://sleepwalkingWonderland/PanelWonderlandSelectLevel';
  override readonly PANEL_NAME = '梦游仙境关卡选择界面';
  override bOpenAndCloseAnim = true;
  declare context: { fOnSelected(): void };

  override buildUi() {
    this.listLevel.fill(ROADS, {
      draw: (group: CustomWonderLevelGroup, type) => {
        group.fillData({ type, choose: (index) => this.choose(type, index) });
      },
    });
    Global.registerListeners(this, {
      MSG_REFRESH_COUNT: () => showWalks(this),
      DAILY_SWITCH_ACTIVE: () => showWalks(this),
    });
    showWalks(this);
    this.showReward();
  }

  on_click_buttonClose2() {
    this.close();
  }

  /** One walk for one choice, however often she taps before the curtain closes. */
  private choose(type: number, index: number) {
    if (PanelWarp.isUnderWay) return;
    if (mgrWonderland.getPlayGameCount() <= 0) {
      const fcallback = () => Global.sendMsg('MSG_REFRESH_COUNT');
      Director.openPanel('PanelWonderlandGetCount', { fcallback });
      return;
    }
    const level = mgrWonderland.getLevelData(type, index);
    if (!level?.unlock) return mgrTip.showMsgTip('关卡还没解锁');

    Logger.log(`点击关卡Item:${index} 当前关卡类型：${type}`);
    mgrWonderland.lastSelectLevelType = type;
    mgrWonderland.lastSelectLevelIndex = index;
    mgrWonderland.setCurLevelMapData(level);
    mgrWonderland.playWonderlandGame();
    this.context.fOnSelected();
  }

  private showReward() {
    const pieces = mgrWonderland.getCurRewardProgerss();
    const isWhole = pieces[0] === pieces[1];
    this.comFramentIcon.visible = !isWhole;
    this.comSuitIcon.visible = isWhole;
    // After the last piece there is no next one.
    if (!isWhole) this.loaderFramentIcon.src = `res/suipian_icon/qnb${pieces[0] + 1}.png`;
    const found = isWhole ? mgrWonderland.getCurSuidRewardProgerss() : pieces;
    fillBar(this.progressBar, this.labelReward, found, '奖励进度：');
  }
}
