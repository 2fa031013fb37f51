import { deep, lit, type Color } from '../color.ts';
import {
  curve,
  dice,
  fill,
  glint,
  line,
  linear,
  oval,
  petal,
  radial,
  range,
  rect,
} from '../svg.ts';
import { W, layer } from './layer.ts';
import { dabFlower, roseDab } from './growing.ts';
import { beams } from './sky.ts';
import { podium } from './terrace.ts';
import { curtain, swag, boards, windowLight, air, wall } from './room.ts';

export const wardrobeBack = () =>
  layer(() => {
    const floor = 596;
    /* A gilded rail on two posts, with gowns in soft colours. */
    const rail = (x: number, cols: Color[], seed: number) => {
      const d = dice(seed),
        post = (px: number) =>
          fill(rect(px - 5, 316, 10, 320, 5), linear(['#ffe9b4', '#e2a24a'], 0)) +
          fill(oval(px, 312, 10), radial(['#fff6d0', '#f0b454'])) +
          fill(oval(px, 638, 26, 8), '#c98a4a');
      return (
        post(x) +
        post(x + 196) +
        fill(rect(x, 330, 196, 9, 4), linear(['#fff0c4', '#e2a24a'])) +
        cols
          .map((c, i) => {
            const gx = x + 26 + i * 29,
              h = d(170, 226);
            return (
              line(`M${gx} 334q0 8 0 14`, '#e2a24a', 3) +
              fill(
                curve(
                  [
                    [gx - 13, 352],
                    [gx, 346],
                    [gx + 13, 352],
                    [gx + 13, 398],
                    [gx + 25, 346 + h],
                    [gx, 354 + h],
                    [gx - 25, 346 + h],
                    [gx - 13, 398],
                  ],
                  false,
                  0.75,
                ),
                linear(
                  [
                    [0, lit(c, 0.5)],
                    [0.6, c],
                    [1, deep(c, 0.12)],
                  ],
                  20,
                ),
              ) +
              line(
                `M${gx - 4} 400L${gx - 9} ${340 + h}M${gx + 5} 400L${gx + 10} ${340 + h}`,
                deep(c, 0.12),
                2.4,
                0.5,
              ) +
              fill(oval(gx, 398, 12, 3.6), deep(c, 0.14), 0.7) +
              (i % 2 ? fill(glint(gx - 2, 440, 6), '#fff', 0.9) : dabFlower(gx + 4, 376, 6, '#fff'))
            );
          })
          .join('')
      );
    };
    const garland = (x: number, y: number, w: number, drop: number, seed: number) => {
      const d = dice(seed);
      return (
        range(19)
          .map((i) => {
            const t = i / 18,
              px = x + w * t,
              py = y + Math.sin(t * Math.PI) * drop;
            return (
              fill(petal(px, py, 20, 5.5, d(360), 0.7), lit('#86cfa0', d(0.4))) +
              fill(petal(px, py, 18, 5, d(360), 0.7), '#74c796')
            );
          })
          .join('') +
        range(10)
          .map((i) => {
            const t = i / 9;
            return roseDab(
              x + w * t,
              y + Math.sin(t * Math.PI) * drop,
              d(8, 15),
              d.pick(['#ff9fbd', '#ffd0dd', '#fff4ee', '#d3c4fb']),
            );
          })
          .join('')
      );
    };
    return (
      wall('#f1e8ff', '#faf6ff') +
      fill(rect(0, 452, W, 146), linear(['#fffdfb', '#f3eafc'])) +
      fill(rect(0, 446, W, 10, 5), '#ffffff') +
      range(8)
        .map((i) => line(rect(8 + i * 96, 474, 80, 98, 10), '#e2d5f4', 3))
        .join('') +
      windowLight(284, 172, 200, 384) +
      curtain(214, 150, 84, 446, '#d3c4fb') +
      curtain(470, 150, 84, 446, '#d3c4fb') +
      line('M214 420Q256 446 298 424M554 420Q512 446 470 424', '#ffd98f', 8) +
      swag(206, 146, 178, 40, '#bfaaf7') +
      swag(384, 146, 178, 40, '#bfaaf7') +
      fill(rect(196, 134, 376, 15, 7), linear(['#ffe6ad', '#eeb25c'])) +
      garland(206, 150, 178, 34, 5) +
      garland(384, 150, 178, 34, 6) +
      boards(floor, '#f3d3bb') +
      rail(2, ['#c4b2ff', '#ffb0c8', '#fff0c0', '#a9dcff', '#ffc7b4', '#b8ead0'], 3) +
      rail(570, ['#ffb0c8', '#b8ead0', '#fff4f0', '#c4b2ff', '#ffd58a', '#a9dcff'], 6) +
      podium(682, 206, '#fff4f2', '#e3d6ff', '#ffcf86', '#c99a86') +
      beams(250, 180, [58, 70, 82], 760, '#fff8e0', 0.4, 5) +
      air(330, 640, '#8a5cc0', 3)
    );
  });
