/** Pictures of the games that one plays with the fairy. Their sign is the shooting star. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import {
  fill,
  glint,
  line,
  linear,
  oval,
  picture,
  puff,
  radial,
  rect,
  shadow,
  shine,
  star,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { at, many } from '../base/repeat.ts';
import { satinCard } from '../base/satinCard.ts';
import { titleArt } from '../base/titleArt.ts';
import { written } from '../base/written.ts';
import { makeGrids, makeShapes } from './shapes.ts';
import { makeVignettes, petalBall } from './vignettes.ts';

/**
 * Rounding, gloss and the strength k grow with r, so a star of 6 and one of 24 keep the same look:
 * r 18 gives k 0.9 and r 6 gives 0.3. Only the edge stays at 1.8.
 */
const goldStar = (x: number, y: number, r: number) =>
  puff(star(x, y, r, 5, 0.56, r * 0.3), '#ffd054', { k: r / 20, edge: 1.8 }) +
  shine(x - r * 0.3, y - r * 0.34, r * 0.22, r * 0.1);

const card = () =>
  satinCard('#a992f6', {
    corner: 30,
    // A large star with a small one beside it at the upper left is balanced by a middling one at
    // the lower right, which is placed from the size so that it follows the corner.
    ornament: (size) =>
      goldStar(22, 21, 14) + goldStar(size - 21, size - 32, 11) + goldStar(38, 13, 6),
  });

/** Rides at the end of a bar. */
const comet = () =>
  picture(
    64,
    56,
    () =>
      many(3, (i) =>
        line(
          `M${10 + i * 4} ${18 + i * 10}H${36 + i * 2}`,
          ['#ffd9f0', '#fff3c0', '#cfe6ff'][i],
          4.6,
        ),
      ) + shadow(0, 2, 2, '#8a4a10', 0.35, goldStar(42, 27, 18)),
  );

/** A number that jumps in before the game begins. */
const count = (digit: string, c: Color) =>
  picture(230, 230, () => {
    // Draws the digit once per call. The dark one with the wide edge has to come first, for it
    // would cover the white one; what remains of it is the rim that sets the digit off from the
    // star.
    const words = (paint: string, width: number) => written(digit, 115, 166, 142, paint, [width]);
    return (
      lifted(5, puff(star(115, 112, 98, 9, 0.8, 16), c, { k: 3 })) +
      fill(star(115, 112, 76, 9, 0.8, 12), '#ffffff', 0.28) +
      words(deep(c, 0.42), 20) +
      words('#ffffff', 3)
    );
  });

/**
 * Radius 22 about (28,27) leaves at least 5 free on each side for the edge.
 */
const smallBall = () => picture(56, 56, () => petalBall(28, 27, 22, '#ff86ad'));

/**
 * The keys become part of the picture names with their capitals kept, as in 'paint-Yellow', so
 * renaming one here renames its picture.
 */
const PAINTS: Record<string, Color> = {
  Yellow: '#ffa351',
  Green: '#18e87a',
  Blue: '#3cd3ff',
  Red: '#ff4848',
  Pink: '#ff46b7',
  Purple: '#bb44ff',
  Gold: '#ffea36',
};

/** A pot of paint, seen from above. */
const paint = (c: Color) =>
  picture(
    76,
    80,
    () =>
      lifted(3, puff(oval(38, 39, 32), '#fff3f6', { rim: '#d98fb0' })) +
      puff(oval(38, 38, 24), c, { k: 1.1, edge: 1.6 }) +
      fill(oval(38, 44, 15, 11), lit(c, 0.3), 0.7) +
      shine(28, 28, 8, 4),
  );
/**
 * Made to lie centre on centre over a pot. The pot's picture is 16 narrower and 12 lower, which
 * puts its middle (38,39) at (46,45), the middle of this ring. The white stroke begins at radius
 * 35, so the pot of 32 stays clear of it.
 */
const paintChosen = () =>
  picture(
    92,
    92,
    () =>
      line(oval(46, 45, 39), '#ffffff', 8) +
      line(oval(46, 45, 39), '#ff5f8f', 4.6) +
      goldStar(76, 74, 13),
  );

/** The board that listens to a finger: soft glass in a ring of light, with stars at its corners. */
const slate = () =>
  picture(560, 404, () => {
    // The rim is stroked before the glass is filled, so the glass lies over its inner half. The
    // dotted line runs 20 inside this outline on all four sides.
    const board = rect(14, 12, 532, 376, 44);
    return (
      lifted(6, line(board, '#7d63d6', 11) + line(board, '#e8dcff', 6.4)) +
      fill(
        board,
        linear([
          [0, '#fffaff', 0.94],
          [1, '#f1e6ff', 0.94],
        ]),
      ) +
      `<path d="${rect(34, 32, 492, 336, 30)}" fill="none" stroke="#cdb8f5" stroke-width="3" stroke-dasharray="2 12" stroke-linecap="round"/>` +
      at('40,38,17 520,38,13 42,362,13 520,360,17', (x, y, r) => goldStar(x, y, r))
    );
  });
/** Flickers around the board while one draws. */
const slateGlow = () =>
  picture(620, 464, () => {
    // The same board as in slate, moved by 30 both ways in a picture 60 larger both ways, so the
    // two outlines meet when the pictures are centred on each other. Steps of 2.4 radians, about
    // 137.5 degrees, scatter the glints round the ellipse instead of setting them in order, and
    // their sizes run 7, 11, 15, 19.
    const board = rect(44, 42, 532, 376, 44);
    return (
      shadow(0, 0, 14, '#fff0a8', 1, line(board, '#fff6c9', 9, 0.9)) +
      many(22, (i) =>
        fill(
          glint(310 + Math.cos(i * 2.4) * 270, 230 + Math.sin(i * 2.4) * 190, 7 + (i % 4) * 4),
          '#ffffff',
          0.95,
        ),
      )
    );
  });

/** Think bubbles lead from a head to the cloud with the words. */
const thought = () => {
  // Both bubbles share this rim colour; they shrink from 15 to 9 towards the lower right.
  const bubble = { rim: '#e7a0b8' };
  return picture(
    70,
    64,
    () =>
      puff(oval(20, 18, 15, 13), '#fffaf7', bubble) + puff(oval(47, 42, 9, 8), '#fffaf7', bubble),
  );
};

/** The light in which a choice of clothes lies. */
const choice = () =>
  satinCard('#ff9dba', {
    corner: 32,
    paper: ['#ffffff', '#ffe9ef'],
    // Two equal stars at the lower corners leave the upper part of the card plain.
    ornament: (size) => goldStar(22, size - 34, 9) + goldStar(size - 22, size - 34, 9),
  });

/** Stars of the sky that wait for a line through them. */
const skyStar = () =>
  picture(
    90,
    90,
    () =>
      fill(
        oval(45, 45, 44),
        radial([
          [0, '#fff6c0', 0.95],
          [0.5, '#ffe08a', 0.4],
          [1, '#ffe08a', 0],
        ]),
      ) + goldStar(45, 45, 24),
  );

/**
 * Within a spread set a repeated name would silently replace the earlier picture, so names must
 * differ between helpers and literals. 'play-title-magic' goes with 'play-magic' from
 * makeVignettes, and likewise for the other three games. The grids have a sheet of their own at
 * scale 1, apart from the shapes at 0.8; both run over SHAPES, so 'shape-heart' comes with
 * 'shape-heart-grid'.
 */
export const sheets = {
  interaction: {
    scale: 1.5,
    pictures: {
      'play-card': card(),
      'play-comet': comet(),
      'play-choice': choice(),
      'play-flower-ball': smallBall(),
      'play-star': skyStar(),
      'play-thought': thought(),
      'paint-chosen': paintChosen(),
      ...Object.fromEntries(Object.entries(PAINTS).map(([name, c]) => [`paint-${name}`, paint(c)])),
    },
  },
  interactionScenes: {
    scale: 1.1,
    pictures: {
      ...makeVignettes(),
      'play-title-magic': titleArt('练魔法', '#9a78f0', { size: 50 }),
      'play-title-purify': titleArt('净化', '#3fc7a2', { size: 50 }),
      'play-title-date': titleArt('出游', '#ff6f95', { size: 50 }),
      'play-title-ball': titleArt('垫花球', '#4fa8f0', { size: 50 }),
      'count-3': count('3', '#7fb6ff'),
      'count-2': count('2', '#ffb930'),
      'count-1': count('1', '#ff6f95'),
    },
  },
  tracingGrids: { scale: 1, pictures: makeGrids() },
  tracing: {
    scale: 0.8,
    pictures: { 'play-slate': slate(), 'play-slate-glow': slateGlow(), ...makeShapes() },
  },
};
