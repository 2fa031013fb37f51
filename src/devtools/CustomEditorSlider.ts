/*
 * A row that changes a number by a slider, rounded before it is stored and reported.
 */
import { withNodes } from '../ui/withNodes.ts';
import { Label } from '../uikit/Label.ts';
import { Slider } from '../uikit/Slider.ts';
import { CustomEditor } from './CustomEditor.ts';

/**
 * Number drops the zeros that toFixed pads with: 0.126 becomes 0.13, and 0.5 stays 0.5 instead of
 * "0.50".
 */
export const round = (value: number, digits = 2) => Number(value.toFixed(digits));

export class CustomEditorSlider extends withNodes(CustomEditor<number>, {
  CC_titleText: Label,
  CC_slider: Slider,
}) {
  static readonly sourceName = 'ui://debug/CustomEditorSlider';

  init(min = 0, max = 1, digits = 2) {
    Object.assign(this.slider, { min, max });
    this.slider.onSlide = (value) => this.enter(round(value, digits));
  }

  override setValue(value: number) {
    super.setValue(value);
    // After a slide this also moves the slider to the rounded value.
    this.slider.value = value;
  }
}
