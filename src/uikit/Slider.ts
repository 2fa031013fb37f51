import { Picture } from './Picture.ts';
import { Progress } from './Progress.ts';

/** A bar with a knob, by which one sets its value. */
export class Slider extends Progress {
  onSlide?: (value: number) => void;

  constructor() {
    super();
    const knob = new Picture();
    knob.src = 'knob';
    knob.width = 44;
    this.addChild(knob);
    this.letDrag(knob, (value) => this.onSlide?.(value));
  }
}
