/**
 * The drawing bench: shapes are path strings, materials turn a shape into lit, rounded matter.
 * Every picture is made inside `picture()`, which collects the gradients and filters its parts ask for.
 */
import { deep, lit, type Color } from './color.ts';

export interface Picture {
  w: number;
  h: number;
  svg: string;
}
export type Pt = [number, number];

let defs: Map<string, string> | undefined;
let box = { w: 0, h: 0 };

export function picture(w: number, h: number, draw: () => string): Picture {
  defs = new Map();
  box = { w, h };
  const body = draw();
  const own = [...defs.values()].join('');
  defs = undefined;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}"><defs>${own}</defs>${body}</svg>`;
  return { w, h, svg };
}

function def(make: (id: string) => string): string {
  if (!defs) throw new Error('Gradients and filters live in a picture: draw inside picture().');
  const key = make('%');
  const found = defs.get(key);
  const id = found ? /id="([^"]+)"/.exec(found)![1] : `d${defs.size}`;
  if (!found) defs.set(key, make(id));
  return `url(#${id})`;
}

/* ---------- numbers ---------- */

export const f = (n: number) => String(Math.round(n * 100) / 100);
export const range = (n: number) => Array.from({ length: n }, (_, i) => i);
export const polar = (cx: number, cy: number, r: number, deg: number): Pt => [
  cx + r * Math.cos((deg * Math.PI) / 180),
  cy + r * Math.sin((deg * Math.PI) / 180),
];

/** Repeatable random numbers: the same seed always draws the same picture. */
export function dice(seed: number) {
  let s = seed >>> 0 || 1;
  const next = () => {
    s = (s + 0x6d2b79f5) >>> 0;
    let t = Math.imul(s ^ (s >>> 15), 1 | s);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
  return Object.assign(
    (a = 1, b?: number) => (b === undefined ? next() * a : a + next() * (b - a)),
    {
      pick: <T>(list: readonly T[]) => list[Math.floor(next() * list.length)],
    },
  );
}

/* ---------- shapes ---------- */

export const rect = (x: number, y: number, w: number, h: number, r = 0) => {
  r = Math.min(r, w / 2, h / 2);
  return `M${f(x + r)} ${f(y)}h${f(w - 2 * r)}a${f(r)} ${f(r)} 0 0 1 ${f(r)} ${f(r)}v${f(h - 2 * r)}a${f(r)} ${f(r)} 0 0 1 ${f(-r)} ${f(r)}h${f(2 * r - w)}a${f(r)} ${f(r)} 0 0 1 ${f(-r)} ${f(-r)}v${f(2 * r - h)}a${f(r)} ${f(r)} 0 0 1 ${f(r)} ${f(-r)}z`;
};
export const oval = (cx: number, cy: number, rx: number, ry = rx) =>
  `M${f(cx - rx)} ${f(cy)}a${f(rx)} ${f(ry)} 0 1 1 ${f(2 * rx)} 0a${f(rx)} ${f(ry)} 0 1 1 ${f(-2 * rx)} 0z`;

/** Points as pairs, or written out: '20,46 34,20 64,12'. */
export type Points = Pt[] | string;
const points = (p: Points): Pt[] =>
  typeof p === 'string' ? p.split(' ').map((xy) => xy.split(',').map(Number) as Pt) : p;

/** A smooth curve through the points; closed unless `open`. */
export function curve(path: Points, open = false, k = 1): string {
  const pts = points(path);
  const n = pts.length;
  const at = (i: number) => (open ? pts[Math.max(0, Math.min(n - 1, i))] : pts[(i + n) % n]);
  let d = `M${f(pts[0][0])} ${f(pts[0][1])}`;
  for (let i = 0; i < (open ? n - 1 : n); i++) {
    const [p0, p1, p2, p3] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    d += `C${f(p1[0] + ((p2[0] - p0[0]) / 6) * k)} ${f(p1[1] + ((p2[1] - p0[1]) / 6) * k)} ${f(p2[0] - ((p3[0] - p1[0]) / 6) * k)} ${f(p2[1] - ((p3[1] - p1[1]) / 6) * k)} ${f(p2[0])} ${f(p2[1])}`;
  }
  return open ? d : d + 'z';
}

/** A polygon with rounded corners. */
export function poly(path: Points, r = 4): string {
  const pts = points(path);
  const n = pts.length;
  let d = '';
  for (let i = 0; i < n; i++) {
    const [a, b, c] = [pts[(i + n - 1) % n], pts[i], pts[(i + 1) % n]];
    const la = Math.hypot(a[0] - b[0], a[1] - b[1]),
      lc = Math.hypot(c[0] - b[0], c[1] - b[1]);
    const ra = Math.min(r, la / 2),
      rc = Math.min(r, lc / 2);
    const s: Pt = [b[0] + ((a[0] - b[0]) / la) * ra, b[1] + ((a[1] - b[1]) / la) * ra];
    const e: Pt = [b[0] + ((c[0] - b[0]) / lc) * rc, b[1] + ((c[1] - b[1]) / lc) * rc];
    d += `${i ? 'L' : 'M'}${f(s[0])} ${f(s[1])}Q${f(b[0])} ${f(b[1])} ${f(e[0])} ${f(e[1])}`;
  }
  return d + 'z';
}

export const star = (
  cx: number,
  cy: number,
  r: number,
  n = 5,
  inner = 0.55,
  round = r * 0.16,
  turn = -90,
) =>
  poly(
    range(n * 2).map((i) => polar(cx, cy, i % 2 ? r * inner : r, turn + (i * 180) / n)),
    round,
  );

/** The four-pointed glint that signs the whole look. */
export const glint = (cx: number, cy: number, r: number, w = 0.14) => {
  const k = r * w;
  return `M${f(cx)} ${f(cy - r)}Q${f(cx + k)} ${f(cy - k)} ${f(cx + r)} ${f(cy)}Q${f(cx + k)} ${f(cy + k)} ${f(cx)} ${f(cy + r)}Q${f(cx - k)} ${f(cy + k)} ${f(cx - r)} ${f(cy)}Q${f(cx - k)} ${f(cy - k)} ${f(cx)} ${f(cy - r)}z`;
};

export const heart = (cx: number, cy: number, s: number) => {
  const p = (x: number, y: number) => `${f(cx + x * s)} ${f(cy + y * s)}`;
  return `M${p(0, 0.92)}C${p(-0.28, 0.66)} ${p(-1.02, 0.24)} ${p(-1.02, -0.32)}C${p(-1.02, -0.98)} ${p(-0.28, -1.08)} ${p(0, -0.5)}C${p(0.28, -1.08)} ${p(1.02, -0.98)} ${p(1.02, -0.32)}C${p(1.02, 0.24)} ${p(0.28, 0.66)} ${p(0, 0.92)}z`;
};

/** A petal from its root; `w` is its half width, `tip` from 0 (round) to 1 (pointed). */
export function petal(
  x: number,
  y: number,
  len: number,
  w: number,
  deg: number,
  tip = 0.3,
): string {
  const c = Math.cos((deg * Math.PI) / 180),
    s = Math.sin((deg * Math.PI) / 180);
  const p = (u: number, v: number) => `${f(x + u * c - v * s)} ${f(y + u * s + v * c)}`;
  const m = len * (0.62 - 0.14 * tip),
    rest = len - m,
    h = w * (0.72 - 0.6 * tip),
    q = len - rest * 0.3 * tip;
  return `M${p(0, 0)}C${p(m * 0.3, w * 0.5)} ${p(m * 0.5, w)} ${p(m, w)}C${p(m + rest * 0.56, w)} ${p(q, h)} ${p(len, 0)}C${p(q, -h)} ${p(m + rest * 0.56, -w)} ${p(m, -w)}C${p(m * 0.5, -w)} ${p(m * 0.3, -w * 0.5)} ${p(0, 0)}z`;
}

/** A soft band along a line, with its half width at each point: limbs, locks of hair, ribbons. */
export function strand(path: Points, half: number[]): string {
  const pts = points(path);
  const side = (k: 1 | -1) =>
    pts.map(([x, y], i): Pt => {
      const [a, b] = [pts[Math.max(0, i - 1)], pts[Math.min(pts.length - 1, i + 1)]],
        l = Math.hypot(b[0] - a[0], b[1] - a[1]) || 1;
      return [x - ((b[1] - a[1]) / l) * half[i] * k, y + ((b[0] - a[0]) / l) * half[i] * k];
    });
  const [a, b] = pts.slice(-2),
    l = Math.hypot(b[0] - a[0], b[1] - a[1]) || 1,
    h = half[half.length - 1];
  return curve(
    [
      ...side(1),
      [b[0] + ((b[0] - a[0]) / l) * h, b[1] + ((b[1] - a[1]) / l) * h],
      ...side(-1).reverse(),
    ],
    false,
    0.92,
  );
}

/* ---------- paint ---------- */

type Stop = Color | [number, Color, number?];
const stops = (list: Stop[]) =>
  list
    .map((s, i) => {
      const [at, color, alpha] =
        typeof s === 'string' ? [i / Math.max(1, list.length - 1), s, 1] : s;
      return `<stop offset="${f(at)}" stop-color="${color}"${alpha === undefined || alpha === 1 ? '' : ` stop-opacity="${f(alpha)}"`}/>`;
    })
    .join('');

/** Linear gradient over the shape's own box; 90 runs from top to bottom. */
export function linear(list: Stop[], deg = 90): string {
  const [x, y] = polar(0.5, 0.5, 0.5, deg);
  return def(
    (id) =>
      `<linearGradient id="${id}" x1="${f(1 - x)}" y1="${f(1 - y)}" x2="${f(x)}" y2="${f(y)}">${stops(list)}</linearGradient>`,
  );
}
export const radial = (list: Stop[], cx = 0.5, cy = 0.5, r = 0.5) =>
  def(
    (id) =>
      `<radialGradient id="${id}" cx="${f(cx)}" cy="${f(cy)}" r="${f(r)}">${stops(list)}</radialGradient>`,
  );

/** Radial gradient fixed in picture space, shared by many shapes around one centre. */
export const radialUser = (list: Stop[], cx: number, cy: number, r: number) =>
  def(
    (id) =>
      `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="${f(cx)}" cy="${f(cy)}" r="${f(r)}">${stops(list)}</radialGradient>`,
  );

export const clip = (d: string, body: string) =>
  `<g clip-path="${def((id) => `<clipPath id="${id}"><path d="${d}"/></clipPath>`)}">${body}</g>`;

const region = () =>
  `x="${-box.w * 0.2}" y="${-box.h * 0.2}" width="${f(box.w * 1.4)}" height="${f(box.h * 1.4)}" filterUnits="userSpaceOnUse" color-interpolation-filters="sRGB"`;

export const blur = (r: number, body: string) =>
  `<g filter="${def((id) => `<filter id="${id}" ${region()}><feGaussianBlur stdDeviation="${f(r)}"/></filter>`)}">${body}</g>`;

export const shadow = (
  dx: number,
  dy: number,
  r: number,
  color: Color,
  alpha: number,
  body: string,
) =>
  `<g filter="${def((id) => `<filter id="${id}" ${region()}><feDropShadow dx="${f(dx)}" dy="${f(dy)}" stdDeviation="${f(r)}" flood-color="${color}" flood-opacity="${f(alpha)}"/></filter>`)}">${body}</g>`;

export const group = (transform: string, ...body: string[]) =>
  `<g transform="${transform}">${body.join('')}</g>`;
export const turned = (deg: number, cx: number, cy: number, ...body: string[]) =>
  group(`rotate(${f(deg)} ${f(cx)} ${f(cy)})`, ...body);
export const moved = (x: number, y: number, ...body: string[]) =>
  group(`translate(${f(x)} ${f(y)})`, ...body);
export const sized = (k: number, cx: number, cy: number, ...body: string[]) =>
  group(`translate(${f(cx)} ${f(cy)}) scale(${f(k)}) translate(${f(-cx)} ${f(-cy)})`, ...body);
export const mirrored = (cx: number, ...body: string[]) =>
  group(`translate(${f(2 * cx)} 0) scale(-1 1)`, ...body);
export const faded = (alpha: number, ...body: string[]) =>
  `<g opacity="${f(alpha)}">${body.join('')}</g>`;

export const fill = (d: string, paint: string, alpha = 1) =>
  `<path d="${d}" fill="${paint}"${alpha === 1 ? '' : ` fill-opacity="${f(alpha)}"`}/>`;
export const line = (d: string, paint: string, w: number, alpha = 1) =>
  `<path d="${d}" fill="none" stroke="${paint}" stroke-width="${f(w)}" stroke-linecap="round" stroke-linejoin="round"${alpha === 1 ? '' : ` stroke-opacity="${f(alpha)}"`}/>`;

/** A square picture that has been made before: `portraits/petal`. */
export const photo = (name: string, x: number, y: number, size: number) =>
  `<image width="${f(size)}" height="${f(size)}" x="${f(x)}" y="${f(y)}" href="res/${name}.webp"/>`;

/* ---------- matter ---------- */

/** Rounds a flat fill: light rim from the top left, warm shadow along the lower right. */
export function rounded(dark: Color, light: Color, k: number, body: string): string {
  // Nothing is drawn outside the shape, so its own box is region enough; that keeps big pictures quick.
  const id = def(
    (
      id,
    ) => `<filter id="${id}" x="-.04" y="-.04" width="1.08" height="1.08" color-interpolation-filters="sRGB">
<feGaussianBlur in="SourceAlpha" stdDeviation="${f(3.4 * k)}" result="b"/>
<feOffset in="b" dx="${f(-2.6 * k)}" dy="${f(-4.4 * k)}" result="b1"/><feFlood flood-color="${dark}" flood-opacity=".85"/><feComposite in2="b1" operator="out"/><feComposite in2="SourceAlpha" operator="in" result="s"/>
<feGaussianBlur in="SourceAlpha" stdDeviation="${f(1.5 * k)}" result="c"/>
<feOffset in="c" dx="${f(1.6 * k)}" dy="${f(2.4 * k)}" result="c1"/><feFlood flood-color="${light}" flood-opacity=".9"/><feComposite in2="c1" operator="out"/><feComposite in2="SourceAlpha" operator="in" result="l"/>
<feOffset in="c" dx="${f(-1.1 * k)}" dy="${f(-1.8 * k)}" result="c2"/><feFlood flood-color="${light}" flood-opacity=".38"/><feComposite in2="c2" operator="out"/><feComposite in2="SourceAlpha" operator="in" result="n"/>
<feMerge><feMergeNode in="SourceGraphic"/><feMergeNode in="s"/><feMergeNode in="n"/><feMergeNode in="l"/></feMerge></filter>`,
  );
  return `<g filter="${id}">${body}</g>`;
}

export interface Puff {
  edge?: number;
  k?: number;
  dark?: Color;
  light?: Color;
  paint?: string;
  rim?: Color;
}

/** A soft, inflated piece of one colour with its own darker outline. */
export function puff(d: string, c: Color, o: Puff = {}): string {
  const { edge = 2.2, k = 1, dark = deep(c, 0.2), light = lit(c, 0.75) } = o;
  const paint = o.paint ?? linear([lit(c, 0.35), c, deep(c, 0.05)], 70);
  return (
    (edge ? line(d, o.rim ?? deep(c, 0.42), edge * 2) : '') +
    rounded(dark, light, k, fill(d, paint))
  );
}

/** The same matter along a line: handles, stems, chains. */
export function tube(d: string, w: number, c: Color, edge = 2.2): string {
  return (
    line(d, deep(c, 0.42), w + edge * 2) +
    line(d, deep(c, 0.08), w) +
    moved(-w * 0.1, -w * 0.14, line(d, lit(c, 0.25), w * 0.5)) +
    moved(-w * 0.16, -w * 0.2, line(d, lit(c, 0.8), w * 0.16, 0.9))
  );
}

export const shine = (cx: number, cy: number, rx: number, ry: number, deg = -35, alpha = 0.85) =>
  turned(
    deg,
    cx,
    cy,
    fill(
      oval(cx, cy, rx, ry),
      linear([
        [0, '#ffffff', 1],
        [1, '#ffffff', 0.35],
      ]),
      alpha,
    ),
  );

export const pearl = (cx: number, cy: number, r: number, c: Color = '#fff1ec') =>
  line(oval(cx, cy, r), deep(c, 0.35), 2.4) +
  fill(oval(cx, cy, r), radial([lit(c, 1), lit(c, 0.5), c, deep(c, 0.14)], 0.36, 0.3, 0.75)) +
  shine(cx - r * 0.32, cy - r * 0.38, r * 0.32, r * 0.2);
