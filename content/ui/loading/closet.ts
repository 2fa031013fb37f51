/*
 * Draws the wardrobe in loose layers: the body with its lit inside, one door, and the flowers,
 * gowns, light and sparks that go with it. Each function returns a picture with its own origin, so
 * placing and stacking them is left to the caller. Inside a picture, what is drawn later covers
 * what came before.
 */
import { CLOTHES } from '../../art/kit/icons/clothes.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import {
  clip,
  fill,
  glint,
  heart,
  line,
  linear,
  oval,
  picture,
  puff,
  radial,
  rect,
} from '../../art/kit/svg.ts';
import { placed } from '../base/placed.ts';

/**
 * Used for both body and door, which have to match when the door is shut.
 */
const WOOD = '#ffb4cb';
/**
 * For the rail, the heart on the drawer and the door's knob.
 */
const GOLD = '#ffcf5c';

/**
 * inset draws all sides in alike: 0 spans 78 to 322 across, 20 spans 98 to 302. The clip uses 22,
 * so 2 of the inner frame stay visible round the inside.
 */
const arch = (inset: number) =>
  `M${78 + inset} ${408 - inset}V170Q${78 + inset} ${58 + inset} 200 ${58 + inset}Q${322 - inset} ${58 + inset} ${322 - inset} 170V${408 - inset}z`;

/** A wardrobe for flowers, empty and without its doors. */
export const closet = () =>
  picture(
    400,
    450,
    () =>
      fill(
        'M40 418Q200 452 360 418Q360 444 200 446Q40 444 40 418z',
        radial([
          [0, '#a05a86', 0.35],
          [1, '#a05a86', 0],
        ]),
      ) +
      puff(rect(92, 398, 36, 28, 8), '#f08fb0') +
      puff(rect(272, 398, 36, 28, 8), '#f08fb0') +
      puff(arch(0), WOOD, { k: 2 }) +
      puff(arch(20), '#a98be0', { k: 1.2, rim: '#d9679a' }) +
      clip(
        arch(22),
        fill(rect(90, 70, 220, 330), linear(['#7a5fc0', '#b79cf0', '#f3bfe4'])) +
          fill('M200 60L120 400H280z', linear(['#ffffff', '#ffe9a8']), 0.22) +
          line('M96 146H304', GOLD, 8) +
          line('M96 144H304', '#fff3c4', 2.5),
      ) +
      puff(rect(102, 330, 196, 58, 14), '#ffc9da', { k: 1.2 }) +
      puff(heart(200, 358, 17), GOLD, { k: 0.6 }),
  );

/** The left one, closed, with its hinges on the left. One sees the dresses through the glass. */
export const door = () =>
  picture(112, 336, () => {
    const wood = 'M6 330V118Q6 8 108 6V330z';
    // Runs against the direction of wood, so that joined with it in one path it cuts a hole under
    // SVG's usual fill rule. Run the same way, it would be filled and hide the glass painted
    // beneath.
    const pane = 'M22 206H92V28Q24 40 22 122z';
    return (
      fill(pane, '#e3f4ff', 0.32) +
      line('M34 176L74 108M38 204L84 128', '#ffffff', 7, 0.75) +
      puff(wood + pane, WOOD, { k: 1.6, edge: 2 }) +
      puff(rect(22, 222, 70, 92, 12), '#ffc9da', { k: 0.9 }) +
      fill(heart(57, 268, 18), '#ff7aa2') +
      puff(oval(99, 214, 6, 9), GOLD, { k: 0.5, edge: 1.6 })
    );
  });

/** The flowers on top. */
export const garland = () =>
  picture(
    200,
    124,
    () =>
      leaf(50, 80, 44, -160) +
      leaf(150, 80, 44, -20) +
      leaf(76, 64, 36, -125) +
      leaf(124, 64, 36, -55) +
      bloom('daisy', 52, 78, 20) +
      bloom('sakura', 148, 78, 20) +
      bloom('hydrangea', 22, 102, 15) +
      bloom('hydrangea', 178, 102, 15) +
      bloom('rose', 100, 58, 34),
  );

/**
 * Size 126 in 128 keeps 1 free on each side.
 */
export const gown = (color: string, trim: string) =>
  picture(128, 128, () => placed(CLOTHES.gown(color, trim), 64, 64, 126));

/** The light that shines out of the closet. */
export const glow = () =>
  picture(200, 200, () =>
    fill(
      oval(100, 100, 98),
      radial([
        [0, '#fffdf2', 1],
        [0.3, '#fff3c9', 0.75],
        [0.65, '#ffe0d6', 0.28],
        [1, '#ffd0e6', 0],
      ]),
    ),
  );

export const spark = () => picture(40, 40, () => fill(glint(20, 20, 19, 0.16), '#ffffff'));
