/**
 * The cut-scenes of the cloud road, by the names of their sets. `npm run sheets films` shows them, and so
 * does `/?film=tanfei_timeline` while `npm start` runs.
 */
import type { V3 } from '../models/doll/base/math.ts';
import type { Part } from '../models/props/Thing.ts';
import type { Key, Scene } from './scene.ts';
import { balloon, cloud, petal, pillow, rainbow, seesaw, sheep, sleepyMoon, tear } from './set.ts';

/** Over the fence, one after the other: the heroine counts them and falls asleep. */
const overTheFence = (start: number): Key[] => [
  { t: 0, at: [-2.9, 0, -1], turn: [0, 90, 0] },
  { t: start, at: [-2.9, 0, -1] },
  { t: start + 0.35, at: [-1.9, 0, -1], hop: 0.25 },
  { t: start + 0.7, at: [-0.8, 0, -1], hop: 0.25 },
  { t: start + 1.3, at: [0.8, 0, -1], hop: 1 },
  { t: start + 1.65, at: [1.9, 0, -1], hop: 0.25 },
];

/** Where each petal of the flower flies. */
const PETALS: V3[] = [
  [1.2, 3.4, 3],
  [2.6, 0.8, 1],
  [1.8, -2, 4],
  [-1.2, -2.4, 2],
  [-2.6, 0.4, 3],
  [-1.6, 3.2, 1],
];

/** She falls asleep, and into the land of dreams. A new heroine waits there, in six pieces. */
const myxj: Scene = {
  script: 'timeline_01',
  seconds: 11.417,
  fps: 60,
  set: [
    pillow(),
    rainbow(),
    cloud('curtainL'),
    cloud('curtainR'),
    sheep('sheep1', '#ff8fb0'),
    sheep('sheep2', '#8fb8ff'),
    sheep('sheep3', '#f7b955'),
    { name: 'flower', at: [0, 7.6, -22], children: PETALS.map((_, i) => petal(i)) },
    { name: 'landing' },
  ],
  moves: {
    // The curtain is heard opening after 40 frames, the rainbow lands with the 316th.
    curtainL: [
      { t: 0, at: [-0.3, 1, 3.6] },
      { t: 0.6, at: [-0.3, 1, 3.6] },
      { t: 1.7, at: [-5, 1.2, 3.6] },
    ],
    curtainR: [
      { t: 0, at: [2.3, 1.2, 3.9] },
      { t: 0.6, at: [2.3, 1.2, 3.9] },
      { t: 1.7, at: [7, 1.3, 3.9] },
    ],
    sheep1: [
      ...overTheFence(0.5),
      { t: 3.7, at: [1.1, 0, 0.5], turn: [0, -110, 0] },
      { t: 8.5, at: [0.75, 0, -0.6], turn: [0, -30, 0] },
      { t: 9.9, at: [0.75, 0, -0.6], turn: [0, 180, 0] },
      { t: 10.4, at: [0.8, 0.05, -2], hop: 0.4 },
      { t: 10.9, at: [0.7, 0.15, -3.4], hop: 0.4 },
      { t: 11.4, at: [0.8, 0.3, -4.8], hop: 0.4 },
    ],
    sheep2: [
      ...overTheFence(0),
      { t: 3.7, at: [-1.1, 0, 0.3], turn: [0, 100, 0] },
      { t: 8.5, at: [-0.8, 0, -0.5], turn: [0, 25, 0] },
      { t: 9.9, at: [-0.8, 0, -0.5], turn: [0, 180, 0] },
      { t: 10.3, at: [-0.8, 0.02, -1.5], hop: 0.4 },
      { t: 10.8, at: [-0.7, 0.12, -2.9], hop: 0.4 },
      { t: 11.3, at: [-0.8, 0.25, -4.3], hop: 0.4 },
    ],
    sheep3: [
      { t: 0, at: [-2.1, 0, 0.6], turn: [0, 60, 0] },
      { t: 3.7, at: [0.3, 0, 1.3], turn: [0, 190, 0] },
      { t: 5, at: [0.3, 0, 1.3] },
      { t: 5.2, at: [0.9, 0, 1.6], hop: 0.2 },
    ],
    wanjia: [
      { t: 0, at: [0, 9, 0], turn: [0, 30, 0] },
      { t: 2, at: [0, 9, 0] },
      { t: 3.7, at: [0, 5.4, 0], turn: [0, -20, 0] },
      { t: 5, at: [0, 0, 0], turn: [0, 0, 0] },
      { t: 5.25, at: [0, 0, 0] },
      { t: 5.25, turn: [0, 180, 0] },
      { t: 8.5, turn: [0, 180, 0] },
      { t: 8.5, turn: [0, 0, 0] },
      { t: 9.9, turn: [0, 0, 0] },
      { t: 9.9, turn: [0, 180, 0] },
      { t: 11.417, at: [0, 0.25, -4.5] },
    ],
    rainbow: [
      { t: 0, at: [0, 0.02, -1.9], size: [1, 0.001, 0.001] },
      { t: 5.27, size: [1, 0.001, 0.001] },
      { t: 6.6, size: [1, 1, 1] },
    ],
    ...Object.fromEntries(
      PETALS.map((far, i): [string, Key[]] => {
        const tilt = 30 - i * 60;
        return [
          `petal${i + 1}`,
          [
            { t: 0, turn: [0, 0, tilt], size: 0.001 },
            { t: 7, turn: [0, 0, tilt], size: 0.8 },
            { t: 7.7, size: 1.1 },
            { t: 8.5, at: far, turn: [40, 200, tilt + 120], size: 0.8 },
          ],
        ];
      }),
    ),
  },
  shots: [
    {
      lens: 45,
      path: [
        [0, [2.7, 1.9, 9.3], [0, 0.7, -1]],
        [2, [2.3, 1.4, 4.3], [0, 0.65, -1]],
      ],
    },
    {
      lens: 45,
      path: [
        [2, [1.4, 9, 3.4], [0, 9.7, 0]],
        [3.7, [-0.6, 6.9, 3.2], [0, 6.2, 0]],
      ],
    },
    {
      lens: 45,
      path: [
        [3.7, [-1.7, 0.4, 4], [0, 4.4, 0]],
        [4.5, [-1.5, 0.55, 4], [0, 2, 0]],
        [5.25, [-1.3, 0.7, 4], [0, 0.7, 0]],
      ],
    },
    {
      lens: 60,
      path: [
        [5.25, [0.5, 1.2, 2.6], [0, 1, -3]],
        [7, [0.2, 2.1, 3.6], [0, 1.9, -5]],
      ],
    },
    {
      lens: 45,
      path: [
        [7, [0, 6.9, -16], [0, 7.6, -22]],
        [8.5, [0, 6.2, -12], [0, 8, -22]],
      ],
    },
    {
      lens: 40,
      path: [
        [8.5, [0.35, 1.1, 2.7], [0, 0.92, 0]],
        [9.9, [0.2, 1.15, 2.1], [0, 1, 0]],
      ],
    },
    {
      lens: 60,
      path: [
        [9.9, [1.1, 1, 2], [0, 0.8, -1.5]],
        [11.417, [0.5, 2.2, 1.6], [0, 1.2, -5]],
      ],
    },
  ],
  acts: [
    [0, 'myxj_dxl_dxl'],
    [5, 'idle_01_idle_02'],
    [8.5, 'xihuan_xihuan01'],
    [9.9, 'move02_move02'],
  ],
  shows: [
    [0, 11.417, 'models/land_and_sky.glb'],
    [4.95, 6.5, 'effects/e_myxj_bao_fen.json', 'landing'],
    [7.5, 8.5, 'effects/e_grow_star.json', 'flower'],
  ],
};

/** Before a run: she drifts down to the road, greets the player and turns to the start. */
const myxj_2: Scene = {
  script: 'myxj_2_timeline',
  seconds: 10.033,
  fps: 30,
  set: [sheep('sheep1', '#ff8fb0'), sheep('sheep2', '#8fb8ff'), { name: 'landing' }],
  moves: {
    wanjia: [
      { t: 0, at: [0.5, 5, 0], turn: [0, -40, 0] },
      { t: 1, at: [-0.3, 2.4, 0], turn: [0, 25, 0] },
      { t: 2, at: [0, 0, 0], turn: [0, 0, 0] },
      { t: 6, turn: [0, 0, 0] },
      { t: 7.2, turn: [0, 180, 0] },
    ],
    sheep1: [
      { t: 0, at: [1.5, 0, -1], turn: [0, -30, 0] },
      { t: 2.1, at: [1.5, 0, -1] },
      { t: 2.5, at: [1.1, 0, -0.5], hop: 0.35 },
      { t: 6.4, turn: [0, -30, 0] },
      { t: 7.2, turn: [0, 200, 0] },
      { t: 7.7, at: [1.7, 0, -1], hop: 0.35 },
    ],
    sheep2: [
      { t: 0, at: [-1.7, 0, -1.6], turn: [0, 40, 0] },
      { t: 2.6, at: [-1.7, 0, -1.6] },
      { t: 3, at: [-1.25, 0, -0.9], hop: 0.35 },
      { t: 6.6, turn: [0, 40, 0] },
      { t: 7.4, turn: [0, 165, 0] },
      { t: 7.9, at: [-1.7, 0, -1.5], hop: 0.35 },
    ],
  },
  shots: [
    {
      lens: 60,
      path: [
        [0, [0.8, 1.1, 4.6], [0.1, 4.4, 0]],
        [1, [0.6, 1.1, 4.2], [-0.1, 2.6, 0]],
        [2, [0.3, 1.1, 3.4], [0, 0.9, 0]],
        [4.4, [-0.1, 1.1, 2.3], [0, 0.9, 0]],
        [6.2, [0.1, 1.2, 2.5], [0, 0.85, 0]],
        [8.4, [0.4, 3, 3.2], [0, 0.6, -1]],
        [10.033, [0, 4.5, 2.6], [0, 0.2, -1.7]],
      ],
    },
  ],
  acts: [
    [0, 'myxj_dxl_dxl'],
    [1.95, 'zjm_hello01_zjm_hello01'],
    [5.9, 'move02_move03'],
    [7.3, 'idle_01_idle_01'],
  ],
  shows: [[1.95, 3.5, 'effects/e_myxj_bao_caisehua.json', 'landing']],
};

/** She leaps from the road onto the free end of the seesaw. */
const leap: Key[] = [
  { t: 0, at: [0.85, 0, 2.3], turn: [0, 180, 0] },
  { t: 0.5, at: [0.85, 0, 2.3] },
  { t: 1.2, at: [0.85, 0.7, 0], hop: 0.6 },
];
const leapShot = {
  lens: 60,
  path: [
    [0, [-1.2, 1.4, 5.8], [0.5, 0.8, 1]],
    [1.5, [-0.5, 1.3, 4.4], [0.25, 0.95, 0]],
  ] as [number, V3, V3][],
};
const stage: Part[] = [
  ...seesaw(),
  sheep('sheep1', '#ff8fb0', 2.5),
  { name: 'landing', at: [0.85, 0.1, 0] },
];
const ASLEEP: V3 = [-0.84, 0.13, 0];

/** Heavy enough: the sheep flies up to the moon, bumps into its nightcap and comes home by balloon. */
const tanfei: Scene = {
  script: 'tanfei_timeline',
  seconds: 5,
  fps: 30,
  set: [...stage, balloon('balloon'), sleepyMoon('night'), { name: 'sky', at: [0, 1.8, -1] }],
  moves: {
    wanjia: [
      ...leap,
      { t: 1.3, at: [0.85, 0.15, 0] },
      { t: 3.1, turn: [0, 180, 0] },
      { t: 3.1, turn: [0, 0, 0] },
    ],
    board: [
      { t: 0, at: [0, 0.38, 0], turn: [0, 0, 18] },
      { t: 1.2, turn: [0, 0, 18] },
      { t: 1.3, turn: [0, 0, -18] },
      { t: 1.5, turn: [0, 0, -13] },
      { t: 1.7, turn: [0, 0, -18] },
    ],
    sheep1: [
      { t: 0, at: ASLEEP, turn: [0, 20, 18] },
      { t: 1.2, at: ASLEEP },
      { t: 1.3, at: [-0.84, 0.7, 0] },
      { t: 2.35, at: [-1.5, 10.2, -6.2], turn: [700, 200, 0], hop: 1 },
      { t: 2.75, at: [-1.2, 9.7, -5.4], turn: [720, 370, 0], hop: 0.3 },
      { t: 3.1, at: [-1.1, 9.4, -5.2] },
      { t: 3.1, at: [-0.9, 1.9, -0.6], turn: [0, 10, 0] },
      { t: 5, at: [-0.5, 0.75, -0.4], turn: [0, 45, 0] },
    ],
    night: [
      { t: 0, at: [-2.2, 9, -7.4], turn: [16, 17, -8], size: 1.2 },
      { t: 2.33, turn: [16, 17, -8] },
      { t: 2.45, turn: [26, 17, -14] },
      { t: 2.7, turn: [12, 17, -5] },
      { t: 3, turn: [16, 17, -8] },
      { t: 3.1 },
      { t: 3.1, size: 0.001 },
    ],
    balloon: [
      { t: 0, at: [-1.5, 10.2, -6.2], size: 0.001 },
      { t: 2.35, at: [-1.5, 10.2, -6.2] },
      { t: 2.75, at: [-1.2, 9.7, -5.4], size: 1, hop: 0.3 },
      { t: 3.1, at: [-1.1, 9.4, -5.2] },
      { t: 3.1, at: [-0.9, 1.9, -0.6] },
      { t: 5, at: [-0.5, 0.75, -0.4] },
    ],
  },
  shots: [
    leapShot,
    {
      lens: 60,
      path: [
        [1.5, [0.3, 0.4, 2.6], [-1, 2.9, -1.2]],
        [2.1, [-0.1, 4.2, 0.6], [-1.4, 8.4, -4.8]],
        [2.5, [-0.6, 7.8, -0.6], [-1.7, 9.5, -7]],
        [3.1, [-0.6, 8, -0.2], [-1.6, 9.5, -7]],
      ],
    },
    {
      lens: 60,
      path: [
        [3.1, [0, 0.9, 4.2], [0.05, 1.2, 0]],
        [5, [0.1, 1, 3.5], [0.1, 1, 0]],
      ],
    },
  ],
  acts: [
    [0, 'dream_jump'],
    [3.1, 'shengli_shengli01'],
  ],
  mood: [1.2, 'happy'],
  shows: [
    [1.2, 2.6, 'effects/e_myxj_bao_huanghua.json', 'landing'],
    [3.1, 5, 'effects/eff_ui_js_caidai3.json', 'sky'],
  ],
};

/** Big tears fly out to the side, as in picture books. */
const weep = (name: string, t: number, side: 1 | -1): Record<string, Key[]> => ({
  [name]: [
    { t: 0, at: [0.85 + side * 0.07, 1.9, 0.14], turn: [0, 0, side * 50], size: 0.001 },
    { t, size: 0.4 },
    { t: t + 0.45, at: [0.85 + side * 0.38, 1.5, 0.25], turn: [0, 0, 0], size: 1, hop: 0.16 },
    // Out of sight: however small a tear is, its outline would stay in the air.
    { t: t + 0.5, at: [0.85, -9, 0], size: 0.001 },
  ],
});

/** Too light: the sheep sleeps on, and comes down to comfort her. */
const tanbudong: Scene = {
  script: 'tanbudong_timeline',
  seconds: 5.167,
  fps: 30,
  set: [...stage, ...[1, 2, 3, 4].map((i) => tear(`tear${i}`))],
  moves: {
    wanjia: [
      ...leap,
      { t: 1.35, at: [0.85, 0.58, 0] },
      { t: 1.6, at: [0.85, 0.67, 0] },
      { t: 2.5, turn: [0, 180, 0] },
      { t: 2.5, turn: [0, -50, 0] },
      { t: 2.9, at: [0.85, 0.67, 0], hop: 0.22 },
      { t: 3.3, at: [0.85, 0.67, 0.001], hop: 0.22 },
      { t: 3.7, turn: [0, -50, 0] },
      { t: 3.7, turn: [0, -12, 0] },
    ],
    board: [
      { t: 0, at: [0, 0.38, 0], turn: [0, 0, 18] },
      { t: 1.2, turn: [0, 0, 18] },
      { t: 1.35, turn: [0, 0, 13] },
      { t: 1.6, turn: [0, 0, 18] },
      { t: 2.9, turn: [0, 0, 18] },
      { t: 3, turn: [0, 0, 16] },
      { t: 3.1, turn: [0, 0, 18] },
    ],
    sheep1: [
      { t: 0, at: ASLEEP, turn: [0, 20, 18] },
      { t: 1.2, at: ASLEEP },
      { t: 1.35, at: [-0.84, 0.2, 0] },
      { t: 1.6, at: ASLEEP },
      { t: 3.7, at: ASLEEP, turn: [0, 20, 18] },
      { t: 3.7, at: [0.1, 0.42, 0], turn: [0, 70, 18] },
      { t: 4.2, at: [0.36, 0.49, 0.05], hop: 0.12 },
    ],
    ...weep('tear1', 4.1, 1),
    ...weep('tear2', 4.25, -1),
    ...weep('tear3', 4.6, 1),
    ...weep('tear4', 4.75, -1),
    // It dreams of grass, and chews.
    sheep1Head: [
      { t: 0, at: [0, 0.36, 0.25], turn: [12, 0, 0] },
      { t: 1.5, turn: [12, 0, 0] },
      { t: 1.8, turn: [-8, 14, 10] },
      { t: 2.2, turn: [16, 0, -4] },
      { t: 3.9, turn: [16, 0, -4] },
      { t: 4.5, turn: [-22, 10, 12] },
    ],
  },
  shots: [
    leapShot,
    {
      lens: 40,
      path: [
        [1.5, [-0.5, 0.75, 1.7], [-1.08, 0.45, 0.1]],
        [2.5, [-0.6, 0.7, 1.5], [-1.08, 0.45, 0.1]],
      ],
    },
    {
      lens: 60,
      path: [
        [2.5, [0, 1.1, 4], [0.3, 1.05, 0]],
        [3.7, [0.1, 1.1, 3.7], [0.3, 1.05, 0]],
      ],
    },
    {
      lens: 45,
      path: [
        [3.7, [0.35, 1.5, 3.4], [0.55, 1.25, 0]],
        [5.167, [0.45, 1.55, 2.9], [0.6, 1.35, 0]],
      ],
    },
  ],
  acts: [
    [0, 'dream_jump'],
    [2.5, 'idle_01_idle_02'],
    [3.7, 'shibai_shibai01'],
  ],
  mood: [3.7, 'sad'],
  shows: [],
};

export const SCENES: Record<string, Scene> = { myxj, myxj_2, tanfei, tanbudong };
