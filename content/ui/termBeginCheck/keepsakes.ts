/*
 * Draws six small things as SVG markup, one function to each, with later pieces painted over
 * earlier ones. In marks.ts, makeMarks passes each function to keepsake and numbers it by its
 * position here, so blueRibbon becomes prefect-1 and armband prefect-6. Moving an entry therefore
 * changes which drawing a number shows.
 */
import { bow } from '../../art/kit/icons/clothes.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import { fill, line, oval, poly, puff, rect, shine, turned } from '../../art/kit/svg.ts';
import { placed } from '../base/placed.ts';
import { written } from '../base/written.ts';

/** Six things that the prefect has lent to a girl; a player who finds them all finds her. */
export const KEEPSAKES = {
  blueRibbon: () => bow(64, 56, 58, '#5fa8ff', true),
  // The same path is stroked twice, 12 wide in white and then 7 wide in pink, which leaves a white
  // edge of 2.5 on either side.
  bitOfChalk: () =>
    line('M16 106Q44 84 60 102T112 92', '#ffffff', 12) +
    line('M16 106Q44 84 60 102T112 92', '#ffb3cc', 7) +
    turned(
      -38,
      72,
      52,
      puff(rect(36, 36, 76, 32, 12), '#ffb3cc', { k: 1.2 }) + fill(oval(106, 52, 6, 13), '#ffe3ec'),
    ),
  lateBook: () => placed(THINGS.book(), 56, 58, 104) + placed(THINGS.clock(), 92, 90, 62),
  littleMegaphone: () =>
    turned(
      -16,
      64,
      64,
      puff(rect(44, 74, 18, 34, 7), '#ff8fb0') +
        puff(poly('34,50 92,22 92,102 34,76', 10), '#ffcf5c', { k: 1.3 }) +
        puff(oval(92, 62, 13, 41), '#ffe9ae') +
        fill(oval(93, 62, 6, 26), '#f2a62c') +
        puff(rect(16, 48, 22, 30, 9), '#ff8fb0'),
    ) + line('M112 30l9 -9M116 54h11', '#ff8fb0', 6),
  spareRubber: () =>
    turned(
      -20,
      64,
      64,
      puff(rect(14, 38, 100, 52, 16), '#ffffff', { rim: '#b98fb0', k: 1.2 }) +
        puff(rect(44, 36, 72, 56, 12), '#5fc9a8', { k: 1 }) +
        line('M58 50V78M70 50V78', '#ffffff', 5),
    ) + shine(34, 66, 4, 9, -20),
  armband: () =>
    puff(rect(8, 30, 112, 68, 18), '#ff6f7f', { k: 1.3 }) +
    line('M18 42H110M18 86H110', '#ffe08a', 5) +
    written('值日', 64, 76, 36, '#ffffff', [5, '#b8324f']),
};
