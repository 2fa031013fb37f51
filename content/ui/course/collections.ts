/** Cards that classes give: four of the fairy who whispers, four of the heroine who sings. */
import { THINGS } from '../../art/kit/icons/things.ts';
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import {
  clip,
  fill,
  group,
  heart,
  line,
  linear,
  moved,
  oval,
  pearl,
  picture,
  petal,
  puff,
  range,
  rect,
  turned,
  type Picture,
} from '../../art/kit/svg.ts';
import { drawHeroine } from '../main/heroines.ts';
import { drawFairy } from '../natal/fairies.ts';

const [WIDTH, HEIGHT] = [176, 214];

const card = (name: string, c: Color, sign: () => string, draw: () => string) =>
  picture(WIDTH, HEIGHT, () => {
    const frame = rect(5, 5, WIDTH - 10, HEIGHT - 10, 22);
    return (
      puff(frame, c, { k: 1.6 }) +
      clip(rect(15, 15, WIDTH - 30, HEIGHT - 66, 14), draw()) +
      line(rect(15, 15, WIDTH - 30, HEIGHT - 66, 14), '#ffffff', 3.4) +
      `<text x="72" y="${HEIGHT - 20}" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="31" fill="#ffffff" stroke="#ffffff" stroke-width="1.4">${name}</text>` +
      fill(oval(140, HEIGHT - 40, 27), '#ffffff') +
      group(`translate(${140 - 21} ${HEIGHT - 61}) scale(.33)`, sign())
    );
  });

const whisper = (i: number) => () =>
  fill(
    rect(0, 0, WIDTH, HEIGHT),
    linear(
      [
        ['#f4c4e6', '#ffe0f0'],
        ['#d9c4f7', '#fbe3f5'],
        ['#c4d4fa', '#f0e3ff'],
        ['#ffc9d6', '#fff0e0'],
      ][i],
    ),
  ) +
  range(9)
    .map((k) => fill(petal(88, 92, 150, 12, k * 40 + i * 9, 0.1), '#ffffff', 0.35))
    .join('') +
  HIDING[i]();

/** The fairy, around her waist. */
const shy = (x: number, y: number, size: number, turn = 0) =>
  moved(x, y, group(`scale(${size}) rotate(${turn})`, drawFairy('pink')));
const WOOD = '#f0b87a';
const SKIN = '#ffd9c2';

/** With each card she comes a little nearer: from the chalk box to a hand. */
const HIDING = [
  () =>
    puff(rect(34, 58, 108, 90, 12), deep(WOOD, 0.2)) +
    fill(rect(44, 68, 88, 50, 8), '#5a3f73') +
    clip(rect(44, 80, 88, 26, 10), shy(84, 130, 2)) +
    moved(
      88,
      56,
      turned(-9, 0, 0, puff(rect(-60, -14, 120, 20, 9), WOOD) + fill(heart(0, -4, 6), '#ffffff')),
    ) +
    puff(rect(30, 106, 116, 48, 10), WOOD) +
    [44, 62, 80, 98, 116]
      .map((x, k) => puff(rect(x, 122, 14, 22, 5), CHALKS[k], { k: 0.6 }))
      .join(''),
  () =>
    shy(100, 98, 1.4, 8) +
    puff(rect(-10, 20, 104, 128, 10), WOOD) +
    fill(rect(-10, 32, 92, 104, 5), '#4fa08a') +
    line('M30 62q12 -14 24 0t24 0M30 92h36', '#ffffff', 4, 0.8),
  () =>
    puff(rect(30, 112, 116, 44, 16), '#ffd27a') +
    [48, 70, 96, 118, 60, 108]
      .map((x, k) => fill(oval(x, 126 + (k % 3) * 9, 5, 4), '#e8ab4c'))
      .join('') +
    shy(88, 92, 1.06, -4),
  () =>
    [30, 52, 124, 146]
      .map((x, k) =>
        moved(x, 132, turned((k - 1.5) * 9, 0, 0, puff(rect(-10, -34, 20, 60, 10), SKIN))),
      )
      .join('') +
    puff(oval(88, 158, 70, 36), SKIN) +
    shy(88, 88, 1.06, 3) +
    fill(heart(136, 46, 9) + heart(42, 62, 6), '#ff86ad'),
];
const CHALKS = ['#ffffff', '#ffb9cb', '#fff0a8', '#bfe8d2', '#c9dcff'];

const singer = (i: number) => () =>
  drawHeroine(
    'stage',
    WIDTH,
    HEIGHT,
    [84, 92, 86, 90][i],
    [128, 132, 126, 130][i],
    [0.84, 0.92, 0.82, 0.88][i],
    `stage-${i + 1}`,
  );

const WHISPERS: [string, () => string][] = [
  ['听见', THINGS.bell],
  ['看见', THINGS.search],
  ['等待', THINGS.hourglass],
  ['靠近', THINGS.heart],
];
const SONGS: [string, () => string][] = [
  ['开嗓', THINGS.mic],
  ['练习', THINGS.music],
  ['上台', THINGS.star],
  ['谢幕', THINGS.bow],
];

/** The album in which a collection lies; `c` is the colour of its satin. */
const albumFrame = (c: Color) =>
  picture(
    440,
    110,
    () =>
      puff(rect(20, 40, 400, 26, 13), c, { k: 1.2 }) +
      range(19)
        .map((i) => puff(oval(31 + i * 21, 70, 12), lit(c, 0.65), { k: 0.5, edge: 1.6 }))
        .join('') +
      bow(220, 52, 42, c, true) +
      [40, 400].map((x) => pearl(x, 52, 8)).join(''),
  );

export function makeCollections() {
  const pictures: Record<string, Picture> = {
    'album-fairy': albumFrame('#b29cf6'),
    'album-role': albumFrame('#ff8fb0'),
  };
  WHISPERS.forEach(
    ([name, sign], i) =>
      (pictures[`card-whisper-${i + 1}`] = card(name, '#b78ee8', sign, whisper(i))),
  );
  SONGS.forEach(
    ([name, sign], i) => (pictures[`card-song-${i + 1}`] = card(name, '#ff86a8', sign, singer(i))),
  );
  return pictures;
}
