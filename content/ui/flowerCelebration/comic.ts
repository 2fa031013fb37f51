/** The comic page that invites to the celebration. */
import { lit, type Color } from '../../art/kit/color.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import { drawWhole } from '../../art/kit/portrait.ts';
import {
  clip,
  dice,
  fill,
  glint,
  line,
  linear,
  mirrored,
  oval,
  petal,
  picture,
  poly,
  polar,
  puff,
  radial,
  rect,
} from '../../art/kit/svg.ts';
import { bush } from '../base/landscape.ts';
import { lifted } from '../base/lifted.ts';
import { at, many } from '../base/repeat.ts';
import { written } from '../base/written.ts';

/**
 * The flags take these in turn with a fixed i % 5. With fewer colours some flags would get
 * undefined, and a sixth would not show on the string until that 5 is changed too. The loose
 * petals of the page pick from the same list.
 */
const FLAGS: Color[] = ['#ff86ad', '#ffcf5c', '#7fd9bf', '#8fc8ff', '#c3a6ff'];

/** Flags on a string from one side to the other. */
export const bunting = (x: number, y: number, width: number, drop: number, count: number) =>
  line(`M${x} ${y}Q${x + width / 2} ${y + drop * 2} ${x + width} ${y}`, '#fff6ec', 3.4) +
  many(count, (i) => {
    // Each flag sits in the middle of its share of the string, so none hangs on an end. With 9
    // flags the first is at 0.5 / 9, about 0.06, and the fifth at exactly 0.5.
    const t = (i + 0.5) / count;
    // This is the string's own curve: with the control point 2 * drop below the ends, the sag at t
    // is 4 * drop * t * (1 - t), and x runs evenly. The lowest point is one drop down, so y 18 and
    // drop 22 give 40. Change the path and this together, or the flags leave the string.
    const [px, py] = [x + width * t, y + 4 * drop * t * (1 - t)];
    // Half the width of a flag, which so fills four fifths of its share. A width of 270 with 9
    // flags gives 30 each, flags 24 wide and 24 long, and gaps of 6.
    const size = width / count / 2.5;
    return puff(
      poly(
        [
          [px - size, py],
          [px + size, py],
          [px, py + size * 2],
        ],
        3,
      ),
      FLAGS[i % 5],
      { k: 0.5, edge: 1.6 },
    );
  });

/** A panel of the page: slightly crooked, with a thick white edge. */
const panel = (w: number, h: number, corners: string, sky: Color[], scene: () => string) =>
  picture(w, h, () => {
    // One outline serves the frame, the sky, the clipping and the last thin line, so they cannot
    // drift apart. The frame's strokes lie centred on it and the sky then covers their inner half.
    // Corners need about 8 units of room to the picture's sides, because the widest stroke reaches
    // 7.5 beyond them.
    const edge = poly(corners, 14);
    return (
      lifted(5, line(edge, '#d9809f', 15) + line(edge, '#fffaf3', 11)) +
      fill(edge, linear(sky)) +
      clip(edge, scene()) +
      line(edge, '#ffffff', 2.4, 0.7)
    );
  });

/**
 * Callers pass the same x here as to drawWhole, so that a figure turns round on its spot. Change
 * both when moving one.
 */
const flipped = (x: number, drawing: string) => mirrored(x, drawing);

/**
 * Here x and y are the middle of the floor and w is half its width. The front goes first, and the
 * oval floor then hides its straight upper edge. The front reaches y + 41 in the middle, so a
 * stage at 160 ends at 201.
 */
const stage = (x: number, y: number, w: number) =>
  puff(`M${x - w} ${y}V${y + 24}Q${x} ${y + 58} ${x + w} ${y + 24}V${y}z`, '#ffc870') +
  puff(oval(x, y, w, 23), '#fff2da', { rim: '#d98f3c' });

/** Everybody is on the way, but the stage is bare. */
const square = () =>
  panel(548, 226, '20,20 528,12 532,200 14,210', ['#8fd0ff', '#cdebff', '#fff3e6'], () => {
    // One source serves all twelve glints, asked for x, y and size in that order. The heights of
    // 20 to 120 keep them in the sky, above the bushes at 150.
    const luck = dice(3);
    return (
      fill(oval(110, 250, 260, 90), linear(['#b6e8b0', '#8fd69a'])) +
      fill(oval(450, 250, 260, 100), linear(['#a8e2ae', '#7fcb92'])) +
      bush(34, 150, 52, 40, '#7fce97', ['#ffb3cd', '#fff']) +
      bush(516, 150, 54, 44, '#7fce97', ['#ffe08a', '#fff']) +
      bunting(10, 18, 270, 22, 9) +
      bunting(272, 22, 270, 20, 9) +
      stage(274, 160, 104) +
      drawWhole('scarecrow', 96, 204, 0.62) +
      drawWhole('lighthouseGirl', 162, 202, 0.58) +
      flipped(390, drawWhole('mayorCat', 390, 202, 0.6)) +
      flipped(454, drawWhole('teddyBear', 454, 206, 0.62)) +
      many(12, () => fill(glint(luck(540), luck(20, 120), luck(3, 8)), '#fff'))
    );
  });

/** A friend has brought flowers. */
const flowers = () =>
  panel(
    262,
    236,
    '16,24 240,12 248,208 20,220',
    ['#ffd6e2', '#fff1ea'],
    () =>
      many(10, (i) => fill(petal(130, 120, 190, 17, i * 36, 0), '#ffffff', 0.5)) +
      // Beside what he says.
      drawWhole('tailor', 190, 226, 0.88) +
      (['rose', 'daisy', 'sakura', 'sunflower', 'tulip'] as const)
        .map(
          (kind, i) =>
            leaf(80 + (i - 2) * 11, 178, 34, -90 + (i - 2) * 24) +
            bloom(kind, 80 + (i - 2) * 19, 146 - Math.abs(2 - i) * -7, 18),
        )
        .join('') +
      puff(poly('50,168 112,168 102,212 60,212', 8), '#ffcf8a'),
  );

/** A friend has been practising since spring. */
const steps = () =>
  panel(
    262,
    236,
    '14,12 246,22 242,220 20,208',
    ['#cfe0ff', '#f3eaff'],
    () =>
      fill(oval(130, 226, 150, 34), '#c9b6f2', 0.7) +
      drawWhole('captain', 84, 216, 0.78) +
      flipped(180, drawWhole('lighthouseGirl', 180, 218, 0.78)) +
      `<path d="M60 34q70 -26 140 0" fill="none" stroke="#ffffff" stroke-width="5" stroke-dasharray="2 12" stroke-linecap="round"/>` +
      [
        [36, 60, '#ff86ad'],
        [134, 40, '#8f78f0'],
        [226, 66, '#ffb930'],
      ]
        .map(
          ([x, y, c]) =>
            line(`M${x} ${y}v-22l13 -4v20`, String(c), 4) +
            fill([oval(+x - 5, +y, 7, 5.4), oval(+x + 8, +y - 5, 7, 5.4)].join(''), String(c)),
        )
        .join(''),
  );

/** Only she who leads the dance is missing. */
const spotlight = () =>
  panel(
    350,
    214,
    '20,14 334,22 328,196 14,202',
    ['#5b4aa8', '#9a74cf', '#f2a9cc'],
    () =>
      fill(
        poly('150,-10 202,-10 264,190 88,190', 8),
        linear([
          [0, '#fff8d0', 0.85],
          [1, '#fff8d0', 0.15],
        ]),
      ) +
      stage(176, 162, 110) +
      at('60,60,9 288,50,12 310,112,7 34,118,8', (x, y, r) => fill(glint(x, y, r), '#fff6d8')) +
      `<g fill="none" stroke="#ffffff" stroke-width="4.6" stroke-dasharray="3 10" stroke-linecap="round"><path d="${oval(176, 62, 27, 29)}"/><path d="M176 92C150 106 146 132 134 156H218C206 132 202 106 176 92z"/></g>`,
  );

/**
 * The rose comes last and lies over the rest. The two flowers beside it stand at 42 and 128, just
 * its size of 43 away from 85 on either side, so they are half covered.
 */
const wreath = () =>
  picture(
    170,
    150,
    () =>
      leaf(84, 92, 64, 160) +
      leaf(84, 92, 64, 20) +
      leaf(84, 92, 52, 100) +
      bloom('hydrangea', 42, 84, 29) +
      bloom('sakura', 128, 84, 29) +
      bloom('daisy', 62, 116, 19) +
      bloom('sunflower', 112, 118, 20) +
      bloom('rose', 85, 70, 43) +
      fill(glint(30, 34, 13), '#fff'),
  );

/** What one has to do, as writing on the page. */
const invitation = () =>
  picture(470, 92, () =>
    written('挑三样装饰，跳出今天的舞！', 235, 56, 33, '#d13a74', [12, '#ffffff']),
  );

/** Warm paper with rays and loose petals behind the panels. */
const page = () =>
  picture(768, 1252, () => {
    // Used only by the petals, which come last and lie over the rays and the glow. The 20 rays are
    // each 9 degrees wide and start 18 apart, which closes the circle. Their length of 1000 is
    // more than the 740 or so from the middle to the farthest corner, so their ends never show.
    const luck = dice(12);
    return (
      fill(rect(0, 0, 768, 1252), linear(['#ffd98f', '#ffc1c9', '#ff9fbd'])) +
      many(20, (i) =>
        fill(
          poly([[384, 620], polar(384, 620, 1000, i * 18), polar(384, 620, 1000, i * 18 + 9)], 0),
          '#ffffff',
          0.2,
        ),
      ) +
      fill(
        oval(384, 620, 420),
        radial([
          [0, '#fffbe6', 0.8],
          [1, '#fff3d6', 0],
        ]),
      ) +
      many(46, () =>
        fill(
          petal(luck(768), luck(1252), luck(14, 28), luck(5, 9), luck(360), 0.2),
          lit(luck.pick(FLAGS), 0.5),
          0.9,
        ),
      )
    );
  });

/**
 * Every call draws all the pictures again. The four stories are numbered in the order in which
 * they are told.
 */
export const makeComic = () => ({
  'feast-page': page(),
  'feast-story-1': square(),
  'feast-story-2': flowers(),
  'feast-story-3': steps(),
  'feast-story-4': spotlight(),
  'feast-flower': wreath(),
  'feast-invitation': invitation(),
});
