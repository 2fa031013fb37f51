/** A little theatre in which shadows ask who they are. Its sign is the question mark in lamps. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { CLOTHES } from '../../art/kit/icons/clothes.ts';
import {
  dice,
  faded,
  fill,
  glint,
  group,
  line,
  linear,
  mirrored,
  oval,
  photo,
  picture,
  poly,
  puff,
  radial,
  range,
  rect,
  rounded,
  shine,
} from '../../art/kit/svg.ts';
import { glow } from '../base/landscape.ts';
import { lifted } from '../base/lifted.ts';
import { placed } from '../base/placed.ts';
import { many } from '../base/repeat.ts';
import { satinCard } from '../base/satinCard.ts';
import { titleArt } from '../base/titleArt.ts';
import { written } from '../base/written.ts';

/**
 * Callers give the middle of the sign, while text is set on its baseline, hence the shift down by
 * 0.35 of the size. For question(78, 74, 27) the baseline lies at 83.45, which centres the sign on
 * the disc at (78,74).
 */
const question = (x: number, y: number, size: number, paint: string, edge = 0) =>
  written('?', x, y + size * 0.35, size, paint, [edge]);

/**
 * The halo reaches 2.3 times r and fades to nothing there, so a lamp needs that much room to the
 * picture's edge. With r 7 that is 16.1, which fits the 19 that the card leaves above its upper
 * lamps.
 */
const bulb = (x: number, y: number, r: number) =>
  fill(
    oval(x, y, r * 2.3),
    radial([
      [0, '#fff6c0', 0.8],
      [1, '#fff2b0', 0],
    ]),
  ) + fill(oval(x, y, r), radial(['#ffffff', '#fff0b0', '#ffc94d']));

/**
 * Folds and swags both derive their light and dark shades from this one colour, so they change
 * together.
 */
const CURTAIN = '#3fb8a8';

/** Six folds that hang from the top, gathered with a gold cord. */
const curtain = () =>
  many(6, (i) => {
    // Folds start 34 apart but are 35 wide at the top, so neighbours overlap by 1 and no wall
    // shows between them. At y 560 the extra i * 4 draws them closer, to 30 apart: the first spans
    // -60 to -28 there, the last 90 to 122, just short of the cord's end at 132.
    const x = -40 + i * 34;
    // Even folds end at 900 and odd ones at 912, which keeps the hem from being one straight line.
    const foot = 900 + (i % 2) * 12;
    return fill(
      `M${x} 0H${x + 35}Q${x + 30} 360 ${x + 12 - i * 4} 560Q${x + 26} 700 ${x + 40} ${foot}H${x}Q${x - 4} 700 ${x - 20 - i * 4} 560Q${x} 360 ${x} 0z`,
      linear(
        [
          [0, deep(CURTAIN, 0.2)],
          [0.3, lit(CURTAIN, 0.3)],
          [0.65, CURTAIN],
          [1, deep(CURTAIN, 0.24)],
        ],
        0,
      ),
    );
  }) +
  line('M-20 548Q60 586 132 546', '#ffd98f', 11) +
  fill(oval(132, 548, 14), radial(['#fff6d0', '#f0b454']));

/**
 * Painted from back to front: wall, question marks, beam, floor, platform, curtains, swags, rail,
 * lamps. The swags come after the curtains to hide their tops, and the rail after the swags. The
 * right curtain is the left one mirrored about 384, half the width. Five swags of 160 start at -20
 * and so reach 780, past the edge. The floor lines lie 66 apart at the back and 136 in front,
 * which gives the depth.
 */
const stage = () =>
  picture(768, 1252, () => {
    // Chance sets only the size of the question marks; their places come from a grid of six
    // columns in which odd rows shift by 60. Mark 7 is in column 1 of row 1, at x 250 and y 334.
    // The last row lies at 706, above the floor at 800.
    const luck = dice(5);
    const wall = rect(0, 0, 768, 1252);
    const swags = range(5).map(
      (i) =>
        fill(
          `M${i * 160 - 20} 96q80 96 160 0V0h-160z`,
          linear([lit(CURTAIN, 0.12), deep(CURTAIN, 0.16)]),
        ) + line(`M${i * 160 - 20} 96q80 96 160 0`, '#ffd98f', 6),
    );
    return (
      fill(wall, linear(['#ffeec4', '#fff6e0', '#ffe3cf'])) +
      range(26)
        .map((i) =>
          question(
            60 + (i % 6) * 130 + (Math.floor(i / 6) % 2) * 60,
            210 + Math.floor(i / 6) * 124,
            luck(44, 78),
            '#ffd58a',
          ),
        )
        .map((one) => faded(0.35, one))
        .join('') +
      fill(
        poly('330,60 438,60 640,820 128,820', 10),
        linear([
          [0, '#fffdf0', 0.9],
          [1, '#fffdf0', 0.2],
        ]),
      ) +
      fill(rect(0, 800, 768, 452), linear(['#ffd7b0', '#f3b78c'])) +
      many(13, (i) =>
        line(`M${384 + (i - 6) * 66} 800L${384 + (i - 6) * 136} 1252`, '#e09f74', 3, 0.5),
      ) +
      fill(oval(384, 826, 252, 54), '#d98f66', 0.35) +
      rounded(
        '#e9a86f',
        '#ffffff',
        3,
        fill(oval(384, 810, 246, 50), linear(['#fffaf0', '#ffe7c4'])),
      ) +
      line(oval(384, 806, 214, 38), '#ffc870', 4) +
      glow(384, 800, 190, '#fffbe0', 0.8) +
      curtain() +
      mirrored(384, curtain()) +
      swags.join('') +
      fill(rect(0, 0, 768, 34), linear(['#ffe9b0', '#eeae4c'])) +
      many(17, (i) => bulb(i * 48, 19, 8))
    );
  });

/** Where the heroine stands when she shows a prize. */
const pedestal = () =>
  picture(
    400,
    130,
    () =>
      fill(oval(200, 84, 190, 38), '#8a4a2c', 0.28) +
      puff('M14 58V74Q14 112 200 112T386 74V58z', '#ffc870', { k: 1.4 }) +
      puff(oval(200, 56, 186, 38), '#fff4de', { k: 1.4, rim: '#d98f3c' }) +
      line(oval(200, 54, 158, 28), '#ffc870', 3.6) +
      many(9, (i) => bulb(40 + i * 40, 88 + Math.sin((i / 8) * Math.PI) * 15, 6)),
  );

/** A girl who has not been guessed yet. */
const stranger = (girl: string) =>
  picture(
    360,
    640,
    () =>
      `<filter id="dark" x="0" y="0" width="1" height="1"><feFlood flood-color="#4a3565"/><feComposite in2="SourceAlpha" operator="in"/></filter><g filter="url(#dark)">${photo(`portraits/whole-${girl}`, -140, 0, 640)}</g>` +
      question(180, 330, 150, '#ffe9a8'),
  );

/**
 * The garment is called without a colour and so keeps its own; c paints only the tile. The badge
 * comes last because it overlaps the garment's lower right.
 */
const entry = (thing: (c?: Color) => string, c: Color) =>
  picture(
    100,
    100,
    () =>
      lifted(3, puff(rect(8, 7, 84, 82, 24), c, { k: 1.2 })) +
      placed(thing(), 48, 46, 70) +
      puff(oval(78, 74, 17), '#ffb930', { k: 0.6 }) +
      question(78, 74, 27, '#ffffff'),
  );

/** Pressed onto an answer. */
const verdict = (c: Color, sign: string) =>
  picture(
    92,
    92,
    () =>
      lifted(3, puff(oval(46, 44, 36), c, { k: 1.2 })) +
      line(oval(46, 44, 29), '#ffffff', 2.4, 0.8) +
      line(sign, deep(c, 0.4), 15) +
      line(sign, '#ffffff', 9) +
      shine(28, 24, 8, 4),
  );

const card = () =>
  satinCard('#52c9b4', {
    corner: 28,
    paper: ['#fffef8', '#eefbf3'],
    // Places are counted from the size handed in, so the lamps stay in the corners of a card of
    // any size. The lower pair sits 32 from the bottom, the upper one 19 from the top.
    ornament: (size) =>
      [
        [20, 19],
        [size - 20, 19],
        [20, size - 32],
        [size - 20, size - 32],
      ]
        .map(([x, y]) => bulb(x, y, 7))
        .join(''),
  });

/**
 * The group moves the origin to the coin's middle, so coin and sign are both drawn at 0,0. On a
 * title 400 wide and 100 high that is (364,60), and the coin of radius 19 ends 17 before the right
 * edge.
 */
const ornament = (width: number, height: number) =>
  group(
    `translate(${width - 36} ${height - 40})`,
    puff(oval(0, 0, 19), '#ffb930', { k: 0.7 }),
    question(0, 0, 30, '#ffffff'),
  ) + fill(glint(26, 24, 13), '#fff');

/**
 * These pictures are requested as soon as the module loads. Dress and head each need an entry, a
 * title and a preview, so a new kind has to be added in both sheets. 'petal' and 'star' complete
 * the portrait paths whole-petal and whole-star and must match them.
 */
export const sheets = {
  guess: {
    scale: 1.5,
    pictures: {
      'guess-card': card(),
      'guess-right': verdict('#3fcfab', 'M30 46L42 58L63 32'),
      'guess-wrong': verdict('#ff7f8f', 'M33 31L59 57M59 31L33 57'),
      'guess-entry-dress': entry(CLOTHES.gown, '#9fe3d4'),
      'guess-entry-head': entry(CLOTHES.hat, '#ffd2dd'),
    },
  },
  guessStage: {
    scale: 1,
    pictures: {
      'guess-stage': stage(),
      'guess-pedestal': pedestal(),
      'guess-title-dress': titleArt('猜猜她的裙子', '#2fae98', { size: 52, ornament }),
      'guess-title-head': titleArt('猜猜她的头饰', '#f0628f', { size: 52, ornament }),
      'guess-preview-dress': stranger('petal'),
      'guess-preview-head': stranger('star'),
    },
  },
};
