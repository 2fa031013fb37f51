import { db } from '../../core/db.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomCoureMusicPreviewPart } from './CustomCoureMusicPreviewPart.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelCoureMusicRewardPreview: {
      /** The player wants to go to class. */
      sureCallback?(): void;
      cancelCallBack?(): void;
    };
  }
}

/** What the player can win in the singing class. */
export class PanelCoureMusicRewardPreview extends withNodes(PanelBase3D, {
  CC_listParts: List,
  CC_buttonGo: Button,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://course/PanelCoureMusicRewardPreview';
  override readonly PANEL_NAME = '音乐课堂奖励界面';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelCoureMusicRewardPreview'];

  override buildUi() {
    this.listParts.fill(db.get_course_music_config_db(1)?.partId1s ?? [], {
      draw: (cell: CustomCoureMusicPreviewPart, partId) => cell.fillData(partId),
    });
    if (!this.context.sureCallback) this.buttonGo.title = '关 闭';
  }

  on_click_buttonClose() {
    this.closeWith(() => this.context.cancelCallBack?.());
  }

  on_click_buttonGo() {
    this.closeWith(() => this.context.sureCallback?.());
  }
}
