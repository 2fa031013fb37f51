/** What is written and drawn at school: titles, the blackboard and marks. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { leaf } from '../../art/kit/icons/flowers.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import {
  curve,
  fill,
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
  turned,
} from '../../art/kit/svg.ts';
import { titleArt } from '../base/titleArt.ts';
import { thing, words } from './classes.ts';

/** Chalk on the blackboard, 292 x 180. */
const chalk = (draw: () => string) => picture(292, 180, draw);
/**
 * Each board is drawn afresh on every call. The drawings keep to about the top 118 of the 180
 * units, so the lowest third stays bare board. In class1 the five petals share the base 66,52 and
 * turn by 72 degrees from -90, which puts the first one upright. In class2 the three ducks stand
 * 86 apart around the middle, 146.
 */
const boards = () => ({
  class0: chalk(
    () =>
      words('欢迎光临', 146, 64, 48, '#ffffff') +
      line(heart(62, 100, 13) + star(146, 101, 14) + heart(230, 100, 13), '#ffe9a8', 4),
  ),
  class1: chalk(
    () =>
      range(5)
        .map((i) => line(petal(66, 52, 34, 13, i * 72 - 90, 0), '#ffc4d6', 4))
        .join('') +
      line('M66 66V116M66 104Q86 98 92 84', '#c4f0cf', 4) +
      words('一朵一朵，', 196, 48, 32, '#ffffff') +
      words('慢慢来', 196, 92, 32, '#ffe9a8'),
  ),
  class2: chalk(
    () =>
      words('抓鸭子！', 146, 48, 42, '#ffffff') +
      [60, 146, 232]
        .map((x) =>
          line(oval(x, 98, 24, 15) + oval(x - 16, 79, 10) + `M${x - 26} 79h-9`, '#ffe9a8', 4),
        )
        .join(''),
  ),
  class3: chalk(
    () =>
      line(rect(20, 10, 98, 98, 4) + 'M69 10V108M20 59H118', '#c4f0cf', 3, 0.8) +
      words('花', 69, 90, 80, '#ffffff') +
      words('huā', 206, 52, 36, '#ffe9a8') +
      words('谁会念？', 206, 96, 30, '#ffc4d6'),
  ),
});

/** A red paper flower for what was right, a blot of ink for what was not. */
const right = () =>
  picture(
    72,
    72,
    () =>
      puff(
        range(8)
          .map((i) => oval(...polar(36, 35, 19, i * 45), 12))
          .join(''),
        '#ff5f73',
        { k: 0.9 },
      ) +
      puff(oval(36, 35, 14), '#ffd95a', { k: 0.6 }) +
      line('M29 35L34 41L44 29', '#b04a00', 5),
  );
/**
 * Fourteen points go round 36,35, about 25.7 degrees apart, and alternate between radius 31 and
 * 23. Their number has to be even, or two outer points would meet where the outline closes. Size
 * and middle equal those of the flower above, so one can take the other's place without a shift.
 */
const wrong = () =>
  picture(
    72,
    72,
    () =>
      puff(curve(range(14).map((i) => polar(36, 35, i % 2 ? 23 : 31, (i * 360) / 14))), '#7fa4f0', {
        k: 0.9,
      }) + line('M27 26L45 44M45 26L27 44', '#ffffff', 7),
  );

/** Crowns the dialogs of the school, as flowers do elsewhere. */
const pencils = () =>
  picture(
    220,
    90,
    () =>
      leaf(70, 70, 66, -170) +
      leaf(150, 70, 66, -10) +
      turned(
        -30,
        86,
        56,
        puff(rect(10, 40, 92, 18, 3), '#7fc0ff') +
          fill(
            range(8)
              .map((i) => rect(17 + i * 11, 40, 2, i % 2 ? 6 : 10))
              .join(''),
            '#ffffff',
          ),
      ) +
      thing(THINGS.pencil, 164, 44, 84, 16) +
      puff(curve('110,20 126,12 142,22 144,44 132,66 110,70 88,66 76,44 78,22 94,12'), '#ff6f7f', {
        k: 1.4,
      }) +
      line('M110 20Q110 8 118 3', '#8a5a3a', 5) +
      leaf(112, 14, 26, -20) +
      shine(92, 32, 8, 5),
  );

/** Small marks of the school's cards. */
const pill = (width: number, c: Color, draw: () => string) =>
  picture(
    width,
    42,
    () =>
      line(rect(4, 4, width - 8, 32, 16), deep(c, 0.3), 4) +
      fill(rect(4, 4, width - 8, 32, 16), linear([lit(c, 0.5), c])) +
      draw(),
  );
/**
 * The mark is path data laid over the body of the lock, so it has to fit between x 18 and 44 and y
 * 27 and 46. The bow comes before the body, which hides its two ends at y 28.
 */
const videoLock = (mark: string) =>
  picture(
    62,
    62,
    () =>
      puff(oval(31, 30, 26), '#ffc93c', { rim: '#c26a08' }) +
      line('M23 28V23a8 8 0 0 1 16 0V28', '#a04a00', 4.4) +
      fill(rect(18, 27, 26, 19, 5), '#a04a00') +
      fill(mark, '#ffe9a0'),
  );
/**
 * The mouth is a path in the 64 x 64 picture. A control point above the ends makes it sad: ends at
 * 42 and control at 36 put its middle at 39. For the smile, ends at 37 and control at 49 put it at
 * 43.
 */
const face = (c: Color, mouth: string) =>
  picture(
    64,
    64,
    () =>
      puff(oval(32, 31, 27), c) +
      fill(oval(23, 27, 3.6, 4.6) + oval(41, 27, 3.6, 4.6), '#5a2a48') +
      line(mouth, '#5a2a48', 3.6),
  );

/**
 * A pill stays 4 units clear of its picture's sides, and its writing has to be centred by hand: 46
 * is half of 92. The count plate draws nothing on its pill. A wider mark needs both numbers
 * changed.
 */
const makeMarks = () => ({
  'count-plate': pill(78, '#ffffff', () => ''),
  'mark-sweeping': pill(92, '#b29cf6', () => words('扫地中', 46, 28, 21, '#ffffff')),
  'class-video': videoLock(poly('28,32 37,37 28,42', 1)),
  'class-headline': videoLock(rect(23, 32, 16, 3) + rect(23, 38, 11, 3)),
  'face-low': face('#a9c8ff', 'M24 42Q32 36 40 42'),
  'face-high': face('#ffd95a', 'M22 37Q32 49 42 37'),
  'score-dec': picture(130, 104, () =>
    puff(star(65, 54, 50, 8, 0.82, 8), '#fff0c4', { rim: '#e0a030' }),
  ),
  'drag-tip': picture(
    250,
    40,
    () =>
      line('M14 20H46M22 11L13 20L22 29M236 20H204M228 11L237 20L228 29', '#f5a524', 5) +
      words('拖一拖，打个分', 125, 28, 22, '#a2688a'),
  ),
});

/**
 * All names end up in one flat object, and on a duplicate the later entry silently wins. A mark
 * would therefore replace a board of the same name, and a title written below the marks would
 * replace a mark.
 */
export function makeSigns() {
  return {
    ...boards(),
    text_class1: titleArt('花艺课', '#ff7fa6', { size: 42 }),
    text_class2: titleArt('兴趣课', '#f5a524', { size: 42 }),
    text_class3: titleArt('问答课', '#2fb591', { size: 42 }),
    startClass: titleArt('上课啦', '#f59a1f', { size: 88 }),
    endClass: titleArt('下课啦', '#3f9ae8', { size: 88 }),
    right: right(),
    error: wrong(),
    pencils: pencils(),
    ...makeMarks(),
    'title-reward': titleArt('今天学到了', '#f59a1f', { size: 56 }),
    'title-whisper': titleArt('小声的四张卡', '#a06af0', { size: 48 }),
    'title-song': titleArt('千歌的四张卡', '#ff6f9f', { size: 48 }),
    'title-song-class': titleArt('音乐课', '#ff6f9f', { size: 42 }),
    'title-bouquet': titleArt('老师先扎一束', '#ff6f9f', { size: 46 }),
    'title-encore': titleArt('安可！安可！', '#ff6f9f', { size: 56 }),
  };
}
