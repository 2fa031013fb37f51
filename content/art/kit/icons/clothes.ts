/** Clothes types and dressing-table things, on the 128 grid. */
import { deep, lit, type Color } from '../color.ts';
import {
  clip,
  curve,
  f,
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
  poly,
  puff,
  range,
  rect,
  shine,
  star,
  tube,
  turned,
  type Pt,
} from '../svg.ts';
import { bloom } from './flowers.ts';

/** The house bow; `s` is half its width. */
export const bow = (x: number, y: number, s: number, c: Color = '#ff86ad', tails = false) => {
  // Points are given as shares of `s` from the centre, so the whole bow scales with one number.
  // With x = 64, y = 64 and s = 20, p(-0.98, -0.5) lands at 44.4, 54.
  const p = (u: number, v: number): Pt => [x + u * s, y + v * s];
  // Below s = 26 the factor handed to `puff` shrinks with the bow, and above it stays at 1: s = 13
  // gives 0.5, s = 40 still gives 1.
  const k = Math.min(1, s / 26);
  // Only the left wing is drawn, reaching from the centre to -0.98 s, and the mirror supplies the
  // right one. The crease keeps a width of at least 1.4, a floor that applies to bows with s under
  // 20.
  const wing =
    puff(
      curve(
        [p(0, 0), p(-0.52, -0.52), p(-0.98, -0.5), p(-0.9, 0), p(-0.98, 0.46), p(-0.5, 0.42)],
        false,
        0.95,
      ),
      c,
      { k },
    ) +
    line(
      `M${f(x - s * 0.26)} ${f(y)}Q${f(x - s * 0.5)} ${f(y - s * 0.14)} ${f(x - s * 0.7)} ${f(y - s * 0.12)}`,
      deep(c, 0.22),
      Math.max(1.4, s * 0.07),
      0.8,
    );
  // The tail crosses the centre line to +0.2 s, so that it and its mirrored twin overlap under the
  // knot instead of leaving a gap. It hangs to 1.14 s below the centre, which callers must leave
  // room for.
  const tail = puff(
    poly([p(-0.02, 0.06), p(-0.56, 0.98), p(-0.28, 0.92), p(-0.1, 1.14), p(0.2, 0.1)], s * 0.08),
    deep(c, 0.06),
    { k },
  );
  // SVG paints in string order, so later parts cover earlier ones: tails at the back, then the
  // wings, and the knot last to hide where they meet.
  return (
    (tails ? tail + mirrored(x, tail) : '') +
    wing +
    mirrored(x, wing) +
    puff(oval(x, y, s * 0.23, s * 0.25), lit(c, 0.22), { k: k * 0.7 })
  );
};

/**
 * The mirror axis is fixed at x = 64, the middle of the 128 grid. Pass it drawings in plain grid
 * coordinates.
 */
const both = (draw: string) => draw + mirrored(64, draw);
const lace = (pts: Pt[], r: number, c: Color = '#fff6f2') =>
  pts.map(([x, y]) => puff(oval(x, y, r), c, { k: 0.5, edge: 1.6, rim: '#dba0b6' })).join('');

/** Four long gauzy wings from the point where they are tied on. */
export const fairyWings = (x: number, y: number, k: number) => {
  // Points are offsets from the tying point, multiplied by `k`. The factor for `puff` stops
  // growing at k = 1.6, so very large wings keep 1.76 instead of ever heavier shading.
  const wing = (pts: Pt[], c: Color, a: number) =>
    puff(curve(pts.map(([u, v]): Pt => [x + u * k, y + v * k])), c, {
      k: 1.1 * Math.min(1.6, k),
      paint: linear(
        [
          [0, '#ffffff', 0.95],
          [0.5, lit(c, 0.5), 0.92],
          [1, c, 0.92],
        ],
        a,
      ),
    });
  // A row holds start, control and end point of one quadratic curve, and all rows join into a
  // single path. The letter f is skipped among the names because it would shadow the number
  // formatter called in the same template. The stroke grows with the square root of `k`: 2 at k =
  // 1, but only 3.6 at k = 4.
  const vein = (d: number[][]) =>
    line(
      d
        .map(
          ([a, b, c, e, g, h]) =>
            `M${f(x + a * k)} ${f(y + b * k)}Q${f(x + c * k)} ${f(y + e * k)} ${f(x + g * k)} ${f(y + h * k)}`,
        )
        .join(''),
      '#ffffff',
      1.6 * Math.sqrt(k) + 0.4,
      0.85,
    );
  // The lower wing comes first so the upper one overlaps it, and veins and glint go on top. All
  // offsets have a negative x, which keeps this half left of the axis. For the icon at x = 64 and
  // k = 1 the outermost point is at 4, and its mirror at 124.
  const half =
    wing(
      [
        [-1, 4],
        [-20, 9],
        [-46, 18],
        [-56, 36],
        [-44, 48],
        [-24, 38],
        [-10, 22],
      ],
      '#ffa3d6',
      130,
    ) +
    wing(
      [
        [-2, 2],
        [-10, -20],
        [-32, -46],
        [-54, -54],
        [-60, -36],
        [-46, -12],
        [-24, 4],
      ],
      '#9fb0ff',
      200,
    ) +
    vein([
      [-4, -2, -22, -26, -48, -42],
      [-5, 1, -24, -14, -50, -26],
      [-5, 8, -22, 18, -43, 35],
    ]) +
    fill(glint(x - 40 * k, y - 33 * k, 5 * k), '#fff');
  return half + mirrored(x, half);
};

/** Each piece takes a main colour and a trim, so one cut gives a whole rail of clothes. */
export const CLOTHES: Record<string, (c?: Color, trim?: Color) => string> = {
  // Entries without parameters, like this one, keep their fixed colours even when a caller passes
  // some.
  hair: () => {
    const c = '#c98a63',
      lock = curve('30,50 20,78 10,100 20,116 35,114 42,96 38,72');
    // Order matters here: back hair, face, side locks, then the fringe, which covers the top edge
    // of the face and the roots of the locks. The bow comes last so that no hair runs over it.
    return (
      puff(curve('64,12 100,26 110,62 112,98 92,112 36,112 16,98 18,62 28,26'), deep(c, 0.18), {
        k: 1.3,
      }) +
      puff(curve('64,36 86,46 90,70 82,90 64,100 46,90 38,70 42,46'), '#ffe6d8', {
        k: 0.8,
        rim: '#c77f78',
      }) +
      both(puff(lock, c, { k: 1.1 }) + line('M31 62C31 82 21 94 23 108', deep(c, 0.16), 2.4, 0.7)) +
      puff(
        'M24 74C14 36 36 10 64 10C92 10 114 36 104 74C99 66 96 60 95 52C89 60 81 63 73 63C78 58 80 53 80 48C70 60 54 66 38 62C36 68 30 72 24 74z',
        lit(c, 0.06),
        { k: 1.2 },
      ) +
      line('M80 48C82 40 81 34 77 28M38 62C46 55 50 47 50 39', deep(c, 0.18), 2.4, 0.7) +
      line('M36 38Q46 24 62 22', '#fff1dc', 5, 0.8) +
      line('M70 22.5L77 24.5', '#fff1dc', 5, 0.8) +
      bow(95, 30, 21)
    );
  },
  // `c` colours the cloth in several shades, while `trim` reaches only the bow.
  dress: (c = '#b9a0ff', trim = '#ff86ad') => {
    // The layers run from back to front: sleeves, darker underskirt, lace, overskirt, bodice. The
    // lace must lie between the two skirts so that the upper one hides its top. Its nine dots go
    // from x = 15 to 113 and sag from y = 108 at the sides to 112.5 in the middle, following the
    // hem.
    return (
      both(puff(curve('42,30 26,30 18,44 30,54 44,48'), lit(c, 0.25))) +
      puff(
        curve(
          '48,60 32,84 10,104 20,116 34,111 49,119 64,112 79,119 94,111 108,116 118,104 96,84 80,60',
          false,
          0.9,
        ),
        deep(c, 0.04),
        { k: 1.3 },
      ) +
      lace(
        range(9).map((i): Pt => [15 + i * 12.25, 108 + 4.5 * Math.sin((i / 8) * Math.PI)]),
        6.4,
      ) +
      puff(curve('49,58 36,78 18,97 40,101 64,103 88,101 110,97 92,78 79,58', false, 0.9), c, {
        k: 1.2,
      }) +
      line('M55 70C50 84 44 92 38 98M64 70V100M73 70C78 84 84 92 90 98', deep(c, 0.16), 2.2, 0.7) +
      puff(poly('42,18 52,30 64,34 76,30 86,18 90,40 80,64 48,64 38,40', 8), lit(c, 0.22)) +
      pearl(64, 44, 3.6) +
      bow(64, 64, 20, trim, true)
    );
  },
  gown: (c = '#7f8cf5', trim = '#ffcf5c') => {
    // One outline serves both as the filled skirt and as the clip for what is painted on it, so a
    // new cut needs changing only here.
    const skirt = curve(
      '52,58 44,78 34,100 14,114 34,121 64,118 94,121 114,114 94,100 84,78 76,58',
      false,
      0.9,
    );
    // The light panel runs down to y = 124, past the hem at 121, and relies on the clip to be cut
    // off there. The belt is drawn after skirt and bodice to cover their seam, and the star after
    // the belt.
    return (
      puff(skirt, c, { k: 1.3 }) +
      clip(
        skirt,
        fill(curve('58,58 40,124 70,124 66,58', false, 0.6), lit(c, 0.4), 0.75) +
          line('M76 62C84 84 92 102 106 114M48 84C42 98 34 106 24 113', deep(c, 0.16), 2.2, 0.6) +
          (
            [
              [46, 104, 5],
              [60, 88, 4],
              [86, 106, 6],
              [74, 76, 4],
              [98, 114, 4],
              [30, 113, 4],
              [66, 111, 5],
            ] as const
          )
            .map(([x, y, r]) => fill(glint(x, y, r, 0.2), '#fff6cf'))
            .join(''),
      ) +
      puff(poly('44,30 56,26 64,34 72,26 84,30 80,60 48,60', 6), lit(c, 0.16)) +
      both(puff(curve('46,30 30,28 24,38 34,46 46,42'), lit(c, 0.4), { k: 0.7 })) +
      line('M50 28Q54 14 64 12Q74 14 78 28', trim, 2.6) +
      puff(rect(46, 55, 36, 9, 4.5), trim, { k: 0.6 }) +
      puff(star(64, 59, 10, 5, 0.55, 3), trim, { k: 0.5 }) +
      pearl(64, 36, 3.6)
    );
  },
  // `trim` goes to cuffs, hem and collar. The bow has its own pink and does not follow it.
  coat: (c = '#ff9f8c', trim = '#fff6f0') => {
    const body = curve('42,24 86,24 90,58 110,110 88,118 64,114 40,118 18,110 38,58', false, 0.75);
    // Sleeves come before the body, which covers their inner edges. The nine hem tufts run from x
    // = 20 to 108, dipping from y = 113 to 116.5 in the middle. The buttons are three heights
    // times two columns, at 56 and 72, so they sit evenly about the seam at 64.
    return (
      both(
        puff(curve('42,26 22,34 8,78 24,86 42,56', false, 0.85), deep(c, 0.03)) +
          puff(rect(4, 76, 26, 13, 6.5), trim, { k: 0.6, rim: '#d79ab4' }),
      ) +
      puff(body, c, { k: 1.4 }) +
      line('M64 44V112', deep(c, 0.18), 2.4) +
      range(9)
        .map((i) =>
          puff(oval(20 + i * 11, 113 + 3.5 * Math.sin((i / 8) * Math.PI), 7.4, 6.6), trim, {
            k: 0.5,
            edge: 1.6,
            rim: '#d79ab4',
          }),
        )
        .join('') +
      both(puff(curve('64,48 42,42 34,24 48,14 62,26'), trim, { k: 0.8, rim: '#d79ab4' })) +
      [62, 80, 97].map((y) => [56, 72].map((x) => pearl(x, y, 3.6, '#ffdc8a')).join('')).join('') +
      bow(64, 46, 15, '#ff86ad')
    );
  },
  // `trim` colours just the bow; collar and cuffs stay off-white whatever is passed.
  top: (c = '#8fd0ff', trim = '#ff86ad') => {
    // The collar half starts exactly on the axis at 64,40, so it touches its mirror image there,
    // and the bow at y = 46 covers the join.
    return (
      both(
        puff(curve('40,22 18,30 8,60 28,70 42,54'), lit(c, 0.18)) +
          puff(poly('5,58 32,68 28,80 2,69', 5), '#fff6f2', { rim: '#c98fae' }),
      ) +
      puff(poly('38,18 90,18 94,60 98,112 30,112 34,60', 10), c, { k: 1.3 }) +
      both(puff(curve('64,40 56,16 40,14 38,30 50,44'), '#fff6f2', { rim: '#c98fae' })) +
      [70, 84, 98].map((y) => pearl(64, y, 3.4)).join('') +
      bow(64, 46, 17, trim, true)
    );
  },
  skirt: (c = '#ffa3c0', trim = '#ff6f9c') => {
    const pleat = curve(
      '36,34 22,70 8,98 22,108 36,102 50,111 64,104 78,111 92,102 106,108 120,98 106,70 92,34',
      false,
      0.9,
    );
    // A fold is [top x, bottom x, y], drawn 8 lower than its y, so the first runs from 46,38 to
    // 30,100. The folds start at 38, under the waistband that reaches down to 40, so it must be
    // drawn after them. The white band is wider than the pleats at its height and depends on the
    // clip.
    return (
      puff(pleat, c, { k: 1.4 }) +
      clip(
        pleat,
        [
          [46, 30, 92],
          [58, 54, 102],
          [70, 76, 98],
          [82, 98, 92],
        ]
          .map(([a, b, y]) => line(`M${a} 38L${b} ${y + 8}`, deep(c, 0.16), 2.4, 0.7))
          .join('') + line('M10 86Q64 104 118 86', '#ffffff', 3.5, 0.85),
      ) +
      puff(rect(32, 20, 64, 20, 9), lit(c, 0.35)) +
      bow(86, 32, 18, trim, true)
    );
  },
  sock: () => {
    const c = '#fff4f2';
    // Draws one sock at fixed coordinates and then shifts it as a whole. The outline is written
    // twice, for the shape and for the clip of stripes, heel and toe, so both must change
    // together. The cuff follows the lace to cover its upper half.
    const one = (x: number, y: number, dark: number) =>
      moved(
        x,
        y,
        puff(poly('34,12 66,12 66,66 88,82 86,104 62,106 36,90 33,60', 13), deep(c, dark), {
          k: 1.1,
          rim: '#c983a4',
        }) +
          clip(
            poly('34,12 66,12 66,66 88,82 86,104 62,106 36,90 33,60', 13),
            [34, 48].map((v) => fill(rect(20, v, 60, 6), '#ff9dbd')).join('') +
              fill(oval(90, 96, 16, 20), '#ff9dbd') +
              fill(oval(34, 88, 10, 14), '#ff9dbd'),
          ) +
          lace(
            range(4).map((i): Pt => [36 + i * 9.4, 18]),
            6,
          ) +
          puff(rect(31, 9, 38, 9, 4.5), '#ff9dbd', { k: 0.6 }),
      );
    // The rear sock is drawn first, a little darker, so the front one stands out against it. The
    // bow is placed outside the shift: the front leg spans 34 to 66 before moving by -8, which
    // puts its middle at 42.
    return one(26, 2, 0.05) + one(-8, 10, 0) + bow(42, 42, 14, '#ff6f9c');
  },
  shoe: (c = '#ff7f9f', trim = '#ffd15c') => {
    // The heel goes first to tuck under the shoe, and the pale opening is painted over the upper.
    // The pearl shares the centre of the bow, where its 4.4 radius roughly covers the knot (19 *
    // 0.23 = 4.37).
    return (
      puff(poly('92,62 112,58 110,112 99,112 94,84', 5), deep(c, 0.14)) +
      puff(
        curve(
          '10,96 14,82 36,76 58,64 78,40 98,26 114,34 112,62 96,80 74,98 52,108 20,108',
          false,
          0.9,
        ),
        c,
        { k: 1.4 },
      ) +
      puff(curve('58,68 78,44 98,32 107,37 98,54 80,68 66,76', false, 0.9), '#ffe4e0', {
        k: 0.7,
        edge: 1.6,
        rim: deep(c, 0.3),
      }) +
      line('M12 104Q36 110 56 104Q84 94 104 70', lit(c, 0.6), 2.6, 0.8) +
      shine(28, 87, 9, 3.4, -18) +
      bow(46, 76, 19, trim) +
      pearl(46, 76, 4.4)
    );
  },
  hat: () => {
    const c = '#ffdc8e';
    // The crown outline appears twice, once filled and once as the ribbon's clip, and the two must
    // stay equal. The ribbon is a 17 wide stroke under a 13 wide one set 1 higher, which leaves a
    // dark edge of about 1 above and 3 below. The flowers come last, over the ribbon.
    return (
      puff(curve('6,84 22,70 64,62 106,70 122,84 104,102 64,108 24,102'), c, { k: 1.4 }) +
      line('M16 88Q64 108 112 88', deep(c, 0.14), 2, 0.6) +
      puff(curve('30,78 32,44 46,24 64,20 82,24 96,44 98,78 64,86', false, 0.9), lit(c, 0.15), {
        k: 1.4,
      }) +
      clip(
        curve('30,78 32,44 46,24 64,20 82,24 96,44 98,78 64,86', false, 0.9),
        line('M24 66Q64 80 104 66', '#e85c8d', 17) + line('M24 65Q64 79 104 65', '#ff8fb2', 13),
      ) +
      shine(48, 38, 9, 4, -50) +
      bloom('rose', 92, 68, 18) +
      bloom('daisy', 74, 77, 12)
    );
  },
  earring: () => {
    // The hook is stroked twice along one path: 7 wide in brown, then 3.6 in gold, leaving a 1.7
    // border on either side.
    const one = (x: number, y: number) =>
      moved(
        x,
        y,
        line('M36 34C22 30 22 10 38 10C46 10 48 16 47 22', '#c97a17', 7) +
          line('M36 34C22 30 22 10 38 10C46 10 48 16 47 22', '#ffd970', 3.6) +
          pearl(38, 38, 9) +
          puff(star(38, 58, 11, 5, 0.55, 3), '#ffd054', { k: 0.6 }) +
          puff(petal(38, 66, 40, 14, 90, -0.1), '#ff7fae', { k: 0.9 }) +
          shine(33, 88, 2.6, 7, 8),
      );
    // The right earring is painted first, and the left one hangs 6 lower.
    return one(44, 4) + one(-4, 10);
  },
  necklace: () => {
    const arc = range(15).map((i): Pt => {
      // The angle falls from 200 to about -20 degrees. As y grows downwards, this swings from the
      // upper left through the bottom to the upper right: i = 0 gives about 17,18 and i = 7 about
      // 64,88.
      const a = 200 - i * 15.7;
      return [64 + 50 * Math.cos((a * Math.PI) / 180), 36 + 52 * Math.sin((a * Math.PI) / 180)];
    });
    // Pearls grow from 6 at the ends to 8.2 in the middle. The first heart carries the wide golden
    // edge, and the second covers its inside. The single pearl is last, to hide the joint between
    // chain and heart.
    return (
      arc.map(([x, y], i) => pearl(x, y, 6 + 2.2 * Math.sin((i / 14) * Math.PI))).join('') +
      puff(heart(64, 101, 19), '#ff6f9c', { k: 0.9, rim: '#d78412', edge: 4 }) +
      puff(heart(64, 101, 19), '#ff7aa4') +
      shine(56, 94, 5, 3, -40) +
      pearl(64, 84, 5)
    );
  },
  bracelet: () => {
    // Eighteen beads sit 20 degrees apart on a flattened circle. Sorting by y makes the lower,
    // nearer beads paint over the farther ones.
    const ring = range(18)
      .map((i): Pt => [
        64 + 46 * Math.cos((i * Math.PI) / 9),
        50 + 33 * Math.sin((i * Math.PI) / 9),
      ])
      .sort((a, b) => a[1] - b[1]);
    // The radius grows with y, from 7 at the top (y = 17) to about 9.6 at the bottom (y = 83), for
    // depth. Here `i` is the place after sorting, so the pink beads follow the paint order and not
    // the way round the ring.
    return (
      ring
        .map(([x, y], i) => pearl(x, y, 7 + (y - 17) * 0.04, i % 3 ? '#fff1ec' : '#ffd0de'))
        .join('') +
      line('M40 86V92M64 90V96M88 86V92', '#d98a1e', 3.4) +
      puff(heart(40, 102, 14), '#ff7aa4', { k: 0.7 }) +
      puff(star(64, 109, 15, 5, 0.55, 4), '#ffcf4d', { k: 0.7 }) +
      puff(heart(88, 102, 14), '#a98bff', { k: 0.7 })
    );
  },
  wings: () =>
    fairyWings(64, 66, 1) + puff(heart(64, 67, 12), '#ffcf4d', { k: 0.6 }) + pearl(64, 49, 4),
  bag: (c = '#ff94b4', trim = '#ffd054') => {
    // The handle ends at y = 56, below the bag's upper edge at 48, so the body drawn after it
    // hides the ends.
    return (
      tube('M40 56C38 12 90 12 88 56', 7, '#ffcf58') +
      puff(poly('20,48 108,48 116,110 12,110', 16), c, { k: 1.5 }) +
      puff(curve('20,48 108,48 106,74 84,84 64,87 44,84 22,74', false, 0.6), lit(c, 0.28), {
        k: 1,
      }) +
      range(9)
        .map((i) => line(`M${24 + i * 9} 101h4`, '#fff', 2, 0.8))
        .join('') +
      puff(heart(64, 85, 13), trim, { k: 0.7 }) +
      shine(33, 58, 7, 3, 0)
    );
  },
  // The pieces overlap downwards: the stick ends at 46 behind the collar that starts at 42, and
  // the collar ends at 72 behind the case that starts at 66.
  makeup: () =>
    puff(poly('48,46 48,24 72,8 80,14 80,46', 5), '#ff5f8f', { k: 1.1 }) +
    puff(rect(42, 42, 44, 30, 6), '#ffd768') +
    puff(rect(36, 66, 56, 52, 10), '#8f6ff0', { k: 1.3 }) +
    fill(glint(64, 92, 15), '#ffe7a6') +
    shine(46, 82, 3.4, 11, 0) +
    shine(56, 30, 3, 9, 0),
  // The hole is a pale disc painted on the gold, so what lies behind the icon does not show
  // through. The stone then covers the top of the band.
  ring: () =>
    puff(oval(64, 80, 36, 36), '#ffcf4d') +
    puff(oval(64, 80, 23, 23), '#fff1f0', { k: 0.6, dark: '#f0b3c4' }) +
    puff(poly('42,14 86,14 102,32 64,66 26,32', 6), '#7fc8ff') +
    line('M28 32H100M48 32L64 62L80 32L72 16M48 32L56 16', '#ffffff', 2, 0.75) +
    shine(44, 24, 6, 3, -30) +
    fill(glint(98, 18, 12), '#fff'),
  // The handle starts at y = 82, inside the frame that ends at 93, so no gap opens between them.
  // The rose sits over that joint.
  mirror: () =>
    tube('M64 82V112', 13, '#ffb44d') +
    puff(oval(64, 50, 43), '#ffcf58', { k: 1.2 }) +
    puff(oval(64, 50, 32), '#bfe8ff', {
      k: 0.8,
      rim: '#d98a1e',
      paint: linear(['#f1fbff', '#a6dcff', '#c7c4ff'], 50),
    }) +
    line('M46 58L68 34M58 66L82 40', '#ffffff', 5, 0.85) +
    bloom('rose', 64, 95, 14) +
    pearl(64, 8, 6),
  // The comb is drawn upright and turned as a whole about the centre, so edit its parts in upright
  // coordinates. The teeth start at y = 56 and need the spine drawn after them to hide their tops.
  comb: () =>
    turned(
      -38,
      64,
      64,
      range(9)
        .map((i) =>
          puff(rect(19 + i * 10.2, 56, 6.6, 42, 3.3), lit('#ff9dbd', 0.1), { k: 0.5, edge: 1.8 }),
        )
        .join('') +
        puff(curve('8,60 12,40 38,28 64,26 90,28 116,40 120,60 64,68', false, 0.8), '#ff8fb2', {
          k: 1.2,
        }) +
        bloom('sakura', 64, 47, 14) +
        pearl(32, 48, 4.5) +
        pearl(96, 48, 4.5),
    ),
  // The hook runs down to y = 50 behind the body, whose peak is at 40. The pale triangle is paint
  // and not an opening.
  hanger: () =>
    tube('M64 50V42C64 34 78 36 78 24C78 8 52 8 52 24', 7, '#ffcf58') +
    puff(`${poly('64,40 122,86 114,100 14,100 6,86', 12)}`, '#ff94b4', { k: 1.1 }) +
    puff(poly('64,60 94,84 34,84', 6), '#fff3f1', { k: 0.5, rim: deep('#ff94b4', 0.34) }) +
    bow(64, 44, 18, '#a98bff'),
};
