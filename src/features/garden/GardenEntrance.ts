import { Tweens } from '../../core/Tweens.ts';
import { Vector3, type Object3D } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Film } from '../../people/story/Film.ts';
import type { Model } from '../../render/Model.ts';
import type { PlaceView } from '../../render/PlaceView.ts';
import type { PanelGarden } from './PanelGarden.ts';

const EYE = 'Guadian';
const PACE = 0.7;

/** The fairy waits at the gate, and leads the way in. */
const GATE = new Vector3(0.275, 0.234, 4.854);
const LAWN = new Vector3(0, 0.125, 1.86);
/** Seconds until the gate begins to open and the fairy sets out, and in which it opens. */
const KNOCK = 0.5;
const OPEN = 1;
/** Seconds after which the gate closes again. */
const CLOSE = 10;
/** Both wings of the gate, and the way in which each turns. */
const WINGS = { men_l: 1, men_r: -1 };
/** Seconds after which the player is in any case where she wants to be. */
const PATIENCE = 8;

/** The player comes into the garden behind her fairy. A tap is enough to be there at once. */
export class GardenEntrance extends Script<PlaceView> {
  static readonly rig = 'sxj_huayuan02';
  static readonly flight = 'sxj_huayuan02_sxj_hy';
  private readonly film = new Film();

  constructor(private readonly garden: PanelGarden) {
    super();
  }

  override awake() {
    const { garden, node } = this;
    const { fairy } = garden;
    garden.cameraFollow.enabled = false;
    Scripts.add(node.camera, this.film);
    const rig = garden.linkModelAtBack(GardenEntrance.rig) as Model;
    rig.safeCall(() => {
      rig.playAnim(GardenEntrance.flight, 0, false);
      rig.timeScale = PACE;
      const eye = rig.getObjectByName(EYE);
      if (eye) this.film.show(eye);
    });

    this.turnGate(0, OPEN, KNOCK);
    this.turnGate(90, OPEN, CLOSE);
    fairy?.commanding();
    fairy?.position.copy(GATE);
    fairy?.angles.set(0, 180, 0);
    garden.scheduleOnce(KNOCK, () => {
      if (!this.destroyed) fairy?.flyTo(LAWN, () => fairy.turn(() => this.end()));
    });
    garden.scheduleOnce(PATIENCE, () => this.end());
  }

  /** From now on the player does what she likes. */
  end() {
    if (this.destroyed) return;
    const { garden, film } = this;
    Scripts.remove(this);
    Scripts.remove(film);
    garden.cameraFollow.enabled = true;
    garden.fairy?.freedom();
    garden.begin();
  }

  private turnGate(from: number, seconds: number, delay: number) {
    for (const [name, way] of Object.entries(WINGS)) {
      const wing: Object3D | undefined = this.node.model.getObjectByName(name);
      if (!wing) continue;
      if (!from) wing.angles.set(-90, 0, 0);
      const turn = (_: Object3D, part: number) =>
        wing.angles.set(-90, way * Math.abs(from - 90 * part), 0);
      Tweens.tween(wing, !from)
        .delay(delay)
        .to(seconds, Tweens.PROP.EMPTY, { onUpdate: turn })
        .start();
    }
  }
}
