/*
 * Walks the bones below context.rootBone, lists the paths of those whose names match the search
 * text, and lets the user move paths between a found list and a selected one. Each search replaces
 * the found list but leaves the selected one alone. Applying hands the selected paths to
 * context.callback, and the close button leaves without calling it.
 */
import { Tools } from '../core/Tools.ts';
import type { Object3D } from '../engine/nodes.ts';
import { LAYERS } from '../ui/Layer.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { Input } from '../uikit/Input.ts';
import { List } from '../uikit/List.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomEntry } from './CustomEntry.ts';
import { matching } from './matching.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    EditorBoneSearch: EditorBoneSearch['context'];
  }
}

/** Skirts. */
const FIRST = 'qun';

/** Finds bones by their names, to choose those at which strands begin. */
export class EditorBoneSearch extends withNodes(PanelBase3D, {
  CC_btnClose: ScaleButton,
  CC_inputSearch: Input,
  CC_listRepxRouters: List,
  CC_listSelectedRouters: List,
  CC_buttonApply: Button,
  CC_buttonAddAll: Button,
}) {
  static override readonly sourceName = 'ui://debug/EditorBoneSearch';
  override panelLayer = LAYERS.prompts;
  override bOpenAndCloseAnim = true;
  declare context: {
    rootBone: Object3D;
    /** By the ways to them. */
    allSelectedRouters: string[];
    callback(routers: string[]): void;
  };
  private found: string[] = [];
  private selected: string[] = [];

  override buildUi() {
    // A copy, so that the caller's own list stays as it was if nothing is applied.
    this.selected = [...this.context.allSelectedRouters];
    this.inputSearch.text = FIRST;
    this.inputSearch.onInput = () => this.search();
    this.search();
  }

  on_click_btnClose() {
    this.close();
  }

  on_click_buttonApply() {
    this.closeWith(() => this.context.callback(this.selected));
  }

  on_click_buttonAddAll() {
    // splice(0) empties the found list and returns what it held, so the paths move over and do not
    // stand in both.
    this.selected.push(...this.found.splice(0));
    this.refresh();
  }

  private search() {
    const { text } = this.inputSearch;
    const { rootBone } = this.context;
    // A trial with no names, to learn whether the text can be used at all. If not, both lists keep
    // what they show.
    if (text && !matching(text, [])) return;
    const found: string[] = [];
    const visit = (node: Object3D) => {
      // The walk goes deeper only where the name does not match. With 'qun', a bone qun_01 is
      // listed and its child qun_02 is not reached.
      if (!matching(text, [node.name])?.length) return node.children.forEach(visit);
      // Whatever hangs on it belongs to its strand.
      const router = Tools.traceToFindRouter(rootBone, node);
      if (!this.selected.includes(router)) found.push(router);
    };
    if (text) visit(rootBone);
    this.found = found;
    this.refresh();
  }

  private refresh() {
    const { found, selected } = this;
    const move = (from: string[], to: string[]) => (router: string) => {
      // The tapped path leaves one array and joins the end of the other, so it stands in one list
      // at a time. refresh then shows both anew.
      from.splice(from.indexOf(router), 1);
      to.push(router);
      this.refresh();
    };
    CustomEntry.fill(this.listRepxRouters, found, { tap: move(found, selected) });
    CustomEntry.fill(this.listSelectedRouters, selected, { tap: move(selected, found) });
  }
}
