import { deep, lit, mix, type Color } from '../color.ts';
import {
  blur,
  clip,
  curve,
  dice,
  faded,
  fill,
  heart,
  line,
  linear,
  oval,
  picture,
  poly,
  range,
  rect,
  sized,
  type Picture,
} from '../svg.ts';
import { NIGHT, type Theme } from '../tokens.ts';
import { W, CX, layer } from './layer.ts';
import { foliage, dabFlower, tuft, meadow, tree, meadow2 } from './growing.ts';
import { castle } from './sky.ts';

export const gardenFar = (t: Theme) =>
  layer(() => {
    const n = t === NIGHT,
      hill = (c: Color) => (n ? mix(c, '#4a52b4', 0.68) : c);
    return (
      faded(0.95, castle(384, 560, 1.6, n ? '#8f7fd0' : '#e4d6ff')) +
      fill(
        curve('-40,610 120,556 300,584 470,556 640,576 810,536 810,900 -40,900'),
        linear([hill('#cdeedd'), hill('#a9e0c4')]),
      ) +
      [
        [70, 592, 44, 34],
        [170, 580, 36, 28],
        [600, 574, 40, 32],
        [700, 566, 50, 38],
      ]
        .map(([x, y, rx, ry], i) =>
          foliage(x, y, rx, ry, hill('#a3dec0'), 30 + i, {
            n: 70,
            dab: 10,
            blossom: ['#ffc4da', '#ffffff'],
            blooms: 10,
          }),
        )
        .join('') +
      fill(
        curve('-40,660 160,622 384,650 600,620 810,652 810,1300 -40,1300'),
        linear([hill('#b4e8ba'), hill('#8fd7a4')]),
      )
    );
  });

/** A cottage with a petal-shingled roof. */
const cottage = (x: number, y: number, k: number) =>
  sized(
    k,
    x,
    y,
    fill(rect(x - 66, y - 96, 132, 100, 10), linear(['#fffaf0', '#ffe6d2'])) +
      fill(rect(x + 30, y - 190, 24, 60, 5), linear(['#ffd0b0', '#eba98a'], 0)) +
      fill(rect(x + 25, y - 196, 34, 13, 5), '#fff3e6') +
      fill(
        poly(
          [
            [x, y - 200],
            [x + 104, y - 78],
            [x - 104, y - 78],
          ],
          22,
        ),
        '#ef7fa2',
      ) +
      clip(
        poly(
          [
            [x, y - 200],
            [x + 104, y - 78],
            [x - 104, y - 78],
          ],
          22,
        ),
        range(6)
          .map((r) =>
            range(13)
              .map((i) =>
                fill(
                  oval(x - 108 + i * 18 + (r % 2) * 9, y - 186 + r * 21, 10.5, 15),
                  linear([deep('#ff9fbc', 0.08), lit('#ff9fbc', 0.2)]),
                ),
              )
              .join(''),
          )
          .reverse()
          .join('') +
          fill(
            poly(
              [
                [x, y - 200],
                [x + 104, y - 78],
                [x + 30, y - 78],
              ],
              0,
            ),
            '#d9578a',
            0.16,
          ),
      ) +
      fill(`M${x - 20} ${y + 4}v-44a20 20 0 0 1 40 0v44z`, linear(['#c79bf2', '#9f74dc'])) +
      fill(oval(x + 11, y - 22, 3), '#ffe08a') +
      [-46, 46]
        .map(
          (d) =>
            line(oval(x + d, y - 46, 13), '#fff', 6) +
            fill(oval(x + d, y - 46, 13), linear(['#bfe8ff', '#fff2cf'])) +
            line(`M${x + d} ${y - 59}v26M${x + d - 13} ${y - 46}h26`, '#fff', 2.6) +
            range(4)
              .map((i) =>
                dabFlower(x + d - 14 + i * 9, y - 27, 6, ['#ff9fbd', '#ffffff', '#ffd27a'][i % 3]),
              )
              .join(''),
        )
        .join('') +
      line(heart(x, y - 122, 13), '#fff', 5) +
      fill(heart(x, y - 122, 13), '#fff3c9'),
  );

export const gardenBeds = () =>
  layer(() => {
    const g = '#93dc8c',
      y0 = 430;
    const fence = range(17)
      .map((i) => {
        const x = i * 48 - 4;
        return (
          fill(
            `M${x + 6} ${y0 + 14}V${y0 - 56}a15 15 0 0 1 30 0V${y0 + 14}z`,
            linear(['#ffffff', '#ffe3ea']),
          ) + fill(rect(x + 30, y0 - 54, 5, 68), '#f0bccd', 0.5)
        );
      })
      .join('');
    const stones = range(13)
      .map((i) => {
        const d = dice(300 + i),
          t = i / 12,
          y = y0 + 26 + t * t * 730 + t * 60,
          x = CX + Math.sin(i * 1.15) * (8 + 18 * t),
          r = 17 + t * 24;
        return (
          fill(oval(x, y + r * 0.16, r * 1.06, r * 0.46), '#5fae6c', 0.55) +
          fill(
            oval(x, y, r, r * 0.42),
            linear(['#fffaf2', d.pick(['#ffe6d8', '#f3e6ff', '#fff0d0'])]),
          )
        );
      })
      .join('');
    return (
      fill(
        curve('-40,340 150,300 384,330 620,292 810,320 810,600 -40,600'),
        linear(['#c5ecd6', '#a3dfb8']),
      ) +
      tree(668, y0 - 20, 1.18, '#ffb5cf', 70) +
      cottage(196, y0 - 14, 1.12) +
      tree(52, y0 - 24, 0.86, '#9fdcae', 80) +
      range(7)
        .map((i) =>
          foliage(
            16 + i * 124,
            y0 - 40,
            74,
            42,
            ['#7fd08f', '#8fd99a', '#74c98c'][i % 3],
            120 + i,
            {
              n: 120,
              dab: 14,
              blossom: ['#ffb0cb', '#ffffff', '#ffd98a'],
              blooms: 14,
            },
          ),
        )
        .join('') +
      fill(rect(0, y0 - 36, W, 11, 5), '#ffeaf0') +
      fill(rect(0, y0 - 6, W, 11, 5), '#ffeaf0') +
      fence +
      fill(
        curve(
          [
            [-40, y0 + 8],
            [200, y0],
            [560, y0 + 4],
            [810, y0 - 2],
            [810, 1300],
            [-40, 1300],
          ],
          false,
          0.6,
        ),
        linear([lit(g, 0.45), g, deep(g, 0.08)]),
      ) +
      blur(
        16,
        range(5)
          .map((i) =>
            fill(
              oval([90, 690, 300, 560, 120][i], [560, 680, 800, 960, 1080][i], 170, 44),
              '#c9f2a6',
              0.6,
            ),
          )
          .join(''),
      ) +
      stones +
      meadow(y0 + 14, 1250, g, 23, 170)
    );
  });

/** One plot of earth, edged with round stones that grow towards the viewer. */
export const plot = (state: 'ready' | 'dry' | 'locked' = 'ready'): Picture =>
  picture(220, 134, () => {
    const soil = { ready: '#9c5f46', dry: '#cfa07a', locked: '#9fce8c' }[state],
      d = dice(9);
    const stones = range(19)
      .map((i) => {
        const a = ((i * 360) / 19 + 5) * (Math.PI / 180);
        return { x: 110 + 92 * Math.cos(a), y: 66 + 40 * Math.sin(a), i };
      })
      .sort((a, b) => a.y - b.y);
    const stone = ({ x, y, i }: { x: number; y: number; i: number }) => {
      const c = ['#fff6ee', '#ffe6e6', '#efe6ff', '#fff0d6'][i % 4],
        r = 9.5 + ((y - 26) / 80) * 8 + d(1.5);
      return (
        fill(oval(x, y + r * 0.34, r * 1.06, r * 0.8), deep(c, 0.34)) +
        fill(oval(x, y, r, r * 0.78), linear(['#ffffff', c, deep(c, 0.08)]))
      );
    };
    return (
      fill(oval(110, 82, 108, 46), '#2f7a4a', 0.28) +
      stones
        .filter((s) => s.y < 66)
        .map(stone)
        .join('') +
      fill(oval(110, 66, 88, 37), deep(soil, 0.3)) +
      fill(oval(110, 70, 86, 34), linear([deep(soil, 0.12), soil, lit(soil, 0.16)])) +
      (state === 'locked'
        ? meadow2(d)
        : range(4)
            .map(
              (i) =>
                line(
                  `M${46 + i * 5} ${54 + i * 9.5}Q110 ${61 + i * 10.5} ${174 - i * 5} ${54 + i * 9.5}`,
                  deep(soil, 0.22),
                  4,
                  0.55,
                ) +
                line(
                  `M${48 + i * 5} ${57.5 + i * 9.5}Q110 ${64.5 + i * 10.5} ${172 - i * 5} ${57.5 + i * 9.5}`,
                  lit(soil, 0.3),
                  2.2,
                  0.55,
                ),
            )
            .join('') +
          (state === 'dry'
            ? line('M70 66l9 6l-3 7M146 62l-8 8l5 7', deep(soil, 0.3), 2.4, 0.7)
            : range(7)
                .map(() => fill(oval(d(50, 170), d(58, 90), d(1.6, 3)), lit(soil, 0.35), 0.7))
                .join(''))) +
      stones
        .filter((s) => s.y >= 66)
        .map(stone)
        .join('') +
      [
        [16, 98],
        [60, 122],
        [160, 121],
        [206, 96],
      ]
        .map(([x, y]) => tuft(x, y, 20, '#7fcf83', d))
        .join('') +
      dabFlower(36, 114, 6, '#ffb3cd') +
      dabFlower(186, 112, 5.5, '#ffe08a')
    );
  });
