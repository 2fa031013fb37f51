/*
 * A row that shows a picture by its file and, if it has options, lets the developer pick another
 * from a panel.
 */
import { Director } from '../ui/Director.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Label } from '../uikit/Label.ts';
import { Loader } from '../uikit/Loader.ts';
import { CustomEditor } from './CustomEditor.ts';
import type { Option } from './CustomEditorOption.ts';

export class CustomEditorTextrue extends withNodes(CustomEditor<string>, {
  CC_titleText: Label,
  CC_texture: Loader,
}) {
  static readonly sourceName = 'ui://debug/CustomEditorTextrue';

  init(options: readonly Option<string>[] = []) {
    // Without options there is nothing to pick, so the row just shows its picture and takes no
    // taps.
    if (!options.length) return;
    this.onClick(this, () => {
      // The panel can outlive this row, whose picture must not be touched after that.
      const onChange = ({ value }: Option<string>) => this.destroyed || this.enter(value);
      Director.openPanelWithSingleton('EditorSelectorTexture', { options, onChange });
    });
  }

  override setValue(file: string) {
    super.setValue(file);
    this.texture.src = file;
  }
}
