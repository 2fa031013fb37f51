/*
 * Builds chains of tweens for nodes, borrowed icons and 3D objects, and starts them at once. A
 * caller learns of the end only through `done`, where a motion takes one, because no tween is
 * handed out. Icons from DropIcon are put back by the last step of their own chain. Movement in
 * space goes through `approach`, which reads its goal anew at every step. The arc converter stands
 * apart: it only computes.
 */
import { Tweens } from '../core/Tweens.ts';
import type { Ease } from '../engine/ease.ts';
import { Interval } from '../engine/Interval.ts';
import type {
  Object3D,
  PerspectiveCamera,
  PointData,
  Quaternion,
  Vector3,
} from '../engine/nodes.ts';
import { Stage } from '../engine/Stage.ts';
import { Shape } from '../uikit/Shape.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { Director } from './Director.ts';
import { LAYERS } from './Layer.ts';
import { DropIcon } from './DropIcon.ts';

const { BACK_OUT, SINE_OUT, SINE_IN_OUT } = Tweens.OPTION;
const { SCALE1, SCALE_ALPHA0, SCALE_ALPHA1, ALPHA0, ALPHA1 } = Tweens.PROP;

type Done = () => void;
const tween = (node: UiNode) => Tweens.tween(node);

/** Ready-made motions for nodes and cameras. Each takes over from whatever moved its node before. */
export const uiEffects = {
  // `half` is the time for each way, so the default takes 0.2 seconds in all.
  playBigSmallOnce(node: UiNode, normal: number, big: number, half = 0.1) {
    tween(node).to(half, { scale: big }).to(half, { scale: normal }).start();
  },

  /** Pops up in the size that it has. */
  playScaleOnce(node: UiNode, delay = 0, seconds = 0.2) {
    // Read before the next line overwrites them, since they are the goal of the tween.
    const { alpha, scaleX, scaleY } = node;
    // Set before the delay, so that the node does not show in full size while it waits.
    Object.assign(node, SCALE_ALPHA0);
    tween(node).delay(delay).to(seconds, { alpha, scaleX, scaleY }, BACK_OUT).start();
  },

  playScaleOneByOne(delay: number, step: number, ...nodes: (UiNode | undefined)[]) {
    // Missing nodes leave no gap in time: with a delay of 0.1 and a step of 0.05, `a, undefined,
    // b` start at 0.1 and 0.15.
    const there = nodes.filter((node) => node !== undefined);
    there.forEach((node, i) => uiEffects.playScaleOnce(node, delay + i * step));
  },

  playFadein(node: UiNode, delay = 0) {
    node.alpha = 0;
    tween(node).delay(delay).to(0.2, ALPHA1).start();
  },

  /** Trembles. */
  playRotShake(node: UiNode, seconds = 1, done?: Done) {
    const { angle } = node;
    // `union` makes one step of the two swings, so that `repeat` runs both. One second gives
    // round(1 / 0.12) = 8 rounds, and the last 0.03 seconds lead back to the first angle.
    tween(node)
      .to(0.06, { angle: angle - 10 })
      .to(0.06, { angle: angle + 10 })
      .union()
      .repeat(Math.round(seconds / 0.12))
      .to(0.03, { angle })
      .call(() => done?.())
      .start();
  },

  /** Waves again and again: look here. */
  playTipRot(node: UiNode) {
    const wave = [15, -15, 15, -15].map((angle) => Tweens.tween().to(0.2, { angle }, SINE_IN_OUT));
    // One round is 4 × 0.2 + 0.1 + 2 = 2.9 seconds. The angles are absolute, so the node rests at
    // 0 between the waves.
    tween(node)
      .sequence(...wave)
      .to(0.1, { angle: 0 })
      .delay(2)
      .union()
      .repeatForever()
      .start();
  },

  /** Drops in like jelly. */
  playAlert(node: UiNode) {
    node.scale.set(0);
    tween(node)
      .to(0.2, { scaleX: 0.2, scaleY: 1.2 })
      .to(0.2, { scaleX: 1.1, scaleY: 0.9 })
      .to(0.1, { scaleX: 0.9, scaleY: 1.1 })
      .to(0.1, SCALE1, BACK_OUT)
      .start();
  },

  playMoveOut(node: UiNode, x: number, seconds = 0.3) {
    // Hidden only after it has arrived. `playMoveIn` shows the node again before its delay begins.
    tween(node).to(seconds, { x }, SINE_OUT).hide().start();
  },

  playMoveIn(node: UiNode, x = 0, seconds = 0.3, delay = 0) {
    tween(node).show().delay(delay).to(seconds, { x }, BACK_OUT).start();
  },

  /** Grows while it hops there. */
  playJumpTo(node: UiNode, seconds: number, { x, y }: PointData, done?: Done) {
    Object.assign(node, SCALE_ALPHA0);
    tween(node)
      .parallel(Tweens.jumpTo(seconds, x, y, 200, 1), Tweens.tween().to(seconds, SCALE_ALPHA1))
      .call(() => done?.())
      .start();
  },

  playMoveTo(node: UiNode, { x, y }: PointData, scale: number, done?: Done) {
    tween(node)
      .delay(0.2)
      .to(1, { x, y, scale }, SINE_IN_OUT)
      .call(() => done?.())
      .start();
  },

  /** A picture flies in an arc. */
  playBezierTo(
    url: string,
    from: PointData,
    to: PointData,
    seconds: number,
    scale = 1,
    done?: Done,
  ) {
    const icon = DropIcon.from(from, url, scale);
    // `done` runs while the icon is still out, and only then is it put back.
    tween(icon)
      .sequence(Tweens.bezierFromTo(seconds, from, to))
      .call(() => done?.())
      .call(() => icon.putBack())
      .start();
  },

  /** A picture pops up, rises and fades. */
  playPopup(url: string, point: PointData) {
    const icon = DropIcon.from(point, url, 0);
    const pop = Tweens.tween().to(0.3, SCALE1, BACK_OUT);
    const fade = Tweens.tween().delay(0.5).to(0.2, ALPHA0);
    // The three run side by side: grown after 0.3 seconds, faded from 0.5 to 0.7, rising for a
    // whole second. The icon goes back when the longest is over.
    tween(icon)
      .parallel(pop, fade, Tweens.tween().by(1, { y: -100 }))
      .call(() => icon.putBack())
      .start();
  },

  /** As if somebody had taken a picture. */
  playPhotoFlash() {
    const flash = Director.getLayer(LAYERS.curtains).addChild(new Shape());
    flash.resize(Stage.width, Stage.height);
    flash.centerAt(Stage.width / 2, Stage.height / 2);
    // Clear at first, or the flash would start at full strength instead of rising within 0.08
    // seconds.
    flash.alpha = 0;
    tween(flash).to(0.08, ALPHA1).to(0.5, ALPHA0).removeSelf().start();
  },

  tweenCamera(
    camera: PerspectiveCamera,
    seconds: number,
    position: Vector3,
    rotation: Quaternion,
    fov: number,
    easing?: Ease,
    done?: Done,
  ) {
    const goal = { position, quaternion: rotation };
    // The easing shapes only position and rotation; the step for `fov` is given none.
    Tweens.tween(camera)
      .parallel(Tweens.tween().to(seconds, { fov }), approach(camera, goal, seconds, easing))
      .call(() => done?.())
      .start();
  },

  /** To where another node is, also if that moves meanwhile. */
  tweenTransform(
    node: Object3D,
    target: Object3D,
    seconds: number,
    easing?: Ease,
    delay = 0,
    done?: Done,
  ) {
    Tweens.tween(node)
      .delay(delay)
      .sequence(approach(node, target, seconds, easing))
      .call(() => done?.())
      .start();
  },

  /** The height of an arc over each point of its chord. */
  getCircleConverter(height: number, width: number, upper = true) {
    // The circle through both ends and the top of the arc. Height 10 over width 100 gives (100 +
    // 2500) / 20 = 130 as radius. The height must be above 0 and at most half the width, and `x`
    // runs from 0 to `width`.
    const half = width / 2;
    const radius = (height ** 2 + half ** 2) / (2 * height);
    return (x: number) => {
      // With those numbers the end at x = 0 gives 120 - 130 + 10 = 0, and the middle gives 130 -
      // 130 + 10 = 10.
      const arc = Math.sqrt(radius ** 2 - (x - half) ** 2) - radius + height;
      return upper ? arc : height - arc;
    };
  },
};

type Place = Pick<Object3D, 'position' | 'quaternion'>;

function approach(node: Object3D, goal: Place, seconds: number, easing?: Ease) {
  const way = new Interval<Object3D>(seconds, () => {
    // Copies, because the node's own values change with every step and the start must stay fixed.
    const [position, quaternion] = [node.position.clone(), node.quaternion.clone()];
    return (part) => {
      // The goal is not copied, so a target that moves is still met when `part` reaches 1.
      node.position.lerpVectors(position, goal.position, part);
      node.quaternion.slerpQuaternions(quaternion, goal.quaternion, part);
    };
  });
  return easing ? way.easing(easing) : way;
}
