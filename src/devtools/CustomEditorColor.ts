/*
 * A row that shows a color as the fill of a shape and opens a selector when tapped.
 */
import { Director } from '../ui/Director.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Label } from '../uikit/Label.ts';
import { Shape } from '../uikit/Shape.ts';
import { CustomEditor } from './CustomEditor.ts';

export class CustomEditorColor extends withNodes(CustomEditor<string>, {
  CC_titleText: Label,
  CC_colorGraph: Shape,
}) {
  static readonly sourceName = 'ui://debug/CustomEditorColor';

  init() {
    this.onClick(this, () => {
      // The selector may still report after this row is gone, and then nothing is entered.
      const onChange = (color: string) => this.destroyed || this.enter(color);
      Director.openPanelWithSingleton('EditorSelectorColor', { onChange });
    });
  }

  override setValue(color: string) {
    // Compared before super stores the new value. An empty color is stored but not drawn.
    if (color && color !== this.value) this.colorGraph.fill = color;
    super.setValue(color);
  }
}
