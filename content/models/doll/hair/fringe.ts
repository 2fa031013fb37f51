// What falls over the forehead and beside the face.

import { lerp } from '../base/math.ts';
import { SIDES } from './strands.ts';
import type { Lock, Pin, Wig } from './wig.ts';

type Bang = [from: number, to: number, tip: number, width: number, curl: number];

/** A fringe that fans out from a parting; each tip curls like a comma. */
export function fringe(w: Wig, parting: number, list: Bang[], more: Partial<Lock> = {}) {
  for (const [from, to, tip, width, curl] of list) {
    const pins: Pin[] = [
      [lerp(parting, from, 0.75), 116, 18],
      [from, 96, 24],
      [lerp(from, to, 0.5), 58, 24],
      [to, 24, 17],
      [to + curl * 0.2, lerp(24, tip, 0.6), 12],
      [to + curl, tip, 10],
    ];
    w.lock({
      pins,
      width,
      thick: 8,
      belly: 0.5,
      blunt: 1.9,
      rows: 14,
      cols: 6,
      fringe: true,
      ...more,
    });
  }
}

/** Locks that frame the face in front of the ears. */
export function frame(
  w: Wig,
  end: number,
  o: { width?: number; curl?: number; from?: number; chain?: boolean } = {},
) {
  const { width = 14, curl = 6, from = 52, chain } = o;
  for (const s of SIDES) {
    const name = `face${s > 0 ? 'L' : 'R'}`;
    if (chain)
      w.chain(name, [
        [s * 62, -50, 14],
        [s * 60, lerp(-50, end, 0.5), 10],
      ]);
    const pins: Pin[] = [
      [s * from, 108, 11],
      [s * (from + 8), 60, 19],
      [s * (from + 12), 4, 17],
      [s * (from + 10), -44, 14],
    ];
    for (const t of [0.35, 0.7, 1])
      pins.push([
        s * (from + 8 - curl * Math.sin(t * 5)),
        lerp(-44, end, t),
        13 + curl * Math.cos(t * 6),
      ]);
    w.lock({
      pins,
      width,
      thick: width * 0.6,
      belly: 0.45,
      blunt: 1.8,
      rows: 16,
      chain: chain ? name : undefined,
    });
  }
}
