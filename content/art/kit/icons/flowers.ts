/** The eleven garden flowers. A bloom is drawn at any place and radius, so the same flower serves icon, seed packet, plot and pattern. */
import { deep, lit, mix, type Color } from '../color.ts';
import {
  clip,
  curve,
  f,
  fill,
  line,
  linear,
  oval,
  petal,
  poly,
  polar,
  puff,
  radial,
  range,
  rect,
  shine,
  star,
  tube,
  turned,
  type Pt,
} from '../svg.ts';

const LEAF = '#6fd39a';

/**
 * Grows from x, y towards `deg`, where 0 points right and -90 up. `w` is a share of the length, so
 * a leaf of 50 gets 15. The midrib stops at 78 percent, short of the tip.
 */
export const leaf = (x: number, y: number, len: number, deg: number, c: Color = LEAF, w = 0.3) => {
  const [tx, ty] = polar(x, y, len * 0.78, deg);
  return (
    puff(petal(x, y, len, len * w, deg, 0.85), c) +
    line(`M${f(x)} ${f(y)}L${f(tx)} ${f(ty)}`, deep(c, 0.2), 2, 0.7)
  );
};

/**
 * All blooms share this shape so that they can be swapped in the table below. Sizes inside should
 * be shares of `r`, or the flower will not scale from packet to plot.
 */
type Bloom = (x: number, y: number, r: number, c: Color) => string;

/**
 * Six specks sit at half the radius, turned by 10 degrees.
 */
const eye = (x: number, y: number, r: number, c: Color) =>
  puff(oval(x, y, r), c) +
  range(6)
    .map((i) => fill(oval(...polar(x, y, r * 0.5, i * 60 + 10), r * 0.13), deep(c, 0.22)))
    .join('');

const rose: Bloom = (x, y, r, c) => {
  // Sets `n` ovals evenly on a circle at distance r * at. Turning an oval by its own angle lays
  // its longer side across the radius. The outer ring thus reaches 0.54 + 0.5 * 0.86 = 0.97 of
  // `r`, just inside the bloom.
  const ring = (n: number, at: number, size: number, col: Color, off: number) =>
    range(n)
      .map((i) => {
        const a = off + (i * 360) / n;
        const [px, py] = polar(x, y, r * at, a);
        return turned(a, px, py, puff(oval(px, py, r * size * 0.86, r * size), col));
      })
      .join('');
  // One hundredth of the radius, so the swirl below is written in whole numbers. Its stroke is 6
  // of these but never under 1.6, a floor that counts for radii below about 27.
  const s = r * 0.01;
  return (
    ring(5, 0.54, 0.5, deep(c, 0.05), -90) +
    ring(4, 0.3, 0.42, lit(c, 0.14), -60) +
    puff(oval(x, y, r * 0.34), lit(c, 0.3)) +
    line(
      `M${f(x - 18 * s)} ${f(y + 8 * s)}C${f(x - 22 * s)} ${f(y - 16 * s)} ${f(x + 16 * s)} ${f(y - 24 * s)} ${f(x + 18 * s)} ${f(y - 2 * s)}C${f(x + 19 * s)} ${f(y + 14 * s)} ${f(x - 4 * s)} ${f(y + 16 * s)} ${f(x - 5 * s)} ${f(y + 3 * s)}C${f(x - 5 * s)} ${f(y - 6 * s)} ${f(x + 6 * s)} ${f(y - 6 * s)} ${f(x + 6 * s)} ${f(y)}`,
      deep(c, 0.26),
      Math.max(1.6, 6 * s),
    )
  );
};

const tulip: Bloom = (x, y, r, c) => {
  const p = (u: number, v: number): Pt => [x + u * r, y + v * r];
  // The dark petal at the back fills the gap between the two front ones. These are mirror images
  // in shape, and the right one is lighter and overlaps the left.
  return (
    puff(
      curve([p(0, -0.95), p(0.34, -0.5), p(0.3, 0.5), p(-0.3, 0.5), p(-0.34, -0.5)], false, 0.9),
      deep(c, 0.08),
    ) +
    puff(
      curve([
        p(-0.72, -0.86),
        p(-0.2, -0.36),
        p(0.12, 0.4),
        p(0, 0.9),
        p(-0.5, 0.78),
        p(-0.82, 0.2),
      ]),
      c,
    ) +
    puff(
      curve([p(0.72, -0.86), p(0.2, -0.36), p(-0.12, 0.4), p(0, 0.9), p(0.5, 0.78), p(0.82, 0.2)]),
      lit(c, 0.14),
    ) +
    shine(x - r * 0.54, y - r * 0.12, r * 0.07, r * 0.22, 8)
  );
};

const rays = (
  x: number,
  y: number,
  n: number,
  from: number,
  len: number,
  w: number,
  tip: number,
  c: Color,
  off = 0,
) =>
  range(n)
    .map((i) => {
      // Petals start at distance `from` and not at the centre, so the flower's outer reach is from
      // + len.
      const a = off + (i * 360) / n;
      const [px, py] = polar(x, y, from, a);
      return puff(petal(px, py, len, w, a, tip), c);
    })
    .join('');

/**
 * Eleven petals stand about 33 degrees apart. The back ring is turned by 16, so its tips fill the
 * gaps of the front ring, and it reaches 1.02 r against 0.96 r. The brown disc must follow both to
 * cover the petal roots.
 */
const sunflower: Bloom = (x, y, r, c) =>
  rays(x, y, 11, r * 0.3, r * 0.72, r * 0.18, 0.8, deep(c, 0.1), 16) +
  rays(x, y, 11, r * 0.3, r * 0.66, r * 0.18, 0.8, lit(c, 0.1), 0) +
  puff(oval(x, y, r * 0.44), '#b8713c') +
  fill(oval(x, y, r * 0.28), '#8f4d2c', 0.55) +
  range(10)
    .map((i) => fill(oval(...polar(x, y, r * 0.34, i * 36), r * 0.035), '#ffd79a'))
    .join('') +
  range(5)
    .map((i) => fill(oval(...polar(x, y, r * 0.16, i * 72), r * 0.035), '#ffd79a'))
    .join('');

/**
 * The petals start at 0.2 r, well under the eye of 0.33 r that hides their roots.
 */
const daisy: Bloom = (x, y, r, c) =>
  rays(x, y, 10, r * 0.2, r * 0.8, r * 0.2, 0.05, c, 0) + eye(x, y, r * 0.33, '#ffc942');

const lily: Bloom = (x, y, r, c) => {
  // One petal with its pink midrib and four freckles, two on either side of the rib at two
  // distances.
  const one = (a: number, col: Color) => {
    const [ex, ey] = polar(x, y, r * 0.74, a);
    return (
      puff(petal(x, y, r * 1.02, r * 0.25, a, 0.95), col) +
      line(`M${f(x)} ${f(y)}L${f(ex)} ${f(ey)}`, '#ff8fb4', r * 0.07, 0.75) +
      [0.38, 0.52]
        .map((k) =>
          [-8, 9]
            .map((d) => fill(oval(...polar(x, y, r * k, a + d), r * 0.025), '#ef5f92'))
            .join(''),
        )
        .join('')
    );
  };
  // Three darker petals lie behind, and three more are set 60 degrees off in front. The stamens
  // come after all six, and the green dot closes the centre where their stalks meet.
  return (
    [-90, 30, 150].map((a) => one(a, deep(c, 0.04))).join('') +
    [-30, 90, 210].map((a) => one(a, c)).join('') +
    range(5)
      .map((i) => {
        const a = i * 72 - 66;
        const [px, py] = polar(x, y, r * 0.34, a);
        return (
          line(`M${f(x)} ${f(y)}L${f(px)} ${f(py)}`, '#c9dd7c', r * 0.05) +
          turned(a, px, py, puff(oval(px, py, r * 0.055, r * 0.1), '#f59a3c', { edge: 1.2 }))
        );
      })
      .join('') +
    fill(oval(x, y, r * 0.09), '#bfe08a')
  );
};

const lavender: Bloom = (x, y, r, c) => {
  const spike = (foot: number, tipX: number, top: number, k: number) => {
    // Gives a point on the stalk, with t = 0 at the foot, one radius below the centre, and t = 1
    // at the top. The squared term bends it outwards beyond `tipX`: from foot -0.16 to tipX -0.66
    // the end lands at -0.16 - 0.5 * 1.25 = -0.785.
    const at = (t: number): Pt => [
      x + r * (foot + (tipX - foot) * t + (tipX - foot) * 0.25 * t * t),
      y + r * (1 - (1 - top) * t),
    ];
    const rows = 7,
      bud = (px: number, py: number, a: number, s: number, col: Color) =>
        turned(
          a,
          px,
          py,
          puff(oval(px, py, r * 0.085 * s, r * 0.125 * s), col, { k: 0.4, edge: 1.5 }),
        );
    return (
      tube(
        `M${at(0).map(f).join(' ')}Q${at(0.5).map(f).join(' ')} ${at(0.96).map(f).join(' ')}`,
        r * 0.06,
        '#63c58b',
        1.5,
      ) +
      range(rows)
        .map((i) => {
          // The seven rows climb from t = 0.36 to 0.98, which leaves the lower stalk bare. The
          // buds shrink on the way from 1.24 to 0.69 times `k`.
          const t = 0.36 + (i * 0.62) / (rows - 1),
            [px, py] = at(t),
            s = k * (1.24 - 0.55 * (i / (rows - 1))),
            w = r * 0.125 * s;
          // Two buds lean outwards and the light one in the middle goes over both. As rows are
          // drawn from the bottom up, a higher row overlaps the one below.
          return (
            bud(px - w, py, -34, s, deep(c, 0.05)) +
            bud(px + w, py, 34, s, deep(c, 0.02)) +
            bud(px, py - r * 0.05, 0, s, lit(c, 0.2))
          );
        })
        .join('')
    );
  };
  // The middle spike is taller and fuller and is drawn last, in front of the leaning pair.
  return (
    spike(-0.16, -0.66, -0.52, 1.06) + spike(0.16, 0.66, -0.52, 1.06) + spike(0, 0, -0.94, 1.24)
  );
};

/**
 * The four petals go to `puff` as one path, so they are painted as one shape. They repeat after 90
 * degrees, so `off` matters only within that range.
 */
const floret = (x: number, y: number, r: number, c: Color, off: number) =>
  puff(
    range(4)
      .map((i) => oval(...polar(x, y, r * 0.52, off + i * 90), r * 0.52))
      .join(''),
    c,
    { k: 0.6, edge: 1.6 },
  ) + fill(oval(x, y, r * 0.2), '#fff7c9');
/**
 * The dark oval fills the gaps between the florets. In a row, the first two numbers are the place
 * in radii and the third picks one of three tints. Rows further down are painted on top, and the
 * turn of i * 27 keeps the florets from lining up.
 */
const hydrangea: Bloom = (x, y, r, c) =>
  puff(oval(x, y, r * 0.9, r * 0.82), deep(c, 0.12)) +
  (
    [
      [-0.62, 0.2, 0],
      [0.62, 0.2, 1],
      [-0.34, 0.56, 2],
      [0.34, 0.56, 0],
      [0, -0.62, 1],
      [-0.52, -0.34, 2],
      [0.52, -0.34, 0],
      [0, 0.28, 1],
      [-0.28, -0.06, 0],
      [0.3, -0.04, 2],
      [0, -0.34, 0],
    ] as [number, number, number][]
  )
    .map(([u, v, t], i) =>
      floret(
        x + u * r,
        y + v * r,
        r * 0.3,
        [lit(c, 0.18), mix(c, '#c9a4ff', 0.45), lit(mix(c, '#ffb7e0', 0.35), 0.2)][t],
        i * 27,
      ),
    )
    .join('');

const sakura: Bloom = (x, y, r, c) => {
  const one = (a: number) => {
    // A point at distance `d` and angle `t` from the petal's own middle line. The middle of the
    // rim is at 0.86 and its neighbours at 1, which makes the notch. The sides stay within 32
    // degrees, leaving 8 free between petals that stand 72 apart.
    const at = (d: number, t: number): Pt => polar(x, y, r * d, a + t);
    return (
      puff(
        curve(
          [
            at(0.04, 0),
            at(0.42, -32),
            at(0.82, -31),
            at(1, -15),
            at(0.86, 0),
            at(1, 15),
            at(0.82, 31),
            at(0.42, 32),
          ],
          false,
          0.92,
        ),
        c,
      ) +
      [-9, 0, 9]
        .map((t, i) => {
          // The middle thread is longer and has no yellow tip; the outer two fan out as their
          // angle grows by half.
          const [ax, ay] = polar(x, y, r * 0.2, a + t),
            [bx, by] = polar(x, y, r * (i === 1 ? 0.56 : 0.46), a + t * 1.5);
          return (
            line(`M${f(ax)} ${f(ay)}L${f(bx)} ${f(by)}`, '#f0608f', r * 0.035, 0.75) +
            (i === 1 ? '' : fill(oval(bx, by, r * 0.05), '#ffc04d'))
          );
        })
        .join('')
    );
  };
  return (
    range(5)
      .map((i) => one(-90 + i * 72))
      .join('') + fill(oval(x, y, r * 0.13), '#f0608f')
  );
};

const morningGlory: Bloom = (x, y, r, c) => {
  // Ten points alternate between 0.97 and 0.945 of the radius for a softly waved rim. The high
  // ones fall at -90 + 72 * n, the same angles as the five pale rays, so keep the two in step. The
  // outline is also the clip for rays and glow.
  const edge = curve(range(10).map((i) => polar(x, y, r * (i % 2 ? 0.945 : 0.97), -90 + i * 36)));
  return (
    puff(edge, c, { k: 1.2 }) +
    clip(
      edge,
      range(5)
        .map((i) => fill(petal(x, y, r * 0.96, r * 0.13, -90 + i * 72, 0.5), lit(c, 0.62), 0.85))
        .join('') +
        fill(
          oval(x, y, r * 0.44),
          radial([
            [0, '#fffbe0'],
            [0.55, '#fff4ff'],
            [1, '#ffffff', 0],
          ]),
        ),
    ) +
    fill(oval(x, y, r * 0.12), '#ffd564') +
    shine(x - r * 0.5, y - r * 0.52, r * 0.17, r * 0.07)
  );
};

const lotus: Bloom = (x, y, r, c) => {
  // All petals spring from a point 0.6 r below the centre, so lengths above 1 still fit: the
  // tallest reaches 1.55 - 0.6 = 0.95 r above it. The gradient takes the petal's angle, so it runs
  // from base to tip.
  const one = (a: number, len: number, w: number, col: Color) =>
    puff(petal(x, y + r * 0.6, r * len, r * w, a, 0.9), col, {
      paint: linear([deep(c, 0.1), col, lit(col, 0.6)], a),
    });
  // The low side petals come first and the short, lightest one last, so the cup closes towards the
  // viewer.
  return (
    one(-168, 1.08, 0.25, c) +
    one(-12, 1.08, 0.25, c) +
    one(-146, 1.3, 0.28, lit(c, 0.1)) +
    one(-34, 1.3, 0.28, lit(c, 0.1)) +
    one(-90, 1.55, 0.32, lit(c, 0.12)) +
    one(-118, 1.36, 0.3, lit(c, 0.28)) +
    one(-62, 1.36, 0.3, lit(c, 0.28)) +
    one(-90, 1.08, 0.3, lit(c, 0.45))
  );
};

const bellflower: Bloom = (x, y, r, c) => {
  // `u` and `v` place the bell in radii, `k` sets its size, and it is tilted about its own centre,
  // so tilting does not move it.
  const bell = (u: number, v: number, k: number, a: number) => {
    const bx = x + u * r,
      by = y + v * r,
      s = r * k;
    return turned(
      a,
      bx,
      by,
      puff(
        curve(
          [
            [bx - s * 0.2, by - s * 0.5],
            [bx + s * 0.2, by - s * 0.5],
            [bx + s * 0.5, by],
            [bx + s * 0.62, by + s * 0.56],
            [bx + s * 0.3, by + s * 0.46],
            [bx, by + s * 0.66],
            [bx - s * 0.3, by + s * 0.46],
            [bx - s * 0.62, by + s * 0.56],
            [bx - s * 0.5, by],
          ],
          false,
          0.9,
        ),
        c,
      ) + fill(oval(bx, by + s * 0.62, s * 0.13), '#ffd564'),
    );
  };
  // The stalk goes first so that the bells hang in front of it. They grow from 0.4 at its tip to
  // 0.54 low down.
  return (
    tube(
      `M${f(x - r * 0.5)} ${f(y + r)}C${f(x - r * 0.62)} ${f(y - r * 0.2)} ${f(x - r * 0.2)} ${f(y - r)} ${f(x + r * 0.66)} ${f(y - r * 0.72)}`,
      r * 0.1,
      '#63c58b',
      1.8,
    ) +
    bell(0.74, -0.38, 0.4, -12) +
    bell(0.28, -0.42, 0.46, -4) +
    bell(-0.16, -0.12, 0.52, 4) +
    bell(-0.3, 0.46, 0.54, 12)
  );
};

/** kind: [how it blooms, its colour, whether it brings its own stem] */
export const FLOWERS = {
  rose: [rose, '#ff7d9f', false],
  tulip: [tulip, '#ff8a5c', false],
  sunflower: [sunflower, '#ffc52e', false],
  daisy: [daisy, '#fff6f4', false],
  lily: [lily, '#fff0f4', false],
  lavender: [lavender, '#b9a0ff', true],
  hydrangea: [hydrangea, '#7fb2ff', false],
  sakura: [sakura, '#ffc2d6', false],
  morningGlory: [morningGlory, '#7c7cf2', false],
  lotus: [lotus, '#ff8fbd', false],
  bellflower: [bellflower, '#f4fbff', true],
} as const satisfies Record<string, readonly [Bloom, Color, boolean]>;
/**
 * Type and list both come from the table, so a new row adds a kind everywhere at once. The list
 * keeps the order in which the rows are written.
 */
export type Flower = keyof typeof FLOWERS;
export const FLOWER_KINDS = Object.keys(FLOWERS) as Flower[];

export const bloom = (kind: Flower, x: number, y: number, r: number) =>
  FLOWERS[kind][0](x, y, r, FLOWERS[kind][1]);

/** What grows beside the first bloom, from which level on. */
const RICHES: [level: number, draw: (kind: Flower) => string][] = [
  [2, (kind) => bloom(kind, 25, 92, 22)],
  [3, (kind) => bloom(kind, 103, 93, 21)],
  [4, () => crystal(51, 112, 19, '#b79bff') + crystal(78, 114, 16, '#7fd8e8')],
  [5, (kind) => bloom(kind, 64, 106, 18)],
  [5, () => puff(star(17, 24, 15), '#ffcb45') + puff(star(114, 62, 10), '#ffcb45')],
];

/**
 * This is a const declared after `RICHES`, which works because it is used there only inside
 * functions that run later. Calling it directly while that table is being built would throw.
 */
const crystal = (x: number, y: number, r: number, c: Color) =>
  puff(
    poly(
      [
        [x, y - r],
        [x + r * 0.6, y - r * 0.3],
        [x + r * 0.4, y + r * 0.5],
        [x - r * 0.4, y + r * 0.5],
        [x - r * 0.6, y - r * 0.3],
      ],
      2,
    ),
    c,
  );

/** Flower icon on the 128 grid. Like the plant itself, it is richer at each level. */
export const flowerIcon = (kind: Flower, level = 1) =>
  flower(kind) + RICHES.map(([from, draw]) => (level >= from ? draw(kind) : '')).join('');

/**
 * Blooms with their own stem sit lower and larger, with leaves at the foot. Of the others, only
 * tulip and lotus get a stalk here. `flowerIcon` lays its extras over this drawing: level 3 adds
 * the two small blooms for 2 and 3.
 */
const flower = (kind: Flower) =>
  FLOWERS[kind][2]
    ? leaf(58, 116, 40, -158) + leaf(70, 116, 40, -22) + bloom(kind, 64, 62, 52)
    : (kind === 'tulip' || kind === 'lotus' ? tube('M64 84V118', 7, '#63c58b') : '') +
      leaf(62, 116, 50, -158) +
      leaf(66, 116, 50, -22) +
      bloom(kind, 64, kind === 'lotus' ? 50 : 56, kind === 'tulip' ? 46 : 47);

/** Packets whose colour is not that of their flower. */
const PACKETS = { daisy: '#ffd466', lily: '#ffa9c4', bellflower: '#8fd9c4' } as Record<
  string,
  Color
>;

/** A seed packet wearing its flower, or a question if nobody knows which it will be. */
export const seedIcon = (kind?: Flower) => {
  // The table's own colour wins, otherwise the flower's is lightened. Without a kind, the packet
  // is violet and shows a question mark.
  const c = kind ? (PACKETS[kind] ?? lit(FLOWERS[kind][1], 0.22)) : '#c4a5ff';
  const bag = poly('26,22 102,22 106,112 22,112', 10);
  // The seed starts 9 below y and is 19 long, so it lies almost centred on x, y and turns nearly
  // in place.
  const seed = (x: number, y: number, a: number) =>
    turned(
      a,
      x,
      y,
      puff(petal(x, y + 9, 19, 6.4, -90, 0.75), '#b87a4b', { k: 0.6 }) +
        fill(oval(x - 2, y, 1.4, 3), '#fff', 0.7),
    );
  // The torn edge alternates between y = 10 and 14. Nine pairs give 18 points, and the slice drops
  // the last low one so the strip ends high at 106,10 before the two lower corners close it. The
  // stripes overrun the bag and are held by the clip.
  return (
    puff(bag, c, { k: 1.3 }) +
    clip(
      bag,
      range(5)
        .map((i) => fill(rect(18 + i * 22, 12, 10, 110), '#ffffff', 0.2))
        .join(''),
    ) +
    puff(
      poly(
        range(9)
          .flatMap((i): Pt[] => [
            [22 + i * 10.5, 10],
            [22 + i * 10.5 + 5, 14],
          ])
          .slice(0, 17)
          .concat([
            [107, 30],
            [21, 30],
          ]),
        2,
      ),
      lit(c, 0.4),
    ) +
    line('M30 36H98', deep(c, 0.2), 2, 0.5) +
    puff(oval(64, 70, 32), '#fffaf2', { k: 0.8, rim: deep(c, 0.22) }) +
    (kind
      ? bloom(kind, 64, 70, 24)
      : line('M53 62C53 47 76 47 76 61C76 71 64 70 64 79', '#8a5fe0', 7) +
        fill(oval(64, 90, 4.4), '#8a5fe0')) +
    seed(96, 106, 24) +
    seed(80, 112, -18)
  );
};

/** What grows in a plot: 0 sown, 1 sprout, 2 leaves and bud, 3 in bloom. Drawn on a 150 x 160 field, soil line at y 130. */
export function plant(kind: Flower, stage: 0 | 1 | 2 | 3): string {
  const [, c, ownStem] = FLOWERS[kind],
    mound = puff(curve('40,138 56,124 75,120 94,124 110,138 75,144'), '#a8694a', { k: 0.8 });
  // Here the mound comes first, as the seeds lie on it. In the later stages it comes last, to bury
  // the foot of the stem.
  if (stage === 0)
    return (
      mound +
      [60, 76, 91]
        .map((x, i) =>
          turned(
            [-20, 10, 30][i],
            x,
            126,
            puff(petal(x, 132, 14, 5, -90, 0.7), '#e8b877', { edge: 1.6, k: 0.5 }),
          ),
        )
        .join('')
    );
  if (stage === 1)
    return (
      tube('M75 130Q73 112 75 98', 6, '#63c58b') +
      leaf(75, 102, 36, -150) +
      leaf(75, 102, 36, -30) +
      mound
    );
  const stem =
    tube('M75 132Q70 108 75 76', 7, '#63c58b') + leaf(73, 120, 50, -160) + leaf(76, 118, 50, -18);
  // The bud rises from y = 84 to 34, and the green cup is drawn over its base.
  if (stage === 2)
    return (
      stem +
      leaf(75, 80, 25, -135) +
      leaf(75, 80, 25, -45) +
      puff(petal(75, 84, 50, 18, -90, 0.7), lit(c, 0.1)) +
      puff(curve('58,66 75,76 92,66 88,86 75,92 62,86'), LEAF) +
      mound
    );
  // A bloom with its own stem is centred at 66 with radius 62, so its foot is at 128, inside the
  // mound. The others sit on the shared stem, whose top at 76 is hidden behind the bloom.
  return (
    (ownStem
      ? leaf(73, 126, 48, -160) + leaf(77, 126, 48, -20) + bloom(kind, 75, 66, 62)
      : stem + bloom(kind, 75, 56, kind === 'tulip' ? 46 : 51)) + mound
  );
}
