/** Flowers as hats, around the neck joint of whoever wears them. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import {
  curve,
  dice,
  fill,
  glint,
  heart,
  line,
  moved,
  oval,
  petal,
  polar,
  puff,
  range,
  turned,
} from '../../art/kit/svg.ts';
import { many } from '../base/repeat.ts';

/** The crown of her head. */
const TOP = { x: 4, y: -114 };
const soft = { k: 0.9, edge: 2 };

const stalk = (c = '#6fbf80') =>
  line(`M4 -128Q6 -146 17 -152`, deep(c, 0.3), 9) + line('M4 -128Q6 -146 17 -152', c, 5);
const heartOf = (c: Color) =>
  puff(curve('-14,-118 -9,-131 4,-135 17,-131 22,-118 4,-112'), c, soft);

/** A flower turned over: its petals hang down around her head, the outer ones behind. */
export const petals =
  (paints: Color[], middle: Color, width = 15, length = 54, tip = 0.15) =>
  () => {
    const order = range(9)
      .map((i) => i - 4)
      .sort((a, b) => Math.abs(b) - Math.abs(a));
    return (
      order
        .map((i) =>
          puff(
            petal(
              TOP.x + i * 3.8,
              TOP.y - 6,
              length - Math.abs(i) * 1.5,
              width,
              90 - i * 21.5,
              tip,
            ),
            paints[(i + 8) % paints.length],
            soft,
          ),
        )
        .join('') +
      heartOf(middle) +
      stalk()
    );
  };

/** A second, smaller flower on top of the first. */
export const double = (outer: Color, inner: Color, middle: Color) => () =>
  petals([outer], middle, 17, 58)() +
  many(7, (i) =>
    puff(petal(TOP.x + (i - 3) * 3, TOP.y - 8, 36, 11, 90 - (i - 3) * 24, 0.1), inner, soft),
  ) +
  heartOf(middle);

/** A bell, open below. */
export const bell =
  (c: Color, brim = lit(c, 0.35), points = 5) =>
  () => {
    const step = 124 / points;
    const hem = many(
      points,
      (i) => `Q${-58 + (i + 0.5) * step} ${-62 - (i % 2) * 3} ${-58 + (i + 1) * step} -80`,
    );
    return (
      puff(
        `M-58 -80Q-46 -100 -40 -122Q-26 -152 4 -154Q34 -152 48 -122Q54 -100 66 -80${many(points, (i) => `Q${66 - (i + 0.5) * step} -62 ${66 - (i + 1) * step} -80`)}z`,
        c,
        { k: 1.3, edge: 2.2 },
      ) +
      line(`M-58 -80${hem}`, brim, 5, 0.9) +
      line(
        'M-22 -140Q-34 -112 -36 -88M30 -140Q42 -112 44 -88M4 -150V-82',
        deep(c, 0.12),
        2.4,
        0.5,
      ) +
      moved(0, -22, stalk())
    );
  };

/** Many small blossoms in place of a hat. */
export const crowd =
  (paints: Color[], count = 5, size = 13) =>
  () => {
    const luck = dice(paints.length * 7 + count);
    const spots = range(34).map((i) => {
      const [x, y] = polar(4, -62, luck(44, 66), -172 + (i * 164) / 33);
      return { x, y };
    });
    return spots
      .map(({ x, y }, i) => {
        const c = paints[i % paints.length];
        return count
          ? puff(
              many(count, (k) => oval(...polar(x, y, size * 0.5, k * (360 / count)), size * 0.46)),
              c,
              { k: 0.5, edge: 1.6 },
            ) + fill(oval(x, y, size * 0.2), '#fff3b0')
          : puff(oval(x, y, size * 0.62), c, { k: 0.5, edge: 1.4 });
      })
      .join('');
  };

export const dandelion = () =>
  many(46, (i) => {
    const at = (r: number) => polar(4, -76, r, -186 + i * 4.2);
    const far = 62 + (i % 3) * 11;
    return (
      line(`M${at(44)}L${at(far)}`, '#d9c9b8', 1.8) +
      fill(glint(...at(far + 4), 8, 0.3), '#ffffff') +
      fill(oval(...at(far + 4), 3.4), '#ffffff')
    );
  });
export const cactus = () =>
  puff(curve('-54,-66 -50,-108 -22,-134 4,-138 32,-134 58,-108 62,-66 4,-86'), '#8fd08a', {
    k: 1.4,
  }) +
  many(5, (i) =>
    line(`M${-34 + i * 19} -126Q${-44 + i * 24} -104 ${-46 + i * 25} -78`, '#6fb46f', 2.6),
  ) +
  many(11, (i) => fill(glint(...polar(4, -64, i % 2 ? 52 : 64, -168 + i * 15.6), 6), '#ffffff')) +
  many(6, (i) => puff(petal(22, -136, 25, 8.6, i * 60 - 90, 0.2), '#ff86ad', soft)) +
  puff(oval(22, -136, 7), '#ffd76a', soft);
export const clover = () =>
  many(4, (i) => {
    const [x, y] = polar(4, -112, 27, i * 90 - 45);
    return turned(
      i * 90 + 45,
      x,
      y,
      puff(heart(x, y, 24), '#5fc97f', { k: 1 }) + line(`M${x} ${y + 18}V${y - 8}`, '#a6eab4', 2.6),
    );
  }) + stalk();
export const narcissus = () =>
  petals(['#fff6c9'], '#ffb93d', 15, 54, 0.4)() +
  puff(curve('-17,-122 -20,-140 4,-150 28,-140 25,-122 4,-114'), '#ffb02e', { k: 1 }) +
  line('M-16 -139Q4 -130 24 -139', '#e0851a', 2.6);
