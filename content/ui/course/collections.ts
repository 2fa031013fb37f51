/** Cards that classes give: four of the fairy who whispers, four of the heroine who sings. */
import { THINGS } from '../../art/kit/icons/things.ts';
import { lit, type Color } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import {
  clip,
  fill,
  group,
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
  type Picture,
} from '../../art/kit/svg.ts';
import type { Mood } from '../base/person.ts';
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
  moved(
    88,
    104,
    `<g transform="scale(1.22) rotate(${[-6, 4, -3, 7][i]})">${drawFairy('pink')}</g>`,
  );
const singer = (i: number) => () =>
  drawHeroine(
    'stage',
    WIDTH,
    HEIGHT,
    [84, 92, 86, 90][i],
    [128, 132, 126, 130][i],
    [0.84, 0.92, 0.82, 0.88][i],
    MOODS[i],
  );

const MOODS: Mood[] = [
  { mouth: 'small' },
  { mouth: 'sing' },
  { mouth: 'laugh' },
  { eyes: 'joy', mouth: 'laugh' },
];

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
