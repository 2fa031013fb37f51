// Beards, and hair that sticks out under hats.

import type { Wig } from '../hair/wig.ts';

/** Locks that grow down from the jaw. */
export const beard = (w: Wig, long: number) => {
  for (const [az, y] of [
    [0, -112],
    [17, -108],
    [-17, -108],
    [34, -96],
    [-34, -96],
    [52, -78],
    [-52, -78],
    [70, -50],
    [-70, -50],
  ])
    w.lock({
      pins: [
        [az, y + 16, 4],
        [az, y - 8, 14],
        [az * 0.9, y - long * 0.6, 22],
        [az * 0.7, y - long, 14],
      ],
      width: 21,
      thick: 13,
      belly: 0.5,
      blunt: 2,
      rows: 7,
      cols: 6,
    });
};

export const tuft = (w: Wig, list: [az: number, length: number][]) => {
  for (const [az, length] of list)
    w.lock({
      pins: [
        [az, 108, 10],
        [az, 50, 26],
        [az * 1.04, 6, 30],
        [az * 1.1, -length, 46],
      ],
      width: 21,
      thick: 12,
      belly: 0.5,
      blunt: 1.5,
      rows: 8,
      cols: 6,
    });
};
