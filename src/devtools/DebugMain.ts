/*
 * The entrance to the developer tools, with facts about the build and the frame rate. buildUi
 * fills the text and the list from debugMenu; a tap runs the act of an entry and passes it this
 * panel. Acts can use present to show a model behind the window, and the panel remembers the last
 * one in order to replace it.
 */
import { Global } from '../core/Global.ts';
import { Logger } from '../core/Logger.ts';
import { Line } from '../engine/Line.ts';
import type { Object3D } from '../engine/nodes.ts';
import { mgrSdk } from '../host/mgrSdk.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Label } from '../uikit/Label.ts';
import { List } from '../uikit/List.ts';
import { Pane } from '../uikit/Pane.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomEntry } from './CustomEntry.ts';
import { DebugBase } from './DebugBase.ts';
import { debugMenu } from './debugMenu.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    DebugMain: void;
  }
}

/** The way to all tools: Ctrl+Q, or the hidden door in the settings. */
export class DebugMain extends withNodes(DebugBase, {
  CC_btnClose: ScaleButton,
  CC_scrollInfo: Pane,
  CC_btnList: List,
  CC_fpsText: Label,
}) {
  static override readonly sourceName = 'ui://debug/DebugMain';
  override readonly PANEL_NAME = '测试入口';
  private shown?: Object3D;

  override buildUi() {
    // Opening this panel switches the debug mode on, and closing it does not switch it off.
    Global.DEBUG = true;
    // What one tries lies above the window.
    this.createScene3DBack(1);
    const info = this.scrollInfo.getChildByLabel('text', true) as Label;
    info.text = textOfCop();
    // The text is set first, because its height decides where its centre lies. The pane is
    // arranged after that.
    info.centerAt(this.scrollInfo.width / 2, info.height / 2);
    this.scrollInfo.arrange();
    CustomEntry.fill(this.btnList, debugMenu, {
      title: ({ name }) => name,
      tap: ({ act, stays }) => {
        // Closed before the act runs, so that what the act opens is not affected by it. Entries
        // that stay need the panel afterwards.
        if (!stays) this.close();
        act(this);
      },
    });
  }

  update() {
    this.fpsText.text = `fps:${Math.round(Global.FPS)}`;
  }

  on_click_btnClose() {
    this.close();
  }

  /** In the place of what it has shown. */
  present(model?: string | Object3D) {
    this.unLinkModelAtBack(this.shown);
    this.shown = this.linkModelAtBack(model);
    return this.shown;
  }
}

/**
 * One line for each pair, so {"a":1} gives a:1, followed by the files that failed. If the
 * information cannot be parsed, the error is shown instead and the panel still opens.
 */
function textOfCop() {
  const missing = [...Line.doubts].map((file) => `失败资源: ${file}`);
  try {
    const values = Object.entries(JSON.parse(mgrSdk.COP_INFO) as object);
    return [...values.map(([key, value]) => `${key}:${value}`), ...missing].join('\n\n');
  } catch (error) {
    return `COP解析错误:${Logger.getErrorStr(error)}`;
  }
}
