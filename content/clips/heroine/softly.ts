// A palm that looks along its own arm may turn over from one frame to the next. Arms of flesh need longer.

import { type Quat, clamp } from '../../models/doll/base/math.ts';

/** Degrees that a joint turns in one frame at most. */
const MOST = 28;
/** Each round hands on a part of what is too much to the frames before and after. */
const ROUNDS = 120;

/** Spreads what turns too quickly over the frames around it. Loops meet their own beginning. */
export function softly(turns: Quat[], isLoop = false): Quat[] {
  const soft = turns.map((turn): Quat => [...turn]);
  const last = soft.length - 1;
  const isFixed = (i: number) => !isLoop && (i === 0 || i === last);
  for (let round = 0; round < ROUNDS; round++) {
    let isSoft = true;
    for (let i = 0; i < last; i++) {
      const [a, b] = [soft[i], soft[i + 1]];
      const angle = between(a, b);
      if (angle <= MOST) continue;
      isSoft = false;
      const share = (angle - MOST) / angle / 2;
      if (!isFixed(i)) soft[i] = towards(a, b, share);
      if (!isFixed(i + 1)) soft[i + 1] = towards(b, a, share);
    }
    if (isLoop) soft[0] = soft[last] = towards(soft[0], soft[last], 0.5);
    if (isSoft) break;
  }
  return soft;
}

const dotOf = (a: Quat, b: Quat) => a.reduce((sum, x, i) => sum + x * b[i], 0);
const between = (a: Quat, b: Quat) => (Math.acos(clamp(Math.abs(dotOf(a, b)))) * 360) / Math.PI;

function towards(a: Quat, b: Quat, part: number): Quat {
  const way = dotOf(a, b) < 0 ? -1 : 1;
  const sum = a.map((x, i) => x * (1 - part) + b[i] * way * part);
  const length = Math.hypot(...sum);
  return sum.map((x) => x / length) as Quat;
}
