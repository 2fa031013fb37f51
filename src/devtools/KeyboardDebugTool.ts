import { Global } from '../core/Global.ts';
import { Logger } from '../core/Logger.ts';
import type { Object3D } from '../engine/nodes.ts';
import type { PanelBase } from '../ui/PanelBase.ts';

type Numbers = Record<string, number>;
/** Two sets of properties: W, S, A and D change the first one, and the arrows the second. */
type Bindings = Record<string, { name: string; step: number; set: 0 | 1 }>;

/**
 * Changes numbers by keys while a screen is open, and P says what they are then. For the time in which one
 * looks for them: `service('EditorTools')?.keys.create(this).rotate(this.girl)`.
 */
export class KeyboardDebugTool {
  private static readonly tools = new Map<PanelBase, KeyboardDebugTool>();
  private readonly sets: Numbers[] = [];
  private readonly bindings: Bindings = {};

  static create(panel: PanelBase) {
    if (this.remove(panel)) Logger.warn('覆盖之前的KeyboardDebugTool', panel.name);
    const tool = new KeyboardDebugTool(panel);
    this.tools.set(panel, tool);
    return tool;
  }

  /** False if there was none. */
  static remove(panel: PanelBase) {
    return this.tools.delete(panel);
  }

  private constructor(readonly owner: PanelBase) {
    owner.once('destroyed', () => KeyboardDebugTool.remove(owner));
    Global.registerListeners(this, { SYS_KEY_DOWN: this.hear });
  }

  /** The first call is for all keys, each later one for the arrows. */
  target(numbers: object) {
    this.sets[1] = numbers as Numbers;
    this.sets[0] ??= this.sets[1];
    return this;
  }

  /** Turns a node, in degrees. */
  rotate({ angles }: Object3D, step = 1) {
    return this.target(angles)
      .up('x', -step)
      .down('x', step)
      .left('y', step)
      .right('y', -step)
      .left2('z', step)
      .right2('z', -step);
  }

  /** Moves a node, and tilts it. @public */
  trasform({ position, angles }: Object3D, step = 0.02) {
    this.target(position).target({
      get z() {
        return position.z;
      },
      set z(z) {
        position.z = z;
      },
      get tilt() {
        return angles.x;
      },
      set tilt(degrees) {
        angles.x = degrees;
      },
    });
    return this.up('y', -step)
      .down('y', step)
      .left('x', step)
      .right('x', -step)
      .up2('tilt', 1)
      .down2('tilt', -1)
      .left2('z', step)
      .right2('z', -step);
  }

  readonly up = this.binder('KeyW', 0, -1);
  readonly down = this.binder('KeyS', 0, 1);
  readonly left = this.binder('KeyA', 0, -1);
  readonly right = this.binder('KeyD', 0, 1);
  readonly up2 = this.binder('ArrowUp', 1, -1);
  readonly down2 = this.binder('ArrowDown', 1, 1);
  readonly left2 = this.binder('ArrowLeft', 1, -1);
  readonly right2 = this.binder('ArrowRight', 1, 1);

  private binder(code: string, set: 0 | 1, usual: number) {
    return (name: string, step = usual) => {
      this.bindings[code] = { name, step, set };
      return this;
    };
  }

  private hear({ code }: KeyboardEvent) {
    const { owner, sets, bindings } = this;
    if (!owner.isFocus || KeyboardDebugTool.tools.get(owner) !== this) return;
    if (code === 'KeyP') return this.print();
    const { name, step, set } = bindings[code] ?? {};
    if (name && sets[set]) sets[set][name] += step;
  }

  private print() {
    Logger.log('------ start ctrl key info ------');
    const names = new Map(Object.values(this.bindings).map(({ name, set }) => [name, set]));
    for (const [name, set] of names) {
      Logger.log(`key:[${name}]=[${Number(this.sets[set]?.[name].toFixed(4))}]`);
    }
    Logger.log('------ end ctrl key info ------');
  }
}
