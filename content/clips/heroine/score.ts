// How a dance is written down: phrases of steps, counted in beats.

import type { Clip, Key } from './bake.ts';
import type * as arm from './arms.ts';
import * as g from './gestures.ts';
import type { Pose } from './pose.ts';

const { left, right } = g;

export type Words = Partial<Pose>[];
export type Side = 'L' | 'R';
export const other = (side: Side): Side => (side === 'L' ? 'R' : 'L');
/** The arm on the given side does one thing, the other arm another. */
export const arms = (side: Side, near: arm.Arm, far: arm.Arm) =>
  side === 'L' ? [left(near), right(far)] : [right(near), left(far)];
export const tilt = (side: Side, by: number) => (side === 'L' ? -by : by);
export const spin = (degrees: number) => ({ turn: [degrees] });

export interface Dance {
  name: string;
  /** Seconds per beat. */
  beat: number;
  /** Every phrase: how many beats it lasts, and its steps as [beat, ...words]. */
  phrases: [beats: number, steps: [number, ...Words][]][];
  moods: [number, string][];
}

/** The same steps, twice to each side, each on its beat. */
export const swayed = (
  step: (side: Side) => Words,
  between: Words,
): [number, [number, ...Words][]] => [
  4,
  (['L', 'R', 'L', 'R'] as const).flatMap((side, i): [number, ...Words][] => [
    // The music counts from one: she gathers before the beat, and strikes her pose on it.
    [i + 0.5, ...between],
    [i + 1, ...step(side)],
  ]),
];

export function score({ name, beat, phrases, moods }: Dance): Clip {
  const keys: Key[] = [[0, spin(0)]];
  let start = 0;
  for (const [beats, steps] of phrases) {
    for (const [at, ...words] of steps) keys.push([(start + at) * beat, ...words]);
    start += beats;
  }
  return { name, length: start * beat, keys, moods };
}
