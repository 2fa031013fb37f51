// The sewing table: what moves a piece of cloth, where the body is under it, and how pieces become
// one garment. The pieces themselves are cut in bodice.ts, skirt.ts, sleeve.ts and trims.ts.

import type { Part, Piece } from '../base/glb.ts';
import { TAU, type V3, add, lerp, mul, smooth, unit } from '../base/math.ts';
import { Mesh, type Vert, WHITE, rgb } from '../base/mesh.ts';
import type { Figure } from '../body/figure.ts';
import type { Skeleton } from '../body/skeleton.ts';
import { blend, trim } from '../body/skeleton.ts';
import { grouped, inRegions } from '../body/regions.ts';
import { Cloth } from './fabric.ts';

type Weights = [bone: string, weight: number][];
export type Weigh = (p: V3, v?: Vert) => Weights;
/** A colour, or one that runs from the upper (0) to the lower edge (1) and around her. */
export type Tint = string | V3 | ((t: number, turn: number) => V3);
/** A value over height (0 = upper edge) and turn (0 = front, 0.25 = her left). */
export type Varies = number | ((t: number, turn: number) => number);

/** What every piece of cloth may say about itself. */
export interface Piecework {
  rows?: number;
  cols?: number;
  color?: Tint;
  /** Strip of the garment's cloth, and how often it repeats around. */
  fabric?: string;
  repeat?: number;
  /** What moves it, if not the usual. */
  weights?: Weigh;
}

export const tint = (c: Tint | undefined, t: number, turn: number): V3 =>
  typeof c === 'string' ? rgb(c) : typeof c === 'function' ? c(t, turn) : (c ?? WHITE);
export const value = (v: Varies | undefined, t: number, turn: number, usual = 0): number =>
  typeof v === 'function' ? v(t, turn) : (v ?? usual);

export const SIDES = [1, -1] as const;
/** Away from her axis, level with the floor. */
export const outward = (p: V3): V3 => unit([p[0], 0, p[2]]);
export const ring = (turn: number, y: number, r: number): V3 => [
  Math.sin(turn * TAU) * r,
  y,
  Math.cos(turn * TAU) * r - 0.004,
];
/** Distance from the front, 0..0.5, whichever way round. */
export const fromFront = (turn: number) => Math.min(turn, 1 - turn);

/** Where hands may meet a skirt, in metres from her hips. `src/render/Fitting.ts` knows it, too. */
const SKIRT = { top: 0.1, row: 0.04, rows: 10 };
const ARM = /Clavicle|Arm|Forearm|Hand/;

interface Chain {
  bones: string[];
  at: V3[];
}

interface Swing {
  count?: number;
  waist: number;
  hem: number;
  /** Distance from her axis at waist (0) and hem (1). */
  radius: (t: number) => number;
  stiffness?: number;
  /** Kept off the legs. */
  legs?: boolean;
}

export class Tailor {
  readonly mesh = new Mesh();
  readonly skeleton: Skeleton;
  private chains: Chain[] = [];
  /** What has been sewn on apart. */
  private readonly names = new Map<Vert, string>();

  constructor(
    readonly figure: Figure,
    readonly cloth = new Cloth(),
  ) {
    this.skeleton = figure.skeleton.fork();
  }

  get build() {
    return this.skeleton.build;
  }

  bone(side: number, name: string): V3 {
    return this.skeleton.at(`Bip001 ${side > 0 ? 'L' : 'R'} ${name}`);
  }

  /** Bones that let a skirt swing: chains all around her. */
  swing({ count, waist, hem, radius, stiffness = 0.4, legs = true }: Swing) {
    // A long one bends at the knees, too, and has feet inside.
    const isLong = waist - hem > 0.45;
    const links = isLong ? 3 : 2;
    const strands = count ?? (isLong ? 12 : 8);
    for (let i = 0; i < strands; i++) {
      let parent = 'Bip001 Pelvis';
      const bones: string[] = [];
      const at: V3[] = [];
      for (let j = 0; j <= links; j++) {
        const t = 0.12 + (0.88 * j) / links;
        const p = ring(i / strands, lerp(waist, hem, t), radius(t));
        const spring = { stiffness, drag: 0.3, radius: 0.012, ...(legs && { skirt: true }) };
        parent = this.skeleton.extra(
          `qun_${i + 1}_${j + 1}`,
          parent,
          p,
          j === links ? { tip: true } : { spring },
        );
        bones.push(parent);
        at.push(p);
      }
      this.chains.push({ bones, at });
    }
  }

  /** Cloth that hangs: held by the body at the waist, by the swinging bones below. */
  hanging: Weigh = (p) => {
    const n = this.chains.length;
    if (!n) return this.trunk(p);
    const k = ((((Math.atan2(p[0], p[2]) / TAU) % 1) + 1) % 1) * n;
    const i = Math.floor(k) % n;
    const [a, b] = [this.chains[i], this.chains[(i + 1) % n]];
    return blend(this.hang(p, a), this.hang(p, b), smooth(0.1, 0.9, k % 1));
  };

  /** Cloth hangs between the bones of a strand, so that it is where they are. The first one is still. */
  private hang(p: V3, { bones, at }: Chain): Weights {
    let j = 0;
    while (j < at.length - 1 && p[1] < at[j][1]) j++;
    if (j === 0) return this.trunk(p);
    const above: Weights = j > 1 ? [[bones[j - 1], 1]] : this.trunk(p);
    // The last one only says how long the strand is.
    if (j === at.length - 1) return above;
    return blend(above, [[bones[j], 1]], (at[j - 1][1] - p[1]) / (at[j - 1][1] - at[j][1]));
  }

  /** What moves the trunk here, whatever legs and arms do. */
  trunk: Weigh = (p) => {
    const b = this.build;
    const spine = smooth(b.spine - 0.035, b.spine + 0.035, p[1]);
    const chest = smooth(b.chest - 0.04, b.chest + 0.04, p[1]);
    return trim([
      ['Bip001 Pelvis', 1 - spine],
      ['Bip001 Spine', spine * (1 - chest)],
      ['Bip001 Spine1', chest],
    ]);
  };

  /** Shirts: held by the trunk, only gently pulled along by a raised arm. */
  loose: Weigh = (p) => {
    if (p[1] < this.build.hip[1] + 0.03) return this.trunk(p);
    const all = this.skeleton.weigh(p);
    const rest = all.filter(([b]) => !/Arm|Forearm|Hand/.test(b));
    const held = rest.reduce((t, [, w]) => t + w, 0);
    const side = p[0] > 0 ? 'L' : 'R';
    const shoulder: Weights = [
      ['Bip001 Spine1', 0.5],
      [`Bip001 ${side} Clavicle`, 0.5],
    ];
    const pulled = blend(all, held > 0.02 ? trim(rest) : shoulder, 0.68);
    // A wide shirt comes near the hanging arm, but its waist does not follow.
    const { chest } = this.build;
    return blend(this.trunk(p), pulled, smooth(chest - 0.075, chest + 0.01, p[1]));
  };

  /** Everything that sits on her head. */
  head: Weigh = () => [['Bip001 Head', 1]];

  /** A point around the trunk, `offset` above the skin. A shirt may bulge a little towards the arm. */
  around(turn: number, y: number, offset = 0, shirt = false): V3 {
    const dir: V3 = [Math.sin(turn * TAU), 0, Math.cos(turn * TAU)];
    const from: V3 = [0, y, -0.004];
    const trunk = this.figure.reach(from, dir, 0.2, offset, (p) => this.figure.trunk(p));
    if (!shirt) return add(from, mul(dir, trunk));
    return add(
      from,
      mul(dir, this.figure.reach(from, dir, trunk + 0.014 * this.build.girth, offset)),
    );
  }

  /** Sews on a mesh made elsewhere. Plain colours need a white spot of the cloth. */
  add(m: Mesh, weights: Weigh = this.skeleton.weigh, printed = false): Mesh {
    m.each((v) => {
      if (!printed) v.uv = this.cloth.uv(undefined, 0, 0.5);
      if (!v.bones.length) v.bones = weights(v.p, v);
    });
    this.mesh.add(m);
    return m;
  }

  /** Sews on something that other clothes can hide, by this name, without the rest. */
  apart(name: string, sew: (t: Tailor) => void) {
    const before = this.mesh.verts.length;
    sew(this);
    for (const vert of this.mesh.verts.slice(before)) this.names.set(vert, name);
  }

  part(id: string, extras: Record<string, unknown>, piece: Partial<Piece> = {}): Part {
    // A long skirt covers stockings and boots as it covers skin.
    const isUnder = extras.slot === 'sock' || extras.slot === 'shoe';
    const mesh = isUnder ? inRegions(this.mesh, this.skeleton) : this.named();
    const cloth = { mesh, texture: this.cloth.png, cutout: this.cloth.holes };
    return {
      id,
      skeleton: this.skeleton,
      extras: extras.slot === 'dress' ? { ...extras, skirt: this.widths() } : extras,
      pieces: [{ name: 'cloth', surface: 'cloth', doubleSided: true, ...cloth, ...piece }],
    };
  }

  private named() {
    const { mesh, names } = this;
    return names.size ? grouped(mesh, ([corner]) => names.get(corner) ?? 'cloth') : mesh;
  }

  /** How far it stands off at her sides, row by row from the waist down: hanging arms make room for it. */
  private widths(): number[] {
    const widths: number[] = [];
    for (const { p, bones } of this.mesh.verts) {
      const row = Math.floor((this.build.pelvis + SKIRT.top - p[1]) / SKIRT.row);
      const isBeside = Math.abs(p[0]) > Math.abs(p[2]) && !bones.some(([bone]) => ARM.test(bone));
      if (row < 0 || row >= SKIRT.rows || !isBeside) continue;
      while (widths.length <= row) widths.push(0);
      widths[row] = Math.max(widths[row], Number(Math.hypot(p[0], p[2]).toFixed(3)));
    }
    // Some skirts have fewer rows than this.
    return widths.map((width, i) => width || ((widths[i - 1] ?? 0) + (widths[i + 1] ?? 0)) / 2);
  }
}
