// Fairies of autumn and winter, and the one whose flower has not bloomed yet.

import { type Blossom, bellSkirt, fluffSkirt, petalSkirt } from '../../fairy/costume.ts';
import { EYES } from '../../fairy/eyes.ts';
import * as look from '../../fairy/faces.ts';
import { flowerFairies } from '../../fairy/fairy.ts';
import * as hair from '../../fairy/hairdos.ts';
import * as bag from '../../fairy/bags.ts';
import * as habit from '../../fairy/habits.ts';
import { type Colors, brim, halo, tilted, cap, lining, petals } from '../../fairy/hats.ts';
import { blossoms, heart, puffs, stalk, threads } from '../../fairy/hearts.ts';
import { SEVEN } from '../../base/rainbow.ts';
import { dyed, FAIRY } from '../../hair/colors.ts';
import { feathers, iceWings, leafWings, roundWings } from '../../sewing/wingPictures.ts';

const GREYS = ['#b4b0bc', '#c4c0cc', '#a9a5b4', '#cfccd6', '#b9b5c2', '#a4a0b0', '#c9c5d2'];
/** Seven petals, each in a colour of its own. */
const seven = (colors: readonly string[], lean: number, length: number) =>
  colors.map((color, i) =>
    petals({
      n: 1,
      turn: i / 7,
      lean,
      length,
      width: 0.17,
      point: 0.9,
      curl: 0.1,
      colors: ['#ffffff', color, color],
    }),
  );

const FLOWERS: Record<string, Blossom> = {
  // 十里 plans surprises that one can smell.
  fairy_osmanthus: {
    petals: ['#f2a62e', '#ffc85a', '#fff0b8'],
    hat: [
      lining(46, '#4f9a5c'),
      cap({
        n: 8,
        low: 44,
        flare: 52,
        width: 0.14,
        point: 1.5,
        colors: ['#3f8a50', '#5fae66', '#a9d68a'],
      }),
      blossoms(24, 0.04, ['#ffb83f', '#ffd06a', '#ffa62e'], 4, 66, 46),
    ],
    habit: bag.scent,
    hair: dyed('osmanthus'),
    comb: [
      hair.layers({ end: -76 }),
      hair.braids({ sides: [-1], width: 32, end: -200, knots: 6, band: '#ffb83f' }),
      hair.swept(-1),
    ],
    eyes: EYES.gold,
    face: [look.skinned('honey'), look.wink, look.cheeks(1.3, '#ff9a6a'), look.brows('#9a6a34')],
    wings: ['#fff8d6', '#ffe08f', '#d9f2b8'],
    wingShape: leafWings,
  },
  // 不冷 is not cold, she says, and shivers.
  fairy_plum: {
    petals: ['#a8243f', '#d9486a', '#ff9fb0'],
    hat: [
      lining(66, '#8a5040'),
      tilted(
        44,
        petals({
          n: 5,
          turn: 0.5,
          lean: 8,
          length: 0.19,
          width: 0.21,
          point: 0.86,
          belly: 0.7,
          curl: 0.2,
        }),
        threads(11, 0.11, '#ffd0d6', '#ffd95c', 0.0115, 0.6),
      ),
    ],
    skirt: petalSkirt({
      rings: [
        [6, 0, 0.18, 0.18, 0.5],
        [6, 0.5, 0.14, 0.17, 0.75],
      ],
      point: 0.86,
    }),
    habit: habit.scarf('#fff3e6', '#d9486a'),
    leaf: ['#8a5040', '#c98a6a'],
    hair: dyed('plum'),
    comb: [
      hair.layers({ end: -66, flick: -4, full: 8, blunt: 3 }),
      hair.buns([104, 24, 34], [-104, 24, 34]),
      hair.short,
    ],
    eyes: EYES.brown,
    face: [
      look.round(),
      look.worried,
      look.cheeks(1.5, '#ff6a7a'),
      { nose: '#ff6a70' },
      look.brows('#7a4038', { arch: 1, tilt: -6 }),
      look.sparkling('snow'),
    ],
    wings: ['#fff0f0', '#ffb4c0', '#e6f2ff'],
    span: 0.9,
    wingShape: iceWings,
  },
  // 多多 fills a meeting all by herself.
  fairy_gypsophila: {
    petals: ['#e0ecf7', '#ffffff', '#ffffff'],
    hat: [lining(62, '#a4cf94'), threads(54, 0.19, '#a4cf94', '#ffffff', 0.019, 1.1)],
    skirt: fluffSkirt('#f7faff'),
    habit: habit.twins,
    boots: '#a4cf94',
    hair: dyed('gypsophila'),
    comb: [
      hair.layers({ end: -72 }),
      hair.buns([100, 26, 36], [-100, 26, 36], [108, -44, 31], [-108, -44, 31]),
      hair.soft,
    ],
    eyes: EYES.blue,
    face: [look.buttons, look.laugh, look.cheeks(1.3, '#ffa0b8'), look.sparkling('star')],
    wings: ['#ffffff', '#e6f0ff', '#dcf5dc'],
    span: 0.85,
    wingShape: roundWings,
  },
  // 整整 finishes every cake and every goodbye.
  fairy_camellia: {
    petals: ['#c21f2e', '#e8384a', '#ff7a7a'],
    hat: [
      lining(46, '#2f7a4a'),
      tilted(
        34,
        petals({
          n: 8,
          lean: -4,
          from: 92,
          length: 0.17,
          width: 0.16,
          point: 0.88,
          belly: 0.72,
          curl: 0.16,
        }),
        petals({
          n: 7,
          turn: 0.5,
          lean: 18,
          from: 104,
          length: 0.15,
          width: 0.15,
          point: 0.88,
          belly: 0.72,
          curl: 0.1,
        }),
        petals({ n: 5, lean: 44, length: 0.11, width: 0.12, point: 0.88, belly: 0.72 }),
        heart('#ffcf4a', 0.05, 0.05, '#ffe9a8'),
      ),
    ],
    habit: habit.cake,
    leaf: ['#2f7a4a', '#6cb878'],
    hair: dyed('camellia'),
    comb: [hair.layers({ end: -92, flick: -16, full: 12, blunt: 5 }), hair.straight],
    eyes: EYES.brown,
    face: [
      look.skinned('pale'),
      look.cat,
      look.small,
      look.cheeks(1.1),
      look.brows('#5a2a34', { arch: 0, tilt: 2, width: 6, length: 25 }),
      look.slim,
    ],
    wings: ['#fff0ec', '#ffb0a8', '#c9ecc9'],
    wingShape: leafWings,
  },
  // 抱抱 is a cactus who loves hugs.
  fairy_cactus: {
    petals: ['#5fb56a', '#8fd68a', '#dff7b8'],
    hat: [
      lining(42, '#5fb56a'),
      cap({ n: 9, low: 40, flare: 44, width: 0.15, colors: ['#4fa65c', '#7cc97a', '#a9e090'] }),
      petals({
        n: 9,
        lean: 48,
        length: 0.13,
        width: 0.07,
        point: 1.5,
        colors: ['#ff5f9a', '#ff8fb8', '#ffd0e0'],
      }),
      threads(22, 0.05, '#fffbe0', '#fffbe0', 0.005, 1.6),
      heart('#ffe07a', 0.03, 0.04),
    ],
    skirt: bellSkirt(9, 0.02, 0.3),
    habit: habit.gloves,
    boots: '#ff8fb8',
    hair: dyed('cactus'),
    comb: [hair.layers({ end: -50, flick: 74, blunt: 1.1 }), hair.short],
    eyes: EYES.green,
    face: [
      look.skinned('honey'),
      look.merry,
      look.cheeks(1.6, '#ff8f86'),
      look.brows('#4f7a3a', { length: 18 }),
      look.plump,
    ],
    wings: ['#f4ffe0', '#c4f0b0', '#ffd0e0'],
    span: 0.7,
    wingShape: roundWings,
  },
  // 高高 lives highest and stands on a stool.
  fairy_snowlotus: {
    petals: ['#b4dcea', '#e6f7fb', '#ffffff'],
    hat: [
      lining(52, '#a4ccb8'),
      tilted(
        18,
        petals({
          n: 9,
          lean: 14,
          from: 96,
          length: 0.22,
          width: 0.13,
          point: 1.4,
          curl: 0.16,
          colors: ['#cfeadc', '#f0fbf2', '#ffffff'],
        }),
        petals({ n: 8, turn: 0.5, lean: 44, length: 0.18, width: 0.12, point: 1.4, bend: -0.1 }),
        puffs([[0, 118, 0.052]], ['#7a5ab8', '#c9a8f0']),
      ),
    ],
    skirt: fluffSkirt('#eaf7ff'),
    habit: habit.stool,
    boots: '#7a5ab8',
    hair: dyed('snowlotus'),
    comb: [
      hair.layers({ end: -74, flick: 10 }),
      hair.braids({ end: -128, width: 30, knots: 3, band: '#7a5ab8' }),
      hair.straight,
    ],
    eyes: EYES.blue,
    face: [
      look.skinned('tan'),
      look.buttons,
      look.grin,
      look.cheeks(1.7, '#f0525a'),
      look.brows('#8a9ab8'),
      look.plump,
      look.sparkling('snow'),
    ],
    wings: ['#ffffff', '#d0ecff', '#d9d0ff'],
    wingShape: iceWings,
  },
  // 大大 clears her throat three times, for fear of surprising you.
  fairy_peony: {
    petals: ['#d9357a', '#f77fae', '#ffd6e4'],
    hat: [
      lining(40),
      tilted(
        24,
        ...[
          [10, -6, 78, 0.19],
          [9, 14, 90, 0.18],
          [8, 34, 102, 0.17],
          [7, 56, 112, 0.15],
        ].map(([n, lean, from, length], i) =>
          petals({
            n,
            lean,
            from,
            length,
            turn: i / 2,
            width: 0.17,
            point: 0.88,
            belly: 0.75,
            curl: 0.28,
          }),
        ),
        heart('#ffd95c', 0.045, 0.05),
      ),
    ],
    skirt: petalSkirt({
      rings: [
        [9, 0, 0.21, 0.15, 0.6],
        [9, 0.5, 0.17, 0.15, 0.85],
        [8, 0.25, 0.12, 0.13, 1.15],
      ],
      point: 0.9,
    }),
    habit: bag.megaphone,
    boots: '#ffd95c',
    hair: dyed('peony'),
    comb: [
      hair.layers({ end: -80 }),
      hair.curls({ end: -175, radius: 22, width: 25, at: [180, 150, -150, 118, -118, 88, -88] }),
      hair.curtain,
    ],
    eyes: EYES.rose,
    face: [
      look.noble,
      look.loud,
      look.painted('#e8357a'),
      look.brows('#a83a68', { arch: 5, length: 26 }),
      look.sparkling('petal'),
    ],
    wings: ['#fff0f6', '#ffa8c9', '#ffe6a8'],
    span: 1.15,
  },
  // 小无 thinks that nobody waits for her: grey, and a bud that keeps its petals closed.
  fairy_nameless: {
    petals: ['#a9a5b4', '#c4c0cc', '#e3e0ea'],
    hat: [lining(46, '#a9a5b4'), ...seven(GREYS, 64, 0.2), stalk(0.05, ['#8f9a90', '#b4bfb4'])],
    habit: habit.knitting(GREYS),
    leaf: ['#8f9a90', '#b4bfb4'],
    hair: dyed('nameless'),
    comb: [hair.layers({ end: -125, flick: -6, full: 6 }), hair.veil(-1)],
    eyes: EYES.grey,
    face: [
      { skin: '#f4e9e6' },
      look.gentle,
      look.worried,
      look.cheeks(0.9, '#e6b8b8'),
      look.brows('#9a96a6', { tilt: -7, width: 4, length: 20 }),
    ],
    wings: ['#f0eef4', '#d0ccd9', '#e3e0ea'],
    span: 0.75,
  },
  // The same, after twenty-four neighbours have queued up to give.
  fairy_nameless_seven: {
    petals: ['#ffffff', '#fff3fa', '#ffe9f4'] as Colors,
    hat: [
      lining(60, '#fff6fb'),
      halo({
        n: 7,
        open: 0.14,
        from: 0.15,
        length: 0.25,
        width: 0.25,
        back: 0.03,
        belly: 0.62,
        point: 0.85,
        colors: (i) => ['#ffffff', SEVEN[i], SEVEN[i]],
      }),
      brim('#ffffff', '#ffe9a8'),
    ],
    skirt: (t, colors) => {
      petalSkirt({ rings: [[7, 0.5, 0.15, 0.145, 0.72]] })(t, colors);
      SEVEN.forEach((color, i) =>
        petalSkirt({ rings: [[1, i / 7, 0.21, 0.17, 0.5]], colors: ['#ffffff', color, color] })(
          t,
          colors,
        ),
      );
    },
    habit: habit.knitting(),
    hair: FAIRY.seven,
    comb: [hair.layers({ end: -125, flick: 16 }), hair.soft],
    eyes: EYES.violet,
    face: [look.round(1.06), look.laugh, look.cheeks(1.2), look.sparkling('star')],
    wings: [...SEVEN],
    wingShape: (colors, pixels) => feathers(colors, '#ffffff', pixels),
  },
};

export const recipes = flowerFairies(FLOWERS);
