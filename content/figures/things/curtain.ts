/** The tailor's curtain: a hem of cloth, and what he has collected on threads. It hangs from 0, 0. */
import { lit } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import {
  fill,
  heart,
  line,
  oval,
  pearl,
  polar,
  puff,
  range,
  rect,
  shine,
  star,
} from '../../art/kit/svg.ts';
import type { FigureSource } from '../source.ts';

/** None in the middle, where the sign of the shop hangs. */
const THREADS = range(11).filter((i) => i !== 5);
/**
 * Indexed by the thread's own number from 0 to 10. `THREADS` skips 5 without renumbering, so the
 * list needs a place for it too. The lengths mirror each other, longest outside.
 */
const LENGTHS = [128, 92, 62, 86, 54, 70, 54, 86, 62, 92, 128];
const KINDS = ['button', 'spool', 'heart', 'bow', 'star'];
const CLOTH = ['#ff9dba', '#fff3e6'];

/**
 * The stitches are dashed by adding an attribute to the finished tag. `replace` changes just the
 * first match, so this relies on the line being one element that closes itself.
 */
const hem = () =>
  range(13)
    .map((i) => {
      // Thirteen strips of 64 centred on 0: the middles run from -384 to 384, so the cloth spans
      // -416 to 416.
      const x = (i - 6) * 64;
      return puff(`M${x - 32} -30H${x + 32}V22Q${x + 32} 50 ${x} 50T${x - 32} 22z`, CLOTH[i % 2], {
        k: 1.2,
        edge: 1.6,
      });
    })
    .join('') + line('M-410 6H410', '#ffffff', 3, 0.7).replace('/>', ' stroke-dasharray="2 12"/>');

/**
 * Stops 14 short of the joint at its end, which is still inside the thing that hangs there: a
 * button reaches 18 up.
 */
const thread = (i: number) =>
  line(`M0 0V${LENGTHS[i] - 14}`, '#e0a06a', 2.6) + pearl(0, LENGTHS[i] * 0.45, 5);

const draw = () => ({
  hem: hem(),
  ...Object.fromEntries(THREADS.map((i) => [`thread${i}`, thread(i)])),
  button:
    puff(oval(0, 0, 18), '#a9a3b8') +
    line(oval(0, 0, 12.6), '#d9d3e6', 2) +
    fill(
      range(5)
        .map((i) => oval(...polar(0, 0, 5.8, i * 72 - 90), 2.2))
        .join(''),
      '#6a6280',
    ),
  spool:
    puff(rect(-10, -15, 20, 30, 4), '#8fc8ff', { k: 0.7 }) +
    line('M-9 -7H9M-9 0H9M-9 7H9', lit('#8fc8ff', 0.6), 2) +
    puff(`${rect(-14, -19, 28, 7, 3)}${rect(-14, 12, 28, 7, 3)}`, '#e8b878', { k: 0.5 }),
  heart: puff(heart(0, 1, 17), '#ff7f9f') + shine(-8, -7, 4, 2, -40),
  bow: bow(0, 0, 20, '#b9a0ff', true),
  star: puff(star(0, 1, 19, 5, 0.56, 5), '#ffd054') + shine(-6, -5, 4, 2, -40),
});

/** Each thread swings in a rhythm of its own, and its end a little later. */
const swing = (i: number) => {
  // Thread 0 gets 1.3 and 2 degrees, thread 3 gets 1.46 and 2. The half swing stays between 1.3
  // and 1.94, the angle between 2 and 4.
  const [half, far] = [1.3 + ((i * 7) % 5) * 0.16, 2 + (i % 3)];
  return `0 t${i} r${far}, e${i} r${far} | ${half.toFixed(2)} t${i} r-${far}, e${i} r-${far} | ${(half * 2).toFixed(2)}`;
};

/**
 * Threads start at y 34, where the scallops of the hem, 50 deep in their middles, can hide them.
 * They stand 62 apart, from -310 to 310, with the gap at 0. Each end bone `e` is a child of its
 * thread, so its own turn comes on top of the thread's. The kinds repeat every five, so thread 6
 * carries a spool.
 */
export const curtain: FigureSource = {
  bones: `
    hem  -  0  0
    ${THREADS.map((i) => `t${i} - ${(i - 5) * 62} 34\ne${i} t${i} 0 ${LENGTHS[i]} lag .18`).join('\n')}`,
  slots: `
    ${THREADS.map((i) => `t${i} t${i} = thread${i}\ne${i} e${i} = ${KINDS[i % KINDS.length]}`).join('\n')}
    hem  hem`,
  clips: { idle: THREADS.map(swing).join('\n') },
  scale: 1.3,
  draw,
};
