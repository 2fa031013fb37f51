// The fairy's clips. She never stands: she hangs in the air, and everything trails behind.

import type { Clip, Key } from './bake.ts';
import { DANCES } from './dances.ts';
import * as arm from './arms.ts';
import * as g from './gestures.ts';
import { dart, fly, loop, place } from './hover.ts';
import { swing } from './swing.ts';

const { left, right, both, look, bow } = g;

export const FLIGHT: Clip[] = [
  // At home beside the heroine.
  fly(
    'zj_chun_01_idle01',
    4.4,
    [
      [0, { hipsTurn: [4, 0, 4] }, look(-2, 6, 6)],
      [2.2, { hipsTurn: [4, 0, -4] }, look(-2, -8, -6)],
    ],
    loop,
  ),
  fly(
    'spirit_idle_idle01',
    4,
    [
      [0, look(0, 8, 7), both(arm.dainty)],
      [2, look(-3, -6, -6), both(arm.dainty)],
    ],
    loop,
  ),
  fly('spirit_idle_idle02', 4.2, [
    [0.7, look(4, 20, 4), left(arm.ear)],
    [1.7, look(0, -22, -4), right(arm.chin)],
    [3, { turn: [0] }, look(-6, 0, 10), both(arm.cheek)],
  ]),
  fly('zj_chun_01_move', 1.2, [[0, dart]], loop),
  fly(
    'zj_chun_01_fly',
    2,
    [
      [0, dart],
      [1, dart, { hipsTurn: [30, 0, 14] }],
    ],
    loop,
  ),
  fly(
    'spirit_gold_gold_idle',
    3,
    [
      [0, left(arm.before), right(arm.heart), look(4, 8, 8)],
      [1.5, left(arm.before, { hand: [0.36, -0.02, 0.6] }), right(arm.heart), look(0, -4, -6)],
    ],
    { ...loop, moods: [[0, 'smile']] },
  ),

  // Talking: each of these says something else.
  fly('zj_chun_01_talk01', 2.4, [
    [0.4, look(4, 0, 8), right(arm.show)],
    [1.2, look(-2, -4, -6), left(arm.show), right(arm.heart)],
    [1.8, look(3, 0, 7), both(arm.dainty)],
  ]),
  fly('zj_chun_01_talk02', 2.6, [
    [0.4, look(-4, 0, -8), right(arm.point)],
    [1.4, look(5, 0, -5), right(arm.point, { hand: [0.5, 0.5, 0.4] }), left(arm.hip)],
  ]),
  fly('zj_chun_01_talk03', 2.6, [
    [0.4, look(2, 14, 9), left(arm.chin)],
    [1.4, look(-5, -8, -6), left(arm.chin)],
    [1.9, look(-6, 0, 8), both(arm.show)],
  ]),
  fly('zj_chun_02_talk01', 2.4, [
    [0.4, bow(8), look(4, 0, 6), both(arm.reach)],
    [1.4, look(-4, 0, -6), both(arm.heart)],
  ]),
  fly('zj_chun_02_talk02', 2.6, [
    [0.4, look(2, 18, 6), left(arm.hip), right(arm.show)],
    [1.5, look(4, -18, -6), right(arm.hip), left(arm.show)],
  ]),
  fly(
    'zj_chun_02_talk03',
    2.4,
    [
      [0.3, look(10), both(arm.mouth)],
      [1.3, bow(6), look(2, 0, 9), right(arm.mouth), left(arm.heart)],
    ],
    { layer: (t, p) => void (p.hips[1] += 0.02 * swing(t, 0.3, 2, 3)) },
  ),

  // Work in the garden: gather, open the hands, let it rain.
  fly(
    'zj_chun_02_open',
    2.4,
    [
      [0.5, bow(10), look(12), both(arm.pray)],
      [1, place(0, 0.06), bow(-10), look(-12), both(arm.high)],
      [1.8, both(arm.wide), look(-4)],
    ],
    { moods: [[0.8, 'happy']] },
  ),
  fly(
    'zj_chun_02_process01',
    2.8,
    [
      [0.4, bow(16), look(14), both(arm.reach, { palm: [0, -1, 0.2] })],
      [2.2, bow(18), look(16), both(arm.reach, { palm: [0, -1, 0.2] })],
    ],
    {
      layer: (t, p) => {
        p.wristL[0] += 26 * swing(t, 0.4, 2.3, 2.4);
        p.wristR[0] -= 26 * swing(t, 0.4, 2.3, 2.4);
      },
    },
  ),
  fly('zj_chun_02_process02', 3, [
    [0, place(0, 0)],
    [0.4, place(0, -0.04, -20), both(arm.arcLow)],
    [1.2, place(0, 0.08, 180), both(arm.high), look(-8)],
    [2, place(0, 0.05, 360), both(arm.wide), look(4)],
    [3, place(0, 0, 360)],
  ]),

  // Feelings.
  fly(
    'spirit_happy01_spirit_happy01',
    2.6,
    [
      [0, place(0, 0)],
      [0.3, place(0, -0.05, -25), both(arm.paw)],
      [0.8, place(0, 0.12, 180), bow(-8), look(-8), both(arm.high)],
      [1.3, place(0, 0.08, 360), both(arm.high)],
      [1.9, look(-4, 0, 10), both(arm.paw)],
      [2.6, place(0, 0, 360)],
    ],
    {
      moods: [
        [0, 'happy'],
        [2.2, 'smile'],
      ],
    },
  ),
  fly(
    'spirit_happy01_spirit_jusang01',
    2.8,
    [
      [0.5, place(0, -0.06), bow(18), look(22, 0, 6), both(arm.clasp)],
      [1.9, place(0, -0.08), bow(20), look(24, 6, -6), both(arm.clasp)],
    ],
    {
      moods: [
        [0.2, 'sad'],
        [2.5, 'smile'],
      ],
    },
  ),
  fly(
    'spirit_xiexie01_spirit_xiexie01',
    2.6,
    [
      [0.5, look(2), both(arm.heart)],
      [1.1, bow(30), look(20), both(arm.heart)],
      [1.9, bow(-4), look(-5, 0, 9), both(arm.heart)],
    ],
    {
      moods: [
        [0.3, 'happy'],
        [2.2, 'smile'],
      ],
    },
  ),

  // Entrances.
  fly(
    'spirit_chusheng_spirit_chusheng',
    4,
    [
      [0, place(0, -0.12), bow(34), look(30), both(arm.heart)],
      [1, place(0, -0.1), bow(34), look(28), both(arm.heart)],
      [1.7, place(0, 0.08), bow(-12), look(-16), both(arm.high)],
      [2.5, look(6, 18, 6), left(arm.show)],
      [3.2, look(-3, -6, -8), both(arm.cheek)],
    ],
    {
      moods: [
        [0, 'asleep'],
        [1.3, 'surprised'],
        [2, 'happy'],
        [3.6, 'smile'],
      ],
    },
  ),
  fly(
    'spirit_dengchang_spirit_dengchang',
    3,
    [
      [0, place(0.3, 0.24, -60), dart],
      [0.8, place(-0.1, 0.05, 160), both(arm.wide)],
      [1.4, place(0, -0.02, 360), both(arm.arcLow)],
      [2, look(-4, 0, 9), right(arm.wave)],
      [3, place(0, 0, 360)],
    ],
    {
      moods: [
        [0, 'happy'],
        [2.6, 'smile'],
      ],
    },
  ),
  fly(
    'spirit_dengchang_spirit_genghuan',
    2.4,
    [
      [0, place(0, 0)],
      [0.4, place(0, -0.05, -20), both(arm.arcLow)],
      [1.2, place(0, 0.14, 360), both(arm.arcHigh), look(-8)],
      [2.4, place(0, 0.3, 720), both(arm.arcHigh), look(-10)],
    ],
    { moods: [[0, 'smile']] },
  ),
  fly(
    'spirit_show01_spirit_show01',
    3.6,
    [
      [0, place(0, 0)],
      [0.5, place(0, -0.05, -20), both(arm.pray), look(8)],
      [1.3, place(0, 0.1, 170), both(arm.wide), look(-6)],
      [2, place(0, 0.04, 360), both(arm.arcHigh)],
      [2.5, look(-4, 0, -9), left(arm.show), right(arm.hip)],
      [3.2, look(-3, 0, -7), left(arm.show), right(arm.hip)],
      [3.6, place(0, 0, 360)],
    ],
    {
      moods: [
        [0.5, 'smile'],
        [2.3, 'happy'],
      ],
    },
  ),
  fly(
    'spirit_gjjs_spirit_gjjs',
    5,
    [
      [0, place(0, 0)],
      [0.6, both(arm.pray), look(10)],
      [1.6, place(0.16, 0.16, 180), both(arm.wide)],
      [2.6, place(-0.14, 0.2, 400), both(arm.high), look(-8)],
      [3.5, place(0, 0.02, 720), both(arm.arcLow)],
      [4.1, look(-5, 0, 10), both(arm.show)],
      [5, place(0, 0, 720)],
    ],
    {
      moods: [
        [0.4, 'smile'],
        [2.4, 'happy'],
      ],
    },
  ),
];

/** States that are not called like the heroine's, with `sp_` before them. */
const FAIRY_STATES: Record<string, string> = { dance_sjyn_sjyn: 'spirit_dance_sjyn_sp_sjyn' };

/** She dances along with the heroine, without touching the floor. */
const inTheAir = ({ name, length, keys, moods }: Clip): Clip => {
  const steps = keys.map(([t, ...words]): Key => [
    t,
    ...words.map((w) =>
      Object.fromEntries(
        Object.entries(w).filter(([part]) => !/^(foot|step|knee|hips$)/.test(part)),
      ),
    ),
  ]);
  return fly(FAIRY_STATES[name] ?? `sp_${name}`, length, steps, { moods });
};
FLIGHT.push(...DANCES.map(inTheAir));
