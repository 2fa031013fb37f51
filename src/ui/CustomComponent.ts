import { UiNode } from '../uikit/UiNode.ts';
import { withLayout } from './withLayout.ts';

/** A widget that stands wherever a layout uses its name. */
export class CustomComponent extends withLayout(UiNode) {
  override onBuilt() {
    this.bindObject(this).onCreate();
  }
}
