import { range } from '../../art/kit/svg.ts';

/** The same drawing several times, told apart by its number. */
export const many = (count: number, draw: (i: number) => string) => range(count).map(draw).join('');

/**
 * The same drawing in several places: '20,46,12 34,20,8' calls it with 20, 46, 12, 0 and then with 34, 20, 8, 1.
 */
export const at = (places: string, draw: (...numbers: number[]) => string) =>
  places
    .split(' ')
    .map((place, i) => draw(...place.split(',').map(Number), i))
    .join('');
