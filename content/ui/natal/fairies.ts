/** The five colours that wake fairies and heroines, and the little fairy who pours each. */
import { waterFairy } from '../../figures/things/waterFairy.ts';
import { deep, lit, type Color } from '../../art/kit/color.ts';
import {
  curve,
  fill,
  moved,
  oval,
  petal,
  picture,
  polar,
  puff,
  radial,
  range,
  shine,
  turned,
} from '../../art/kit/svg.ts';

/** In the order of their numbers, with the names of their fairies. */
export const COLOURS: Record<string, { paint: Color; fairy: string }> = {
  orange: { paint: '#ff9f57', fairy: 'cheng' },
  pink: { paint: '#ff86ad', fairy: 'fen' },
  yellow: { paint: '#ffcb3d', fairy: 'huang' },
  blue: { paint: '#6db2ff', fairy: 'lan' },
  green: { paint: '#5fd09a', fairy: 'lv' },
};

/** A fairy in the air, around her waist; about 90 wide and 90 high. */
export function drawFairy(colour: string): string {
  const parts = waterFairy.draw?.() ?? {};
  const { fairy } = COLOURS[colour];
  return (
    moved(-5, 6, parts.wing) +
    moved(5, 6, parts.wingFar) +
    moved(0, 24, parts.legs) +
    moved(12, 9, turned(-60, 0, 0, parts.arm)) +
    moved(-12, 9, turned(60, 0, 0, parts.arm)) +
    parts[`${fairy}Dress`] +
    parts.head +
    parts[`${fairy}Hat`]
  );
}

/** A dewdrop with a flower in it: the button of a colour, and its sign in every formula. */
const dewdrop = (c: Color) =>
  picture(
    104,
    104,
    () =>
      puff(curve('52,8 66,28 84,48 88,68 74,90 52,97 30,90 16,68 20,48 38,28'), c, {
        k: 1.5,
        edge: 2.6,
      }) +
      fill(
        oval(52, 64, 30),
        radial([
          [0, lit(c, 0.85), 0.95],
          [1, lit(c, 0.6), 0],
        ]),
      ) +
      fill(
        range(5)
          .map((i) => petal(52, 64, 21, 8.4, i * 72 - 90, 0))
          .join(''),
        '#ffffff',
        0.95,
      ) +
      fill(oval(52, 64, 5), deep(c, 0.1)) +
      shine(35, 48, 5, 12, 28),
  );

/** One petal of the sleeping flower, its root below; without a colour only its breath shows. */
const budPetal = (c?: Color) =>
  picture(150, 190, () => {
    const shape = curve(
      '75,186 34,138 8,78 22,22 52,12 75,28 98,12 128,22 142,78 116,138',
      false,
      0.95,
    );
    if (!c)
      return (
        fill(shape, '#ffffff', 0.34) +
        `<path d="${shape}" fill="none" stroke="#ffffff" stroke-width="4" stroke-dasharray="3 11" stroke-linecap="round"/>`
      );
    return (
      puff(shape, c, { k: 2.4, edge: 3 }) +
      [-18, 0, 18]
        .map((turn) =>
          fill(petal(75, 178, 120 - Math.abs(turn), 4, -90 + turn, 0.4), lit(c, 0.7), 0.7),
        )
        .join('') +
      shine(48, 62, 8, 22, 18)
    );
  });

/** The heart of the flower, fast asleep. */
const sleeper = () =>
  picture(150, 150, () => {
    const rim = range(14)
      .map((i) => oval(...polar(75, 73, 56, (i * 360) / 14), 13))
      .join('');
    const eye = (x: number) =>
      `<path d="M${x - 12} 70Q${x} 82 ${x + 12} 70" fill="none" stroke="#7a3a2a" stroke-width="4.6" stroke-linecap="round"/>`;
    return (
      puff(rim, '#ffb83d', { k: 0.9 }) +
      puff(oval(75, 73, 52), '#ffd968', { k: 1.8 }) +
      eye(54) +
      eye(96) +
      [42, 108].map((x) => fill(oval(x, 88, 10, 6), '#ff8f7a', 0.6)).join('') +
      `<path d="M69 90Q75 96 81 90" fill="none" stroke="#b04a3a" stroke-width="4" stroke-linecap="round"/>` +
      shine(48, 42, 13, 6)
    );
  });

export const makeFairyPictures = () => {
  const pictures: Record<string, ReturnType<typeof picture>> = {
    'bud-petal': budPetal(),
    'bud-heart': sleeper(),
  };
  for (const [name, { paint }] of Object.entries(COLOURS)) {
    pictures[`colour-${name}`] = dewdrop(paint);
    pictures[`bud-petal-${name}`] = budPetal(paint);
    pictures[`fairy-${name}`] = picture(140, 168, () =>
      moved(70, 98, `<g transform="scale(1.35)">${drawFairy(name)}</g>`),
    );
  }
  return pictures;
};
