/** What the story shows between its words: above all a button, which gets its colours back hole by hole. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { leaf } from '../../art/kit/icons/flowers.ts';
import {
  curve,
  fill,
  heart,
  line,
  oval,
  petal,
  picture,
  polar,
  poly,
  puff,
  rect,
  shine,
  tube,
  turned,
  type Picture,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { many } from '../base/repeat.ts';

/**
 * Draws the story's small pictures and keeps them in one record by name, built when the module
 * loads. Nearly all pass through thing, which gives them the same square field and lift, and note
 * adds a sheet of paper in between. The button and the nameless flower share one list of colours.
 * The button takes a growing part from its start, so the order of that list decides which colour
 * each stage gains.
 */
const GREY = '#c9c2cf';
const INK = '#8f869c';
/** In the order in which they come back; the last two belong to the flower alone. */
const COLOURS = ['#ff9a4f', '#ff86ad', '#ffcb3d', '#5fa9ff', '#54c98f', '#a884f5', '#4fcfd6'];

const thing = (draw: () => string) => picture(128, 128, () => lifted(3, draw()));

/** The button. Holes that have found their colour shine, the others are empty. */
const button = (found: Color[], holes = 5) => {
  // Holes beyond the end of found have no entry and stay empty, which is how a shorter list shows
  // an earlier stage.
  const hole = (i: number) => {
    // Taking off 90 degrees puts the first hole at the top. Seven holes get a wider ring and a
    // smaller size, because at radius 20 they would stand about 17.4 apart, hardly more than the
    // 16.8 width of the large holes.
    const [x, y] = polar(64, 60, holes === 5 ? 20 : 23, (i * 360) / holes - 90);
    const size = holes === 5 ? 8.4 : 7.4;
    const empty = fill(oval(x, y, size), INK);
    return found[i] ? puff(oval(x, y, size), found[i], { k: 0.5, edge: 1.8 }) : empty;
  };
  // The grey brightens by 0.1 for each colour found, up to 0.4 with four. From five on the button
  // is cream, so the one with seven holes is too.
  const body = found.length < 5 ? lit(GREY, found.length * 0.1) : '#fff3ea';
  return thing(
    () =>
      puff(oval(64, 62, 50), body, { k: 1.4, rim: INK }) +
      line(oval(64, 60, 38), deep(body, 0.12), 3) +
      many(holes, hole) +
      shine(38, 32, 12, 5),
  );
};

/**
 * The drawing is turned together with the sheet, so it is given in upright coordinates. The small
 * triangle covers the cut corner from 88, 14 to 108, 32 as its fold.
 */
const note = (drawing: string) =>
  thing(() =>
    turned(
      -7,
      64,
      62,
      puff(poly('24,18 88,14 108,32 108,104 22,108', 7), '#fffaf0', { rim: '#c9a27a' }) +
        fill(poly('88,14 90,34 108,32', 3), '#f3dfc0') +
        drawing,
    ),
  );

/**
 * One petal for each paint, spread evenly from the top, so seven paints stand about 51 degrees
 * apart. The heart comes last and hides where the petals meet. Width and heart follow length: 40
 * gives 14.4 and 11.2.
 */
const flower = (paints: Color[], x = 64, y = 48, length = 40) =>
  many(paints.length, (i) =>
    puff(petal(x, y, length, length * 0.36, (i * 360) / paints.length - 90, 0.1), paints[i], {
      k: 0.7,
    }),
  ) + puff(oval(x, y, length * 0.28), '#fff0b0', { rim: '#c98a2a', k: 0.6 });

/**
 * The grey button passes an empty list and the green one the first five colours, which fills all
 * its holes.
 */
export const storyPictures: Record<string, Picture> = {
  'icon-button-grey': button([]),
  'icon-button-orange': button(COLOURS.slice(0, 1)),
  'icon-button-pink': button(COLOURS.slice(0, 2)),
  'icon-button-yellow': button(COLOURS.slice(0, 3)),
  'icon-button-blue': button(COLOURS.slice(0, 4)),
  'icon-button-green': button(COLOURS.slice(0, 5)),
  'icon-button-seven': button(COLOURS, 7),
  'icon-note': note(line('M38 42H80M38 58H92M38 74H88M38 90H64', INK, 5)),
  'icon-note-sorry': note(
    line(oval(64, 64, 25), INK, 4.6) +
      line('M50 59l9 -6M78 59l-9 -6M55 79Q64 71 73 79', INK, 4.6) +
      fill('M84 62q8 12 0 15q-8 -3 0 -15', '#8fc8ff'),
  ),
  'icon-thread': thing(
    () =>
      tube('M14 92C30 60 44 110 60 78S70 30 92 44S88 84 72 70S96 18 116 26', 7, GREY) +
      shine(58, 74, 5, 2.4),
  ),
  'icon-snow-flower': thing(
    () =>
      puff(rect(10, 14, 108, 96, 26), '#eef6ff', { rim: '#9fb9dd' }) +
      many(5, (i) => line(petal(64, 56, 25, 10, i * 72 - 90, 0.1), '#8fb0dd', 4.4)) +
      line('M64 80Q60 94 66 102', '#8fb0dd', 4.4),
  ),
  'icon-flower-bud': thing(
    () =>
      tube('M64 120Q58 98 64 78', 6, '#6fc08a') +
      leaf(62, 108, 34, -28) +
      leaf(62, 112, 30, 206) +
      puff(curve('64,14 86,40 84,68 64,84 44,68 42,40'), GREY, { k: 1.1 }) +
      line('M64 22Q52 48 60 80M64 22Q78 48 68 80', deep(GREY, 0.2), 2.6) +
      shine(52, 40, 4, 10, 14),
  ),
  'icon-biscuit': thing(
    () =>
      puff(many(12, (i) => oval(...polar(64, 62, 38, i * 30), 13)) + oval(64, 62, 40), '#f0bd78', {
        k: 1.2,
      }) +
      fill(oval(44, 48, 6) + oval(78, 42, 5) + oval(84, 72, 6) + oval(54, 82, 5), '#a8643c') +
      puff(heart(64, 62, 12), '#ff8fa8', { k: 0.5 }),
  ),
  'flower-nameless': thing(
    () => tube('M64 122Q58 98 64 60', 6, '#6fc08a') + leaf(62, 112, 34, -24) + flower(COLOURS),
  ),
  'icon-door': thing(
    () =>
      puff('M28 114V52a36 36 0 0 1 72 0V114z', '#b98af0', { k: 1.2 }) +
      line('M40 112V54a24 24 0 0 1 48 0V112', lit('#b98af0', 0.5), 3) +
      puff(oval(84, 78, 6), '#ffcf5c', { k: 0.5 }) +
      fill(heart(64, 52, 9), '#fff0f6') +
      puff(rect(18, 108, 92, 12, 6), '#e8c9a8', { k: 0.6 }),
  ),
};
