import { deep, lit, type Color } from '../color.ts';
import {
  blur,
  curve,
  dice,
  f,
  fill,
  group,
  line,
  linear,
  oval,
  petal,
  radial,
  range,
  rect,
  type Pt,
  polar,
} from '../svg.ts';
import { NIGHT, type Theme } from '../tokens.ts';
import { CX, both, layer } from './layer.ts';
import { foliage, meadow, roseDab } from './growing.ts';
import { motes } from './sky.ts';

/** A flowering arch that frames the girl on the terrace. */
const arch = (n: boolean, rx: number, ry: number, y0: number, foot: number) => {
  const g = n ? '#5f8fa8' : '#74c796',
    d = dice(77);
  const pts = range(38).map((i): Pt => {
    const a = ((180 + (i * 180) / 37) * Math.PI) / 180;
    return [CX + rx * Math.cos(a), y0 + ry * Math.sin(a)];
  });
  const post = range(Math.round((foot - y0) / 15)).map((i) => y0 + i * 15),
    vines = [...pts, ...post.map((y): Pt => [CX - rx, y]), ...post.map((y): Pt => [CX + rx, y])];
  return (
    [CX - rx, CX + rx]
      .map((x) => fill(rect(x - 8, y0, 16, foot - y0 + 20, 6), linear(['#fffaf4', '#f3dbe2'], 0)))
      .join('') +
    line(`M${CX - rx} ${y0}A${rx} ${ry} 0 0 1 ${CX + rx} ${y0}`, '#f3dbe2', 15) +
    line(`M${CX - rx} ${y0 - 2}A${rx} ${ry} 0 0 1 ${CX + rx} ${y0 - 2}`, '#fffaf4', 10) +
    vines
      .map(([x, y]) =>
        range(5)
          .map(() =>
            fill(
              petal(x + d(-23, 23), y + d(-20, 20), d(13, 23), d(4, 7), d(360), 0.7),
              d() > 0.5 ? lit(g, d(0.35)) : deep(g, d(0.2)),
            ),
          )
          .join(''),
      )
      .join('') +
    vines
      .filter((_, i) => i % 2 === 0)
      .map(([x, y]) => {
        const s = d(10, 19);
        return roseDab(
          x + d(-15, 15),
          y + d(-14, 14),
          s,
          d.pick(
            n ? ['#d59be8', '#f3b8e0', '#b79bff'] : ['#ff9fbd', '#ffc7d8', '#fff1ee', '#ffb7a8'],
          ),
        );
      })
      .join('')
  );
};

/** The round stand on which the girl is shown; `rx` is its half width. */
export const podium = (
  y: number,
  rx: number,
  stone: Color,
  petals: Color,
  gold: Color,
  under: Color,
) => {
  const k = rx / 262,
    ring = (dy: number, r: number, paint: string) =>
      fill(oval(CX, y + dy * k, r * k, r * k * 0.314), paint);
  return (
    ring(26, 270, under) +
    ring(16, 262, linear([deep(stone, 0.12), deep(stone, 0.22)])) +
    ring(0, 262, linear([lit(stone, 0.6), stone])) +
    line(oval(CX, y, 242 * k, 76 * k), gold, 4 * k) +
    line(oval(CX, y, 228 * k, 71 * k), deep(stone, 0.07), 2) +
    group(
      `translate(${CX} ${y}) scale(${f(k)} ${f(k * 0.31)})`,
      range(12)
        .map((i) =>
          fill(petal(...polar(0, 0, 92, i * 30), 112, 24, i * 30, 0.5), deep(stone, 0.05), 0.8),
        )
        .join('') +
        range(6)
          .map((i) => fill(petal(0, 0, 80, 28, i * 60 + 30, 0.2), petals, 0.9))
          .join('') +
        fill(oval(0, 0, 20), '#ffe6a8'),
    ) +
    fill(
      oval(CX - 60 * k, y - 14 * k, 210 * k, 54 * k),
      radial([
        [0, '#ffffff', 0.6],
        [1, '#ffffff', 0],
      ]),
    )
  );
};

export const terrace = (t: Theme) =>
  layer(() => {
    const n = t === NIGHT,
      g = n ? '#5c86a8' : '#8ed88f',
      stone = n ? '#a99bdc' : '#fff1ea';
    return (
      both(
        [
          [40, 740, 130, 110],
          [150, 764, 78, 66],
        ]
          .map(([x, y, rx, ry], i) =>
            foliage(x, y, rx, ry, n ? '#4f7f9f' : '#6fc98a', 50 + i, {
              n: 230,
              dab: 17,
              blossom: n ? ['#d59be8', '#b79bff'] : ['#ff9fbd', '#ffffff', '#ffd27a'],
              blooms: 22,
            }),
          )
          .join(''),
      ) +
      arch(n, 208, 230, 470, 800) +
      fill(
        curve('-40,806 180,782 384,792 588,782 810,806 810,1300 -40,1300', false, 0.8),
        linear([lit(g, 0.3), g, deep(g, 0.1)]),
      ) +
      meadow(806, 1240, g, 91, 170) +
      both(
        foliage(176, 806, 46, 34, n ? '#4f7f9f' : '#6fc98a', 58, {
          n: 110,
          dab: 13,
          blossom: n ? ['#f3b8e0'] : ['#ff9fbd', '#ffffff'],
          blooms: 14,
        }),
      ) +
      podium(872, 262, stone, n ? '#cdb8ff' : '#ffd0dc', n ? '#ffe0a6' : '#ffc876', deep(g, 0.24))
    );
  });

export const terraceFront = (t: Theme) =>
  layer(
    () =>
      both(
        blur(
          2.2,
          foliage(6, 1236, 150, 92, t === NIGHT ? '#41648f' : '#5fbf82', 64, {
            n: 260,
            dab: 30,
            blossom: t === NIGHT ? ['#d59be8', '#8f9bff'] : ['#ff8fb2', '#ffe08a', '#ffffff'],
            blooms: 18,
          }),
        ),
      ) + motes(5, 26, 300, 1200, '#ffffff', 15),
  );
