/** Plays an effect wherever it is put: in the 3D world or, measured in pixels, over the interface. */
import { Group, Vector3 } from 'three';
import type { EffectData } from './EffectData.ts';
import { Emitter } from './Emitter.ts';
import { Ribbon } from './Ribbon.ts';

export const PIXELS_PER_METRE = 100;

export class Effect extends Group {
  /** The game gives its own luck, so that a test can repeat it. */
  static random = Math.random;

  private readonly emitters: Emitter[];
  private readonly ribbon?: Ribbon;
  private readonly body = new Group();
  private readonly here = new Vector3();
  private sowing = true;

  constructor(name: string, data: EffectData, where: 'world' | 'screen') {
    super();
    this.name = name;
    const upright = name.startsWith('eff_ui_');
    const home = upright ? 'screen' : 'world';
    if (where !== home) this.body.scale.setScalar(PIXELS_PER_METRE ** (upright ? -1 : 1));
    this.emitters = data.emitters.map((emitter) => new Emitter(emitter, upright, Effect.random));
    if (data.ribbon) this.ribbon = new Ribbon(data.ribbon);
    this.body.add(...this.parts);
    this.add(this.body);
  }

  /** True when nothing is left to see, so that it can go back to its pool. */
  get finished(): boolean {
    return this.emitters.every((emitter) => emitter.finished(this.sowing));
  }

  /** Gives one colour to all that is born from now on. */
  tint(color: string) {
    for (const emitter of this.emitters) emitter.tint(color);
  }

  /** For an effect that comes out of a pool. */
  restart() {
    this.sowing = true;
    for (const emitter of this.emitters) emitter.restart();
    this.ribbon?.restart();
  }

  /** Lets what is in the air die away. */
  stop() {
    this.sowing = false;
  }

  update(seconds: number) {
    this.body.updateWorldMatrix(true, false);
    const world = this.body.matrixWorld;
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
