/** The crystal ball of the magic lessons: a little sky under glass that turns and breathes. */
import { TAU, axisAngle, lerp, type V3 } from '../../doll/base/math.ts';
import { Mesh, mixColor, rgb } from '../../doll/base/mesh.ts';
import { blob, tube } from '../../doll/base/shapes.ts';
import { GOLD, crescent, pearl } from '../../doll/sewing/jewels.ts';
import { put, ring, star, way } from '../shapes.ts';
import type { Thing, Track } from '../Thing.ts';

const RADIUS = 0.15;

export function crystalBall(): Thing {
  const glass = blob([0, 0, 0], [RADIUS, RADIUS, RADIUS], 24, 16);
  glass.each((v) => {
    v.color = mixColor(rgb('#bfe2ff'), rgb('#ffd9f0'), v.p[1] / RADIUS / 2 + 0.5);
    v.light = 0.34;
  });
  glass.add(
    put(blob([0, 0, 0], [0.036, 0.017, 0.004], 10, 6), [-0.062, 0.085, 0.105], [-38, -30, 34]).each(
      (v) => (v.light = 0.9),
    ),
  );

  const cloud = (at: V3, size: number, color: string) =>
    blob(at, [size, size * 0.8, size], 10, 7, rgb(color));
  const sky = new Mesh().add(
    ring(6, (i) =>
      cloud([0, -0.075 + (i % 2) * 0.014, 0.07], 0.036, ['#ffc9e2', '#d9c6ff'][i % 2]),
    ),
    cloud([0, -0.06, 0], 0.062, '#fff0f7'),
    put(crescent([0, 0, 0], [0, 0, 1], 0.052, '#ffe29a'), [0, 0.028, 0], [0, 0, 34]),
    ring(5, (i) => star([0, 0.015 + 0.05 * Math.sin(i * 2.4), 0.086], 0.014, '#fff3c0'), 20),
  );

  const vine = Array.from({ length: 25 }, (_, i): string => {
    const a = (i / 24) * TAU;
    return [Math.sin(a) * 0.105, -0.115 + 0.012 * Math.cos(a * 6), Math.cos(a) * 0.105].join();
  });
  const cradle = tube(way(vine.join(' ')), () => 0.011, 48, 6, { color: () => rgb(GOLD) }).add(
    ring(6, (i) =>
      put(
        i % 2 ? pearl([0, 0, 0], 0.017, '#fff6f2') : star([0, 0, 0], 0.026, '#ffd97a'),
        [0, -0.115, 0.118],
      ),
    ),
  );

  const times = Array.from({ length: 9 }, (_, i) => i * 0.75);
  const turn = (node: string, rounds: number): Track => ({
    node,
    path: 'rotation',
    times,
    values: times.flatMap((_, i) => axisAngle([0, 1, 0], (i / 8) * TAU * rounds)),
  });
  const hover = times.flatMap((_, i) => [
    0,
    lerp(-0.012, 0.012, (1 - Math.cos((i / 4) * TAU)) / 2),
    0,
  ]);
  return {
    parts: [
      {
        name: 'ball',
        children: [
          { name: 'sky', pieces: [{ mesh: sky, surface: 'satin' }] },
          { name: 'glass', pieces: [{ mesh: glass, surface: 'glass' }] },
          { name: 'cradle', pieces: [{ mesh: cradle, surface: 'shiny' }] },
        ],
      },
    ],
    clips: {
      e_zhanbuqiu: {
        loop: true,
        tracks: [
          { node: 'ball', path: 'translation', times, values: hover },
          turn('sky', 1),
          turn('cradle', -1),
        ],
      },
    },
  };
}
