import { Mathf } from '../../core/Mathf.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { PointData } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import { Shape } from '../../uikit/Shape.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { Director } from '../Director.ts';
import { LAYERS } from '../Layer.ts';
import { ReuseSprite } from '../tips/ReuseSprite.ts';

const { BACK_OUT, SINE_OUT, SINE_IN_OUT } = Tweens.OPTION;
const { SCALE1, SCALE_ALPHA0, SCALE_ALPHA1, ALPHA0, ALPHA1 } = Tweens.PROP;

type Done = () => void;
const tween = (node: UiNode) => Tweens.tween(node);

/**
 * Ready-made motions for nodes. Each takes over from whatever moved its node before. They keep the names that
 * older screens call: new screens use `motions`.
 */
export const uiEffects = {
  playBigSmallOnce(node: UiNode, normal: number, big: number, half = 0.1) {
    tween(node).to(half, { scale: big }).to(half, { scale: normal }).start();
  },

  /** Pops up in the size that it has. */
  playScaleOnce(node: UiNode, delay = 0, seconds = 0.2) {
    const { alpha, scaleX, scaleY } = node;
    Object.assign(node, SCALE_ALPHA0);
    tween(node).delay(delay).to(seconds, { alpha, scaleX, scaleY }, BACK_OUT).start();
  },

  /** @public */
  playScaleOneByOne(delay: number, step: number, ...nodes: (UiNode | undefined)[]) {
    const there = nodes.filter((node) => node !== undefined);
    there.forEach((node, i) => uiEffects.playScaleOnce(node, delay + i * step));
  },

  /** @public */
  playFadein(node: UiNode, delay = 0) {
    node.alpha = 0;
    tween(node).delay(delay).to(0.2, ALPHA1).start();
  },

  /** Trembles. @public */
  playRotShake(node: UiNode, seconds = 1, done?: Done) {
    const { angle } = node;
    tween(node)
      .to(0.06, { angle: angle - 10 })
      .to(0.06, { angle: angle + 10 })
      .union()
      .repeat(Math.round(seconds / 0.12))
      .to(0.03, { angle })
      .call(() => done?.())
      .start();
  },

  /** Waves again and again: look here. @public */
  playTipRot(node: UiNode) {
    const wave = [15, -15, 15, -15].map((angle) => Tweens.tween().to(0.2, { angle }, SINE_IN_OUT));
    tween(node)
      .sequence(...wave)
      .to(0.1, { angle: 0 })
      .delay(2)
      .union()
      .repeatForever()
      .start();
  },

  /** Rings like a bell, again and again. */
  playRotCycle(node: UiNode) {
    tween(node)
      .to(0.05, { angle: 10 })
      .to(0.1, { angle: -10 })
      .to(0.1, { angle: 10 })
      .to(0.1, { angle: -10 })
      .to(0.05, { angle: 0 })
      .delay(1)
      .union()
      .repeatForever()
      .start();
  },

  /** Drops in like jelly, and may then bob where dialogs have their signs. @public */
  playAlert(node: UiNode, float = false) {
    node.scale.set(0);
    const drop = tween(node)
      .to(0.2, { scaleX: 0.2, scaleY: 1.2 })
      .to(0.2, { scaleX: 1.1, scaleY: 0.9 })
      .to(0.1, { scaleX: 0.9, scaleY: 1.1 })
      .to(0.1, SCALE1, BACK_OUT);
    const bob = Tweens.tween().to(0.8, { y: 60 }).to(0.8, { y: 74 }).union();
    (float ? drop.sequence(bob.repeatForever()) : drop).start();
  },

  /** @public */
  playMoveOut(node: UiNode, x: number, seconds = 0.3) {
    tween(node).to(seconds, { x }, SINE_OUT).hide().start();
  },

  /** @public */
  playMoveIn(node: UiNode, x = 0, seconds = 0.3, delay = 0) {
    tween(node).show().delay(delay).to(seconds, { x }, BACK_OUT).start();
  },

  /** Grows while it hops there. @public */
  playJumpTo(node: UiNode, seconds: number, { x, y }: PointData, done?: Done) {
    Object.assign(node, SCALE_ALPHA0);
    tween(node)
      .parallel(Tweens.jumpTo(seconds, x, y, 200, 1), Tweens.tween().to(seconds, SCALE_ALPHA1))
      .call(() => done?.())
      .start();
  },

  /** Swells, and hops there: the farther, the longer it takes. */
  playScaleAndJump(
    node: UiNode,
    { x, y }: PointData,
    scaleX = 1,
    scaleY = 1,
    alpha = 1,
    done?: Done,
  ) {
    const seconds = Mathf.lerpFromInverseLerp(0.3, 1, 100, 800, Mathf.distance(node, { x, y }));
    const half = seconds / 2;
    tween(node)
      .to(0.3, { scaleX: 1.2 * node.scaleX, scaleY: 1.2 * node.scaleY }, BACK_OUT)
      .delay(0.1)
      .parallel(
        Tweens.tween().to(seconds, { scaleX, scaleY }),
        Tweens.tween().delay(half).to(half, { alpha }),
        Tweens.jumpTo(seconds, x, y, 100, 1),
      )
      .call(() => done?.())
      .start();
  },

  /** @public */
  playScaleAndMoveTo(
    node: UiNode,
    { x, y }: PointData,
    popScale: number,
    endScale: number,
    done?: Done,
  ) {
    tween(node)
      .delay(0.2)
      .to(0.2, { scale: popScale }, BACK_OUT)
      .to(1, { x, y, scale: endScale }, SINE_IN_OUT)
      .call(() => done?.())
      .start();
  },

  /** A picture swells and hops there. @public */
  playImageScaleAndJump(url: string, from: PointData, to: PointData, done?: Done) {
    const icon = ReuseSprite.from(from, url, 1);
    uiEffects.playScaleAndJump(icon, to, 1, 1, 1, () => {
      icon.putBack();
      done?.();
    });
  },

  /** @public */
  playMoveTo(node: UiNode, { x, y }: PointData, scale: number, done?: Done) {
    tween(node)
      .delay(0.2)
      .to(1, { x, y, scale }, SINE_IN_OUT)
      .call(() => done?.())
      .start();
  },

  /** A picture flies in an arc. @public */
  playBezierTo(
    url: string,
    from: PointData,
    to: PointData,
    seconds: number,
    scale = 1,
    done?: Done,
  ) {
    const icon = ReuseSprite.from(from, url, scale);
    tween(icon)
      .sequence(Tweens.bezierFromTo(seconds, from, to))
      .call(() => done?.())
      .call(() => icon.putBack())
      .start();
  },

  /** A picture pops up as soon as it is there, rises and fades. @public */
  playPopup(url: string, point: PointData) {
    ResLoader.loadImage(url, (picture) => {
      if (!picture) return;
      const icon = ReuseSprite.from(point, url, 0);
      const pop = Tweens.tween().to(0.3, SCALE1, BACK_OUT);
      const fade = Tweens.tween().delay(0.5).to(0.2, ALPHA0);
      tween(icon)
        .parallel(pop, fade, Tweens.tween().by(1, { y: -100 }))
        .call(() => icon.putBack())
        .start();
    });
  },

  /** The screen flashes white, as by a camera. */
  playPhotoFlash() {
    const flash = Director.getLayer(LAYERS.curtains).addChild(new Shape());
    flash.resize(Stage.width, Stage.height);
    flash.centerAt(Stage.width / 2, Stage.height / 2);
    flash.alpha = 0;
    tween(flash).to(0.08, ALPHA1).to(0.5, ALPHA0).removeSelf().start();
  },

  /** The height of an arc over each point of its chord. @public */
  getCircleConverter(height: number, width: number, upper = true) {
    const half = width / 2;
    const radius = (height ** 2 + half ** 2) / (2 * height);
    return (x: number) => {
      const arc = Math.sqrt(radius ** 2 - (x - half) ** 2) - radius + height;
      return upper ? arc : height - arc;
    };
  },
};
