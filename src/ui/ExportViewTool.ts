import { db } from '../core/db.ts';
import { service } from '../core/Services.ts';
import { Clock } from '../engine/Clock.ts';
import type { Container } from '../engine/nodes.ts';
import { Scripts } from '../engine/Scripts.ts';
import { report } from '../uikit/problems.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { mgrSound, type AnySound } from './sound/mgrSound.ts';
import { UpdateCom } from './motion/UpdateCom.ts';

/** What a node of a layout must be. */
export type NodeClass = new (...given: never[]) => UiNode;

/** A screen or a widget, as far as its layout is concerned. */
export interface View extends UiNode {
  /** Its nodes, by the names that they have in the layout. */
  exportNodeNames?: Record<string, NodeClass>;
  update?(seconds: number): void;
}

/** Seconds between two taps that count, whatever buttons they meet. */
const CLICK_INTERVAL = 0.1;

/**
 * Gives views what their layouts hold: the field `buttonShow` for the node `CC_buttonShow`, and a call of
 * `on_click_buttonShow` for each tap on it. A view's own `update` runs in every frame in which one sees it.
 */
export class ExportViewTool {
  private static clickSound: AnySound = 'tap';
  private static lastClickTime = -Infinity;

  /** For the views that come from now on. 0 is silence. */
  static setDefaultClickSound(id: number) {
    this.clickSound = id;
  }

  static bindViewToObject(view: View, root: UiNode) {
    const missing = new Map(Object.entries(view.exportNodeNames ?? {}));
    // Widgets lie open to the view around them, as if all were one layout. The first one of a name wins.
    const visit = (parent: Container) => {
      for (const node of [...parent.children].reverse()) {
        const kind = view.exportNodeNames?.[node.label];
        if (kind && node instanceof kind) {
          this.bindNode(view, node);
          missing.delete(node.label);
        }
        visit(node);
      }
    };
    if (missing.size) visit(root);
    for (const [name, { name: kind }] of missing) {
      report(`${view.constructor.name} looks for a ${kind} ${name}`);
    }
    if (!view.update) return;
    const script = Scripts.find(root, UpdateCom) ?? Scripts.add(root, new UpdateCom());
    script.update = view.update.bind(view);
  }

  private static bindNode(view: View, node: UiNode) {
    const field = node.label.slice('CC_'.length);
    const handler = `on_click_${field}`;
    Object.assign(view, { [field]: node });
    if (!(handler in view)) return;

    const sound = this.clickSound;
    // The loading screen comes before the tables.
    const points = db._allDbs ? db.get_ui_statis_button_db_map() : {};
    const point = points[`${view.label}_${field}`]?.index;
    node.onClick(view, () => {
      if (!this.isClickDue()) return false;
      if (sound) mgrSound.playSoundIfTimeout(sound, 'default_click', CLICK_INTERVAL);
      // Looked up at each tap: `panelHooks` replaces handlers whose calls it counts.
      (Reflect.get(view, handler) as () => void).call(view);
      if (point) service('GameStatistics')?.statisCommonEvent(point);
      return true;
    });
  }

  private static isClickDue() {
    if (Clock.now < this.lastClickTime + CLICK_INTERVAL) return false;
    this.lastClickTime = Clock.now;
    return true;
  }
}
