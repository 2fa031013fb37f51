/*
 * Puts sliders on one material and on the stored set that belongs to it, and tells the caller at
 * the end whether anything was changed. The context names the surface. A new context while the
 * panel is open moves it to another surface, after the one before has been reported. Closing
 * reports too, and emptying the context keeps any surface from being reported twice.
 */
import { Global } from '../core/Global.ts';
import type { Material } from '../engine/nodes.ts';
import type { MaterialSet } from '../render/materials/materialSets.ts';
import { Director } from '../ui/Director.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Pane } from '../uikit/Pane.ts';
import { DebugBase } from './DebugBase.ts';
import type { Param } from './editorParams.ts';
import { PropEditorGroup } from './PropEditorGroup.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    EditorMaterial: EditorMaterial['context'];
  }
}

/** All that can be tuned on the surface of a model. It shows there at once. */
export class EditorMaterial extends withNodes(DebugBase, { CC_propList: Pane }) {
  static override readonly sourceName = 'ui://debug/EditorMaterial';
  override bShowMask = false;
  declare context: {
    editMaterial?: Material & { getCanEditorParamList?(): Param[] };
    materialData?: MaterialSet;
    /** Hears whether anything has been changed. */
    onCloseCallback?(isChanged: boolean): void;
  };
  private group?: PropEditorGroup;

  static openPanel(
    editMaterial: Material | undefined,
    materialData: MaterialSet | undefined,
    onCloseCallback: (isChanged: boolean) => void,
  ) {
    const context = { editMaterial, materialData, onCloseCallback };
    Director.openPanelWithSingleton('EditorMaterial', context);
  }

  override buildUi() {
    this.group = new PropEditorGroup(this.propList);
    this.fillData();
    Global.registerListeners(this, {
      SYS_KEY_DOWN: ({ code, ctrlKey }) => {
        if (code === 'Escape' && !ctrlKey) this.close();
      },
    });
  }

  /** Goes on to the next surface. The caller for the one before is told first. */
  override setContext(context: EditorMaterial['context']) {
    // Must come first: the base class gets the new context next, and fillData then gives the group
    // another object. Later, the old callback and its isChanged would be gone.
    this.report();
    super.setContext(context);
    if (this.callable) this.fillData();
  }

  override dispose() {
    super.dispose();
    this.report();
  }

  /** Each surface is reported once. */
  report() {
    const { onCloseCallback } = this.context;
    // Emptied before the callback runs. When EditorModelMaterial calls report by itself and the
    // next context or dispose does so again, the second call finds no callback.
    this.context = {};
    onCloseCallback?.(this.group?.isChanged ?? false);
  }

  private fillData() {
    const { editMaterial, materialData } = this.context;
    // A material without this method gives undefined here and is refused below, just as a missing
    // material is.
    const params = editMaterial?.getCanEditorParamList?.();
    const complain = (text: string) => {
      Global.sendMsg('UI_SHOW_TIP', text);
      this.close();
    };
    if (!editMaterial || !params) {
      return complain('编辑材质为null或者没有实现getCanEditorParamList方法.');
    }
    if (!materialData) return complain('编辑材质的数据为null.');
    // The group gets both the live material and the stored set, so the sliders work on what is
    // seen and what is kept.
    this.group?.setObject(params, editMaterial, materialData);
  }
}
