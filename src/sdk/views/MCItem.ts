import type { Container } from '../../engine/nodes.ts';
import type { CheckerItem } from '../CheckerItem.ts';

/** One thing on the testers' panel, as it is now. */
export class MCItem {
  type: CheckerItem['type'] = 'newLine';
  name = '';
  text = '';
  width = 0;
  height = 0;
  renderNode?: Container & { text?: string };
  private fOnClick?: () => void;
  private fOnTextChanged?: (text: string) => void;

  initByData({ type, name, text, width, height, onClick, onTextChanged }: CheckerItem) {
    this.type = type ?? 'newLine';
    this.name = name ?? '';
    this.text = text ?? '';
    this.width = width ?? 0;
    this.height = height ?? 0;
    this.fOnClick = onClick;
    this.fOnTextChanged = onTextChanged;
    return this;
  }

  setText(text: string) {
    this.text = text;
    this.fOnTextChanged?.(text);
  }

  triggerOnClick() {
    this.fOnClick?.();
  }
}
