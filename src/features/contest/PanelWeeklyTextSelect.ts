import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { describeTheme } from './describeTheme.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWeeklyTextSelect: { fSelectFinish?(themeId?: number): void };
  }
}

const WELCOME = 337;

/** The last thing before the player's heroine goes on the stage: what will she say there? */
export class PanelWeeklyTextSelect extends withNodes(PanelBase3D, {
  CC_buttonStart: Button,
  CC_com1: UiNode,
  CC_com2: UiNode,
  CC_com3: UiNode,
  CC_bgSelect1: Loader,
  CC_bgSelect2: Loader,
  CC_bgSelect3: Loader,
  CC_labelNormal1: Label,
  CC_labelNormal2: Label,
  CC_labelNormal3: Label,
  CC_labelSelect1: Label,
  CC_labelSelect2: Label,
  CC_labelSelect3: Label,
}) {
  static override readonly sourceName = 'ui://periphery/PanelWeeklyTextSelect';
  override readonly PANEL_NAME = '周比赛文字选择';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelWeeklyTextSelect'];
  private readonly themes = Tools.randomGotArrayDatas(
    Object.values(db.get_pvp_conversation_db_map()),
    3,
  );
  private selectIndex = -1;

  override buildUi() {
    mgrSound.play(WELCOME);
    this.options.forEach(({ com, normal, select }, i) => {
      com.visible = this.themes[i] !== undefined;
      normal.text = select.text = describeTheme(this.themes[i], '\n');
      UiHelper.registerTouchEvent(com, ({ bBeigin }) => bBeigin && this.selectText(i));
    });
    this.selectText(0);
  }

  selectText(index: number) {
    this.selectIndex = index;
    this.options.forEach(({ background, select }, i) => {
      background.visible = select.visible = i === index;
    });
  }

  on_click_buttonStart() {
    this.closeWith(() => this.context.fSelectFinish?.(this.themes[this.selectIndex]?.id));
  }

  private get options() {
    return ([1, 2, 3] as const).map((i) => ({
      com: this[`com${i}`],
      background: this[`bgSelect${i}`],
      normal: this[`labelNormal${i}`],
      select: this[`labelSelect${i}`],
    }));
  }
}
