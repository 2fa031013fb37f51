/** Magnifiers, tickets, stamps and badges of the checks. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import { bloom } from '../../art/kit/icons/flowers.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import type { Part } from '../../art/kit/parts/part.ts';
import {
  clip,
  curve,
  fill,
  glint,
  group,
  heart,
  line,
  linear,
  oval,
  petal,
  picture,
  polar,
  poly,
  puff,
  range,
  rect,
  shine,
  star,
  tube,
  turned,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { keepsake } from '../base/keepsake.ts';
import { placed } from '../base/placed.ts';
import { many } from '../base/repeat.ts';
import { satinCard } from '../base/satinCard.ts';
import { titleArt } from '../base/titleArt.ts';
import { written } from '../base/written.ts';
import { KEEPSAKES } from './keepsakes.ts';
import { pupil } from './pupils.ts';

const MINT = '#4fd2b0';
const HONEY = '#ffbe3f';

const lens = (x: number, y: number, size: number) => placed(THINGS.search(), x, y, size);
/**
 * The drawing is handed over as a function and called only when the ornament is laid out.
 */
const cardWith = (satin: Color, thing: () => string, paper: [Color, Color]) =>
  satinCard(satin, {
    corner: 28,
    paper,
    // The thing is measured back from size, so it keeps its distance from the far corner, while
    // the two petals stay fixed near the origin.
    ornament: (size) =>
      placed(thing(), size - 24, size - 36, 40) +
      fill(petal(16, 22, 20, 6, 0, 0.3) + petal(22, 16, 20, 6, 90, 0.3), deep(satin, 0.1)),
  });

const arrow = () =>
  picture(
    76,
    84,
    () =>
      lifted(4, puff(poly('24,6 52,6 52,36 70,36 38,74 6,36 24,36', 8), '#ff7f9f', { k: 1.4 })) +
      shine(31, 16, 4, 8, 6),
  );

/**
 * Returns path data only, so that slot can stroke it twice. With x and y at 40 and k at 1 it runs
 * from 25, 40 down to 36, 51 and up to 56, 27.
 */
const tick = (x: number, y: number, k: number) =>
  `M${x - 15 * k} ${y}L${x - 4 * k} ${y + 11 * k}L${x + 16 * k} ${y - 13 * k}`;
/**
 * Two separate strokes in one path, each reaching 12 times k from the centre; at k 0.9 that is
 * 10.8 units.
 */
const cross = (x: number, y: number, k: number) =>
  `M${x - 12 * k} ${y - 12 * k}L${x + 12 * k} ${y + 12 * k}M${x + 12 * k} ${y - 12 * k}L${x - 12 * k} ${y + 12 * k}`;
/**
 * Without a colour this is the waiting slot, and sign is ignored. With one, sixteen points 22.5
 * degrees apart make a full turn, and their radii alternate between 33 and 29 for the scalloped
 * edge. The sign is stroked 13 wide in a darker shade and then 7.6 in white, leaving a rim of 2.7.
 */
const slot = (c: Color | undefined, sign = '') =>
  picture(80, 80, () =>
    c
      ? puff(curve(range(16).map((i) => polar(40, 39, i % 2 ? 29 : 33, i * 22.5))), c, { k: 1.2 }) +
        line(sign, deep(c, 0.42), 13) +
        line(sign, '#ffffff', 7.6)
      : line(oval(40, 39, 28), '#e0a94a', 6) +
        fill(oval(40, 39, 28), '#fff8e8') +
        `<path d="${oval(40, 39, 20)}" fill="none" stroke="#f3d29a" stroke-width="4" stroke-dasharray="1 9" stroke-linecap="round"/>`,
  );

/**
 * Both frames and the tilt share the centre 85, 55, and the inner frame lies 8 units inside the
 * outer one on all sides. A change to one rectangle needs the other and the pivot to follow.
 */
const stamp = (words: string, c: Color) =>
  picture(170, 110, () =>
    turned(
      -10,
      85,
      55,
      fill(rect(10, 18, 150, 74, 16), '#ffffff', 0.82) +
        line(rect(10, 18, 150, 74, 16), c, 6) +
        line(rect(18, 26, 134, 58, 10), c, 2.4) +
        written(words, 85, 71, 44, c),
    ),
  );

/** Where one of the prefect's things will be. */
const emptyBadge = () =>
  picture(64, 64, () => line(oval(32, 31, 23), '#9fd6c4', 4) + fill(oval(32, 31, 23), '#f0faf5'));

/** Worn by the checker. */
const armband = () =>
  picture(90, 60, () =>
    lifted(
      2,
      puff(rect(8, 8, 74, 40, 12), MINT) +
        line('M14 16H76M14 40H76', '#fff', 2.4) +
        fill(star(45, 28, 12), '#fff'),
    ),
  );

/** Large words that fall onto the page when the checker's work is judged. */
const rating = (words: string, c: Color, thing: () => string) =>
  picture(440, 250, () => {
    // One layer of the lettering; drop moves it down, so the first layer, at baseline 191 instead
    // of 186, shows as a shadow below the rest.
    const letters = (paint: string, width: number, drop = 0) =>
      written(words, 220, 186 + drop, 82, paint, [width]);
    // The layers must go from the widest outline to the narrowest, 28, 22, 9 and 1, because each
    // one leaves only the rim of the layer below it visible. The thing is painted before them so
    // that the words stay readable where they meet.
    return lifted(
      5,
      turned(
        -5,
        220,
        140,
        placed(thing(), 220, 62, 116) +
          letters(deep(c, 0.4), 28, 5) +
          letters('#fff6ec', 22) +
          letters(deep(c, 0.08), 9) +
          letters('#ffffff', 1),
      ),
    );
  });

/**
 * The ribbon tails begin at y 86, behind the rosette, whose lower edge reaches past y 118 and
 * hides their tops. Its 24 points at 15 degrees close the circle.
 */
const medal = () =>
  picture(150, 176, () =>
    lifted(
      4,
      puff(poly('40,86 72,96 58,166 42,146 20,150', 5), '#ff7f9f') +
        puff(poly('110,86 78,96 92,166 108,146 130,150', 5), '#ff7f9f') +
        puff(curve(range(24).map((i) => polar(75, 66, i % 2 ? 52 : 59, i * 15))), '#ffbf3d', {
          k: 1.5,
        }) +
        puff(oval(75, 66, 39), '#ffe08a') +
        lens(76, 67, 62),
    ),
  );

/** What a child with full pockets says. */
const excuse = (words: string) => picture(280, 84, () => written(words, 140, 54, 32, '#6d3a58'));

/**
 * The first friend laughs and the second keeps the default mood. Their feet, at y 186, are hidden
 * by the sign, which starts at y 164 and is painted after them.
 */
const door = (words: string, c: Color, thing: () => string, friends: [string, string]) =>
  picture(256, 236, () => {
    // One outline serves as border, background and clip, so the three cannot drift apart. The
    // twelve rays are 15 degrees wide and 30 apart, and their length of 200 passes even the
    // corners, so the clip cuts them all.
    const frame = rect(12, 10, 232, 208, 34);
    return (
      lifted(5, line(frame, deep(c, 0.36), 13) + line(frame, '#fff6ec', 8.6)) +
      fill(frame, linear([lit(c, 0.7), lit(c, 0.15)])) +
      clip(
        frame,
        many(12, (i) =>
          fill(
            poly([[128, 110], polar(128, 110, 200, i * 30), polar(128, 110, 200, i * 30 + 15)], 0),
            '#ffffff',
            0.3,
          ),
        ) +
          pupil(friends[0], 72, 186, 0.66, { eyes: 'joy', mouth: 'laugh' }) +
          pupil(friends[1], 184, 186, 0.66),
      ) +
      placed(thing(), 130, 108, 88) +
      puff('M14 164H242V190Q242 218 212 218H44Q14 218 14 190z', c, { edge: 1.6, k: 1.2 }) +
      written(words, 128, 203, 34, '#ffffff', [8, deep(c, 0.42)])
    );
  });

/**
 * Returns bare markup without a picture around it, so that cards, doors and the travel title can
 * place it at their own size. The straps cover 32 to 44 and 84 to 96, which is symmetrical about
 * 64.
 */
const suitcase = () =>
  tube('M44 36V22Q44 14 52 14H76Q84 14 84 22V36', 8, '#d98f5c') +
  puff(rect(10, 34, 108, 78, 16), '#ff9f7f', { k: 1.4 }) +
  [32, 84].map((x) => puff(rect(x, 33, 12, 80, 3), '#ffcf5c', { k: 0.5 })).join('') +
  fill(heart(64, 74, 11), '#fff');

export function makeMarks() {
  // The keys are plain strings so that the numbered prefect entries can be added after the
  // literal.
  const marks: Record<string, Part> = {
    'check-card': cardWith(MINT, THINGS.search, ['#fffffb', '#eefaf4']),
    'travel-card': cardWith(HONEY, suitcase, ['#fffefa', '#fff4dc']),
    'check-title': titleArt('谁在校门口？', '#2fae90', {
      size: 54,
      // Measured from the title's width and height, the lens keeps to the lower right and the
      // daisy to the lower left, however wide the words turn out.
      ornament: (w, h) => lens(w - 40, h - 44, 62) + bloom('daisy', 34, h - 38, 17),
    }),
    'check-title-term': titleArt('开学小检查', '#2fae90', {
      size: 58,
      ornament: (w, h) => lens(w - 42, h - 46, 66) + bloom('daisy', 36, h - 40, 18),
    }),
    'check-title-travel': titleArt('出游检票口', '#f09a1c', {
      size: 58,
      ornament: (w, h) =>
        placed(suitcase(), w - 42, h - 48, 62) + bloom('sunflower', 36, h - 42, 19),
    }),
    'check-magnifier': picture(150, 150, () => lens(75, 75, 144)),
    'check-arrow': arrow(),
    'check-armband': armband(),
    'slot-todo': slot(undefined),
    'slot-right': slot('#3fcfab', tick(40, 40, 1)),
    'slot-wrong': slot('#ff8f9f', cross(40, 39, 0.9)),
    'stamp-pass': stamp('放行', '#1fa888'),
    'stamp-refuse': stamp('退票', '#f0507f'),
    'rating-good': rating('明察秋毫', '#ffb930', THINGS.search),
    'rating-bad': rating('看漏啦', '#a48afa', () => pupilAsleep()),
    'check-medal': medal(),
    'excuse-1': excuse('我只带了我自己'),
    'excuse-2': excuse('书包是空的，真的'),
    'excuse-3': excuse('它刚才动了吗？'),
    'check-door-term': door('开学小检查', MINT, THINGS.search, ['femmaro', 'pobbin']),
    'check-door-travel': door('出游检票口', HONEY, suitcase, ['lintovar', 'ravimo']),
    startTerm: titleArt('检查开始啦', '#ff6f95', {
      size: 88,
      ornament: (w) => bow(w / 2, 14, 16) + fill(glint(30, 30, 12), '#fff'),
    }),
  };
  // The numbers follow the order in which KEEPSAKES declares its entries and start at 1.
  Object.values(KEEPSAKES).forEach((draw, i) => {
    marks[`prefect-${i + 1}`] = keepsake(draw, '#5fc9a8', ['#f6fffb', '#d3f3e6']);
  });
  marks['prefect-place'] = emptyBadge();
  return marks;
}

/**
 * The pupil is drawn with its feet at 0, 0, then scaled and moved, so the feet land at exactly 64,
 * 150. As a const below makeMarks, it exists only once the module has finished loading; calling
 * makeMarks earlier would throw.
 */
const pupilAsleep = () =>
  group(
    'translate(64 150) scale(.56)',
    pupil('dortuvi', 0, 0, 1, { eyes: 'shut', mouth: 'small' }),
  );
