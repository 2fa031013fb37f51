// Long hair worn loose.

import { Path, profile, smooth } from '../base/math.ts';
import { FAIRY, NATURAL } from '../hair/colors.ts';
import { type Style, salon } from '../hair/salon.ts';
import { type Pin, pin } from '../hair/wig.ts';
import { SIDES, braid, fall, ringlet } from '../hair/strands.ts';
import { frame, fringe } from '../hair/fringe.ts';

const BACK = [-150, -105, 105, 150, 180];

/** Long hair follows the skull, comes in at the neck and lies on her back. */
const hug = profile([0, 24, 0.2, 19, 0.32, 2, 0.42, -16, 0.6, -10, 1, 4]);

/** From ear to ear over the top of the head. */
const earToEar = (
  [
    [84, -14, 19],
    [82, 40, 23],
    [76, 84, 27],
    [60, 112, 30],
  ] as Pin[]
).flatMap((p) => [pin(p), pin([-p[0], p[1], p[2]])]);
const overTop = new Path([0, 2, 4, 6, 7, 5, 3, 1].map((i) => earToEar[i]));

/** Soft waves to the waist, a fringe swept to one side, a thin braid like a crown. */
const roseWaves: Style = (w) => {
  w.loose(BACK, -400);
  w.mantle({ from: 84, end: -400, lift: (t) => hug(t) + 8 * Math.sin(t * 9) * t, ridges: 9 });
  [
    [180, -430, 0],
    [146, -415, 0.3],
    [-146, -420, 0.55],
    [112, -370, 0.2],
    [-112, -375, 0.8],
    [163, -350, 0.6],
    [-163, -360, 0.1],
  ].forEach(([az, end, phase]) =>
    w.lock({
      pins: fall(az, { end, phase, sway: 8, waves: 1.7, top: 23, neck: -15, tip: 22 }),
      width: 27,
      thick: 17,
      belly: 0.6,
      blunt: 2.1,
      rows: 24,
    }),
  );
  for (const s of SIDES)
    w.lock({
      pins: fall(s * 74, {
        end: -300,
        phase: s * 0.2,
        sway: 7,
        waves: 1.4,
        top: 20,
        neck: 2,
        tip: 10,
      }),
      width: 17,
      thick: 11,
      belly: 0.5,
      blunt: 2,
      rows: 20,
    });
  braid(w, overTop, { width: 12, knots: 13, span: [0.25, 0.6] });
  frame(w, -120, { width: 11 });
  fringe(w, -26, [
    [-40, -48, -36, 16, -7],
    [-30, -34, -14, 15, -7],
    [46, 52, -40, 18, 8],
    [32, 40, -22, 19, 9],
    [16, 26, -10, 20, 9],
    [0, 12, -2, 20, 8],
    [-14, -3, -2, 18, 6],
    [-22, -18, -8, 12, -4],
  ]);
};

/** Straight to the hips, cut like a princess of old: blunt fringe, cheek-long sides. */
const nightStraight: Style = (w) => {
  w.loose(BACK, -430);
  w.mantle({ from: 80, end: -425, lift: hug, ridges: 11, depth: 5, points: 12 });
  for (const [az, end] of [
    [180, -436],
    [152, -432],
    [-152, -432],
    [124, -426],
    [-124, -426],
    [98, -420],
    [-98, -420],
  ])
    w.lock({
      pins: fall(az, { end, sway: 1.5, waves: 1, top: 22, neck: -10, tip: 6 }),
      width: 27,
      thick: 12,
      belly: 0.7,
      blunt: 4.5,
      rows: 18,
    });
  for (const s of SIDES) {
    w.lock({
      pins: [
        [s * 50, 108, 11],
        [s * 58, 60, 20],
        [s * 64, 4, 20],
        [s * 62, -50, 17],
        [s * 60, -100, 14],
        [s * 60, -122, 14],
      ],
      width: 21,
      thick: 11,
      belly: 0.6,
      blunt: 7,
      rows: 13,
    });
    w.lock({
      pins: fall(s * 80, { end: -330, sway: 2, top: 20, neck: 2, tip: 4 }),
      width: 17,
      thick: 10,
      belly: 0.6,
      blunt: 3,
      rows: 16,
    });
  }
  const bangs = [-42, -31, -20, -10, 0, 10, 20, 31, 42];
  fringe(
    w,
    0,
    bangs.map((az) => [az, az * 1.06, -7 - Math.abs(az) * 0.3, 14, az * 0.03]),
    { blunt: 6, belly: 0.7 },
  );
};

/** A mermaid's curls, parted at the side, wild and very long. */
const seaCurls: Style = (w) => {
  w.loose(BACK, -440);
  w.mantle({
    from: 80,
    end: -385,
    // It falls over the bow of a sash.
    lift: (t) => hug(t) + 4 + 8 * Math.sin(t * 12) * t + 34 * smooth(0.6, 0.95, t),
    ridges: 9,
    depth: 12,
  });
  const curls = [
    [180, -440],
    [158, -405],
    [-158, -415],
    [134, -430],
    [-134, -420],
    [110, -400],
    [-110, -410],
    [88, -350],
    [-88, -340],
  ];
  curls.forEach(([az, end], i) =>
    w.lock({
      pins: fall(az, { end, phase: i * 0.31, sway: 8, waves: 2.3, top: 25, neck: -13, tip: 50 }),
      width: 23,
      thick: 15,
      belly: 0.6,
      blunt: 2.4,
      rows: 30,
    }),
  );
  for (const s of SIDES)
    ringlet(w, {
      at: [s * 70, -30, 22],
      end: -300,
      radius: 13,
      turns: 2.6,
      width: 13,
      way: s,
      root: [
        [s * 56, 114, 8],
        [s * 62, 92, 19],
        [s * 68, 40, 21],
      ],
    });
  fringe(w, 30, [
    [40, 52, -44, 17, 8],
    [50, 58, -60, 14, 6],
    [20, 8, 0, 20, -9],
    [4, -10, -8, 20, -10],
    [-10, -26, -16, 19, -9],
    [-24, -40, -28, 18, -8],
    [-38, -50, -50, 15, -6],
    [30, 40, -16, 12, 6],
  ]);
};

/** Half of it tied up with a ribbon, the rest falls in soft layers. */
const ribbonLayers: Style = (w) => {
  w.loose(BACK, -290);
  w.mantle({ from: 84, end: -285, lift: hug, ridges: 9, depth: 8 });
  [
    [180, -310],
    [150, -300],
    [-150, -300],
    [118, -270],
    [-118, -275],
    [92, -230],
    [-92, -235],
  ].forEach(([az, end], i) =>
    w.lock({
      pins: fall(az, {
        end,
        phase: 0.7 + i * 0.1,
        sway: 7,
        waves: 1.2,
        top: 23,
        neck: -13,
        tip: 26,
      }),
      width: 25,
      thick: 15,
      belly: 0.62,
      blunt: 2.2,
      rows: 18,
    }),
  );
  for (const [az, y] of [
    [62, 78],
    [-62, 78],
    [80, 52],
    [-80, 52],
  ])
    w.lock({
      pins: [
        [az * 0.6, 112, 12],
        [az, y, 28],
        [az * 1.6, y * 0.85, 36],
        [Math.sign(az) * 178, 52, 38],
      ],
      width: 17,
      thick: 11,
      belly: 0.3,
      blunt: 4,
      root: 0.9,
    });
  w.bow([180, 50, 34], 0.07, '#5f7fe0');
  frame(w, -150, { width: 13, chain: true });
  fringe(w, 6, [
    [-40, -48, -38, 16, -7],
    [42, 48, -38, 16, 7],
    [-26, -33, -18, 18, -7],
    [29, 35, -18, 17, 7],
    [-11, -17, -8, 18, -6],
    [17, 21, -8, 17, 6],
    [2, 2, -12, 15, 5],
  ]);
};

export const recipes = salon({
  hair_rose_waves: [roseWaves, FAIRY.rose],
  hair_seven_waves: [roseWaves, FAIRY.seven],
  hair_honey_waves: [roseWaves, NATURAL.honey],
  hair_night_straight: [nightStraight, NATURAL.ink],
  hair_silver_straight: [nightStraight, FAIRY.silver],
  hair_lilac_straight: [nightStraight, FAIRY.lilac],
  hair_sea_curls: [seaCurls, FAIRY.sea],
  hair_copper_curls: [seaCurls, NATURAL.copper],
  hair_ribbon_layers: [ribbonLayers, NATURAL.chestnut],
});
