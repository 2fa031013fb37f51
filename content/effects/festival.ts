/** What rains on the flower festival, from two metres above the dancer. */
import type { EffectData, EmitterData } from '../../src/engine/effects/EffectData.ts';
import { BLUSH, CREAM, HONEY, PARTY, ROSE, SKY, glints } from './pieces.ts';

const rain = (
  picture: EmitterData['picture'],
  color: EmitterData['color'],
  more: Partial<EmitterData> = {},
): EmitterData => ({
  picture,
  color,
  from: { box: [3.2, 0.2, 2.4] },
  at: [0, 0.3, 0.9],
  rate: 16,
  since: 6,
  size: [0.06, 0.12],
  life: [4.5, 6],
  speed: [0.32, 0.5],
  aim: [0.15, -1, 0],
  spread: 0.16,
  wander: 0.25,
  flutter: 0.5,
  turn: [0, 360],
  spin: [-80, 80],
  fade: [0, 1, 1, 0],
  ...more,
});
const light = (color: EmitterData['color']) =>
  glints({ box: [3, 1.6, 2] }, 7, [0.04, 0.1], color, { at: [0, -0.6, 0.9] });

export const festival = {
  decor_3_1: {
    emitters: [rain(['petal', 'petal', 'blossom'], [BLUSH, ROSE, '#fff0f5']), light(ROSE)],
  },
  decor_3_2: {
    emitters: [
      rain('bubble', ['#e6f6ff', '#ffe3f2', '#e9e0ff'], {
        size: [0.06, 0.2],
        speed: [0.16, 0.3],
        life: [6, 8],
        flutter: 0,
        spin: 0,
        turn: 0,
      }),
      light(SKY),
    ],
  },
  decor_3_3: { emitters: [rain('leaf', [HONEY, '#ffe08a', '#f59a3c']), light(CREAM)] },
  /** Feathers: long, white, and in no hurry. */
  decor_3_4: {
    emitters: [
      rain('petal', ['#ffffff', '#f4ecff', '#fff2f6'], {
        tall: 1.7,
        speed: [0.18, 0.3],
        life: [6, 8],
        wander: 0.5,
        rate: 12,
      }),
      light('#ffffff'),
    ],
  },
  decor_3_5: {
    emitters: [
      rain('star', [HONEY, CREAM, '#ffd0e6'], { flutter: 0, glow: 0.25 }),
      light([HONEY, CREAM]),
    ],
  },
  /** Sweet papers turn over and over. */
  decor_3_6: {
    emitters: [rain(['strip', 'heart'], PARTY, { flutter: 1.4 }), light([ROSE, HONEY])],
  },
} satisfies Record<string, EffectData>;
