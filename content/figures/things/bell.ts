/** The school bell. Its rim swings just above 0, 0. */
import { deep, lit } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import { curve, fill, line, mirrored, oval, puff, rect, shine, star } from '../../art/kit/svg.ts';
import type { FigureSource } from '../source.ts';

const GOLD = '#ffc845';

/** Two arcs that leave the rim to the right. */
const sound = [0, 13]
  .map((r) => line(`M${r} ${-14 - r}Q${14 + r} 0 ${r} ${14 + r}`, r ? '#ffb0c8' : '#ff86ad', 5))
  .join('');

/**
 * Each picture is drawn around its bone, so the bell hangs down from 0, 0. Its rim at 102 lands at
 * -14 once the bone puts it at -116. `rung` is `ring` mirrored, which keeps both sides alike.
 */
const draw = () => ({
  clapper:
    line('M0 0V22', deep(GOLD, 0.45), 7) +
    line('M0 0V22', deep(GOLD, 0.2), 3.6) +
    puff(oval(0, 27, 11), '#ff9dbb', { k: 0.7 }) +
    shine(-4, 23, 3.4, 2),
  bell:
    line(oval(0, 9, 9), deep(GOLD, 0.45), 9) +
    line(oval(0, 9, 9), lit(GOLD, 0.2), 4.6) +
    fill(oval(0, 99, 46, 8), deep(GOLD, 0.5)) +
    puff(
      'M-19 22C-30 30 -33 44 -35 62C-37 78 -44 84 -54 92Q-58 102 -46 102H46Q58 102 54 92C44 84 37 78 35 62C33 44 30 30 19 22Q0 14 -19 22z',
      GOLD,
      { k: 1.5 },
    ) +
    line('M-36 74Q0 84 36 74', lit(GOLD, 0.75), 3.4, 0.9) +
    fill(star(0, 56, 11), lit(GOLD, 0.7)) +
    shine(-21, 46, 4, 13, 12, 0.9) +
    bow(0, 20, 26, '#ff86ad', true),
  ring: sound,
  rung: mirrored(0, sound),
  cap:
    puff(rect(-16, -9, 32, 11, 5), '#ff86ad', { k: 0.6 }) +
    puff(curve('-4,0 4,0 3,6 -3,6'), GOLD, { k: 0.4 }),
});

/**
 * `cap` and `bell` share one point, but the cap is no child of the bell, so it stays still while
 * the bell swings. The bell ends `idle` at r24 as it began, so a repeat joins without a jump.
 * `!ding` stands at .3 and .6 but not at 0, because 0 is the same end of the swing as .6. The left
 * arcs are still out at .6 and fade from 0 to .1, so those two keys must match as well.
 */
export const bell: FigureSource = {
  bones: `
    cap      -      0 -116
    bell     -      0 -116
    clapper  bell   0   84  spring 60 limit 46
    ring     -     74  -42
    rung     -    -74  -42`,
  slots: `
    clapper  clapper
    bell     bell
    cap      cap
    ring     ring
    rung     rung`,
  clips: {
    idle: `0 bell r24 | .3 bell r-24 !ding | .6 bell r24 !ding
      0 ring s0 x-16 | .14 ring s0 x-16 | .26 ring s1 | .5 ring s1.1 x8 | .6 ring s0 x-16
      0 rung s1.1 x-8 | .1 rung s0 x16 | .4 rung s0 x16 | .52 rung s1 | .6 rung s1.1 x-8`,
  },
  draw,
};
