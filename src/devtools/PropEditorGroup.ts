/*
 * Builds a column of editing rows from a list of params. The type of each param picks a maker,
 * which creates the widget and wraps it in an editor; the group then binds that editor to the
 * thing and its record, and places the widget in the pane. Changes travel back the other way, from
 * the editor through its `onChange` to that of the group.
 */
import { Logger } from '../core/Logger.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import type { Pane } from '../uikit/Pane.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import type { CustomEditorColor } from './CustomEditorColor.ts';
import type { CustomEditorInput } from './CustomEditorInput.ts';
import type { CustomEditorOption } from './CustomEditorOption.ts';
import type { CustomEditorSlider } from './CustomEditorSlider.ts';
import type { CustomEditorTextrue } from './CustomEditorTextrue.ts';
import { EditorType } from './EditorType.ts';
import type { Param } from './editorParams.ts';
import * as editors from './propEditors.ts';

/** Between two rows. */
const GAP = 4;

/**
 * What the group needs of any editor, so that `setObject` can treat all types alike.
 */
interface Editor {
  readonly uiObject: UiNode;
  readonly isChanged: boolean;
  onChange?: () => void;
  setObject(thing: object, record: Record<string, unknown>): void;
}

/**
 * Keyed by the whole enum, so a new `EditorType` does not compile until it has a maker here.
 */
const MAKERS: Record<EditorType, (row: Param) => Editor> = {
  [EditorType.color]({ desc, name }) {
    const widget = create<CustomEditorColor>('CustomEditorColor');
    widget.init();
    return new editors.ColorEditor(widget, desc, name);
  },
  [EditorType.slider]({ desc, name, range = [0, 1] }) {
    const widget = create<CustomEditorSlider>('CustomEditorSlider');
    widget.init(...range);
    const editor = new editors.SliderEditor(widget, desc, name);
    // A third number in `range` sets the digits. With two, or with the default of 0 to 1, the
    // editor keeps its own.
    editor.digits = range[2] ?? editor.digits;
    return editor;
  },
  [EditorType.num]({ desc, name }) {
    const widget = create<CustomEditorInput>('CustomEditorInput');
    widget.init();
    return new editors.NumberEditor(widget, desc, name);
  },
  [EditorType.vec4]({ desc, name }) {
    const widget = create<CustomEditorInput>('CustomEditorInput');
    widget.init();
    return new editors.Vec4Editor(widget, desc, name);
  },
  [EditorType.option]({ desc, name, options }) {
    const widget = create<CustomEditorOption>('CustomEditorOption');
    widget.init(options);
    return new editors.OptionEditor(widget, desc, name);
  },
  [EditorType.texture2d]({ desc, name, textures }) {
    const widget = create<CustomEditorTextrue>('CustomEditorTextrue');
    widget.init(textures);
    return new editors.TextureEditor(widget, desc, name);
  },
};

/**
 * May stand below `MAKERS`, because the makers run only when `setObject` is called, after the
 * module has loaded.
 */
const create = <Widget extends UiNode>(name: string) =>
  UiPackage.create<Widget>(`ui://debug/${name}`) as Widget;

/** Shows all that can be changed on a thing, one row for each property, and tells when something was. */
export class PropEditorGroup {
  onChange?: () => void;
  private propEditors: Editor[] = [];

  constructor(private readonly propList: Pane) {}

  /**
   * Covers the rows of the latest `setObject` only, and is false when there are none.
   */
  get isChanged() {
    return this.propEditors.some(({ isChanged }) => isChanged);
  }

  get visible() {
    return this.propList.visible;
  }
  set visible(visible: boolean) {
    this.propList.visible = visible;
  }

  /** The thing itself changes at once. What was changed also goes into its record. */
  setObject(params: readonly Param[] | undefined, thing: object, record: Record<string, unknown>) {
    // Without params the old rows stay, bound to their old thing. An empty list, however, clears
    // them.
    if (!params) return;
    const { content, width } = this.propList;
    // A copy, since destroying a row can change the children while they are being gone through.
    for (const row of [...content.children]) row.destroy();
    this.propEditors = [];
    let top = 0;
    for (const param of params) {
      // Params are data, so a type unknown to the enum can still turn up. It is logged and takes
      // no room, and the other rows still appear.
      if (!MAKERS[param.type]) {
        Logger.error(`DebugEditorMaterial 未知EditorType:[${param.type}]`);
        continue;
      }
      const editor = MAKERS[param.type](param);
      const { uiObject: widget } = editor;
      // Looks up the group's `onChange` at the time of the change, so it may be assigned or
      // replaced after the rows are made.
      editor.onChange = () => this.onChange?.();
      editor.setObject(thing, record);
      this.propEditors.push(editor);
      content.addChild(widget);
      // Placed by its centre. A first row 30 high is centred at 15 and leaves `top` at 34; a
      // second, 20 high, is centred at 44.
      widget.centerAt(width / 2, top + widget.height / 2);
      top += widget.height + GAP;
    }
    this.propList.arrange();
  }
}
