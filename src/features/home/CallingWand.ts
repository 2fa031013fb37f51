import { Timer } from '../../core/Timer.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Vector3 } from '../../engine/nodes.ts';
import type { ThroneRoom } from '../../people/place/ThroneRoom.ts';
import type { Model } from '../../render/Model.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { PanelMain } from './PanelMain.ts';

/** Where it floats, in metres, and how far it bobs up and down there. */
const PLACE = new Vector3(0, 1.1, -1.669);
const BOB = 0.025;
/** Pixels from the wand to the button, so that one sees both. */
const BELOW = 150;
const { BACK_OUT, SINE_IN, SINE_OUT } = Tweens.OPTION;

/** The new heroine's wand. It rises with the big button that calls her, and sinks after the call. */
export class CallingWand {
  /** For the way up, and for the way down. */
  static readonly seconds = 0.5;
  private readonly model: Model;

  constructor(
    private readonly home: PanelMain,
    private readonly room: ThroneRoom,
    modelId: string,
  ) {
    const { buttonCallRole } = home;
    this.model = room.bring(modelId);
    this.position.copy(PLACE).setY(0);
    Tweens.tween(this.position).to(CallingWand.seconds, { y: PLACE.y }, BACK_OUT).start();
    buttonCallRole.visible = true;
    void motions.pop(buttonCallRole);
    // The button stays below the wand while the camera moves.
    const follow = (timer: Timer) => (buttonCallRole.visible ? this.putButton() : timer.stop());
    Timer.callLoopFrame(1, follow, home);
  }

  get position() {
    return this.model.position;
  }

  float() {
    Tweens.tween(this.position)
      .to(0.5, { y: PLACE.y - BOB }, SINE_OUT)
      .to(0.5, { y: PLACE.y }, SINE_IN)
      .to(0.5, { y: PLACE.y + BOB }, SINE_OUT)
      .to(0.5, { y: PLACE.y }, SINE_IN)
      .union()
      .repeatForever()
      .start();
  }

  sink() {
    Tweens.tween(this.position)
      .to(CallingWand.seconds, { y: 0 }, BACK_OUT)
      .call(() => this.room.dismiss(this.model))
      .start();
  }

  private putButton() {
    const { buttonCallRole, place } = this.home;
    const spot = place.stagePoint(this.model.getWorldPosition(new Vector3()));
    const { x, y } = buttonCallRole.parent?.toLocal(spot) ?? spot;
    buttonCallRole.setXY(x, y + BELOW);
  }
}
