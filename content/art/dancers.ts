/** Portraits of the heroines who promise to come to the festival. */
import { clip, oval, picture } from './kit/svg.ts';
import { drawHeroine, HEROINES } from '../ui/main/heroines.ts';

const SIZE = 250;

const portrait = (name: string) =>
  picture(SIZE, SIZE, () =>
    clip(oval(SIZE / 2, SIZE / 2, SIZE / 2 - 2), drawHeroine(name, SIZE, SIZE, 125, 208, 1.7)),
  );

export const dancers = Object.fromEntries(
  HEROINES.map((name) => [`dancers/${name}.png`, portrait(name)]),
);
