/** One page of the way through the valley. Pages stand on top of each other, so what leaves above comes in below. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import {
  curve,
  dice,
  fill,
  heart,
  line,
  linear,
  moved,
  oval,
  petal,
  picture,
  polar,
  radial,
  range,
  rect,
  rounded,
  turned,
  type Pt,
} from '../../art/kit/svg.ts';
import { blossom, bush, meadow } from '../base/landscape.ts';

/**
 * Draws one tall page of a landscape with a path winding past eight doorsteps. valley paints the
 * grass, soft patches, the meadow and the path, then the trees, houses and other landmarks, so the
 * path never covers them. The helpers draw around a point near the foot or middle of a thing, and
 * most give its solid parts a darker and a lighter edge through soft. DOORSTEPS and the page
 * height together shape the path, so a change to either bends it on the whole page.
 */
const W = 768;
const H = 1280;
const GRASS = '#bfe8ab';

/** Where the letters go, from the first doorstep at the bottom to the eighth. */
const DOORSTEPS: Pt[] = [
  [246, 1211],
  [522, 1099],
  [246, 936],
  [522, 777],
  [246, 576],
  [522, 479],
  [246, 318],
  [522, 119],
];

/**
 * Both edge tones are derived from c, so callers pass the colour they also fill the body with.
 */
const soft = (c: Color, body: string, size = 2.4) =>
  rounded(deep(c, 0.16), lit(c, 0.7), size, body);

function way() {
  // The doorsteps are laid out three times, one page below, here and one page above, in the order
  // of the climb. The path leaves the top between y 119 and -69 and enters at the bottom between
  // 1399 and 1211, the same stretch moved by 1280, so stacked pages join. With one copy it would
  // stop at the first and last doorstep.
  const pages = [H, 0, -H].flatMap((shift) => DOORSTEPS.map(([x, y]): Pt => [x, y + shift]));
  const path = curve(pages, true);
  // The widest stroke goes first, and each narrower one leaves a rim of the last: 66 under 50
  // shows 8 on either side. The dashes are 1 long with round caps 7 wide, so they look like dots,
  // one every 31.
  return (
    line(path, '#9fd08c', 84, 0.5) +
    line(path, '#f3dfba', 66) +
    line(path, '#fff4dc', 50) +
    `<path d="${path}" fill="none" stroke="#e9cfa0" stroke-width="7" stroke-linecap="round" stroke-dasharray="1 30"/>`
  );
}

/**
 * y is the foot of the trunk, which narrows upwards to half its width. For size 70 it shrinks from
 * 14 to 7, and the crown, painted over its top, is centred 84 above the foot.
 */
const tree = (x: number, y: number, size: number, c: Color) =>
  fill(oval(x, y, size * 0.7, size * 0.16), '#7fb873', 0.45) +
  soft(
    '#c79a78',
    fill(
      `M${x - size * 0.1} ${y}L${x - size * 0.05} ${y - size}h${size * 0.1}L${x + size * 0.1} ${y}z`,
      '#c79a78',
    ),
  ) +
  bush(x, y - size * 1.2, size * 0.82, size * 0.66, c, [lit(c, 0.6)]);

/**
 * The first and last strings open and close one group, so they must stay around the rest. Scaling
 * happens inside the move and thus about the foot: at 0.84 the cap reaches 58.8 to each side
 * instead of 70.
 */
const mushroomHouse = (x: number, y: number, size: number, c: Color) =>
  moved(
    x,
    y,
    `<g transform="scale(${size})">`,
    fill(oval(0, 2, 62, 13), '#7fb873', 0.45),
    soft('#fff3e4', fill(curve('-32,0 -28,-56 28,-56 32,0'), '#fff3e4')),
    fill('M-13 2V-24a13 13 0 0 1 26 0V2z', '#c58fd8'),
    fill(heart(0, -21, 5), '#fff0f6'),
    soft(c, fill(curve('-70,-52 -54,-96 0,-118 54,-96 70,-52 0,-42'), c), 4),
    fill(
      oval(-28, -82, 11, 8) + oval(8, -98, 10, 7) + oval(36, -74, 12, 9) + oval(2, -66, 9, 6),
      '#ffffff',
      0.85,
    ),
    '</g>',
  );

/**
 * Each sail is drawn pointing right from the hub and then turned about it, to 24, 114, 204 and 294
 * degrees. The yellow hub comes last to cover where they meet.
 */
const windmill = (x: number, y: number) =>
  moved(
    x,
    y,
    fill(oval(0, 2, 58, 12), '#7fb873', 0.45),
    soft('#fff6ec', fill('M-36 0L-22 -112h44L36 0z', '#fff6ec')),
    soft('#ff9db4', fill(curve('-32,-108 0,-150 32,-108'), '#ff9db4')),
    fill('M-11 0V-20a11 11 0 0 1 22 0V0z', '#8fbcea'),
    ...range(4).map((i) =>
      turned(
        i * 90 + 24,
        0,
        -112,
        fill(petal(0, -112, 78, 15, 0, 0), '#ffffff', 0.95) + line('M4 -112H70', '#ffc3d2', 2.5),
      ),
    ),
    fill(oval(0, -112, 8), '#ffcf5c'),
  );

const pond = (x: number, y: number) =>
  moved(
    x,
    y,
    fill(curve('-104,4 -62,-40 20,-46 92,-22 98,22 34,46 -54,42'), '#e7d9b4'),
    fill(curve('-94,4 -56,-32 20,-38 82,-18 88,18 32,38 -50,34'), linear(['#bfe9fb', '#8fd2f2'])),
    line('M-50 -8Q-34 -14 -18 -8M10 16Q28 10 46 16M-30 18Q-20 14 -10 18', '#ffffff', 3.4, 0.8),
    fill(oval(34, -12, 20, 8) + oval(-40, 6, 16, 6), '#7fcf9a'),
    blossom(34, -18, 11, '#ffb3cd'),
  );

const teaTable = (x: number, y: number) =>
  moved(
    x,
    y,
    fill(oval(0, 8, 84, 28), '#ffffff', 0.95),
    ...range(13).map((i) => fill(oval(...polar(0, 8, 84, i * 27.7), 7), 'none')),
    fill(oval(0, 8, 72, 22), '#ffd3df'),
    soft('#ffffff', fill(curve('-22,-6 22,-6 18,16 -18,16'), '#ffffff')),
    line('M20 -1q12 0 10 8t-13 6', '#ffffff', 5),
    fill(oval(0, -7, 22, 5), '#e8b07c'),
    fill(oval(-44, 8, 13, 5) + oval(44, 10, 13, 5), '#ffffff'),
    blossom(-44, 4, 7, '#ffb3cd') + blossom(45, 6, 7, '#ffe08a'),
  );

export const valley = () =>
  picture(W, H, () => {
    const luck = dice(7);
    // Centres keep 80 away from the top and bottom while the half height stays within 76, so no
    // patch is cut where two pages meet. The glow fades to nothing at its rim.
    const patches = range(16).map(() =>
      fill(
        oval(luck(W), luck(80, H - 80), luck(90, 190), luck(40, 76)),
        radial([
          [0, '#e6f7c8', 0.75],
          [1, '#e6f7c8', 0],
        ]),
      ),
    );
    return (
      fill(rect(0, 0, W, H), GRASS) +
      patches.join('') +
      meadow(30, H - 20, GRASS, 3, 130) +
      way() +
      tree(54, 1118, 70, '#ffb9cf') +
      bush(168, 1082, 44, 28, '#9fd8b0', ['#ffffff', '#ffe08a']) +
      tree(724, 1262, 62, '#a5dd9c') +
      bush(622, 1252, 50, 32, '#a5dd9c', ['#ffb3cd', '#ffffff']) +
      pond(606, 938) +
      tree(718, 900, 62, '#ffc7a0') +
      tree(52, 850, 62, '#a5dd9c') +
      windmill(168, 836) +
      mushroomHouse(606, 676, 0.84, '#ff9db4') +
      bush(704, 664, 54, 38, '#9fd8b0', ['#ffb3cd', '#ffffff']) +
      tree(50, 470, 70, '#ffc7a0') +
      teaTable(182, 444) +
      tree(610, 378, 76, '#ffb9cf') +
      bush(706, 352, 52, 36, '#a5dd9c', ['#ffe08a', '#ffffff']) +
      mushroomHouse(170, 206, 0.9, '#b7a0fb') +
      bush(66, 196, 50, 36, '#9fd8b0', ['#ffffff', '#ffb3cd']) +
      tree(722, 176, 62, '#a5dd9c')
    );
  });
