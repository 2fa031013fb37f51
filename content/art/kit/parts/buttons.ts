/** Buttons of satin, in all sizes and colours. */
import { deep, lit } from '../color.ts';
import {
  clip,
  curve,
  faded,
  fill,
  line,
  linear,
  oval,
  pearl,
  petal,
  picture,
  polar,
  range,
  rect,
  shine,
} from '../svg.ts';
import { TONE, type Tone } from '../tokens.ts';
import { type Part, sliced, lift } from './part.ts';

/**
 * Height of each picture in stage pixels, with the room for piping and shadow included; the satin
 * face is lower. The keys become the last part of the ids in makeParts, so renaming one renames
 * its sprites.
 */
export const BUTTON = { l: 84, m: 66, s: 50 } as const;

export type ButtonSize = keyof typeof BUTTON;

/** A satin pill in a cream piping: dark lip below, soft light above, a pressed flower woven into the cloth. */
export function button(tone: Tone, size: ButtonSize, down = false): Part {
  const h = BUTTON[size],
    w = h + 60,
    { base, edge } = TONE[tone];
  // When pressed, the face sinks by lip - 1.5 and 1.5 of the lip stays in sight, so the lower edge
  // does not move. For size l, fh is 84 - 17 - 5 = 62: at rest the body ends at 6 + 62 + 5 = 73,
  // pressed at 9.5 + 62 + 1.5 = 73.
  const lip = size === 's' ? 3.5 : 5,
    pipe = size === 's' ? 2.6 : 3.4,
    x = 7,
    y = 6 + (down ? lip - 1.5 : 0),
    fh = h - 17 - lip,
    r = fh / 2;
  const face = rect(x, y, w - 14, fh, r),
    body = rect(x, y, w - 14, fh + (down ? 1.5 : lip), r + 2),
    c = down ? deep(base, 0.05) : base;
  // The side borders leave 28 pixels to stretch at any size, as w - 2 * (h / 2 + 16) = h + 60 - h
  // - 32. The printed flowers lie within these borders, so a wide button does not pull them apart.
  // Upwards 4 pixels remain.
  return sliced(
    picture(
      w,
      h,
      () =>
        lift(
          'low',
          line(body, deep(edge, 0.02), pipe * 2 + 3.4) + line(body, '#fff3e2', pipe * 2),
        ) +
        fill(body, deep(base, 0.24)) +
        fill(face, linear([lit(c, 0.42), lit(c, 0.08), c, deep(c, 0.05)])) +
        clip(
          face,
          (size === 's' || tone === 'mist'
            ? ''
            : faded(
                0.2,
                bloomPrint(w - x - r * 0.62, y + fh * 0.7, r * 0.78, 12) +
                  bloomPrint(x + r * 0.5, y + fh * 0.86, r * 0.5, 30),
              )) +
            fill(
              oval(w / 2, y - fh * 0.16, w * 0.62, fh * 0.6),
              linear([
                [0, '#ffffff', down ? 0.16 : 0.5],
                [1, '#ffffff', down ? 0.02 : 0.12],
              ]),
            ) +
            line(rect(x + 1, y + 1, w - 16, fh - 2, r - 1), lit(c, 0.75), 2, 0.8),
        ) +
        (down
          ? ''
          : shine(x + r * 0.74, y + r * 0.4, r * 0.2, r * 0.085, -32, 1) +
            fill(oval(x + r * 0.38, y + r * 0.72, r * 0.06), '#fff', 0.95)),
    ),
    h / 2 + 16,
    h / 2 - 2,
    h / 2 + 16,
    h / 2 - 2,
  );
}

/**
 * Five petals, 72 degrees apart, turned by `off`. They are fully white, so the callers fade them
 * and clip them to their cloth.
 */
export const bloomPrint = (x: number, y: number, r: number, off: number) =>
  range(5)
    .map((i) => fill(petal(x, y, r, r * 0.36, off + i * 72, 0), '#ffffff'))
    .join('');

/**
 * Has no slice, so it keeps its shape just when scaled evenly. 'white' is no key of TONE and
 * brings its own pair of colours.
 */
export function roundButton(tone: Tone | 'white', s = 76): Part {
  const { base, edge } = tone === 'white' ? { base: '#fff6f5', edge: '#e389a6' } : TONE[tone],
    c = s / 2 - 1,
    r = c - 9;
  // The dark disc lies 1 below the centre and the face 1.5 above it, which lets the lip show
  // underneath.
  return picture(
    s,
    s,
    () =>
      lift(
        'low',
        line(oval(c, c + 1, r), edge, 9.4) +
          line(oval(c, c + 1, r), '#fff3e2', 6) +
          fill(oval(c, c + 1, r), deep(base, 0.2)),
      ) +
      fill(oval(c, c - 1.5, r - 0.5), linear([lit(base, 0.35), base])) +
      clip(
        oval(c, c - 1.5, r - 0.5),
        fill(
          oval(c, c - r * 0.62, r * 0.86, r * 0.56),
          linear([
            [0, '#ffffff', 0.65],
            [1, '#ffffff', 0.05],
          ]),
        ) + line(oval(c, c - 1.5, r - 1.6), lit(base, 0.75), 2.4, 0.9),
      ),
  );
}

/** The one big call of a screen. */
export const cta = (): Part =>
  picture(190, 190, () => {
    // Twenty points, 18 degrees apart, alternate between radius 84 and 76 and make an edge with
    // ten bulges. The pearls further down start at 18 degrees and go on by 36, so each sits in a
    // dent; the two steps must change together.
    const d = curve(range(20).map((i) => polar(95, 92, i % 2 ? 76 : 84, i * 18))),
      c = TONE.rose.base;
    return (
      lift('mid', line(d, TONE.rose.edge, 12) + line(d, '#fff3e2', 8) + fill(d, deep(c, 0.2))) +
      fill(oval(95, 89, 72), linear([lit(c, 0.5), c, deep(c, 0.06)])) +
      line(oval(95, 89, 70), '#ffd98f', 3) +
      clip(
        oval(95, 89, 68),
        fill(
          oval(95, 40, 74, 50),
          linear([
            [0, '#ffffff', 0.6],
            [1, '#ffffff', 0.08],
          ]),
        ),
      ) +
      range(10)
        .map((i) => pearl(...polar(95, 92, 78, i * 36 + 18), 3.4))
        .join('')
    );
  });
