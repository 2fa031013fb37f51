// Beards, and hair that sticks out under hats.

import type { V3 } from '../base/math.ts';
import { onHead, turn } from '../face/head.ts';
import { type Pin, type Wig, pin } from '../hair/wig.ts';

/** From there a beard hangs freely. */
const BELOW_CHIN = -125;

/** Hair hangs straight down below the ears; what grows there follows the jaw. */
export const onJaw = (az: number, y: number, lift: number): Pin => {
  const radius = ([x, , z]: V3) => 1000 * Math.hypot(x, z);
  const skin = radius(onHead(turn(az), Math.max(y, BELOW_CHIN) / 1000));
  return [az, y, lift + skin - radius(pin([az, y, 0]))];
};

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
        onJaw(az, y + 16, 2),
        onJaw(az, y - 8, 12),
        onJaw(az * 0.9, y - long * 0.6, 14),
        onJaw(az * 0.7, y - long, 4),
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
