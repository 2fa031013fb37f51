import { Stage, STAGE } from '../engine/Stage.ts';

/** The screen in the units of layouts: the whole canvas, and the frame whose edges widgets keep to. */
export class UIRoot {
  static readonly designWidth = STAGE.width;
  static readonly designHeight = STAGE.height;

  static get canvasWidth() {
    return Stage.width;
  }

  static get canvasHeight() {
    return Stage.height;
  }

  static get canvasCenterX() {
    return Stage.width / 2;
  }

  static get canvasCenterY() {
    return Stage.height / 2;
  }

  static get uiFitWidth() {
    return Stage.frame.width;
  }

  static get uiFitHeight() {
    return Stage.frame.height;
  }

  static get uiFitTop() {
    return Math.max(0, (this.canvasHeight - this.uiFitHeight) / 2);
  }

  static get uiFitLeft() {
    return Math.max(0, (this.canvasWidth - this.uiFitWidth) / 2);
  }
}
