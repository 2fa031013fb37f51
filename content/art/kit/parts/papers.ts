/** What words and other things lie on. */
import { deep, lit, mix, type Color } from '../color.ts';
import {
  clip,
  faded,
  fill,
  line,
  linear,
  oval,
  pearl,
  petal,
  picture,
  range,
  rect,
  polar,
} from '../svg.ts';
import { DAY, RADIUS, type Theme } from '../tokens.ts';
import { type Part, sliced, lift } from './part.ts';
import { bloomPrint } from './buttons.ts';

/** The big dialog: satin frame, cream paper, a pearl and two petals in each corner. */
export function dialog(t: Theme, frame: Color = t.frame): Part {
  // The frame is 172 square and starts at 8 from the top, which leaves 28 below it for the high
  // shadow.
  const s = 208,
    m = 18,
    out = rect(m, 8, s - 2 * m, s - 2 * m, RADIUS.xl),
    inn = rect(m + 9, 17, s - 2 * m - 18, s - 2 * m - 18, RADIUS.xl - 8);
  // The corner pearls sit 26 inside the frame, the first at 44, 34. Borders of 68, 62, 68 and 80
  // enclose them with their petals, so a dialog of any larger size keeps its corners; 72 by 66
  // pixels in the middle stretch.
  return sliced(
    picture(
      s,
      s,
      () =>
        lift(
          'high',
          line(out, deep(frame, 0.3), 4.6) +
            fill(out, linear([lit(frame, 0.35), frame, deep(frame, 0.08)])),
        ) +
        line(
          rect(m + 2.4, 10.4, s - 2 * m - 4.8, s - 2 * m - 4.8, RADIUS.xl - 2),
          lit(frame, 0.75),
          2,
          0.9,
        ) +
        line(inn, deep(frame, 0.16), 3) +
        fill(inn, linear([t.paper, mix(t.paper, t.blush, 0.75)])) +
        line(
          rect(m + 11, 19, s - 2 * m - 22, s - 2 * m - 22, RADIUS.xl - 10),
          '#ffffff',
          2.6,
          t === DAY ? 1 : 0.3,
        ) +
        line(
          rect(m + 18, 26, s - 2 * m - 36, s - 2 * m - 36, RADIUS.xl - 16),
          mix(t.line, lit(frame, 0.4), 0.7),
          1.8,
          0.85,
        ) +
        [
          [m + 26, 34],
          [s - m - 26, 34],
          [m + 26, s - 2 * m - 18],
          [s - m - 26, s - 2 * m - 18],
        ]
          .map(([x, y], i) => {
            // Direction from each corner towards the middle, in the order of the list above. The
            // two petals turn 52 degrees to either side of it and so run roughly along the frame.
            const a = [45, 135, -45, -135][i];
            // The disc hides the thin line where it rounds the corner. Its colour follows the
            // paper, nearly plain at the top and with more blush below, so that it does not stand
            // out.
            return (
              fill(oval(x, y, 11), mix(t.paper, t.blush, i < 2 ? 0.1 : 0.7)) +
              [-52, 52]
                .map((d) =>
                  fill(petal(...polar(x, y, 1, a), 15, 4.4, a + d, 0.5), lit(frame, 0.18)),
                )
                .join('') +
              pearl(x, y, 4.2)
            );
          })
          .join(''),
    ),
    68,
    62,
    68,
    80,
  );
}

/**
 * Shared by card and glass: `paint` chooses colours and radius for the theme. Without `edge` there
 * is no outer line, without `lift` no shadow, and without `alpha` the panel is opaque.
 */
export function panel(
  paint: (t: Theme) => {
    top: Color;
    low: Color;
    rim: Color;
    edge?: Color;
    alpha?: number;
    r: number;
    lift?: 'low' | 'mid';
  },
  t: Theme,
): Part {
  // The size follows from the radius, so that the borders below always fit. With r = 20 the
  // picture is 68 square; the borders take 28 + 28 across and 26 + 32 down, leaving 12 by 10 to
  // stretch.
  const o = paint(t),
    s = o.r * 2 + 28,
    d = rect(7, 5, s - 14, s - 16, o.r);
  const body = () =>
    (o.edge ? line(d, o.edge, 3) : '') +
    fill(d, linear([o.top, o.low]), 1) +
    line(rect(8.6, 6.6, s - 17.2, s - 19.2, o.r - 1.6), o.rim, 2.2);
  return sliced(
    picture(s, s, () =>
      o.lift ? lift(o.lift, faded(o.alpha ?? 1, body())) : faded(o.alpha ?? 1, body()),
    ),
    o.r + 8,
    o.r + 6,
    o.r + 8,
    o.r + 12,
  );
}

/** A shallow well in the paper. */
export function inset(t: Theme): Part {
  const s = 64,
    d = rect(2, 2, 60, 60, RADIUS.m);
  // Both lines are larger than the well and are cut by the clip. The dark one ends at 68 and
  // shades the top and sides; of the light one just the lower side, at 61, falls inside.
  return sliced(
    picture(
      s,
      s,
      () =>
        fill(d, mix(t.blush, t.line, 0.16)) +
        clip(
          d,
          line(rect(1, 0, 62, 68, 22), deep(t.line, 0.05), 5, 0.45) +
            line(rect(-3, -2, 70, 63, 22), '#ffffff', 3.4, t === DAY ? 0.9 : 0.14),
        ),
    ),
    24,
    24,
    24,
    24,
  );
}

/**
 * The tail is a picture of its own, bubbleTail, so stretching the bubble does not bend it.
 */
export function bubble(t: Theme): Part {
  const d = rect(8, 6, 84, 66, RADIUS.l);
  return sliced(
    picture(
      100,
      84,
      () =>
        lift(
          'low',
          line(d, deep(t.line, 0.14), 4) + fill(d, linear([t.glass, mix(t.glass, t.blush, 0.5)])),
        ) + line(rect(10.4, 8.4, 79.2, 61.2, RADIUS.l - 2.4), '#fff', 2, t === DAY ? 0.95 : 0.3),
    ),
    38,
    34,
    38,
    38,
  );
}

export const bubbleTail = (t: Theme): Part =>
  picture(40, 36, () => {
    // The path stays open at the top and is closed for the fill alone, so no line crosses the
    // place where the tail meets the bubble. Line and fill repeat the outline and the lower colour
    // of bubble(); change them together.
    const d = 'M6 3Q8 20 31 31Q29 16 33 3';
    return line(d, deep(t.line, 0.14), 4) + fill(`${d}z`, mix(t.glass, t.blush, 0.5));
  });

/** Torn-off ticket for the task of the hour: a coloured stub on the left, paper on the right. */
export const slip = (t: Theme): Part => {
  // The two arcs of radius n have sweep flag 0 and bend inwards, unlike the corners. They cut a
  // notch from 86 to 102 at top and bottom, with its middle at 94, where the stub ends and the
  // dashes run.
  const w = 190,
    h = 92,
    n = 8,
    d = `M24 6H86a${n} ${n} 0 0 0 ${2 * n} 0H${w - 24}a18 18 0 0 1 18 18V${h - 30}a18 18 0 0 1 -18 18H${86 + 2 * n}a${n} ${n} 0 0 0 ${-2 * n} 0H24a18 18 0 0 1 -18 -18V24a18 18 0 0 1 18 -18z`;
  // The left border of 112 holds stub, notches and dashes, so a longer text widens the paper
  // alone, between 112 and 154.
  return sliced(
    picture(
      w,
      h,
      () =>
        lift(
          'mid',
          line(d, deep(t.line, 0.2), 3.2) + fill(d, linear([t.paper, mix(t.paper, t.blush, 0.8)])),
        ) +
        clip(
          d,
          fill(rect(0, 0, 94, h), linear([lit(DAY.frame, 0.35), DAY.frame])) +
            faded(0.25, bloomPrint(16, 70, 24, 10) + bloomPrint(84, 16, 16, 40)) +
            line(d, '#ffffff', 4.4, t === DAY ? 0.95 : 0.35),
        ) +
        range(5)
          .map((i) => fill(rect(92.6, 19 + i * 11.4, 3, 6.4, 1.5), '#ffffff', 0.95))
          .join(''),
    ),
    112,
    40,
    36,
    44,
  );
};

/** Name of the place one is in; grows out of the back button. */
export const plate = (): Part => {
  const d = rect(5, 5, 130, 46, 23);
  // The flower reaches from about 109 to 127 and the right border starts at 100, so it keeps its
  // shape at the end of a long name.
  return sliced(
    picture(
      140,
      60,
      () =>
        lift('low', line(d, '#eda6bb', 3.2) + fill(d, linear(['#ffffff', '#ffeaee']))) +
        line(rect(7.2, 7.2, 125.6, 41.6, 20.8), '#fff', 2.2) +
        line(rect(10.5, 10.5, 119, 35, 17.5), '#ffc6d5', 1.5) +
        fill(
          range(5)
            .map((i) => petal(118, 28, 9, 3.6, -90 + i * 72, 0))
            .join(''),
          '#ff9dba',
        ),
    ),
    40,
    28,
    40,
    30,
  );
};
