// Hair is built like a wig: a cap in the colour of the roots, and on top of it locks, each pulled
// along a curve that is given in head coordinates.

import type { Part } from '../base/glb.ts';
import {
  Path,
  TAU,
  type V2,
  type V3,
  bump,
  clamp,
  lerp,
  mix,
  profile,
  random,
  smooth,
  unit,
} from '../base/math.ts';
import { Mesh, WHITE, mixColor, rgb, shadeColor, sheet } from '../base/mesh.ts';
import { sweep } from '../base/shapes.ts';
import { slim } from '../base/slim.ts';
import type { Skeleton } from '../body/skeleton.ts';
import { blend, trim } from '../body/skeleton.ts';
import {
  CHIN,
  CROWN,
  azimuth,
  hairline,
  headNormal,
  headToModel,
  onHead,
  turn,
} from '../face/head.ts';
import { makeBow } from '../sewing/bow.ts';
import { cutForClothes } from './cutForClothes.ts';
import { strandPicture } from './strandPicture.ts';

/** A point of a lock: azimuth (0 = face, 90 = her left), height and distance from the skull, mm. */
export type Pin = [azimuth: number, y: number, lift: number];

export interface Lock {
  /** From the scalp to the tip. A path in head space will do as well. */
  pins: Pin[] | Path;
  /** Half width in mm at the widest place. */
  width: number;
  thick?: number;
  /** Where along the lock it is widest (0 = root). */
  belly?: number;
  /** How blunt the tip is: 1 = a spike, 3 = a full brush. */
  blunt?: number;
  /** Width at the root compared with the widest place. */
  root?: number;
  /** Bones that move it, if not those of the loose hair around it. */
  chain?: string;
  rows?: number;
  cols?: number;
  /** Over the forehead: keeps every triangle, and its end is light. */
  fringe?: boolean;
  /** 1 = lit like the rest, less = an under layer. */
  light?: number;
  tone?: number;
  /** Which part of the way from root colour (0) to tip colour (1) it shows. */
  span?: [number, number];
}

export interface HairColors {
  root: string;
  main: string;
  tip: string;
  /** Another colour for every lock: what it is at this part of the way around her head. */
  streak?: (turn: number) => V3;
}

interface Chain {
  bones: string[];
  at: V3[];
  azimuth: number;
}

/** From pins to head space. Below the ears hair hangs down instead of following the jaw. */
export function pin([az, y, lift]: Pin): V3 {
  const a = turn(az);
  const yy = y / 1000;
  if (yy > 0) return onHead(a, Math.min(yy, CROWN * 0.995), lift / 1000);
  const base = onHead(a, Math.max(yy, -0.045));
  const l = Math.hypot(base[0], base[2]) || 1;
  const r = l + lift / 1000;
  return [(base[0] / l) * r * slope(yy), yy, (base[2] / l) * r];
}

/** From the front, hair comes in at the neck and spreads a little on the shoulders. */
const slope = profile([-0.5, 0.8, -0.32, 0.88, -0.22, 0.88, -0.14, 0.82, -0.05, 0.97, 0, 1]);

/** Two thirds of the points around a lock go to the side that shows. */
const across = (u: number) =>
  u < 1 / 3 ? u * 0.75 : u > 2 / 3 ? 1 - (1 - u) * 0.75 : 0.25 + (u - 1 / 3) * 1.5;

export class Wig {
  readonly mesh = new Mesh();
  readonly skeleton: Skeleton;
  isCombed = false;
  /** What one sees most: it keeps every triangle. */
  readonly finest = new Mesh();
  private next = random(7);
  private chains = new Map<string, Chain>();
  private place: (p: V3) => V3;

  constructor(
    base: Skeleton,
    readonly colors: HairColors,
  ) {
    this.skeleton = base.fork();
    this.place = headToModel(base.build);
  }

  /** Bones for one swinging tress, given as pins from the scalp to the end, or by its path. */
  chain(name: string, pins: Pin[] | Path, stiffness = 0.5) {
    let parent = 'Bip001 Head';
    const points = pins instanceof Path ? [0.25, 0.6, 0.95].map((t) => pins.at(t)) : pins.map(pin);
    const at = points.map(this.place);
    const bones = at.map((p, i) => {
      const spring = {
        stiffness: lerp(stiffness, stiffness * 0.6, i / at.length),
        drag: 0.35,
        radius: 0.012,
      };
      return (parent = this.skeleton.extra(`hair_${name}_${i + 1}`, parent, p, { spring }));
    });
    this.chains.set(name, { bones, at, azimuth: Infinity });
  }

  /** Bones for hair that hangs loose all around, from one shoulder to the other. */
  loose(azimuths: number[], end: number, stiffness = 0.5) {
    const links = Math.max(2, Math.round((-end - 60) / 95));
    azimuths.forEach((az, i) => {
      const pins = Array.from({ length: links }, (_, k): Pin => [
        az,
        lerp(-70, end * 0.84, k / (links - 1)),
        6,
      ]);
      this.chain(`loose${i}`, pins, stiffness);
      this.chains.get(`loose${i}`)!.azimuth = az;
    });
  }

  private follow(p: V3, c: Chain): [string, number][] {
    // Each bone takes over at its own height; the tip of the last one is free.
    let i = 0;
    while (i < c.at.length && p[1] < c.at[i][1]) i++;
    if (i === 0) return [['Bip001 Head', 1]];
    const top = c.at[i - 1][1];
    const low = i < c.at.length ? c.at[i][1] : top - 0.12;
    const k = smooth(top, (top + low) / 2, p[1]);
    return trim([
      [i > 1 ? c.bones[i - 2] : 'Bip001 Head', 1 - k],
      [c.bones[i - 1], k],
    ]);
  }

  private weights(p: V3, chain?: string): [string, number][] {
    if (chain) return this.follow(p, this.chains.get(chain)!);
    const az = (Math.atan2(p[0], p[2] - this.skeleton.build.skull[2]) * 360) / TAU;
    const gap = (c: Chain) => Math.abs(((az - c.azimuth + 540) % 360) - 180);
    const [a, b] = [...this.chains.values()]
      .filter((c) => c.azimuth < 400)
      .sort((x, y) => gap(x) - gap(y));
    if (!a) return [['Bip001 Head', 1]];
    if (!b) return this.follow(p, a);
    return blend(
      this.follow(p, a),
      this.follow(p, b),
      smooth(0, 1, gap(a) / (gap(a) + gap(b) || 1)),
    );
  }

  /** The scalp, from the crown down to the hairline. Hair that is combed back lies over it. */
  cap() {
    const lift = (t: number) => (this.isCombed ? 2 : lerp(27, 7, smooth(-0.1, 1, t)));
    const { root, main } = this.colors;
    const m = sheet(
      28,
      12,
      (u, v) => {
        const az = u * 360;
        const low = hairline(az > 180 ? az - 360 : az) / 1000;
        const c = lerp(1, clamp(low / (low > 0 ? CROWN : CHIN), -1, 1), v);
        const y = lerp(CROWN * Math.sin((Math.PI / 2) * c), low, v ** 3);
        const color = mixColor(rgb(root), rgb(main), smooth(0, 0.7, v));
        return { p: onHead(turn(az), y, lift(v) / 1000), uv: [u * 6, v], color, line: 0.3 };
      },
      { wrap: true },
    );
    m.each((v) => (v.p = this.place(v.p))).skin(() => [['Bip001 Head', 1]]);
    this.mesh.add(m);
  }

  /** Takes in something made in head space: a bun, a ribbon, a flower. */
  add(m: Mesh, chain?: string) {
    m.each((v) => (v.p = this.place(v.p))).skin((p) =>
      chain ? this.weights(p, chain) : [['Bip001 Head', 1]],
    );
    this.mesh.add(m);
  }

  lock(o: Lock) {
    const path = o.pins instanceof Path ? o.pins : rooted(o.pins);
    const w = o.width / 1000;
    const h = (o.thick ?? o.width * 0.5) / 1000;
    const belly = o.belly ?? 0.45;
    const blunt = o.blunt ?? 1.6;
    const shift = this.next() * 5;
    const [from, to] = o.span ?? [0, 1];
    const side = azimuth(path.at(0.4)) / TAU;
    const tone = (o.tone ?? 1) * (0.965 + this.next() * 0.07);
    const body = (t: number) => {
      const end = 1 - clamp((t - belly) / (1 - belly)) ** (blunt * 1.15);
      return lerp(o.root ?? 0.62, 1, smooth(0, belly, t)) * end ** (0.85 / Math.sqrt(blunt / 1.8));
    };
    const m = sweep(path, {
      rows: Math.round((o.rows ?? 12) * (o.fringe ? 1 : 1.6)),
      cols: o.cols ?? 6,
      // The tips over her forehead are round.
      at: (v) => (o.fringe ? 1 - (1 - v) ** 1.7 : lerp(v, v ** 1.25, clamp(path.length / 0.5))),
      out: (p) => unit([p[0], Math.max(0, p[1]) * 0.9, p[2]]),
      cut: (t, u): V2 => {
        const a = across(u) * TAU;
        const k = body(t);
        const x = Math.sin(a) * w * k;
        const c = Math.cos(a);
        const y = (c > 0 ? c : c * 0.4) * h * (0.35 + 0.65 * k) * (t < 1 ? 1 : 0);
        // Wide locks hug the head.
        return [x, y - (x * x) / 0.2];
      },
      // Beyond 1 the picture repeats; the shader lightens the ends of such locks.
      uv: (t, u) => [
        shift + (Math.sin(across(u) * TAU) * w * 1000) / 38,
        o.fringe ? 1 + t : t * 0.98,
      ],
      color: (t) => shadeColor(this.colorAt(lerp(from, to, t), side), tone),
      line: (t) => 0.5 - 0.3 * smooth(0.4, 1, t),
      light: (_t, u) => (o.light ?? 1) * (Math.cos(across(u) * TAU) < -0.1 ? 0.55 : 1),
    });
    this.settle(m, 0.55).skin((p) => this.weights(p, o.chain));
    (o.fringe ? this.finest : this.mesh).add(m);
  }

  /** Roots are deep, tips are light. */
  colorAt(t: number, turn = 0): V3 {
    const { streak } = this.colors;
    const root = rgb(this.colors.root);
    const main = streak ? mixColor(root, streak(turn), 0.85) : rgb(this.colors.main);
    const tip = streak ? mixColor(streak(turn), WHITE, 0.25) : rgb(this.colors.tip);
    return t < 0.3 ? mixColor(root, main, t / 0.3) : mixColor(main, tip, smooth(0.38, 1, t));
  }

  /** Moves a mesh from head space into place; light sees one big shape first, single locks second. */
  settle(m: Mesh, share: number): Mesh {
    return m.each((v) => {
      const n = headNormal([v.p[0], clamp(v.p[1], -0.03, 0.2), v.p[2]]);
      const facing = v.n[0] * n[0] + v.n[1] * n[1] + v.n[2] * n[2] > 0;
      if (facing) v.n = unit(mix(v.n, n, share));
      v.p = this.place(v.p);
    });
  }

  /**
   * The mass of long hair behind: one full, softly ridged mantle that ends in points. Locks on top
   * of it only have to suggest.
   */
  mantle(o: {
    from: number;
    end: number;
    lift: (t: number) => number;
    ridges: number;
    depth?: number;
    points?: number;
    light?: number;
  }) {
    const cols = o.ridges * 5;
    // Hair that begins before her ears lies over them.
    const overEars = o.from < 90 ? 22 : 0;
    const m = sheet(cols, 16, (u, v) => {
      const az = lerp(o.from, 360 - o.from, u);
      const ridge = Math.abs(Math.sin(Math.PI * u * o.ridges)) ** 0.8;
      const side = Math.abs(u * 2 - 1);
      // Shorter towards the face, each ridge with a tip of its own.
      const end =
        lerp(o.end, o.end * 0.82, side ** 3) + (1 - ridge) * (o.points ?? 34) * smooth(0.6, 1, v);
      const y = lerp(100, end, v ** 0.9);
      const swell = (o.depth ?? 9) * (ridge - 0.5) * smooth(0.1, 0.4, v);
      const ear = bump(Math.abs(180 - az), 85, 20) * bump(y, -34, 38);
      const lift = o.lift(v) + swell + overEars * ear;
      const p = pin([az + 5 * Math.sin(v * 7 + u * 9) * smooth(0.4, 1, v), y, lift]);
      return {
        p,
        uv: [u * o.ridges * 0.8, v * 0.98],
        color: this.colorAt(v, u),
        light: (o.light ?? 1) * (1 - 0.4 * (1 - ridge) * smooth(0.1, 0.5, v)),
        line: 0.8,
      };
    });
    this.settle(m, 0.4).skin((p) => this.weights(p));
    this.mesh.add(m);
  }

  /** A ribbon tied into the hair, or to a tress, facing away from the head. */
  bow([az, y, lift]: Pin, size: number, color: string, chain?: string) {
    const at = pin([az, y, lift]);
    const out: V3 = [at[0], 0.02, at[2]];
    const m = makeBow({ at, out, size, color, tails: 1.1, droop: 0.1 });
    this.add(
      m.each((v) => (v.uv = [0, 0.02])),
      chain,
    );
  }

  part(id: string, triangles = 7500): Part {
    const whole = slim(this.mesh, triangles - this.finest.triangles, 0.12);
    const mesh = cutForClothes(whole, this.finest, this.skeleton.build, this.isCombed);
    const piece = {
      name: 'hair',
      mesh,
      surface: 'hair',
      texture: strandPicture(),
      doubleSided: true,
    } as const;
    return { id, skeleton: this.skeleton, pieces: [piece], extras: { slot: 'hair' } };
  }
}

/** Roots dive under the cap, so that no lock begins with a step. */
function rooted(pins: Pin[]): Path {
  const [[az, y, lift], ...rest] = pins;
  const under: Pin = [az, Math.min(y + 3, 118), Math.min(lift, 8)];
  return new Path([under, [az, y - 7, lift] as Pin, ...rest].map(pin));
}
