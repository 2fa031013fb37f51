// Some clothes and things ask for arms of their own: a hand on a wide skirt, a wand held upright.

import type { Skeleton } from '../../models/doll/body/skeleton.ts';
import { REST } from './gestures.ts';
import { type Pose, solve } from './pose.ts';

/** The arms that the words speak of, bone by bone; the game lays them over quiet clips. */
export function hold(skeleton: Skeleton, ...words: Partial<Pose>[]): Record<string, number[]> {
  const pose: Pose = Object.assign({}, REST, ...words);
  const sides = ['L', 'R'].filter((side) => words.some((w) => `hand${side}` in w));
  const arm = new RegExp(`(${sides.join('|')}) (UpperArm|Forearm|Hand|Finger)`);
  const turns = [...solve(skeleton, pose).turns].filter(([bone]) => arm.test(bone));
  return Object.fromEntries(
    turns.map(([bone, q]) => [bone, q.map((x) => Math.round(x * 1e4) / 1e4)]),
  );
}
