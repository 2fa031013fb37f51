import { Global } from '../../core/Global.ts';
import { Timer } from '../../core/Timer.ts';
import { PIXELS_PER_METRE } from '../../engine/effects/Effect.ts';
import {
  Container,
  OrthographicCamera,
  Point,
  type Object3D,
  type PointData,
} from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Script } from '../../engine/Script.ts';
import { isShown, Scripts } from '../../engine/Scripts.ts';
import { Stage } from '../../engine/Stage.ts';
import { Particle } from '../../render/Particle.ts';
import { giveBack } from './giveBack.ts';

/** The camera stands so far before the effects, and sees as far behind them. */
const DISTANCE = 50;

/** A node, with which the effect goes, or a point of the stage. */
export type Spot = Container | PointData;

interface Shown {
  effect: Object3D;
  spot: Spot;
  scale: number;
  offsetX: number;
  offsetY: number;
  /** Ends it. */
  timer?: Timer;
}

/** Shared, so that no frame leaves litter. */
const point = new Point();

/** Effects over the interface, which one sees from straight ahead: a metre is 100 pixels of the stage. */
export class EffectScene extends SceneView<OrthographicCamera> {
  private readonly shown: Shown[] = [];

  constructor() {
    const x = Stage.width / PIXELS_PER_METRE / 2;
    const y = Stage.height / PIXELS_PER_METRE / 2;
    super(new OrthographicCamera(-x, x, y, -y, 0.1, 2 * DISTANCE));
    this.camera.position.z = DISTANCE;
    Scripts.add<Follow>(this, new Follow());
  }

  /**
   * An effect of the pool by its id, or any node of yours. The offsets are in pixels. With a life, in
   * seconds, it goes again by itself.
   */
  show(
    wanted: string | Object3D,
    spot: Spot,
    life = 0,
    scale = 1,
    offsetX = 0,
    offsetY = 0,
  ): Object3D {
    const effect = typeof wanted === 'string' ? Global.poolManager.get(Particle, wanted) : wanted;
    const shown: Shown = { effect, spot, scale, offsetX, offsetY };
    this.shown.push(shown);
    this.scene.add(effect);
    this.put(effect, spot, scale, offsetX, offsetY);
    if (effect instanceof Particle) effect.resetTrail();
    if (life > 0) shown.timer = Timer.callLater(life, () => this.drop(shown), this);
    return effect;
  }

  end(effect: Object3D) {
    this.drop(this.shown.findLast((one) => one.effect === effect));
  }

  /** The newest one on that node. */
  endOn(node: Container) {
    this.drop(this.shown.findLast(({ spot }) => spot === node));
  }

  isOn(node: Container) {
    return this.shown.some(({ spot }) => spot === node);
  }

  /** Takes an effect out of the scene and leaves it to the caller. */
  release(effect: Object3D) {
    if (this.forget(this.shown.findLast((one) => one.effect === effect))) effect.removeFromParent();
  }

  /** Moves any node of the scene there, once. */
  put(effect: Object3D, spot: Spot, scale = 1, offsetX = 0, offsetY = 0) {
    if (spot instanceof Container) {
      spot.toGlobal(spot.pivot, point);
      point.set(point.x + offsetX, point.y + offsetY);
      effect.scale.set(spot.scale.x * scale, spot.scale.y * scale, scale);
    } else {
      point.copyFrom(spot);
      effect.scale.setScalar(scale);
    }
    this.toLocal(point, undefined, point);
    const x = point.x - this.size.width / 2;
    const y = this.size.height / 2 - point.y;
    effect.position.set(x / PIXELS_PER_METRE, y / PIXELS_PER_METRE, 0);
  }

  /** Effects go where their nodes have gone, and end when those hide. */
  follow() {
    for (let index = this.shown.length - 1; index >= 0; index--) {
      const one = this.shown[index];
      const { effect, spot, scale, offsetX, offsetY } = one;
      if (!(spot instanceof Container)) continue;
      if (effect.parent !== this.scene) {
        // Its owner has put it elsewhere.
        this.forget(one);
      } else if (spot.destroyed || !spot.visible) {
        this.drop(one);
      } else {
        effect.visible = isShown(spot);
        this.put(effect, spot, scale, offsetX, offsetY);
      }
    }
  }

  override destroy() {
    // The pool wants them back before their scene goes.
    while (this.shown.length) this.drop(this.shown.at(-1));
    super.destroy();
  }

  private drop(one?: Shown) {
    if (one && this.forget(one)) giveBack(one.effect);
  }

  /** False if it was forgotten before. */
  private forget(one?: Shown) {
    const index = one ? this.shown.indexOf(one) : -1;
    if (index < 0) return false;
    one?.timer?.stop();
    this.shown.splice(index, 1);
    return true;
  }
}

/** Lets effects follow their nodes, after all that moves nodes. */
class Follow extends Script<EffectScene> {
  override lateUpdate() {
    this.node.follow();
  }
}
