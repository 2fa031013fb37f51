/** A fairy who has caught a sad mood, and how it leaves her. She hovers all the time. */
import type { Clip } from '../heroine/bake.ts';
import * as arm from '../heroine/arms.ts';
import { both, bow, left, look, right } from '../heroine/gestures.ts';
import { fly, loop, place } from '../heroine/hover.ts';
import { swing } from '../heroine/swing.ts';

/** Hands on her heart, her head to one side. Lower it, and her hat would hide her face. */
const droops = [bow(5), both(arm.heart)];

export const PURIFYING: Clip[] = [
  fly(
    'spirit_heihua01_spirit_heihua01',
    3.4,
    [
      [0.5, place(0, 0), look(4), both(arm.dainty)],
      [1.1, place(0, -0.08), bow(28), look(24), both(arm.heart)],
      [2, place(0, -0.08), bow(30), look(26), both(arm.heart)],
      [2.5, place(0, 0.07), bow(-14), look(-8), both(arm.wide)],
      [3.4, ...droops, look(-4, 0, -11)],
    ],
    {
      layer: (t, p) => void (p.head[1] += 7 * swing(t, 0.9, 2.3, 5)),
      moods: [
        [0, 'surprised'],
        [1, 'sad'],
      ],
    },
  ),
  fly(
    'spirit_heihua02_spirit_heihua02',
    3.6,
    [
      [0, ...droops, look(-4, 12, -12)],
      [1.8, ...droops, look(-4, -10, -8)],
    ],
    { ...loop, moods: [[0, 'sad']] },
  ),
  fly(
    'spirit_body01_spirit_body01',
    2,
    [
      [0.25, place(0, 0.05), bow(-12), look(-6, 0, 8), both(arm.paw)],
      [
        0.9,
        place(0, 0),
        look(2, 18, -8),
        left(arm.hip),
        right(arm.point, { hand: [0.4, 0.2, 0.7] }),
      ],
      [1.5, ...droops, look(-4, 8, -11)],
    ],
    {
      moods: [
        [0, 'surprised'],
        [0.7, 'normal'],
      ],
    },
  ),
  fly(
    'spirit_shouji01_spirit_shouji03',
    2.6,
    [
      [0, place(0, 0)],
      [0.2, place(0, 0.03), bow(-20), look(-16), both(arm.wide)],
      [1, place(0, 0.09, 180), bow(-8), look(-8), both(arm.arcHigh)],
      [1.8, place(0, 0, 360), bow(8), look(10, 0, 6), both(arm.heart)],
      [2.6, place(0, 0, 360), ...droops],
    ],
    {
      moods: [
        [0, 'surprised'],
        [0.9, 'normal'],
        [1.7, 'shy'],
      ],
    },
  ),
  fly(
    'spirit_hello_spirit_hello',
    2.4,
    [
      [0.4, place(0, 0.04), look(-3, 0, 10), right(arm.wave), left(arm.skirt)],
      [1.5, place(0, 0.02), look(-3, 0, 7), right(arm.wave), left(arm.skirt)],
    ],
    {
      layer: (t, p) => void (p.wristR[1] += 26 * swing(t, 0.3, 1.8, 2.6)),
      moods: [
        [0, 'happy'],
        [2, 'smile'],
      ],
    },
  ),
  fly('spirit_idle_idle03', 4.4, [
    [0.8, place(0, 0.05), look(-8, -14, -6), both(arm.cheek)],
    [2, place(0, -0.02), look(-6, 14, 8), both(arm.cheek)],
    [3.2, place(0, 0.03), look(2, 0, -8), both(arm.skirt)],
  ]),
];
