/*
 * Lists the switches that mgrGameContentControl offers and flips one on each tap. An entry's
 * proName is the key of its flag on the manager, so the flag is read and written there directly
 * and the panel keeps no state.
 */
import { PanelBase3D } from '../ui/PanelBase3D.ts';
import { withNodes } from '../ui/withNodes.ts';
import { List } from '../uikit/List.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomEntry } from './CustomEntry.ts';
import { mgrGameContentControl } from './mgrGameContentControl.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    EditorGameControl: void;
  }
}

/** Switches on what players do not have yet. */
export class EditorGameControl extends withNodes(PanelBase3D, {
  CC_buttonClose: ScaleButton,
  CC_list: List,
}) {
  static override readonly sourceName = 'ui://debug/EditorGameControl';
  override readonly PANEL_NAME = '游戏受限功能控制器';

  override buildUi() {
    CustomEntry.fill(this.list, mgrGameContentControl.getAllControls(), {
      title: ({ name, proName }) => `${name}:${mgrGameContentControl[proName] ? '开启' : '关闭'}`,
      tap: ({ proName }) => {
        // The titles read the flags, so the refresh after this is what makes the new state show.
        mgrGameContentControl[proName] = !mgrGameContentControl[proName];
        this.list.refresh();
      },
    });
  }

  on_click_buttonClose() {
    this.close();
  }
}
