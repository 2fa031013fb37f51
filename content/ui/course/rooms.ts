/** The rooms of the school. Pictures are 768 x 1252, so the stage begins at 96, 114. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bloom } from '../../art/kit/icons/flowers.ts';
import {
  blur,
  clip,
  dice,
  fill,
  glint,
  group,
  heart,
  line,
  linear,
  mirrored,
  moved,
  oval,
  petal,
  picture,
  polar,
  poly,
  puff,
  range,
  rect,
  rounded,
  star,
} from '../../art/kit/svg.ts';
import { bush, cloudBank, glow, meadow } from '../base/landscape.ts';
import { schoolHouse } from '../base/schoolHouse.ts';

export const PASTELS = ['#ff9dba', '#ffd27a', '#9fe0bd', '#a9c8ff', '#c7b0ff'];

/** Boards that run towards the wall. */
const floor = (top: number, c: Color) =>
  fill(rect(0, top, 768, 1252 - top), linear([lit(c, 0.3), c, deep(c, 0.06)])) +
  range(15)
    .map((i) =>
      line(`M${384 + (i - 7) * 62} ${top}L${384 + (i - 7) * 150} 1252`, deep(c, 0.14), 2.4, 0.6),
    )
    .join('') +
  range(5)
    .map((i) => line(`M0 ${top + 30 + i * i * 34}H768`, deep(c, 0.1), 1.6, 0.35))
    .join('');

const bunting = (y: number) =>
  line(`M-20 ${y - 26}Q384 ${y + 66} 790 ${y - 26}`, '#ffffff', 5) +
  range(11)
    .map((i) => {
      const [x, top] = [i * 74 + 14, y - 22 + Math.sin(((i + 0.2) / 10.4) * Math.PI) * 44];
      return fill(
        poly(
          [
            [x - 22, top],
            [x + 22, top],
            [x, top + 42],
          ],
          4,
        ),
        PASTELS[i % 5],
      );
    })
    .join('');

const classroom = () =>
  picture(768, 1252, () => {
    const wall = 560;
    return (
      fill(rect(0, 0, 768, wall), linear(['#ffeccb', '#fff6e2', '#ffe9cf'])) +
      fill(
        range(20)
          .map((i) => rect(i * 40 + 6, 0, 14, wall))
          .join(''),
        '#ffffff',
        0.3,
      ) +
      fill(rect(0, wall - 92, 768, 92), linear(['#bfe8d2', '#a5dcc2'])) +
      fill(rect(0, wall - 98, 768, 10), '#ffffff', 0.9) +
      fill(rect(0, wall - 12, 768, 14), '#fff8ee') +
      floor(wall, '#f3cb9c') +
      bunting(150) +
      rounded(
        '#c47a3c',
        '#ffffff',
        3,
        fill(rect(224, 202, 320, 216, 20), linear(['#f5c78f', '#dd9d60'])),
      ) +
      fill(rect(238, 216, 292, 180, 12), linear(['#5fae96', '#4a947f'])) +
      fill(rect(250, 400, 268, 12, 6), '#ffe9c4') +
      [276, 300, 470]
        .map((x, i) => fill(rect(x, 395, 18, 6, 3), ['#ffffff', '#ffb9cb', '#fff0a8'][i]))
        .join('') +
      rounded(
        '#c98a5a',
        '#ffffff',
        3,
        fill(rect(574, 282, 122, 280, 16), linear(['#ffb7a0', '#f59a86'])),
      ) +
      fill(rect(586, 294, 98, 262, 10), linear(['#ffd2bf', '#ffb7a0'])) +
      fill(rect(600, 312, 70, 90, 12), linear(['#cfeeff', '#eafaff'])) +
      fill(heart(635, 356, 15), '#ffffff', 0.85) +
      fill(oval(604, 440, 7), '#ffe08a') +
      fill(oval(384, 900, 250, 190), '#ffffff', 0.2) +
      glow(120, 640, 330, '#fffbe0', 0.6)
    );
  });

const playground = () =>
  picture(768, 1252, () => {
    const slide = puff(poly('0,-150 26,-150 120,-6 92,-6', 8), '#ffd054', { k: 1.4 });
    return (
      fill(rect(0, 0, 768, 1252), linear(['#8fd0ff', '#d3efff', '#fff3df'])) +
      glow(620, 130, 300, '#fff6cf') +
      cloudBank(330, 40, 8, '#c4e2ff') +
      group('translate(178 68) scale(.54)', schoolHouse()) +
      fill('M359 392V346a25 25 0 0 1 50 0V392z', linear(['#ffb7a0', '#f08f7c'])) +
      fill(heart(384, 356, 8), '#ffffff') +
      range(27)
        .filter((i) => Math.abs(i * 30 + 2 - 384) > 34)
        .map((i) => fill(rect(i * 30 - 6, 352, 16, 58, 8), '#ffffff'))
        .join('') +
      fill(rect(0, 372, 348, 9) + rect(420, 372, 348, 9), '#ffffff') +
      bush(60, 388, 100, 40, '#8fd8a2', ['#ffb9d3', '#ffffff']) +
      bush(712, 386, 96, 42, '#8fd8a2', ['#ffe08a', '#ffffff']) +
      fill(rect(0, 400, 768, 860), linear(['#bfeab0', '#93d79c', '#86cf94'])) +
      fill(poly('352,404 416,404 448,600 320,600', 8), '#ffe3bd') +
      fill(oval(384, 790, 318, 270), linear(['#ffe3bd', '#f8cf9d'])) +
      line(oval(384, 790, 294, 247), '#ffffff', 7, 0.8) +
      chalkings() +
      moved(548, 548, tubes(-6) + slide) +
      moved(
        186,
        548,
        line('M-66 -6L-44 -150L-22 -6M66 -6L44 -150L22 -6', '#b98ae8', 12) +
          line('M-52 -150H52', '#d4b0f7', 14) +
          line('M-18 -146V-44M18 -146V-44', '#ffffff', 4) +
          puff(rect(-28, -48, 56, 13, 6), '#ff9db4'),
      ) +
      tree(106, 700) +
      tree(668, 720) +
      meadow(1060, 1240, '#7fcb92', 14, 90) +
      sandpit(530, 1030)
    );
  });

/** What children have drawn on the ground. */
const chalkings = () =>
  range(5)
    .map((i) => {
      const [y, size] = [914 - i * 54, 50 - i * 2];
      const squares = i % 2 ? [-size / 2] : [-size, 0];
      return squares
        .map((x, k) => line(rect(262 + x, y, size, 46, 6), PASTELS[(i + 2 * k) % 5], 5, 0.9))
        .join('');
    })
    .join('') +
  line(oval(470, 700, 34, 26), '#ffffff', 5, 0.85) +
  range(8)
    .map((i) => {
      const [from, to] = [polar(0, 0, 46, i * 45), polar(0, 0, 62, i * 45)];
      return line(
        `M${470 + from[0]} ${700 + from[1] * 0.75}L${470 + to[0]} ${700 + to[1] * 0.75}`,
        '#fff0a0',
        5,
        0.95,
      );
    })
    .join('') +
  line('M458 696v4M482 696v4M456 708q14 10 28 0', '#ffffff', 5, 0.9) +
  line(heart(380, 820, 22), '#ff9dba', 5, 0.9);

const tree = (x: number, y: number) =>
  fill(oval(x, y, 46, 12), '#4f9a6a', 0.35) +
  puff(rect(x - 9, y - 70, 18, 70, 7), '#c98a5a', { k: 0.8 }) +
  bush(x, y - 112, 58, 58, '#7fce97', ['#ffb9d3', '#ffffff']);

const sandpit = (x: number, y: number) =>
  fill(oval(x, y + 8, 118, 52), '#c98850', 0.4) +
  puff(oval(x, y, 116, 50), '#ffd9a0', { k: 1 }) +
  fill(oval(x, y, 98, 39), linear(['#ffeec6', '#f8d79c'])) +
  puff(
    poly(
      [
        [x - 50, y + 6],
        [x - 38, y - 38],
        [x - 6, y - 38],
        [x + 6, y + 6],
      ],
      5,
    ),
    '#f4c983',
    { k: 0.8 },
  ) +
  line(`M${x - 22} ${y - 38}V${y - 64}`, '#b98ae8', 4) +
  fill(
    poly(
      [
        [x - 22, y - 66],
        [x + 2, y - 57],
        [x - 22, y - 48],
      ],
      2,
    ),
    '#ff86ad',
  ) +
  puff(
    poly(
      [
        [x + 34, y - 20],
        [x + 72, y - 20],
        [x + 66, y + 12],
        [x + 40, y + 12],
      ],
      4,
    ),
    '#8fc8ff',
    { k: 0.8 },
  ) +
  line(`M${x + 34} ${y - 20}q19 -34 38 0`, '#ffffff', 4);

const tubes = (y: number) =>
  line(`M4 -150V${y}M26 -150V${y}M4 -110H26M4 -74H26M4 -40H26`, '#7fb4ff', 9);

/** A small stage with a curtain and paper stars; the singers stand on its boards. */
const musicRoom = () =>
  picture(768, 1252, () => {
    const fold = (x: number) =>
      fill(
        `M${x} 96Q${x + 34} 330 ${x - 6} 560H${x + 58}Q${x + 64} 330 ${x + 50} 96z`,
        linear(['#ff9fc0', '#e86a9a'], 0),
      );
    // Who sits in the middle, behind the stage, would else stand on the wall.
    const podium =
      fill(oval(384, 524, 132, 24), '#b8703f', 0.25) +
      fill('M272 434V504Q272 530 384 530T496 504V434z', linear(['#ff9fc0', '#d9588c'], 0)) +
      line('M272 466Q272 492 384 492T496 466', '#ffe08a', 5) +
      fill(oval(384, 434, 112, 26), linear(['#fff3f7', '#ffd0e0'])) +
      line(oval(384, 434, 112, 26), '#ffe08a', 5);
    const drape = range(4)
      .map((i) => fold(-14 + i * 44))
      .join('');
    return (
      fill(rect(0, 0, 768, 620), linear(['#7a62d0', '#b78ef0', '#f5bfe6'])) +
      blur(
        12,
        [250, 384, 518]
          .map((x, i) =>
            fill(
              poly(
                [
                  [x - 14, 40],
                  [x + 14, 40],
                  [x + 130 - i * 20, 640],
                  [x - 130 + (2 - i) * 20, 640],
                ],
                0,
              ),
              '#ffffff',
              0.2,
            ),
          )
          .join(''),
      ) +
      range(9)
        .map(
          (i) =>
            line(`M${130 + i * 64} 96V${150 + (i % 3) * 46}`, '#ffffff', 2, 0.7) +
            fill(star(130 + i * 64, 164 + (i % 3) * 46, 17), PASTELS[i % 5]),
        )
        .join('') +
      fill(rect(0, 500, 768, 760), linear(['#f6c08a', '#ffdba9', '#f3bd88'])) +
      range(13)
        .map((i) =>
          line(`M${384 + (i - 6) * 70} 500L${384 + (i - 6) * 190} 1252`, '#d98f5a', 2.4, 0.45),
        )
        .join('') +
      fill(oval(384, 700, 300, 120), '#ffffff', 0.28) +
      line(oval(384, 700, 300, 120), '#ffffff', 5, 0.7) +
      podium +
      drape +
      mirrored(384, drape) +
      fill(rect(0, 0, 768, 110), linear(['#c94c86', '#ff8fb8'])) +
      range(9)
        .map((i) =>
          fill(`M${i * 96 - 48} 106h96q-8 46 -48 46t-48 -46z`, linear(['#ffabc9', '#f07aa8'])),
        )
        .join('') +
      fill(rect(0, 102, 768, 9), '#ffe08a') +
      [
        [60, 560],
        [708, 560],
      ]
        .map(([x, y]) => bush(x, y, 62, 42, '#8fd8a2', ['#ffb9d3', '#ffffff']))
        .join('')
    );
  });

/** The florist's table of the flower class, seen in front of an open window. */
const florist = () =>
  picture(768, 1252, () => {
    const luck = dice(41);
    return (
      fill(rect(0, 0, 768, 1252), linear(['#ffe3ea', '#fff3e6'])) +
      fill(
        range(20)
          .map((i) => rect(i * 40 + 6, 0, 14, 900))
          .join(''),
        '#ffffff',
        0.45,
      ) +
      fill(rect(142, 282, 484, 440, 240), '#ffffff') +
      clip(
        rect(160, 300, 448, 404, 222),
        fill(rect(0, 0, 768, 800), linear(['#a5dcff', '#eaf8ff'])) +
          glow(300, 400, 240, '#fff8dc') +
          cloudBank(620, 30, 17, '#cfe6ff') +
          fill(oval(384, 790, 400, 140), '#a5dfb0'),
      ) +
      line('M384 300V704M160 502H608', '#ffffff', 10, 0.8) +
      range(15)
        .map((i) =>
          bloom(
            (['rose', 'daisy', 'sakura', 'hydrangea'] as const)[i % 4],
            ...polar(384, 520, 238, -171 + i * 11.6),
            20,
          ),
        )
        .join('') +
      fill(rect(0, 786, 768, 470), linear(['#ffdcb0', '#f3bd88'])) +
      fill(rect(0, 786, 768, 16), '#fff0d6') +
      fill(oval(384, 800, 210, 42), '#ffffff', 0.75) +
      range(26)
        .map(() =>
          fill(
            petal(luck(768), luck(810, 900), luck(16, 26), luck(6, 9), luck(360), 0.2),
            luck.pick(PASTELS),
            0.9,
          ),
        )
        .join('') +
      range(10)
        .map(() => fill(glint(luck(768), luck(760), luck(6, 13)), '#ffffff'))
        .join('')
    );
  });

export const makeRooms = () => ({
  classroom: classroom(),
  playground: playground(),
  'music-room': musicRoom(),
  florist: florist(),
});
