/** Water, air and sound: what lives in the places of the game. */
import type { EffectData } from '../../src/engine/effects/EffectData.ts';
import {
  BLUSH,
  CREAM,
  HONEY,
  LILAC,
  PARTY,
  ROSE,
  SKY,
  beams,
  flash,
  glints,
  smoke,
  spray,
  wave,
} from './pieces.ts';

const WATER = ['#a9dcff', '#7fc0ff', '#e6f6ff'];

/** Petals that sail down through a box. */
const petals = (color: readonly string[], width: number, height: number, rate: number) => ({
  picture: 'petal' as const,
  color,
  from: { box: [width, height * 0.1, width * 0.4] as const },
  at: [0, height * 0.5, 0] as const,
  rate,
  since: 6,
  life: [5, 8] as const,
  aim: [0.25, -1, 0] as const,
  spread: 0.25,
  speed: [height * 0.13, height * 0.22] as const,
  wander: width * 0.05,
  flutter: 0.5,
  turn: [0, 360] as const,
  spin: [-70, 70] as const,
  grow: [0.7, 1, 1, 0.8] as const,
  fade: [0, 1, 1, 0] as const,
});

export const places = {
  eff_ui_tz_huaban: {
    emitters: [
      { ...petals([BLUSH, ROSE, '#ffe9f0'], 576, 1024, 8), size: [24, 48] },
      glints({ box: [540, 900, 0] }, 3, [16, 40], [HONEY, ROSE]),
    ],
  },
  eff_ui_bg_hua: {
    emitters: [
      {
        ...petals([BLUSH, LILAC, '#fff4f7', SKY], 576, 1024, 7),
        picture: ['petal', 'petal', 'blossom'],
        size: [24, 46],
      },
    ],
  },
  /** Fireflies over the hub at night. */
  eff_ui_zhujiemian_night: {
    emitters: [
      {
        picture: 'glow',
        color: ['#ffe98a', '#d8ff9a', CREAM],
        from: { box: [560, 620, 0] },
        at: [0, -120, 0],
        rate: 11,
        since: 5,
        size: [30, 70],
        life: [3, 5],
        speed: [6, 22],
        wander: 46,
        twinkle: 0.6,
        grow: [0, 1, 1, 0],
        glow: 0.7,
      },
      glints({ box: [560, 420, 0] }, 8, [16, 44], ['#ffffff', '#e3d9ff'], {
        at: [0, 300, 0],
        glow: 0.8,
        life: [0.8, 1.6],
      }),
    ],
  },
  /** Dust in the sunlight around the heroine. */
  eff_ui_tujian: {
    emitters: [
      {
        picture: ['glow', 'spark'],
        color: [CREAM, BLUSH, '#ffffff'],
        from: { box: [200, 230, 80] },
        at: [0, 90, 0],
        rate: 16,
        since: 3,
        size: [7, 22],
        life: [1.6, 3],
        speed: [4, 14],
        aim: [0, 1, 0],
        spread: 0.5,
        wander: 8,
        grow: [0, 1, 1, 0],
        glow: 0.4,
      },
    ],
  },
  eff_ui_light: {
    emitters: [
      {
        picture: 'ray',
        color: [CREAM, BLUSH, '#e3d9ff'],
        from: { box: [260, 0, 20] },
        at: [0, 150, 0],
        rate: 2.4,
        since: 3,
        size: [60, 110],
        tall: 4.5,
        turn: [168, 192],
        life: [2.4, 3.6],
        speed: 6,
        aim: [1, 0, 0],
        spread: 1,
        grow: [0.9, 1, 1, 0.9],
        fade: [0, 0.55, 0.5, 0],
        glow: 0.5,
      },
      glints({ box: [260, 240, 40] }, 8, [6, 16], [HONEY, ROSE], { at: [0, 110, 0], life: [1, 2] }),
    ],
  },

  /** The lake of the role test: stars over it, a fairy is touched, colour falls in, rings spread, the statue rises. */
  eff_ui_ct_star: {
    emitters: [glints({ box: [420, 130, 0] }, 12, [22, 64], ['#ffffff', CREAM, '#d6ecff'])],
  },
  eff_ui_ct_hit: {
    emitters: [
      wave(120, CREAM, 0.4),
      flash(130, BLUSH, 0.35),
      spray(10, ['spark', 'heart'], [ROSE, HONEY, CREAM, SKY], [14, 26], [180, 360], {
        life: [0.4, 0.7],
      }),
    ],
  },
  eff_ui_ct_water: {
    emitters: [
      spray(34, 'drop', WATER, [18, 38], [320, 700], {
        aim: [0, 1, 0],
        spread: 0.45,
        drag: 0.6,
        gravity: 1100,
        life: [0.6, 1],
        turn: 180,
        spin: 0,
        stretch: 0.02,
        grow: [0.6, 1, 0.9, 0.5],
      }),
      { ...wave(240, '#ffffff', 0.9), lying: true },
      {
        picture: 'bubble',
        color: WATER,
        burst: 8,
        from: { disc: 60 },
        size: [12, 30],
        life: [0.8, 1.4],
        speed: [40, 110],
        aim: [0, 1, 0],
        spread: 0.3,
        wander: 8,
        grow: [0, 1, 1, 1.2],
      },
    ],
  },
  eff_ui_ct_shuiwen: {
    emitters: [0, 0.25, 0.5, 0.75].map((delay) => ({
      ...wave(300, delay % 0.5 ? '#cfeaff' : '#ffffff', 1.2),
      delay,
      lying: true,
    })),
  },
  eff_ui_ct_diaosu: {
    emitters: [
      { ...wave(420, '#ffffff', 1.3, { every: 0.6 }), lying: true },
      {
        picture: 'drop',
        color: WATER,
        from: { disc: 130 },
        rate: 34,
        lasts: 4,
        size: [10, 24],
        life: [0.6, 1],
        speed: [260, 480],
        aim: [0, 1, 0],
        spread: 0.2,
        gravity: 1100,
        stretch: 0.02,
      },
      {
        picture: 'ray',
        color: ['#e6f6ff', CREAM],
        from: { box: [260, 0, 0] },
        at: [0, 170, 0],
        rate: 5,
        size: [60, 110],
        tall: 4,
        life: [1.2, 2],
        fade: [0, 0.6, 0.5, 0],
        grow: [0.8, 1, 1, 0.9],
        glow: 0.5,
      },
      glints({ box: [320, 340, 0] }, 14, [16, 42], ['#ffffff', CREAM], { at: [0, 150, 0] }),
    ],
  },
  /** The role that was born with the player shows herself. */
  eff_ui_benmingorlenne: {
    emitters: [
      flash(720, '#ffffff', 1),
      beams(14, 330, [CREAM, BLUSH, LILAC]),
      wave(560, HONEY, 0.7),
      spray(
        40,
        ['heart', 'star', 'petal', 'blossom'],
        [ROSE, HONEY, BLUSH, LILAC, CREAM],
        [20, 44],
        [420, 1000],
        { life: [1, 1.8], flutter: 0.6 },
      ),
      glints({ disc: 260 }, 16, [22, 60], [HONEY, ROSE]),
    ],
  },

  eff_ui_yykt_yinfu: {
    emitters: [
      {
        picture: ['note', 'notes'],
        color: PARTY,
        from: { ring: 40 },
        rate: 6,
        size: [38, 66],
        life: [1.3, 2],
        speed: [70, 130],
        aim: [0.2, 1, 0],
        spread: 0.5,
        wander: 18,
        turn: [-18, 18],
        spin: [-25, 25],
        grow: [0, 1.1, 1, 0.3],
      },
      glints({ disc: 80 }, 4, [12, 26], HONEY),
    ],
  },
  /** A horn that calls. */
  eff_ui_yykt_lb: {
    emitters: [
      { ...wave(130, ROSE, 0.9, { every: 0.45 }) },
      {
        picture: 'note',
        color: [ROSE, HONEY, SKY],
        rate: 2.5,
        size: [20, 32],
        life: [0.8, 1.2],
        speed: [90, 130],
        aim: [1, 0.7, 0],
        spread: 0.4,
        grow: [0, 1, 1, 0],
      },
    ],
  },
  /** Dust under the broom, and when something was badly done. */
  eff_ui_smoke_loop: {
    emitters: [
      {
        picture: 'smoke',
        color: ['#f1e6dc', '#e9dccf', '#fffaf2'],
        from: { box: [60, 12, 0] },
        rate: 7,
        size: [36, 66],
        life: [0.6, 1.1],
        speed: [24, 70],
        aim: [0, 1, 0],
        spread: 1,
        spin: [-60, 60],
        grow: [0.3, 0.9, 1.1, 1.2],
      },
    ],
  },
  eff_ui_smoke_hit: {
    emitters: [
      smoke(9, ['#f3e6f2', '#e3d6ee', '#fff6ea'], [50, 90], [140, 330], {
        life: [0.5, 0.9],
        drag: 4,
        spin: [-60, 60],
      }),
      spray(6, 'star', [HONEY, ROSE], [18, 30], [240, 420]),
    ],
  },
} satisfies Record<string, EffectData>;
