/** Schoolchildren among other things, and each of them caught with full pockets. */
import { CHILDREN } from '../../figures/people/children.ts';
import { lit } from '../../art/kit/color.ts';
import { clip, fill, line, linear, moved, picture, puff, rect, sized } from '../../art/kit/svg.ts';
import { glow } from '../base/landscape.ts';
import { drawStanding, type Mood } from '../base/person.ts';

export const PUPILS = Object.keys(CHILDREN).map((name) => name.slice(2));

/** The child with its feet at x, y. */
export const pupil = (name: string, x: number, y: number, size: number, mood?: Mood) =>
  moved(x, y, sized(size, 0, 0, drawStanding(CHILDREN[`q_${name}`], mood)));

/** Eyes anywhere but on the checker. */
const caught = (name: string) =>
  picture(300, 300, () => {
    const frame = rect(8, 6, 284, 282, 44);
    return (
      line(frame, '#ffffff', 12) +
      fill(frame, linear(['#fffaf0', lit(CHILDREN[`q_${name}`].outfit[1], 0.55)])) +
      clip(
        frame,
        glow(150, 190, 150, '#ffffff') +
          pupil(name, 140, 408, 1.4, { eyes: 'wide', mouth: 'wobble' }) +
          puff('M246 60Q264 84 257 97Q246 108 235 97Q228 84 246 60z', '#9fdcff', { k: 0.8 }),
      )
    );
  });

export const makeCaught = () =>
  Object.fromEntries(PUPILS.map((name) => [`pupil-check-${name}`, caught(name)]));
