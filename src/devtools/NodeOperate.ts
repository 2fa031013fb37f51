/*
 * Turns pointer events on one display object into steps of two 3D nodes, `moved` and `turned`.
 * Each touch event leaves its place in `last`, so a move applies just the distance since the event
 * before. The right button is known only from global messages, which set the flags that `hear`
 * reads.
 */
import { Global } from '../core/Global.ts';
import type { Container, Object3D } from '../engine/nodes.ts';
import { Vector3 } from '../engine/nodes.ts';
import { UiHelper, type TouchState } from '../ui/UiHelper.ts';

/** Pixels for one full turn, and notches of the wheel for a metre. */
const ROUND = 300;
const WHEEL = 20;

const UP = new Vector3(0, 1, 0);

/** Moves a model with the mouse, turns it with the right button, and brings it nearer with the wheel. */
export class NodeOperate {
  private isEnabled = true;
  private destroyed = false;
  private isTouched = false;
  private isRight = false;
  private readonly last = { x: 0, y: 0 };

  constructor(
    touched: Container,
    private readonly moved: Object3D,
    private readonly turned: Object3D,
    private readonly rate = 0.002,
  ) {
    UiHelper.registerTouchEvent(touched, (touch) => this.hear(touch));
    // The right button starts a stroke by itself, and a release clears both flags, so the next
    // stroke shifts again.
    const press = (isRight: boolean) => () => (this.isTouched = this.isRight = isRight);
    Global.registerListeners(this, {
      SYS_RIGHT_MOUSE_DOWN: press(true),
      SYS_MOUSE_UP: press(false),
      SYS_MOUSE_WHEEL: ({ deltaY }) => {
        // Only the direction of the wheel counts: each event moves 1 / 20 = 0.05, however large
        // `deltaY` is.
        if (this.enable && !moved.destroyed) moved.position.z -= Math.sign(deltaY) / WHEEL;
      },
    });
  }

  get enable() {
    // After `dispose` this stays false, even if `enable` is set to true again.
    return this.isEnabled && !this.destroyed;
  }
  set enable(isEnabled: boolean) {
    this.isEnabled = isEnabled;
    if (!isEnabled) this.isTouched = false;
  }

  dispose() {
    this.destroyed = true;
  }

  private hear({ stageX: x, stageY: y, bBeigin, bMove }: TouchState) {
    const { last, moved, turned, rate } = this;
    if (bMove && this.isTouched && this.enable && !turned.destroyed) {
      const [dx, dy] = [x - last.x, y - last.y];
      // 150 pixels make half a turn. The world's axis keeps the turn upright even if the node is
      // tilted.
      if (this.isRight) turned.rotateOnWorldAxis(UP, (dx / ROUND) * 2 * Math.PI);
      else moved.translateX(dx * rate).translateY(-dy * rate);
    } else if (!bMove) {
      this.isTouched = bBeigin;
    }
    // Kept up to date while disabled or untouched too, so that the next stroke does not begin with
    // a jump.
    Object.assign(last, { x, y });
  }
}
