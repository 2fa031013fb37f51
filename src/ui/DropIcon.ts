import { Global } from '../core/Global.ts';
import { Mathf } from '../core/Mathf.ts';
import type { Pooled } from '../core/PoolManager.ts';
import { Tweens } from '../core/Tweens.ts';
import type { PointData } from '../engine/nodes.ts';
import { Loader } from '../uikit/Loader.ts';
import { Director } from './Director.ts';
import { LAYERS } from './Layer.ts';

/** A coin, a flower or anything else that flies over the screens, and then waits for its next flight. */
export class DropIcon extends Loader implements Pooled {
  /** Takes one from the pool, and puts it where its flight begins. */
  static from({ x, y }: PointData, picture: string, scale: number) {
    const icon = Global.poolManager.get(DropIcon);
    icon.src = picture;
    icon.position.set(x, y);
    icon.scale.set(scale);
    return Director.getLayer(LAYERS.prompts).addChild(icon);
  }

  /** Bursts out of its place and flies on in an arc, as large as `scale` in the end. */
  burstOutAndJumpTo(to: PointData, scale: number, onArrival?: () => void) {
    const angle = Mathf.random(100 * Math.PI) / 100;
    const far = Mathf.random(50, 150);
    const burst = { x: this.x + Math.cos(angle) * far, y: this.y + Math.sin(angle) * far };
    const seconds = 0.6 + 0.02 * Mathf.random(-10, 10);
    this.scale.set(1.5 * scale);
    Tweens.tween(this)
      .to(0.2, burst, Tweens.OPTION.SINE_OUT)
      .parallel(Tweens.bezierFromTo(seconds, burst, to, 0.3), Tweens.tween().to(seconds, { scale }))
      .call(() => onArrival?.())
      .call(() => this.putBack())
      .start();
  }

  putBack() {
    Global.poolManager.put(this);
  }

  reuse() {
    this.visible = true;
    this.alpha = 1;
  }

  unuse() {
    Tweens.clearTween(this);
    this.removeFromParent();
  }

  dispose() {
    this.destroy();
  }
}
