/*
 * A row that offers named numbers as tabs and translates between the index of a tab and the value
 * behind it.
 */
import { withNodes } from '../ui/withNodes.ts';
import { Choice } from '../uikit/Choice.ts';
import { Label } from '../uikit/Label.ts';
import { CustomEditor } from './CustomEditor.ts';

export interface Option<Value = number> {
  desc: string;
  value: Value;
}

export class CustomEditorOption extends withNodes(CustomEditor<number>, {
  CC_titleText: Label,
  CC_tab: Choice,
}) {
  static readonly sourceName = 'ui://debug/CustomEditorOption';
  private options: readonly Option[] = [];

  init(options: readonly Option[] = []) {
    this.options = options;
    this.tab.options = options.map(({ desc }) => desc);
    // enter comes back through setValue, which leaves the tab alone if it already stands there.
    this.tab.onChoose = (index) => this.enter(options[index].value);
  }

  override setValue(value: number) {
    super.setValue(value);
    // A value that no option has gives -1: it is stored, but the tab stays where it was.
    const index = this.options.findLastIndex((option) => option.value === value);
    if (index >= 0 && index !== this.tab.index) this.tab.index = index;
  }
}
