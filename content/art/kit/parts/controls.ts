/** What one sets: bars, boxes, switches, a line to write in. */
import { deep, lit, type Color } from '../color.ts';
import { clip, fill, heart, line, linear, oval, picture, rect } from '../svg.ts';
import { RADIUS, TONE } from '../tokens.ts';
import { type Part, sliced, lift } from './part.ts';

/**
 * The groove in which a barFill lies. Top and bottom borders take up the whole height of 28, so it
 * is meant to grow in width and leaves 28 of its 60 pixels for that.
 */
export const track = (): Part => {
  const d = rect(2, 2, 56, 24, 12);
  // The dark line is 34 high, so its lower side falls outside the clip and the shade stays off the
  // bottom, as in a hollow.
  return sliced(
    picture(
      60,
      28,
      () =>
        fill(d, linear(['#c69bd6', '#e3c4ea'])) +
        clip(d, line(rect(0, 0, 60, 34, 14), '#7a3f9a', 5, 0.26)) +
        line(rect(1.2, 1.2, 57.6, 25.6, 12.8), '#ffffff', 2.4),
    ),
    16,
    14,
    16,
    14,
  );
};

/**
 * Its borders of 9 hold the round ends, which stop at 1 + 8. They need 18 pixels together, so a
 * bar filled less than that has no room for both ends.
 */
export const barFill = (c: Color): Part => {
  const d = rect(1, 1, 38, 16, 8);
  return sliced(
    picture(
      40,
      18,
      () =>
        fill(d, linear([lit(c, 0.4), c, deep(c, 0.08)])) +
        fill(rect(6, 3.2, 28, 4.6, 2.3), '#fff', 0.6),
    ),
    9,
    9,
    9,
    9,
  );
};

export const box = (on: boolean): Part =>
  picture(48, 48, () => {
    const d = rect(6, 5, 36, 36, RADIUS.s),
      c = on ? TONE.mint.base : '#fff6f5';
    // The tick is drawn twice, 9 wide in green and 5.4 in white, which leaves an outline of 1.8.
    return (
      lift('low', line(d, on ? TONE.mint.edge : '#e59ab2', 4) + fill(d, linear([lit(c, 0.3), c]))) +
      line(rect(8.4, 7.4, 31.2, 31.2, RADIUS.s - 2.4), '#fff', 2, 0.8) +
      (on
        ? line('M15 24L22 31L34 16', TONE.mint.edge, 9) + line('M15 24L22 31L34 16', '#fff', 5.4)
        : '')
    );
  });

export const flip = (on: boolean): Part =>
  picture(88, 48, () => {
    // The knob is part of the picture. Its centre is 18 from either end of the groove: 5 + 18 = 23
    // and 83 - 18 = 65.
    const d = rect(5, 6, 78, 34, 17),
      c = on ? '#ff86a8' : '#dccbd8',
      x = on ? 65 : 23;
    return (
      line(d, on ? TONE.rose.edge : '#a68da6', 3.6) +
      fill(d, linear([deep(c, 0.08), lit(c, 0.2)])) +
      line(rect(7, 8, 74, 30, 15), '#fff', 1.8, 0.6) +
      lift(
        'low',
        line(oval(x, 22, 16), on ? TONE.rose.edge : '#a68da6', 3) +
          fill(oval(x, 22, 16), linear(['#ffffff', '#ffeef0'])),
      ) +
      fill(heart(x, 22.5, 7), on ? '#ff86a8' : '#dccbd8')
    );
  });

export const input = (): Part => {
  const d = rect(4, 4, 72, 52, RADIUS.l);
  return sliced(
    picture(
      80,
      60,
      () =>
        line(d, '#eda6bb', 3.2) +
        fill(d, '#ffffff') +
        clip(d, line(rect(2, 2, 76, 62, 26), '#ffc6d5', 6, 0.6)),
    ),
    30,
    28,
    30,
    28,
  );
};
