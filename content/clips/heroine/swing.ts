// Movements too quick to be written as poses.

import type { Pose } from './pose.ts';

/** A movement that swings `hz` times a second while it lasts and fades at both ends. */
export const swing = (t: number, from: number, to: number, hz: number) =>
  t > from && t < to
    ? Math.sin((t - from) * hz * 2 * Math.PI) *
      Math.sin((Math.PI * (t - from)) / (to - from)) ** 0.4
    : 0;

/** The right hand waves while it is up. */
export const waving = (from: number, to: number) => (t: number, p: Pose) => {
  const w = swing(t, from, to, 2.3);
  p.handR[0] += 0.12 * w;
  p.wristR[1] += 24 * w;
  p.head[2] += 2.5 * w;
  p.hips[1] += 0.004 * Math.abs(w);
};
