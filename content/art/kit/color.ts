/** Colour maths in OKLCH, so that light and shadow keep the hue alive instead of going grey. */

export type Color = string;

const clamp = (v: number, lo = 0, hi = 1) => Math.min(hi, Math.max(lo, v));
const toLinear = (v: number) => (v <= 0.04045 ? v / 12.92 : ((v + 0.055) / 1.055) ** 2.4);
const toGamma = (v: number) => (v <= 0.0031308 ? v * 12.92 : 1.055 * v ** (1 / 2.4) - 0.055);

/** `#rgb` or `#rrggbb` as one number, as PixiJS likes it. */
const num = (c: Color) =>
  parseInt(c.length === 4 ? [...c.slice(1)].map((d) => d + d).join('') : c.slice(1, 7), 16);

function toLch(hex: Color): [number, number, number] {
  const n = num(hex);
  const [r, g, b] = [n >> 16, (n >> 8) & 255, n & 255].map((v) => toLinear(v / 255));
  const l = Math.cbrt(0.4122214708 * r + 0.5363325363 * g + 0.0514459929 * b);
  const m = Math.cbrt(0.2119034982 * r + 0.6806995451 * g + 0.1073969566 * b);
  const s = Math.cbrt(0.0883024619 * r + 0.2817188376 * g + 0.6299787005 * b);
  const A = 1.9779984951 * l - 2.428592205 * m + 0.4505937099 * s;
  const B = 0.0259040371 * l + 0.7827717662 * m - 0.808675766 * s;
  const L = 0.2104542553 * l + 0.793617785 * m - 0.0040720468 * s;
  return [L, Math.hypot(A, B), (Math.atan2(B, A) * 180) / Math.PI];
}

function toHex(L: number, C: number, H: number): Color {
  const a = C * Math.cos((H * Math.PI) / 180);
  const b = C * Math.sin((H * Math.PI) / 180);
  const l = (L + 0.3963377774 * a + 0.2158037573 * b) ** 3;
  const m = (L - 0.1055613458 * a - 0.0638541728 * b) ** 3;
  const s = (L - 0.0894841775 * a - 1.291485548 * b) ** 3;
  const rgb = [
    4.0767416621 * l - 3.3077115913 * m + 0.2309699292 * s,
    -1.2684380046 * l + 2.6097574011 * m - 0.3413193965 * s,
    -0.0041960863 * l - 0.7034186147 * m + 1.707614701 * s,
  ];
  return (
    '#' +
    rgb
      .map((v) =>
        Math.round(clamp(toGamma(clamp(v))) * 255)
          .toString(16)
          .padStart(2, '0'),
      )
      .join('')
  );
}

/** How many degrees a hue moves as it falls into full shadow: yellow to orange, green to teal, blue to violet. */
const SHADOW_TURN: [number, number][] = [
  [0, -6],
  [30, -12],
  [60, -22],
  [90, -42],
  [115, -10],
  [135, 14],
  [165, 20],
  [200, 24],
  [240, 26],
  [275, 12],
  [300, 8],
  [340, 4],
  [360, -6],
];
/** How colourful a shadow may get at each hue. */
const SHADOW_CHROMA: [number, number][] = [
  [0, 0.2],
  [50, 0.145],
  [90, 0.17],
  [150, 0.13],
  [200, 0.11],
  [245, 0.14],
  [290, 0.19],
  [340, 0.21],
  [360, 0.2],
];
function along(table: [number, number][], h: number): number {
  const i = Math.max(
    1,
    table.findIndex(([at]) => at >= h),
  );
  const [[h0, t0], [h1, t1]] = [table[i - 1], table[i]];
  return t0 + ((t1 - t0) * (h - h0)) / (h1 - h0);
}

/** Shadow side of a colour, `k` from 0 to 1. It gets deeper and richer, never grey. */
export function deep(c: Color, k = 0.15): Color {
  const [L, C, h] = toLch(c);
  const H = (h + 360) % 360;
  const sunny = Math.max(0, 1 - Math.abs(H - 85) / 45);
  const rich =
    C +
    Math.max(0, along(SHADOW_CHROMA, H) - C) * Math.min(1, k * (1 + 2.2 * Math.min(1, C / 0.12)));
  return toHex(
    L * (1 - k * (0.78 - 0.14 * sunny)),
    rich,
    (C < 0.02 ? 352 : H) + along(SHADOW_TURN, H) * Math.min(1, k * 2),
  );
}

/** Lit side of a colour: paler, a touch towards sunlight. */
export function lit(c: Color, k = 0.15): Color {
  const [L, C, h] = toLch(c);
  const H = (h + 360) % 360;
  return toHex(L + (1 - L) * k, C * (1 - k * 0.72), H - along(SHADOW_TURN, H) * k * 0.3);
}

export function mix(a: Color, b: Color, t = 0.5): Color {
  const pa = num(a),
    pb = num(b);
  const ch = (s: number) => Math.round(((pa >> s) & 255) * (1 - t) + ((pb >> s) & 255) * t);
  return '#' + [16, 8, 0].map((s) => ch(s).toString(16).padStart(2, '0')).join('');
}
