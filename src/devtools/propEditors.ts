import { Global } from '../core/Global.ts';
import { isNodeVaild } from '../core/isNodeVaild.ts';
import { ResLoader } from '../core/ResLoader.ts';
import { Timer } from '../core/Timer.ts';
import { Tools } from '../core/Tools.ts';
import { Vector4 } from '../engine/nodes.ts';
import type { CustomEditor } from './CustomEditor.ts';
import type { CustomEditorColor } from './CustomEditorColor.ts';
import type { CustomEditorInput } from './CustomEditorInput.ts';
import type { CustomEditorOption } from './CustomEditorOption.ts';
import { round, type CustomEditorSlider } from './CustomEditorSlider.ts';
import type { CustomEditorTextrue } from './CustomEditorTextrue.ts';

/** Seconds between two looks at the property, which other code may change. */
const PACE = 0.1;
const URL = 'url://';

/** Ties a row of the editor to a property of a thing, and to the record in which that is kept. */
abstract class PropEditorBase<Value, Row extends CustomEditor<Value>> {
  isChanged = false;
  /** Hears of each change that has been made. */
  onChange?: () => void;
  protected material: object = {};
  protected materialData: Record<string, unknown> = {};

  constructor(
    readonly uiObject: Row,
    protected readonly editorName: string,
    protected readonly propName: string,
  ) {
    uiObject.title = editorName;
    uiObject.onChangeCallback((value) => {
      if (this.onChangeCallback(value) === false) return;
      this.isChanged = true;
      this.onRefreshUi();
      this.onChange?.();
    });
    Timer.callLoop(PACE, () => uiObject.parent && this.onRefreshUi(), uiObject);
  }

  setObject(material: object, materialData: Record<string, unknown>) {
    Object.assign(this, { material, materialData });
    this.onRefreshUi();
  }

  protected get current(): unknown {
    return Reflect.get(this.material, this.propName);
  }

  protected change(value: unknown, kept = value) {
    Reflect.set(this.material, this.propName, value);
    this.materialData[this.propName] = kept;
  }

  /** False if that value will not do. */
  protected abstract onChangeCallback(value: Value): void | false;
  protected abstract onRefreshUi(): void;
}

export class ColorEditor extends PropEditorBase<string, CustomEditorColor> {
  protected override onChangeCallback(text: string) {
    const color = Tools.toEngineColor(text);
    if (!color) return false;
    const { r, g, b } = color;
    return this.change(new Vector4(r, g, b, 1), [...[r, g, b].map((part) => round(part)), 1]);
  }

  protected override onRefreshUi() {
    const { x: r, y: g, z: b, w: a } = (this.current as Vector4 | undefined) ?? WHITE;
    this.uiObject.setValue(Tools.toHexColor({ r, g, b, a }));
  }
}
const WHITE = new Vector4(1, 1, 1, 1);

export class SliderEditor extends PropEditorBase<number, CustomEditorSlider> {
  digits = 2;

  protected override onChangeCallback(value: number) {
    this.change(value);
  }

  protected override onRefreshUi() {
    const value = round(Number(this.current ?? 0), this.digits);
    this.uiObject.title = `${this.editorName}[${value}]`;
    this.uiObject.setValue(value);
  }
}

/** Writes only what is new, or it would write over what the developer is typing. */
abstract class TextEditor extends PropEditorBase<string, CustomEditorInput> {
  protected abstract get text(): string;

  protected override onRefreshUi() {
    const title = `${this.editorName}:${this.text}`;
    if (this.uiObject.title === title) return;
    this.uiObject.title = title;
    this.uiObject.setValue(this.text);
  }
}

export class NumberEditor extends TextEditor {
  protected override get text() {
    return String(round(Number(this.current ?? 0)));
  }

  protected override onChangeCallback(text: string) {
    this.change(round(Number.parseFloat(text) || 0));
  }
}

export class Vec4Editor extends TextEditor {
  protected override get text() {
    const vector = this.current as Vector4 | undefined;
    return vector ? vector.toArray().join() : '';
  }

  protected override onChangeCallback(text: string) {
    const parts = text.split(',').map((part) => (part.trim() ? Number(part) : NaN));
    if (parts.length === 4 && parts.every(Number.isFinite)) {
      return this.change(new Vector4().fromArray(parts), parts);
    }
    Global.sendMsg('UI_SHOW_TIP', '4维向量格式错误，正确的为："a,b,c,d"');
    return false;
  }
}

export class OptionEditor extends PropEditorBase<number, CustomEditorOption> {
  protected override onChangeCallback(value: number) {
    this.change(value);
  }

  protected override onRefreshUi() {
    this.uiObject.setValue(Number(this.current ?? 0));
  }
}

export class TextureEditor extends PropEditorBase<string, CustomEditorTextrue> {
  protected override onChangeCallback(file: string) {
    const { material, materialData, propName } = this;
    materialData[propName] = URL + file;
    ResLoader.loadTexture2D(file, (texture) => {
      // By now another one may have been chosen.
      const isLatest = materialData[propName] === URL + file;
      if (texture && isLatest && isNodeVaild(material)) Reflect.set(material, propName, texture);
    });
  }

  protected override onRefreshUi() {
    const kept = this.materialData[this.propName];
    if (typeof kept === 'string' && kept.startsWith(URL)) {
      this.uiObject.setValue(kept.slice(URL.length));
    }
  }
}
