/**
 * Scenery: each scene is a few layers, back to front, all 768 x 1252 with the 576 x 1024 stage in the middle.
 * No outlines here: far things are pale and soft, so that people, icons and buttons stand out in front of them.
 */
import { deep, lit, mix, type Color } from './color.ts';
import {
  blur,
  clip,
  curve,
  dice,
  f,
  faded,
  fill,
  glint,
  group,
  heart,
  line,
  linear,
  mirrored,
  oval,
  petal,
  picture,
  poly,
  polar,
  radial,
  radialUser,
  range,
  rect,
  rounded,
  sized,
  type Picture,
  type Pt,
} from './svg.ts';
import { DAY, NIGHT, STAGE, type Theme } from './tokens.ts';

const W = STAGE.maxW,
  H = STAGE.maxH,
  CX = W / 2;
const both = (draw: string) => draw + mirrored(CX, draw);
const layer = (draw: () => string): Picture => picture(W, H, draw);

/* ---------- things that grow and float ---------- */

export const cloud = (x: number, y: number, s: number, seed: number, tint: Color = '#ffcfe0') => {
  const d = dice(seed),
    balls = [
      [-0.86, 0.2],
      [-0.5, 0.33],
      [-0.08, 0.47],
      [0.36, 0.38],
      [0.72, 0.26],
      [1, 0.15],
    ] as const;
  const shape =
    balls
      .map(([u, r]) => {
        const q = r * d(0.9, 1.1) * s;
        return oval(x + u * s, y - q * 0.86, q);
      })
      .join('') + rect(x - s * 0.95, y - s * 0.24, s * 2, s * 0.26, s * 0.13);
  return rounded(tint, '#ffffff', Math.max(1.6, s / 20), fill(shape, '#fffdfd'));
};

/** A mass of leaves painted in dabs, lit from the top left. */
function foliage(
  x: number,
  y: number,
  rx: number,
  ry: number,
  c: Color,
  seed: number,
  o: { dab?: number; n?: number; blossom?: Color[]; blooms?: number } = {},
): string {
  const d = dice(seed),
    dab = o.dab ?? Math.min(rx, ry) * 0.2,
    n = o.n ?? 150;
  const dark = deep(c, 0.24),
    shapes: string[] = [
      fill(
        curve(
          range(14).map((i) => {
            const a = i * (360 / 14);
            const k = d(0.9, 1.06);
            return [
              x + rx * k * Math.cos((a * Math.PI) / 180),
              y + ry * k * Math.sin((a * Math.PI) / 180),
            ] as Pt;
          }),
        ),
        dark,
      ),
    ];
  for (let i = 0; i < n; i++) {
    const a = d(360),
      r = Math.sqrt(d()) * 1.02,
      u = r * Math.cos((a * Math.PI) / 180),
      v = r * Math.sin((a * Math.PI) / 180);
    const light =
      Math.max(0, Math.min(1, 0.5 - u * 0.28 - v * 0.52 + d(-0.2, 0.2))) * (0.45 + (0.55 * i) / n);
    const px = x + u * rx,
      py = y + v * ry;
    shapes.push(
      fill(
        petal(px - dab * 0.5, py, dab * d(0.9, 1.5), dab * 0.34, d(-150, 30), 0.6),
        light > 0.5 ? lit(c, (light - 0.5) * 1.3) : deep(c, (0.5 - light) * 0.5),
      ),
    );
  }
  for (let i = 0; i < (o.blooms ?? 0); i++) {
    const a = d(360),
      r = Math.sqrt(d()) * 0.94,
      px = x + rx * r * Math.cos((a * Math.PI) / 180),
      py = y + ry * r * Math.sin((a * Math.PI) / 180),
      s = dab * d(0.45, 0.8),
      col = d.pick(o.blossom!);
    shapes.push(dabFlower(px, py, s, col, d(72)));
  }
  return shapes.join('');
}
const dabFlower = (x: number, y: number, r: number, c: Color, off = 0) =>
  fill(oval(x + r * 0.12, y + r * 0.25, r * 1.02), deep(c, 0.3), 0.35) +
  range(5)
    .map((i) =>
      fill(oval(...polar(x, y, r * 0.56, off + i * 72), r * 0.5), i < 2 ? c : lit(c, 0.3)),
    )
    .join('') +
  fill(oval(x, y, r * 0.26), '#fff3b0');

const tuft = (x: number, y: number, s: number, c: Color, d: ReturnType<typeof dice>) =>
  range(5)
    .map((i) =>
      fill(
        petal(
          x + (i - 2) * s * 0.16,
          y,
          s * d(0.6, 1.1),
          s * 0.1,
          -90 + (i - 2) * 16 + d(-6, 6),
          0.9,
        ),
        i % 2 ? lit(c, 0.2) : deep(c, 0.06),
      ),
    )
    .join('');

function meadow(y0: number, y1: number, c: Color, seed: number, n = 90): string {
  const d = dice(seed);
  return range(n)
    .map(() => {
      const t = d(),
        y = y0 + (y1 - y0) * t * t,
        s = 8 + 26 * t;
      return { x: d(W), y, s };
    })
    .sort((a, b) => a.y - b.y)
    .map(({ x, y, s }, i) =>
      i % 3
        ? tuft(x, y, s, c, d)
        : line(`M${f(x)} ${f(y)}V${f(y - s * 0.7)}`, deep(c, 0.14), s * 0.08) +
          dabFlower(x, y - s * 0.8, s * 0.3, d.pick(['#ffffff', '#ffb3cd', '#ffe08a', '#cdb8ff'])),
    )
    .join('');
}

const motes = (
  seed: number,
  n: number,
  y0: number,
  y1: number,
  c: Color = '#ffffff',
  size = 16,
) => {
  const d = dice(seed);
  return range(n)
    .map(() =>
      fill(
        oval(d(W), d(y0, y1), d(size * 0.2, size)),
        radial([
          [0, c, 0.55],
          [0.7, c, 0.3],
          [1, c, 0],
        ]),
      ),
    )
    .join('');
};
const beams = (
  x: number,
  y: number,
  angles: number[],
  len: number,
  c: Color,
  alpha: number,
  spread = 5,
) =>
  blur(
    9,
    angles
      .map((a) =>
        fill(
          poly([[x, y], polar(x, y, len, a - spread), polar(x, y, len, a + spread)], 0),
          radialUser(
            [
              [0, c, alpha],
              [1, c, 0],
            ],
            x,
            y,
            len,
          ),
        ),
      )
      .join(''),
  );

/* ---------- sky ---------- */

export const skyBack = (t: Theme) =>
  layer(() => {
    const d = dice(7),
      night = t === NIGHT;
    return (
      fill(
        rect(0, 0, W, H),
        linear([
          [0, t.sky[0]],
          [0.38, t.sky[1]],
          [0.62, t.sky[2]],
          [1, t.sky[3]],
        ]),
      ) +
      (night
        ? range(130)
            .map(() => fill(oval(d(W), d(H * 0.62), d(0.6, 2.2)), '#fff', d(0.4, 1)))
            .join('') +
          range(12)
            .map(() => fill(glint(d(W), d(H * 0.5), d(5, 12), 0.1), '#fff6d8', 0.9))
            .join('') +
          fill(
            oval(610, 240, 150),
            radial([
              [0, '#fff0c4', 0.5],
              [1, '#fff0c4', 0],
            ]),
          ) +
          rounded('#f2c98a', '#ffffff', 2.5, fill(oval(610, 240, 52), '#ffeebc'))
        : fill(
            oval(150, 190, 420),
            radial([
              [0, '#fff6d6', 0.95],
              [0.3, '#fff0dc', 0.55],
              [1, '#ffffff', 0],
            ]),
          ) + beams(120, 100, [22, 38, 53, 68, 84], 1100, '#ffffff', 0.4))
    );
  });
export const skyClouds = (t: Theme) =>
  layer(() => {
    const tint = t === NIGHT ? '#a77fd0' : '#ffcfe0',
      k = t === NIGHT ? 0.5 : 1;
    return faded(
      k,
      cloud(150, 420, 74, 3, tint),
      cloud(640, 330, 92, 5, tint),
      cloud(420, 560, 60, 8, tint),
      cloud(40, 640, 90, 12, tint),
      cloud(720, 640, 100, 15, tint),
    );
  });

/* ---------- garden terrace, home of the hub ---------- */

const castle = (x: number, y: number, k: number, c: Color) => {
  const tower = (dx: number, w: number, h: number) =>
    fill(
      rect(x + dx * k - (w * k) / 2, y - h * k, w * k, h * k + 40, 3),
      linear([lit(c, 0.4), c]),
    ) +
    fill(
      poly(
        [
          [x + (dx - w * 0.72) * k, y - h * k + 2],
          [x + dx * k, y - (h + w * 1.7) * k],
          [x + (dx + w * 0.72) * k, y - h * k + 2],
        ],
        3,
      ),
      linear([lit('#ff9fc0', 0.3), '#f59abf']),
    ) +
    fill(
      `M${f(x + (dx - w * 0.13) * k)} ${f(y - (h - w * 0.9) * k)}v${f(-w * 0.25 * k)}a${f(w * 0.13 * k)} ${f(w * 0.13 * k)} 0 0 1 ${f(w * 0.26 * k)} 0v${f(w * 0.25 * k)}z`,
      '#fff3cf',
      0.95,
    ) +
    line(`M${f(x + dx * k)} ${f(y - (h + w * 1.65) * k)}v${f(-14 * k)}`, '#f59abf', 2) +
    fill(
      poly(
        [
          [x + dx * k, y - (h + w * 1.65) * k - 14 * k],
          [x + (dx + 14) * k, y - (h + w * 1.65) * k - 9 * k],
          [x + dx * k, y - (h + w * 1.65) * k - 4 * k],
        ],
        1,
      ),
      '#ffd97a',
    );
  return (
    tower(-74, 24, 74) +
    tower(74, 24, 74) +
    tower(-38, 30, 112) +
    tower(38, 30, 112) +
    fill(rect(x - 74 * k, y - 56 * k, 148 * k, 90 * k, 4), linear([lit(c, 0.35), c])) +
    tower(0, 40, 148)
  );
};

export const gardenFar = (t: Theme) =>
  layer(() => {
    const n = t === NIGHT,
      hill = (c: Color) => (n ? mix(c, '#4a52b4', 0.68) : c);
    return (
      faded(0.95, castle(384, 560, 1.6, n ? '#8f7fd0' : '#e4d6ff')) +
      fill(
        curve('-40,610 120,556 300,584 470,556 640,576 810,536 810,900 -40,900'),
        linear([hill('#cdeedd'), hill('#a9e0c4')]),
      ) +
      [
        [70, 592, 44, 34],
        [170, 580, 36, 28],
        [600, 574, 40, 32],
        [700, 566, 50, 38],
      ]
        .map(([x, y, rx, ry], i) =>
          foliage(x, y, rx, ry, hill('#a3dec0'), 30 + i, {
            n: 70,
            dab: 10,
            blossom: ['#ffc4da', '#ffffff'],
            blooms: 10,
          }),
        )
        .join('') +
      fill(
        curve('-40,660 160,622 384,650 600,620 810,652 810,1300 -40,1300'),
        linear([hill('#b4e8ba'), hill('#8fd7a4')]),
      )
    );
  });

/** A flowering arch that frames whoever stands on the terrace. */
const arch = (n: boolean, rx: number, ry: number, y0: number, foot: number) => {
  const g = n ? '#5f8fa8' : '#74c796',
    d = dice(77);
  const pts = range(38).map((i): Pt => {
    const a = ((180 + (i * 180) / 37) * Math.PI) / 180;
    return [CX + rx * Math.cos(a), y0 + ry * Math.sin(a)];
  });
  const post = range(Math.round((foot - y0) / 15)).map((i) => y0 + i * 15),
    vines = [...pts, ...post.map((y): Pt => [CX - rx, y]), ...post.map((y): Pt => [CX + rx, y])];
  return (
    [CX - rx, CX + rx]
      .map((x) => fill(rect(x - 8, y0, 16, foot - y0 + 20, 6), linear(['#fffaf4', '#f3dbe2'], 0)))
      .join('') +
    line(`M${CX - rx} ${y0}A${rx} ${ry} 0 0 1 ${CX + rx} ${y0}`, '#f3dbe2', 15) +
    line(`M${CX - rx} ${y0 - 2}A${rx} ${ry} 0 0 1 ${CX + rx} ${y0 - 2}`, '#fffaf4', 10) +
    vines
      .map(([x, y]) =>
        range(5)
          .map(() =>
            fill(
              petal(x + d(-23, 23), y + d(-20, 20), d(13, 23), d(4, 7), d(360), 0.7),
              d() > 0.5 ? lit(g, d(0.35)) : deep(g, d(0.2)),
            ),
          )
          .join(''),
      )
      .join('') +
    vines
      .filter((_, i) => i % 2 === 0)
      .map(([x, y]) => {
        const s = d(10, 19);
        return roseDab(
          x + d(-15, 15),
          y + d(-14, 14),
          s,
          d.pick(
            n ? ['#d59be8', '#f3b8e0', '#b79bff'] : ['#ff9fbd', '#ffc7d8', '#fff1ee', '#ffb7a8'],
          ),
        );
      })
      .join('')
  );
};
const roseDab = (x: number, y: number, r: number, c: Color) =>
  fill(oval(x + 1, y + r * 0.24, r), deep(c, 0.34), 0.35) +
  fill(oval(x, y, r), linear([lit(c, 0.25), deep(c, 0.08)], 60)) +
  range(5)
    .map((i) =>
      fill(
        oval(...polar(x, y, r * 0.58, i * 72 - 100), r * 0.46),
        i > 1 && i < 4 ? deep(c, 0.05) : lit(c, 0.25),
        0.9,
      ),
    )
    .join('') +
  fill(oval(x, y, r * 0.42), deep(c, 0.1)) +
  line(
    `M${f(x - r * 0.2)} ${f(y + r * 0.06)}a${f(r * 0.2)} ${f(r * 0.2)} 0 1 1 ${f(r * 0.34)} ${f(r * 0.1)}`,
    lit(c, 0.55),
    r * 0.12,
  );

/** The round stand on which the girl is shown; `rx` is its half width. */
const podium = (y: number, rx: number, stone: Color, petals: Color, gold: Color, under: Color) => {
  const k = rx / 262,
    ring = (dy: number, r: number, paint: string) =>
      fill(oval(CX, y + dy * k, r * k, r * k * 0.314), paint);
  return (
    ring(26, 270, under) +
    ring(16, 262, linear([deep(stone, 0.12), deep(stone, 0.22)])) +
    ring(0, 262, linear([lit(stone, 0.6), stone])) +
    line(oval(CX, y, 242 * k, 76 * k), gold, 4 * k) +
    line(oval(CX, y, 228 * k, 71 * k), deep(stone, 0.07), 2) +
    group(
      `translate(${CX} ${y}) scale(${f(k)} ${f(k * 0.31)})`,
      range(12)
        .map((i) =>
          fill(petal(...polar(0, 0, 92, i * 30), 112, 24, i * 30, 0.5), deep(stone, 0.05), 0.8),
        )
        .join('') +
        range(6)
          .map((i) => fill(petal(0, 0, 80, 28, i * 60 + 30, 0.2), petals, 0.9))
          .join('') +
        fill(oval(0, 0, 20), '#ffe6a8'),
    ) +
    fill(
      oval(CX - 60 * k, y - 14 * k, 210 * k, 54 * k),
      radial([
        [0, '#ffffff', 0.6],
        [1, '#ffffff', 0],
      ]),
    )
  );
};

export const terrace = (t: Theme) =>
  layer(() => {
    const n = t === NIGHT,
      g = n ? '#5c86a8' : '#8ed88f',
      stone = n ? '#a99bdc' : '#fff1ea';
    return (
      both(
        [
          [40, 740, 130, 110],
          [150, 764, 78, 66],
        ]
          .map(([x, y, rx, ry], i) =>
            foliage(x, y, rx, ry, n ? '#4f7f9f' : '#6fc98a', 50 + i, {
              n: 230,
              dab: 17,
              blossom: n ? ['#d59be8', '#b79bff'] : ['#ff9fbd', '#ffffff', '#ffd27a'],
              blooms: 22,
            }),
          )
          .join(''),
      ) +
      arch(n, 208, 230, 470, 800) +
      fill(
        curve('-40,806 180,782 384,792 588,782 810,806 810,1300 -40,1300', false, 0.8),
        linear([lit(g, 0.3), g, deep(g, 0.1)]),
      ) +
      meadow(806, 1240, g, 91, 170) +
      both(
        foliage(176, 806, 46, 34, n ? '#4f7f9f' : '#6fc98a', 58, {
          n: 110,
          dab: 13,
          blossom: n ? ['#f3b8e0'] : ['#ff9fbd', '#ffffff'],
          blooms: 14,
        }),
      ) +
      podium(872, 262, stone, n ? '#cdb8ff' : '#ffd0dc', n ? '#ffe0a6' : '#ffc876', deep(g, 0.24))
    );
  });
export const terraceFront = (t: Theme) =>
  layer(
    () =>
      both(
        blur(
          2.2,
          foliage(6, 1236, 150, 92, t === NIGHT ? '#41648f' : '#5fbf82', 64, {
            n: 260,
            dab: 30,
            blossom: t === NIGHT ? ['#d59be8', '#8f9bff'] : ['#ff8fb2', '#ffe08a', '#ffffff'],
            blooms: 18,
          }),
        ),
      ) + motes(5, 26, 300, 1200, '#ffffff', 15),
  );

/* ---------- flower beds for the eight plots ---------- */

/** A cottage with a petal-shingled roof. */
const cottage = (x: number, y: number, k: number) =>
  sized(
    k,
    x,
    y,
    fill(rect(x - 66, y - 96, 132, 100, 10), linear(['#fffaf0', '#ffe6d2'])) +
      fill(rect(x + 30, y - 190, 24, 60, 5), linear(['#ffd0b0', '#eba98a'], 0)) +
      fill(rect(x + 25, y - 196, 34, 13, 5), '#fff3e6') +
      fill(
        poly(
          [
            [x, y - 200],
            [x + 104, y - 78],
            [x - 104, y - 78],
          ],
          22,
        ),
        '#ef7fa2',
      ) +
      clip(
        poly(
          [
            [x, y - 200],
            [x + 104, y - 78],
            [x - 104, y - 78],
          ],
          22,
        ),
        range(6)
          .map((r) =>
            range(13)
              .map((i) =>
                fill(
                  oval(x - 108 + i * 18 + (r % 2) * 9, y - 186 + r * 21, 10.5, 15),
                  linear([deep('#ff9fbc', 0.08), lit('#ff9fbc', 0.2)]),
                ),
              )
              .join(''),
          )
          .reverse()
          .join('') +
          fill(
            poly(
              [
                [x, y - 200],
                [x + 104, y - 78],
                [x + 30, y - 78],
              ],
              0,
            ),
            '#d9578a',
            0.16,
          ),
      ) +
      fill(`M${x - 20} ${y + 4}v-44a20 20 0 0 1 40 0v44z`, linear(['#c79bf2', '#9f74dc'])) +
      fill(oval(x + 11, y - 22, 3), '#ffe08a') +
      [-46, 46]
        .map(
          (d) =>
            line(oval(x + d, y - 46, 13), '#fff', 6) +
            fill(oval(x + d, y - 46, 13), linear(['#bfe8ff', '#fff2cf'])) +
            line(`M${x + d} ${y - 59}v26M${x + d - 13} ${y - 46}h26`, '#fff', 2.6) +
            range(4)
              .map((i) =>
                dabFlower(x + d - 14 + i * 9, y - 27, 6, ['#ff9fbd', '#ffffff', '#ffd27a'][i % 3]),
              )
              .join(''),
        )
        .join('') +
      line(heart(x, y - 122, 13), '#fff', 5) +
      fill(heart(x, y - 122, 13), '#fff3c9'),
  );
const tree = (x: number, y: number, k: number, c: Color, seed: number) =>
  sized(
    k,
    x,
    y,
    fill(
      curve(
        [
          [x - 12, y],
          [x - 9, y - 70],
          [x - 34, y - 120],
          [x, y - 100],
          [x + 30, y - 126],
          [x + 10, y - 70],
          [x + 16, y],
        ],
        false,
        0.7,
      ),
      linear(['#d9a27e', '#b97c62'], 0),
    ) +
      foliage(x + 46, y - 146, 58, 46, c, seed, {
        n: 130,
        dab: 14,
        blossom: ['#fff', lit(c, 0.5)],
        blooms: 16,
      }) +
      foliage(x - 46, y - 142, 60, 48, c, seed + 1, {
        n: 130,
        dab: 14,
        blossom: ['#fff', lit(c, 0.5)],
        blooms: 16,
      }) +
      foliage(x, y - 190, 76, 62, c, seed + 2, {
        n: 190,
        dab: 15,
        blossom: ['#fff', lit(c, 0.5)],
        blooms: 26,
      }),
  );

export const gardenBeds = () =>
  layer(() => {
    const g = '#93dc8c',
      y0 = 430;
    const fence = range(17)
      .map((i) => {
        const x = i * 48 - 4;
        return (
          fill(
            `M${x + 6} ${y0 + 14}V${y0 - 56}a15 15 0 0 1 30 0V${y0 + 14}z`,
            linear(['#ffffff', '#ffe3ea']),
          ) + fill(rect(x + 30, y0 - 54, 5, 68), '#f0bccd', 0.5)
        );
      })
      .join('');
    const stones = range(13)
      .map((i) => {
        const d = dice(300 + i),
          t = i / 12,
          y = y0 + 26 + t * t * 730 + t * 60,
          x = CX + Math.sin(i * 1.15) * (8 + 18 * t),
          r = 17 + t * 24;
        return (
          fill(oval(x, y + r * 0.16, r * 1.06, r * 0.46), '#5fae6c', 0.55) +
          fill(
            oval(x, y, r, r * 0.42),
            linear(['#fffaf2', d.pick(['#ffe6d8', '#f3e6ff', '#fff0d0'])]),
          )
        );
      })
      .join('');
    return (
      fill(
        curve('-40,340 150,300 384,330 620,292 810,320 810,600 -40,600'),
        linear(['#c5ecd6', '#a3dfb8']),
      ) +
      tree(668, y0 - 20, 1.18, '#ffb5cf', 70) +
      cottage(196, y0 - 14, 1.12) +
      tree(52, y0 - 24, 0.86, '#9fdcae', 80) +
      range(7)
        .map((i) =>
          foliage(
            16 + i * 124,
            y0 - 40,
            74,
            42,
            ['#7fd08f', '#8fd99a', '#74c98c'][i % 3],
            120 + i,
            {
              n: 120,
              dab: 14,
              blossom: ['#ffb0cb', '#ffffff', '#ffd98a'],
              blooms: 14,
            },
          ),
        )
        .join('') +
      fill(rect(0, y0 - 36, W, 11, 5), '#ffeaf0') +
      fill(rect(0, y0 - 6, W, 11, 5), '#ffeaf0') +
      fence +
      fill(
        curve(
          [
            [-40, y0 + 8],
            [200, y0],
            [560, y0 + 4],
            [810, y0 - 2],
            [810, 1300],
            [-40, 1300],
          ],
          false,
          0.6,
        ),
        linear([lit(g, 0.45), g, deep(g, 0.08)]),
      ) +
      blur(
        16,
        range(5)
          .map((i) =>
            fill(
              oval([90, 690, 300, 560, 120][i], [560, 680, 800, 960, 1080][i], 170, 44),
              '#c9f2a6',
              0.6,
            ),
          )
          .join(''),
      ) +
      stones +
      meadow(y0 + 14, 1250, g, 23, 170)
    );
  });

/** One plot of earth, edged with round stones that grow towards the viewer. */
export const plot = (state: 'ready' | 'dry' | 'locked' = 'ready'): Picture =>
  picture(220, 134, () => {
    const soil = { ready: '#9c5f46', dry: '#cfa07a', locked: '#9fce8c' }[state],
      d = dice(9);
    const stones = range(19)
      .map((i) => {
        const a = ((i * 360) / 19 + 5) * (Math.PI / 180);
        return { x: 110 + 92 * Math.cos(a), y: 66 + 40 * Math.sin(a), i };
      })
      .sort((a, b) => a.y - b.y);
    const stone = ({ x, y, i }: { x: number; y: number; i: number }) => {
      const c = ['#fff6ee', '#ffe6e6', '#efe6ff', '#fff0d6'][i % 4],
        r = 9.5 + ((y - 26) / 80) * 8 + d(1.5);
      return (
        fill(oval(x, y + r * 0.34, r * 1.06, r * 0.8), deep(c, 0.34)) +
        fill(oval(x, y, r, r * 0.78), linear(['#ffffff', c, deep(c, 0.08)]))
      );
    };
    return (
      fill(oval(110, 82, 108, 46), '#2f7a4a', 0.28) +
      stones
        .filter((s) => s.y < 66)
        .map(stone)
        .join('') +
      fill(oval(110, 66, 88, 37), deep(soil, 0.3)) +
      fill(oval(110, 70, 86, 34), linear([deep(soil, 0.12), soil, lit(soil, 0.16)])) +
      (state === 'locked'
        ? meadow2(d)
        : range(4)
            .map(
              (i) =>
                line(
                  `M${46 + i * 5} ${54 + i * 9.5}Q110 ${61 + i * 10.5} ${174 - i * 5} ${54 + i * 9.5}`,
                  deep(soil, 0.22),
                  4,
                  0.55,
                ) +
                line(
                  `M${48 + i * 5} ${57.5 + i * 9.5}Q110 ${64.5 + i * 10.5} ${172 - i * 5} ${57.5 + i * 9.5}`,
                  lit(soil, 0.3),
                  2.2,
                  0.55,
                ),
            )
            .join('') +
          (state === 'dry'
            ? line('M70 66l9 6l-3 7M146 62l-8 8l5 7', deep(soil, 0.3), 2.4, 0.7)
            : range(7)
                .map(() => fill(oval(d(50, 170), d(58, 90), d(1.6, 3)), lit(soil, 0.35), 0.7))
                .join(''))) +
      stones
        .filter((s) => s.y >= 66)
        .map(stone)
        .join('') +
      [
        [16, 98],
        [60, 122],
        [160, 121],
        [206, 96],
      ]
        .map(([x, y]) => tuft(x, y, 20, '#7fcf83', d))
        .join('') +
      dabFlower(36, 114, 6, '#ffb3cd') +
      dabFlower(186, 112, 5.5, '#ffe08a')
    );
  });
const meadow2 = (d: ReturnType<typeof dice>) =>
  range(16)
    .map(() => {
      const a = d(360),
        r = Math.sqrt(d()) * 0.85;
      return tuft(110 + 80 * r * Math.cos(a), 72 + 28 * r * Math.sin(a), 15, '#86c67c', d);
    })
    .join('');

/* ---------- rooms ---------- */

const curtain = (x: number, y: number, w: number, h: number, c: Color) => {
  const n = 6;
  return range(n)
    .map((i) => {
      const fx = x + (i * w) / n,
        fw = w / n;
      return fill(
        `M${f(fx)} ${y}h${f(fw + 1)}V${f(y + h + (i % 2 ? 8 : 0))}q${f(-fw / 2)} 10 ${f(-fw - 1)} 0z`,
        linear(
          [
            [0, deep(c, 0.16)],
            [0.28, lit(c, 0.34)],
            [0.6, c],
            [1, deep(c, 0.2)],
          ],
          0,
        ),
      );
    })
    .join('');
};
const swag = (x: number, y: number, w: number, drop: number, c: Color) =>
  range(3)
    .map((i) =>
      fill(
        `M${x} ${y}Q${x + w / 2} ${y + drop * 2 - i * 24} ${x + w} ${y}z`,
        linear([lit(c, 0.1 + i * 0.14), deep(c, 0.14 - i * 0.05)]),
      ),
    )
    .join('') + line(`M${x} ${y}Q${x + w / 2} ${y + drop * 2} ${x + w} ${y}`, '#ffd98f', 4);
const boards = (y: number, c: Color) =>
  fill(rect(0, y, W, H - y), linear([lit(c, 0.35), c, deep(c, 0.08)])) +
  range(15)
    .map((i) =>
      line(`M${f(CX + (i - 7) * 62)} ${y}L${f(CX + (i - 7) * 128)} ${H}`, deep(c, 0.14), 2.4, 0.6),
    )
    .join('') +
  fill(
    rect(0, y, W, 26),
    linear([
      [0, deep(c, 0.3), 0.4],
      [1, deep(c, 0.3), 0],
    ]),
  );
const windowLight = (x: number, y: number, w: number, h: number, arched = true) => {
  const r = w / 2,
    frame = arched
      ? `M${x} ${y + h}V${y + r}a${r} ${r} 0 0 1 ${w} 0V${y + h}z`
      : rect(x, y, w, h, 14);
  return (
    line(frame, '#f3d3dc', 22) +
    line(frame, '#fffaf5', 16) +
    fill(frame, linear(['#9fd8ff', '#d9f1ff', '#ffeef0'])) +
    clip(
      frame,
      cloud(x + w * 0.35, y + h * 0.45, w * 0.22, 4) +
        cloud(x + w * 0.8, y + h * 0.3, w * 0.16, 6) +
        foliage(x + w * 0.2, y + h, w * 0.4, h * 0.18, '#9fdcae', 8, {
          n: 70,
          dab: 12,
          blossom: ['#ffb3cd'],
          blooms: 9,
        }) +
        foliage(x + w * 0.85, y + h, w * 0.36, h * 0.15, '#8fd3a4', 9, {
          n: 70,
          dab: 12,
          blossom: ['#fff'],
          blooms: 7,
        }),
    ) +
    line(`M${x + w / 2} ${y}V${y + h}M${x} ${y + h * 0.5}H${x + w}`, '#fffaf5', 9)
  );
};
/** Air of a room: a lit patch on the floor, dust in the sun, corners falling into warm shade. */
const air = (sunX: number, floor: number, shade: Color, seed: number) =>
  blur(
    7,
    range(2)
      .map((i) =>
        fill(
          poly(
            [
              [sunX + i * 110, floor + 40],
              [sunX + 84 + i * 110, floor + 40],
              [sunX + 190 + i * 150, floor + 230],
              [sunX + 70 + i * 140, floor + 230],
            ],
            6,
          ),
          '#fff6d0',
          0.5,
        ),
      )
      .join(''),
  ) +
  motes(seed, 34, 260, floor + 100, '#fffbe6', 9) +
  fill(
    rect(0, 0, W, H),
    radialUser(
      [
        [0, shade, 0],
        [0.6, shade, 0],
        [1, shade, 0.34],
      ],
      CX,
      H * 0.48,
      H * 0.62,
    ),
  );
const wall = (c: Color, stripe: Color) =>
  fill(rect(0, 0, W, H), linear([lit(c, 0.4), c])) +
  range(13)
    .map((i) => fill(rect(i * 64, 0, 32, H), stripe, 0.5))
    .join('');

export const wardrobeBack = () =>
  layer(() => {
    const floor = 596;
    /* A gilded rail on two posts, with gowns in soft colours. */
    const rail = (x: number, cols: Color[], seed: number) => {
      const d = dice(seed),
        post = (px: number) =>
          fill(rect(px - 5, 316, 10, 320, 5), linear(['#ffe9b4', '#e2a24a'], 0)) +
          fill(oval(px, 312, 10), radial(['#fff6d0', '#f0b454'])) +
          fill(oval(px, 638, 26, 8), '#c98a4a');
      return (
        post(x) +
        post(x + 196) +
        fill(rect(x, 330, 196, 9, 4), linear(['#fff0c4', '#e2a24a'])) +
        cols
          .map((c, i) => {
            const gx = x + 26 + i * 29,
              h = d(170, 226);
            return (
              line(`M${gx} 334q0 8 0 14`, '#e2a24a', 3) +
              fill(
                curve(
                  [
                    [gx - 13, 352],
                    [gx, 346],
                    [gx + 13, 352],
                    [gx + 13, 398],
                    [gx + 25, 346 + h],
                    [gx, 354 + h],
                    [gx - 25, 346 + h],
                    [gx - 13, 398],
                  ],
                  false,
                  0.75,
                ),
                linear(
                  [
                    [0, lit(c, 0.5)],
                    [0.6, c],
                    [1, deep(c, 0.12)],
                  ],
                  20,
                ),
              ) +
              line(
                `M${gx - 4} 400L${gx - 9} ${340 + h}M${gx + 5} 400L${gx + 10} ${340 + h}`,
                deep(c, 0.12),
                2.4,
                0.5,
              ) +
              fill(oval(gx, 398, 12, 3.6), deep(c, 0.14), 0.7) +
              (i % 2 ? fill(glint(gx - 2, 440, 6), '#fff', 0.9) : dabFlower(gx + 4, 376, 6, '#fff'))
            );
          })
          .join('')
      );
    };
    const garland = (x: number, y: number, w: number, drop: number, seed: number) => {
      const d = dice(seed);
      return (
        range(19)
          .map((i) => {
            const t = i / 18,
              px = x + w * t,
              py = y + Math.sin(t * Math.PI) * drop;
            return (
              fill(petal(px, py, 20, 5.5, d(360), 0.7), lit('#86cfa0', d(0.4))) +
              fill(petal(px, py, 18, 5, d(360), 0.7), '#74c796')
            );
          })
          .join('') +
        range(10)
          .map((i) => {
            const t = i / 9;
            return roseDab(
              x + w * t,
              y + Math.sin(t * Math.PI) * drop,
              d(8, 15),
              d.pick(['#ff9fbd', '#ffd0dd', '#fff4ee', '#d3c4fb']),
            );
          })
          .join('')
      );
    };
    return (
      wall('#f1e8ff', '#faf6ff') +
      fill(rect(0, 452, W, 146), linear(['#fffdfb', '#f3eafc'])) +
      fill(rect(0, 446, W, 10, 5), '#ffffff') +
      range(8)
        .map((i) => line(rect(8 + i * 96, 474, 80, 98, 10), '#e2d5f4', 3))
        .join('') +
      windowLight(284, 172, 200, 384) +
      curtain(214, 150, 84, 446, '#d3c4fb') +
      curtain(470, 150, 84, 446, '#d3c4fb') +
      line('M214 420Q256 446 298 424M554 420Q512 446 470 424', '#ffd98f', 8) +
      swag(206, 146, 178, 40, '#bfaaf7') +
      swag(384, 146, 178, 40, '#bfaaf7') +
      fill(rect(196, 134, 376, 15, 7), linear(['#ffe6ad', '#eeb25c'])) +
      garland(206, 150, 178, 34, 5) +
      garland(384, 150, 178, 34, 6) +
      boards(floor, '#f3d3bb') +
      rail(2, ['#c4b2ff', '#ffb0c8', '#fff0c0', '#a9dcff', '#ffc7b4', '#b8ead0'], 3) +
      rail(570, ['#ffb0c8', '#b8ead0', '#fff4f0', '#c4b2ff', '#ffd58a', '#a9dcff'], 6) +
      podium(682, 206, '#fff4f2', '#e3d6ff', '#ffcf86', '#c99a86') +
      beams(250, 180, [58, 70, 82], 760, '#fff8e0', 0.4, 5) +
      air(330, 640, '#8a5cc0', 3)
    );
  });

export const classroomBack = () =>
  layer(() => {
    const floor = 900;
    const shelf = (x: number) =>
      fill(rect(x, 470, 150, 430, 10), linear(['#f6cfa2', '#dfa777'])) +
      range(3)
        .map(
          (i) =>
            fill(rect(x + 10, 482 + i * 138, 130, 122, 6), '#b97f58') +
            range(8)
              .map((j) => {
                const d = dice(i * 9 + j + x),
                  h = d(64, 98);
                return fill(
                  rect(x + 15 + j * 15, 604 + i * 138 - h, 13, h, 3),
                  linear(
                    [
                      lit(d.pick(['#ff9dba', '#a9c8ff', '#ffd27a', '#9fe0bd', '#c7b0ff']), 0.2),
                      d.pick(['#ff9dba', '#a9c8ff', '#ffd27a', '#9fe0bd', '#c7b0ff']),
                    ],
                    0,
                  ),
                );
              })
              .join(''),
        )
        .join('');
    const desk = (x: number, y: number, k: number) =>
      sized(
        k,
        x,
        y,
        fill(oval(x, y + 92, 110, 16), '#a86a4a', 0.3) +
          [x - 84, x + 72].map((v) => fill(rect(v, y + 12, 13, 78, 5), '#c98e62')).join('') +
          fill(rect(x - 104, y - 16, 208, 36, 12), '#d99d6c') +
          fill(rect(x - 104, y - 22, 208, 32, 12), linear(['#ffe4bf', '#f7c896'])) +
          fill(rect(x - 62, y - 34, 52, 13, 4), '#ff9dba') +
          fill(rect(x - 58, y - 43, 48, 11, 4), '#a9c8ff') +
          fill(rect(x + 34, y - 48, 22, 28, 7), '#c7b0ff') +
          line(`M${x + 40} ${y - 48}l-4 -20M${x + 48} ${y - 48}l6 -24`, '#ffc64a', 5),
      );
    return (
      wall('#fff0d8', '#fff7e8') +
      windowLight(40, 230, 180, 220, false) +
      windowLight(548, 230, 180, 220, false) +
      fill(rect(196, 470, 376, 250, 18), '#d99d6c') +
      fill(rect(196, 464, 376, 250, 18), linear(['#ffdcae', '#eeb27c'])) +
      fill(rect(214, 482, 340, 214, 10), linear(['#6fb8a0', '#4f9a8a'])) +
      faded(
        0.85,
        line('M250 560q30 -40 60 0t60 0t60 0', '#fff', 4) +
          line(heart(470, 610, 30), '#ffd0de', 4) +
          line(oval(300, 630, 26), '#fff6c4', 4) +
          line('M344 650h70M344 630h40', '#fff', 4),
      ) +
      fill(rect(230, 700, 308, 12, 5), '#ffe9c9') +
      shelf(18) +
      shelf(600) +
      range(11)
        .map((i) => {
          const x = i * 76 + 4,
            y = 150 + Math.sin((i / 10) * Math.PI) * 46;
          return fill(
            poly(
              [
                [x - 24, y],
                [x + 24, y],
                [x, y + 46],
              ],
              4,
            ),
            ['#ff9dba', '#ffd27a', '#9fe0bd', '#a9c8ff', '#c7b0ff'][i % 5],
          );
        })
        .join('') +
      line('M-20 140Q384 252 790 140', '#fff', 5) +
      [
        [93, 452],
        [675, 452],
      ]
        .map(
          ([x, y], i) =>
            foliage(x, y - 14, 52, 26, '#7fd09a', 210 + i, {
              n: 80,
              dab: 12,
              blossom: ['#ff9fbd', '#ffd98a', '#fff'],
              blooms: 12,
            }) +
            fill(
              poly(
                [
                  [x - 40, y - 4],
                  [x + 40, y - 4],
                  [x + 30, y + 24],
                  [x - 30, y + 24],
                ],
                7,
              ),
              linear(['#ffd0b4', '#f0a582']),
            ),
        )
        .join('') +
      fill(rect(0, 886, W, 16, 4), '#fff8ee') +
      boards(floor, '#f1c596') +
      desk(200, 990, 0.9) +
      desk(568, 990, 0.9) +
      desk(110, 1130, 1.25) +
      desk(658, 1130, 1.25) +
      beams(120, 240, [40, 54, 68], 1000, '#fff8e0', 0.4, 6) +
      air(250, 900, '#c8743c', 4)
    );
  });

export const stageBack = () =>
  layer(() => {
    const d = dice(44),
      floor = 660,
      edge = 930;
    return (
      fill(
        rect(0, 0, W, H),
        radialUser(
          [
            [0, '#ffc4e2'],
            [0.42, '#b983ea'],
            [1, '#4a2f96'],
          ],
          CX,
          420,
          760,
        ),
      ) +
      range(9)
        .map((i) => fill(oval(CX, 430, 90 + i * 46), '#ffffff', 0.045))
        .join('') +
      range(80)
        .map(() => fill(glint(d(W), d(180, 640), d(3, 12), 0.14), '#fff6d8', d(0.4, 1)))
        .join('') +
      fill(
        poly(
          [
            [70, floor],
            [698, floor],
            [860, edge],
            [-92, edge],
          ],
          0,
        ),
        linear(['#f6c9f0', '#d9a3ee', '#b07be0']),
      ) +
      range(6)
        .map((i) =>
          line(
            `M${70 - i * i * 5} ${floor + 6 + i * i * 9}H${698 + i * i * 5}`,
            '#ffffff',
            2,
            0.28,
          ),
        )
        .join('') +
      podium(768, 214, '#fff0fb', '#ffc7e6', '#ffd27a', '#7f4fb8') +
      beams(130, 130, [66, 56], 760, '#fff3c4', 0.75, 6) +
      beams(638, 130, [114, 124], 760, '#ffd3f0', 0.75, 6) +
      beams(384, 90, [90], 760, '#ffffff', 0.7, 12) +
      fill(rect(-10, edge, W + 20, 24), linear(['#ffe9b0', '#eeae4c'])) +
      fill(rect(-10, edge + 24, W + 20, H), linear(['#c04a90', '#6a2f86'])) +
      range(9)
        .map((i) =>
          fill(
            `M${i * 96 - 48} ${edge + 24}h96q-10 54 -48 54t-48 -54z`,
            linear(['#ff9cc4', '#d9558f']),
          ),
        )
        .join('') +
      range(17)
        .map(
          (i) =>
            fill(
              oval(i * 48, edge + 12, 30),
              radial([
                [0, '#fff3c4', 0.8],
                [1, '#fff3c4', 0],
              ]),
            ) + fill(oval(i * 48, edge + 12, 8), radial(['#ffffff', '#fff0b0', '#ffc94d'])),
        )
        .join('')
    );
  });
export const stageFront = () =>
  layer(
    () =>
      both(
        curtain(-20, 60, 172, 820, '#e8609a') +
          fill(
            curve('-20,510 70,540 160,508 162,540 80,574 -20,546', false, 0.7),
            linear(['#fff0bd', '#eeae4c']),
          ) +
          fill(oval(150, 536, 13), radial(['#fff6d0', '#f0b454'])) +
          fill(petal(150, 544, 58, 12, 90, 0), linear(['#ffe6a4', '#eeae4c'])),
      ) +
      fill(rect(0, 0, W, 130), linear(['#c93f80', '#ef6fa5'])) +
      range(4)
        .map((i) => swag(-10 + i * 197, 124, 197, 60, '#f27aaa'))
        .join('') +
      fill(rect(0, 112, W, 16), linear(['#ffe9b0', '#eeae4c'])) +
      range(5)
        .map(
          (i) =>
            fill(oval(i * 197 - 10, 130, 15), '#ffd36b') +
            fill(petal(i * 197 - 10, 138, 48, 12, 90, 0), '#ffc653'),
        )
        .join(''),
  );

/** Scenes as stacks of layers, back first. */
export const SCENES: Record<string, () => Record<string, Picture>> = {
  sky: () => ({ back: skyBack(DAY), clouds: skyClouds(DAY) }),
  hub: () => ({
    back: skyBack(DAY),
    clouds: skyClouds(DAY),
    far: gardenFar(DAY),
    near: terrace(DAY),
    front: terraceFront(DAY),
  }),
  hubNight: () => ({
    back: skyBack(NIGHT),
    clouds: skyClouds(NIGHT),
    far: gardenFar(NIGHT),
    near: terrace(NIGHT),
    front: terraceFront(NIGHT),
  }),
  garden: () => ({ back: skyBack(DAY), clouds: skyClouds(DAY), near: gardenBeds() }),
  wardrobe: () => ({ back: wardrobeBack() }),
  classroom: () => ({ back: classroomBack() }),
  stage: () => ({ back: stageBack(), front: stageFront() }),
};
