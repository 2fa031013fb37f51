import { ScaleButton } from '../uikit/ScaleButton.ts';
import { withLayout } from './withLayout.ts';

/** A widget that is a button of the screen on which it stands. */
export class CustomButton extends withLayout(ScaleButton) {
  override onBuilt() {
    this.bindObject(this).onCreate();
  }
}
