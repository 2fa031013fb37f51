/*
 * Tries out picking on a mesh. A touch becomes a ray through the scene at the back, the picker
 * looks for the point where it meets the body, and a small red ball is put there. The time is
 * shown as a tip, and the full result goes to the log.
 */
import { Logger } from '../core/Logger.ts';
import { MODEL_DB_ID } from '../core/ids/MODEL_DB_ID.ts';
import { Mesh, SphereGeometry, Vector4 } from '../engine/nodes.ts';
import { NormalMaterial } from '../render/materials/NormalMaterial.ts';
import type { Model } from '../render/Model.ts';
import { UVPickerByMesh } from '../render/paint/UVPickerByMesh.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';
import { UiHelper } from '../ui/UiHelper.ts';
import { withNodes } from '../ui/withNodes.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { DebugBase } from './DebugBase.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    DebugMeshUvPicker: void;
  }
}

/** Marks where a tap meets a body, and says how long it took to find out. */
export class DebugMeshUvPicker extends withNodes(DebugBase, { CC_btnClose: ScaleButton }) {
  static override readonly sourceName = 'ui://debug/DebugMeshUvPicker';
  override readonly PANEL_NAME = '测试uvpickerbyMesh';

  override buildUi() {
    const body = this.linkModelAtBack(MODEL_DB_ID.fairy_shenti) as Model;
    this.cameraFollow.offset.set(0, 0, 0);
    UiHelper.registerTouchEvent(this.scene3DBack, ({ bBeigin, stageX: x, stageY: y }) => {
      // Counts the start of a touch, not its moves or its end. Until the model has its nodes there
      // is nothing to pick from.
      if (!bBeigin || !body.resNode) return;
      // The time covers making the ray as well as the search.
      const start = performance.now();
      const ray = this.scene3DBack.aim({ x, y });
      const found = UVPickerByMesh.pick(ray, body.resNode.children[1]);
      mgrTip.showMsgTip(`耗时: ${performance.now() - start}`);
      Logger.log(found);
      // Checked after the tip, so that a miss is timed too.
      if (!found.point) return;
      const material = Object.assign(new NormalMaterial(), {
        albedoColor: new Vector4(1, 0, 0, 1),
      });
      const mark = new Mesh(new SphereGeometry(0.1), material);
      mark.position.copy(found.point);
      // Nothing removes the marks while the panel is open, so they gather with every hit.
      this.linkModelAtBack(mark, undefined, undefined, 1);
    });
  }

  on_click_btnClose() {
    this.close();
  }
}
