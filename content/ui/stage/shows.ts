/** The two ways to change for a show: behind a curtain, or under all the lights. */
import { deep, lit } from '../../art/kit/color.ts';
import {
  clip,
  dice,
  fill,
  glint,
  line,
  linear,
  oval,
  petal,
  picture,
  polar,
  poly,
  puff,
  radial,
  range,
  rect,
  star,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { many } from '../base/repeat.ts';

/**
 * Draws two scenes on framed cards and returns them by name. card lays down the edge and a
 * gradient, runs the scene it was given, and clips it to the card's rounded outline before adding
 * a white inner line. Scenes may therefore run past the card, and they use the coordinates of the
 * whole picture, where the middle of a card 436 wide is x 226.
 */
const card = (w: number, h: number, edge: string, paint: string[], scene: () => string) =>
  picture(w + 16, h + 20, () => {
    const d = rect(8, 6, w, h, 28);
    return (
      lifted(4, line(d, deep(edge, 0.25), 4) + fill(d, linear(paint))) +
      clip(d, scene()) +
      line(rect(10.4, 8.4, w - 4.8, h - 4.8, 26), '#ffffff', 2.6, 0.9)
    );
  });

const quiet = () =>
  card(436, 212, '#b7a0fb', ['#efe8ff', '#d9ccff'], () => {
    // The folds start at x -14 and run from y -4 to 236, so the clip trims their ends.
    const fold = range(9).map((i) =>
      fill(rect(-14 + i * 24, -4, 13, 240, 6), i % 2 ? '#c3b0fb' : '#cfc0ff', 0.75),
    );
    return (
      fold.join('') +
      fill(oval(114, 212, 96, 22), '#ffffff', 0.6) +
      many(6, (i) => fill(glint(236 + i * 38, 30 + (i % 3) * 60, 6 + (i % 2) * 4), '#ffffff'))
    );
  });

const grand = () =>
  card(436, 330, '#ffbf4f', ['#8f5fd0', '#e58fc8', '#ffd3a8'], () => {
    // All confetti draws from this one source in turn, so an added or moved call shifts the values
    // of later pieces.
    const luck = dice(11);
    const beam = (x: number, lean: number) =>
      fill(
        poly(`${x - 10},-10 ${x + 10},-10 ${x + lean + 56},340 ${x + lean - 56},340`, 4),
        '#fff3c4',
        0.26,
      );
    const confetti = range(34).map(() =>
      fill(
        petal(luck(452), luck(260), luck(9, 16), 4, luck(360)),
        luck.pick(['#ffd766', '#ff9fbd', '#9fe0ff', '#b6f0d8', '#ffffff']),
        0.9,
      ),
    );
    // polar returns a pair, which the template writes as x,y, just what a path expects. With r 34
    // each ray runs from 13.6 to 34.
    const burst = (x: number, y: number, r: number, c: string) =>
      many(12, (i) =>
        line(`M${polar(x, y, r * 0.4, i * 30)}L${polar(x, y, r, i * 30)}`, c, 4, 0.9),
      );
    return (
      beam(60, 90) +
      beam(226, 0) +
      beam(392, -90) +
      burst(392, 74, 34, '#ffe08a') +
      burst(40, 40, 24, '#ffb3d0') +
      confetti.join('') +
      fill(oval(226, 340, 260, 50), radial(['#fff6d8', '#ffd9a0'])) +
      puff(star(412, 232, 15), '#ffd054', { k: 0.6 }) +
      puff(star(36, 262, 11), lit('#ffd054', 0.3), { k: 0.5 })
    );
  });

export const shows = () => ({ 'show-small': quiet(), 'show-grand': grand() });
