/*
 * Reuses the whole bone editor for models that stand alone, with no girl to wear them. It replaces
 * the three steps that depend on her: the node that holds the models, the list of names and the
 * way a model's bone manager is found.
 */
import { db } from '../core/db.ts';
import { Group, type Object3D } from '../engine/nodes.ts';
import type { Model } from '../render/Model.ts';
import { EditorDynamicBone } from './EditorDynamicBone.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    EditorDynamicBoneElse: void;
  }
}

/** Tunes how any model swings, by itself. */
export class EditorDynamicBoneElse extends EditorDynamicBone {
  static override readonly sourceName = 'ui://debug/EditorDynamicBoneElse';
  override readonly PANEL_NAME = '动态骨骼编辑器';
  /**
   * createModel does not change this here, so paths always gain the model's id on their way into
   * the settings.
   */
  protected override hasPlainNames = true;
  private readonly modelRoot = new Group();

  protected override invite(): Object3D {
    this.modelRoot.name = 'modelRoot';
    this.linkModelAtBack(this.modelRoot);
    return this.modelRoot;
  }

  protected override get allModelNames() {
    return Object.keys(db.get_model_db_map());
  }

  protected override createModel(modelId: string, done: () => void) {
    const { modelRoot } = this;
    // A model that already hangs under the root by that name is used again, and only otherwise is
    // one linked. In both cases the manager is set before done runs, because done reads it.
    const known = modelRoot.children.find(({ name }) => name === modelId);
    const model = (known ?? this.linkModelAtBack(modelId, modelRoot)) as Model | undefined;
    model?.safeCall(() => {
      this.boneManager = model.boneManager;
      done();
    });
  }
}
