/** The stages are letters to deliver: their paper, stamps and postmarks. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import {
  clip,
  f,
  fill,
  group,
  line,
  linear,
  oval,
  picture,
  range,
  rect,
} from '../../art/kit/svg.ts';
import { written } from '../base/written.ts';
import { lifted } from '../base/lifted.ts';
import { many } from '../base/repeat.ts';

const ROSE = '#ff86a8';
const SKY = '#7fbdf7';

/** Writing paper in the stripes of air mail. Flowers hide the two corners along which the stripes would run. */
export const airmail = (w: number, h: number) =>
  picture(w + 28, h + 34, () => {
    const sheet = rect(14, 12, w, h, 30);
    const page = rect(28, 26, w - 28, h - 28, 19);
    const stripes = range(Math.ceil((w + h) / 26) + 2).map((i) =>
      fill(`M${i * 26} 12h13l${-h} ${h}h-13z`, i % 2 ? ROSE : SKY),
    );
    const [right, bottom] = [w + 6, h + 4];
    return (
      lifted(6, line(sheet, '#d9889f', 4.4) + fill(sheet, '#fffaf4')) +
      clip(sheet, stripes.join('')) +
      line(rect(16, 14, w - 4, h - 4, 28), '#ffffff', 2.4, 0.85) +
      line(page, '#ffffff', 5) +
      fill(page, linear(['#fffdf8', '#fff3ef'])) +
      line(page, '#ffd6de', 1.6) +
      leaf(30, 34, 40, 20) +
      leaf(30, 34, 36, 76) +
      bloom('daisy', 52, 24, 13) +
      bloom('sakura', 22, 54, 12) +
      bloom('rose', 27, 27, 19) +
      leaf(right, bottom, 40, 200) +
      leaf(right, bottom, 36, 256) +
      bloom('hydrangea', right - 24, bottom + 4, 13) +
      bloom('daisy', right + 4, bottom - 26, 12) +
      bloom('sakura', right, bottom, 18)
    );
  });

/** The outline of a stamp: a row of bites along each side. */
function perforated(x: number, y: number, w: number, h: number, r = 5): string {
  const side = (length: number, dx: number, dy: number) => {
    const teeth = Math.round(length / (r * 3.2));
    const gap = (length / teeth - 2 * r) / 2;
    const step = `l${f(dx * gap)} ${f(dy * gap)}`;
    return `${step}a${r} ${r} 0 0 0 ${f(dx * 2 * r)} ${f(dy * 2 * r)}${step}`.repeat(teeth);
  };
  return `M${x} ${y}${side(w, 1, 0)}${side(h, 0, 1)}${side(w, -1, 0)}${side(h, 0, -1)}z`;
}

/** A stamp without its picture: code puts a present there. */
export const stampFrame = (w: number, h: number, c: Color) =>
  picture(w + 16, h + 20, () => {
    const edge = perforated(8, 6, w, h);
    const field = rect(20, 18, w - 24, h - 24, 9);
    return (
      lifted(4, line(edge, deep(c, 0.18), 2.6) + fill(edge, '#fffdf9')) +
      fill(field, linear([lit(c, 0.72), lit(c, 0.3)])) +
      line(field, deep(c, 0.04), 2)
    );
  });

/** Pressed on when a letter has arrived, or has not. */
export const postmark = (words: string, small: string, c: Color, size = 260) =>
  picture(size, size, () => {
    const k = size / 260;
    const waves = many(
      4,
      (i) => `M12 ${186 + i * 13}q14 -9 28 0t28 0 28 0 28 0 28 0 28 0 28 0 28 0`,
    );
    return group(
      `scale(${k}) rotate(-13 130 130)`,
      fill(oval(130, 130, 107), '#fffaf6', 0.94),
      line(oval(130, 130, 107), c, 8),
      line(oval(130, 130, 92), c, 2.6),
      clip(oval(130, 130, 89), line(waves, c, 3, 0.45)),
      written(small, 130, 84, 25, c),
      written(words, 130, 151, 64, c, [15, '#ffffff']),
    );
  });
