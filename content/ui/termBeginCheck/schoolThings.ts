/** What children carry to school. */
import { CLOTHES } from '../../art/kit/icons/clothes.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import {
  clip,
  curve,
  fill,
  glint,
  heart,
  line,
  mirrored,
  oval,
  petal,
  poly,
  puff,
  rect,
  shine,
  star,
  turned,
} from '../../art/kit/svg.ts';
import { asleep } from '../base/doodles.ts';
import { placed } from '../base/placed.ts';
import { at, many } from '../base/repeat.ts';
import { written } from '../base/written.ts';
import { face, INK, jar, rows, sheet } from './sketch.ts';

/**
 * These entries work like the ones for journeys: functions that return markup around 64, 64, with
 * later pieces on top.
 */
export const SCHOOL_THINGS: Record<string, () => string> = {
  // The face is added outside the turn, so it stays level while the rubber tilts.
  rubber: () =>
    turned(
      -14,
      64,
      64,
      puff(rect(18, 36, 92, 56, 16), '#ff9dba', { k: 1.3 }) +
        puff(rect(18, 36, 34, 56, 14), '#8fc8ff'),
    ) +
    face(78, 60) +
    line('M104 24l8 -9M114 34l11 -4', '#ffb930', 5),
  crisps: () =>
    puff(poly('30,14 98,14 104,114 24,114', 7), '#ffb765', { k: 1.4 }) +
    line('M30 22H98M27 106H101', '#fff6e0', 5) +
    puff(oval(64, 66, 26), '#fff3c8') +
    puff(oval(64, 66, 17, 13), '#ffcf5c', { rim: '#d98414' }) +
    fill([oval(58, 63, 2.4), oval(69, 70, 2.4), oval(68, 60, 2)].join(''), '#d98414'),
  // The ears go on first, and the head then covers their lower halves.
  hamster: () =>
    [38, 90]
      .map((x) => puff(oval(x, 40, 13), '#e8a56c') + fill(oval(x, 41, 7), '#ffc4d4'))
      .join('') +
    puff(curve('64,28 104,44 114,80 96,108 32,108 14,80 24,44'), '#f2bd85', { k: 1.4 }) +
    fill(oval(64, 86, 34, 24), '#fff3e2') +
    asleep(64, 66, 17) +
    puff(oval(64, 74, 5, 3.6), '#ff8fa8', { k: 0.3, edge: 1 }) +
    fill([oval(34, 78, 7, 4.4), oval(94, 78, 7, 4.4)].join(''), '#ff8fa8', 0.6) +
    written('z', 98, 30, 24, '#8f78f0'),
  // Three rows fall at y 36, 50 and 64, the last one shorter, which leaves room for the heart at
  // 88. Paper and marks are both passed to the same turn.
  note: () => sheet(8, rows('#ffb9cb', 3) + puff(heart(64, 88, 13), '#ff6f95', { k: 0.6 })),
  // The remainders scatter the sparkles without chance, so the jar looks the same each time: the
  // first is at 40, 62, the second at 77, 85, the third at 64, 66. Their centres stay within x 40
  // to 89 and y 62 to 103, inside the jar's filling.
  glitter: () =>
    jar(
      '#ffd9ec',
      many(16, (i) =>
        fill(
          glint(40 + ((i * 37) % 50), 62 + ((i * 23) % 42), 6 + (i % 3) * 2),
          ['#ff86ad', '#8f78f0', '#ffb930', '#3fcfab'][i % 4],
        ),
      ),
    ),
  // The coloured strip has square corners, so it is clipped to the card's own rounded shape; the
  // two rectangles must match. The writing is mirrored about x = 64 and reads backwards.
  badge: () =>
    line('M40 8L64 46L88 8', '#6fbcff', 11) +
    puff(rect(18, 40, 92, 68, 13), '#fffdf8', { k: 1.1, rim: '#c9608a' }) +
    clip(rect(18, 40, 92, 68, 13), fill(rect(18, 40, 92, 20), '#6fbcff')) +
    mirrored(64, written('跳跳', 64, 97, 32, INK)),
  // Leaves first, then flowers, then the wrapping, which covers the point at 64, 108 where the
  // leaves meet.
  wildflowers: () =>
    leaf(64, 108, 62, -128) +
    leaf(64, 108, 62, -52) +
    bloom('daisy', 34, 46, 19) +
    bloom('tulip', 64, 32, 20) +
    bloom('hydrangea', 94, 46, 20) +
    bloom('sakura', 48, 64, 17) +
    bloom('sunflower', 80, 64, 18) +
    puff(poly('46,78 82,78 72,120 56,120', 5), '#fff6ee', { rim: '#d98fa6' }) +
    line('M50 94H78', '#ff86ad', 6),
  // The arms cross at 64, 66, where the body, painted after them, hides the crossing.
  drone: () =>
    line('M28 48L100 84M100 48L28 84', '#8b9ad8', 9) +
    at(
      '28,44 100,44 28,82 100,82',
      (x, y) =>
        fill(oval(x, y, 22, 7), '#bfe0ff', 0.9) + puff(oval(x, y, 6), '#ffcf5c', { k: 0.4 }),
    ) +
    puff(rect(42, 44, 44, 42, 18), '#ff8fae', { k: 1 }) +
    face(64, 62, 8),
  // The stripes move right by 2.4 at their left end and 2 at their right for every 14 down, which
  // follows the slanting sides of the hanging end.
  scarf: () =>
    puff('M16 34Q64 4 112 34Q116 58 64 64Q14 58 16 34z', '#ff8f7a', { k: 1.2 }) +
    puff(poly('66,50 98,44 108,112 78,118', 7), '#ffa890') +
    many(3, (i) =>
      line(`M${73 + i * 2.4} ${70 + i * 14}L${101 + i * 2} ${66 + i * 14}`, '#fff3e2', 6),
    ) +
    line('M34 38Q64 54 94 38', '#fff3e2', 6),
  // The last of the four rows stops at x 70, so the tick, which begins at 74, has clear paper.
  menu: () => sheet(-6, rows('#b9c8ec', 4) + line('M74 78L82 88L98 66', '#f0507f', 6)),
  slime: () =>
    puff(
      'M14 104Q12 78 34 74Q30 34 64 28Q98 34 94 74Q116 78 114 104Q96 118 80 106Q64 122 46 106Q28 118 14 104z',
      '#8fe08a',
      { k: 1.6 },
    ) +
    face(64, 64, 14) +
    shine(46, 46, 10, 5),
  // The three colours meet at x 50 and 78 and overrun the bottle's inside; the clip trims them to
  // one rounded block.
  ink: () =>
    puff(rect(50, 12, 28, 22, 6), '#d99a63') +
    puff(poly('40,34 88,34 106,66 100,114 28,114 22,66', 14), '#cfe4ff', { k: 1.2 }) +
    clip(
      rect(28, 60, 72, 50, 12),
      fill(rect(20, 60, 30, 60), '#a58cf2') +
        fill(rect(50, 60, 28, 60), '#ff86ad') +
        fill(rect(78, 60, 34, 60), '#3fcfab'),
    ) +
    line('M40 52V80', '#fff', 6, 0.85),
  // The two covers mirror each other about x = 64, with 14 against 114, but are written out
  // separately because their colours and panels differ.
  comic: () =>
    puff(poly('14,26 62,34 62,110 14,100', 6), '#ffcf5c') +
    puff(poly('114,26 62,34 62,110 114,100', 6), '#ff9dba') +
    fill(poly('22,38 54,43 54,68 22,62', 3), '#fff') +
    fill(poly('22,70 54,76 54,100 22,93', 3), '#bfe6ff') +
    fill(poly('106,38 70,43 70,100 106,93', 3), '#fff8e8') +
    puff(star(88, 68, 15, 8, 0.6, 2), '#ff6f7f', { k: 0.4, edge: 1.6 }),
  card: () =>
    puff(rect(18, 22, 92, 84, 9), '#ffd9e4', { k: 1.1, rim: '#d95f8a' }) +
    line('M64 24V104', '#e88ba9', 3) +
    bloom('rose', 88, 54, 17) +
    leaf(88, 84, 22, -60) +
    leaf(88, 84, 22, -120) +
    line('M30 46H52M30 60H50M30 74H46', '#e88ba9', 4),
  raincoat: () =>
    placed(CLOTHES.coat('#cfe9ff', '#8fc8ff'), 64, 64, 118) +
    at('24,20 104,30 18,70', (x, y) => fill(glint(x, y, 11), '#8fc8ff')),
  // The tail is painted before the body so that its root is hidden.
  bird: () =>
    puff(petal(92, 70, 34, 12, 20, 0.3), '#5fb0f0') +
    puff(oval(62, 66, 40, 36), '#8fd0ff', { k: 1.4 }) +
    fill(oval(58, 82, 24, 17), '#fff8ee') +
    puff(poly('22,64 6,72 24,78', 3), '#ffb930', { k: 0.4 }) +
    asleep(44, 62, 9) +
    turned(
      -24,
      74,
      50,
      puff(rect(58, 42, 34, 15, 7), '#ffe0c4', { k: 0.5 }) + fill(heart(75, 49, 4.4), '#ff6f95'),
    ),
};
