import type { FigureFile, Frame, Slot } from './format.ts';

/** Cuts along a picture that bends. */
const ROWS = 7;

/** The pictures of one figure as one mesh, so that a figure is one thing to draw. */
export class Skin {
  readonly positions: Float32Array;
  readonly uvs: Float32Array;
  readonly indices: Uint32Array;
  private readonly shown: (Frame | undefined)[] = [];
  /** The first corner of each slot; each row of a picture has two. */
  private readonly starts = [0];

  constructor(
    private readonly file: FigureFile,
    private readonly atlas: { width: number; height: number },
  ) {
    const indices: number[] = [];
    for (const { bones } of file.slots) {
      let at = this.starts[this.starts.length - 1];
      for (let row = 1; row < (bones.length > 1 ? ROWS : 2); row++, at += 2) {
        indices.push(at, at + 1, at + 2, at + 1, at + 3, at + 2);
      }
      this.starts.push(at + 2);
    }
    const corners = this.starts[file.slots.length];
    this.positions = new Float32Array(corners * 2);
    this.uvs = new Float32Array(corners * 2);
    this.indices = new Uint32Array(indices);
  }

  /** Puts a picture into a slot; a name without a picture empties it. */
  show(slot: number, picture: string) {
    const frame = this.file.pictures[picture];
    if (this.shown[slot] === frame) return;

    this.shown[slot] = frame;
    const [start, end] = [this.starts[slot], this.starts[slot + 1]];
    this.positions.fill(0, start * 2, end * 2);
    if (!frame) return;
    const [x, y, w, h] = frame.cut;
    for (let at = start; at < end; at++) {
      const down = Math.floor((at - start) / 2) / ((end - start) / 2 - 1);
      this.uvs[at * 2] = (x + ((at - start) % 2) * w) / this.atlas.width;
      this.uvs[at * 2 + 1] = (y + down * h) / this.atlas.height;
    }
  }

  update(matrices: Float32Array) {
    const p = this.positions;
    const { slots } = this.file;
    for (let i = 0; i < slots.length; i++) {
      const frame = this.shown[i];
      if (!frame) continue;

      const slot = slots[i];
      const [left, top, right, bottom] = frame.edges;
      const bends = slot.bones.length > 1;
      const rows = bends ? ROWS : 2;
      if (bends) follow(slot, matrices);
      for (let row = 0, at = this.starts[i] * 2; row < rows; row++, at += 4) {
        const down = top + ((bottom - top) * row) / (rows - 1);
        if (bends) findOnCurve(slot.reach, down);
        else findOnBone(matrices, slot.bones[0] * 6, down);
        p[at] = spot.x + spot.rightX * left;
        p[at + 1] = spot.y + spot.rightY * left;
        p[at + 2] = spot.x + spot.rightX * right;
        p[at + 3] = spot.y + spot.rightY * right;
      }
    }
  }
}

/* Where a row of a picture lies, and the joints of a curve: one for all, so no frame leaves litter. */
const spot = { x: 0, y: 0, rightX: 1, rightY: 0, wide: 1 };
const xs: number[] = [];
const ys: number[] = [];

function findOnBone(m: Float32Array, bone: number, down: number) {
  spot.x = m[bone + 4] + m[bone + 2] * down;
  spot.y = m[bone + 5] + m[bone + 3] * down;
  spot.rightX = m[bone];
  spot.rightY = m[bone + 1];
}

/** Takes up the joints of a slot. */
function follow({ bones, reach, knee }: Slot, m: Float32Array) {
  for (let i = 0; i < bones.length; i++) {
    xs[i] = m[bones[i] * 6 + 4];
    ys[i] = m[bones[i] * 6 + 5];
  }
  spot.wide = Math.hypot(m[bones[0] * 6], m[bones[0] * 6 + 1]);
  if (!knee) return;

  // Between hip and foot the leg gives way to one side when there is less room than it is long.
  const dx = xs[1] - xs[0];
  const dy = ys[1] - ys[0];
  const room = Math.hypot(dx, dy) || 1;
  const out = (knee * Math.sqrt(Math.max(0, reach[2] ** 2 - room * room))) / 2 / room;
  xs[2] = xs[1];
  ys[2] = ys[1];
  xs[1] = xs[0] + dx / 2 + dy * out;
  ys[1] = ys[0] + dy / 2 - dx * out;
}

/** A soft curve: round each joint from the middle of one bone to the middle of the next. */
function findOnCurve(reach: number[], down: number) {
  const last = reach.length - 1;
  let i = 0;
  while (i < last - 1 && reach[i + 1] < down) i++;
  const along = i + (down - reach[i]) / (reach[i + 1] - reach[i]);
  const joint = Math.max(1, Math.min(last - 1, Math.round(along)));
  const bent = last > 1 ? Math.max(0, Math.min(1, along - joint + 0.5)) : 0;
  const ax = xs[joint] - xs[joint - 1];
  const ay = ys[joint] - ys[joint - 1];
  const bx = last > 1 ? xs[joint + 1] - xs[joint] : ax;
  const by = last > 1 ? ys[joint + 1] - ys[joint] : ay;
  const dx = ax + (bx - ax) * bent;
  const dy = ay + (by - ay) * bent;
  // Before the first middle and behind the last one it runs straight.
  const straight = along - joint + 0.5 - bent;
  spot.x = xs[joint] + (bx * bent ** 2 - ax * (1 - bent) ** 2) / 2 + dx * straight;
  spot.y = ys[joint] + (by * bent ** 2 - ay * (1 - bent) ** 2) / 2 + dy * straight;
  const width = spot.wide / (Math.hypot(dx, dy) || 1);
  spot.rightX = dy * width;
  spot.rightY = -dx * width;
}
