/** Pictures that every package may use: all parts and icons of the look, and the marks of the offers. */
import { bow } from '../../art/kit/icons/clothes.ts';
import { makeIcons } from '../../art/kit/icons/index.ts';
import { makeParts } from '../../art/kit/parts.ts';
import { TONE } from '../../art/kit/tokens.ts';
import type { Part } from '../../art/kit/parts/part.ts';
import {
  fill,
  line,
  linear,
  oval,
  picture,
  poly,
  puff,
  rect,
  shine,
  turned,
} from '../../art/kit/svg.ts';
import { makeCinema } from './cinema.ts';
import { fairyPictures } from './fairyPictures.ts';
import { makePupils } from './pupils.ts';
import { warpSheets } from './warpPictures.ts';

const { rays: _rays, dialog, ...parts } = makeParts();
const byDay = Object.entries(parts).filter(([name]) => !name.endsWith('-night'));
/** Flowers belong to the garden, but for those that stand for styles of clothes. */
const icons = Object.entries(makeIcons()).filter(
  ([name]) => !/^(flower-(?!daisy|sunflower)|seed-)/.test(name),
);

/** The yellow tag that says "this costs a video". */
const adTag = (mark: string) =>
  picture(
    52,
    40,
    () =>
      puff(rect(4, 4, 44, 30, 11), '#ffc93c', { rim: '#c26a08' }) +
      fill(rect(8, 7, 36, 10, 6), linear(['#fff6cf', '#ffd766'])) +
      mark +
      shine(12, 10, 4, 1.8),
  );
const film =
  line(rect(14, 11, 24, 17, 4.5), '#a04a00', 3) + fill(poly('23,14 32,19.5 23,25', 1.5), '#a04a00');
/** For a video that was watched already. */
const free = `<text x="26" y="26" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="19" fill="#a04a00">免费</text>`;
const headline = line('M15 13H37M15 19.5H37M15 26H29', '#a04a00', 3.2);

/** A lucky knot with its tassel, hung on dialogs at New Year. */
const knot = () =>
  picture(
    64,
    120,
    () =>
      line('M32 2V26M32 62V76', '#d8262f', 4) +
      puff(poly('32,18 56,44 32,70 8,44', 7), '#f2434b', { rim: '#a3121f' }) +
      line(poly('32,29 46,44 32,59 18,44', 3), '#ffd766', 3.4) +
      bow(32, 76, 11, '#ffcf4a') +
      line('M26 84V114M32 84V117M38 84V114', '#ff6b5e', 4.6),
  );

/** Words as a picture, for titles that code exchanges. */
const title = (words: string, edge: string) =>
  picture(300, 76, () => {
    const letters = (paint: string, width: number) =>
      `<text x="150" y="55" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="48" letter-spacing="3" fill="${paint}" stroke="${paint}" stroke-width="${width}" stroke-linejoin="round">${words}</text>`;
    return letters(edge, 11) + letters('#ffffff', 1);
  });

/** Pressed onto what the player has already. */
const stamp = (words: string) =>
  picture(150, 150, () =>
    turned(
      -16,
      75,
      75,
      line(oval(75, 75, 62), '#f0507f', 6) +
        line(oval(75, 75, 53), '#f0507f', 2.4) +
        fill(rect(6, 50, 138, 50, 12), '#fff4f6') +
        line(rect(6, 50, 138, 50, 12), '#f0507f', 5) +
        `<text x="75" y="88" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="37" fill="#f0507f">${words}</text>`,
    ),
  );

/** Around whatever is chosen, of any size. */
const chosen = (): Part => {
  const ring = rect(9, 8, 82, 82, 28);
  const drawn = picture(100, 100, () => line(ring, '#ffffff', 11) + line(ring, '#ff5f8f', 5.6));
  return { ...drawn, slice: [42, 42, 42, 44] };
};

export const sheets = {
  ui: {
    scale: 1.5,
    pictures: {
      ...Object.fromEntries(byDay),
      'dialog-rose': dialog,
      icon_adv_normal_yellow: adTag(film),
      icon_adv_headline_yellow: adTag(headline),
      icon_adv_free: adTag(free),
      newYearKnot: knot(),
      new_item_got01: title('恭喜获得', TONE.honey.edge),
      new_item_got02: title('新年有礼', TONE.rose.edge),
      'stamp-owned': stamp('已拥有'),
      chosen: chosen(),
      ...fairyPictures,
      ...makeCinema(),
    },
  },
  icons: { scale: 1, pictures: Object.fromEntries(icons) },
  ...warpSheets,
  pupils: { scale: 1.25, pictures: makePupils() },
};
