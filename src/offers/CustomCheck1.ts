/*
 * A click flips the tick, which is stored solely as the visibility of imageFg. Setting state from
 * code also calls onStateChanged, even when the value stays the same.
 */
import { CustomComponent } from '../ui/CustomComponent.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Picture } from '../uikit/Picture.ts';

/** A box to tick. */
export class CustomCheck1 extends withNodes(CustomComponent, { CC_imageFg: Picture }) {
  static readonly sourceName = 'ui://base/CustomCheck1';
  onStateChanged?: () => void;

  override onCreate() {
    this.onClick(this, () => {
      this.state = !this.state;
    });
  }

  get state() {
    return this.imageFg.visible;
  }
  set state(isTicked: boolean) {
    this.imageFg.visible = isTicked;
    this.onStateChanged?.();
  }
}
