// Her body language. An arm gesture is written once, for either side; a stance says where the
// weight is. Clips put these words together: `[0.5, leanOn('L'), right(arm.wave), look(0, 6, 8)]`.

import type { V3 } from '../../models/doll/base/math.ts';
import { type Arm, SOFT, dainty, hang } from './arms.ts';
import type { Pose } from './pose.ts';

type Side = 'L' | 'R';
type Words = Partial<Pose>;

const arm = (side: Side, a: Arm, more?: Partial<Arm>): Words => {
  const { hand, elbow, palm, wrist, fingers, shrug } = { ...a, ...more };
  return {
    [`hand${side}`]: hand,
    [`elbow${side}`]: elbow,
    [`palm${side}`]: palm,
    [`wrist${side}`]: wrist ?? [0, 0],
    [`fingers${side}`]: fingers ?? SOFT,
    [`shrug${side}`]: [shrug ?? 0],
  };
};
export const left = (a: Arm, more?: Partial<Arm>) => arm('L', a, more);
export const right = (a: Arm, more?: Partial<Arm>) => arm('R', a, more);
export const both = (a: Arm, more?: Partial<Arm>): Words => ({
  ...left(a, more),
  ...right(a, more),
});

// --- trunk and head ------------------------------------------------------------------------

/** Nod, turn and tilt of the head; the neck takes a third. */
export const look = (nod: number, turn = 0, tilt = 0): Words => ({
  neck: [3 + nod * 0.3, turn * 0.3, tilt * 0.25],
  head: [-2 + nod * 0.7, turn * 0.7, tilt * 0.75],
});
/** Bows forward (or back), twists, leans. */
export const bow = (nod: number, twist = 0, lean = 0): Words => ({
  spine: [nod * 0.5, twist * 0.4, lean * 0.5],
  chest: [nod * 0.5, twist * 0.6, lean * 0.5],
});

// --- legs ----------------------------------------------------------------------------------

const feet = (
  l: { at?: V3; step?: V3; knee?: number },
  r: { at?: V3; step?: V3; knee?: number },
): Words => ({
  footL: l.at ?? [0, 0, 0],
  stepL: l.step ?? [8, 0, 0],
  kneeL: [l.knee ?? 3],
  footR: r.at ?? [0, 0, 0],
  stepR: r.step ?? [8, 0, 0],
  kneeR: [r.knee ?? 3],
});

/** All the weight on one leg: that hip rises, the shoulder above it sinks, the other knee rests. */
export function leanOn(side: Side, depth = 1): Words {
  const s = side === 'L' ? 1 : -1;
  const free = { at: [0.03, 0, 0.085] as V3, step: [30, 12, 0] as V3, knee: -6 };
  const own = { at: [-0.006, 0, -0.012] as V3, step: [10, 0, 0] as V3, knee: 4 };
  return {
    hips: [0.03 * s * depth, -0.009, 0],
    hipsTurn: [0, 6 * s, 7 * s * depth],
    spine: [0, -3 * s, -5 * s * depth],
    chest: [-2, -4 * s, -5.5 * s * depth],
    ...(s > 0 ? feet(own, free) : feet(free, own)),
  };
}

/** Both feet side by side, `down` metres into the knees. */
export const even = (down = 0): Words => ({
  hips: [0, -0.004 - down, -down * 0.12],
  hipsTurn: [0, 0, 0],
  ...feet({}, {}),
});
export const tiptoe = (up = 0.024): Words => ({
  hips: [0, up, 0],
  hipsTurn: [0, 0, 0],
  ...feet({ step: [5, 32, 0] }, { step: [5, 32, 0] }),
});
/** Knees together, toes in. */
export const bashful = (down = 0.012): Words => ({
  hips: [0, -down, -0.008],
  ...feet({ step: [-10, 0, 0], knee: -14 }, { step: [-10, 0, 0], knee: -14 }),
});
/** One foot crossed behind, skirt out to the sides. */
export const curtsy = (down = 0.07): Words => ({
  hips: [0, -down, -0.01],
  hipsTurn: [0, 0, 0],
  ...feet(
    { at: [-0.01, 0, 0.03], step: [14, 0, 0], knee: 7 },
    { at: [-0.075, 0, -0.12], step: [8, 42, 0], knee: 2 },
  ),
});
/** One heel kicked up behind. */
export const kickBack = (side: Side, up = 0.1): Words => {
  const raised = { at: [0, up, -0.13 - up * 0.3] as V3, step: [6, 0, 58] as V3, knee: -4 };
  return side === 'L' ? feet(raised, {}) : feet({}, raised);
};
/** One foot taps out to the side, no farther than a long dress goes with it. */
export const tap = (side: Side): Words => {
  const out = { at: [0.04, 0, 0.045] as V3, step: [26, 0, -24] as V3, knee: 18 };
  return side === 'L' ? feet(out, {}) : feet({}, out);
};

/** Standing at ease: every clip begins and ends here. */
export const REST: Pose = {
  turn: [0],
  ...leanOn('L'),
  ...look(0, 5, 8),
  ...left(hang),
  ...right(dainty),
} as Pose;
