// Things that shine. Their `glow` stays bright by night; `place.lamp` lights what is near them.

import { TAU, clamp, mix } from '../../doll/base/math.ts';
import { Path } from '../clay/Path.ts';
import type { Mesh } from '../clay/mesh.ts';
import { rgb } from '../clay/mesh.ts';
import { ball, lathe, tube } from '../clay/shapes.ts';

/** A pearl of light in a golden calyx, under a little crown. Its middle is the origin. */
export function lantern(hanging = false): Mesh {
  const [warm, white] = ['#ffdfae', '#fffef6'].map(rgb);
  const pearl = ball(0.078, (n) => mix(warm, white, clamp(0.55 + 0.4 * n[1] - 0.3 * n[0])), 14, 10);
  const calyx = lathe(
    '.083 -.026 gold, .07 -.058 bronze, .034 -.086 gold, .018 -.105, .03 -.118, 0 -.14 bronze',
    20,
    (a) => 1 + 0.06 * Math.cos(a * TAU * 5),
  );
  // Its rim rises and falls in five leaves.
  calyx.each((v) => {
    if (v.p[1] > -0.03) v.p[1] += 0.02 * Math.cos(Math.atan2(v.p[0], v.p[2]) * 5);
  });
  const crown = lathe('0 .128 gold, .018 .118, .012 .102, .046 .08, .066 .056 bronze');
  const m = pearl.glow(1).add(calyx, crown);
  return hanging ? m.add(lathe('.005 .3 gold, .005 .1', 4)) : m;
}

/** Arms of light around a golden heart, 1 in radius; hangs from the ceiling by its upper end. */
export function chandelier(arms = 8): Mesh {
  const m = lathe('.024 1.6 gold, .03 .5, .16 .3, .05 .1, .2 -.15 bronze, 0 -.38 gold', 10);
  const path = new Path([
    [0, -0.1, 0],
    [0, -0.28, 0.45],
    [0, -0.12, 0.85],
    [0, 0.1, 1],
  ]);
  const arm = tube(path, 0.026, { rows: 8, sides: 4, color: 'gold' }).add(
    lathe('.1 .16 gold, .03 .1', 7).move(0, 0, 1),
    ball([0.075, 0.13, 0.075], '#fff6cf', 7, 5).glow(1).move(0, 0.27, 1),
    ball([0.036, 0.07, 0.036], '#e6f0ff', 5, 3).move(0, -0.34, 0.45),
  );
  for (let i = 0; i < arms; i++) m.add(arm.copy().turn(0, (i / arms) * 360));
  return m;
}

/** A red lantern of ribbed silk with a golden tassel, for the new year. It hangs at y = 0. */
export function silkLantern(): Mesh {
  const [lit, deep] = ['#ffa88c', '#e0485c'].map(rgb);
  const silk = lathe('.05 -.06, .1 -.095, .127 -.165, .1 -.235, .05 -.27', 16).paint(({ p, n }) => {
    const rib = Math.abs(Math.cos(Math.atan2(p[0], p[2]) * 4));
    return mix(deep, lit, clamp(0.3 + 0.35 * n[1] - 0.3 * n[0] + 0.35 * rib));
  });
  const caps = '.004 0 gold, .004 -.03, .03 -.032, .055 -.062 bronze';
  const tassel = `.055 -.268 gold, .03 -.295 bronze, .01 -.3 gold, .02 -.32, .012 -.335,
    .026 -.45 #ffd98f`;
  return silk.glow(0.85).add(lathe(caps), lathe(tassel));
}

/** Lanterns along a string. */
export function lanternString(path: Path, count: number, size: number): Mesh {
  const m = tube(path, 0.007, { rows: 24, sides: 3, color: 'gold' });
  for (let i = 0; i < count; i++) {
    m.add(
      silkLantern()
        .size(size)
        .move(...path.at((i + 0.5) / count)),
    );
  }
  return m;
}

/** A flower bell that glows, on a bent stalk, 1 high. It hangs at `BELL`. */
export function bellFlower(): Mesh {
  const stalk = new Path([
    [0, 0, 0],
    [0, 0.8, 0],
    [0.1, 1, 0.03],
    [0.22, 0.92, 0.05],
  ]);
  const bell = lathe(
    '0 .08 #ffd0e4, .04 .066, .06 0 #ff9fc6, .1 -.066 #ffe6f1, .073 -.06 #fff3b8, 0 -.013',
    12,
    (a) => 1 + 0.08 * Math.cos(a * TAU * 5),
  );
  return tube(stalk, (t) => 0.015 - 0.006 * t, { rows: 12, color: '#6cbf94' }).add(
    bell.glow(0.8).move(...BELL),
  );
}
export const BELL: [number, number, number] = [0.22, 0.86, 0.05];
