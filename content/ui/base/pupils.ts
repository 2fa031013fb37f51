/** The eight pupils, by the names of their figures: whole, as a card, and as a head in a round frame. */
import { CHILDREN } from '../../figures/people/children.ts';
import { lit } from '../../art/kit/color.ts';
import {
  clip,
  fill,
  group,
  linear,
  oval,
  picture,
  range,
  rect,
  type Picture,
} from '../../art/kit/svg.ts';
import { drawStanding, type Mood } from './person.ts';

/** How each looks into the camera. */
const MOODS: Record<string, Mood> = {
  pobbin: { mouth: 'laugh' },
  selbrin: { mouth: 'small' },
  paskurt: {},
  femmaro: { mouth: 'sing' },
  ravimo: { eyes: 'joy', mouth: 'laugh' },
  gondeli: {},
  dortuvi: { eyes: 'shut', mouth: 'small' },
  lintovar: { eyes: 'joy', mouth: 'laugh' },
};

export function makePupils() {
  const pictures: Record<string, Picture> = {};
  for (const [name, mood] of Object.entries(MOODS)) {
    const child = CHILDREN[`q_${name}`];
    const pupil = (x: number, feet: number, scale: number) =>
      group(`translate(${x} ${feet}) scale(${scale})`, drawStanding(child, mood));
    const wall = (width: number, height: number) =>
      fill(
        rect(0, 0, width, height),
        linear([lit(child.hair[1], 0.85), lit(child.outfit[1], 0.5)]),
      ) +
      fill(
        range(5)
          .map((i) => rect(i * 40 + 8, 0, 16, height))
          .join(''),
        '#ffffff',
        0.28,
      );
    pictures[`pupil-${name}`] = picture(
      150,
      264,
      () => fill(oval(75, 251, 46, 11), '#8a5a78', 0.2) + pupil(74, 246, 1),
    );
    pictures[`pupil-card-${name}`] = picture(150, 156, () =>
      clip(rect(0, 0, 150, 156, 20), wall(150, 156) + pupil(72, 214, 0.86)),
    );
    pictures[`pupil-head-${name}`] = picture(110, 110, () =>
      clip(oval(55, 55, 53), wall(110, 110) + pupil(52, 184, 0.76)),
    );
  }
  return pictures;
}
