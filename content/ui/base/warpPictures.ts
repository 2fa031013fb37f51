/** What the screen hides behind while it changes: satin strewn with letters, and five girls to meet there. */
import { deep, lit } from '../../art/kit/color.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import {
  clip,
  dice,
  faded,
  fill,
  glint,
  line,
  oval,
  pearl,
  petal,
  picture,
  polar,
  poly,
  puff,
  radialUser,
  range,
  rect,
} from '../../art/kit/svg.ts';
import { drawHeroine } from '../main/heroines.ts';
import { letter } from './letter.ts';
import { many } from './repeat.ts';

/** The five who can be chosen from the first day on. */
const GIRLS = ['petal', 'star', 'sea', 'forest', 'frost'];

const W = 768;
const H = 1400;

/** Petals open from the middle of the screen to its corners; letters fly with them. */
const satin = () =>
  picture(W, H, () => {
    const d = dice(24);
    const sun = radialUser(['#ffe3ea', '#ffb8cd', '#f58cb4'], W / 2, H / 2, 780);
    const rays = range(24).map((i) => petal(W / 2, H / 2, 980, 92, i * 15, 0.1));
    const strewn = range(30).map((i) => {
      const [x, y] = polar(W / 2, H / 2, d(300, 700), i * 67 + d(30));
      if (i % 3 === 0) return letter(x, y, d(32, 48), d(-30, 30));
      return i % 3 === 1
        ? fill(petal(x, y, d(34, 52), 15, d(360)), '#ffffff')
        : fill(glint(x, y, d(12, 26)), '#ffffff');
    });
    return (
      fill(rect(0, 0, W, H), sun) +
      rays.map((ray, i) => fill(ray, '#ffffff', i % 2 ? 0.1 : 0.2)).join('') +
      faded(0.62, ...strewn)
    );
  });

/** Turns slowly around the girl's portrait. */
const wreath = () =>
  picture(440, 440, () => {
    const at = (deg: number, r = 172) => polar(220, 220, r, deg);
    const kinds = ['rose', 'daisy', 'sakura', 'hydrangea'] as const;
    return (
      line(oval(220, 220, 172), '#7cc79a', 13) +
      many(24, (i) => leaf(...at(i * 15), 52, i * 15 + (i % 2 ? 128 : 52))) +
      many(12, (i) => bloom(kinds[i % 4], ...at(i * 30), i % 4 ? 25 : 36)) +
      many(12, (i) => pearl(...at(i * 30 + 15, 174), 7))
    );
  });

const portrait = (girl: string) =>
  picture(
    300,
    300,
    () =>
      line(oval(150, 150, 138), '#e88ba9', 16) +
      line(oval(150, 150, 138), '#fff6f2', 11) +
      clip(oval(150, 150, 133), drawHeroine(girl, 300, 300, 150, 232, 1.56)),
  );

/** A pinwheel that spins in a corner. */
const pinwheel = (c: string) =>
  picture(
    150,
    150,
    () =>
      many(6, (i) => puff(petal(75, 74, 66, 25, i * 60 - 90, 0.1), i % 2 ? lit(c, 0.35) : c)) +
      puff(oval(75, 74, 17), '#ffd766', { rim: deep('#ffd766', 0.4) }) +
      fill(poly('75,62 79,71 88,74 79,77 75,86 71,77 62,74 71,71', 1), '#fffbe8'),
  );

export const warpSheets = {
  warp: { scale: 0.75, pictures: { 'warp-satin': satin() } },
  warpGirls: {
    scale: 1.25,
    pictures: {
      'warp-wreath': wreath(),
      ...Object.fromEntries(GIRLS.map((girl, i) => [`warp-girl-${i + 1}`, portrait(girl)])),
      ...Object.fromEntries(
        ['#ff8fb0', '#ffc65a', '#8fdcc4', '#9fc8ff', '#c3a6ff'].map((c, i) => [
          `warp-flower-${i + 1}`,
          pinwheel(c),
        ]),
      ),
    },
  },
};
