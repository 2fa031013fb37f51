// Hair tied up: tails, buns and braids.

import { Path, lerp, profile } from '../base/math.ts';
import { FAIRY, NATURAL } from '../hair/colors.ts';
import { type Style, salon } from '../hair/salon.ts';
import { SIDES, braid, bun, fall, ringlet } from '../hair/strands.ts';
import { frame, fringe } from '../hair/fringe.ts';
import { gather, tail } from '../hair/updo.ts';
import { type Pin, type Wig, pin } from '../hair/wig.ts';

const side = (s: number) => (s > 0 ? 'L' : 'R');
/** A soft symmetrical fringe. */
const softBangs = (w: Wig) =>
  fringe(w, 0, [
    [-40, -48, -36, 17, -6],
    [40, 48, -36, 17, 6],
    [-27, -33, -16, 18, -6],
    [27, 33, -16, 18, 6],
    [-13, -17, -6, 18, -5],
    [13, 17, -6, 18, 5],
    [0, 1, -12, 14, 4],
  ]);

/** Two high tails of springy ringlets, each with a bow. */
const candyTails: Style = (w) => {
  for (const s of SIDES) {
    const knot: Pin = [s * 112, 46, 24];
    const chain = `tail${side(s)}`;
    w.chain(
      chain,
      [
        [s * 110, 24, 44],
        [s * 108, -70, 58],
        [s * 108, -170, 56],
      ],
      0.42,
    );
    gather(w, knot, { half: true });
    for (const [da, out, end, r] of [
      [0, 44, -260, 19],
      [-13, 38, -225, 16],
      [13, 40, -235, 16],
      [3, 60, -205, 15],
    ])
      ringlet(w, {
        at: [s * (111 + da), 30, out],
        end,
        radius: r,
        turns: 3,
        width: 15,
        way: s,
        chain,
        out: 14,
      });
    w.bow([s * 112, 52, 42], 0.07, '#ff8fae');
  }
  frame(w, -120, { width: 12 });
  softBangs(w);
};

/** One full tail, high at the back, that swings with every step. */
const stageTail: Style = (w) => {
  const knot: Pin = [180, 74, 34];
  w.chain(
    'tail',
    [
      [180, 60, 64],
      [180, -40, 84],
      [180, -150, 74],
      [180, -250, 60],
    ],
    0.36,
  );
  gather(w, knot);
  tail(w, knot, { end: -360, out: 46, width: 28, locks: 7, waves: 1.5, curl: 9, chain: 'tail' });
  bun(w, pin([180, 76, 38]), 17, [0, 0.4, -1]);
  frame(w, -170, { width: 14, curl: 9, chain: true });
  fringe(w, 22, [
    [40, 50, -42, 17, 8],
    [28, 36, -24, 18, 8],
    [14, 18, -12, 17, 7],
    [-2, -14, -6, 20, -8],
    [-18, -30, -18, 19, -8],
    [-34, -48, -40, 17, -7],
  ]);
};

/** A dancer's knot with a braid around it and a few strands that got away. */
const dancersKnot: Style = (w) => {
  const knot: Pin = [180, 84, 22];
  gather(w, knot);
  const at = pin([180, 98, 50]);
  bun(w, at, 48, [0, 0.75, -0.66]);
  const ring = Array.from({ length: 17 }, (_, i): [number, number, number] => {
    const a = (i / 16) * Math.PI * 2;
    return [
      at[0] + Math.sin(a) * 0.05,
      at[1] - 0.018 + Math.cos(a) * 0.033,
      at[2] + 0.018 + Math.cos(a) * 0.037,
    ];
  });
  braid(w, new Path(ring), { width: 13, knots: 12, span: [0.3, 0.7] });
  for (const s of SIDES)
    ringlet(w, {
      at: [s * 74, 6, 16],
      end: -120,
      radius: 7,
      turns: 2,
      width: 7,
      way: s,
      root: [
        [s * 62, 84, 4],
        [s * 70, 42, 17],
      ],
    });
  fringe(w, -18, [
    [-40, -54, -52, 14, -9],
    [-28, -42, -30, 14, -9],
    [36, 54, -50, 15, 10],
    [20, 44, -30, 17, 10],
    [2, 30, -14, 17, 9],
    [-12, 12, -6, 13, 7],
  ]);
};

/** Two small buns with ribbons, the rest falls down her back like silk. */
const moonBuns: Style = (w) => {
  w.loose([-150, -105, 105, 150, 180], -330);
  w.mantle({
    from: 92,
    end: -325,
    lift: profile([0, 22, 0.25, 18, 0.36, -4, 0.45, -16, 1, 0]),
    ridges: 9,
    depth: 5,
    points: 14,
  });
  for (const [az, end] of [
    [180, -340],
    [146, -332],
    [-146, -332],
    [114, -322],
    [-114, -322],
  ])
    w.lock({
      pins: fall(az, { end, sway: 2, waves: 1, top: 21, neck: -10, tip: 4 }),
      width: 27,
      thick: 12,
      belly: 0.7,
      blunt: 4,
      rows: 16,
    });
  for (const s of SIDES) {
    const at: Pin = [s * 108, 92, 34];
    bun(w, pin(at), 35, [s * 0.6, 0.8, -0.3]);
    w.bow([s * 96, 74, 42], 0.034, '#ffc9b8');
    w.lock({
      pins: [
        [s * 50, 108, 11],
        [s * 58, 60, 19],
        [s * 62, 4, 18],
        [s * 60, -50, 15],
        [s * 57, -104, 12],
      ],
      width: 16,
      thick: 9,
      belly: 0.6,
      blunt: 5,
      rows: 12,
    });
  }
  const bangs = [-38, -25, -12, 0, 12, 25, 38];
  fringe(
    w,
    0,
    bangs.map((az) => [az, az * 1.1, -6 - Math.abs(az) * 0.4, 17, az * 0.08]),
    { blunt: 3.4, belly: 0.62 },
  );
};

/** A thick braid over one shoulder. */
const forestBraid: Style = (w) => {
  const knot: Pin = [142, -74, 20];
  w.chain(
    'braid',
    [
      [104, -80, 26],
      [80, -140, 34],
      [66, -220, 32],
      [60, -300, 26],
    ],
    0.5,
  );
  gather(w, knot);
  const line = (
    [
      [140, -66, 22],
      [112, -96, 34],
      [80, -140, 38],
      [68, -200, 38],
      [60, -260, 36],
      [57, -312, 34],
    ] as Pin[]
  ).map(pin);
  braid(w, new Path(line), { width: 27, knots: 8, chain: 'braid' });
  frame(w, -104, { width: 12, curl: 10 });
  fringe(w, 8, [
    [44, 56, -58, 15, 9],
    [32, 48, -36, 17, 9],
    [18, 36, -16, 17, 8],
    [-4, -20, -14, 17, -8],
    [-20, -38, -34, 17, -9],
    [-36, -52, -56, 15, -9],
    [6, 12, -2, 13, 5],
  ]);
};

/** Two low braids that peep out from under any hat. */
const winterBraids: Style = (w) => {
  for (const s of SIDES) {
    const chain = `braid${side(s)}`;
    w.chain(
      chain,
      [
        [s * 100, -70, 26],
        [s * 84, -150, 58],
        [s * 76, -230, 72],
      ],
      0.5,
    );
    gather(w, [s * 108, -58, 20], { half: true });
    const line = Array.from({ length: 6 }, (_, i): Pin => [
      s * lerp(108, 74, i / 5),
      lerp(-56, -250, i / 5),
      // They lie on a cape, not below it.
      lerp(24, 74, Math.sin((i / 5) * 1.6)),
    ]);
    braid(w, new Path(line.map(pin)), { width: 21, knots: 7, chain });
    w.bow([s * 76, -242, 90], 0.04, '#e8505f', chain);
  }
  frame(w, -96, { width: 11 });
  softBangs(w);
};

export const recipes = salon({
  hair_candy_tails: [candyTails, NATURAL.honey],
  hair_sunset_tails: [candyTails, FAIRY.sunset],
  hair_stage_tail: [stageTail, FAIRY.sunset],
  hair_rose_tail: [stageTail, FAIRY.rose],
  hair_cocoa_tail: [stageTail, NATURAL.cocoa],
  hair_frost_knot: [dancersKnot, FAIRY.frost],
  hair_cocoa_knot: [dancersKnot, NATURAL.cocoa],
  hair_moon_buns: [moonBuns, NATURAL.ink],
  hair_forest_braid: [forestBraid, NATURAL.copper],
  hair_mint_braid: [forestBraid, FAIRY.mint],
  hair_winter_braids: [winterBraids, NATURAL.chestnut],
});
