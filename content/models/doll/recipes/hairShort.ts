// Short hair: bobs and cheeky cuts.

import { FAIRY, NATURAL } from '../hair/colors.ts';
import { type Style, salon } from '../hair/salon.ts';
import { SIDES } from '../hair/strands.ts';
import { fringe } from '../hair/fringe.ts';
import type { Pin, Wig } from '../hair/wig.ts';

interface Layer {
  end: number;
  full: number;
  flick: number;
  width: number;
  top?: number;
  blunt?: number;
  /** How much longer and shorter than the others some locks are. */
  uneven?: number;
}

/** Locks that run from the crown to `end` and turn in (or out, `flick` > 0) at the tips. */
function layer(w: Wig, azimuths: number[], o: Layer) {
  for (const [i, az] of azimuths.entries()) {
    const top = o.top ?? 18;
    const end = o.end + (o.uneven ?? 0) * (((i * 2) % 3) - 1);
    const turn = Math.sign(az) * (o.flick > 0 ? 5 : -3);
    const pins: Pin[] = [
      [az, 114, top * 0.7],
      [az, 88, top + 3],
      [az, 40, top + 6],
      [az, -16, top + o.full],
      [az, end * 0.62, top + o.full],
      [az + turn * 0.5, end * 0.86, top + o.full * 0.6 + o.flick * 0.3],
      [az + turn, end, top - 6 + o.flick],
    ];
    w.lock({
      pins,
      width: o.width,
      thick: o.width * 0.75,
      belly: 0.6,
      blunt: o.blunt ?? 3,
      rows: 15,
    });
  }
}

const ROUND = [180, 150, -150, 120, -120, 94, -94];
const BETWEEN = [166, -166, 135, -135, 107, -107];

/** Round as an apple, turned in at the cheeks. */
const appleBob: Style = (w) => {
  w.loose([180, 105, -105], -130, 0.72);
  layer(w, ROUND, { end: -136, full: 11, flick: -10, width: 34 });
  layer(w, BETWEEN, { end: -126, full: 17, flick: -6, width: 20, top: 24, blunt: 2 });
  layer(w, [173, -155, 143, -125, 114, -98], {
    end: -88,
    full: 19,
    flick: 2,
    width: 17,
    top: 28,
    blunt: 1.6,
  });
  for (const s of SIDES)
    w.lock({
      pins: [
        [s * 54, 108, 12],
        [s * 64, 62, 20],
        [s * 70, 5, 22],
        [s * 68, -55, 20],
        [s * 62, -102, 15],
        [s * 52, -132, 8],
      ],
      width: 20,
      thick: 11,
      belly: 0.6,
      blunt: 3,
      rows: 15,
    });
  fringe(w, -14, [
    [44, 50, -34, 17, 7],
    [-46, -50, -34, 16, -7],
    [30, 36, -16, 18, 7],
    [-34, -36, -16, 16, -6],
    [14, 21, -8, 19, 7],
    [-24, -22, -8, 15, -5],
    [0, 5, -6, 18, 6],
    [-12, -9, -14, 10, -5],
  ]);
  // One stubborn hair on top.
  w.lock({
    pins: [
      [20, 112, 12],
      [24, 118, 26],
      [60, 118, 40],
      [80, 108, 44],
    ],
    width: 7,
    thick: 4,
    blunt: 1.6,
    cols: 5,
  });
};

/** Tousled by the wind: close at the nape, full above it, and no two tips at the same height. */
const pilotCut: Style = (w) => {
  const tip = { blunt: 1.7, uneven: 13 };
  layer(w, [180, 162, -162, 143, -143, 124, -124], {
    end: -112,
    full: -2,
    flick: -2,
    width: 19,
    ...tip,
  });
  layer(w, [171, -152, 152, -171, 133, -133, 108, -108, 92, -92], {
    end: -78,
    full: 9,
    flick: 8,
    width: 21,
    top: 21,
    ...tip,
  });
  layer(w, [180, -158, 158, 136, -136, 116, -116, 98, -98], {
    end: -38,
    full: 13,
    flick: 13,
    width: 19,
    top: 25,
    ...tip,
  });
  for (const s of SIDES)
    w.lock({
      pins: [
        [s * 50, 108, 12],
        [s * 62, 60, 22],
        [s * 70, 4, 20],
        [s * 70, -40, 17],
        [s * 66, -78, 18],
        [s * 78, -100, 28],
      ],
      width: 15,
      thick: 9,
      blunt: 1.8,
    });
  fringe(w, 26, [
    [44, 54, -30, 15, 8],
    [34, 42, -10, 16, 8],
    [16, 0, 0, 20, -11],
    [2, -16, -6, 21, -12],
    [-14, -34, -16, 19, -11],
    [-32, -50, -34, 16, -9],
    [26, 28, -4, 12, 6],
  ]);
};

export const recipes = salon({
  hair_apple_bob: [appleBob, NATURAL.cocoa],
  hair_honey_bob: [appleBob, NATURAL.honey],
  hair_lilac_bob: [appleBob, FAIRY.lilac],
  hair_pilot_cut: [pilotCut, FAIRY.storm],
  hair_copper_cut: [pilotCut, NATURAL.copper],
});
