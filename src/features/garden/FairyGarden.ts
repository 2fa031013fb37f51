import { Global } from '../../core/Global.ts';
import type { Vector3 } from '../../engine/nodes.ts';
import { FairyActing } from '../../people/fairy/FairyActing.ts';
import { SPEED } from '../../people/fairy/flight.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { GardenFairyActionSaunter } from './GardenFairyActionSaunter.ts';

const WORK_SOUND = 'fairyWorks';
/** Among flowers a fairy is small, but one sees her from afar. */
const SIZE = 0.95;
/** Where the fairy works: so many metres beside the plot, and above it. */
const BESIDE = 0.5;
const ABOVE = 0.4;
/** Seconds that a plot waits for the fairy, and the most that she hurries for it, in metres a second. */
const PATIENCE = 1.2;
const FASTEST = 5;

/** A fairy in the garden. She visits the flowers, and comes to a plot when the player needs her. */
export class FairyGarden extends FairyActing {
  private childStateObj?: GardenFairyActionSaunter;

  /** `fFairyOut` hears that she has left. Without it she never does. */
  constructor(
    fairyId: number,
    readonly fFairyOut?: () => void,
  ) {
    super(fairyId);
    this.fairyModel.scale.setScalar(SIZE);
    this.freedom();
  }

  /** A screen says what she does, from now on. */
  commanding() {
    this.childStateObj?.destory();
    this.childStateObj = undefined;
  }

  freedom() {
    this.speed = SPEED;
    this.childStateObj ??= new GardenFairyActionSaunter(this, () => {});
  }

  /** Comes to a plot, where something happens then. A later order takes the place of one under way. */
  work(plot: Vector3, act: () => void) {
    this.commanding();
    const place = this.position.clone().sub(plot).setY(0);
    if (!place.lengthSq()) place.x = 1;
    place.setLength(BESIDE).add(plot).y += ABOVE;
    const speed = this.position.distanceTo(place) / PATIENCE;
    this.speed = Math.min(Math.max(speed, SPEED), FASTEST);
    this.flyTo(place, () => {
      mgrSound.play(WORK_SOUND);
      this.work2(() => this.freedom());
      act();
    });
  }

  override destroy() {
    if (this.destroyed) return;
    this.commanding();
    Global.poolManager.put(this.fairyModel);
    super.destroy();
  }
}
