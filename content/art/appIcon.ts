import { bloom } from './kit/icons/flowers.ts';
import { puff, rect } from './kit/svg.ts';

/** The sign of the game among the apps of a phone: a daisy on pink. */
export const appIcon = (x: number, y: number, size: number) =>
  puff(rect(x - size / 2, y - size / 2, size, size, size * 0.3), '#ff9dba') +
  bloom('daisy', x, y, size * 0.39);
