/** Pictures of the cloud road, which one walks asleep. Its sign is the moon with a nightcap. */
import { deep, type Color } from '../../art/kit/color.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import { makeParts } from '../../art/kit/parts.ts';
import {
  fill,
  glint,
  line,
  oval,
  picture,
  polar,
  puff,
  rect,
  shine,
  star,
  tube,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { keepsake } from '../base/keepsake.ts';
import { placed } from '../base/placed.ts';
import { many } from '../base/repeat.ts';
import { satinCard } from '../base/satinCard.ts';
import { titleArt } from '../base/titleArt.ts';
import { written } from '../base/written.ts';
import { makeDream } from './dream.ts';
import { makeRoads, PIECES, sheep } from './roads.ts';

/**
 * Draws the pictures for a cloud road walked asleep and gathers them in three groups, each with a
 * scale and a map from name to picture. Small builders compose kit shapes back to front, since a
 * later string covers an earlier one. The road and sky groups come from makeRoads and makeDream,
 * while the first group also takes in PIECES and the kit parts kept here. The pattern is anchored
 * at both ends, so just dialog-night, inset-night and glass-night pass, under their own names. The
 * builders run once, when the module loads.
 */
const NIGHT = Object.entries(makeParts()).filter(([name]) =>
  /^(dialog|inset|glass)-night$/.test(name),
);

const crescent = (x: number, y: number, size: number) => placed(THINGS.moon(), x, y, size);
const card = () =>
  satinCard('#8f7ae8', {
    corner: 28,
    paper: ['#5b4a9c', '#44367c'],
    // The moon has fixed coordinates and stays near the top left, while the glints are measured
    // back from the size passed in. With a size of 100 they land at 78, 68 and 64, 75.
    ornament: (size) =>
      crescent(24, 22, 36) +
      fill(glint(size - 22, size - 32, 9) + glint(size - 36, size - 25, 5), '#fff3c0'),
  });

const title = () =>
  titleArt('梦游云路', '#8f78f0', {
    size: 72,
    // The moon keeps its place at the left, but the sheep and the glints follow the measured width
    // and height, so longer words push them outwards. At 400 by 120 the sheep stands at 354, 66
    // and the glints at 200, 12 and 330, 26.
    ornament: (width, height) =>
      crescent(38, 46, 66) +
      sheep(width - 46, height - 54, 0.86) +
      fill(glint(width / 2, 12, 12) + glint(width - 70, 26, 8), '#fff3c0'),
  });

const roadTitle = (words: string, c: Color) => titleArt(words, c, { size: 38, lean: 2 });

/** Enough sleep for one more walk. */
const lantern = () =>
  picture(56, 62, () =>
    lifted(
      2,
      tube('M28 4V14', 4, '#ffcf5c', 1.4) +
        puff(rect(10, 12, 36, 42, 15), '#ffe79a', { k: 1.2 }) +
        puff(star(28, 33, 11, 5, 0.56, 3), '#ffb930', { k: 0.5, edge: 1.4 }) +
        puff(rect(16, 8, 24, 8, 4), '#a58cf2', { k: 0.4 }),
    ),
  );

/** A hand that slides from side to side. */
const swipe = () =>
  picture(260, 150, () =>
    lifted(
      3,
      [-1, 1]
        .map(
          (side) =>
            line(
              `M${130 + side * 48} 44H${130 + side * 108}M${130 + side * 86} 22L${130 + side * 110} 44L${130 + side * 86} 66`,
              '#a58cf2',
              20,
            ) +
            line(
              `M${130 + side * 48} 44H${130 + side * 108}M${130 + side * 86} 22L${130 + side * 110} 44L${130 + side * 86} 66`,
              '#ffffff',
              12,
            ),
        )
        .join('') +
        puff(
          'M118 116V42a12 12 0 0 1 24 0V76h14a14 14 0 0 1 14 14V112Q168 142 136 142Q112 142 102 122L92 102Q90 90 102 92L118 108z',
          '#ffe6d8',
          { k: 1.3, rim: '#b0688a' },
        ),
    ),
  );

/** What waits at the end: a new friend, or something to wear. */
const band = (words: string, c: Color) =>
  picture(
    180,
    58,
    () =>
      lifted(3, puff(rect(8, 8, 164, 38, 19), c, { k: 1 })) +
      written(words, 90, 35, 24, '#ffffff', [5, deep(c, 0.4)]),
  );

/** Big as a house for a while: the one flower in all colours. */
const giant = () =>
  picture(
    300,
    240,
    () =>
      lifted(
        4,
        many(7, (i) =>
          puff(
            oval(...polar(150, 112, 52, i * 51.4 - 90), 37),
            ['#ff8fa8', '#ffb765', '#ffe06b', '#8fe0a6', '#8fd8ff', '#a9a0ff', '#e69cf0'][i],
            { k: 1.4 },
          ),
        ) + puff(oval(150, 112, 35), '#fffaf0'),
      ) +
      `<g fill="none" stroke="#6a3a58" stroke-width="5" stroke-linecap="round"><path d="M138 106v6M162 106v6M140 122q10 10 20 0"/></g>` +
      shine(112, 60, 12, 6),
  );

/**
 * The names are what users of these pictures look up. The piece names are counted from the order
 * of PIECES, so halfAWing is dream-piece-1 and ticketOfCloud is dream-piece-6, and a piece
 * inserted between them renumbers those after it.
 */
export const sheets = {
  dream: {
    scale: 1.25,
    pictures: {
      ...Object.fromEntries(NIGHT),
      'dream-card': card(),
      'dream-title': title(),
      'dream-lantern': lantern(),
      'dream-swipe': swipe(),
      'dream-giant': giant(),
      'dream-new-role': band('新伙伴碎片', '#ff7fa3'),
      'dream-new-suit': band('新衣服', '#4fd2b0'),
      'road-title-1': roadTitle('软绵绵的路', '#f08fc4'),
      'road-title-2': roadTitle('有颜色的路', '#4fb0f0'),
      'road-title-3': roadTitle('亮晶晶的路', '#8f78f0'),
      ...Object.fromEntries(
        Object.values(PIECES).map((draw, i) => [
          `dream-piece-${i + 1}`,
          keepsake(draw, '#6a57b8', ['#fff6ff', '#e6d9ff']),
        ]),
      ),
    },
  },
  roads: { scale: 1, pictures: makeRoads() },
  dreamSky: { scale: 0.8, pictures: makeDream() },
};
