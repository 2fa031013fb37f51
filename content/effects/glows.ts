/** What makes buttons, cards and tiles ask to be touched. */
import type { EffectData, EmitterData } from '../../src/engine/effects/EffectData.ts';
import {
  BLUSH,
  CREAM,
  HONEY,
  LILAC,
  MINT,
  ROSE,
  SKY,
  beams,
  flash,
  glints,
  halo,
  spray,
  wave,
} from './pieces.ts';

/** A lit edge that breathes; 92 of its 128 parts lie inside the line. */
const edge = (width: number, height: number, color: string): EmitterData => ({
  picture: 'frame',
  color,
  burst: 1,
  every: 0.8,
  size: width * 1.39,
  tall: height / width,
  life: 1.6,
  grow: [0.98, 1, 1.02, 1.05],
  fade: [0, 1, 0.7, 0],
  glow: 0.2,
});

/** The player touches the screen here. */
const tapping: EmitterData = {
  picture: 'hand',
  color: '#ffe3d3',
  burst: 1,
  every: 1,
  at: [22, -34, 0],
  size: 74,
  life: 1,
  turn: 14,
  grow: [1.12, 0.9, 1, 1.12],
  fade: [1, 1, 1, 1],
};

export const glows = {
  eff_ui_xsyd: {
    emitters: [
      wave(110, HONEY, 0.7, { every: 1, delay: 0.25 }),
      wave(70, '#ffffff', 0.5, { every: 1, delay: 0.3 }),
      tapping,
    ],
  },
  eff_ui_xsyd_static: {
    emitters: [{ ...tapping, grow: [1, 1, 1, 1] }, glints({ disc: 30 }, 3, [12, 26], HONEY)],
  },
  eff_ui_shubiao_dianji: {
    emitters: [
      wave(84, BLUSH, 0.35),
      spray(7, ['spark', 'heart', 'star'], [ROSE, HONEY, '#ffffff', SKY], [12, 22], [130, 260], {
        life: [0.3, 0.55],
      }),
    ],
  },
  /** The slot to take next on the sign-in calendar. */
  eff_ui_qiandaokuang: {
    emitters: [edge(118, 138, HONEY), glints({ frame: [118, 138] }, 7, [14, 30], [HONEY, ROSE])],
  },
  eff_ui_card_choose: {
    emitters: [
      edge(174, 294, HONEY),
      glints({ frame: [174, 294] }, 12, [16, 36], [HONEY, ROSE, LILAC]),
    ],
  },
  eff_ui_cardsp_glow: {
    emitters: [
      flash(220, CREAM, 0.6),
      halo(200, HONEY),
      beams(7, 96, [CREAM, HONEY, BLUSH]),
      glints({ disc: 70 }, 9, [14, 32], [HONEY, ROSE]),
    ],
  },
  eff_ui_zjm_anniu: {
    emitters: [
      halo(130, MINT),
      {
        picture: ['blossom', 'leaf'],
        color: [BLUSH, '#ffffff', MINT],
        from: { ring: 30 },
        rate: 3,
        size: [12, 20],
        life: [1, 1.6],
        speed: [16, 34],
        spin: [-60, 60],
        grow: [0, 1, 1, 0],
      },
      glints({ ring: 46 }, 3, [14, 26], HONEY),
    ],
  },
  eff_ui_zjm_tubiao: {
    emitters: [halo(130, BLUSH), glints({ ring: 48 }, 5, [14, 30], [HONEY, ROSE])],
  },
  eff_ui_qingdian_glow: {
    emitters: [
      halo(170, ROSE),
      wave(170, HONEY, 1, { every: 1.2 }),
      {
        picture: ['star', 'heart', 'strip'],
        color: [ROSE, HONEY, SKY, MINT],
        from: { ring: 40 },
        rate: 6,
        size: [10, 18],
        life: [0.8, 1.2],
        speed: [30, 70],
        spin: [-90, 90],
        grow: [0, 1, 1, 0],
      },
    ],
  },
  eff_ui_sjcg_glow: {
    emitters: [
      flash(460, CREAM, 0.6),
      beams(10, 230, [CREAM, HONEY, BLUSH]),
      {
        picture: ['spark', 'star'],
        color: [HONEY, CREAM],
        from: { box: [380, 80, 0] },
        at: [0, -120, 0],
        rate: 22,
        size: [12, 30],
        life: [0.9, 1.6],
        speed: [140, 300],
        aim: [0, 1, 0],
        spread: 0.12,
        grow: [0, 1, 1, 0],
        glow: 0.25,
      },
    ],
  },
  /** Bright enough to change a picture behind it. */
  eff_ui_switch_glow: {
    emitters: [
      flash(620, '#ffffff', 0.8),
      wave(520, BLUSH, 0.6),
      wave(380, LILAC, 0.6, { delay: 0.1 }),
      spray(22, ['spark', 'petal'], [CREAM, BLUSH, ROSE, '#ffffff'], [20, 44], [380, 800]),
    ],
  },
  eff_ui_bmor_glow: {
    emitters: [
      halo(420, HONEY),
      beams(11, 210, [CREAM, HONEY]),
      glints({ disc: 170 }, 12, [20, 50], [HONEY, ROSE]),
    ],
  },
  eff_ui_bmor_switch_glow: {
    emitters: [
      flash(520, '#ffffff', 0.9),
      {
        picture: 'ray',
        color: [CREAM, BLUSH, '#ffffff'],
        from: { box: [180, 0, 0] },
        burst: 9,
        size: [50, 90],
        tall: 6,
        at: [0, 160, 0],
        life: [0.8, 1.4],
        grow: [0.4, 1, 1, 0.6],
        fade: [0, 0.9, 0.6, 0],
        glow: 0.5,
      },
      glints({ box: [220, 320, 0] }, 26, [18, 42], [HONEY, ROSE], {
        lasts: 1.4,
        at: [0, 120, 0],
        speed: [60, 160],
        aim: [0, 1, 0],
      }),
    ],
  },
  eff_ui_yykt_flare: {
    emitters: [halo(210, HONEY), glints({ disc: 78 }, 8, [16, 40], [HONEY, ROSE])],
  },
  eff_ui_yykt_glow: {
    emitters: [
      halo(420, BLUSH),
      {
        picture: 'glow',
        color: [BLUSH, CREAM, SKY],
        from: { box: [420, 300, 0] },
        rate: 7,
        size: [12, 34],
        life: [1.6, 2.6],
        speed: [14, 40],
        aim: [0, 1, 0],
        spread: 0.4,
        wander: 18,
        grow: [0, 1, 1, 0],
        fade: [0, 0.8, 0.7, 0],
        glow: 0.3,
      },
    ],
  },
  eff_ui_kabao_idle: {
    emitters: [
      halo(330, LILAC),
      halo(240, CREAM, { delay: 0.5 }),
      glints({ box: [190, 260, 0] }, 9, [16, 40], [HONEY, ROSE, LILAC]),
    ],
  },
  eff_ui_kabao_open: {
    emitters: [
      flash(560, CREAM, 0.8),
      beams(12, 280, [CREAM, BLUSH, LILAC, SKY]),
      wave(480, HONEY, 0.6),
      spray(
        34,
        ['star', 'spark', 'heart'],
        [HONEY, CREAM, ROSE, SKY, LILAC],
        [18, 42],
        [420, 980],
        { aim: [0, 1, 0], spread: 1 },
      ),
    ],
  },
  /** Colour chooser and ornaments of the workshop. */
  eff_ui_choose: {
    emitters: [
      wave(240, ROSE, 0.6),
      glints({ disc: 110 }, 16, [18, 42], [HONEY, ROSE, LILAC], { lasts: 2 }),
    ],
  },
  eff_ui_choose_sj: {
    emitters: [
      wave(260, LILAC, 0.6),
      spray(16, ['blossom', 'spark'], [BLUSH, LILAC, CREAM], [16, 34], [260, 520]),
      glints({ disc: 130 }, 14, [18, 40], [HONEY, LILAC], { lasts: 2 }),
    ],
  },
  eff_ui_peishi_glow: {
    emitters: [
      flash(150, CREAM, 0.4),
      wave(120, ROSE, 0.4),
      spray(10, ['spark', 'star'], [CREAM, HONEY, ROSE], [12, 26], [160, 330], {
        life: [0.4, 0.8],
      }),
    ],
  },
  eff_ui_tishi_icon: {
    emitters: [
      wave(110, MINT, 0.9, { every: 1.1 }),
      glints({ ring: 42 }, 4, [12, 26], [CREAM, MINT]),
    ],
  },
  eff_ui_sure_icon: {
    emitters: [
      wave(120, ROSE, 0.9, { every: 1.1 }),
      halo(140, BLUSH),
      glints({ ring: 46 }, 5, [12, 28], [HONEY, ROSE]),
    ],
  },
  /** Behind the big buttons of the magic games. */
  eff_ui_jinghua_bk: {
    emitters: [
      halo(210, LILAC),
      beams(7, 100, [LILAC, BLUSH, CREAM]),
      glints({ ring: 70 }, 5, [14, 30], [HONEY, LILAC]),
    ],
  },
  eff_ui_jinghua_flare: {
    emitters: [
      beams(9, 260, [CREAM, BLUSH, SKY]),
      glints({ disc: 210 }, 10, [24, 64], [HONEY, ROSE], { life: [0.7, 1.3] }),
    ],
  },
  /** The lamp of the gate: something was found, or nothing. */
  eff_ui_ajt_red: {
    emitters: [
      wave(250, '#ff5f6d', 0.8, { every: 0.5 }),
      halo(280, '#ff8a8a', { every: 0.5, life: 1 }),
    ],
  },
  eff_ui_ajt_green: {
    emitters: [
      wave(250, MINT, 0.8, { every: 0.8 }),
      flash(260, MINT, 1),
      glints({ disc: 100 }, 12, [16, 36], [MINT, CREAM]),
    ],
  },
} satisfies Record<string, EffectData>;
