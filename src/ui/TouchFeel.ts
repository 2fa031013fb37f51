import { Container } from 'pixi.js';
import { Finger } from '../uikit/Finger.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { ease } from '../engine/ease.ts';
import { Stage } from '../engine/Stage.ts';
import { Timers } from '../engine/Timers.ts';
import { Tween } from '../engine/Tween.ts';
import { EffectView } from './EffectView.ts';

const SWING = 1.35;

/** What every touch does: sparks under the finger, and a button that bobs when it is let go. */
export class TouchFeel {
  /** Before everything else. */
  static readonly sparks = new Container();
  /** The size of each button when nobody touches it. */
  private static readonly sizes = new WeakMap<ScaleButton, number>();

  static start() {
    Stage.root.addChild(this.sparks);
    addEventListener('pointerdown', () => (Finger.held = undefined), { capture: true });
    // By then the button under the finger has taken note of it, but not yet grown.
    addEventListener('pointerdown', this.press);
    addEventListener('pointerup', this.letGo);
  }

  private static press = ({ clientX, clientY }: PointerEvent) => {
    const spark = TouchFeel.sparks.addChild(new EffectView('eff_ui_shubiao_dianji'));
    spark.position.copyFrom(Stage.fromPage(clientX, clientY));
    Timers.after(1, () => spark.destroy());

    const { held } = Finger;
    if (!(held instanceof ScaleButton) || TouchFeel.sizes.has(held)) return;
    TouchFeel.sizes.set(held, held.scale.x);
  };

  private static letGo = () => {
    const { held } = Finger;
    const scale = held instanceof ScaleButton && TouchFeel.sizes.get(held);
    if (!scale) return;
    // It never gets that large, but swings as if it had been.
    held.scale.set(scale * SWING);
    void Tween.to(held, { scale }, { seconds: 0.5, ease: ease.spring });
  };
}
