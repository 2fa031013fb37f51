/** Where flowers get their magic, and the plots of the garden. */
import { plot } from '../../art/kit/scenes/garden.ts';
import {
  blur,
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
  shine,
} from '../../art/kit/svg.ts';
import { bush, glow, meadow } from '../base/landscape.ts';
import { titleArt } from '../base/titleArt.ts';

/**
 * The first colour makes the outermost ring: radii fall from 318 in steps of 12, and the strokes
 * are 12 wide, so the bands touch without a gap. The scattered petals pick with i % 7, so that 7
 * has to follow the length of this list.
 */
const RAINBOW = ['#ff8f9f', '#ffb36b', '#ffe07a', '#9fe0a0', '#8fd0ff', '#a9a4ff', '#e0a4f0'];

/** A clearing at sunrise under a ring of seven colours; the fairy who is shown stands in the light. */
const clearing = () =>
  picture(768, 1252, () => {
    // One roller serves forty petals and then twenty glints. A petal takes five throws, in the
    // order x, y, length, width and angle, so a throw added in between would change which number
    // each later value gets.
    const luck = dice(17);
    return (
      fill(rect(0, 0, 768, 1252), linear(['#5fbfb0', '#a5e0c4', '#fff0c4', '#d8efb0'])) +
      range(20)
        .map((i) => fill(petal(384, 520, 900, 54, i * 18, 0.1), '#ffffff', 0.13))
        .join('') +
      glow(384, 520, 430, '#fffbe0') +
      blur(
        2,
        RAINBOW.map((paint, i) => line(oval(384, 520, 318 - i * 12), paint, 12, 0.5)).join(''),
      ) +
      bush(20, 960, 130, 90, '#6fc9a0', ['#ffffff', '#ffb9d3']) +
      bush(750, 950, 130, 94, '#6fc9a0', ['#ffe08a', '#ffffff']) +
      fill(oval(384, 1330, 720, 340), linear(['#b9ecae', '#86d29a'])) +
      meadow(1010, 1240, '#7cc890', 6, 100) +
      range(40)
        .map((i) =>
          fill(
            petal(luck(768), luck(1100), luck(12, 28), luck(5, 9), luck(360), 0.2),
            RAINBOW[i % 7],
            0.9,
          ),
        )
        .join('') +
      range(20)
        .map(() => fill(glint(luck(768), luck(900), luck(5, 15)), '#ffffff', 0.95))
        .join('')
    );
  });

/** The stage on which the dressed heroine turns, in a soft green light. */
const partStage = () =>
  picture(
    300,
    472,
    () =>
      fill(rect(0, 0, 300, 472, 24), linear(['#d9f7ea', '#fff6dc'])) +
      clip(
        rect(0, 0, 300, 472, 24),
        range(18)
          .map((i) => fill(petal(150, 210, 330, 22, i * 20, 0.1), '#ffffff', 0.4))
          .join(''),
      ) +
      fill(oval(150, 420, 120, 30), linear(['#ffffff', '#c4efd9'])) +
      line(oval(150, 420, 120, 30), '#9fe0c4', 3) +
      line(rect(3, 3, 294, 466, 22), '#ffffff', 5),
  );

/** The light that runs from tile to tile. */
const lit = () =>
  picture(126, 128, () => {
    // The outline is stroked twice, 12 wide in white and then 7 in amber, which leaves 2.5 of
    // white on either side. The wider stroke reaches 6 beyond the tile, to x 3 on the left and 123
    // on the right, and so still fits the 126 of the picture.
    const tile = rect(9, 8, 108, 108, 25);
    return (
      fill(tile, '#fff3b0', 0.35) +
      line(tile, '#ffffff', 12) +
      line(tile, '#ffb930', 7) +
      fill(glint(14, 14, 15) + glint(112, 110, 15), '#ffffff')
    );
  });

/** A rosette for a number. */
const medal = () =>
  picture(
    130,
    140,
    () =>
      tails() +
      puff(
        range(14)
          .map((i) => oval(...polar(65, 62, 46, (i * 360) / 14), 12))
          .join(''),
        '#ff86a8',
      ) +
      puff(oval(65, 62, 43), '#ffe08a', { k: 1.4 }),
  );
/**
 * The two ribbons mirror each other about x 65, the middle of the rosette: 42 pairs with 88, and
 * 30 with 100. They are drawn first, so the rosette hides their upper ends. medal may name them
 * before this line because it runs only when makeGardenParts is called.
 */
const tails = () =>
  puff(poly('42,92 64,96 56,134 44,124 30,130', 3), '#ff6f98') +
  puff(poly('88,92 66,96 74,134 86,124 100,130', 3), '#ff6f98');

/**
 * As drawn it points right, with its tip at (82,40), even though its key is 'arrow-up'. Both
 * halves mirror about y 40, so a corner that moves needs its partner moved too.
 */
const arrow = () =>
  picture(
    90,
    80,
    () =>
      puff(poly('10,26 44,26 44,8 82,40 44,72 44,54 10,54', 7), '#ffc23d') + shine(28, 33, 9, 3, 0),
  );

/** Light under something precious. */
const halo = () =>
  picture(320, 90, () =>
    fill(
      oval(160, 45, 158, 43),
      radial([
        [0, '#fffbe0', 0.95],
        [0.6, '#ffe9a0', 0.5],
        [1, '#ffe9a0', 0],
      ]),
    ),
  );

/**
 * Being a function, it draws nothing while the module loads, and a second call builds the scene
 * again.
 */
export const makeScenes = () => ({ clearing: clearing() });

/**
 * Plots and title come ready from shared helpers, the rest from the functions above. The keys do
 * not follow the function names: 'light-floor' is halo().
 */
export const makeGardenParts = () => ({
  'plot-ready': plot('ready'),
  'plot-locked': plot('locked'),
  'light-floor': halo(),
  'part-stage': partStage(),
  'part-lit': lit(),
  medal: medal(),
  'arrow-up': arrow(),
  'title-grown': titleArt('花儿长大啦', '#2fb591', { size: 52 }),
});
