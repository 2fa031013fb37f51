/** Decorations for the flower festival. Each is put up three times around the dancer, so they are small. */
import { TAU, axisAngle, lerp, rad, type V3 } from '../../doll/base/math.ts';
import { Mesh, mixColor, rgb } from '../../doll/base/mesh.ts';
import { blob, tube } from '../../doll/base/shapes.ts';
import { makeBlossom, makeBow } from '../../doll/sewing/bow.ts';
import { GOLD, crescent, pearl } from '../../doll/sewing/jewels.ts';
import { heart, lathe, put, ring, star, way } from '../shapes.ts';
import type { Thing } from '../Thing.ts';

const FRONT: V3 = [0, 0, 1];
const all = (...meshes: Mesh[]) => new Mesh().add(...meshes);
const many = (count: number, one: (i: number) => Mesh) =>
  all(...Array.from({ length: count }, (_, i) => one(i)));

const ball = (at: V3, size: number, color: string, tall = 1) =>
  blob(at, [size, size * tall, size], 12, 8, rgb(color));
const rod = (path: string, radius: number, color: string, rows = 6) =>
  tube(way(path), () => radius, rows, 8, { color: () => rgb(color) });
const cloud = (at: V3, size: number) =>
  put(
    all(
      ball([0, 0.5, 0], 0.55, '#ffffff'),
      ball([0.5, 0.34, 0.1], 0.42, '#f7f2ff'),
      ball([-0.5, 0.36, 0.06], 0.44, '#fff4fa'),
      ball([0, 0.26, 0.4], 0.36, '#ffffff'),
    ),
    at,
    [0, 0, 0],
    size,
  );
const grass = (radius: number, color = '#a9e6a4') =>
  lathe(
    `0 .03 ${color}, ${radius * 0.7} .026, ${radius} 0 #7fcf90, ${radius * 0.9} -.01`,
    24,
    (a, row) => (row > 1 ? 1 + 0.05 * Math.cos(a * 7) : 1),
  );

/** Striped like a stick of sugar. */
const cane = (path: string, radius: number, colors: string[]) =>
  tube(way(path), () => radius, 34, 8, {
    color: (t, a) => rgb(colors[Math.floor(t * 14 + a) % colors.length]),
  });

const sunflower = (at: V3, size: number) =>
  all(
    makeBlossom({ at, out: FRONT, size, color: '#ffc53a', heart: '#9a5f36', petals: 12 }),
    ball([at[0], at[1], at[2] + size * 0.04], size * 0.38, '#a8693c', 1),
  );

const DECORATIONS: Record<string, () => Mesh> = {
  // A wall of sunflowers.
  decor_1_1: () =>
    all(
      grass(0.3),
      ...[-0.2, -0.1, 0, 0.1, 0.2].map((x, i) => {
        const top = 0.34 + (i % 2) * 0.1;
        return all(
          rod(`${x},0,0 ${x * 1.05},${top / 2},0 ${x * 1.1},${top},0`, 0.011, '#5fbf78'),
          put(
            blob([0.05, 0, 0], [0.052, 0.02, 0.008], 8, 5, rgb('#8fdc94')),
            [x, top * 0.45, 0.01],
            [0, 0, 28],
          ),
          sunflower([x * 1.1, top, 0.02], 0.08),
        );
      }),
    ),
  // Snowflakes to step on.
  decor_1_2: () =>
    all(
      lathe('0 .05 #ffffff, .16 .045, .28 .02, .33 0 #dfeaff, .3 -.01', 26, (a, row) =>
        row > 1 ? 1 + 0.06 * Math.cos(a * 5) : 1,
      ),
      ...[0, 1, 2].map((i) => {
        const flake = many(6, (k) =>
          put(
            blob([0, 0.055, 0], [0.014, 0.058, 0.01], 6, 5, rgb('#a9cdf8')).add(
              put(star([0, 0, 0], 0.026, '#e6f2ff', 4, 0.5), [0, 0.11, 0]),
            ),
            [0, 0, 0],
            [0, 0, k * 60],
          ),
        ).add(star([0, 0, 0.006], 0.045, '#ffffff', 6, 0.6));
        return put(
          flake,
          [[-0.18, 0.02, 0.19][i], [0.17, 0.26, 0.14][i], [0.04, -0.08, 0.02][i]],
          [0, 0, i * 17],
          [0.9, 1.25, 0.75][i],
        );
      }),
    ),
  // Waves that roll in as steps.
  decor_1_3: () =>
    many(3, (i) => {
      const [y, z, size] = [0.05 + i * 0.09, 0.13 - i * 0.13, 1 - i * 0.12];
      const curl = tube(
        way('-.3,0,0 -.15,.05,.02 0,.02,0 .15,.05,.02 .3,0,0'),
        (t) => 0.075 * Math.sin(Math.PI * t) ** 0.4,
        20,
        12,
        {
          color: (_, a) =>
            mixColor(
              rgb('#ffffff'),
              rgb(['#8fdcf0', '#6fc3ee', '#5fa9e8'][i]),
              Math.abs(a - 0.5) * 3.4 - 0.2,
            ),
        },
      );
      return put(curl, [0, y, z], [0, 0, 0], size);
    }).add(pearl([0.2, 0.14, 0.22], 0.026, '#fff6f0'), star([-0.2, 0.14, 0.2], 0.04, '#ffb27a')),
  // Mushrooms in a ring.
  decor_1_4: () =>
    all(
      grass(0.3),
      ring(6, (i) => {
        const size = 0.8 + (i % 3) * 0.22;
        const color = ['#ff7f92', '#ffb765', '#c39bf0'][i % 3];
        const cap = lathe(
          `0 .17 ${color}, .05 .16, .085 .12, .09 .1, .09 .1 #fff3e6, .03 .095, .024 .09, .022 0, 0 0`,
          16,
        );
        const dots = ring(4, () => put(ball([0, 0, 0], 0.012, '#ffffff'), [0, 0.145, 0.062]), 30);
        return put(cap.add(dots), [0, 0, 0.21], [0, 0, i % 2 ? 5 : -4], size);
      }),
    ),
  // A fence of sugar canes with hearts.
  decor_1_5: () =>
    all(
      ...[-0.26, -0.09, 0.09, 0.26].map((x, i) => {
        const turn = i % 2 ? 1 : -1;
        return cane(
          `${x},0,0 ${x},.2,0 ${x},.32,0 ${x + turn * 0.035},.38,0 ${x + turn * 0.08},.34,0`,
          0.016,
          ['#ff7fa0', '#fffaf6'],
        );
      }),
      cane('-.32,.14,0 0,.12,0 .32,.14,0', 0.013, ['#8fdcc4', '#fffaf6']),
      heart([0, 0.27, 0.01], 0.062, '#ff6f95'),
      makeBow({ at: [0, 0.19, 0.02], out: FRONT, size: 0.05, color: '#ffd06a' }),
    ),
  // A carpet on which stars have landed.
  decor_1_6: () =>
    all(
      lathe(
        '0 .018 #8f7bdc, .2 .018, .2 .018 #ffe08a, .23 .018, .23 .018 #6a5ac0, .31 .014, .32 0',
        32,
        (a, row) => (row > 4 ? 1 + 0.04 * Math.cos(a * 12) : 1),
      ),
      ring(5, (i) =>
        put(
          star([0, 0, 0], 0.05, i % 2 ? '#fff3c0' : GOLD),
          [0, 0.06 + (i % 2) * 0.03, 0.2],
          [-16, 0, i * 9],
        ),
      ),
      star([0, 0.14, 0], 0.1, GOLD),
    ),

  decor_2_1: () =>
    all(
      ...['#ff8fa8', '#ffb765', '#ffe06b', '#8fe0a6', '#8fc8ff', '#c3a6ff'].map((color, i) => {
        const r = 0.3 - i * 0.03;
        const arc = Array.from({ length: 13 }, (_, k) => {
          const a = (k / 12) * Math.PI;
          return [-Math.cos(a) * r, 0.05 + Math.sin(a) * r * 1.1, 0].join();
        });
        return tube(way(arc.join(' ')), () => 0.017, 26, 8, { color: () => rgb(color) });
      }),
      cloud([-0.24, 0, 0.02], 0.12),
      cloud([0.24, 0, 0.02], 0.12),
    ),
  decor_2_2: () =>
    all(
      put(crescent([0, 0, 0], FRONT, 0.17, '#ffdf8f'), [0, 0.26, 0], [0, 0, 30]),
      cloud([-0.06, 0, 0.03], 0.14),
      cloud([0.14, 0, 0], 0.1),
      star([0.05, 0.3, 0], 0.036, '#fff3c4'),
      star([0.16, 0.42, 0], 0.026, '#ffd6ea'),
      star([-0.2, 0.4, 0], 0.024, '#cfe4ff'),
    ),
  // Three horses under a striped roof.
  decor_2_3: () => {
    const horse = (color: string) =>
      all(
        blob([0, 0.12, 0], [0.028, 0.026, 0.052], 10, 7, rgb('#fffaf6')),
        blob([0, 0.165, 0.05], [0.017, 0.034, 0.02], 8, 6, rgb('#fffaf6')),
        blob([0, 0.185, 0.068], [0.014, 0.014, 0.026], 8, 6, rgb('#fffaf6')),
        blob([0, 0.185, 0.036], [0.008, 0.034, 0.014], 7, 5, rgb(color)),
        blob([0, 0.125, -0.056], [0.009, 0.028, 0.012], 7, 5, rgb(color)),
        blob([0, 0.142, 0], [0.03, 0.012, 0.024], 8, 5, rgb(color)),
        ...[
          [-0.016, 0.03],
          [0.016, 0.03],
          [-0.016, -0.03],
          [0.016, -0.03],
        ].map(([x, z]) =>
          rod(`${x},.11,${z} ${x},.08,${z * 1.2} ${x},.055,${z * 1.1}`, 0.0065, '#fff1ea', 4),
        ),
        rod('0,.02,0 0,.15,0 0,.32,0', 0.005, GOLD, 4),
      );
    return all(
      lathe(`0 .03 #fff6f0, .2 .03, .2 .03 ${GOLD}, .215 .025, .215 0, 0 0`, 28),
      rod('0,.02,0 0,.2,0 0,.34,0', 0.022, '#ffd9e6'),
      lathe(
        `0 .47 ${GOLD}, .012 .46, .012 .455 #ff8fb0, .1 .4, .21 .335, .215 .315 #fff6f0, .2 .318`,
        24,
        (a, row) => (row > 3 ? 1 + 0.02 * Math.cos(a * 12) : 1),
      ).each((v) => {
        if (
          v.p[1] > 0.32 &&
          v.p[1] < 0.455 &&
          Math.floor(((Math.atan2(v.p[0], v.p[2]) / TAU + 1) * 12 + 0.5) % 2)
        )
          v.color = rgb('#fff6f0');
      }),
      ring(
        3,
        (i) => put(horse(['#ff8fb0', '#8fc0ff', '#ffcf6a'][i]), [0, 0.012 * i, 0.14], [0, 90, 0]),
        20,
      ),
      star([0, 0.49, 0], 0.03, GOLD),
    );
  },
  decor_2_4: () => {
    const R = 0.19;
    const hub: V3 = [0, 0.27, 0];
    const circle = (r: number, z: number) =>
      Array.from({ length: 17 }, (_, i) =>
        [Math.sin((i / 16) * TAU) * r, hub[1] + Math.cos((i / 16) * TAU) * r, z].join(),
      ).join(' ');
    return all(
      ...[-0.03, 0.03].map((z) =>
        tube(way(circle(R, z)), () => 0.008, 40, 6, { color: () => rgb('#ff9dba') }),
      ),
      ...[-0.1, 0.1].map((x) =>
        rod(`${x * 1.3},0,.05 ${x * 0.6},.14,.05 0,.27,.05`, 0.011, '#c9b4ff'),
      ),
      ...[-0.1, 0.1].map((x) =>
        rod(`${x * 1.3},0,-.05 ${x * 0.6},.14,-.05 0,.27,-.05`, 0.011, '#c9b4ff'),
      ),
      many(8, (i) => {
        const a = (i / 8) * TAU;
        const [x, y] = [Math.sin(a) * R, hub[1] + Math.cos(a) * R];
        const color = ['#ff8fa8', '#ffcf6a', '#8fe0c0', '#8fc8ff'][i % 4];
        return all(
          rod(`0,${hub[1]},0 ${x / 2},${(hub[1] + y) / 2},0 ${x},${y},0`, 0.0045, '#fff0f4', 3),
          put(
            lathe(
              `0 .005 ${color}, .024 -.002, .03 -.012, .03 -.012 #fffaf6, .028 -.026, .028 -.026 ${color}, .024 -.046, 0 -.05`,
              12,
            ),
            [x, y, 0],
          ),
        );
      }),
      star([0, hub[1], 0.05], 0.04, GOLD),
    );
  },
  decor_2_5: () => {
    const tower = (x: number, z: number, h: number, r: number, roof: string) =>
      put(
        lathe(
          `0 ${h + r * 3.2} ${GOLD}, .006 ${h + r * 3}, .006 ${h + r * 3} ${roof}, ${r * 0.6} ${h + r * 1.1}, ${r * 1.35} ${h}, ${r * 1.35} ${h} #ffeef4, ${r} ${h - 0.01}, ${r} 0, 0 0`,
          16,
        ),
        [x, 0, z],
      ).add(put(heart([0, 0, 0], r * 0.32, '#ffb3cb'), [x, h * 0.66, z + r]));
    return all(
      grass(0.3, '#ffe3ee'),
      // A girl who dances before the castle must not seem to wear a roof.
      tower(0, -0.03, 0.16, 0.06, '#a996f5'),
      tower(-0.15, 0, 0.26, 0.055, '#ff8fb4'),
      tower(0.15, 0, 0.26, 0.055, '#ff8fb4'),
      tower(-0.24, 0.03, 0.12, 0.036, '#8fc8ff'),
      tower(0.24, 0.03, 0.12, 0.036, '#8fc8ff'),
      put(
        lathe('.05 .13 #fff3f7, .052 .12, .05 0, 0 0', 12),
        [0, 0, 0.05],
        [0, 0, 0],
        [1.3, 1, 0.7],
      ),
      put(
        lathe('0 .085 #b57a9a, .026 .07, .03 .05, .03 0, 0 0', 12),
        [0, 0, 0.078],
        [0, 0, 0],
        [1, 1, 0.4],
      ),
    );
  },
  // Fireflies live in this tree, and lights have been hung up for them.
  decor_2_6: () =>
    all(
      grass(0.22),
      tube(way('0,0,0 .012,.12,0 -.006,.26,0'), (t) => lerp(0.03, 0.016, t), 6, 9, {
        color: () => rgb('#b98a68'),
      }),
      ...(
        [
          [0, 0.38, 0, 0.13],
          [-0.11, 0.31, 0.02, 0.09],
          [0.11, 0.32, 0.02, 0.095],
          [0.02, 0.31, 0.09, 0.085],
        ] as const
      ).map(([x, y, z, r]) =>
        blob([x, y, z], [r, r * 0.86, r], 14, 9).each(
          (v) => (v.color = mixColor(rgb('#4fa98a'), rgb('#b3efb8'), (v.p[1] - y) / r / 2 + 0.5)),
        ),
      ),
      many(11, (i) => {
        const a = i * 2.4;
        return pearl(
          [
            Math.sin(a) * (0.13 + (i % 3) * 0.02),
            0.24 + i * 0.02,
            Math.abs(Math.cos(a)) * 0.12 + 0.04,
          ],
          0.014,
          i % 3 ? '#fff3a8' : '#ffd9f0',
        );
      }),
    ),
};

/** The game lets everything with `_h` in its name breathe along z, so that part lies on its back. */
const breathing = (mesh: Mesh): Thing => ({
  parts: [
    {
      name: 'standing',
      turn: axisAngle([1, 0, 0], rad(-90)),
      children: [
        { name: 'decor_h', pieces: [{ mesh: put(mesh, [0, 0, 0], [90, 0, 0]), surface: 'satin' }] },
      ],
    },
  ],
});

export const festival = Object.fromEntries(
  Object.entries(DECORATIONS).map(([id, build]) => [id, () => breathing(build())]),
);
