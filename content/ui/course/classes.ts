/** The card of each class: its colour, its name and what one does there. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import {
  clip,
  curve,
  fill,
  group,
  line,
  linear,
  oval,
  petal,
  picture,
  poly,
  puff,
  range,
  rect,
  star,
} from '../../art/kit/svg.ts';

export const words = (
  text: string,
  x: number,
  y: number,
  size: number,
  paint: string,
  edge = '',
  width = 0,
) =>
  `<text x="${x}" y="${y}" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="${size}" fill="${paint}"${edge && ` stroke="${edge}" stroke-width="${width}" stroke-linejoin="round"`}>${text}</text>`;
/** An icon at any place, size and angle. */
export const thing = (draw: () => string, x: number, y: number, size: number, turn = 0) =>
  group(`translate(${x} ${y}) rotate(${turn}) scale(${size / 128}) translate(-64 -64)`, draw());

const duck = (x: number, y: number, size: number) =>
  group(
    `translate(${x} ${y}) scale(${size / 100})`,
    puff(curve('-44,-2 -30,10 -4,4 22,-4 42,8 40,32 14,46 -18,42 -42,22'), '#ffd95a', { k: 1.2 }) +
      puff(curve('-4,14 16,10 24,22 10,32 -8,28'), '#ffc93c', { k: 0.6 }) +
      puff(oval(-18, -20, 25), '#ffe07a', { k: 1.1 }) +
      puff(curve('-40,-18 -58,-14 -54,-6 -36,-6'), '#ff9a4a', { k: 0.5 }) +
      fill(oval(-24, -26, 4.4, 5.4), '#5a2a48') +
      fill(oval(-25.4, -28, 1.7), '#ffffff') +
      fill(oval(-8, -14, 6, 4), '#ff8f7a', 0.55),
  );

const CLASSES: { name: string; paint: Color; draw: () => string }[] = [
  {
    name: '花艺课',
    paint: '#ff9dba',
    draw: () =>
      puff(poly('128,140 92,62 184,62 150,140', 8), '#fff3e2', { k: 1.2 }) +
      leaf(110, 64, 46, -150) +
      leaf(166, 64, 46, -30) +
      bloom('tulip', 108, 42, 25) +
      bloom('daisy', 170, 44, 24) +
      bloom('rose', 138, 36, 30) +
      thing(THINGS.bow, 139, 108, 44) +
      thing(THINGS.scissors, 206, 92, 58, 16),
  },
  {
    name: '兴趣课',
    paint: '#ffd05c',
    draw: () =>
      duck(88, 76, 72) +
      duck(152, 66, 92) +
      duck(212, 92, 58) +
      fill(oval(140, 124, 112, 14), '#8fd4ff', 0.6),
  },
  {
    name: '问答课',
    paint: '#7fd6b4',
    draw: () => thing(THINGS.book, 132, 74, 122, -5) + thing(THINGS.brush, 202, 74, 76, 8),
  },
  {
    name: '音乐课',
    paint: '#b29cf6',
    draw: () =>
      thing(THINGS.mic, 116, 74, 108, -8) +
      thing(THINGS.music, 186, 62, 82, 6) +
      fill(star(72, 40, 12) + star(222, 108, 10), '#ffe08a'),
  },
];

const [WIDTH, HEIGHT] = [244, 182];
const classCard = ({ name, paint, draw }: (typeof CLASSES)[number], locked = false) =>
  picture(WIDTH, HEIGHT, () => {
    const card = rect(4, 4, WIDTH - 8, HEIGHT - 8, 24);
    const c = locked ? '#d3c6de' : paint;
    return (
      line(card, deep(c, 0.35), 5) +
      fill(card, linear([lit(c, 0.75), lit(c, 0.2)])) +
      clip(
        card,
        range(14)
          .map((i) => fill(petal(140, 80, 220, 17, (i * 360) / 14, 0.1), '#ffffff', 0.28))
          .join('') +
          (locked ? thing(THINGS.lock, 122, 68, 84) : draw()) +
          fill(rect(0, 136, WIDTH, 60), linear([lit(c, 0.25), deep(c, 0.06)])) +
          fill(
            range(21)
              .map((i) => oval(i * 12.2, 137, 6.6))
              .join(''),
            lit(c, 0.25),
          ),
      ) +
      line(rect(7.5, 7.5, WIDTH - 15, HEIGHT - 15, 21), '#ffffff', 3, 0.9) +
      words(
        locked ? '敬请期待' : name,
        locked ? 122 : 70,
        167,
        27,
        deep(c, 0.46),
        deep(c, 0.46),
        6,
      ) +
      words(locked ? '敬请期待' : name, locked ? 122 : 70, 167, 27, '#ffffff')
    );
  });

export const makeClassCards = () =>
  Object.fromEntries(
    CLASSES.flatMap((one, i) => [
      [`class-card-${i + 1}`, classCard(one)],
      [`class-lock-${i + 1}`, classCard(one, true)],
    ]),
  );
