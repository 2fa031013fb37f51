import { Global } from '../../core/Global.ts';
import type { Pooled } from '../../core/PoolManager.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { Object3D, PointData } from '../../engine/nodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Director } from '../Director.ts';
import { LAYERS } from '../Layer.ts';

/** A picture that flies over the screens, and then waits for its next flight. */
export class ReuseSprite extends Loader implements Pooled {
  /** What it draws behind itself, if anything. */
  effect?: Object3D;

  /** Takes one from the pool, and puts it where its flight begins. */
  static from<Icon extends ReuseSprite>(
    this: new () => Icon,
    { x, y }: PointData,
    picture: string,
    scale: number,
  ) {
    const icon = Global.poolManager.get(this);
    icon.loadUrl(picture);
    icon.position.set(x, y);
    icon.scale.set(scale);
    return Director.getLayer(LAYERS.prompts).addChild(icon);
  }

  loadUrl(url: string) {
    this.src = url;
    return this;
  }

  /** Shows the trail, which follows the picture and ends with its flight. */
  showTuowei() {
    if (this.effect) Director.scene3deffect.show(this.effect, this);
  }

  putBack() {
    Global.poolManager.put(this);
  }

  reuse() {
    this.visible = true;
    this.alpha = 1;
    this.angle = 0;
  }

  unuse() {
    Tweens.clearTween(this);
    if (this.effect) Director.scene3deffect.end(this.effect);
    this.effect = undefined;
    this.removeFromParent();
  }

  dispose() {
    this.destroy();
  }
}
