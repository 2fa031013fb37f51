import { Group, Vector3 } from 'three';
import { Clock } from '../Clock.ts';
import type { EffectData } from './EffectData.ts';
import { Emitter } from './Emitter.ts';
import { inUnits } from './inUnits.ts';
import { Ribbon } from './Ribbon.ts';

export const PIXELS_PER_METRE = 100;

/** Seconds that pass at once in `skipTo`. */
const STEP = 0.05;

const NOTHING: EffectData = { emitters: [] };

/**
 * Particles that are born, fly and die, and the band that they draw behind them. It plays wherever it
 * is put: in the 3D world, or over the interface, measured in pixels. Its owner calls `update`.
 */
export class Effect extends Group {
  /** Pictures that are compared with each other need the same luck each time. */
  static random = () => Clock.random();

  private readonly emitters: Emitter[];
  private readonly ribbon?: Ribbon;
  private readonly here = new Vector3();
  private sowing = true;
  /** Seconds since its beginning. */
  private time = 0;

  constructor(name: string, data = NOTHING, where: 'world' | 'screen' = 'world') {
    super();
    this.name = name;
    const upright = name.startsWith('eff_ui_');
    const home = upright ? 'screen' : 'world';
    const size = where === home ? 1 : PIXELS_PER_METRE ** (upright ? -1 : 1);
    this.emitters = data.emitters.map(
      (emitter) => new Emitter(inUnits(emitter, size), upright, Effect.random),
    );
    if (data.ribbon) this.ribbon = new Ribbon(inUnits(data.ribbon, size));
    for (const part of this.parts) this.add(part);
  }

  /** True when nothing is left to see, so that it can go back to its pool. */
  get finished(): boolean {
    return this.emitters.every((emitter) => emitter.finished(this.sowing));
  }

  /** Gives one colour to all that is born from now on, or their own ones. */
  tint(color?: string) {
    for (const emitter of this.emitters) emitter.tint(color);
  }

  /** For an effect that comes out of a pool. */
  restart() {
    this.sowing = true;
    this.time = 0;
    for (const emitter of this.emitters) emitter.restart();
    this.cut();
  }

  /** Ends the band here: an effect that is put elsewhere draws none on the way. */
  cut() {
    this.ribbon?.restart();
  }

  /** Lets what is in the air die away. */
  stop() {
    this.sowing = false;
  }

  /** Shows it as it is so many seconds after its beginning. */
  skipTo(time: number) {
    if (time < this.time) this.restart();
    while (this.time < time) this.update(Math.min(STEP, time - this.time));
  }

  update(seconds: number) {
    this.time += seconds;
    this.updateWorldMatrix(true, false);
    const world = this.matrixWorld;
    for (const emitter of this.emitters) emitter.update(seconds, world, this.sowing);
    this.ribbon?.update(seconds, this.here.setFromMatrixPosition(world), world.getMaxScaleOnAxis());
  }

  override dispose() {
    for (const part of this.parts) {
      part.geometry.dispose();
      part.material.dispose();
    }
    this.removeFromParent();
  }

  private get parts() {
    return this.ribbon ? [...this.emitters, this.ribbon] : this.emitters;
  }
}
