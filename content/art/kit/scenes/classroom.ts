import { lit } from '../color.ts';
import { dice, faded, fill, heart, line, linear, oval, poly, range, rect, sized } from '../svg.ts';
import { W, layer } from './layer.ts';
import { foliage } from './growing.ts';
import { beams } from './sky.ts';
import { boards, windowLight, air, wall } from './room.ts';

export const classroomBack = () =>
  layer(() => {
    const floor = 900;
    const shelf = (x: number) =>
      fill(rect(x, 470, 150, 430, 10), linear(['#f6cfa2', '#dfa777'])) +
      range(3)
        .map(
          (i) =>
            fill(rect(x + 10, 482 + i * 138, 130, 122, 6), '#b97f58') +
            range(8)
              .map((j) => {
                const d = dice(i * 9 + j + x),
                  h = d(64, 98);
                return fill(
                  rect(x + 15 + j * 15, 604 + i * 138 - h, 13, h, 3),
                  linear(
                    [
                      lit(d.pick(['#ff9dba', '#a9c8ff', '#ffd27a', '#9fe0bd', '#c7b0ff']), 0.2),
                      d.pick(['#ff9dba', '#a9c8ff', '#ffd27a', '#9fe0bd', '#c7b0ff']),
                    ],
                    0,
                  ),
                );
              })
              .join(''),
        )
        .join('');
    const desk = (x: number, y: number, k: number) =>
      sized(
        k,
        x,
        y,
        fill(oval(x, y + 92, 110, 16), '#a86a4a', 0.3) +
          [x - 84, x + 72].map((v) => fill(rect(v, y + 12, 13, 78, 5), '#c98e62')).join('') +
          fill(rect(x - 104, y - 16, 208, 36, 12), '#d99d6c') +
          fill(rect(x - 104, y - 22, 208, 32, 12), linear(['#ffe4bf', '#f7c896'])) +
          fill(rect(x - 62, y - 34, 52, 13, 4), '#ff9dba') +
          fill(rect(x - 58, y - 43, 48, 11, 4), '#a9c8ff') +
          fill(rect(x + 34, y - 48, 22, 28, 7), '#c7b0ff') +
          line(`M${x + 40} ${y - 48}l-4 -20M${x + 48} ${y - 48}l6 -24`, '#ffc64a', 5),
      );
    return (
      wall('#fff0d8', '#fff7e8') +
      windowLight(40, 230, 180, 220, false) +
      windowLight(548, 230, 180, 220, false) +
      fill(rect(196, 470, 376, 250, 18), '#d99d6c') +
      fill(rect(196, 464, 376, 250, 18), linear(['#ffdcae', '#eeb27c'])) +
      fill(rect(214, 482, 340, 214, 10), linear(['#6fb8a0', '#4f9a8a'])) +
      faded(
        0.85,
        line('M250 560q30 -40 60 0t60 0t60 0', '#fff', 4) +
          line(heart(470, 610, 30), '#ffd0de', 4) +
          line(oval(300, 630, 26), '#fff6c4', 4) +
          line('M344 650h70M344 630h40', '#fff', 4),
      ) +
      fill(rect(230, 700, 308, 12, 5), '#ffe9c9') +
      shelf(18) +
      shelf(600) +
      range(11)
        .map((i) => {
          const x = i * 76 + 4,
            y = 150 + Math.sin((i / 10) * Math.PI) * 46;
          return fill(
            poly(
              [
                [x - 24, y],
                [x + 24, y],
                [x, y + 46],
              ],
              4,
            ),
            ['#ff9dba', '#ffd27a', '#9fe0bd', '#a9c8ff', '#c7b0ff'][i % 5],
          );
        })
        .join('') +
      line('M-20 140Q384 252 790 140', '#fff', 5) +
      [
        [93, 452],
        [675, 452],
      ]
        .map(
          ([x, y], i) =>
            foliage(x, y - 14, 52, 26, '#7fd09a', 210 + i, {
              n: 80,
              dab: 12,
              blossom: ['#ff9fbd', '#ffd98a', '#fff'],
              blooms: 12,
            }) +
            fill(
              poly(
                [
                  [x - 40, y - 4],
                  [x + 40, y - 4],
                  [x + 30, y + 24],
                  [x - 30, y + 24],
                ],
                7,
              ),
              linear(['#ffd0b4', '#f0a582']),
            ),
        )
        .join('') +
      fill(rect(0, 886, W, 16, 4), '#fff8ee') +
      boards(floor, '#f1c596') +
      desk(200, 990, 0.9) +
      desk(568, 990, 0.9) +
      desk(110, 1130, 1.25) +
      desk(658, 1130, 1.25) +
      beams(120, 240, [40, 54, 68], 1000, '#fff8e0', 0.4, 6) +
      air(250, 900, '#c8743c', 4)
    );
  });
