/** One effect on its stage, seen from as near as it needs. */
import type { Camera, Scene } from 'three';
import { EFFECTS } from '../../../content/effects/index.ts';
import { Effect } from '../../../src/engine/effects/Effect.ts';
import { makeScreen, makeWorld, reachOf } from './stages.ts';

/**
 * Puts one effect on one of two stages, which are made once when the module loads and are shared
 * by every Show. The constructor picks the stage from the name and sets its camera from the
 * effect's reach, so the newest Show decides the framing for both stages' users. Each update first
 * moves an effect that has a ribbon, then advances it.
 */
const world = await makeWorld();
const screen = makeScreen();

/** Where the game hangs effects that do not stand on the floor. */
const HEIGHT: Record<string, number> = {
  e_chuansongmen_jin_fen: 1,
  e_hua_open: 0.5,
  e_lianxing_dabao: 0.9,
  e_map06_jl_genhuan_glow: 0.8,
  e_tlp_glow: 0.8,
  e_zhujiemian_huanren_shouchi: 0.9,
  e_penwu: 0.8,
};

export class Show {
  readonly effect: Effect;
  readonly scene: Scene;
  readonly camera: Camera;
  private readonly travels: boolean;
  private time = 0;

  constructor(name: string, aspect: number) {
    const data = EFFECTS[name];
    const flat = name.startsWith('eff_ui_');
    this.effect = new Effect(name, data, flat ? 'screen' : 'world');
    this.travels = !!data.ribbon;
    const reach = reachOf(data);
    if (flat) {
      // Half the visible height in pixels: a reach of 100 gives 72. Ribbons get a fixed 165,
      // enough for the path in carry, which swings 130 sideways and 90 up and down.
      const half = this.travels ? 165 : Math.min(330, Math.max(60, reach * 0.72));
      screen.frame(half, aspect);
    } else {
      const small = reach < 1.3 && !this.travels;
      const height = name.startsWith('decor_3') ? 1.9 : (HEIGHT[name] ?? (small ? 0.5 : 0));
      this.effect.position.set(0, height, name === 'e_chuansongmen_jin_fen' ? -1 : 0);
      // The girl belongs to the shared world, so her visibility is set both ways each time.
      world.girl.visible = !small;
      world.frame(small ? height : 0.75, small ? reach : 1.3, aspect);
    }
    const stage = flat ? screen : world;
    this.scene = stage.scene;
    this.camera = stage.camera;
    this.scene.add(this.effect);
    this.carry();
  }

  update(seconds: number) {
    this.time += seconds;
    this.carry();
    this.effect.update(seconds);
  }

  /** Trails show only when they are carried about. */
  private carry() {
    if (!this.travels) return;
    const [x, y] = [Math.sin(this.time * 3.4) * 130, Math.cos(this.time * 5.1) * 90];
    if (this.scene === screen.scene) this.effect.position.set(x, y, 0);
    else this.effect.position.set(x * 0.007, 0.8 + y * 0.007, 0);
  }
}
