import { withNodes } from '../ui/withNodes.ts';
import { Input } from '../uikit/Input.ts';
import { Label } from '../uikit/Label.ts';
import { CustomEditor } from './CustomEditor.ts';

export class CustomEditorInput extends withNodes(CustomEditor<string>, {
  CC_titleText: Label,
  CC_input: Input,
}) {
  static readonly sourceName = 'ui://debug/CustomEditorInput';

  /** Half a number would be another one, so it counts when the developer has left the field. */
  init() {
    this.input.onBlur = () => {
      if (this.input.text !== this.value) this.enter(this.input.text);
    };
  }

  override setValue(value: string) {
    super.setValue(value);
    this.input.text = value;
  }
}
