/** Trees, meadows and flowers, painted in dabs. */
import { deep, lit, type Color } from '../color.ts';
import {
  curve,
  dice,
  f,
  fill,
  line,
  linear,
  oval,
  petal,
  range,
  sized,
  type Pt,
  polar,
} from '../svg.ts';
import { W } from './layer.ts';

/** A mass of leaves painted in dabs, lit from the top left. */
export function foliage(
  x: number,
  y: number,
  rx: number,
  ry: number,
  c: Color,
  seed: number,
  o: { dab?: number; n?: number; blossom?: Color[]; blooms?: number } = {},
): string {
  const d = dice(seed),
    dab = o.dab ?? Math.min(rx, ry) * 0.2,
    n = o.n ?? 150;
  const dark = deep(c, 0.24),
    shapes: string[] = [
      fill(
        curve(
          range(14).map((i) => {
            const a = i * (360 / 14);
            const k = d(0.9, 1.06);
            return [
              x + rx * k * Math.cos((a * Math.PI) / 180),
              y + ry * k * Math.sin((a * Math.PI) / 180),
            ] as Pt;
          }),
        ),
        dark,
      ),
    ];
  for (let i = 0; i < n; i++) {
    const a = d(360),
      r = Math.sqrt(d()) * 1.02,
      u = r * Math.cos((a * Math.PI) / 180),
      v = r * Math.sin((a * Math.PI) / 180);
    const light =
      Math.max(0, Math.min(1, 0.5 - u * 0.28 - v * 0.52 + d(-0.2, 0.2))) * (0.45 + (0.55 * i) / n);
    const px = x + u * rx,
      py = y + v * ry;
    shapes.push(
      fill(
        petal(px - dab * 0.5, py, dab * d(0.9, 1.5), dab * 0.34, d(-150, 30), 0.6),
        light > 0.5 ? lit(c, (light - 0.5) * 1.3) : deep(c, (0.5 - light) * 0.5),
      ),
    );
  }
  for (let i = 0; i < (o.blooms ?? 0); i++) {
    const a = d(360),
      r = Math.sqrt(d()) * 0.94,
      px = x + rx * r * Math.cos((a * Math.PI) / 180),
      py = y + ry * r * Math.sin((a * Math.PI) / 180),
      s = dab * d(0.45, 0.8),
      col = d.pick(o.blossom!);
    shapes.push(dabFlower(px, py, s, col, d(72)));
  }
  return shapes.join('');
}

export const dabFlower = (x: number, y: number, r: number, c: Color, off = 0) =>
  fill(oval(x + r * 0.12, y + r * 0.25, r * 1.02), deep(c, 0.3), 0.35) +
  range(5)
    .map((i) =>
      fill(oval(...polar(x, y, r * 0.56, off + i * 72), r * 0.5), i < 2 ? c : lit(c, 0.3)),
    )
    .join('') +
  fill(oval(x, y, r * 0.26), '#fff3b0');

export const tuft = (x: number, y: number, s: number, c: Color, d: ReturnType<typeof dice>) =>
  range(5)
    .map((i) =>
      fill(
        petal(
          x + (i - 2) * s * 0.16,
          y,
          s * d(0.6, 1.1),
          s * 0.1,
          -90 + (i - 2) * 16 + d(-6, 6),
          0.9,
        ),
        i % 2 ? lit(c, 0.2) : deep(c, 0.06),
      ),
    )
    .join('');

export function meadow(y0: number, y1: number, c: Color, seed: number, n = 90): string {
  const d = dice(seed);
  return range(n)
    .map(() => {
      const t = d(),
        y = y0 + (y1 - y0) * t * t,
        s = 8 + 26 * t;
      return { x: d(W), y, s };
    })
    .sort((a, b) => a.y - b.y)
    .map(({ x, y, s }, i) =>
      i % 3
        ? tuft(x, y, s, c, d)
        : line(`M${f(x)} ${f(y)}V${f(y - s * 0.7)}`, deep(c, 0.14), s * 0.08) +
          dabFlower(x, y - s * 0.8, s * 0.3, d.pick(['#ffffff', '#ffb3cd', '#ffe08a', '#cdb8ff'])),
    )
    .join('');
}

export const roseDab = (x: number, y: number, r: number, c: Color) =>
  fill(oval(x + 1, y + r * 0.24, r), deep(c, 0.34), 0.35) +
  fill(oval(x, y, r), linear([lit(c, 0.25), deep(c, 0.08)], 60)) +
  range(5)
    .map((i) =>
      fill(
        oval(...polar(x, y, r * 0.58, i * 72 - 100), r * 0.46),
        i > 1 && i < 4 ? deep(c, 0.05) : lit(c, 0.25),
        0.9,
      ),
    )
    .join('') +
  fill(oval(x, y, r * 0.42), deep(c, 0.1)) +
  line(
    `M${f(x - r * 0.2)} ${f(y + r * 0.06)}a${f(r * 0.2)} ${f(r * 0.2)} 0 1 1 ${f(r * 0.34)} ${f(r * 0.1)}`,
    lit(c, 0.55),
    r * 0.12,
  );

export const tree = (x: number, y: number, k: number, c: Color, seed: number) =>
  sized(
    k,
    x,
    y,
    fill(
      curve(
        [
          [x - 12, y],
          [x - 9, y - 70],
          [x - 34, y - 120],
          [x, y - 100],
          [x + 30, y - 126],
          [x + 10, y - 70],
          [x + 16, y],
        ],
        false,
        0.7,
      ),
      linear(['#d9a27e', '#b97c62'], 0),
    ) +
      foliage(x + 46, y - 146, 58, 46, c, seed, {
        n: 130,
        dab: 14,
        blossom: ['#fff', lit(c, 0.5)],
        blooms: 16,
      }) +
      foliage(x - 46, y - 142, 60, 48, c, seed + 1, {
        n: 130,
        dab: 14,
        blossom: ['#fff', lit(c, 0.5)],
        blooms: 16,
      }) +
      foliage(x, y - 190, 76, 62, c, seed + 2, {
        n: 190,
        dab: 15,
        blossom: ['#fff', lit(c, 0.5)],
        blooms: 26,
      }),
  );

export const meadow2 = (d: ReturnType<typeof dice>) =>
  range(16)
    .map(() => {
      const a = d(360),
        r = Math.sqrt(d()) * 0.85;
      return tuft(110 + 80 * r * Math.cos(a), 72 + 28 * r * Math.sin(a), 15, '#86c67c', d);
    })
    .join('');
