/** Doors of light, births, contracts and changes of dress, in metres. The heroine is 1.5 tall. */
import type { EffectData } from '../../src/engine/effects/EffectData.ts';
import {
  BLUSH,
  CREAM,
  HONEY,
  LILAC,
  PARTY,
  ROSE,
  SKY,
  flash,
  floor,
  glints,
  pillar,
  spray,
  wake,
  wave,
  whirl,
} from './pieces.ts';

export const ceremonies = {
  /** The door of light through which a heroine comes. */
  e_chuansongmen_jin_fen: {
    emitters: [
      {
        picture: 'glow',
        color: [BLUSH, CREAM],
        rate: 3,
        lasts: 5,
        size: [1.7, 2.2],
        life: [1, 1.4],
        fade: [0, 0.6, 0.5, 0],
        grow: [0.7, 1, 1, 0.9],
        glow: 0.4,
      },
      {
        picture: 'ring',
        color: [HONEY, ROSE, LILAC],
        rate: 4,
        lasts: 5,
        size: 2,
        life: 0.9,
        grow: [0.5, 0.9, 1, 1.04],
        fade: [0, 1, 0.8, 0],
        glow: 0.25,
      },
      {
        picture: ['spark', 'petal', 'star'],
        color: [HONEY, CREAM, ROSE, BLUSH],
        from: { ball: 0.95 },
        rate: 60,
        lasts: 5,
        size: [0.08, 0.22],
        life: [0.6, 1.1],
        speed: [-1.1, -0.5],
        swirl: 0.5,
        spin: [-120, 120],
        grow: [0, 1, 0.9, 0],
        glow: 0.2,
      },
    ],
  },
  /** The great flower opens and a fairy comes out of it. */
  e_hua_open: {
    emitters: [
      flash(2.2, CREAM, 0.9, { delay: 0.5 }),
      pillar([CREAM, BLUSH, '#e3d9ff'], 2.2, 0.5, { lasts: 3 }),
      whirl(['petal', 'spark', 'blossom'], PARTY, {
        lasts: 3,
        rate: 40,
        from: { ring: 0.4 },
        flutter: 0.7,
      }),
      glints({ ball: 0.8 }, 22, [0.08, 0.22], [HONEY, ROSE], { lasts: 4, at: [0, 0.5, 0] }),
    ],
  },
  e_spirit_glow: {
    emitters: [
      flash(1.3, CREAM, 0.7),
      {
        picture: 'glow',
        color: [CREAM, BLUSH],
        rate: 3,
        size: [0.9, 1.2],
        life: [0.8, 1.2],
        fade: [0, 0.45, 0.35, 0],
        grow: [0.8, 1, 1, 0.9],
        glow: 0.4,
      },
      glints({ ball: 0.45 }, 18, [0.05, 0.15], [HONEY, ROSE, LILAC]),
    ],
  },
  /** On a card, and the light when it turns into a heroine. */
  e_tlp: {
    emitters: [
      glints({ box: [0.9, 1.3, 0.1] }, 12, [0.08, 0.22], [HONEY, ROSE, LILAC]),
      {
        picture: 'glow',
        color: HONEY,
        rate: 1.5,
        size: [1.7, 2],
        life: 1.6,
        fade: [0, 0.4, 0.35, 0],
        grow: [0.9, 1, 1, 0.95],
        glow: 0.3,
      },
    ],
  },
  e_tlp_glow: {
    emitters: [
      flash(2.4, '#ffffff', 0.8),
      wave(2, HONEY, 0.6),
      spray(30, ['spark', 'star', 'petal'], [CREAM, HONEY, BLUSH, LILAC], [0.09, 0.2], [1.4, 3.4], {
        life: [0.7, 1.3],
      }),
    ],
  },
  /** The old fairy says goodbye. */
  e_map06_jl_genhuan: {
    emitters: [
      floor(1.5, [LILAC, SKY]),
      whirl(['petal', 'spark'], [SKY, LILAC, BLUSH, '#ffffff'], { lasts: 2.4, flutter: 0.8 }),
      pillar(['#e3d9ff', '#d6ecff'], 2.6, 0.45, { lasts: 2.4 }),
    ],
  },
  e_map06_jl_genhuan_glow: {
    emitters: [
      flash(2.2, LILAC, 0.8, { at: [0, 0.5, 0] }),
      wave(2, SKY, 0.6, { at: [0, 0.5, 0], over: true }),
      glints({ ball: 0.7 }, 26, [0.07, 0.2], ['#ffffff', LILAC, SKY], {
        at: [0, 0.5, 0],
        lasts: 1.2,
      }),
    ],
  },
  /** Lightning seals the contract with the new one. */
  e_map06_jl_zhaohuan: {
    emitters: [
      {
        picture: 'bolt',
        color: [LILAC, SKY, CREAM],
        from: { disc: 0.35 },
        at: [0, 1.15, 0],
        rate: 13,
        lasts: 1,
        size: [0.55, 0.85],
        tall: 3.2,
        turn: [-9, 9],
        life: [0.1, 0.2],
        grow: [1, 1, 1, 1],
        fade: [1, 0.6, 1, 0],
        glow: 0.35,
      },
      flash(2.8, '#ffffff', 0.6, { delay: 0.15, at: [0, 0.5, 0] }),
      floor(1.9, [HONEY, LILAC], { every: 0.35, lasts: 2 }),
      whirl(['spark', 'star'], [CREAM, LILAC, SKY, HONEY], { lasts: 1.8, rate: 60 }),
      spray(26, ['star', 'spark'], [CREAM, HONEY, LILAC], [0.08, 0.2], [1.8, 3.8], {
        delay: 0.15,
        at: [0, 0.5, 0],
      }),
    ],
  },
  /** Changing clothes on the stage, plain and grand. */
  e_jiesuan_ptbs: {
    emitters: [
      floor(1.7, [ROSE, HONEY], { lasts: 3 }),
      whirl(['spark', 'star', 'petal'], [ROSE, HONEY, CREAM, BLUSH], { lasts: 3, rate: 70 }),
      flash(2.6, '#ffffff', 0.8, { delay: 3.2, at: [0, 0.8, 0] }),
      spray(34, ['star', 'heart', 'spark'], PARTY, [0.09, 0.2], [1.8, 4], {
        delay: 3.3,
        at: [0, 0.8, 0],
      }),
    ],
  },
  e_jiesuan_gjbs: {
    emitters: [
      floor(2.1, [HONEY, LILAC, ROSE], { every: 0.45 }),
      whirl(['spark', 'star'], [HONEY, ROSE, CREAM], { lasts: 4.5, rate: 80 }),
      whirl(['petal', 'blossom'], [ROSE, BLUSH, LILAC], {
        lasts: 4.5,
        rate: 50,
        swirl: -0.5,
        from: { ring: 0.75 },
        flutter: 0.7,
      }),
      pillar([CREAM, BLUSH, '#e3d9ff'], 3, 0.6, { lasts: 4 }),
      flash(3.2, '#ffffff', 0.9, { delay: 2.4, at: [0, 0.8, 0] }),
      spray(48, ['star', 'heart', 'petal'], PARTY, [0.1, 0.22], [2, 4.6], {
        delay: 2.5,
        at: [0, 0.8, 0],
      }),
    ],
  },
  e_jiesuan_gjbs_spirit: {
    ribbon: { width: 0.12, life: 0.5, color: HONEY, later: ROSE, glow: 0.3 },
    emitters: [
      wake(50, [CREAM, HONEY, BLUSH], [0.05, 0.13], [0.1, 0.5], {
        from: { ball: 0.05 },
        gravity: 0.7,
        grow: [0.5, 1, 0.7, 0],
      }),
    ],
  },
  /** A new heroine is called: waiting on the throne, light gathers, she appears. */
  e_zhujiemian_huanren00: {
    emitters: [
      floor(1.6, LILAC, { every: 1.2, life: 2.2 }),
      {
        picture: ['glow', 'spark'],
        color: [LILAC, CREAM, BLUSH],
        from: { ring: 0.8 },
        rate: 18,
        size: [0.05, 0.13],
        life: [1.6, 2.6],
        speed: [0.3, 0.6],
        aim: [0, 1, 0],
        spread: 0.2,
        swirl: 0.12,
        grow: [0, 1, 1, 0],
        glow: 0.3,
      },
    ],
  },
  e_zhujiemian_huanren01: {
    emitters: [
      {
        picture: ['spark', 'petal'],
        color: [ROSE, HONEY, CREAM, LILAC],
        from: { ball: 1.4 },
        at: [0, 0.8, 0],
        rate: 90,
        lasts: 1.2,
        size: [0.07, 0.17],
        life: [0.8, 1.2],
        speed: -1.1,
        swirl: 0.5,
        grow: [0, 1, 1, 0.2],
        glow: 0.2,
      },
      {
        picture: 'glow',
        color: [CREAM, BLUSH],
        at: [0, 0.8, 0],
        rate: 4,
        lasts: 1,
        size: [0.9, 1.5],
        life: [0.7, 1],
        fade: [0, 0.6, 0.5, 0],
        grow: [0.6, 1, 1, 0.8],
        glow: 0.4,
      },
    ],
  },
  e_zhujiemian_huanren02: {
    emitters: [
      flash(2.4, CREAM, 0.6, { at: [0, 0.8, 0] }),
      floor(2.2, [HONEY, ROSE], { every: 0.5 }),
      pillar([CREAM, BLUSH], 3, 0.6, { lasts: 1.6 }),
      spray(
        50,
        ['petal', 'star', 'blossom'],
        [ROSE, BLUSH, CREAM, HONEY, LILAC],
        [0.08, 0.18],
        [2, 4.4],
        {
          at: [0, 0.8, 0],
          flutter: 0.6,
          life: [1, 1.8],
        },
      ),
      glints({ ball: 0.9 }, 20, [0.08, 0.2], [HONEY, ROSE], { at: [0, 0.8, 0], lasts: 3 }),
    ],
  },
  e_zhujiemian_huanren_shouchi: {
    emitters: [
      flash(0.9, CREAM, 0.6),
      {
        picture: ['star', 'spark'],
        color: [HONEY, CREAM, ROSE],
        rate: 50,
        lasts: 1.6,
        from: { ball: 0.06 },
        size: [0.06, 0.16],
        life: [0.6, 1.1],
        speed: [0.8, 1.8],
        aim: [0, 1, 0.4],
        spread: 0.5,
        gravity: 2,
        spin: [-160, 160],
        grow: [0.4, 1, 0.9, 0],
        glow: 0.15,
      },
    ],
  },
} satisfies Record<string, EffectData>;
