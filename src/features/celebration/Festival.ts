import { Timer } from '../../core/Timer.ts';
import { cop_db } from '../../core/cop_db.ts';
import { ease } from '../../engine/ease.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Tween } from '../../engine/Tween.ts';
import { PlaceView } from '../../render/PlaceView.ts';
import { Breeze } from '../../render/Breeze.ts';
import { effects } from '../../ui/scene/effects.ts';
import type { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { FOREGROUND, POINTS } from './mgrFlowerCelebration.ts';

const MAP = 'map01';
/** Seconds from one flower to the next, and in which each of them grows. */
const PACE = 0.35;
const GROWING = 0.3;
/** The turn in which the player chooses what rains from above. That does not have to grow. */
const RAIN = 3;

/** The terrace of home as a stage, with what the player puts on it. */
export class Festival {
  static readonly models = [MAP];
  readonly place: PlaceView;
  private readonly model: Object3D;

  constructor(private readonly screen: PanelBase3D) {
    const place = (this.place = screen.enterPlace(PlaceView.create(MAP)));
    this.model = place.model;
    place.lendCamera();
    effects.play('e_map01', this.model);
    if (cop_db.new_year === 1) screen.linkModelAtBack('map01_cjdj', this.model);
    place.hideParts(FOREGROUND);
    // The terrace is shared: show again what we have hidden.
    place.once('destroyed', () => place.hideParts([]));
  }

  /** The same decoration at all places of a turn. They grow one after the other, and sway from then on. */
  decorate(turn: number, modelId: string) {
    POINTS[turn].forEach((point, i) => {
      const model = this.screen.linkModelAtBack(modelId, this.model, point);
      if (model && turn !== RAIN) void this.grow(model, i * PACE);
    });
  }

  private async grow(model: Object3D, delay: number) {
    model.scale.setScalar(0);
    const { parent } = model;
    Timer.callLater(delay, () => parent && effects.play('e_grow_star', parent), this.screen);
    const full = { x: 1, y: 1, z: 1 };
    await Tween.to(model.scale, full, { seconds: GROWING, delay, ease: ease.backOut });
    if (!model.destroyed && !Scripts.find(model, Breeze)) Scripts.add(model, new Breeze());
  }
}
