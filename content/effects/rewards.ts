/** Presents, prizes and applause. */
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
  beams,
  flash,
  glints,
  halo,
  smoke,
  spray,
  wave,
} from './pieces.ts';

/** Paper strips shot upwards that sail down. */
const confetti = (burst: number, speed: readonly [number, number], more = {}) =>
  spray(burst, ['strip', 'strip', 'star', 'heart'], PARTY, [22, 38], speed, {
    aim: [0, 1, 0],
    spread: 0.75,
    drag: 2,
    gravity: 420,
    life: [1.4, 2.2],
    flutter: 1.6,
    grow: [0.7, 1, 1, 0.8],
    fade: [1, 1, 1, 0],
    ...more,
  });

/**
 * Each key is the name an effect is looked up by, and its value lists emitters that play together;
 * `satisfies` checks the entries while the type keeps the exact keys. Sizes and speeds run in tens
 * and hundreds here, far above those of effects measured in metres. `confetti` spreads its last
 * argument after its own settings, so a caller replaces a default whole: `eff_ui_js_caidai3` cuts
 * the life from [1.4, 2.2] to [0.8, 1.2]. In `eff_ui_fw_caidai_glow` two bursts of 36 start at x
 * -200 and 200 and aim at x 0.4 and -0.4, so they lean inwards and cross.
 */
export const rewards = {
  /** Behind the dialog that shows what was won. */
  eff_ui_gongxihuode_star: {
    emitters: [
      spray(26, ['star', 'star', 'heart'], [HONEY, CREAM, ROSE, SKY], [30, 60], [420, 980], {
        drag: 2.6,
        life: [1, 1.7],
      }),
      glints({ box: [520, 480, 0] }, 12, [30, 78], [HONEY, ROSE, SKY, CREAM]),
    ],
  },
  eff_ui_card_star: { emitters: [glints({ box: [110, 110, 0] }, 4, [22, 50], [HONEY, ROSE, SKY])] },
  eff_ui_bujian_star: { emitters: [glints({ disc: 34 }, 5, [20, 40], [HONEY, ROSE])] },
  eff_ui_cfz_star: {
    emitters: [
      glints({ box: [576, 900, 0] }, 12, [26, 80], [HONEY, ROSE, SKY, LILAC], { life: [0.9, 1.8] }),
      {
        picture: 'star',
        color: [HONEY, BLUSH, SKY],
        from: { box: [576, 900, 0] },
        rate: 5,
        size: [18, 34],
        life: [2, 3],
        speed: 8,
        spin: [-30, 30],
        wander: 14,
        grow: [0, 1, 1, 0],
      },
    ],
  },
  eff_ui_qiandaoxx: {
    emitters: [glints({ box: [260, 360, 0] }, 10, [24, 66], [HONEY, ROSE, LILAC, SKY])],
  },
  eff_ui_lixian_xx: {
    emitters: [
      halo(260, HONEY),
      glints({ disc: 120 }, 8, [22, 56], [HONEY, ROSE]),
      spray(16, 'star', [HONEY, CREAM], [24, 44], [300, 620]),
    ],
  },
  eff_ui_lixian_lizi: {
    emitters: [
      {
        picture: ['glow', 'spark'],
        color: [HONEY, CREAM],
        from: { box: [320, 40, 0] },
        rate: 30,
        size: [12, 34],
        life: [0.9, 1.6],
        speed: [30, 90],
        aim: [0, 1, 0],
        spread: 0.2,
        wander: 8,
        grow: [0, 1, 1, 0],
        glow: 0.3,
      },
    ],
  },
  /** Around the heads of the best three. */
  eff_ui_paihangbang_xx: {
    emitters: [halo(150, HONEY), glints({ ring: 52 }, 9, [18, 44], [HONEY, ROSE])],
  },
  eff_ui_zhoubisai_win: {
    emitters: [
      flash(420, CREAM, 0.6),
      wave(460, HONEY),
      confetti(60, [600, 1500]),
      spray(22, 'star', [HONEY, CREAM, ROSE], [32, 64], [360, 980], { life: [0.9, 1.5] }),
    ],
  },
  /** Light and petals that rise around a heroine or fairy who appears. */
  eff_ui_zhoubisai_show: {
    emitters: [
      flash(380, '#ffffff', 0.7),
      {
        picture: 'ring',
        color: [ROSE, LILAC, HONEY],
        lying: true,
        burst: 1,
        every: 0.5,
        size: 260,
        life: 1.4,
        speed: 130,
        aim: [0, 1, 0],
        grow: [0.3, 1, 0.9, 0.7],
        fade: [0, 0.9, 0.6, 0],
        glow: 0.3,
      },
      {
        picture: 'petal',
        color: [BLUSH, ROSE, '#ffe9f0'],
        from: { disc: 90 },
        rate: 40,
        lasts: 2.6,
        size: [16, 32],
        life: [1.2, 2],
        speed: [90, 210],
        aim: [0, 1, 0],
        spread: 0.35,
        wander: 26,
        flutter: 1.2,
        turn: [0, 360],
        spin: [-90, 90],
        grow: [0, 1, 1, 0],
      },
      glints({ box: [190, 260, 0] }, 22, [20, 54], [HONEY, ROSE, LILAC], {
        lasts: 3.4,
        at: [0, 110, 0],
      }),
    ],
  },
  eff_ui_baoxiang_star: { emitters: [glints({ disc: 56 }, 8, [18, 46], [HONEY, ROSE, SKY])] },
  eff_ui_baoxiang_glow: {
    emitters: [
      halo(190, HONEY),
      beams(5, 84, [CREAM, HONEY]),
      glints({ disc: 60 }, 4, [14, 30], HONEY),
    ],
  },
  eff_ui_box_flare: {
    emitters: [
      flash(300, CREAM, 0.6),
      beams(9, 170, [CREAM, HONEY, BLUSH]),
      spray(30, ['star', 'heart'], PARTY, [24, 48], [320, 900], { aim: [0, 1, 0], spread: 0.9 }),
      glints({ disc: 120 }, 10, [20, 54], [HONEY, ROSE]),
    ],
  },
  /** A stamp comes down on the paper. */
  eff_ui_chenggong: {
    emitters: [
      wave(260, ROSE, 0.45),
      flash(240, BLUSH, 0.35),
      spray(16, ['star', 'heart'], [ROSE, HONEY, BLUSH], [22, 44], [300, 720]),
    ],
  },
  /** The ribbon of the singing course and the stickers of the flower class. */
  eff_ui_yykt_caidai: { emitters: [flash(160, CREAM, 0.4), confetti(50, [420, 1100])] },
  eff_ui_js_caidai3: {
    emitters: [wave(170, HONEY, 0.4), confetti(26, [260, 640], { life: [0.8, 1.2] })],
  },
  eff_ui_fw_caidai_glow: {
    emitters: [
      confetti(36, [600, 1500], { at: [-200, -120, 0], aim: [0.4, 1, 0], spread: 0.4 }),
      confetti(36, [600, 1500], { at: [200, -120, 0], aim: [-0.4, 1, 0], spread: 0.4 }),
    ],
  },
  /** Clapping hands. */
  eff_ui_fw_paishou_glow: {
    emitters: [
      {
        picture: 'clap',
        color: ['#ffd9c2', '#ffe6d6'],
        from: { box: [340, 60, 0] },
        rate: 12,
        lasts: 2,
        size: [44, 66],
        life: [0.8, 1.2],
        speed: [160, 300],
        aim: [0, 1, 0],
        spread: 0.3,
        turn: [-24, 24],
        spin: [-60, 60],
        grow: [0, 1.1, 1, 0.4],
      },
      glints({ box: [360, 240, 0] }, 16, [22, 54], [HONEY, ROSE], { lasts: 2, at: [0, 110, 0] }),
    ],
  },
  eff_ui_fw_aixing_glow: {
    emitters: [
      halo(300, BLUSH, { every: undefined }),
      {
        picture: 'heart',
        color: [ROSE, BLUSH, '#ff9db8', LILAC],
        from: { box: [300, 60, 0] },
        rate: 26,
        lasts: 2,
        size: [24, 66],
        life: [1, 1.7],
        speed: [120, 260],
        aim: [0, 1, 0],
        spread: 0.25,
        wander: 22,
        turn: [-18, 18],
        grow: [0, 1.15, 1, 0.3],
      },
    ],
  },
  /** Right and wrong in the guessing game. */
  eff_ui_ccl_dui: {
    emitters: [
      flash(340, MINT, 0.5),
      wave(380, MINT),
      spray(26, ['star', 'blossom'], [MINT, HONEY, CREAM, SKY], [28, 58], [380, 980]),
    ],
  },
  eff_ui_ccl_cuo: {
    emitters: [
      smoke(9, ['#d9cfe6', '#c9c2e6'], [70, 120], [60, 190], {
        life: [0.8, 1.3],
        spin: [-40, 40],
        grow: [0.4, 1, 1.2, 1.3],
      }),
      {
        picture: 'drop',
        color: SKY,
        burst: 7,
        from: { disc: 60 },
        size: [14, 24],
        life: [0.7, 1],
        speed: [90, 200],
        aim: [0, 1, 0],
        spread: 0.8,
        gravity: 620,
      },
    ],
  },
} satisfies Record<string, EffectData>;
