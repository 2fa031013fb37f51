/** Twenty-four stretches of the cloud road, each on an island of its own. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import {
  curve,
  fill,
  glint,
  line,
  oval,
  petal,
  picture,
  poly,
  puff,
  rect,
  shine,
  star,
  tube,
  turned,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { asleep, bubble, RAINBOW } from '../base/doodles.ts';
import { placed } from '../base/placed.ts';
import { at, many } from '../base/repeat.ts';

/**
 * Draws the stretches of road and the lost pieces as strings of SVG on a field of 128 by 128.
 * Small helpers such as this one take a place and mostly a scale, and the drawings in ROADS
 * combine them back to front. makeRoads walks the three groups of eight, passes each drawing to
 * island with the ground colour of its group, and names the result by its position. PIECES is
 * exported as undrawn functions, so whoever imports it decides on the frame.
 */
const cloud = (x: number, y: number, k: number, c: Color = '#ffffff') =>
  puff(
    [
      oval(x - 22 * k, y + 5 * k, 20 * k),
      oval(x + 22 * k, y + 5 * k, 20 * k),
      oval(x, y - 8 * k, 26 * k),
      rect(x - 30 * k, y, 60 * k, 25 * k, 12 * k),
    ].join(''),
    c,
    { rim: '#c8a0d0' },
  );
/**
 * The corners reach 34 and 18 from the centre, but the middles of the sides just 29 and 13, which
 * pinches the sides and leaves plump corners. At 64, 62 with k 0.8 the corners lie at x 36.8 and
 * 91.2, and the top dips from y 47.6 to 51.6.
 */
const pillow = (x: number, y: number, k: number, c: Color) =>
  puff(
    curve([
      [x - 34 * k, y - 18 * k],
      [x, y - 13 * k],
      [x + 34 * k, y - 18 * k],
      [x + 29 * k, y],
      [x + 34 * k, y + 18 * k],
      [x, y + 13 * k],
      [x - 34 * k, y + 18 * k],
      [x - 29 * k, y],
    ]),
    c,
  );
/** Sleeps on its feet, and knows the way. */
export const sheep = (x: number, y: number, k: number) =>
  [-14, 12]
    .map((dx) => tube(`M${x + dx * k} ${y + 16 * k}V${y + 34 * k}`, 8 * k, '#8f78a8', 1.6))
    .join('') +
  puff(
    many(9, (i) => oval(x + Math.cos(i * 0.7) * 22 * k, y + Math.sin(i * 0.7) * 15 * k, 13 * k)) +
      oval(x, y, 24 * k, 17 * k),
    '#ffffff',
    { rim: '#b9a2d8' },
  ) +
  puff(oval(x - 26 * k, y - 4 * k, 14 * k, 16 * k), '#ffdccb', { rim: '#a8789a' }) +
  asleep(x - 27 * k, y - 3 * k, 6 * k) +
  puff(
    [
      oval(x - 26 * k, y - 18 * k, 9 * k),
      oval(x - 34 * k, y - 13 * k, 6 * k),
      oval(x - 17 * k, y - 14 * k, 7 * k),
    ].join(''),
    '#ffffff',
    { rim: '#b9a2d8', edge: 1.6 },
  );

/**
 * x and y mark the middle of the foot line. Each band starts 6 further in with a radius 6 smaller,
 * so all share one centre: with x 64 and r 50 the first runs from 14 to 114 and the third from 26
 * to 102. Bands are 7 wide on steps of 6, so they overlap by 1 and show no gaps. r must stay above
 * 6 times the index of the last band, or its radius is no longer positive.
 */
const rainbow = (x: number, y: number, r: number, faded = false) =>
  RAINBOW.map((c, i) =>
    line(
      `M${x - r + i * 6} ${y}a${r - i * 6} ${r - i * 6} 0 0 1 ${2 * (r - i * 6)} 0`,
      faded ? lit(c, 0.75) : c,
      7,
    ),
  ).join('');
/**
 * The walls run from y - 26 to y + 4, so y lies a little above the foot. The eaves at y - 24 are
 * painted after the walls and cover their top edge. For y 54 the foot is at 58 and the ridge at 8.
 */
const house = (x: number, y: number, c: Color) =>
  puff(rect(x - 13, y - 26, 26, 30, 3), '#fff2e0') +
  puff(
    poly(
      [
        [x - 19, y - 24],
        [x, y - 46],
        [x + 19, y - 24],
      ],
      4,
    ),
    c,
  ) +
  fill(rect(x - 5, y - 16, 10, 12, 4), '#ffd766');

/** In the order of their numbers, road by road. */
const ROADS: Record<string, () => string>[] = [
  {
    cloudStreet: () => cloud(64, 62, 1.1) + house(48, 54, '#ff9dba') + house(82, 54, '#8fc8ff'),
    cottonHill: () => cloud(44, 70, 0.9) + cloud(84, 48, 0.9),
    bubbleBend: () =>
      bubble(42, 42, 17) + bubble(84, 34, 11) + bubble(74, 68, 20) + bubble(36, 80, 9),
    napLane: () => placed(THINGS.moon(), 70, 38, 60) + pillow(60, 76, 1.1, '#ffc4d4'),
    pillowBridge: () =>
      pillow(34, 76, 0.7, '#ffc4d4') +
      pillow(64, 62, 0.8, '#cfe4ff') +
      pillow(95, 76, 0.7, '#fff0b8'),
    sheepCrossing: () => sheep(74, 48, 0.8) + sheep(54, 74, 0.95),
    // Each arc has half the width of its opening as radius, 46 for 92 and 24 for 48, which makes
    // the tops true half circles. Changing a width without its radius would distort the arch.
    yawnTunnel: () =>
      puff('M18 92V62a46 46 0 0 1 92 0V92z', '#b9a0f0') +
      puff('M40 92V70a24 24 0 0 1 48 0V92z', '#5a4aa8') +
      fill(oval(64, 78, 10, 12), '#ff8fa8'),
    endOfTheBlanket: () =>
      puff('M14 50Q64 20 114 50V86Q64 102 14 86z', '#ffb8cc', { k: 1.3 }) +
      line('M22 60Q64 36 106 60M22 76Q64 56 106 76', '#ffffff', 5) +
      pillow(64, 38, 0.8, '#ffffff'),
  },
  {
    rainbow: () => rainbow(64, 92, 50),
    slideAfterRain: () =>
      rainbow(52, 92, 38) +
      at('92,26 104,50 84,62', (x, y) => puff(petal(x, y + 10, 24, 8, -90, 0.9), '#74c6ff')),
    // The streams start 12 apart and end 15 apart, so they fan out from x 34 to 94 at the top to x
    // 26 to 101 at the bottom. RAINBOW must hold at least six colours.
    paintFall: () =>
      many(6, (i) =>
        line(`M${34 + i * 12} 26Q${34 + i * 12} 66 ${26 + i * 15} 94`, RAINBOW[i], 11),
      ),
    // Every second crayon stands 8 lower, and the colours start at the second of RAINBOW. For i 1
    // at x 52 the body begins at y 52 and the tip runs from 28 to 54, so it overlaps the body by 2
    // and leaves no seam.
    crayonForest: () =>
      [30, 52, 76, 98]
        .map(
          (x, i) =>
            puff(rect(x - 9, 44 + (i % 2) * 8, 18, 48, 3), RAINBOW[i + 1]) +
            puff(
              poly(
                [
                  [x - 9, 46 + (i % 2) * 8],
                  [x, 20 + (i % 2) * 8],
                  [x + 9, 46 + (i % 2) * 8],
                ],
                3,
              ),
              lit(RAINBOW[i + 1], 0.3),
            ),
        )
        .join(''),
    paletteSquare: () => placed(THINGS.palette(), 64, 60, 88),
    // The pairs mix text and numbers, so TypeScript types both c and x as string or number. The
    // plus sign and String turn them back into what the shape calls take.
    redAndBlueLight: () =>
      [
        ['#ff7f8f', 42],
        ['#6fb0ff', 86],
      ]
        .map(
          ([c, x]) =>
            tube(`M${x} 96V56`, 7, '#b9a0d8') +
            puff(rect(+x - 16, 20, 32, 44, 12), '#6a5aa0') +
            puff(oval(+x, 42, 10), String(c), { k: 0.6 }),
        )
        .join(''),
    fadedBridge: () => rainbow(64, 92, 50, true) + fill(glint(64, 48, 14), '#ffffff'),
    theOneWhoPaints: () =>
      placed(THINGS.brush(), 70, 54, 78) +
      puff(star(36, 40, 15, 5, 0.56, 4), '#ffd054', { k: 0.7 }),
  },
  {
    starYard: () =>
      puff(star(64, 58, 34, 5, 0.56, 9), '#ffd054') +
      line('M88 24V92M88 30L56 24', '#b9a0f0', 7) +
      line('M58 26V38', '#ffffff', 4),
    // The star is painted last and lies over the ends of the trails, which run towards it: the
    // first ends at 70, 50 and the third at 78, 70.
    shootingStars: () =>
      many(3, (i) =>
        line(
          `M${20 + i * 6} ${24 + i * 14}L${70 + i * 4} ${50 + i * 10}`,
          ['#ffd9f0', '#fff3c0', '#cfe6ff'][i],
          7,
        ),
      ) + puff(star(84, 66, 23, 5, 0.56, 6), '#ffd054'),
    farSideOfTheMoon: () =>
      puff(oval(64, 58, 38), '#d9cdf0', { k: 1.5 }) +
      at('50,44,8 78,52,11 58,74,7', (x, y, r) => fill(oval(x, y, r), deep('#d9cdf0', 0.12), 0.7)),
    nightTram: () =>
      puff(rect(22, 26, 84, 62, 18), '#8f7ae8', { k: 1.2 }) +
      [40, 66].map((x) => fill(rect(x - 10, 38, 22, 22, 6), '#ffe89a')).join('') +
      fill(rect(84, 38, 12, 46, 4), '#d9ccff') +
      puff(oval(42, 92, 9), '#5a4aa8') +
      puff(oval(84, 92, 9), '#5a4aa8'),
    lostThings: () =>
      cloud(64, 76, 1) +
      turned(-18, 46, 44, placed(THINGS.key(), 46, 42, 44)) +
      placed(THINGS.bow(), 84, 42, 44),
    // The half turn about 64, 56 sends a point x, y to 128 - x, 112 - y. The first house, with its
    // foot at 86 and ridge at 36, then hangs from 26 down to 76, and moves from the left to the
    // right. The line stays outside the turn and crosses near the feet as the ground above.
    cityUpsideDown: () =>
      turned(
        180,
        64,
        56,
        house(36, 82, '#ff9dba') + house(64, 90, '#8fc8ff') + house(92, 82, '#ffcf5c'),
      ) + line('M18 22H110', '#d9ccff', 7),
    backDoor: () =>
      puff('M38 96V46a26 26 0 0 1 52 0V96z', '#ff9dba', { k: 1.2 }) +
      fill('M46 96V48a18 18 0 0 1 36 0V96z', '#fff3b8') +
      puff(oval(74, 70, 4), '#ffb930', { k: 0.3 }),
    beforeWaking: () => placed(THINGS.sun(), 64, 50, 78) + cloud(64, 90, 0.75),
  },
];
/**
 * Looked up by the index of the road group, so a further group in ROADS needs a further colour
 * here.
 */
const GROUND: Color[] = ['#f0c8e6', '#a9dcf5', '#b9a8f0'];

/**
 * The drawing comes last, in front of the ground, the daisy and the leaf. Since the ground is
 * already here, an entry in ROADS needs to supply just what stands on it.
 */
const island = (draw: () => string, ground: Color) =>
  picture(128, 128, () =>
    lifted(
      4,
      puff('M8 84Q10 74 64 74T120 84Q112 108 84 112Q64 126 46 112Q16 108 8 84z', ground, {
        k: 1.3,
      }) +
        fill(oval(64, 86, 50, 9), lit(ground, 0.5)) +
        bloom('daisy', 22, 92, 8) +
        leaf(104, 94, 15, -70) +
        placed(draw(), 64, 48, 96),
    ),
  );

/**
 * Both indexes count from 0 and the names from 1: paletteSquare, fifth in the second group,
 * becomes road-2-5 on the second ground colour. Moving an entry therefore changes the picture
 * behind a name, though nothing fails.
 */
export function makeRoads() {
  const pictures: Record<string, ReturnType<typeof picture>> = {};
  ROADS.forEach((roads, type) =>
    Object.values(roads).forEach(
      (draw, i) => (pictures[`road-${type + 1}-${i + 1}`] = island(draw, GROUND[type])),
    ),
  );
  return pictures;
}

/** Six things lost on the road; a player who finds them all finds the girl who lost them. */
export const PIECES = {
  halfAWing: () =>
    turned(
      14,
      64,
      64,
      puff(curve('96,110 72,84 44,44 18,26 16,52 40,84 70,108'), '#ffa3d6', { k: 1.3 }) +
        puff(curve('100,104 84,64 60,24 36,8 40,34 60,72 84,100'), '#9fb0ff', { k: 1.3 }) +
        line('M92 100Q66 60 44 22M80 104Q52 76 28 46', '#ffffff', 3),
    ),
  // The leaves start beside the lace's end at 108, 34 and are painted after it, so they seem to
  // grow out of it.
  sproutingLace: () =>
    tube('M20 96Q48 40 66 78T108 34', 9, '#fff0c8') +
    leaf(106, 34, 32, -100) +
    leaf(106, 34, 30, -30) +
    leaf(60, 64, 22, -120),
  sneezingFlower: () =>
    leaf(64, 108, 40, -150) +
    leaf(64, 108, 40, -30) +
    tube('M64 112V70', 8, '#63c58b') +
    bloom('sakura', 64, 48, 38) +
    asleep(64, 48, 11) +
    fill([oval(104, 60, 4), oval(114, 50, 3), oval(110, 74, 3)].join(''), '#8fd0ff'),
  // The drop starts at 64, 118 and points up for 106, so its tip is at y 12. The four holes lie
  // evenly about x 64.
  buttonOfRain: () =>
    puff(petal(64, 118, 106, 40, -90, 0.8), '#74c6ff', { k: 1.5 }) +
    at('50,74 78,74 50,98 78,98', (x, y) => fill(oval(x, y, 6), '#2f7fc0')) +
    shine(48, 58, 5, 12, 22),
  unfinishedDream: () =>
    puff(
      [oval(40, 62, 26), oval(84, 62, 28), oval(62, 44, 30), rect(22, 56, 86, 34, 16)].join(''),
      '#ffffff',
      { rim: '#a98fd8', k: 1.3 },
    ) +
    [42, 64, 86].map((x, i) => fill(oval(x, 66, i === 2 ? 4 : 6), '#a58cf2')).join('') +
    puff(oval(34, 102, 9), '#ffffff', { rim: '#a98fd8' }),
  ticketOfCloud: () =>
    placed(THINGS.ticket(), 64, 62, 116) +
    puff([oval(88, 92, 13), oval(106, 92, 12), oval(97, 84, 14)].join(''), '#ffffff', {
      rim: '#a98fd8',
      k: 0.7,
    }),
};
