import {
  curve,
  dice,
  fill,
  glint,
  line,
  linear,
  oval,
  petal,
  poly,
  radial,
  radialUser,
  range,
  rect,
} from '../svg.ts';
import { W, H, CX, both, layer } from './layer.ts';
import { beams } from './sky.ts';
import { podium } from './terrace.ts';
import { curtain, swag } from './room.ts';

export const stageBack = () =>
  layer(() => {
    const d = dice(44),
      floor = 660,
      edge = 930;
    return (
      fill(
        rect(0, 0, W, H),
        radialUser(
          [
            [0, '#ffc4e2'],
            [0.42, '#b983ea'],
            [1, '#4a2f96'],
          ],
          CX,
          420,
          760,
        ),
      ) +
      range(9)
        .map((i) => fill(oval(CX, 430, 90 + i * 46), '#ffffff', 0.045))
        .join('') +
      range(80)
        .map(() => fill(glint(d(W), d(180, 640), d(3, 12), 0.14), '#fff6d8', d(0.4, 1)))
        .join('') +
      fill(
        poly(
          [
            [70, floor],
            [698, floor],
            [860, edge],
            [-92, edge],
          ],
          0,
        ),
        linear(['#f6c9f0', '#d9a3ee', '#b07be0']),
      ) +
      range(6)
        .map((i) =>
          line(
            `M${70 - i * i * 5} ${floor + 6 + i * i * 9}H${698 + i * i * 5}`,
            '#ffffff',
            2,
            0.28,
          ),
        )
        .join('') +
      podium(768, 214, '#fff0fb', '#ffc7e6', '#ffd27a', '#7f4fb8') +
      beams(130, 130, [66, 56], 760, '#fff3c4', 0.75, 6) +
      beams(638, 130, [114, 124], 760, '#ffd3f0', 0.75, 6) +
      beams(384, 90, [90], 760, '#ffffff', 0.7, 12) +
      fill(rect(-10, edge, W + 20, 24), linear(['#ffe9b0', '#eeae4c'])) +
      fill(rect(-10, edge + 24, W + 20, H), linear(['#c04a90', '#6a2f86'])) +
      range(9)
        .map((i) =>
          fill(
            `M${i * 96 - 48} ${edge + 24}h96q-10 54 -48 54t-48 -54z`,
            linear(['#ff9cc4', '#d9558f']),
          ),
        )
        .join('') +
      range(17)
        .map(
          (i) =>
            fill(
              oval(i * 48, edge + 12, 30),
              radial([
                [0, '#fff3c4', 0.8],
                [1, '#fff3c4', 0],
              ]),
            ) + fill(oval(i * 48, edge + 12, 8), radial(['#ffffff', '#fff0b0', '#ffc94d'])),
        )
        .join('')
    );
  });

export const stageFront = () =>
  layer(
    () =>
      both(
        curtain(-20, 60, 172, 820, '#e8609a') +
          fill(
            curve('-20,510 70,540 160,508 162,540 80,574 -20,546', false, 0.7),
            linear(['#fff0bd', '#eeae4c']),
          ) +
          fill(oval(150, 536, 13), radial(['#fff6d0', '#f0b454'])) +
          fill(petal(150, 544, 58, 12, 90, 0), linear(['#ffe6a4', '#eeae4c'])),
      ) +
      fill(rect(0, 0, W, 130), linear(['#c93f80', '#ef6fa5'])) +
      range(4)
        .map((i) => swag(-10 + i * 197, 124, 197, 60, '#f27aaa'))
        .join('') +
      fill(rect(0, 112, W, 16), linear(['#ffe9b0', '#eeae4c'])) +
      range(5)
        .map(
          (i) =>
            fill(oval(i * 197 - 10, 130, 15), '#ffd36b') +
            fill(petal(i * 197 - 10, 138, 48, 12, 90, 0), '#ffc653'),
        )
        .join(''),
  );
