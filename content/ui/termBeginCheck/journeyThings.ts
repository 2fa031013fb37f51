/** What children take on a journey. */
import { deep } from '../../art/kit/color.ts';
import { CLOTHES } from '../../art/kit/icons/clothes.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import {
  clip,
  curve,
  fill,
  heart,
  line,
  linear,
  oval,
  poly,
  puff,
  rect,
  shine,
  star,
  tube,
  turned,
} from '../../art/kit/svg.ts';
import { asleep, bubble } from '../base/doodles.ts';
import { placed } from '../base/placed.ts';
import { at, many } from '../base/repeat.ts';
import { both, face, INK, jar, sheet } from './sketch.ts';

/**
 * Each entry returns SVG markup as a plain string, laid out around the centre 64, 64. Pieces
 * joined later are painted over earlier ones, so the order inside an entry decides what covers
 * what. The key type accepts any string, so the compiler does not catch a misspelled name at a
 * lookup.
 */
export const JOURNEY_THINGS: Record<string, () => string> = {
  // The stripes start at x 22, 43, 64, 85 and 106, and their control points spread wider, from 12
  // to 116, so the middle one is straight and the outer ones bulge with the rind. They run from y
  // 8 to 124, past the melon, and the clip trims them; it repeats the body's oval, so both must
  // change together.
  melon: () =>
    puff(oval(64, 66, 52, 48), '#4fbf7f', { k: 1.5 }) +
    clip(
      oval(64, 66, 52, 48),
      many(5, (i) => line(`M${22 + i * 21} 8Q${12 + i * 26} 66 ${22 + i * 21} 124`, '#2f9a63', 8)),
    ) +
    line('M64 18Q66 8 76 6', '#2f9a63', 6) +
    face(64, 66, 16),
  // The upright clock comes last because it overlaps the two tilted ones.
  clock: () =>
    placed(THINGS.clock(), 40, 48, 66, -12) +
    placed(THINGS.clock(), 90, 46, 62, 12) +
    placed(THINGS.clock(), 64, 88, 74),
  // In the wave, T mirrors the control point 50, 62 to 78, 86, which gives one crest and then one
  // trough.
  sketchbook: () =>
    sheet(
      -5,
      fill(rect(36, 30, 56, 60, 4), linear(['#cfeaff', '#8fd0ff'])) +
        fill('M36 74Q50 62 64 74T92 74V90H36z', '#5fb0f0') +
        fill(oval(78, 44, 8), '#ffcf5c'),
    ) + placed(THINGS.pencil(), 98, 92, 54),
  riceball: () =>
    puff(curve('64,16 82,34 108,82 98,108 30,108 20,82 46,34'), '#fffdf6', {
      k: 1.3,
      rim: '#b9a2a8',
    }) +
    puff(rect(44, 74, 40, 36, 5), '#4f6a5c', { k: 0.7 }) +
    face(64, 54, 13),
  duck: () =>
    puff(oval(64, 88, 54, 26), '#ffd95c', { k: 1.3 }) +
    fill(oval(64, 84, 28, 10), '#f0a93a', 0.7) +
    puff(oval(44, 46, 27, 26), '#ffe07a', { k: 1.2 }) +
    puff(curve('20,48 4,50 6,60 24,60'), '#ff9a4f', { k: 0.6 }) +
    fill(oval(40, 42, 3.8, 4.8), INK) +
    shine(34, 30, 8, 4),
  // Only the left tube is drawn, and both mirrors it about x = 64. The bridge spans 52 to 76,
  // centred on that axis, and goes on last to join the halves.
  binoculars: () =>
    both(
      puff(poly('22,28 48,28 56,98 12,98', 9), '#a58cf2', { k: 1.2 }) +
        puff(oval(34, 98, 23, 13), '#d3bcff') +
        fill(oval(34, 98, 15, 8), linear(['#ffffff', '#8fd0ff'])) +
        puff(rect(22, 16, 26, 16, 6), '#8f78f0'),
    ) + puff(rect(52, 42, 24, 18, 6), '#ffcf5c'),
  // The rows mix numbers and a colour, so TypeScript widens every item to string or number; the
  // plus signs and String narrow them again.
  stones: () =>
    puff(poly('34,36 94,36 110,112 18,112', 17), '#e8b98a', { k: 1.4 }) +
    [
      [44, 36, 15, '#b9c8ec'],
      [68, 28, 17, '#d9cfe6'],
      [90, 38, 13, '#c4dccf'],
    ]
      .map(([x, y, r, c]) => puff(oval(+x, +y, +r, +r * 0.82), String(c)) + asleep(+x, +y, 5))
      .join('') +
    line('M28 58H100', '#c98a4a', 6) +
    puff(heart(64, 86, 12), '#ff8fa8', { k: 0.6 }),
  speaker: () =>
    puff(rect(26, 10, 76, 106, 15), '#7a6ac0', { k: 1.4 }) +
    puff(oval(64, 78, 26), '#d3bcff') +
    puff(oval(64, 78, 11), '#5a4aa8', { k: 0.5 }) +
    puff(oval(64, 34, 14), '#d3bcff') +
    line('M112 38q9 26 0 52M16 38q-9 26 0 52', '#ffb930', 5),
  // The lowest hat is drawn first, at 59, 90, then 64, 64 and 69, 38, so each hat sits on the one
  // before.
  sunhat: () => many(3, (i) => placed(CLOTHES.hat(), 64 + (i - 1) * 5, 90 - i * 26, 94)),
  bubbles: () =>
    tube('M40 118V74', 9, '#ff86ad') +
    line(oval(40, 56, 19), deep('#8f78f0', 0.2), 10) +
    line(oval(40, 56, 19), '#b9a0ff', 5.4) +
    at('86,34,22 100,78,14 70,92,9 66,14,8', (x, y, r) => bubble(x, y, r)),
  // The ears come first so that the head covers their lower corners.
  kitten: () =>
    both(
      puff(poly('22,52 24,12 54,32', 6), '#ffb765') + fill(poly('30,42 31,24 44,33', 3), '#ffc4d4'),
    ) +
    puff(curve('64,24 102,38 112,72 92,104 36,104 16,72 26,38'), '#ffcf94', { k: 1.4 }) +
    line('M64 28V44M52 30V40M76 30V40', '#f09a4f', 5) +
    face(64, 66, 18) +
    line('M18 74L2 70M18 82L4 86M110 74L126 70M110 82L124 86', '#c98a5a', 2.6),
  // The star goes in as the jar's content, under the lid, while the drip is added afterwards and
  // starts at y 44, the lid's lower edge.
  honey: () =>
    jar('#ffb930', puff(star(64, 82, 17, 6, 0.9, 4), '#ffdf80', { k: 0.5 })) +
    line('M46 44q4 22 0 26', '#ffb930', 8),
  seamail: () =>
    puff(curve('44,34 84,34 104,60 104,100 84,116 44,116 24,100 24,60'), '#cdefff', {
      k: 1.2,
      rim: '#5f9fd0',
    }) +
    puff(rect(50, 6, 28, 34, 7), '#cdefff', { rim: '#5f9fd0' }) +
    puff(rect(52, 2, 24, 17, 5), '#d99a63') +
    turned(
      -12,
      64,
      82,
      puff(rect(38, 64, 52, 36, 4), '#fffdf8', { rim: '#d98fa6', k: 0.6 }) +
        line('M40 66L64 84L88 66', '#f2a3bb', 3.4),
    ),
  cushion: () =>
    puff(curve('64,34 106,44 118,76 94,106 34,106 10,76 22,44'), '#ff7f8f', { k: 1.6 }) +
    puff(curve('54,34 48,12 64,18 80,12 74,34'), '#ff9dab') +
    face(64, 70, 16) +
    line('M100 20q11 -8 16 2M106 36q12 -3 14 7', '#b9c8ec', 5),
};
