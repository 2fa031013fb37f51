import { Container } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import { Timers } from '../../engine/Timers.ts';
import { EffectView } from '../scene/EffectView.ts';

/** Sparks under the finger, wherever it touches the stage. */
export class StageTouchEvent {
  /** Above all layers. */
  static readonly sparks = new Container();

  static start() {
    Stage.root.addChild(this.sparks);
    addEventListener('pointerdown', this.press);
  }

  private static press = ({ clientX, clientY }: PointerEvent) => {
    const spark = StageTouchEvent.sparks.addChild(new EffectView('eff_ui_shubiao_dianji'));
    spark.position.copyFrom(Stage.fromPage(clientX, clientY));
    Timers.after(1, () => spark.destroy());
  };
}
