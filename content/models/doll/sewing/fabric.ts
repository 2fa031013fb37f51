// Cloth. A garment's picture is a stack of horizontal strips (satin, lace, plaid ...) that repeat
// sideways and run from the upper (0) to the lower edge (1); the first strip is always plain white.

import { type V2, random } from '../base/math.ts';
import { paint, stops } from '../base/textures.ts';

export interface Strip {
  name: string;
  height: number;
  /** SVG of a strip 512 wide; must repeat sideways. */
  draw: string;
  /** The strip has holes. */
  holes?: boolean;
}

const WIDE = 512;
const PLAIN = 12;
const PAD = 4;

export class Cloth {
  readonly png: Uint8Array;
  readonly holes: boolean;
  private rows = new Map<string, [number, number]>();
  private sheer: string[];

  constructor(...strips: Strip[]) {
    let y = PLAIN;
    let art = `<rect width="${WIDE}" height="${PLAIN}" fill="#fff"/>`;
    for (const { name, height, draw } of strips) {
      const clip = `<clipPath id="c${y}"><rect width="${WIDE}" height="${height}"/></clipPath>`;
      art += `${clip}<g transform="translate(0 ${y})"><g clip-path="url(#c${y})">${draw}</g></g>`;
      this.rows.set(name, [y + PAD / 2, y + height - PAD / 2]);
      y += height;
    }
    // Nothing dark below the last strip, or it would seep in when the picture is made small.
    if (!strips.at(-1)?.holes) art += `<rect y="${y}" width="${WIDE}" height="512" fill="#fff"/>`;
    const size = 2 ** Math.ceil(Math.log2(Math.max(16, y)));
    for (const r of this.rows.values()) {
      r[0] /= size;
      r[1] /= size;
    }
    this.rows.set('plain', [4 / size, 8 / size]);
    this.sheer = strips.filter((s) => s.holes).map((s) => s.name);
    this.holes = this.sheer.length > 0;
    this.png = paint(WIDE, size, art);
  }

  /** Through its holes one would see the line on the far side. */
  isSheer = (strip = '') => this.sheer.includes(strip);

  uv(strip: string | undefined, u: number, v: number): V2 {
    const [top, low] = this.rows.get(strip ?? 'plain')!;
    return [strip ? u : 0.5, top + (low - top) * Math.min(1, Math.max(0, v))];
  }
}

export const row = (n: number, draw: (i: number) => string) =>
  Array.from(
    { length: n + 2 },
    (_, i) => `<g transform="translate(${((i - 1) * WIDE) / n} 0)">${draw(i)}</g>`,
  ).join('');
const bar = (y: number, height: number, color: string) =>
  `<rect y="${y}" width="${WIDE}" height="${height}" fill="${color}"/>`;

/** Cloth dyed from one colour to another. */
const dyed = (name: string, [from, to]: [string, string], height: number) =>
  `<defs><linearGradient id="g${name}" x1="0" y1="0" x2="0" y2="1">${stops([
    [0, from],
    [1, to],
  ])}</linearGradient></defs>` + `<rect width="${WIDE}" height="${height}" fill="url(#g${name})"/>`;

/** Cloth that ends in lace: `solid` of the strip is plain, then come scallops with little holes. */
export const lace = (name: string, color = '#ffffff', height = 64, solid = 0.4): Strip => {
  const y = (k: number) => height * (solid + (1 - solid) * k);
  const r = Math.min(31, height * (1 - solid) * 0.9);
  const hole = (x: number, k: number, size: number) =>
    `<circle cx="${x}" cy="${y(k)}" r="${r * size}" fill="#000"/>`;
  const scallop = `<ellipse cx="32" cy="${y(0.22)}" rx="31.5" ry="${height - 3 - y(0.22)}" fill="#fff"/>`;
  const holes =
    hole(32, 0.6, 0.2) +
    hole(16, 0.42, 0.12) +
    hole(48, 0.42, 0.12) +
    hole(0, 0.06, 0.13) +
    hole(32, 0.1, 0.1);
  return {
    name,
    height,
    holes: true,
    draw:
      `<defs><mask id="m${name}">${bar(0, height, '#000')}${bar(0, y(0.25), '#fff')}${row(8, () => scallop)}${row(8, () => holes)}</mask></defs>` +
      `<rect width="${WIDE}" height="${height}" fill="${color}" fill-opacity="0.01"/>` +
      `<g mask="url(#m${name})">${bar(0, height, color)}</g>`,
  };
};

interface Motif {
  /** SVG around (0, 0), about 20 wide. */
  draw: string;
  count: number;
  /** Sizes from .. to; the larger ones near the hem. */
  size: V2;
  /** Where they begin (0 = upper edge). */
  from?: number;
  /** Height compared with width, for long skirts that stretch the cloth (1 = as drawn). */
  squash?: number;
}

/** Satin strewn with little motifs that get denser towards a border of its own. */
export const strewn = (
  name: string,
  colors: [string, string],
  motif: Motif,
  border = '',
  height = 256,
): Strip => {
  const next = random(name.length * 31 + motif.count);
  const one = () => {
    const [x, fall] = [next() * WIDE, Math.sqrt(next())];
    const y = height * ((motif.from ?? 0.2) + (0.96 - (motif.from ?? 0.2)) * fall);
    const size = motif.size[0] + (motif.size[1] - motif.size[0]) * next() * fall;
    const turn = next() * 360;
    const squash = motif.squash ?? 1;
    return [-WIDE, 0, WIDE]
      .map(
        (by) =>
          `<g transform="translate(${x + by} ${y}) scale(${size} ${size * squash}) rotate(${turn})">${motif.draw}</g>`,
      )
      .join('');
  };
  return {
    name,
    height,
    draw: dyed(name, colors, height) + Array.from({ length: motif.count }, one).join('') + border,
  };
};

/** Small pictures for `strewn`. */
export const MOTIFS = {
  spark: (color: string) =>
    `<path d="M0 -10 Q1.5 -1.5 10 0 Q1.5 1.5 0 10 Q-1.5 1.5 -10 0 Q-1.5 -1.5 0 -10z" fill="${color}"/>`,
  dot: (color: string) => `<circle r="5" fill="${color}"/>`,
  petal: (color: string) => `<path d="M0 -9 Q9 -3 4 7 Q0 10 -4 7 Q-9 -3 0 -9z" fill="${color}"/>`,
  snow: (color: string) =>
    `<g stroke="${color}" stroke-width="1.8" stroke-linecap="round">${[0, 60, 120].map((a) => `<path transform="rotate(${a})" d="M0 -9V9M-3 -7L0 -4L3 -7M-3 7L0 4L3 7" fill="none"/>`).join('')}</g>`,
  leaf: (color: string) => `<path d="M-8 6 Q-8 -7 9 -8 Q8 7 -6 7z" fill="${color}"/>`,
  cloud: (color: string) =>
    `<path d="M-9 3 A4 4 0 0 1 -6 -3 A5 5 0 0 1 3 -4 A4 4 0 0 1 9 3z" fill="none" stroke="${color}" stroke-width="1.6"/>`,
};

/** A golden border with arches and pearls, for the lower edge of a strip. */
export const goldBorder = (height = 256, gold = '#f2c66a') =>
  bar(height - 26, 22, gold) +
  row(
    16,
    () =>
      `<path d="M0 ${height - 28} q16 -30 32 0" fill="none" stroke="${gold}" stroke-width="4"/><circle cx="16" cy="${height - 15}" r="5" fill="#fff6dc"/>`,
  );

/** Overlapping scales that glitter at their rims, eight to a strip. */
export const scales = (
  name: string,
  colors: [string, string],
  rim: string,
  rows: number,
  height = 96,
): Strip => {
  const tall = (height / rows) * 1.2;
  const scale = `M0 0 Q6 ${tall * 0.85} 32 ${tall} Q58 ${tall * 0.85} 64 0`;
  const lines = Array.from({ length: rows + 1 }, (_, j) =>
    row(
      8,
      () =>
        `<path transform="translate(${j % 2 ? 32 : 0} ${(j * height) / rows})" d="${scale}" fill="${rim}" fill-opacity="0.1" stroke="${rim}" stroke-width="2" stroke-opacity="0.5"/>`,
    ),
  );
  return { name, height, draw: dyed(name, colors, height) + lines.join('') };
};

type Line = [color: string, at: number, width: number];

/** Plain cloth with lines along it (collars, cuffs, hems); `more` is drawn over it. */
export const edged = (
  name: string,
  base: string,
  lines: Line[],
  height = 64,
  more = '',
): Strip => ({
  name,
  height,
  draw: bar(0, height, base) + more + lines.map(([c, at, w]) => bar(at, w, c)).join(''),
});

/** Upright stripes. */
export const striped = (
  name: string,
  base: string,
  stripe: string,
  count = 16,
  height = 128,
  lines: Line[] = [],
): Strip =>
  edged(
    name,
    base,
    lines,
    height,
    row(count, () => `<rect width="${WIDE / count / 2}" height="${height}" fill="${stripe}"/>`),
  );

/** Pressed pleats: six to a strip, each darker towards its fold; `checks` adds a plaid. */
export const pleats = (
  name: string,
  base: string,
  dark: string,
  lines: Line[] = [],
  height = 128,
  checks = '',
): Strip => {
  const shade = stops([
    [0, '#ffffff', 0.14],
    [0.25, dark, 0],
    [0.7, dark, 0.1],
    [0.93, dark, 0.75],
    [1, dark, 1],
  ]);
  const plaid = `<rect x="24" width="14" height="${height}" fill="${checks}" fill-opacity="0.55"/><rect x="48" width="5" height="${height}" fill="#ffffff" fill-opacity="0.7"/>`;
  return {
    name,
    height,
    draw:
      `<defs><linearGradient id="p${name}">${shade}</linearGradient></defs>${bar(0, height, base)}` +
      lines.map(([c, at, w]) => bar(at, w, c)).join('') +
      (checks && row(6, () => plaid)) +
      row(6, () => `<rect width="${WIDE / 6 + 0.5}" height="${height}" fill="url(#p${name})"/>`),
  };
};

/** Little folds painted where loose cloth is held together at height y: tapering strokes upwards. */
export const gathers = (
  y: number,
  count: number,
  length: number,
  color: string,
  opacity = 0.5,
): string => {
  const next = random(count * 31 + 7);
  return Array.from({ length: count }, (_, i) => {
    const x = ((i + 0.2 + next() * 0.6) / count) * WIDE;
    const [l, w, lean] = [length * (0.45 + next() * 0.55), 3 + next() * 5, (next() - 0.5) * 24];
    const d = `M${x - w} ${y} Q${x} ${y - l * 0.4} ${x + lean} ${y - l} Q${x + w} ${y - l * 0.4} ${x + w} ${y}z`;
    return `<path d="${d}" fill="${color}" fill-opacity="${opacity}"/>`;
  }).join('');
};

/** A picture printed once across the strip. */
export const print = (name: string, draw: string, height = 256): Strip => ({ name, height, draw });
