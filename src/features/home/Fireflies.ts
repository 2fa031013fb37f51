import { Script } from '../../engine/Script.ts';
import { Stage } from '../../engine/Stage.ts';
import { Daylight } from '../../render/light/Daylight.ts';
import type { PlaceView } from '../../render/PlaceView.ts';
import { EffectView } from '../../ui/scene/EffectView.ts';

/** Fireflies on the terrace. They come with the night and go with it. */
export class Fireflies extends Script<PlaceView> {
  private readonly view = new EffectView('eff_ui_zhujiemian_night', 512);

  override awake() {
    this.node.addChild(this.view).position.set(Stage.width / 2, Stage.height / 2);
  }

  override update() {
    this.view.alpha = Daylight.night;
    this.view.visible = Daylight.night > 0;
  }
}
