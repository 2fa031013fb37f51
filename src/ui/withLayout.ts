import { guard } from '../engine/guard.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { ExportViewTool, type NodeClass } from './ExportViewTool.ts';

/** A class that another one may be built upon. */
// eslint-disable-next-line typescript/no-explicit-any -- TypeScript wants it for this
export type Class<T> = new (...args: any[]) => T;

/** What everything has that code gives to a layout, be it a screen or a button. */
export function withLayout<Base extends Class<UiNode>>(Base: Base) {
  return class extends Base {
    exportNodeNames?: Record<string, NodeClass>;

    /** Called when the nodes of the layout are fields. */
    onCreate() {}

    /** Ends what the view has started or borrowed, and then calls `super.dispose()`. */
    dispose() {
      super.destroy();
    }

    bindObject(root: UiNode) {
      ExportViewTool.bindViewToObject(this, root);
      return this;
    }

    /** The parent calls it at the latest. The node goes even if `dispose` fails. */
    override destroy() {
      if (this.destroyed) return;
      guard(() => this.dispose());
      super.destroy();
    }
  };
}
