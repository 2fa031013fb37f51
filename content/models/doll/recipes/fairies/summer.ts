// Fairies whose flowers open in summer.

import { type Blossom, bellSkirt, petalSkirt } from '../../fairy/costume.ts';
import { EYES } from '../../fairy/eyes.ts';
import * as look from '../../fairy/faces.ts';
import { flowerFairies } from '../../fairy/fairy.ts';
import * as hair from '../../fairy/hairdos.ts';
import * as bag from '../../fairy/bags.ts';
import * as habit from '../../fairy/habits.ts';
import { brim, halo, tilted, cap, lining, petals } from '../../fairy/hats.ts';
import { blossoms, heart, spike, threads, trumpet } from '../../fairy/hearts.ts';
import { dyed } from '../../hair/colors.ts';
import { dragonfly, petalWings, roundWings, swallowtail } from '../../sewing/wingPictures.ts';

const FLOWERS: Record<string, Blossom> = {
  // 刺刺 says don't touch me, and sews your button on.
  fairy_rose: {
    petals: ['#c2255c', '#f0558a', '#ff9fbe'],
    hat: [
      lining(48),
      tilted(
        24,
        petals({
          n: 7,
          lean: 4,
          from: 88,
          length: 0.17,
          width: 0.19,
          curl: 0.3,
          belly: 0.7,
          point: 0.9,
        }),
        petals({
          n: 6,
          turn: 0.5,
          lean: 34,
          from: 98,
          length: 0.16,
          width: 0.18,
          curl: 0.2,
          belly: 0.7,
          point: 0.9,
        }),
        petals({
          n: 5,
          cup: true,
          lean: 62,
          from: 106,
          length: 0.15,
          width: 0.18,
          curl: -0.14,
          bend: 0.16,
          belly: 0.7,
          point: 0.9,
        }),
        petals({
          n: 4,
          cup: true,
          turn: 0.5,
          lean: 80,
          from: 114,
          length: 0.13,
          width: 0.15,
          curl: -0.2,
          bend: 0.2,
          belly: 0.7,
          point: 0.9,
        }),
      ),
    ],
    habit: habit.needle,
    hair: dyed('rose'),
    comb: [
      hair.layers({ end: -76 }),
      hair.curls({ at: [88, -88, 108, -108], end: -168, radius: 21, width: 24 }),
      hair.curtain,
    ],
    eyes: EYES.rose,
    face: [
      look.cat,
      look.pout,
      look.brows('#6a2a4a', { arch: 1, tilt: 7, length: 25 }),
      look.slim,
      look.sparkling('heart'),
    ],
    wings: ['#ffe3ec', '#ff9fbe', '#d9f2c0'],
    wingShape: swallowtail,
  },
  // 朝朝 finds the sun on grey days and falls asleep at dusk.
  fairy_sunflower: {
    petals: ['#ffb01f', '#ffd23f', '#fff08a'],
    hat: [
      lining(74, '#8a5a2e'),
      halo({ n: 17, length: 0.18, width: 0.085, point: 1.8, back: 0.035 }),
      halo({ n: 16, turn: 0.5, length: 0.15, width: 0.08, point: 1.8 }),
      brim('#7a4a26', '#b5783f'),
    ],
    skirt: petalSkirt({
      rings: [
        [11, 0, 0.2, 0.09, 0.5],
        [11, 0.5, 0.16, 0.085, 0.72],
      ],
      point: 1.7,
    }),
    habit: habit.pillow('#fff3c4'),
    boots: '#8a5a2e',
    hair: dyed('sunflower'),
    comb: [
      hair.layers({ end: -60 }),
      hair.curls({ at: [60, -60, 70, -70], end: -112, radius: 13, width: 17 }),
      hair.short,
    ],
    eyes: EYES.gold,
    face: [
      look.skinned('tan'),
      look.round(),
      look.laugh,
      look.freckles('#a8603a'),
      look.brows('#7a4a2a'),
      look.sparkling('star'),
    ],
    wings: ['#fffbd0', '#ffe07a', '#ffd0a0'],
    wingShape: roundWings,
  },
  // 百百 washes sorrow away, and dusts her own shadow.
  fairy_lily: {
    petals: ['#e9f5d0', '#fffdf4', '#ffffff'],
    hat: [
      lining(62, '#fff6e0'),
      tilted(
        30,
        petals({
          n: 6,
          turn: 0.5,
          lean: 24,
          length: 0.28,
          width: 0.12,
          point: 1.6,
          curl: -0.34,
          bend: 0.2,
        }),
        threads(6, 0.15, '#dcecb0', '#e8903a', 0.014, 0.4),
      ),
    ],
    skirt: petalSkirt({
      rings: [
        [6, 0, 0.23, 0.14, 0.45],
        [6, 0.5, 0.19, 0.13, 0.62],
      ],
      point: 1.7,
    }),
    habit: habit.duster,
    boots: '#e8903a',
    hair: dyed('lily'),
    comb: [hair.layers({ end: -190, flick: 0, blunt: 4 }), hair.curtain],
    eyes: EYES.teal,
    face: [
      look.skinned('pale'),
      look.noble,
      look.small,
      look.painted('#e8943a'),
      look.brows('#c9a86a', { width: 4, length: 26 }),
      look.slim,
      look.sparkling('drop'),
    ],
    wings: ['#ffffff', '#fff6e0', '#dff7e6'],
    wingShape: dragonfly,
  },
  // 团团 is blue at breakfast and pink when praised.
  fairy_hydrangea: {
    petals: ['#7fb0f2', '#b4d0ff', '#f2c9f0'],
    hat: [
      lining(48, '#8fb4f2'),
      blossoms(58, 0.058, ['#8fb8f7', '#b9c9ff', '#e0b4ee', '#f7bfe0', '#cfe0ff'], 4, 46),
    ],
    skirt: petalSkirt({
      rings: [
        [10, 0, 0.17, 0.12, 0.6],
        [10, 0.5, 0.13, 0.12, 0.9],
      ],
      point: 0.8,
    }),
    habit: habit.moodBow,
    hair: dyed('hydrangea'),
    comb: [hair.layers({ end: -60 }), hair.wool([100, -22, 74], [-100, -22, 74]), hair.soft],
    eyes: EYES.blue,
    face: [look.buttons, look.grin, look.cheeks(1.6, '#ff9ac0'), look.plump],
    wings: ['#e9f0ff', '#c9d4ff', '#ffd6f2'],
    wingShape: petalWings,
  },
  // 困困: just five minutes, for three years now.
  fairy_lavender: {
    petals: ['#8f78d6', '#b9a4f0', '#e6dcff'],
    hat: [
      lining(50, '#8fbf8a'),
      spike(['#7f66c9', '#c9b4ff']),
      cap({ n: 7, low: 52, flare: 50, width: 0.12, colors: ['#7cae78', '#a9d69c', '#c9ecb8'] }),
    ],
    habit: habit.pillow('#d9ccff'),
    hair: dyed('lavender'),
    comb: [
      hair.layers({ end: -130, sway: 8 }),
      hair.braids({ sides: [1], width: 30, end: -190, band: '#8fbf8a' }),
      hair.soft,
    ],
    eyes: EYES.violet,
    face: [look.asleep, look.brows('#a08ac8', { arch: 5, tilt: -3 })],
    wings: ['#f2ecff', '#d0c0ff', '#d9f2e0'],
    span: 0.85,
    wingShape: roundWings,
  },
  // 早早 trumpets at four; loved from eight on.
  fairy_morningGlory: {
    petals: ['#5a5ae0', '#8f8ff7', '#f4f0ff'],
    hat: [
      lining(62, '#7cc069'),
      tilted(
        46,
        trumpet({ colors: ['#ffffff', '#5a5ae6'], wide: 0.22, high: 0.09, points: 5, frill: 0.07 }),
      ),
    ],
    skirt: bellSkirt(10, 0.022, 0.28),
    habit: bag.horn,
    hair: dyed('morningGlory'),
    comb: [
      hair.layers({ end: -70, flick: 34 }),
      hair.tails({
        up: 0,
        out: 0.1,
        drop: 0.02,
        rise: 0.03,
        hook: 0.07,
        width: 25,
        band: '#ffffff',
      }),
      hair.short,
    ],
    eyes: EYES.blue,
    face: [look.round(1.06), look.loud, look.brows('#5a5aa8', { arch: 5 }), look.sparkling('note')],
    wings: ['#f0f0ff', '#b9b4ff', '#ffe3f2'],
  },
  // 滚滚 speaks as slowly as dew rolls over a leaf.
  fairy_lotus: {
    petals: ['#fff0ee', '#ffd0da', '#f58fae'],
    bodice: '#f2769c',
    hat: [
      lining(50, '#6fbf8f'),
      tilted(
        14,
        petals({
          n: 8,
          lean: 26,
          from: 100,
          length: 0.23,
          width: 0.13,
          point: 1.8,
          curl: 0.12,
          bend: -0.1,
        }),
        petals({
          n: 7,
          turn: 0.5,
          lean: 52,
          length: 0.2,
          width: 0.12,
          point: 1.8,
          curl: 0.12,
          bend: -0.16,
        }),
        heart('#ffd95c', 0.045, 0.045),
      ),
    ],
    skirt: petalSkirt({
      rings: [
        [7, 0, 0.21, 0.14, 0.55],
        [7, 0.5, 0.17, 0.13, 0.8],
      ],
      point: 1.8,
    }),
    habit: habit.dew,
    leaf: ['#4fa886', '#9fdcb4'],
    hair: dyed('lotus'),
    comb: [
      hair.layers({ end: -128, flick: -6 }),
      hair.buns([112, 16, 44], [-112, 16, 44]),
      hair.curtain,
    ],
    eyes: EYES.teal,
    face: [
      look.skinned('pale'),
      look.gentle,
      look.smile,
      look.painted('#f0608a'),
      look.cheeks(1.3),
      look.plump,
      look.sparkling('drop'),
    ],
    wings: ['#f4fff9', '#ffd6e0', '#bdf0dc'],
    wingShape: dragonfly,
  },
  // 半夜 hosts the night radio for three listeners.
  fairy_nightjasmine: {
    petals: ['#7f9a86', '#b4ccb0', '#f0f7dc'],
    hat: [lining(50, '#4f6a5c'), blossoms(15, 0.068, ['#eef5d6', '#cfe0c0', '#ffffff'], 6, 54, 38)],
    skirt: petalSkirt({ point: 1.5 }),
    habit: habit.headphones,
    leaf: ['#4f7a66', '#9cc4a4'],
    hair: dyed('nightjasmine'),
    comb: [
      hair.layers({ end: -96 }),
      hair.tails({
        sides: [-1],
        az: 96,
        up: -36,
        out: 0.05,
        drop: 0.22,
        width: 29,
        band: '#ffd873',
      }),
      hair.swept(1, -30),
    ],
    eyes: EYES.gold,
    face: [
      look.skinned('brown'),
      look.cat,
      look.grin,
      { mark: [64, -90] },
      look.brows('#3f5a58', { length: 26 }),
      look.slim,
      look.sparkling('note'),
    ],
    wings: ['#eef5e6', '#a9c4b8', '#c9c4f0'],
    wingShape: swallowtail,
  },
  // 慢慢 works a year for a gift of one second.
  fairy_nightqueen: {
    petals: ['#a98fe0', '#e6dcff', '#ffffff'],
    hat: [
      lining(56, '#8a74c9'),
      petals({
        n: 12,
        lean: 4,
        from: 96,
        length: 0.25,
        width: 0.05,
        point: 2,
        colors: ['#8a66cc', '#b794e6', '#e0b4f0'],
        curl: 0.16,
      }),
      petals({
        n: 10,
        lean: 38,
        length: 0.23,
        width: 0.085,
        point: 1.8,
        colors: ['#f4efff', '#ffffff', '#ffffff'],
      }),
      threads(12, 0.12, '#fff6c4', '#ffe07a', 0.0105, 0.4),
    ],
    skirt: petalSkirt({
      rings: [
        [10, 0, 0.22, 0.085, 0.46],
        [10, 0.5, 0.17, 0.08, 0.66],
      ],
      point: 1.9,
    }),
    habit: habit.parcel,
    hair: dyed('nightqueen'),
    comb: [hair.layers({ end: -215, flick: 0, blunt: 3.4 }), hair.straight],
    eyes: EYES.violet,
    face: [
      look.skinned('pale'),
      look.noble,
      look.dreaming,
      look.brows('#7a6ab8', { width: 4, length: 27 }),
      look.slim,
      look.sparkling('moon'),
    ],
    wings: ['#ffffff', '#d9ccff', '#a9a0e6'],
    span: 1.2,
    wingShape: swallowtail,
  },
};

export const recipes = flowerFairies(FLOWERS);
