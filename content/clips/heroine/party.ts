// The dances of the flower festival. They share their phrases, as the dances of one village do.

import * as arm from './arms.ts';
import * as g from './gestures.ts';
import { type Dance, arms, other, spin, swayed, tilt } from './score.ts';

/**
 * Dances are put together from phrases of four beats. Most phrases are made by functions that take
 * an arm for the near side and one for the far side; the others are fixed and shared between
 * dances, so their steps must not be changed in place. Steps count beats from the start of their
 * own phrase, and score() later adds the beats before it and turns the sum into seconds.
 */
const { both, look, bow, leanOn, even, tap, kickBack, tiptoe } = g;

/**
 * Taken from Dance, so a change of the phrase format in score.ts shows up here as a type error.
 */
type Phrase = Dance['phrases'][number];

/** Hip to the side, as if to bump a friend. */
const bumps = (near: arm.Arm, far: arm.Arm) =>
  swayed(
    (side) => [
      leanOn(side, 0.9),
      // More to the side than in a tilt, or a narrow hem leaves the feet alone.
      { hips: [side === 'L' ? 0.06 : -0.06, -0.012, 0] },
      ...arms(side, near, far),
      look(-2, tilt(side, 14), tilt(side, -8)),
    ],
    [even(0.035), both(arm.fist)],
  );
/**
 * Her weight goes to the other leg, which leaves the tapping foot free. Left comes on beats 1 and
 * 3, right on 2 and 4; tilt(side, -8) gives 8 for left and -8 for right, so one step serves both
 * sides.
 */
const taps = (near: arm.Arm, far: arm.Arm) =>
  swayed(
    (side) => [
      leanOn(other(side)),
      tap(side),
      ...arms(side, near, far),
      look(-4, tilt(side, -8), tilt(side, 8)),
    ],
    [even(0.015), both(arm.arcLow)],
  );
/**
 * The near arm belongs to the kicking leg: kicks(arm.high, arm.hip) raises the left arm while the
 * left foot goes back.
 */
const kicks = (near: arm.Arm, far: arm.Arm) =>
  swayed(
    (side) => [
      leanOn(other(side), 0.9),
      kickBack(side, 0.13),
      ...arms(side, near, far),
      look(-4, 0, tilt(side, 12)),
    ],
    [even(0.02), both(arm.heart)],
  );

/** Once around on her toes, from low arms to high ones. */
const whirl = (top: arm.Arm, turns = 1): Phrase => [
  4,
  [
    [0, spin(0)],
    [0.7, even(0.05), spin(-18), bow(8, -10), look(6, 14), both(arm.arcLow)],
    [2, tiptoe(), spin(180 * turns), look(-5, 12), both(arm.wide)],
    [3, tiptoe(0.016), spin(360 * turns), look(-8), both(top)],
    [3.9999, even(), spin(360 * turns)],
  ],
];
/**
 * Feet are placed apart from the hips, so the jump must lift all three; raised hips alone would
 * leave the feet on the floor. As the fourth phrase at 0.5 s a beat, its top comes at (12 + 1.6) *
 * 0.5 = 6.8 s.
 */
const leap: Phrase = [
  4,
  [
    [0, spin(0)],
    [1, even(0.08), bow(14), look(-2), both(arm.behind)],
    [
      1.6,
      {
        hips: [0, 0.13, 0],
        footL: [0.05, 0.2, -0.1],
        footR: [0.05, 0.14, 0.06],
        stepL: [4, 0, 66],
        stepR: [4, 0, 34],
      },
      both(arm.high),
      look(-9),
    ],
    [2.2, even(0.06), bow(8), both(arm.wide)],
    [3, leanOn('R', 1.1), ...arms('R', arm.point, arm.hip), look(-6, 0, -9)],
  ],
];
/** Sleeves and ribbons draw a circle from one side to the other. */
const ribbons: Phrase = [
  4,
  [
    [0, spin(0)],
    [1, leanOn('L', 1.3), ...arms('L', arm.arcHigh, arm.wide), look(-5, -16, -8), bow(-4, 0, 7)],
    [2, g.curtsy(0.05), both(arm.arcFront), look(8), bow(8)],
    [3, leanOn('R', 1.3), ...arms('R', arm.arcHigh, arm.wide), look(-5, 16, 8), bow(-4, 0, -7)],
  ],
];
/**
 * Beats 2 and 3.3 share lean and arms, so only her head moves while she holds the last pose. Here
 * near is the left arm, with no change of sides.
 */
const finale = (near: arm.Arm, far: arm.Arm): Phrase => [
  4,
  [
    [0, spin(0)],
    [1, even(0.05), both(arm.arcLow), look(8), bow(8)],
    [2, leanOn('L', 1.2), ...arms('L', near, far), look(-5, -3, 10)],
    [3.3, leanOn('L', 1.2), ...arms('L', near, far), look(-4, 2, 8)],
  ],
];

const dance = (name: string, beat: number, ...phrases: Phrase[]): Dance => {
  const moods = ['smile', 'happy', 'wink', 'sing', 'happy', 'smile'];
  // Counted in beats, as score() does for the keys; both must agree or faces drift from steps.
  let start = 0;
  return {
    name: `dance_${name}_${name}`,
    beat,
    phrases,
    // A new face with every phrase.
    moods: phrases.map(([beats], i) => {
      // Read before start grows, so the face comes with the phrase's first beat: the third phrase
      // at 0.75 s a beat gets 8 * 0.75 = 6 s.
      const at = start * beat;
      start += beats;
      // A seventh phrase would begin again with 'smile'.
      return [at, moods[i % moods.length]];
    }),
  };
};

/**
 * Faces go by position, so a phrase put in the middle shifts the faces of those after it.
 */
export const PARTY: Dance[] = [
  dance(
    'pengpengwu',
    0.5,
    bumps(arm.hip, arm.hip),
    bumps(arm.wide, arm.fist),
    kicks(arm.paw, arm.paw),
    leap,
    bumps(arm.high, arm.hip),
    finale(arm.cheek, arm.cheek),
  ),
  dance(
    'xiandai05',
    0.5,
    taps(arm.point, arm.hip),
    kicks(arm.high, arm.hip),
    whirl(arm.high),
    bumps(arm.fist, arm.fist),
    leap,
    finale(arm.point, arm.hip),
  ),
  dance(
    'xiandai10',
    0.375,
    bumps(arm.chin, arm.hip),
    taps(arm.show, arm.hip),
    leap,
    kicks(arm.wave, arm.fist),
    whirl(arm.wide),
    finale(arm.show, arm.heart),
  ),
  dance(
    'xiandai14',
    0.5,
    kicks(arm.fist, arm.fist),
    bumps(arm.point, arm.heart),
    taps(arm.high, arm.high),
    whirl(arm.arcHigh),
    leap,
    finale(arm.high, arm.hip),
  ),
  dance(
    'minzu07',
    0.75,
    ribbons,
    taps(arm.show, arm.heart),
    whirl(arm.arcHigh),
    ribbons,
    finale(arm.arcHigh, arm.arcFront),
  ),
  dance(
    'minzu15',
    0.75,
    taps(arm.arcHigh, arm.arcFront),
    ribbons,
    kicks(arm.arcFront, arm.wide),
    whirl(arm.wide),
    finale(arm.arcFront, arm.lift),
  ),
  dance(
    'sjyn',
    0.5,
    whirl(arm.arcHigh),
    taps(arm.wide, arm.heart),
    ribbons,
    kicks(arm.show, arm.cheek),
    whirl(arm.high, -1),
    finale(arm.heart, arm.wide),
  ),
];
