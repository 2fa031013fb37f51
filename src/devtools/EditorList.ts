/*
 * Shows a list of names that can be narrowed by typing, and reports the one that is tapped. The
 * static openPanel packs its arguments into the context, which the panel then reads. Closing ends
 * in one of two ways: a tap calls onSelect, and the close button calls onCancel if there is one.
 */
import { Director } from '../ui/Director.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Input } from '../uikit/Input.ts';
import { List } from '../uikit/List.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomEntry } from './CustomEntry.ts';
import { DebugBase } from './DebugBase.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    EditorList: EditorList['context'];
  }
}

/** Of the list. */
const WIDTH = 500;

/** Many names, of which one is chosen. */
export class EditorList extends withNodes(DebugBase, {
  CC_btnClose: ScaleButton,
  CC_scrollList: List,
  CC_input: Input,
}) {
  static override readonly sourceName = 'ui://debug/EditorList';
  declare context: {
    items: readonly string[];
    /** Hears the place among all items. */
    onSelect(index: number): void;
    /** Of an item. */
    width?: number;
    onCancel?(): void;
  };

  static openPanel(
    items: readonly string[],
    onSelect: (index: number) => void,
    width?: number,
    onCancel?: () => void,
  ) {
    Director.openPanel('EditorList', { items, onSelect, width, onCancel });
  }

  override buildUi() {
    // As many columns as fit: a width of 120 gives 4, since 500 / 120 is 4.17. Items wider than
    // the list, or with no width given, get one column.
    this.scrollList.lanes = Math.max(1, Math.floor(WIDTH / (this.context.width ?? WIDTH)));
    this.input.onInput = () => this.refresh();
    this.refresh();
  }

  on_click_btnClose() {
    this.closeWith(() => this.context.onCancel?.());
  }

  private refresh() {
    const { items, onSelect } = this.context;
    // Each name is paired with its index before the filter, so the index still counts among all
    // items. With 'ab', 'cd' and 'ce', typing 'c' makes the first row report 1, not 0.
    const found = [...items.entries()].filter(([, name]) => name.includes(this.input.text));
    CustomEntry.fill(this.scrollList, found, {
      title: ([, name]) => name,
      tap: ([index]) => this.closeWith(() => onSelect(index)),
    });
  }
}
