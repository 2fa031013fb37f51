/** The wands by which the heroines are called, each in the spirit of one. They float upright. */
import { TAU, lerp, type V3 } from '../../doll/base/math.ts';
import { Mesh, mixColor, rgb } from '../../doll/base/mesh.ts';
import { blob, tube } from '../../doll/base/shapes.ts';
import { makeBlossom, makeBow } from '../../doll/sewing/bow.ts';
import { GOLD, PEARL, crescent, pearl } from '../../doll/sewing/jewels.ts';
import { heart, lathe, put, ring, star, way } from '../shapes.ts';
import type { Thing } from '../Thing.ts';

const FRONT: V3 = [0, 0, 1];

/**
 * What differs from wand to wand. The shape of the handle, the place of the bow and the scale are
 * the same for all and belong to `handle` and `makeWand`.
 */
interface Wand {
  /** The handle, and the ribbon that is wound around it. */
  handle: [string, string];
  bow: string;
  /** Built around the point on which it sits, about 0.3 metres wide. */
  head: () => Mesh;
}

/**
 * Builds the handle downwards from y 0.06, so the origin lies near its upper end, where head and
 * bow are joined on. The pearl closes it at the bottom.
 */
function handle([main, ribbon]: [string, string]): Mesh {
  const rod = lathe(
    `0 .06 ${GOLD}, .026 .055, .034 .03, .022 .01, .022 .01 ${main}, .017 -.06, .016 -.2, .018 -.26,
     .018 -.26 ${GOLD}, .028 -.27, .028 -.285, .018 -.3, 0 -.31`,
    14,
  );
  // Eight points make one turn, so 33 points wind four times round the rod, from y −0.02 to −0.25,
  // and stop just before the gold at −0.26. Point 8, for example, is back in front at (0, −0.0775,
  // 0.02). `join` puts commas between the numbers, the form that `way` reads; spaces part the
  // points.
  const turns = Array.from({ length: 33 }, (_, i): string => {
    const a = (i / 8) * TAU;
    return [Math.sin(a) * 0.02, lerp(-0.02, -0.25, i / 32), Math.cos(a) * 0.02].join();
  });
  return rod.add(
    tube(way(turns.join(' ')), () => 0.0045, 48, 5, { color: () => rgb(ribbon) }),
    pearl([0, -0.325, 0], 0.02, ribbon),
  );
}

/** A cup of petals that opens upwards. */
const cup = (count: number, length: number, foot: string, tip: string, open: number) =>
  ring(count, () => {
    // The blob reaches a little past both ends of the petal, so `t` below runs from about −0.04 to
    // 1.04.
    const petal = blob([0, length / 2, 0], [length * 0.36, length * 0.54, length * 0.08], 10, 8);
    petal.each((v) => {
      // The height as a share of the length drives the colour and the shape. The width grows from
      // 0.45 at the foot to 1.35 at the tip, and the petal bends outwards with the square of `t`,
      // so the foot stays nearly straight. The colour of the tip is reached at about 0.83.
      const t = v.p[1] / length;
      v.color = mixColor(rgb(foot), rgb(tip), t * 1.2);
      v.p = [v.p[0] * (0.45 + 0.9 * t), v.p[1], v.p[2] + 0.3 * length * t * t];
    });
    // `open` is the tilt in degrees: 8 leaves the petals almost upright, 50 spreads them wide.
    return put(petal, [0, 0, length * 0.08], [open, 0, 0]);
  });

/** Pieces on a circle that faces the viewer. */
const around = (count: number, radius: number, one: (i: number) => Mesh, start = 0) => {
  // The first piece stands at the top and the others follow clockwise. Each is turned by its own
  // angle, so its upper end points away from the middle. With six pieces at radius 0.085, the
  // second sits at (0.074, 0.043), turned by −60 degrees. `start` is in degrees too.
  const all = new Mesh();
  for (let i = 0; i < count; i++) {
    const angle = start + (i / count) * 360;
    const a = (angle * TAU) / 360;
    all.add(put(one(i), [Math.sin(a) * radius, Math.cos(a) * radius, 0], [0, 0, -angle]));
  }
  return all;
};

const WANDS: Record<string, Wand> = {
  wand_petal: {
    handle: ['#fff0f4', '#ff9db9'],
    bow: '#ff86a8',
    // Three cups stand inside each other, and the inner ones are shorter and more closed: 50, 28
    // and 8 degrees. The whole flower is then tipped 48 degrees forward, so that one looks into
    // it.
    head: () =>
      put(
        cup(7, 0.2, '#ff7fa3', '#ffd0dc', 50).add(
          put(cup(6, 0.16, '#ff8fb0', '#ffe6ec', 28), [0, 0.01, 0], [0, 25, 0]),
          put(cup(4, 0.11, '#ff9cb8', '#fff4f2', 8), [0, 0.02, 0]),
          pearl([0, 0.075, 0], 0.03, '#ffe49a'),
        ),
        [0, 0.06, 0.02],
        [48, 0, 0],
      ),
  },
  wand_star: {
    handle: ['#5b4a9e', '#ffd97a'],
    bow: '#8f7bdc',
    head: () =>
      star([0, 0.14, 0], 0.15, GOLD).add(
        star([0, 0.14, 0.042], 0.075, '#fff8dc'),
        star([0.16, 0.26, 0], 0.04, '#c9b4ff'),
        star([-0.17, 0.08, 0], 0.032, '#ffc0d6'),
        pearl([-0.15, 0.25, 0], 0.013, '#a8ecf5'),
      ),
  },
  wand_sea: {
    handle: ['#e8fbf8', '#5fc9d2'],
    bow: '#48b7c6',
    head: () => {
      const rays = [-72, -48, -24, 0, 24, 48, 72].map((a) => {
        // The middle ray is 0.24 long and the outer ones, at 72 degrees, about 0.16, which gives
        // the shell its rounded rim.
        const length = 0.24 - Math.abs(a) * 0.0011;
        const rib = blob([0, length / 2, 0], [0.044, length / 2, 0.035], 8, 7);
        // The ribs are narrowed to 0.35 of their width at the hinge, where they crowd together,
        // and widened to 1.25 at the rim, where they spread.
        rib.each((v) => {
          v.color = mixColor(rgb('#ff9f9a'), rgb('#fff2e2'), (v.p[1] / length) * 1.3);
          v.p[0] *= 0.35 + (v.p[1] / length) * 0.9;
        });
        return put(rib, [0, 0.01, 0], [0, 0, -a]);
      });
      return new Mesh().add(
        ...rays,
        pearl([0, 0.05, 0.06], 0.036, PEARL),
        blob([0, 0.01, 0], [0.07, 0.03, 0.035], 10, 6, rgb('#ff9f9a')),
        around(5, 0.19, () => pearl([0, 0, 0], 0.011, PEARL), 108),
      );
    },
  },
  wand_forest: {
    handle: ['#a5714a', '#7cc77a'],
    bow: '#6fbf6a',
    head: () => {
      const leaf = (side: number) => {
        const m = blob([0, 0.09, 0], [0.045, 0.095, 0.012], 10, 8);
        m.each((v) => {
          const t = v.p[1] / 0.18;
          v.color = mixColor(rgb('#4fa35c'), rgb('#bfe88a'), Math.abs(v.p[0]) * 22);
          v.p[2] += 0.06 * t * t;
        });
        return put(m, [side * 0.02, 0.02, 0], [0, 0, -side * 62]);
      };
      // Only the even rows are waved, by 3 percent; the odd ones stay round, so the cap looks
      // rough.
      const cap = lathe('0 .175 #8a5a36, .05 .165, .088 .13, .094 .1, .08 .09', 16, (a, row) =>
        row % 2 ? 1 : 1 + 0.03 * Math.cos(a * 8),
      );
      // The nut has no top of its own. It is open at height 0.1, and the cap, which reaches down
      // to 0.09 and is wider there, hides the edge.
      const nut = lathe('.08 .1 #f0b45c, .078 .06, .06 .01, .03 -.03, 0 -.05', 16);
      // Nut, cap and stalk are raised together. The leaves and the blossom are added after that,
      // so their places are not shifted by 0.11.
      return put(nut.add(cap, pearl([0, 0.19, 0], 0.016, '#8a5a36')), [0, 0.11, 0]).add(
        leaf(1),
        leaf(-1),
        put(
          makeBlossom({ at: [0, 0, 0], out: FRONT, size: 0.05, color: '#fff6f0' }),
          [0.04, 0.05, 0.06],
        ),
      );
    },
  },
  wand_frost: {
    handle: ['#f2f8ff', '#9cc4f5'],
    bow: '#a9c8ff',
    head: () => {
      // The bar is centred on its origin and 0.085 long to either side. Set on a circle of that
      // same radius, it starts in the middle of the flake and ends at 0.17.
      const arm = () => {
        const bar = blob([0, 0, 0], [0.013, 0.085, 0.013], 6, 5, rgb('#cfe6ff'));
        for (const s of [-1, 1]) {
          bar.add(
            put(
              blob([0, 0, 0], [0.01, 0.038, 0.01], 6, 4, rgb('#e8f4ff')),
              [s * 0.026, 0.026, 0],
              [0, 0, -s * 52],
            ),
          );
        }
        return bar.add(put(star([0, 0, 0], 0.026, '#ffffff', 4, 0.5), [0, 0.09, 0]));
      };
      return put(around(6, 0.085, arm), [0, 0.19, 0]).add(
        star([0, 0.19, 0.01], 0.062, '#ffffff', 6, 0.6),
        pearl([0, 0.19, 0.034], 0.02, '#bcd9ff'),
      );
    },
  },
  wand_candy: {
    handle: ['#fff6f4', '#ff9fc0'],
    bow: '#7fdcc8',
    head: () => {
      // A rolled-up stick of sugar.
      const roll = Array.from({ length: 45 }, (_, i): string => {
        // The spiral makes 2.6 turns while its radius grows by 0.12, so the coils lie about 0.046
        // apart. The stick is 0.054 thick at first and 0.046 at the end, so neighbours touch.
        // Whoever changes the turns or the radius must change the thickness with them.
        const a = (i / 44) * TAU * 2.6;
        const r = lerp(0.01, 0.13, i / 44);
        return [Math.sin(a) * r, Math.cos(a) * r, 0].join();
      });
      // The length is cut into 26 bands, and the remainder by 4 picks the colour. At `t` 1 it
      // gives 26 % 4 = 2, still within the list.
      const sugar = tube(way(roll.join(' ')), (t) => 0.027 - 0.004 * t, 110, 8, {
        out: () => FRONT,
        color: (t) => rgb(['#ff8fb4', '#fff8f4', '#ffd97f', '#fff8f4'][Math.floor(t * 26) % 4]),
      });
      return put(sugar, [0, 0.16, 0]).add(heart([0.13, 0.29, 0.01], 0.034, '#ff7fa8'));
    },
  },
  wand_moon: {
    handle: ['#f6e9d2', '#c9a6e8'],
    bow: '#c49be6',
    head: () =>
      put(crescent([0, 0, 0], FRONT, 0.15, '#ffdf9a'), [0, 0.17, 0], [0, 0, 38]).add(
        pearl([0.05, 0.16, 0.01], 0.03, '#ffd0da', 1.15),
        star([0.05, 0.23, 0], 0.024, '#fff6d8'),
        star([0.15, 0.3, 0], 0.03, '#e2c9ff'),
        // A tassel hangs from its tip.
        tube(way('-.12,.1,0 -.13,.05,0 -.13,0,0'), (t) => 0.004 + 0.014 * t * t, 6, 7, {
          color: () => rgb('#ff9fb0'),
        }),
      ),
  },
  wand_sky: {
    handle: ['#fff4e0', '#f0a35c'],
    bow: '#7fb4f0',
    head: () => {
      const blade = () => {
        const m = blob([0, 0.08, 0], [0.036, 0.085, 0.009], 10, 7);
        // Only the outer end is tinted: the share is 0 at height 0.1 and reaches 1 at 0.15.
        m.each((v) => (v.color = mixColor(rgb('#fff8ee'), rgb('#ff9f7a'), (v.p[1] - 0.1) * 20)));
        // Each blade is twisted 24 degrees about its length, as in a pinwheel. `around` sets the
        // four with radius 0, so they meet at the hub under the pearl.
        return put(m, [0, 0, 0], [0, 24, 0]);
      };
      const puffs: [number, number, number][] = [
        [-0.1, 0.06, 0.055],
        [0.1, 0.055, 0.05],
        [-0.035, 0.045, 0.06],
        [0.04, 0.04, 0.062],
      ];
      const cloud = new Mesh();
      for (const [x, y, r] of puffs)
        cloud.add(blob([x, y, -0.01], [r, r * 0.85, r * 0.8], 10, 7, rgb('#f4f9ff')));
      return cloud.add(
        put(around(4, 0, blade, 20), [0, 0.17, 0.03]),
        pearl([0, 0.17, 0.04], 0.026, GOLD),
      );
    },
  },
  wand_school: {
    handle: ['#ffe08a', '#ff9f9f'],
    bow: '#5f86cf',
    head: () =>
      // A pencil that writes in gold.
      lathe(
        `0 .33 ${GOLD}, .014 .29, .014 .29 #fbe3c4, .048 .2, .048 .2 #ff9db4, .05 .06, .05 .06 ${GOLD},
         .054 .05, .054 .02, .03 0`,
        12,
      ).add(
        put(heart([0, 0, 0], 0.03, '#fff6f4'), [0, 0.13, 0.05]),
        star([0.12, 0.31, 0], 0.034, GOLD),
        star([-0.11, 0.24, 0], 0.025, '#a9d0ff'),
        star([0.1, 0.2, 0], 0.018, '#ffc0d0'),
      ),
  },
  wand_stage: {
    handle: ['#ffffff', '#8f7dff'],
    bow: '#ff7fb2',
    head: () => {
      const ball = blob([0, 0.16, 0], [0.1, 0.1, 0.1], 18, 12);
      // The colours go by the number of the vertex, so the pattern depends on how finely the ball
      // is divided.
      ball.each((v, i) => (v.color = rgb(['#c9bcff', '#ffd0ea', '#bfeaff'][i % 3])));
      return ball.add(
        lathe(`.07 .09 ${GOLD}, .078 .08, .06 .03, .03 0`, 16),
        star([0, 0.16, 0.095], 0.05, GOLD),
        put(star([0, 0, 0], 0.03, '#ff9fc8'), [0.15, 0.24, 0]),
        put(heart([0, 0, 0], 0.026, '#ff8fb8'), [-0.14, 0.23, 0]),
      );
    },
  },
  wand_bloom: {
    handle: ['#dff5d8', '#f7b6cf'],
    bow: '#ffa9c6',
    // The green cup is shorter and opens wider, 34 degrees against 6, so its leaves show outside
    // the petals.
    head: () =>
      cup(5, 0.2, '#f9a8c8', '#fff0f6', 6).add(
        put(cup(5, 0.14, '#8fd39a', '#c9eeb4', 34), [0, -0.005, 0], [0, 36, 0]),
        pearl([0, 0.19, 0], 0.022, '#ffe9a8'),
        put(
          makeBlossom({ at: [0, 0, 0], out: FRONT, size: 0.045, color: '#ffffff' }),
          [0.11, 0.05, 0.04],
        ),
      ),
  },
  wand_snow: {
    handle: ['#ffffff', '#ff9c9c'],
    bow: '#f08080',
    head: () => {
      const snow = rgb('#fbfdff');
      const face = [-1, 1].map((s) => pearl([s * 0.026, 0.205, 0.064], 0.008, '#5a4a66'));
      // The carrot is modelled upright and turned 90 degrees about x. It then points at the
      // viewer, from z 0.066 to 0.116.
      return blob([0, 0.07, 0], [0.094, 0.085, 0.09], 16, 11, snow).add(
        blob([0, 0.19, 0], [0.072, 0.068, 0.07], 16, 11, snow),
        ...face,
        put(lathe('0 .05 #ffa25c, .013 0, 0 0', 8), [0, 0.188, 0.066], [90, 0, 0]),
        lathe(
          '0 .31 #ef7f86, .045 .3, .05 .25, .05 .25 #fff4f2, .062 .245, .062 .225, .05 .22',
          16,
        ),
        pearl([0, 0.32, 0], 0.018, '#ffffff'),
        put(lathe('.06 .02 #ef7f86, .074 .01, .074 -.01, .06 -.02', 16), [0, 0.135, 0]),
        pearl([0, 0.08, 0.088], 0.009, '#ef7f86'),
      );
    },
  },
};

/**
 * The head is lifted by 0.05, so that its origin lies just inside the top of the rod, and the bow
 * covers the joint from the front.
 */
function makeWand({ handle: colors, bow, head }: Wand): Thing {
  const mesh = handle(colors).add(
    put(head(), [0, 0.05, 0]),
    makeBow({ at: [0, 0.025, 0.03], out: FRONT, size: 0.07, color: bow, tails: 1.3 }),
  );
  // The measures above are those before scaling: with 1.3, a head 0.3 wide becomes 0.39.
  return { parts: [{ name: 'wand', size: 1.3, pieces: [{ mesh, surface: 'shiny' }] }] };
}

/**
 * Each call builds a new mesh. That matters because `add` and `each` change the mesh on which they
 * are called.
 */
export const wands = Object.fromEntries(
  Object.entries(WANDS).map(([id, wand]) => [id, () => makeWand(wand)]),
);
