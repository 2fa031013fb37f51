/** Everything a screen is built from, except icons and scenery. Each part knows which of its borders must not stretch. */
import { deep, lit, mix, type Color } from './color.ts';
import {
  clip,
  curve,
  f,
  faded,
  fill,
  glint,
  heart,
  line,
  linear,
  mirrored,
  moved,
  oval,
  pearl,
  petal,
  picture,
  poly,
  polar,
  puff,
  radial,
  radialUser,
  range,
  rect,
  shadow,
  shine,
  type Picture,
} from './svg.ts';
import { bow } from './icons/clothes.ts';
import { bloom, leaf } from './icons/flowers.ts';
import { DAY, NIGHT, QUALITY, RADIUS, SHADOW, TONE, type Theme, type Tone } from './tokens.ts';

/** left, top, right, bottom borders that keep their shape when the picture is stretched */
export type Slice = [number, number, number, number];
export interface Part extends Picture {
  slice?: Slice;
}

const sliced = (p: Picture, ...slice: Slice): Part => ({ ...p, slice });
const lift = (how: 'low' | 'mid' | 'high', body: string) => {
  const [x, y, r, a] = SHADOW[how];
  return shadow(x, y, r, SHADOW.color, a, body);
};

/* ---------- buttons ---------- */

const BUTTON = { l: 84, m: 66, s: 50 } as const;
export type ButtonSize = keyof typeof BUTTON;

/** A satin pill in a cream piping: dark lip below, soft light above, a pressed flower woven into the cloth. */
function button(tone: Tone, size: ButtonSize, down = false): Part {
  const h = BUTTON[size],
    w = h + 60,
    { base, edge } = TONE[tone];
  const lip = size === 's' ? 3.5 : 5,
    pipe = size === 's' ? 2.6 : 3.4,
    x = 7,
    y = 6 + (down ? lip - 1.5 : 0),
    fh = h - 17 - lip,
    r = fh / 2;
  const face = rect(x, y, w - 14, fh, r),
    body = rect(x, y, w - 14, fh + (down ? 1.5 : lip), r + 2),
    c = down ? deep(base, 0.05) : base;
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
const bloomPrint = (x: number, y: number, r: number, off: number) =>
  range(5)
    .map((i) => fill(petal(x, y, r, r * 0.36, off + i * 72, 0), '#ffffff'))
    .join('');

function roundButton(tone: Tone | 'white', s = 76): Part {
  const { base, edge } = tone === 'white' ? { base: '#fff6f5', edge: '#e389a6' } : TONE[tone],
    c = s / 2 - 1,
    r = c - 9;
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

/* ---------- panels ---------- */

/** The big dialog: satin frame, cream paper, a pearl and two petals in each corner. */
function dialog(t: Theme, frame: Color = t.frame): Part {
  const s = 208,
    m = 18,
    out = rect(m, 8, s - 2 * m, s - 2 * m, RADIUS.xl),
    inn = rect(m + 9, 17, s - 2 * m - 18, s - 2 * m - 18, RADIUS.xl - 8);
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
            const a = [45, 135, -45, -135][i];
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

function panel(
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
function inset(t: Theme): Part {
  const s = 64,
    d = rect(2, 2, 60, 60, RADIUS.m);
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

/** Title ribbon with folded tails; stretches in the middle. */
function ribbon(c: Color, h = 74): Part {
  const w = 230,
    b = h - 20,
    tail = poly(
      [
        [8, 20],
        [50, 20],
        [50, h - 4],
        [8, h - 4],
        [23, h / 2 + 8],
      ],
      4,
    );
  return sliced(
    picture(w, h, () => {
      const fold = fill(
        poly(
          [
            [33, b - 1],
            [50, b - 1],
            [50, h - 5],
          ],
          2,
        ),
        deep(c, 0.4),
      );
      const ends =
        puff(tail, deep(c, 0.1), { k: 0.9 }) +
        line(`M24 27H46M24 ${h - 11}H46`, lit(c, 0.6), 1.6, 0.8) +
        fold;
      const band = rect(30, 4, w - 60, b - 4, RADIUS.s);
      return (
        lift(
          'low',
          ends +
            mirrored(w / 2, ends) +
            line(band, deep(c, 0.38), 4.6) +
            fill(band, linear([lit(c, 0.34), c, deep(c, 0.04)])),
        ) +
        clip(
          band,
          fill(
            rect(30, 4, w - 60, b * 0.42, 12),
            linear([
              [0, '#ffffff', 0.5],
              [1, '#ffffff', 0.04],
            ]),
          ),
        ) +
        line(`M44 10.5H${w - 44}M44 ${b - 7}H${w - 44}`, lit(c, 0.8), 1.8, 0.95) +
        [44, w - 44].map((x) => fill(glint(x, b / 2 + 2, 7.5, 0.2), '#fff', 0.95)).join('')
      );
    }),
    62,
    30,
    62,
    30,
  );
}

/* ---------- tabs, tags, badges ---------- */

function tab(on: boolean): Part {
  const w = 84,
    h = 62,
    c = on ? '#ff86a8' : '#ffe3e9',
    d = `M6 ${h + 6}V26a20 20 0 0 1 20 -20H58a20 20 0 0 1 20 20V${h + 6}z`;
  return sliced(
    picture(
      w,
      h,
      () =>
        line(d, on ? TONE.rose.edge : '#eda6bb', 3.4) +
        fill(d, linear([lit(c, 0.4), c])) +
        line(
          `M9 ${h}V26a17 17 0 0 1 17 -17H58a17 17 0 0 1 17 17V${h}`,
          '#ffffff',
          2.2,
          on ? 0.75 : 0.95,
        ) +
        (on ? shine(21, 18, 6, 2.6, -38) : ''),
    ),
    32,
    32,
    32,
    20,
  );
}

/** Category tab for the side of a wardrobe. */
function sideTab(on: boolean): Part {
  const w = 84,
    h = 84,
    c = on ? '#ff86a8' : '#fff3f3',
    d = rect(6, 5, 72, 72, RADIUS.l);
  return sliced(
    picture(
      w,
      h,
      () =>
        lift(
          'low',
          line(d, on ? TONE.rose.edge : '#f0b3c5', 3.6) + fill(d, linear([lit(c, 0.4), c])),
        ) +
        line(rect(8.4, 7.4, 67.2, 67.2, RADIUS.l - 2.4), '#ffffff', 2.4, on ? 0.8 : 1) +
        (on ? shine(22, 16, 6, 2.8, -35) : ''),
    ),
    34,
    34,
    34,
    40,
  );
}

const tag = (c: Color): Part => {
  const d = rect(3, 3, 54, 27, 13.5);
  return sliced(
    picture(
      60,
      34,
      () =>
        line(d, deep(c, 0.36), 3.2) +
        fill(d, linear([lit(c, 0.3), c])) +
        line(rect(5, 5, 50, 23, 11.5), '#ffffff', 1.6, 0.65),
    ),
    18,
    16,
    18,
    16,
  );
};

/* ---------- bars and small controls ---------- */

const track = (): Part => {
  const d = rect(2, 2, 56, 24, 12);
  return sliced(
    picture(
      60,
      28,
      () =>
        fill(d, linear(['#c69bd6', '#e3c4ea'])) +
        clip(d, line(rect(0, 0, 60, 34, 14), '#7a3f9a', 5, 0.26)) +
        line(rect(1.2, 1.2, 57.6, 25.6, 12.8), '#ffffff', 2.4),
    ),
    16,
    14,
    16,
    14,
  );
};
const barFill = (c: Color): Part => {
  const d = rect(1, 1, 38, 16, 8);
  return sliced(
    picture(
      40,
      18,
      () =>
        fill(d, linear([lit(c, 0.4), c, deep(c, 0.08)])) +
        fill(rect(6, 3.2, 28, 4.6, 2.3), '#fff', 0.6),
    ),
    9,
    9,
    9,
    9,
  );
};

const box = (on: boolean): Part =>
  picture(48, 48, () => {
    const d = rect(6, 5, 36, 36, RADIUS.s),
      c = on ? '#3fcfab' : '#fff6f5';
    return (
      lift('low', line(d, on ? TONE.mint.edge : '#e59ab2', 4) + fill(d, linear([lit(c, 0.3), c]))) +
      line(rect(8.4, 7.4, 31.2, 31.2, RADIUS.s - 2.4), '#fff', 2, 0.8) +
      (on
        ? line('M15 24L22 31L34 16', TONE.mint.edge, 9) + line('M15 24L22 31L34 16', '#fff', 5.4)
        : '')
    );
  });
const flip = (on: boolean): Part =>
  picture(88, 48, () => {
    const d = rect(5, 6, 78, 34, 17),
      c = on ? '#ff86a8' : '#dccbd8',
      x = on ? 65 : 23;
    return (
      line(d, on ? TONE.rose.edge : '#a68da6', 3.6) +
      fill(d, linear([deep(c, 0.08), lit(c, 0.2)])) +
      line(rect(7, 8, 74, 30, 15), '#fff', 1.8, 0.6) +
      lift(
        'low',
        line(oval(x, 22, 16), on ? TONE.rose.edge : '#a68da6', 3) +
          fill(oval(x, 22, 16), linear(['#ffffff', '#ffeef0'])),
      ) +
      fill(heart(x, 22.5, 7), on ? '#ff86a8' : '#dccbd8')
    );
  });

const input = (): Part => {
  const d = rect(4, 4, 72, 52, RADIUS.l);
  return sliced(
    picture(
      80,
      60,
      () =>
        line(d, '#eda6bb', 3.2) +
        fill(d, '#ffffff') +
        clip(d, line(rect(2, 2, 76, 62, 26), '#ffc6d5', 6, 0.6)),
    ),
    30,
    28,
    30,
    28,
  );
};

/* ---------- tiles ---------- */

/** Item tile with its quality frame; the more stars, the more ornament. */
function tile(q: 1 | 2 | 3 | 4 | 5): Part {
  const c = QUALITY[q - 1],
    w = 128,
    out = rect(6, 5, 116, 116, RADIUS.l),
    inn = rect(12, 11, 104, 104, RADIUS.l - 6);
  return picture(
    w,
    130,
    () =>
      lift(
        'low',
        line(out, deep(c, 0.36), 3.6) + fill(out, linear([lit(c, 0.5), c, deep(c, 0.06)], 60)),
      ) +
      line(rect(7.8, 6.8, 112.4, 112.4, RADIUS.l - 2), '#fff', 1.8, 0.85) +
      fill(inn, radial(['#ffffff', lit(c, 0.86), lit(c, 0.62)], 0.5, 0.42, 0.75)) +
      line(inn, deep(c, 0.12), 1.8, 0.8) +
      clip(
        inn,
        range(12)
          .map((i) =>
            fill(
              poly([[64, 60], polar(64, 60, 90, i * 30), polar(64, 60, 90, i * 30 + 13)], 0),
              '#ffffff',
              q > 2 ? 0.5 : 0,
            ),
          )
          .join(''),
      ) +
      (q === 3 || q === 4
        ? [
            [14, 13],
            [114, 13],
          ]
            .map(([x, y]) => fill(glint(x, y, 10, 0.22), '#fff'))
            .join('')
        : '') +
      (q >= 4
        ? [
            [13, 114],
            [115, 114],
          ]
            .map(([x, y]) => pearl(x, y, 5.5))
            .join('')
        : '') +
      (q === 5 ? pearl(13, 13, 5.5) + pearl(115, 13, 5.5) : ''),
  );
}
const tilePlain = (): Part =>
  picture(128, 130, () => {
    const d = rect(6, 5, 116, 116, RADIUS.l);
    return (
      line(d, '#f3bccb', 3) +
      fill(d, linear(['#fff6f6', '#ffe9ee'])) +
      line(rect(8, 7, 112, 112, RADIUS.l - 2), '#fff', 2)
    );
  });
const tileOn = (): Part =>
  picture(140, 142, () => {
    const d = rect(9, 8, 122, 122, RADIUS.l + 3);
    return (
      line(d, '#ffffff', 9) +
      line(d, '#ff5f8f', 5) +
      moved(
        104,
        98,
        lift(
          'low',
          line(oval(17, 17, 15), TONE.rose.edge, 3.6) +
            fill(oval(17, 17, 15), linear(['#ff9bb6', '#ff6b95'])),
        ) + line('M10 17.5L15 22.5L24 12', '#fff', 4.6),
      )
    );
  });

/* ---------- composed surfaces ---------- */

function bubble(t: Theme): Part {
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
const bubbleTail = (t: Theme): Part =>
  picture(40, 36, () => {
    const d = 'M6 3Q8 20 31 31Q29 16 33 3';
    return line(d, deep(t.line, 0.14), 4) + fill(`${d}z`, mix(t.glass, t.blush, 0.5));
  });

function day(state: 'todo' | 'today' | 'done', wide = false): Part {
  const w = wide ? 240 : 116,
    h = 138,
    c = { todo: '#ffdbe4', today: '#ffcf5c', done: '#e6d9ea' }[state],
    d = rect(7, 6, w - 14, h - 18, RADIUS.l);
  return picture(
    w,
    h,
    () =>
      lift(
        state === 'today' ? 'mid' : 'low',
        line(d, deep(c, 0.3), 3.4) + fill(d, linear(['#ffffff', lit(c, 0.62)])),
      ) +
      clip(
        d,
        fill(rect(0, 0, w, 36), linear([lit(c, 0.2), c])) +
          fill(
            range(Math.ceil(w / 13))
              .map((i) => oval(6.5 + i * 13, 36, 6.8))
              .join(''),
            c,
          ),
      ) +
      line(rect(9.2, 8.2, w - 18.4, h - 22.4, RADIUS.l - 2), '#fff', 2.2, 0.9) +
      (state === 'today'
        ? line(rect(3.5, 2.5, w - 7, h - 11, RADIUS.l + 3), '#ff8a4c', 3, 0.9)
        : ''),
  );
}

function row(c: Color, edge: Color): Part {
  const d = rect(6, 5, 188, 76, RADIUS.l);
  return sliced(
    picture(
      200,
      92,
      () =>
        lift('low', line(d, edge, 3) + fill(d, linear(['#ffffff', c], 90))) +
        line(rect(8.2, 7.2, 183.6, 71.6, RADIUS.l - 2.2), '#fff', 2.2, 0.95),
    ),
    40,
    40,
    40,
    44,
  );
}

/** Bottom bar of the hub: paper with a lace hem on top. */
const nav = (t: Theme): Part =>
  picture(768, 128, () => {
    const hem =
      range(33)
        .map((i) => oval(i * 24, 28, 12.6))
        .join('') + rect(-10, 28, 800, 110);
    return (
      lift('mid', line(hem, deep(t.line, 0.12), 3.4) + fill(hem, linear([t.paper, t.blush]))) +
      range(33)
        .map((i) => fill(oval(i * 24, 25, 3.4), t.line))
        .join('') +
      line('M-10 43H790', t.line, 2)
    );
  });

const currency = (t: Theme): Part => {
  const d = rect(4, 5, 92, 34, 17);
  return sliced(
    picture(
      100,
      48,
      () =>
        lift(
          'low',
          line(d, deep(t.line, t === DAY ? 0.12 : 0.1), 3) +
            fill(d, linear([t.glass, mix(t.glass, t.blush, 0.6)])),
        ) + line(rect(5.8, 6.8, 88.4, 30.4, 15.2), '#fff', 1.8, t === DAY ? 1 : 0.25),
    ),
    26,
    22,
    26,
    24,
  );
};

/** For one line it has a star at each end; they would grow with several. */
const toast = (ends: number[]): Part => {
  const d = rect(8, 6, 184, 52, 26);
  return sliced(
    picture(
      200,
      70,
      () =>
        lift('mid', fill(d, linear(['#8a4a78', '#6d3a6d']), 0.94)) +
        line(rect(10.4, 8.4, 179.2, 47.2, 23.6), '#ffc6d5', 1.8, 0.85) +
        ends.map((x) => fill(glint(x, 32, 8, 0.2), '#ffdf8e')).join(''),
    ),
    44,
    30,
    44,
    34,
  );
};

/* ---------- light and ornament ---------- */

const glow = (c: Color): Part =>
  picture(128, 128, () =>
    fill(
      oval(64, 64, 64),
      radial([
        [0, c, 0.95],
        [0.25, c, 0.6],
        [0.6, c, 0.18],
        [1, c, 0],
      ]),
    ),
  );
const raysOf = (): Part =>
  picture(512, 512, () =>
    range(12)
      .map((i) => {
        const a = i * 30;
        return `<path d="M256 256L${polar(256, 256, 256, a - 7)
          .map(f)
          .join(' ')}A256 256 0 0 1 ${polar(256, 256, 256, a + 7)
          .map(f)
          .join(' ')}z" fill="${radialAt()}"/>`;
      })
      .join(''),
  );
const radialAt = () =>
  radialUser(
    [
      [0, '#fff6d6', 0.8],
      [0.45, '#ffd3a8', 0.36],
      [1, '#ff9fd0', 0],
    ],
    256,
    256,
    256,
  );

const glintPart = (): Part =>
  picture(
    64,
    64,
    () =>
      fill(
        oval(32, 32, 24),
        radial([
          [0, '#ffffff', 0.55],
          [1, '#ffffff', 0],
        ]),
      ) +
      fill(glint(32, 32, 31, 0.1), '#fff') +
      fill(oval(32, 32, 4), '#fff'),
  );
const disc = (): Part =>
  picture(
    96,
    96,
    () =>
      lift(
        'low',
        line(oval(48, 46, 37), '#f59ab5', 3) +
          fill(oval(48, 46, 37), linear(['#ffffff', '#ffe6ec']), 0.96),
      ) +
      line(oval(48, 46, 34.5), '#ffffff', 2.4) +
      line(oval(48, 46, 31.5), '#ffc6d5', 1.5, 0.9),
  );
const avatarRing = (): Part =>
  picture(
    128,
    128,
    () =>
      shadow(
        0,
        2,
        2,
        SHADOW.color,
        0.3,
        line(oval(64, 64, 54), '#d98414', 12) +
          line(oval(64, 64, 54), '#ffcf58', 8) +
          line(oval(64, 64, 55.5), '#fff3b8', 2.4),
      ) + bow(64, 116, 17, '#ff86ad'),
  );
/** Torn-off ticket for the task of the hour: a coloured stub on the left, paper on the right. */
const slip = (t: Theme): Part => {
  const w = 190,
    h = 92,
    n = 8,
    d = `M24 6H86a${n} ${n} 0 0 0 ${2 * n} 0H${w - 24}a18 18 0 0 1 18 18V${h - 30}a18 18 0 0 1 -18 18H${86 + 2 * n}a${n} ${n} 0 0 0 ${-2 * n} 0H24a18 18 0 0 1 -18 -18V24a18 18 0 0 1 18 -18z`;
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
          fill(rect(0, 0, 94, h), linear([lit('#ff93b2', 0.35), '#ff93b2'])) +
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
const plate = (): Part => {
  const d = rect(5, 5, 130, 46, 23);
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
/** The one big call of a screen. */
const cta = (): Part =>
  picture(190, 190, () => {
    const d = curve(range(20).map((i) => polar(95, 92, i % 2 ? 76 : 84, i * 18))),
      c = '#ff7ba0';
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
/** Flowers that crown a dialog's ribbon. */
const topper = (): Part =>
  picture(
    220,
    90,
    () =>
      leaf(96, 66, 74, -168) +
      leaf(124, 66, 74, -12) +
      leaf(92, 60, 58, -146) +
      leaf(128, 60, 58, -34) +
      bloom('daisy', 60, 56, 18) +
      bloom('daisy', 160, 56, 18) +
      bloom('rose', 110, 46, 34) +
      bloom('sakura', 82, 64, 17) +
      bloom('sakura', 138, 64, 17),
  );

export function makeParts(): Record<string, Part> {
  const out: Record<string, Part> = {};
  for (const tone of Object.keys(TONE) as Tone[]) {
    for (const size of Object.keys(BUTTON) as ButtonSize[]) {
      out[`btn-${tone}-${size}`] = button(tone, size);
      if (tone !== 'mist') out[`btn-${tone}-${size}-down`] = button(tone, size, true);
    }
    if (tone !== 'mist') out[`round-${tone}`] = roundButton(tone);
  }
  for (const [suffix, t] of [
    ['', DAY],
    ['-night', NIGHT],
  ] as const)
    Object.assign(out, {
      ['dialog' + suffix]: dialog(t),
      ['inset' + suffix]: inset(t),
      ['nav' + suffix]: nav(t),
      ['currency' + suffix]: currency(t),
      ['bubble' + suffix]: bubble(t),
      ['bubble-tail' + suffix]: bubbleTail(t),
      ['slip' + suffix]: slip(t),
      ['card' + suffix]: panel(
        (t) => ({
          top: mix(t.paper, '#ffffff', t === DAY ? 1 : 0.08),
          low: t.paper,
          rim: mix(t.line, '#ffffff', t === DAY ? 0.35 : 0),
          r: RADIUS.l,
          lift: 'low',
        }),
        t,
      ),
      ['glass' + suffix]: panel(
        (t) => ({
          top: t.glass,
          low: mix(t.glass, t.blush, 0.5),
          rim: t === DAY ? '#ffffff' : t.line,
          r: RADIUS.l,
          alpha: 0.82,
        }),
        t,
      ),
    });
  return Object.assign(out, {
    'round-white': roundButton('white'),
    'ribbon-rose': ribbon('#ff7fa3'),
    'ribbon-lilac': ribbon('#ab92fb'),
    'ribbon-honey': ribbon('#ffbe3f'),
    'ribbon-mint': ribbon('#4fd2b0'),
    'tab-on': tab(true),
    'tab-off': tab(false),
    'side-on': sideTab(true),
    'side-off': sideTab(false),
    'tag-rose': tag('#ff7199'),
    'tag-honey': tag('#ffb930'),
    'tag-mint': tag('#3fcfab'),
    'tag-lilac': tag('#a48afa'),
    'badge-dot': picture(
      30,
      30,
      () =>
        lift(
          'low',
          fill(oval(15, 14, 11.5), '#ffffff') +
            fill(oval(15, 14, 9), linear(['#ff8a8a', '#f0304f'])),
        ) + shine(12, 10.5, 3, 1.8),
    ),
    'badge-count': sliced(
      picture(40, 34, () =>
        lift(
          'low',
          fill(rect(3, 2, 34, 26, 13), '#ffffff') +
            fill(rect(5.6, 4.6, 28.8, 20.8, 10.4), linear(['#ff8a8a', '#f0304f'])),
        ),
      ),
      17,
      16,
      17,
      17,
    ),
    track: track(),
    'fill-rose': barFill('#ff7fa3'),
    'fill-honey': barFill('#ffc23d'),
    'fill-mint': barFill('#4fd6b2'),
    'fill-sky': barFill('#6fbcff'),
    knob: picture(
      48,
      50,
      () =>
        lift(
          'low',
          line(oval(24, 22, 17), TONE.rose.edge, 4) +
            fill(oval(24, 22, 17), linear(['#ffffff', '#ffe6ec'])),
        ) + puff(heart(24, 23, 8.5), '#ff7fa3', { k: 0.5, edge: 1.2 }),
    ),
    'check-on': box(true),
    'check-off': box(false),
    'switch-on': flip(true),
    'switch-off': flip(false),
    input: input(),
    'tile-1': tile(1),
    'tile-2': tile(2),
    'tile-3': tile(3),
    'tile-4': tile(4),
    'tile-5': tile(5),
    'tile-plain': tilePlain(),
    'tile-on': tileOn(),
    'day-todo': day('todo'),
    'day-today': day('today'),
    'day-done': day('done'),
    'day-wide': day('todo', true),
    'day-wide-today': day('today', true),
    'row-1': row('#ffe7a6', '#eda93a'),
    'row-2': row('#dfe4fb', '#a9b3e0'),
    'row-3': row('#ffdcc4', '#e8a27c'),
    row: row('#fff0f2', '#f3bccb'),
    'row-me': row('#d9f7ea', '#62cdaa'),
    disc: disc(),
    bed: picture(40, 40, () => fill(oval(20, 20, 18), linear(['#ffffff', '#fff1ee']))),
    plate: plate(),
    'avatar-ring': avatarRing(),
    cta: cta(),
    topper: topper(),
    glint: glintPart(),
    'dialog-lilac': dialog(DAY, '#b7a0fb'),
    'dialog-mint': dialog(DAY, '#74d9bc'),
    'dialog-honey': dialog(DAY, '#ffca66'),
    petal: picture(32, 32, () =>
      fill(petal(4, 16, 25, 8, 0, 0.2), linear(['#ffffff', '#ffe3ea'], 0)),
    ),
    toast: toast([24, 176]),
    'toast-long': toast([]),
    glow: glow('#ffffff'),
    'glow-gold': glow('#ffe28a'),
    'glow-pink': glow('#ff8fc4'),
    rays: raysOf(),
  });
}
