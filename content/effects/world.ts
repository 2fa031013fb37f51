/** Bursts and air of the 3D world, in metres. */
import type { EffectData } from '../../src/engine/effects/EffectData.ts';
import {
  BLUSH,
  CREAM,
  HONEY,
  LILAC,
  MINT,
  PARTY,
  ROSE,
  SKY,
  flash,
  floor,
  glints,
  pillar,
  smoke,
  spray,
  wave,
  whirl,
} from './pieces.ts';

/** A blossom that bursts under the runner's feet. */
const pick = (colors: readonly string[]): EffectData => ({
  emitters: [
    flash(0.9, colors[1], 0.35),
    spray(16, ['petal', 'petal', 'spark'], colors, [0.1, 0.22], [1.6, 3.4], {
      gravity: 2.2,
      flutter: 1,
      life: [0.5, 1],
    }),
    wave(0.9, colors[0], 0.4),
  ],
});

/**
 * `pick` needs at least two colours: the first paints the wave, the second the flash, and the
 * petals use the whole list. The air effects have no `lasts`, and their rate times their life
 * gives the crowd: in `e_map01` 7 petals a second living about 6 seconds make some 42 at once.
 * Those petals start around 2.6 high and sink at about 0.4, roughly 2.4 in a life, so they fade
 * near the floor. In `e_wangguan` a rate of 0.5 brings a crown every 2 seconds, and the life of
 * 2.1 leaves an overlap of 0.1; a shorter life would make it blink.
 */
export const world = {
  e_lianxing_xiaobao: {
    emitters: [
      flash(0.5, CREAM, 0.35),
      spray(14, ['star', 'spark'], [HONEY, CREAM, ROSE, SKY], [0.07, 0.15], [0.9, 2], {
        life: [0.4, 0.8],
      }),
    ],
  },
  e_lianxing_dabao: {
    emitters: [
      flash(2, CREAM, 0.6),
      wave(2.2, HONEY),
      spray(44, ['star', 'spark', 'heart'], PARTY, [0.12, 0.28], [2.4, 5.4], { life: [0.7, 1.4] }),
      glints({ ball: 0.8 }, 30, [0.1, 0.26], [HONEY, ROSE], { lasts: 0.9 }),
    ],
  },
  e_lianxing_dabao_hei: {
    emitters: [
      smoke(14, ['#b6a3d6', '#8f7fc0', '#cdbfe6'], [0.5, 0.9], [0.8, 2.2]),
      spray(8, 'star', [LILAC, '#d9cfe6'], [0.1, 0.18], [1.2, 2.4]),
    ],
  },
  e_ball_star_blue: {
    emitters: [
      flash(0.7, SKY, 0.35),
      wave(0.8, SKY, 0.4),
      spray(16, ['star', 'spark'], [SKY, '#ffffff', '#d6ecff'], [0.08, 0.18], [1.2, 2.6], {
        life: [0.4, 0.8],
      }),
    ],
  },
  e_grow_star: {
    emitters: [
      floor(0.9, MINT, { every: undefined, life: 0.8 }),
      whirl(['leaf', 'spark', 'star'], [MINT, CREAM, HONEY], {
        from: { ring: 0.22 },
        rate: 50,
        lasts: 0.7,
        life: [0.5, 0.9],
      }),
    ],
  },
  e_huanzhuang_star_glow: {
    emitters: [glints({ ball: 0.42 }, 14, [0.05, 0.15], [HONEY, ROSE, LILAC], { at: [0, 0.2, 0] })],
  },
  /** Air of the places. */
  e_map01: {
    emitters: [
      {
        picture: 'petal',
        color: [BLUSH, '#ffe9f0', ROSE],
        from: { box: [5, 0.4, 3] },
        at: [0, 2.6, -0.5],
        rate: 7,
        since: 7,
        size: [0.07, 0.13],
        life: [5, 7],
        speed: [0.3, 0.5],
        aim: [0.3, -1, 0],
        spread: 0.2,
        wander: 0.3,
        flutter: 0.5,
        spin: [-70, 70],
        turn: [0, 360],
        fade: [0, 1, 1, 0],
      },
      {
        picture: 'glow',
        color: [CREAM, '#ffffff'],
        from: { box: [4, 2, 2] },
        at: [0, 1, 0],
        rate: 10,
        since: 4,
        size: [0.05, 0.14],
        life: [2, 4],
        speed: 0.06,
        wander: 0.2,
        grow: [0, 1, 1, 0],
        fade: [0, 0.8, 0.7, 0],
        glow: 0.4,
      },
    ],
  },
  e_map02: {
    emitters: [
      {
        picture: 'butterfly',
        color: [SKY, BLUSH, '#ffdc7a', LILAC],
        from: { box: [4, 0.8, 2.4] },
        at: [0, 0.9, 0],
        rate: 1.2,
        since: 8,
        size: [0.16, 0.26],
        life: [6, 9],
        speed: [0.08, 0.2],
        wander: 0.6,
        flutter: 2.4,
        turn: [-30, 30],
        // A transparent one would look like a ghost, so they come from afar and go there.
        grow: [0, 1, 1, 0],
        fade: [1, 1, 1, 1],
      },
      {
        picture: ['petal', 'leaf'],
        color: [BLUSH, '#ffffff', MINT],
        from: { box: [5, 0.4, 3] },
        at: [0, 2.2, 0],
        rate: 4,
        since: 6,
        size: [0.07, 0.13],
        life: [4, 6],
        speed: [0.3, 0.5],
        aim: [0.4, -1, 0],
        spread: 0.2,
        wander: 0.3,
        flutter: 0.5,
        turn: [0, 360],
        fade: [0, 1, 1, 0],
      },
    ],
  },
  /** The room of contracts: motes of light rise from the floor. */
  e_map_06_FX: {
    emitters: [
      {
        picture: ['glow', 'spark'],
        color: [LILAC, BLUSH, CREAM],
        from: { box: [4, 0.2, 3] },
        rate: 22,
        since: 4,
        size: [0.06, 0.2],
        life: [2.5, 4],
        speed: [0.25, 0.6],
        aim: [0, 1, 0],
        spread: 0.2,
        wander: 0.14,
        grow: [0, 1, 1, 0],
        glow: 0.4,
      },
      floor(2.6, LILAC, { every: 2, life: 3 }),
    ],
  },
  e_map_07_fx: {
    emitters: [
      pillar([CREAM, '#ffe9f0'], 3.6, 0.7, {
        from: { box: [4, 0, 1] },
        rate: 2,
        life: [2.4, 3.6],
        fade: [0, 0.35, 0.3, 0],
      }),
      {
        picture: ['glow', 'spark'],
        color: [HONEY, CREAM],
        from: { box: [3.6, 2, 2] },
        at: [0, 1, 0],
        rate: 22,
        since: 3,
        size: [0.05, 0.15],
        life: [2, 3.4],
        speed: [0.05, 0.2],
        aim: [0, 1, 0],
        spread: 0.4,
        wander: 0.12,
        grow: [0, 1, 1, 0],
        glow: 0.35,
      },
    ],
  },
  /** The runner's flowers, by colour, and the rainbow prize. */
  e_myxj_bao_huanghua: pick([HONEY, CREAM, '#fff7d6']),
  e_myxj_bao_fen: pick([ROSE, BLUSH, '#ffe9f0']),
  e_myxj_bao_lanhua: pick([SKY, '#d6ecff', '#ffffff']),
  e_myxj_bao_lvhua: pick([MINT, '#c9f5e6', '#ffffff']),
  e_myxj_bao_zihua: pick([LILAC, '#e3d9ff', '#ffffff']),
  e_myxj_bao_chenghua: pick(['#ff9f5c', '#ffd9b8', CREAM]),
  e_myxj_bao_caisehua: {
    emitters: [
      flash(1.8, CREAM, 0.6),
      wave(1.8, HONEY),
      spray(46, ['blossom', 'star', 'petal'], PARTY, [0.12, 0.28], [2.2, 4.8], {
        life: [0.8, 1.5],
        flutter: 0.6,
      }),
    ],
  },
  /** The workshop's spray gun; its colour is set by the paint. */
  e_penwu: {
    emitters: [
      {
        picture: 'smoke',
        color: '#ffffff',
        rate: 46,
        size: [0.05, 0.16],
        life: [0.25, 0.5],
        speed: [1, 1.8],
        aim: [0, 0, 1],
        spread: 0.16,
        drag: 1,
        grow: [0.3, 0.9, 1.3, 1.6],
        fade: [0.6, 0.5, 0.3, 0],
      },
      {
        picture: 'glow',
        color: '#ffffff',
        rate: 40,
        size: [0.015, 0.04],
        life: [0.25, 0.5],
        speed: [1.2, 2.2],
        aim: [0, 0, 1],
        spread: 0.24,
        fade: [1, 1, 0.6, 0],
      },
    ],
  },
  /** Over the head of an important guest. */
  e_wangguan: {
    emitters: [
      // The next one is there before the last one goes.
      { picture: 'crown', color: '#ffb82e', rate: 0.5, life: 2.1, since: 2, size: 0.2 },
      glints({ ring: 0.15 }, 9, [0.04, 0.1], [HONEY, ROSE], { speed: 0.02 }),
    ],
  },
} satisfies Record<string, EffectData>;
