/*
 * Offers a list of texture files, narrowed by what is typed. Each change of the input filters the
 * options anew and refills the whole list, and a tapped row closes the panel and passes its option
 * to `onChange`.
 */
import { withNodes } from '../ui/withNodes.ts';
import { Input } from '../uikit/Input.ts';
import type { Label } from '../uikit/Label.ts';
import { List } from '../uikit/List.ts';
import type { Loader } from '../uikit/Loader.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import type { Option } from './CustomEditorOption.ts';
import { DebugBase } from './DebugBase.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    EditorSelectorTexture: EditorSelectorTexture['context'];
  }
}

/** Pictures to choose from, by their files. */
export class EditorSelectorTexture extends withNodes(DebugBase, {
  CC_btnClose: ScaleButton,
  CC_scrollList: List,
  CC_input: Input,
}) {
  static override readonly sourceName = 'ui://debug/EditorSelectorTexture';
  declare context: {
    options: readonly Option<string>[];
    onChange(option: Option<string>): void;
  };

  override buildUi() {
    this.input.onInput = () => this.refresh();
    this.refresh();
  }

  /**
   * Closes without calling `onChange`, so the former choice stands.
   */
  on_click_btnClose() {
    this.close();
  }

  private refresh() {
    // Matches the file's path, not the description shown, and minds upper and lower case. With
    // nothing typed, each option is kept.
    const found = this.context.options.filter(({ value }) => value.includes(this.input.text));
    this.scrollList.fill(found, {
      draw(cell: UiNode, { desc, value }) {
        (cell.getChildByLabel('words') as Label).text = desc || 'empty';
        (cell.getChildByLabel('texture') as Loader).src = value;
      },
      tap: (option) => this.closeWith(() => this.context.onChange(option)),
    });
  }
}
