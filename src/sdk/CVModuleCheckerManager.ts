import type { CheckerItem } from './CheckerItem.ts';

export interface PickerEntry<Value> {
  text: string;
  value: Value;
}

/** What a simulated native ad shows, and whom it tells. */
export interface NativeView {
  nationData?: { title?: string; desc?: string; icon?: string; url?: string; targetTitle?: string };
  onShow?: () => void;
  onError?: (message: string) => void;
  onClick?: () => void;
  onClose?: () => void;
}

/** True keeps the dialog open. */
type OnButton = () => unknown;

/**
 * Whatever the SDK shows on the screen goes through here: the testers' panel, tips, dialogs and
 * simulated ads. None of it is drawn yet.
 */
export class CVModuleCheckerManager {
  init() {}

  showPanel(_items?: CheckerItem[]) {}
  closePanel() {}
  getItemText(_name: string): string | undefined {
    return undefined;
  }
  setItemText(_name: string, _text: string) {}

  showMsgTip(_text: string) {}
  alertPrompt(_title: string, _text: string, _button: string, _onButton?: OnButton) {}
  alertPrivacy(
    _title: string,
    _policies: { name?: string; url?: string }[],
    _buttons: string[],
    _onButtons: (OnButton | undefined)[],
  ) {}
  showPickerDialog<Value>(
    _title: string,
    _entries: PickerEntry<Value>[],
    _onPick: (value: Value) => void,
    _isKeptOpen = false,
  ) {}
  showBigTextWithPickerDialog(_title: string, _text: string, _length: number) {}

  /** Lines that stay on the screen while a test mode is on. */
  addDebugInfo(_key: string, _text: string) {}
  removeDebugInfo(_key: string) {}

  /** `x` and `y` are parts of the stage from its lower left corner, the anchor of the mark. */
  showReferenceRect(
    _name: string,
    _x: number,
    _y: number,
    _width: number,
    _height: number,
    _anchorX = 0.5,
    _anchorY = 0.5,
  ) {}
  showReferenceRectFromViewPoint(
    _name: string,
    _viewX: number,
    _viewY: number,
    _width: number,
    _height: number,
    _anchorX = 0.5,
    _anchorY = 0.5,
  ) {}
  hideReferenceRect(_name: string) {}
  hideAllReferenceRects() {}

  showNationBanner(_view?: NativeView, _scale = 1) {}
  closeNationBanner() {}
  showNationInter(_view?: NativeView) {}
  closeNationInter() {}
}
