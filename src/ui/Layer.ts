import { mgrAdv } from '../host/mgrAdv.ts';
import { guard } from '../engine/guard.ts';
import { Stage } from '../engine/Stage.ts';
import { UiNode } from '../uikit/UiNode.ts';
import type { PanelBase } from './PanelBase.ts';

/** The layers of the stage, from the lowest to the top one. Below them all is an empty one. */
export const LAYERS = {
  /** Screens and their dialogs. */
  screens: 1,
  /** Questions to the player, and icons that fly. */
  prompts: 2,
  /** Loading screens, advertisements and tools. */
  loading: 3,
  /** Effects over all screens. */
  effects: 4,
  /** Transitions, tips and flashes. */
  curtains: 5,
  /** The notice that the line is down. */
  notice: 6,
} as const;

/** How a panel gets on with those below it in its layer. */
export const PANEL_STYLE = {
  /** Always on top: loading screens, advertisements, tools. */
  ALWAYS: 0,
  /** Hides all below it, as soon as it is built. */
  FULL_SCREEN: 1,
  DEFAULT: 2,
} as const;

/** One of the screen's layers, with its panels from the lowest to the top one, which has the focus. */
export class Layer extends UiNode {
  readonly panels: PanelBase[] = [];

  constructor(index: number) {
    super();
    this.label = `Layer${index}`;
    this.resize(Stage.width, Stage.height);
    this.centerAt(Stage.width / 2, Stage.height / 2);
  }

  get top() {
    return this.panels.at(-1);
  }

  add(panel: PanelBase) {
    const last = this.top;
    this.panels.push(panel);
    this.addChild(panel);
    if (last) {
      this.refresh();
      focus(last, false);
    }
    focus(panel, true);
  }

  /** Ends a panel, in any case. */
  remove(panel: PanelBase) {
    if (panel.isTop) focus(panel, false);
    const index = this.panels.indexOf(panel);
    if (index >= 0) this.panels.splice(index, 1);
    panel.removeFromParent();
    panel.hasClosed = true;
    // The panel may have asked for a video, and must still give what it promised.
    mgrAdv.afterVideos(() => panel.destroy());
    if (index < 1) return;

    this.refresh();
    const below = this.panels[index - 1];
    if (below === this.top) focus(below, true);
  }

  raise(panel: PanelBase) {
    if (this.top) focus(this.top, false);
    this.panels.splice(this.panels.indexOf(panel), 1);
    this.panels.push(panel);
    focus(panel, true);
    this.refresh();
  }

  lower(panel: PanelBase) {
    if (panel.isTop) focus(panel, false);
    this.panels.splice(this.panels.indexOf(panel), 1);
    this.panels.unshift(panel);
    if (this.top && !this.top.isTop) focus(this.top, true);
    this.refresh();
  }

  /** Closes all panels below this one, from the top down. */
  closeBelow(panel: PanelBase) {
    const below = this.panels.slice(0, this.panels.indexOf(panel));
    for (const other of below.reverse()) other.close();
  }

  /** Shows every panel that no full screen hides. */
  refresh() {
    let isCovered = false;
    for (const panel of this.panels.toReversed()) {
      if (isCovered && panel.panelStyle !== PANEL_STYLE.ALWAYS) panel.hide();
      else panel.show();
      // Until the panel is built the player still sees where she was.
      isCovered ||= panel.panelStyle === PANEL_STYLE.FULL_SCREEN && panel.isLoaded;
    }
  }
}

function focus(panel: PanelBase, flag: boolean) {
  guard(() => panel.onFocus(flag));
}
