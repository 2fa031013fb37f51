/** What all rooms have: walls, floors, curtains, and the light that falls in. */
import { deep, lit, type Color } from '../color.ts';
import { blur, clip, f, fill, line, linear, poly, radialUser, range, rect } from '../svg.ts';
import { W, H, CX } from './layer.ts';
import { cloud, motes } from './sky.ts';
import { foliage } from './growing.ts';

export const curtain = (x: number, y: number, w: number, h: number, c: Color) => {
  const n = 6;
  return range(n)
    .map((i) => {
      const fx = x + (i * w) / n,
        fw = w / n;
      return fill(
        `M${f(fx)} ${y}h${f(fw + 1)}V${f(y + h + (i % 2 ? 8 : 0))}q${f(-fw / 2)} 10 ${f(-fw - 1)} 0z`,
        linear(
          [
            [0, deep(c, 0.16)],
            [0.28, lit(c, 0.34)],
            [0.6, c],
            [1, deep(c, 0.2)],
          ],
          0,
        ),
      );
    })
    .join('');
};

export const swag = (x: number, y: number, w: number, drop: number, c: Color) =>
  range(3)
    .map((i) =>
      fill(
        `M${x} ${y}Q${x + w / 2} ${y + drop * 2 - i * 24} ${x + w} ${y}z`,
        linear([lit(c, 0.1 + i * 0.14), deep(c, 0.14 - i * 0.05)]),
      ),
    )
    .join('') + line(`M${x} ${y}Q${x + w / 2} ${y + drop * 2} ${x + w} ${y}`, '#ffd98f', 4);

export const boards = (y: number, c: Color) =>
  fill(rect(0, y, W, H - y), linear([lit(c, 0.35), c, deep(c, 0.08)])) +
  range(15)
    .map((i) =>
      line(`M${f(CX + (i - 7) * 62)} ${y}L${f(CX + (i - 7) * 128)} ${H}`, deep(c, 0.14), 2.4, 0.6),
    )
    .join('') +
  fill(
    rect(0, y, W, 26),
    linear([
      [0, deep(c, 0.3), 0.4],
      [1, deep(c, 0.3), 0],
    ]),
  );

export const windowLight = (x: number, y: number, w: number, h: number, arched = true) => {
  const r = w / 2,
    frame = arched
      ? `M${x} ${y + h}V${y + r}a${r} ${r} 0 0 1 ${w} 0V${y + h}z`
      : rect(x, y, w, h, 14);
  return (
    line(frame, '#f3d3dc', 22) +
    line(frame, '#fffaf5', 16) +
    fill(frame, linear(['#9fd8ff', '#d9f1ff', '#ffeef0'])) +
    clip(
      frame,
      cloud(x + w * 0.35, y + h * 0.45, w * 0.22, 4) +
        cloud(x + w * 0.8, y + h * 0.3, w * 0.16, 6) +
        foliage(x + w * 0.2, y + h, w * 0.4, h * 0.18, '#9fdcae', 8, {
          n: 70,
          dab: 12,
          blossom: ['#ffb3cd'],
          blooms: 9,
        }) +
        foliage(x + w * 0.85, y + h, w * 0.36, h * 0.15, '#8fd3a4', 9, {
          n: 70,
          dab: 12,
          blossom: ['#fff'],
          blooms: 7,
        }),
    ) +
    line(`M${x + w / 2} ${y}V${y + h}M${x} ${y + h * 0.5}H${x + w}`, '#fffaf5', 9)
  );
};

/** Air of a room: a lit patch on the floor, dust in the sun, corners falling into warm shade. */
export const air = (sunX: number, floor: number, shade: Color, seed: number) =>
  blur(
    7,
    range(2)
      .map((i) =>
        fill(
          poly(
            [
              [sunX + i * 110, floor + 40],
              [sunX + 84 + i * 110, floor + 40],
              [sunX + 190 + i * 150, floor + 230],
              [sunX + 70 + i * 140, floor + 230],
            ],
            6,
          ),
          '#fff6d0',
          0.5,
        ),
      )
      .join(''),
  ) +
  motes(seed, 34, 260, floor + 100, '#fffbe6', 9) +
  fill(
    rect(0, 0, W, H),
    radialUser(
      [
        [0, shade, 0],
        [0.6, shade, 0],
        [1, shade, 0.34],
      ],
      CX,
      H * 0.48,
      H * 0.62,
    ),
  );

export const wall = (c: Color, stripe: Color) =>
  fill(rect(0, 0, W, H), linear([lit(c, 0.4), c])) +
  range(13)
    .map((i) => fill(rect(i * 64, 0, 32, H), stripe, 0.5))
    .join('');
