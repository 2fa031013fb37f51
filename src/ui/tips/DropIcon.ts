import type { Id } from '../../core/BASE_MSG.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Tweens } from '../../core/Tweens.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import type { PointData } from '../../engine/nodes.ts';
import { ReuseSprite } from './ReuseSprite.ts';

type Tween = ReturnType<typeof Tweens.tween<DropIcon>>;

/** A coin, a flower or anything else that jumps out of something. */
export class DropIcon extends ReuseSprite {
  private grant?: [itemId: Id, count: number, reason: string];
  private tap?: () => void;

  constructor() {
    super();
    this.onClick(this, () => this.tap?.());
    this.touchable = false;
  }

  /** @public */
  setIcon(url: string) {
    return this.loadUrl(url);
  }

  /**
   * The player gets this when the icon lands. Better pay before, and let the icon fly for show.
   * @public
   */
  setAutoAddItem(itemId: Id, count: number, reason: string) {
    this.grant = [itemId, count, reason];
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

  /** Hops twice beside its place, rests and jumps on, as large as `scale` in the end. */
  jumpOutAndJumpTo(to: PointData, scale: number, onArrival?: () => void, randomPause = false) {
    this.scale.set(1.5 * scale);
    this.hopOut({ x: aside(), y: Mathf.random(10, 150) })
      .call(() => this.showTuowei())
      .delay(randomPause ? Mathf.random(5, 15) / 100 : 0.1)
      .parallel(Tweens.jumpTo(0.6, to.x, to.y, 50, 1), Tweens.tween().to(0.6, { scale }))
      .to(0.1, Tweens.PROP.ALPHA0)
      .call(() => onArrival?.())
      .call(() => this.putBack())
      .start();
  }

  /** Hops out and lies there, until `playFlyTo` sends it on. @public */
  playJumpFrom(
    x: number,
    y: number,
    onTap?: () => void,
    onLanding?: (icon: DropIcon) => void,
    scale = 0.6,
    offset: PointData = { x: aside(), y: Mathf.random(10, 100) },
  ) {
    this.setXY(x, y);
    this.scale.set(scale);
    this.tap = onTap;
    this.touchable = onTap !== undefined;
    this.hopOut(offset)
      .call(() => onLanding?.(this))
      .start();
  }

  /** @public */
  playFlyTo(x: number, y: number) {
    Tweens.tween(this)
      .sequence(Tweens.jumpTo(0.6, x, y, 50, 1))
      .to(0.1, { scale: 1.2, alpha: 0 })
      .call(() => this.putBack())
      .start();
  }

  override putBack() {
    if (this.grant) BaseFacade.mItem.addItem(...this.grant);
    super.putBack();
  }

  override unuse() {
    this.grant = this.tap = undefined;
    this.touchable = false;
    super.unuse();
  }

  /** Two hops to the same place, the second one lower, and each time it is squashed. */
  private hopOut({ x, y }: PointData): Tween {
    const { scaleX: size } = this;
    const late = 0.01 * Mathf.random(-10, 10);
    const height = Mathf.random(40, 70);
    const squash = (seconds: number, width: number) =>
      Tweens.tween()
        .to(seconds, { scaleX: width * size, scaleY: 1.2 * size })
        .to(seconds, { scaleX: size, scaleY: size });
    return Tweens.tween(this)
      .parallel(Tweens.jumpBy(0.5 + late, x, y, height, 1), squash(0.1, 0.2).union().repeat(3))
      .parallel(Tweens.jumpBy(0.3 + late, 0, 0, height / 3, 1), squash(0.15, 0.7));
  }
}

const aside = () => Mathf.randomPlusOrMinus() * Mathf.random(10, 120);
