import { Tweens } from '../../core/Tweens.ts';
import { Clock } from '../../engine/Clock.ts';
import type { FederatedPointerEvent, Object3D } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import type { SceneView } from '../../engine/SceneView.ts';

/** Lets a finger turn the heroine around: a degree for each pixel of the stage. */
export class Turntable extends Script<SceneView> {
  private finger?: number;
  /** When the player last turned her, until she turns back. */
  private turnedAt?: number;

  /** After so many seconds she looks at the player again. */
  constructor(
    private readonly heroine: Object3D,
    private readonly patience = Infinity,
  ) {
    super();
  }

  override awake() {
    const { node } = this;
    node.on('pointerdown', this.grip);
    node.on('globalpointermove', this.turn);
    for (const end of ['pointerup', 'pointerupoutside']) node.on(end, this.letGo);
  }

  override update() {
    if (this.turnedAt === undefined || Clock.now < this.turnedAt + this.patience) return;
    this.turnedAt = undefined;
    const { angles } = this.heroine;
    // The short way round.
    angles.y %= 360;
    const y = 360 * Math.round(angles.y / 360);
    Tweens.tween(angles).to(0.5, { y }, Tweens.OPTION.SINE_OUT).start();
  }

  override destroy() {
    const { node } = this;
    node.off('pointerdown', this.grip);
    node.off('globalpointermove', this.turn);
    for (const end of ['pointerup', 'pointerupoutside']) node.off(end, this.letGo);
    this.heroine.angles.y = 0;
  }

  private grip = ({ global }: FederatedPointerEvent) => {
    this.finger = global.x;
  };

  private letGo = () => {
    this.finger = undefined;
  };

  private turn = ({ global: { x } }: FederatedPointerEvent) => {
    if (this.finger === undefined) return;
    Tweens.clearTween(this.heroine.angles);
    this.heroine.angles.y += x - this.finger;
    this.finger = x;
    this.turnedAt = Clock.now;
  };
}
