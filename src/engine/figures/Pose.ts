import { PER_BONE, type Bone } from './format.ts';

/** How far from its joint the weight of a swinging bone sits. */
const PENDULUM = 30;
const DRAG = 7;
const RADIANS = Math.PI / 180;

/** Where every bone of one figure is. Hair and cloth trail behind. */
export class Pose {
  /** Changes against the figure at rest, as `CHANNELS` names them. */
  readonly changes: Float32Array;
  /** a, b, c, d, x and y of every bone, in the figure's own space. */
  readonly matrices: Float32Array;
  /** Place and speed of the weight on each swinging bone. */
  private readonly weights: Float32Array;
  private settled = false;

  constructor(private readonly bones: Bone[]) {
    this.changes = new Float32Array(bones.length * PER_BONE);
    this.matrices = new Float32Array(bones.length * 6);
    this.weights = new Float32Array(bones.length * 4);
  }

  update(seconds: number) {
    // A long pause must not fling the hair.
    const step = Math.min(seconds, 1 / 30);
    for (let i = 0; i < this.bones.length; i++) {
      const bone = this.bones[i];
      const turn = ((bone.turn ?? 0) + this.changes[i * PER_BONE + 2]) * RADIANS;
      this.place(i, bone, turn);
      if (bone.spring) this.place(i, bone, turn + this.swing(i, bone, bone.spring, step));
    }
    this.settled = true;
  }

  private place(i: number, { parent, x, y, upright }: Bone, turn: number) {
    const { changes, matrices: m } = this;
    const top = parent === undefined;
    const up = top ? 0 : parent * 6;
    const a = top ? 1 : m[up];
    const b = top ? 0 : m[up + 1];
    const c = top ? 0 : m[up + 2];
    const d = top ? 1 : m[up + 3];
    const right = x + changes[i * PER_BONE];
    const down = y + changes[i * PER_BONE + 1];
    const wide = 1 + changes[i * PER_BONE + 3];
    const tall = 1 + changes[i * PER_BONE + 4];
    const cos = Math.cos(turn);
    const sin = Math.sin(turn);
    const at = i * 6;
    m[at] = (upright ? cos : a * cos + c * sin) * wide;
    m[at + 1] = (upright ? sin : b * cos + d * sin) * wide;
    m[at + 2] = (upright ? -sin : c * cos - a * sin) * tall;
    m[at + 3] = (upright ? cos : d * cos - b * sin) * tall;
    m[at + 4] = a * right + c * down + (top ? 0 : m[up + 4]);
    m[at + 5] = b * right + d * down + (top ? 0 : m[up + 5]);
  }

  /** Pulls the weight of a hanging bone towards its place; answers by how much the bone lags. */
  private swing(i: number, { limit = 180 }: Bone, stiffness: number, step: number) {
    const { matrices: m, weights: w } = this;
    const at = i * 4;
    const x = m[i * 6 + 4];
    const y = m[i * 6 + 5];
    const hangX = m[i * 6 + 2] * PENDULUM;
    const hangY = m[i * 6 + 3] * PENDULUM;
    if (!this.settled) {
      w[at] = x + hangX;
      w[at + 1] = y + hangY;
    }

    w[at + 2] += ((x + hangX - w[at]) * stiffness - w[at + 2] * DRAG) * step;
    w[at + 3] += ((y + hangY - w[at + 1]) * stiffness - w[at + 3] * DRAG) * step;
    w[at] += w[at + 2] * step;
    w[at + 1] += w[at + 3] * step;
    const toX = w[at] - x;
    const toY = w[at + 1] - y;
    const lag = Math.atan2(hangX * toY - hangY * toX, hangX * toX + hangY * toY);
    return Math.max(-limit * RADIANS, Math.min(limit * RADIANS, lag));
  }
}
