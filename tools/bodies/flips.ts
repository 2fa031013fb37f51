import { bake, type Clip } from '../../content/clips/heroine/bake.ts';
import { HEROINE, Skeleton } from '../../content/models/doll/body/skeleton.ts';
import type { Fault } from './Fault.ts';

const skeleton = new Skeleton(HEROINE);
const RATE = 30;
const ARM = /UpperArm|Forearm|Hand/;
/** An arm turns alike on every girl, so any may stand for all. */
const NOBODY = { role: 1, suit: 0, what: 'an arm that turns over' } as const;

/** How far a joint turns within one frame. If it is much, the eye takes it for another arm. */
export function flipsOf(clip: Clip): Fault {
  const worst: Fault = { ...NOBODY, clip: clip.name, second: 0, much: 0 };
  for (const { node, path, times, values } of bake(skeleton, clip).tracks) {
    if (path !== 'rotation' || !ARM.test(node)) continue;
    for (let i = 1; i < times.length; i++) {
      const [a, b] = [i - 1, i].map((k) => values.slice(k * 4, k * 4 + 4));
      const likeness = Math.abs(a.reduce((sum, x, k) => sum + x * b[k], 0));
      const turn = (360 / Math.PI) * Math.acos(Math.min(1, likeness));
      const much = turn / ((times[i] - times[i - 1]) * RATE);
      if (much > worst.much) Object.assign(worst, { second: times[i], much });
    }
  }
  return worst;
}
