/**
 * Hair in three layers: what hangs behind the body, the cap behind the face, the fringe before it.
 * All are drawn around the neck joint; `tails` hang from joints of their own and swing.
 */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { curve, line, oval, poly, puff, strand } from '../../art/kit/svg.ts';

/**
 * Each field is a finished piece of SVG, built by an entry of `HAIR` and handed out by
 * `drawPerson` as a picture of its own. `cap` and `fringe` are used without a check, so a style
 * has to supply both. `mane` and `tail` are spread in only when they hold text, so a style that
 * leaves them out adds no such picture.
 */
export interface Hair {
  /**
   * Buns, knots and side hair belong in this string too, so that they stay behind the face along
   * with the rest of the cap.
   */
  cap: string;
  /**
   * `drawPerson` appends whatever the person wears to this string, so hats and bows are painted
   * over the fringe.
   */
  fringe: string;
  /** Hangs down from the middle of the head, behind everything. */
  mane?: string;
  /** Hangs down from a joint at either side of the head. */
  tail?: string;
}

const soft = { edge: 1.9, k: 0.9 };
/**
 * Pairs of x,y around the neck joint, with y negative upwards. The crown is at -110; the swept and
 * straight fringes rise to about -117 and so cover its upper edge.
 */
const SKULL = '-49,-34 -52,-68 -34,-98 2,-110 38,-100 53,-72 52,-34 40,-10 -36,-10';

/** The light that runs around every head of hair. */
const sheen = (c: Color, d = 'M-40 -78Q-30 -96 -8 -102M2 -104L10 -104') =>
  line(d, lit(c, 0.72), 5, 0.8);
/**
 * One path may hold several strokes, as each M starts a new one, so a single call draws all the
 * furrows of a shape.
 */
const furrows = (c: Color, d: string) => line(d, deep(c, 0.2), 2, 0.65);

/**
 * Every entry joins its parts in painting order: the mass first, then furrows, then sheen, since
 * later SVG lies on top. In `curls` the first eight balls run round the outside from left to right
 * and get an edge of 1.9. The last four fill the forehead with edge 0, so no outlines cut through
 * the cloud. Reordering that list therefore changes which balls are outlined.
 */
const FRINGE = {
  /** Parted on the far side, swept over the forehead. */
  sweep: (c: Color) =>
    puff(
      'M-53 -30C-64 -84 -38 -117 4 -117C44 -117 65 -90 57 -38C52 -48 49 -56 48 -64C42 -57 33 -54 24 -54C29 -59 32 -64 33 -71C18 -56 -6 -50 -25 -54C-30 -42 -42 -33 -53 -30z',
      c,
      soft,
    ) +
    furrows(c, 'M33 -71Q36 -84 28 -97M-25 -54Q-14 -64 -10 -78') +
    sheen(c),
  /** Cut straight, just above the brows. */
  straight: (c: Color) =>
    puff(
      'M-54 -26C-66 -84 -38 -118 4 -118C44 -118 66 -90 58 -30C53 -36 51 -46 51 -56C46 -54 42 -54 37 -56C33 -53 25 -52 19 -55C12 -52 4 -52 -3 -55C-10 -52 -18 -52 -25 -54C-30 -52 -34 -52 -37 -53C-38 -42 -44 -32 -54 -26z',
      c,
      soft,
    ) +
    furrows(
      c,
      'M37 -56Q39 -68 35 -78M19 -55Q20 -70 16 -82M-3 -55Q-4 -68 -3 -80M-25 -54Q-27 -66 -23 -78',
    ) +
    sheen(c),
  /** Tousled tips that point where they like. */
  tufts: (c: Color) =>
    puff(
      poly(
        '-52,-34 -62,-58 -56,-62 -66,-84 -52,-84 -52,-104 -34,-104 -24,-124 -8,-112 10,-126 18,-113 40,-118 42,-102 60,-98 56,-82 66,-70 57,-62 56,-38 48,-62 36,-52 32,-68 16,-50 8,-68 -12,-50 -16,-66 -34,-50 -38,-62',
        6,
      ),
      c,
      soft,
    ) +
    furrows(c, 'M32 -68Q34 -80 30 -90M8 -68Q6 -80 8 -92M-16 -66Q-18 -78 -12 -90') +
    sheen(c, 'M-42 -80Q-34 -94 -16 -99M-6 -102L2 -103'),
  /** A cloud of round curls. */
  curls: (c: Color) =>
    puff(oval(2, -86, 44, 24), c, { edge: 0 }) +
    [
      [-48, -50, 13],
      [-54, -72, 15],
      [-40, -94, 17],
      [-14, -108, 18],
      [14, -110, 17],
      [38, -98, 17],
      [54, -78, 14],
      [54, -56, 11],
      [36, -70, 14],
      [-30, -66, 14],
      [14, -76, 17],
      [-10, -74, 17],
    ]
      .map(
        ([x, y, r], i) =>
          puff(oval(x, y, r), c, { edge: i < 8 ? 1.9 : 0, k: 0.8 }) +
          line(
            `M${x - r * 0.4} ${y + r * 0.3}Q${x} ${y + r * 0.7} ${x + r * 0.5} ${y}`,
            deep(c, 0.18),
            1.8,
            0.6,
          ),
      )
      .join('') +
    sheen(c, 'M-38 -98Q-26 -106 -14 -112'),
};

/**
 * Deepened by 0.12 while locks and fringes use the plain colour, which keeps the back layer apart
 * from the front one. Styles with another silhouette bring their own outline but repeat the same
 * 0.12.
 */
const cap = (c: Color) => puff(curve(SKULL), deep(c, 0.12), soft);
/** A lock before the near ear. */
const lock = (c: Color, tip = -2) =>
  puff(
    strand(
      [
        [-44, -62],
        [-49, -40],
        [-46, -18],
        [-50, tip],
      ],
      [6, 7, 6, 1.4],
    ),
    c,
    { edge: 1.7, k: 0.6 },
  );

/**
 * `drawPerson` looks a builder up by the person's style and calls it with the hair colour, so all
 * builders take just that one argument. The key `tails` is also compared by name there: renaming
 * it would lose the second tail.
 */
export const HAIR = {
  // Five strands make the mane, the outer ones first and the middle one last, so the middle
  // overlaps its neighbours. The factors spread each strand on its way down and shorten the outer
  // ones: x = -34 starts at -27.2 and ends at -39.44, 79.2, while x = 0 ends at 86. Odd strands
  // are 0.04 deeper, so that they can be told apart. The lock goes before the fringe, which then
  // covers its root.
  long: (c: Color): Hair => ({
    cap: cap(c),
    mane: [-34, 36, -18, 20, 0]
      .map((x, i) =>
        puff(
          strand(
            [
              [x * 0.8, 0],
              [x * 1.12, 32],
              [x * 1.2, 62],
              [x * 1.16, 86 - Math.abs(x) * 0.2],
            ],
            [17, 17, 14, 2.4],
          ),
          deep(c, 0.1 + (i % 2) * 0.04),
          soft,
        ),
      )
      .join(''),
    fringe: lock(c, 14) + FRINGE.sweep(c),
  }),
  // One tail is drawn around its own joint at 0, 0, and `drawPerson` returns that same string as
  // both `tailL` and `tailR`. Keep the shape fit for either side.
  tails: (c: Color): Hair => ({
    cap: cap(c),
    tail:
      puff(curve('-6,-4 -17,14 -19,40 -10,62 2,76 10,60 17,38 14,12 6,-4'), c, soft) +
      furrows(c, 'M-6 14Q-9 36 0 60M6 14Q7 30 4 44') +
      line('M-10 18Q-12 30 -9 42', lit(c, 0.72), 4, 0.8),
    fringe: lock(c) + FRINGE.straight(c),
  }),
  // The buns are painted before the cap, so the cap hides where they meet the head. Their furrows
  // are placed from the centre x: at -46 the upper one runs from -55 to -37.
  buns: (c: Color): Hair => ({
    cap:
      [-46, 46]
        .map(
          (x) =>
            puff(oval(x, -110, 20), c, soft) +
            furrows(
              c,
              `M${x - 9} -112Q${x} -122 ${x + 9} -111M${x - 6} -103Q${x} -110 ${x + 7} -103`,
            ),
        )
        .join('') + cap(c),
    fringe: lock(c, -8) + FRINGE.sweep(c),
  }),
  // Has a `tail` like `tails`, but under this key `drawPerson` returns it as `tailL` alone, so
  // there is a single tail.
  pony: (c: Color): Hair => ({
    cap: cap(c),
    tail:
      puff(curve('-5,-4 -16,12 -20,36 -12,56 -16,74 2,66 13,42 12,14 5,-4'), c, soft) +
      furrows(c, 'M-5 12Q-10 34 -4 56') +
      line('M-11 16Q-14 28 -12 38', lit(c, 0.72), 4, 0.8),
    fringe: lock(c, -6) + FRINGE.sweep(c),
  }),
  // This cap ends at -20 where `SKULL` goes down to -10, and no lock is added, so the hair stays
  // short at the ears.
  bowl: (c: Color): Hair => ({
    cap: puff(
      curve('-49,-44 -52,-70 -34,-98 2,-110 38,-100 54,-72 53,-38 40,-20 -38,-20'),
      deep(c, 0.12),
      soft,
    ),
    fringe: FRINGE.straight(c),
  }),
  // The crown stops at -106, below the notches between the upper tips at about -112. Raise it and
  // the darker cap would show between the tufts.
  tufts: (c: Color): Hair => ({
    cap: puff(
      curve('-48,-44 -50,-72 -34,-98 2,-106 38,-98 53,-72 52,-40 38,-22 -36,-22'),
      deep(c, 0.12),
      soft,
    ),
    fringe: FRINGE.tufts(c),
  }),
  /** Swept up into a knot. */
  knot: (c: Color): Hair => ({
    cap:
      puff(oval(-14, -122, 22, 19), c, soft) +
      furrows(c, 'M-26 -124Q-14 -134 -2 -123M-22 -115Q-14 -122 -5 -114') +
      cap(c),
    fringe: FRINGE.sweep(c),
  }),
  /** What is left of it. */
  thin: (c: Color): Hair => ({
    cap: [-46, 48]
      .map((x) => puff(oval(x, -50, 13, 19), c, soft) + puff(oval(x * 1.06, -34, 10, 11), c, soft))
      .join(''),
    fringe: puff(strand('-6,-94 2,-106 14,-104', [4, 4, 1.4]), c, { edge: 1.6, k: 0.5 }),
  }),
  // The cap only has to back the cloud: the highest ball of `FRINGE.curls` reaches -127, well
  // above this crown at -106.
  curls: (c: Color): Hair => ({
    cap: puff(
      curve('-48,-38 -50,-72 -34,-98 2,-106 38,-98 53,-72 52,-38 38,-18 -36,-18'),
      deep(c, 0.12),
      soft,
    ),
    fringe: FRINGE.curls(c),
  }),
};
/**
 * Taken from the keys, so a new entry in `HAIR` can be used in a `Person` at once. Annotating
 * `HAIR` as a record with string keys would widen this to any string and lose the check.
 */
export type HairStyle = keyof typeof HAIR;
