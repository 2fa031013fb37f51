/** Magic that flies from one place to another, and its bursts. */
import type { EffectData } from '../../src/engine/effects/EffectData.ts';
import {
  BLUSH,
  CREAM,
  HONEY,
  LILAC,
  MINT,
  ROSE,
  SKY,
  flash,
  glints,
  halo,
  spray,
  wake,
  wave,
} from './pieces.ts';

/** A shining head, a band behind it and stars that fall out of it. */
const trail = (color: string, pale: string, size = 1): EffectData => ({
  ribbon: { width: 46 * size, life: 0.5, color, later: pale, glow: 0.1 },
  emitters: [
    {
      picture: 'aura',
      color,
      rate: 30,
      size: 120 * size,
      life: 0.12,
      grow: [1, 1, 1, 1],
      fade: [0.16, 0.16, 0.16, 0.16],
      glow: 0.3,
    },
    {
      picture: 'star',
      color: pale,
      rate: 30,
      size: 46 * size,
      life: 0.066,
      turn: 12,
      grow: [1, 1, 1, 1],
      fade: [1, 1, 1, 1],
    },
    {
      picture: ['spark', 'spark', 'star'],
      color: [color, pale, CREAM],
      stay: true,
      rate: 70,
      size: [14 * size, 38 * size],
      life: [0.4, 0.9],
      from: { disc: 14 * size },
      speed: [10, 70],
      gravity: 110,
      spin: [-120, 120],
      grow: [0.6, 1, 0.7, 0],
      glow: 0.15,
    },
  ],
});

/**
 * The burst that goes with a `trail` of the same two colours. The strong colour goes to the wave
 * and the pale one to the flash, while the spray and the glints mix both. The flash and the wave
 * share the 0.45, so they stay in step, and the stars and hearts live up to 1 and outlast them.
 * The glints carry `lasts: 0.4`, because without an end they would be like the glints of the
 * looping effects and go on after the burst. All sizes are fixed here, unlike in `trail`, which
 * can be scaled.
 */
const boom = (color: string, pale: string): EffectData => ({
  emitters: [
    flash(190, pale, 0.45),
    wave(210, color, 0.45),
    spray(18, ['star', 'star', 'heart'], [color, pale, CREAM], [22, 46], [280, 680], {
      life: [0.5, 1],
    }),
    glints({ disc: 80 }, 34, [20, 48], [color, pale], { lasts: 0.4 }),
  ],
});

/** The five answers of the quiz games, 1 to 5. */
const FIVE: [string, string][] = [
  [HONEY, CREAM],
  [ROSE, BLUSH],
  [SKY, '#d6ecff'],
  [MINT, '#c9f5e6'],
  [LILAC, '#e3d9ff'],
];

/**
 * The first spread numbers the pairs of `FIVE` from 1: index 0 gives `eff_ui_qsh_trail_1` and
 * `eff_ui_qsh_boom_1` in honey, index 4 gives the two that end in 5 in lilac. Reordering `FIVE`
 * therefore recolours the answers. Names built this way are unknown to the type checker, so a slip
 * in the template goes unnoticed. Entries written out below would win over a generated one of the
 * same name. `trail` scales its widths and sizes but not its speeds or lives: 1.2 makes a band of
 * 55.2 instead of 46. The last three entries use much smaller units, with bands of 0.16 to 0.28.
 */
export const trails = {
  ...Object.fromEntries(
    FIVE.flatMap(([color, pale], i) => [
      [`eff_ui_qsh_trail_${i + 1}`, trail(color, pale)],
      [`eff_ui_qsh_boom_${i + 1}`, boom(color, pale)],
    ]),
  ),
  /** The flower test, before the lake was there. */
  ...Object.fromEntries(
    Object.entries({ lemon: '#ffe14d', blue: SKY, purple: LILAC, green: MINT, pink: ROSE }).map(
      ([name, color]) => [
        `eff_ui_zh_hua_star_${name}`,
        { emitters: [halo(120, color), glints({ disc: 46 }, 6, [14, 32], [color, '#ffffff'])] },
      ],
    ),
  ),
  eff_ui_zh_h_trail: trail(ROSE, BLUSH),
  eff_ui_zh_jy_star_white: {
    emitters: [glints({ disc: 90 }, 12, [16, 36], '#ffffff', { speed: 20 })],
  },
  eff_ui_zh_jy_loop: {
    emitters: [
      halo(250, BLUSH),
      {
        picture: ['glow', 'spark'],
        color: [ROSE, HONEY, SKY, MINT, LILAC],
        from: { ring: 90 },
        rate: 22,
        size: [12, 26],
        life: [1, 1.6],
        swirl: 0.35,
        speed: -34,
        grow: [0, 1, 1, 0],
        glow: 0.25,
      },
    ],
  },
  /** Purifying: the wand's light, the dark veil, the hit and the relief. */
  eff_ui_jinghua_trail: trail(LILAC, BLUSH, 1.2),
  eff_ui_jinghua_hit: {
    emitters: [
      // Behind her: her eyes would stay dark in it.
      flash(230, '#ffffff', 0.5, { over: false }),
      wave(260, LILAC),
      wave(180, BLUSH, 0.5, { delay: 0.12 }),
      spray(18, ['spark', 'petal'], [LILAC, BLUSH, CREAM], [16, 36], [280, 560]),
    ],
  },
  eff_ui_jinghua_du: {
    emitters: [
      {
        picture: 'smoke',
        color: ['#8a6bb8', '#6f5aa8', '#a57fc4'],
        from: { disc: 60 },
        rate: 12,
        size: [60, 110],
        life: [1, 1.7],
        speed: [20, 60],
        aim: [0, 1, 0],
        spread: 0.6,
        swirl: 0.12,
        spin: [-50, 50],
        grow: [0.3, 0.9, 1.1, 1.2],
        fade: [0, 0.75, 0.5, 0],
      },
      {
        picture: 'bubble',
        color: '#c79bff',
        from: { disc: 70 },
        rate: 5,
        size: [10, 24],
        life: [0.8, 1.4],
        speed: [40, 80],
        aim: [0, 1, 0],
        wander: 10,
        grow: [0, 1, 1, 1.2],
      },
    ],
  },
  eff_ui_jinghua_glow2: {
    emitters: [
      flash(360, CREAM, 0.9, { over: false }),
      {
        picture: ['petal', 'blossom'],
        color: [BLUSH, '#ffffff', ROSE, CREAM],
        from: { disc: 70 },
        rate: 44,
        lasts: 2,
        size: [20, 42],
        life: [1.1, 1.9],
        speed: [90, 190],
        aim: [0, 1, 0],
        spread: 0.5,
        swirl: 0.16,
        flutter: 0.9,
        spin: [-90, 90],
        grow: [0, 1, 1, 0],
      },
      glints({ disc: 120 }, 16, [16, 40], [HONEY, ROSE], { lasts: 2.4 }),
    ],
  },
  /** Behind each little fairy over the lake. */
  e_orcs_tuowei: {
    ribbon: { width: 0.16, life: 0.5, color: BLUSH, later: LILAC, glow: 0.3 },
    emitters: [
      wake(26, [CREAM, BLUSH, '#ffffff'], [0.06, 0.16], [0.05, 0.2], {
        picture: ['spark', 'glow'],
        gravity: 0.4,
        grow: [0.4, 1, 0.8, 0],
        spin: undefined,
      }),
    ],
  },
  /** The finger that joins the stars, and the light that flies back. */
  e_lianxing_tuowei01: {
    ribbon: { width: 0.22, life: 0.4, color: HONEY, later: ROSE, glow: 0.2 },
    emitters: [
      wake(45, [CREAM, HONEY, BLUSH], [0.08, 0.22], [0.1, 0.5], {
        life: [0.4, 0.8],
        gravity: 0.8,
        glow: 0.2,
      }),
    ],
  },
  e_lianxing_tuowei02: {
    ribbon: { width: 0.28, life: 0.6, color: SKY, later: LILAC, glow: 0.3 },
    emitters: [
      wake(50, [SKY, '#ffffff', LILAC], [0.08, 0.2], [0.1, 0.4], {
        picture: ['spark', 'glow'],
        from: { ball: 0.1 },
        glow: 0.3,
        spin: undefined,
      }),
    ],
  },
} satisfies Record<string, EffectData>;
