// The night of lanterns, sister of moon silk: red and gold, pressed folds, narrow sleeves.

import { TAU, type V3, add, lerp } from '../../base/math.ts';
import { Mesh, rgb, run, sheet } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import { carry } from '../../../../clips/heroine/arms.ts';
import type { Recipes } from '../../recipe.ts';
import { flatCollar } from '../../sewing/collar.ts';
import { GOLD, heldThing, pearl, wire } from '../../sewing/jewels.ts';
import { PUMP, type ShoeOptions, shoeNotes, shoes } from '../../sewing/shoes.ts';
import { Tailor } from '../../sewing/tailor.ts';
import { beads, cord } from '../../sewing/trims.ts';
import { hangDown } from './forestThings.ts';
import { type Moon, dress, ribbon } from './moon.ts';
import { earring, pins } from './moonThings.ts';

const RED = '#d9374a';
const lamp = `<g><path d="M0 -10V-7M0 7V10" stroke="${GOLD}" stroke-width="1.6"/><ellipse rx="7" ry="6.4" fill="#ffe9a8"/><path d="M-3 -6Q-5 0 -3 6M3 -6Q5 0 3 6" stroke="${GOLD}" stroke-width="1.2" fill="none"/></g>`;

const LANTERN: Moon = {
  dusk: RED,
  mist: '#fff1dc',
  peach: '#f2634f',
  jade: '#c92f44',
  ribbon: '#ffcf6b',
  skirt: ['#e8505f', '#a8243f'],
  motif: lamp,
  folds: 24,
  sleeve: 0.085,
  jewel: (at) => paperLamp(at, 0.021),
  trim: cloudCollar,
};

/** A round paper lantern with a golden cap. */
function paperLamp(at: V3, size: number): Mesh {
  return new Mesh().add(
    blob(at, [size, size * 0.9, size], 14, 7, rgb('#f2634f')),
    pearl(add(at, [0, size * 0.85, 0]), size * 0.42, GOLD, 0.5),
    pearl(add(at, [0, -size * 0.85, 0]), size * 0.42, GOLD, 0.5),
  );
}

/** A collar like a cloud, and a lucky knot with long tassels over the skirt. */
function cloudCollar(t: Tailor, chest: number): void {
  flatCollar(t, {
    width: 0.046,
    low: 0.03,
    open: 0.06,
    over: 0.0145,
    color: (k) => (k > 0.7 ? rgb(GOLD) : run('#fff1dc', '#ffd9a0')(k)),
    weights: t.loose,
  });
  const knot = t.around(0, chest - 0.004, 0.022);
  const loop = (dx: number, dy: number): V3 => add(knot, [dx * 0.02, dy * 0.02, 0.002]);
  for (const s of [1, -1])
    cord(
      t,
      [loop(0, 0), loop(1.1 * s, 0.8), loop(1.5 * s, 0), loop(1.1 * s, -0.8), loop(0, 0)],
      0.0032,
      GOLD,
      t.trunk,
      16,
    );
  t.add(pearl(loop(0, 0), 0.009, '#7cc7b4'), t.trunk);
  for (const [dx, long] of [
    [0.007, 0.3],
    [-0.007, 0.24],
  ]) {
    const tail = [0, 0.33, 0.66, 1].map((k): V3 => {
      const y = chest - 0.02 - long * k;
      return [dx * (1 + 2 * k), y, t.around(0, Math.max(0.72, y), 0.03 + 0.07 * k)[2]];
    });
    cord(t, tail, 0.0028, GOLD, t.hanging, 10);
    t.add(pearl(add(tail[3], [0, -0.016, 0]), 0.007, RED, 2.6), t.hanging);
  }
}

/** Two little tigers; one of them likes to sleep. */
const tigers = (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = {
    color: '#ffb84f',
    sole: '#fff3e0',
    platform: 0.01,
    open: PUMP,
    toe: '#ffb84f',
  };
  shoes(t, o, (last, sew, s) => {
    for (const a of [0.1, -0.1]) {
      sew(pearl(last.on(0.8, a * 1.25, 0.004), 0.0068, RED));
      sew(pearl(last.on(0.88, a * 0.62, 0.003), 0.0034, '#4a3030', s > 0 ? 1.2 : 0.35));
    }
    sew(pearl(last.on(0.95, 0, 0.003), 0.0036, RED));
    for (const k of [0.84, 0.87])
      sew(
        wire(
          [-0.05, 0, 0.05].map((a) => last.on(k - Math.abs(a) * 0.4, a, 0.002)),
          0.0012,
          '#7a4a2c',
          5,
        ),
      );
  });
  return t.part(id, shoeNotes(t, o), { surface: 'satin', texture: undefined });
};

/** A rabbit of paper with a candle inside, on four small wheels. */
const rabbit = (figure: Figure, id: string) => {
  const paper = (v: number) => run('#fff6d0', '#ffd98a')(v);
  const body = sheet(
    18,
    8,
    (u, v) => {
      const r = 0.036 * Math.sin(Math.PI * v) ** 0.6;
      return {
        p: [
          Math.sin(u * TAU) * r * 0.82,
          -0.082 + 0.9 * Math.cos(u * TAU) * r,
          lerp(-0.052, 0.034, v),
        ],
        color: paper(0.5 + 0.5 * Math.cos(u * TAU * 5)),
      };
    },
    { wrap: true },
  );
  const m = new Mesh().add(body, blob([0, -0.062, 0.046], [0.025, 0.023, 0.023], 12, 8, paper(0)));
  for (const s of [1, -1]) {
    m.add(
      blob([0.01 * s, -0.03, 0.036], [0.0068, 0.023, 0.005], 8, 6, paper(0.2)),
      blob([0.01 * s, -0.03, 0.0405], [0.0036, 0.017, 0.002], 8, 5, rgb('#ff9fa8')),
      pearl([0.0125 * s, -0.058, 0.0665], 0.0038, RED),
    );
    for (const z of [-0.034, 0.022])
      m.add(blob([0.026 * s, -0.116, z], [0.004, 0.012, 0.012], 8, 6, rgb(RED)));
  }
  m.add(
    pearl([0, -0.066, 0.07], 0.003, '#ff8f9f'),
    pearl([0, -0.08, -0.056], 0.011, '#ffffff'),
    wire(
      [
        [0, 0.01, 0],
        [0, -0.02, 0],
        [0, -0.05, 0],
      ],
      0.002,
      GOLD,
      4,
    ),
  );
  return heldThing(figure, id, hangDown(m), carry);
};

/** The same ribbon, strewn with golden beads. */
const goldRibbon = (figure: Figure, id: string) => {
  const part = ribbon(LANTERN)(figure, id);
  const t = new Tailor(figure);
  beads(
    t,
    [-0.06, -0.03, 0, 0.03, 0.06].map((x): V3 => [x, 1.04 + x * x * 9.5, -0.139 + x * x * 6]),
    0.008,
    GOLD,
    () => [['Bip001 Spine1', 1]],
  );
  part.pieces[0].mesh.add(t.mesh);
  return part;
};

export const recipes: Recipes = {
  dress_lantern_silk: dress(LANTERN),
  shoe_lantern_slippers: tigers,
  head_lantern_pins: pins(LANTERN),
  ear_lantern_tassels: earring(LANTERN),
  wing_lantern_ribbon: goldRibbon,
  held_lantern_rabbit: rabbit,
};
