// Fairies whose flowers open in spring.

import { type Blossom, bellSkirt, fluffSkirt, petalSkirt } from '../../fairy/costume.ts';
import { EYES } from '../../fairy/eyes.ts';
import * as look from '../../fairy/faces.ts';
import { flowerFairies } from '../../fairy/fairy.ts';
import * as hair from '../../fairy/hairdos.ts';
import * as bag from '../../fairy/bags.ts';
import * as habit from '../../fairy/habits.ts';
import { brim, halo, tilted, cap, lining, petals } from '../../fairy/hats.ts';
import { bell, heart, pinned, puffs, stalk, threads, trumpet } from '../../fairy/hearts.ts';
import { dyed, NATURAL } from '../../hair/colors.ts';
import { makeBow } from '../../sewing/bow.ts';
import { wire } from '../../sewing/jewels.ts';
import { leafWings, petalWings, roundWings, swallowtail } from '../../sewing/wingPictures.ts';

const CUP = {
  n: 3,
  cup: true,
  from: 84,
  length: 0.24,
  width: 0.27,
  curl: -0.22,
  bend: 0.2,
  point: 1.15,
};

const FLOWERS: Record<string, Blossom> = {
  // The first companion, before she has a name.
  fairy_flower: {
    petals: ['#ff8f9f', '#ffc0c0', '#fff6ee'],
    hat: [lining(66, undefined, 0), cap(), stalk()],
    hair: NATURAL.honey,
    comb: [hair.layers({ flick: 20 }), hair.soft],
    eyes: EYES.green,
    wings: ['#fff3c9', '#ffd3dc', '#c9f2e6'],
  },
  // 点点 counts her petals and always finds one more.
  fairy_daisy: {
    petals: ['#ffffff', '#ffffff', '#fff6dc'],
    hat: [
      lining(74, '#ffcf3f'),
      halo({ n: 17, length: 0.17, width: 0.075, back: 0.035 }),
      halo({ n: 16, turn: 0.5, length: 0.15, width: 0.07 }),
      brim('#ffcf3f', '#f2a92e'),
    ],
    skirt: petalSkirt({
      rings: [
        [14, 0, 0.19, 0.07, 0.55],
        [14, 0.5, 0.15, 0.065, 0.75],
      ],
    }),
    habit: bag.postBag,
    boots: '#ffcf3f',
    hair: dyed('daisy'),
    comb: [hair.layers({ end: -70 }), hair.braids({ width: 25, band: '#ff8fae' }), hair.short],
    eyes: EYES.green,
    face: [
      look.round(1.05),
      look.laugh,
      look.freckles('#d07a42'),
      look.brows('#b8813a', { length: 18 }),
      look.sparkling('heart'),
    ],
    wings: ['#fffbe0', '#ffffff', '#fff0b8'],
    span: 0.9,
    wingShape: roundWings,
  },
  // 杯杯 holds every secret, under a lid; and she is thirsty.
  fairy_tulip: {
    petals: ['#ff7a3c', '#ff9f5a', '#ffd27a'],
    hat: [
      lining(44),
      // Three petals inside three, closed like a cup; the straw finds its way.
      petals({ ...CUP, lean: 80 }),
      petals({ ...CUP, turn: 0.5, lean: 76, from: 80, length: 0.22 }),
      pinned((at) =>
        wire(
          [at, [at[0] + 0.03, at[1] + 0.17, at[2]], [at[0] + 0.1, at[1] + 0.22, at[2]]],
          0.012,
          '#ffffff',
          8,
        ),
      ),
    ],
    skirt: petalSkirt({
      rings: [
        [5, 0, 0.21, 0.2, 0.42],
        [5, 0.5, 0.18, 0.19, 0.55],
      ],
      point: 1.3,
    }),
    hair: dyed('tulip'),
    comb: [hair.layers({ end: -112, flick: -14, full: 16, blunt: 3 }), hair.straight],
    eyes: EYES.amber,
    face: [look.round(), look.sip, look.cheeks(1.3, '#ff9a6a'), look.plump, look.sparkling('drop')],
    wings: ['#fff0b8', '#ffc79a', '#ffe9d8'],
    wingShape: petalWings,
  },
  // 七天 has a train to catch, even in her dreams.
  fairy_sakura: {
    petals: ['#ff9fbe', '#ffd3e0', '#fff4f7'],
    hat: [
      lining(74),
      tilted(
        36,
        petals({
          n: 5,
          turn: 0.5,
          lean: 4,
          length: 0.22,
          width: 0.22,
          point: 0.88,
          belly: 0.74,
          curl: 0.1,
        }),
        threads(9, 0.1, '#ffb3cb', '#ff7f9f', 0.011, 0.6),
      ),
    ],
    skirt: petalSkirt({
      rings: [
        [5, 0, 0.19, 0.21, 0.55],
        [5, 0.5, 0.15, 0.2, 0.8],
      ],
      point: 0.88,
    }),
    habit: habit.watch,
    hair: dyed('sakura'),
    comb: [
      hair.layers({ end: -84, flick: 26 }),
      hair.tails({
        sides: [1],
        up: 30,
        out: 0.13,
        drop: 0.1,
        hook: 0.05,
        width: 27,
        locks: 5,
        band: '#ff7f9f',
      }),
      hair.swept(-1),
    ],
    eyes: EYES.rose,
    face: [
      look.round(),
      look.worried,
      look.brows('#c8708a', { tilt: -4, length: 20 }),
      look.sparkling('petal'),
    ],
    wings: ['#fff0f5', '#ffd0e0', '#ffe9c9'],
    wingShape: petalWings,
  },
  // 铃铃 cannot keep a secret: she rings.
  fairy_bellflower: {
    petals: ['#8fa9ea', '#c4d4fb', '#f4f7ff'],
    hat: [bell(5, 40, 74), stalk(0.09)],
    skirt: bellSkirt(5, 0.05),
    habit: habit.bells,
    hair: dyed('bellflower'),
    comb: [
      hair.layers({ end: -90 }),
      hair.tails({ up: -30, out: 0.06, drop: 0.2, width: 25, band: '#ffd76a' }),
      hair.curtain,
    ],
    eyes: EYES.blue,
    face: [look.round(1.06), look.loud, look.cheeks(1.1), look.sparkling('bell')],
    wings: ['#f2f5ff', '#d0dcff', '#e9fbff'],
  },
  // 小声 hides in the chalk box and is top of the class.
  fairy_mimosa: {
    petals: ['#d98fd0', '#f2c0ea', '#ffeafc'],
    hat: [
      lining(60, '#7cc069'),
      puffs(
        [
          [20, 112, 0.085],
          [150, 92, 0.06],
          [275, 86, 0.066],
          [70, 74, 0.045],
        ],
        ['#d98fd0', '#ffe3fa'],
      ),
    ],
    skirt: fluffSkirt('#f2c0ea'),
    habit: habit.scarf('#fff6fb', '#d98fd0', 0.012),
    hair: dyed('mimosa'),
    comb: [hair.layers({ end: -104, flick: -8, full: 10 }), hair.veil()],
    eyes: EYES.violet,
    face: [
      look.gentle,
      look.small,
      look.cheeks(1.5, '#ff7f9c'),
      look.brows('#a584c0', { arch: 4, tilt: -8, length: 19 }),
    ],
    wings: ['#fff0fb', '#f2c9ee', '#d9f2c9'],
    span: 0.75,
    wingShape: roundWings,
  },
  // 飘飘 says goodbye in the doorway and writes from the corner.
  fairy_dandelion: {
    petals: ['#e6f0dc', '#ffffff', '#ffffff'],
    hat: [
      lining(66, '#a9cf7a'),
      threads(46, 0.2, '#f4f4ea', '#ffffff', 0.0165, 0.95),
      heart('#d9c98a', 0.05, 0.03),
    ],
    skirt: fluffSkirt('#ffffff'),
    habit: bag.suitcase,
    hair: dyed('dandelion'),
    comb: [hair.fleece, hair.short],
    eyes: EYES.teal,
    face: [
      look.round(),
      look.grin,
      look.freckles('#d0905c'),
      look.brows('#c8a878', { tilt: -2 }),
      look.sparkling('wing'),
    ],
    wings: ['#ffffff', '#f0f7f2', '#dff2ff'],
    wingShape: leafWings,
  },
  // 照照 holds the mirror for others too.
  fairy_narcissus: {
    petals: ['#fff3a8', '#fffbe0', '#ffffff'],
    hat: [
      lining(72),
      tilted(
        40,
        petals({ n: 6, turn: 0.5, lean: 2, length: 0.23, width: 0.15, point: 1.3, curl: 0.06 }),
        trumpet({
          colors: ['#ffb52e', '#ffcf5a'],
          wide: 0.088,
          high: 0.115,
          points: 9,
          frill: 0.1,
        }),
      ),
    ],
    skirt: petalSkirt({
      rings: [
        [6, 0, 0.2, 0.14, 0.5],
        [6, 0.5, 0.16, 0.14, 0.75],
      ],
      point: 1.3,
    }),
    habit: habit.mirror,
    boots: '#ffb52e',
    hair: dyed('narcissus'),
    comb: [hair.layers({ end: -150, sway: 11, flick: 14 }), hair.swept(1, -40)],
    eyes: EYES.gold,
    face: [
      look.noble,
      look.smile,
      { mark: [60, -92] },
      look.brows('#b8903a', { length: 27, arch: 4 }),
      look.slim,
      look.sparkling('star'),
    ],
    wings: ['#fffde0', '#fff0a8', '#e0f7c9'],
    wingShape: swallowtail,
  },
  // 运运 steps into every puddle and finds something there.
  fairy_clover: {
    petals: ['#3fa653', '#6cc96a', '#c2ee9a'],
    hat: [
      lining(70),
      tilted(
        36,
        ...[-0.14, 0.14].map((turn) =>
          petals({
            n: 4,
            turn: turn + 0.5,
            lean: 6,
            length: 0.23,
            width: 0.16,
            belly: 0.74,
            point: 0.88,
            curl: 0.08,
          }),
        ),
        pinned((at, out) =>
          makeBow({ at: [at[0], at[1] + 0.02, at[2]], out, size: 0.06, color: '#ffd873' }),
        ),
      ),
    ],
    skirt: petalSkirt({
      rings: [
        [8, 0, 0.19, 0.14, 0.55],
        [8, 0.5, 0.15, 0.13, 0.8],
      ],
      point: 0.88,
    }),
    habit: habit.boat,
    leaf: ['#ffcf3f', '#ffe58a'],
    boots: '#ffcf3f',
    hair: dyed('clover'),
    comb: [
      hair.layers({ end: -80, flick: 30 }),
      hair.buns([108, 4, 40], [-108, 4, 40]),
      hair.sprout,
      hair.short,
    ],
    eyes: EYES.green,
    face: [
      look.round(),
      look.grin,
      { tooth: 5 },
      look.freckles('#c86a38'),
      look.plaster,
      look.sparkling('clover'),
    ],
    wings: ['#f0ffe0', '#c9f2b0', '#fff6b8'],
    span: 0.9,
    wingShape: petalWings,
  },
};

export const recipes = flowerFairies(FLOWERS);
