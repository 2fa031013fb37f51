import { report } from '../uikit/problems.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { Container } from '../engine/nodes.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Sound } from '../engine/Sound.ts';
import { Stage } from '../engine/Stage.ts';
import type { PlaceView } from '../render/PlaceView.ts';
import type { NodeClass } from './ExportViewTool.ts';
import { Dusk } from './Dusk.ts';
import { motions } from './motions.ts';

/** The sound of all buttons. */
export const TAP = '101';

/**
 * A screen: a place in 3D with an interface before it. `withNodes` gives it a field for each of its
 * layout's nodes, and `on_click_buttonBack` is called for a tap on `CC_buttonBack`.
 */
export class PanelBase3D extends Container {
  static readonly sourceName: string;
  /** The place behind it, by the name of its model. */
  static readonly map: string;
  exportNodeNames?: Record<string, NodeClass>;
  place!: PlaceView;
  ui!: UiNode;
  /** The interface stands where it belongs, and may be used. */
  isOpen = false;

  /** All that the screen needs is there by then. */
  buildUi() {}

  /** Puts place and interface together. A constructor would be too early: fields are set after it. */
  build(place: PlaceView, ui: UiNode) {
    Object.assign(this, { place, ui });
    ui.position.set(Stage.width / 2, Stage.height / 2);
    this.addChild(place, ui);
    Scripts.add(ui, new Dusk());
    for (const name in this.exportNodeNames) this.bindNode(name);
    this.buildUi();
  }

  /** The interface comes in, from the top to the bottom. */
  async enter(delay = 0) {
    const coming = this.shown.map((node) => {
      return motions.enter(node, delay + node.y / Stage.height / 4);
    });
    await Promise.all(coming);
    this.isOpen = true;
  }

  /** It goes again, while the place stays until the next one is there. */
  async leave() {
    this.isOpen = false;
    await Promise.all(this.shown.map((node) => motions.leave(node)));
  }

  private get shown() {
    return this.ui.children.filter((node) => node.visible) as UiNode[];
  }

  private bindNode(name: string) {
    const node = this.ui.getChildByLabel(name, true) as UiNode | null;
    if (!node) return report(`${this.constructor.name} looks for a node ${name}`);

    const field = name.slice('CC_'.length);
    const tap: unknown = Reflect.get(this, `on_click_${field}`);
    Object.assign(this, { [field]: node });
    if (typeof tap !== 'function') return;
    node.onClick(this, () => {
      void Sound.play(TAP);
      tap.call(this);
    });
  }
}
