/** Where the children are checked: the school gate, the hall behind it, and the platform for journeys. */
import { deep, type Color } from '../../art/kit/color.ts';
import {
  clip,
  dice,
  fill,
  heart,
  line,
  linear,
  oval,
  petal,
  picture,
  poly,
  range,
  rect,
  rounded,
  star,
} from '../../art/kit/svg.ts';
import { blossom, bush, cloudBank, glow, meadow } from '../base/landscape.ts';
import { at, many } from '../base/repeat.ts';
import { glassPane, schoolHouse, soft } from '../base/schoolHouse.ts';
import { written } from '../base/written.ts';

/**
 * The size shared by the three scenes. Much of what they contain is placed by literal numbers,
 * such as 384 for the middle, and would not move if this changed.
 */
const W = 768;
/**
 * The gate scene also has this height written into its shapes: the lawn is 590 + 662 and the path
 * ends at 1252.
 */
const H = 1252;
/** A flower painted on the ground: a pupil may wait here. */
const spot = (x: number, y: number, c: Color) =>
  range(8)
    .map((i) => fill(petal(x, y, 66, 16, i * 45, 0.1), c, 0.85))
    .map((one) => `<g transform="translate(0 ${y * 0.62}) scale(1 .38)">${one}</g>`)
    .join('') + fill(oval(x, y, 17, 7), '#fff0b0');

/**
 * Painted from back to front: sky, school, lawn and path, then fence and arch, and last the
 * waiting spots and the meadow.
 */
const schoolGate = () =>
  picture(W, H, () => {
    const luck = dice(7);
    // The cap reaches down to y 460 while the pillar starts at 452, so the overlap of 8 leaves no
    // gap between them.
    const gatePost = (x: number) =>
      rounded('#e3b7a0', '#ffffff', 3, soft(rect(x - 26, 452, 52, 206, 10), '#ffe3d0')) +
      soft(rect(x - 34, 436, 68, 24, 10), '#ff9db4') +
      bush(x, 414, 34, 28, '#7fce97', ['#ffffff', '#ffb3cd']);
    // From the seventh slat on, 262 is added to x, which takes the fence from 212 to 518 and
    // leaves the gateway open between the posts at 276 and 492. The blossoms follow the arch: the
    // seventh sits at 384, 362, which is also the top of the curve whose control point is at y
    // 300. Each spot flattens its petals to 0.38 of their height and adds 0.62 of y to make up for
    // it, so one at 732 stays at 278.16 + 453.84 = 732.
    return (
      fill(rect(0, 0, W, H), linear(['#8fd0ff', '#c9ecff', '#fff3e6'])) +
      glow(650, 130, 190, '#fff6c0') +
      cloudBank(330, 40, 5, '#ffd0e0') +
      schoolHouse() +
      fill(rect(0, 590, W, 662), linear(['#b9e6a6', '#9ed998', '#84c98a'])) +
      fill('M330 590H438L640 1252H128z', linear(['#fff0d8', '#ffdcb8'])) +
      many(40, () =>
        fill(oval(luck(190, 580), luck(700, 1250), luck(10, 20), luck(4, 8)), '#f3c79c', 0.4),
      ) +
      many(12, (i) => soft(rect(-8 + i * 44 + (i > 5 ? 262 : 0), 540, 22, 92, 10), '#ffffff')) +
      fill([rect(-10, 562, 286, 12, 6), rect(492, 562, 300, 12, 6)].join(''), '#ffffff') +
      gatePost(276) +
      gatePost(492) +
      `<path d="M276 424Q384 300 492 424" fill="none" stroke="#7cc796" stroke-width="20" stroke-linecap="round"/>` +
      many(13, (i) =>
        blossom(
          276 + i * 18,
          424 - Math.sin((i / 12) * Math.PI) * 62,
          11 + (i % 3) * 3,
          ['#ff9fbd', '#ffffff', '#ffe08a'][i % 3],
        ),
      ) +
      bush(40, 640, 92, 62, '#7fce97', ['#ffb3cd', '#ffffff']) +
      bush(732, 640, 92, 66, '#76c690', ['#ffe08a', '#cdb8ff']) +
      spot(214, 762, '#ffd0dd') +
      spot(384, 732, '#fff0b8') +
      spot(554, 762, '#cfe4ff') +
      meadow(800, 1240, '#7cc98a', 9, 60)
    );
  });

/**
 * The list has one colour for each of the five drawings and is read by index, so a sixth drawing
 * would need a sixth colour and a sixth sign.
 */
const FRAMES: Color[] = ['#ffd0dd', '#cfe4ff', '#fff0b8', '#d9f2e0', '#e6dbff'];

/** Children's drawings in a row. */
const drawings = (x: number, y: number) =>
  many(5, (i) => {
    // Inside this callback the name hides the imported helper at. Sheets 50 wide at steps of 66
    // leave gaps of 16.
    const at = x + i * 66;
    // All five shapes are built on each pass and the index picks one. They are centred on at + 25,
    // the middle of the sheet.
    const sign = [
      heart(at + 25, y + 30, 12),
      star(at + 25, y + 32, 15),
      oval(at + 25, y + 30, 13),
      poly(
        [
          [at + 25, y + 14],
          [at + 40, y + 44],
          [at + 10, y + 44],
        ],
        3,
      ),
      oval(at + 25, y + 31, 15, 9),
    ][i];
    return (
      soft(rect(at, y, 50, 60, 5), '#ffffff') +
      fill(rect(at + 5, y + 5, 40, 50, 3), FRAMES[i]) +
      fill(sign, deep(FRAMES[i], 0.2)) +
      fill(oval(at + 25, y + 1, 4), '#ff86a5')
    );
  });

const hall = () =>
  picture(W, H, () => {
    // The line where wall meets floor. The boards and the door's light start from it, but the
    // windows, panelling and door have their own literal heights and must be moved by hand.
    const floor = 600;
    // Used for the white frame, the view and the clip around the garden. The opening is 128 wide,
    // so two arcs of radius 64 form an exact half circle with its top at y 316.
    const door = 'M560 604V380a64 64 0 0 1 128 0V604z';
    // The boards stand 60 apart at the wall and 140 apart at the bottom edge, which gives the
    // perspective; the eighth, at 384, is upright. The cross lines use i squared, so their gaps
    // grow towards the viewer: 22, 66, 110, 154. Around the rug, 0.2618 radians is 15 degrees, so
    // 24 dots close the ring, and they use the rug's own radii of 330 and 74.
    return (
      fill(rect(0, 0, W, floor), linear(['#d8f3e6', '#eefaf2'])) +
      many(12, (i) => fill(rect(i * 64 + 10, 0, 30, floor), '#ffffff', 0.34)) +
      soft(rect(0, 486, W, 118), '#a9dfc8') +
      fill(rect(0, 478, W, 12, 6), '#ffffff') +
      many(12, (i) => line(rect(8 + i * 64, 504, 48, 76, 8), '#8fcdb4', 3)) +
      glassPane(120, 214, 130, 190) +
      glassPane(292, 214, 130, 190) +
      drawings(104, 424) +
      line(door, '#ffffff', 26) +
      fill(door, linear(['#bfe9ff', '#fff5dc'])) +
      clip(
        door,
        bush(590, 590, 60, 40, '#8fd6a6', ['#ffb3cd']) +
          bush(670, 596, 54, 46, '#7fce97', ['#ffffff']) +
          glow(624, 420, 90, '#fffbe0'),
      ) +
      many(9, (i) =>
        blossom(
          556 + i * 17,
          378 - Math.sin((i / 8) * Math.PI) * 70,
          10 + (i % 3) * 3,
          ['#ff9fbd', '#ffffff', '#ffe08a'][i % 3],
        ),
      ) +
      fill(rect(0, floor, W, H - floor), linear(['#ffe2c0', '#f8cfa4', '#f0bd8e'])) +
      many(15, (i) =>
        line(`M${384 + (i - 7) * 60} ${floor}L${384 + (i - 7) * 140} ${H}`, '#e3a678', 3, 0.5),
      ) +
      many(5, (i) => line(`M0 ${floor + 24 + i * i * 22}H${W}`, '#e3a678', 3, 0.3)) +
      fill(`M560 ${floor}H688L600 ${H - 240}H380z`, '#fff6d0', 0.5) +
      fill(oval(384, 972, 330, 74), '#8fdcc0', 0.85) +
      line(oval(384, 972, 306, 62), '#ffffff', 5, 0.8) +
      many(24, (i) =>
        fill(
          oval(384 + Math.cos(i * 0.2618) * 330, 972 + Math.sin(i * 0.2618) * 74, 9, 5),
          '#6fc9a8',
        ),
      ) +
      spot(190, 692, '#ffd0dd') +
      spot(338, 692, '#fff0b8') +
      spot(486, 692, '#cfe4ff')
    );
  });

/** A round little bus with its door open. */
const bus = () => {
  const body = '#7fcfe6';
  // Returns bare markup in the platform's coordinates, starting at x -60 so that the bus runs off
  // the left edge. The doorway is built up in layers: white frame, dark inside, seat, pole, then
  // three steps from y 588 to 646, just within the inside's lower edge at 648. The wheels cover
  // the bottom of the body.
  return (
    fill(oval(96, 680, 290, 24), '#8a6a5a', 0.3) +
    rounded(
      '#3f9fc8',
      '#ffffff',
      5,
      soft('M-60 330Q-60 250 30 250H250Q336 250 344 350L350 640Q350 664 326 664H-60z', body),
    ) +
    fill('M-60 520H349V560H-60z', '#ffffff') +
    at(
      '-30,84 66,84',
      (x, w) =>
        fill(rect(x, 300, w, 120, 22), '#ffffff') +
        fill(rect(x + 7, 307, w - 14, 106, 17), linear(['#9fdcff', '#e3f5ff'])),
    ) +
    fill(rect(172, 296, 96, 352, 20), '#ffffff') +
    fill(rect(180, 304, 80, 344, 15), linear(['#8f7ac8', '#c9a8e6'])) +
    // One seat by the door is always free.
    fill(rect(196, 420, 64, 90, 18), linear(['#ffb7c9', '#ff8fab'])) +
    fill(rect(188, 490, 72, 34, 14), '#ff9db4') +
    line('M190 330V600', '#ffe08a', 7) +
    many(3, (i) => fill(rect(180, 588 + i * 20, 80, 18, 5), ['#fff0d8', '#ffe3bd', '#ffd6a2'][i])) +
    fill(rect(284, 312, 46, 108, 18), linear(['#9fdcff', '#e3f5ff'])) +
    [30, 292]
      .map((x) => fill(oval(x, 660, 42), '#7a6488') + fill(oval(x, 660, 20), '#e6dbff'))
      .join('') +
    fill(heart(110, 474, 15), '#ff7f9f') +
    glow(336, 590, 40, '#fff6c0') +
    bush(60, 246, 46, 20, '#8fd6a6', ['#ffb3cd']) +
    soft(rect(130, 216, 76, 40, 9), '#ff9db4')
  );
};

/** A lost suitcase, which waits longer than anybody else. */
const luggage = (x: number, y: number, c: Color, w: number, h: number) =>
  fill(oval(x, y, w * 0.6, 9), '#8a6a5a', 0.22) +
  line(`M${x - 14} ${y - h}v-10a6 6 0 0 1 6 -6h16a6 6 0 0 1 6 6v10`, deep(c, 0.25), 6) +
  soft(rect(x - w / 2, y - h, w, h, 12), c) +
  fill([rect(x - w / 3, y - h, 9, h), rect(x + w / 3 - 9, y - h, 9, h)].join(''), deep(c, 0.16)) +
  fill(heart(x, y - h / 2, 8), '#ffffff');

/** The station cat sleeps through all departures. */
const nap = (x: number, y: number) => {
  const fur = '#fff0dc';
  const patch = '#f2a65e';
  // Here y is the ground under the cat. The tail is laid over the body, and the ears come before
  // the head so that it covers their lower edges. Both closed eyes and the nose are centred on x -
  // 34, the middle of the head.
  return (
    fill(oval(x, y + 2, 62, 11), '#8a6a5a', 0.22) +
    soft(oval(x + 6, y - 20, 50, 26), fur) +
    fill(oval(x + 26, y - 30, 22, 13), patch) +
    line(`M${x + 50} ${y - 8}Q${x + 30} ${y + 6} ${x - 8} ${y - 2}`, patch, 13) +
    soft(`M${x - 56} ${y - 30}l2 -18l14 8zM${x - 16} ${y - 34}l2 -16l-16 6z`, patch) +
    soft(oval(x - 34, y - 20, 26, 20), fur) +
    line(`M${x - 48} ${y - 20}q5 5 10 0M${x - 30} ${y - 20}q5 5 10 0`, '#7a5a5a', 3) +
    fill(heart(x - 34, y - 12, 3.4), '#ff8fa8')
  );
};

const platform = () =>
  picture(W, H, () => {
    // The platform's edge, the yellow marks and the floor lines hang on this value, while the bus,
    // spots and luggage keep literal positions.
    const floor = 664;
    // The bus is painted before the spots, so children waiting there stand in front of it. Luggage
    // is placed by its foot: the first case stands at 1062 and is 66 high, so its top is at 996,
    // and the third, with its foot at 997, rests on it. The bush comes before its pot, whose rim
    // hides the base of the leaves.
    return (
      fill(rect(0, 0, W, floor), linear(['#8fcfff', '#cfeeff', '#fff2e0'])) +
      glow(600, 180, 200, '#fff6c0') +
      cloudBank(420, 46, 11, '#ffd0e0') +
      fill(oval(560, 680, 360, 190), linear(['#bfe9b6', '#8fd69a'])) +
      fill(oval(120, 700, 380, 150), linear(['#a9e0ac', '#84cf94'])) +
      bush(690, 560, 76, 66, '#7fce97', ['#ffb3cd', '#ffffff']) +
      bush(560, 610, 60, 40, '#8fd6a6', ['#ffe08a']) +
      soft(rect(596, 440, 14, 210, 7), '#e6a0b4') +
      rounded('#e0708f', '#ffffff', 3, soft(rect(520, 384, 166, 86, 20), '#ff93ad')) +
      written('出游站', 603, 442, 38, '#ffffff') +
      fill(rect(0, floor - 14, W, H), linear(['#ffeed8', '#ffd9b6', '#f3c096'])) +
      fill(rect(0, floor - 18, W, 16), '#ffffff') +
      many(20, (i) => fill(rect(i * 42, floor + 4, 24, 10, 5), '#ffcf5c')) +
      many(13, (i) =>
        line(
          `M${384 + (i - 6) * 72} ${floor + 20}L${384 + (i - 6) * 150} ${H}`,
          '#e8b083',
          3,
          0.45,
        ),
      ) +
      many(5, (i) => line(`M0 ${floor + 60 + i * i * 24}H${W}`, '#e8b083', 3, 0.35)) +
      bus() +
      spot(370, 690, '#ffd0dd') +
      spot(476, 690, '#fff0b8') +
      spot(582, 690, '#cfe4ff') +
      luggage(214, 1062, '#ff9f7f', 92, 66) +
      luggage(288, 1080, '#8fd0ff', 74, 52) +
      luggage(228, 997, '#b9a0ff', 62, 44) +
      nap(532, 1076) +
      fill(oval(640, 1092, 52, 12), '#8a6a5a', 0.22) +
      bush(640, 1030, 44, 36, '#7fce97', ['#ffb3cd', '#ffffff', '#ffe08a']) +
      soft('M606 1040H674L664 1092H616z', '#ffb765')
    );
  });

/** The table on which a traveller shows everything. */
const table = () =>
  picture(240, 110, () => {
    // The rings of the table top share the centre 120, 42 and shrink from 108 to 98 to 76, so each
    // leaves a border of the one below. The white oval also hides the straight upper edge of the
    // side.
    return (
      fill(oval(120, 84, 112, 22), '#8a6a5a', 0.28) +
      rounded('#8f78d8', '#ffffff', 4, soft('M14 44V66Q14 96 120 96T226 66V44z', '#b7a2f2')) +
      fill(oval(120, 42, 108, 28), '#ffffff') +
      fill(oval(120, 42, 98, 23), linear(['#e9e0ff', '#cdbcf8'])) +
      line(oval(120, 42, 76, 16), '#ffffff', 4, 0.8)
    );
  });

/** What stands in front of a stowaway. */
const hedge = () =>
  picture(450, 96, () =>
    [40, 128, 220, 316, 408]
      .map((x, i) =>
        bush(x, 62 + (i % 2) * 8, 58, 36, i % 2 ? '#76c690' : '#7fce97', [
          ['#ffb3cd', '#ffffff', '#ffe08a'][i % 3],
        ]),
      )
      .join(''),
  );

/**
 * Every call draws all five pictures again. The return type is inferred, so the compiler knows
 * these exact names.
 */
export const makePlaces = () => ({
  'check-gate': schoolGate(),
  'check-hall': hall(),
  'check-platform': platform(),
  'check-table': table(),
  'check-hedge': hedge(),
});
