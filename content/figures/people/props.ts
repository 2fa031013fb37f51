/** Things that children hold, and the little signs that float around their heads. */
import { deep, lit } from '../../art/kit/color.ts';
import {
  curve,
  fill,
  line,
  oval,
  puff,
  radial,
  shine,
  star,
  strand,
  turned,
} from '../../art/kit/svg.ts';

const small = { edge: 1.5, k: 0.5 };

/**
 * The stick is the same line twice, 6.6 wide and then 3.8, which leaves a dark border of 1.4 on
 * either side. The narrow one has to come second.
 */
const broom = () =>
  line('M0 -56V36', '#9a5a3a', 6.6) +
  line('M0 -56V36', '#e0a05f', 3.8) +
  puff(curve('-5,34 5,34 9,44 16,70 0,74 -16,70 -9,44', false, 0.7), '#ffd27a', small) +
  line('M-5 48L-9 68M0 48V70M5 48L9 68', '#d99a3f', 1.8) +
  line('M-8 43H8', '#f0628f', 4.4);

const microphone = () =>
  puff(
    strand(
      [
        [0, -2],
        [0, 22],
      ],
      [3.4, 2.4],
    ),
    '#8f78f0',
    small,
  ) +
  puff(oval(0, -9, 7.4, 8), '#dfe4f4', small) +
  line('M-6 -11H6M-6 -6H6M0 -16V-2', '#a5aecb', 1.3) +
  line('M-5 -1.6H5', '#ffd054', 3);

const wand = () =>
  line('M0 16V-8', '#ff86ad', 3.4) +
  line(oval(0, -15, 6.4), '#e0527f', 4.6) +
  line(oval(0, -15, 6.4), '#ffb0c8', 2.4);

/**
 * The gradient is nearly clear in the middle, 0.2, and full at the rim, so whatever is behind the
 * bubble shows through it.
 */
const bubble = () =>
  fill(
    oval(0, 0, 12),
    radial([
      [0.4, '#ffffff', 0.2],
      [0.8, '#9fdcff', 0.6],
      [1, '#c98fff', 1],
    ]),
  ) +
  line(oval(0, 0, 12), '#a58cf2', 1.5, 0.8) +
  shine(-4.6, -5, 3.6, 2, -40, 1);

/**
 * `tail` continues the path from the top of the stem at 5, -13, so it must be path commands that
 * can follow that point. The stem is drawn deep and 6 wide, then plain and 3 wide. The tilted head
 * comes last and covers the foot of the stem.
 */
const note = (c: string, tail: string) =>
  [deep(c, 0.45), c].map((paint, i) => line(`M5 5V-13${tail}`, paint, i ? 3 : 6)).join('') +
  turned(-18, 0, 6, puff(oval(0, 6, 6.4, 4.8), c, small));

/**
 * `s` is half the size: 6 gives a letter from -6, -6 to 6, 6. The line widths don't grow with it,
 * so a much smaller letter would clog up.
 */
const letterZ = (s: number) => {
  const d = `M${-s} ${-s}H${s}L${-s} ${s}H${s}`;
  return line(d, '#6a5ac0', 7) + line(d, '#e9e4ff', 3.4);
};

/**
 * The keys are the names of the pictures. `chime` is a note whose tail runs on as a beam and a
 * second stem down to 14, 2, where the extra head at 9, 4 meets it.
 */
export const drawProps = (): Record<string, string> => ({
  broom: broom(),
  microphone: microphone(),
  wand: wand(),
  bubble: bubble(),
  note: note('#ff86ad', 'Q14 -9 12 0'),
  chime: note('#8f78f0', 'H14V2') + turned(-18, 9, 4, puff(oval(9, 4, 5.8, 4.4), '#8f78f0', small)),
  zzz: letterZ(6),
  sweat: puff('M0 -11Q9 1 5.6 6.6Q0 12 -5.6 6.6Q-9 1 0 -11z', '#9fdcff', small),
  anger: ['#c4304f', '#ff6f7f']
    .map((c, i) =>
      line('M-3 -10Q-3 -3 -10 -3M3 -10Q3 -3 10 -3M-3 10Q-3 3 -10 3M3 10Q3 3 10 3', c, i ? 3 : 6),
    )
    .join(''),
  twinkle: puff(star(0, 0, 10, 5, 0.55, 3.4), '#ffd054', small),
  dust: puff(curve('-13,4 -9,-5 0,-9 8,-6 13,3 5,7 -6,8'), lit('#e6cfc4', 0.5), small),
});
