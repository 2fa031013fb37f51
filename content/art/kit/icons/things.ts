/** Currencies, tools, places and prizes, on the 128 grid. */
import { drawPhoto } from '../portrait.ts';
import { deep, lit, type Color } from '../color.ts';
import {
  clip,
  curve,
  f,
  fill,
  glint,
  heart,
  line,
  linear,
  mirrored,
  oval,
  pearl,
  petal,
  poly,
  polar,
  puff,
  radial,
  range,
  rect,
  shine,
  star,
  tube,
  turned,
} from '../svg.ts';
import { bloom, leaf } from './flowers.ts';
import { bow } from './clothes.ts';

const GOLD = '#ffcb45';
/**
 * Joins a drawing with its mirror image about x 64, the middle of the grid, so only the left half
 * has to be drawn: a point at x 40 comes back at 88. The copy is painted second and lies on top
 * where the halves overlap.
 */
const both = (draw: string) => draw + mirrored(64, draw);

/**
 * Takes the colour and place now and returns the draw function that THINGS expects.
 */
const medal = (c: Color, n: 1 | 2 | 3) => () => {
  // Open stroke paths for the three digits, all placed for a face centred on 64,58. n - 1 picks
  // one from the list, so n has to stay within 1 to 3.
  const one = 'M58 54L66 48V78',
    two = 'M53 56C54 44 75 45 74 57C73 65 56 70 54 78H75',
    three = 'M54 51C60 44 74 46 73 55C72 62 64 62 62 62C67 62 75 64 74 71C73 80 58 81 53 74';
  // Ribbon tails come first so the disc hides their tops. The rim has 24 points, 15 degrees apart,
  // with radius 51 for even and 45 for odd ones, which gives twelve scallops. The digit is stroked
  // twice, 13 wide in dark and 8 in cream, for an outline of 2.5.
  return (
    puff(poly('30,74 58,84 44,122 34,110 18,112', 4), '#ff7fa3') +
    puff(poly('98,74 70,84 84,122 94,110 110,112', 4), '#ff7fa3') +
    puff(curve(range(24).map((i) => polar(64, 58, i % 2 ? 45 : 51, i * 15))), deep(c, 0.06), {
      k: 1.2,
    }) +
    puff(oval(64, 58, 35), c) +
    line([one, two, three][n - 1], deep(c, 0.42), 13) +
    line([one, two, three][n - 1], '#fffdf6', 8) +
    shine(42, 36, 9, 4)
  );
};

/**
 * Builds up from cork to glass, liquid, mark and highlight. The cork reaches y 26 and the glass
 * begins at 22, so its foot is tucked behind the neck. The mark is finished markup and should sit
 * near 64,92 to stay within the liquid, which spans y 72 to 109.
 */
const bottle = (c: Color, mark: string) =>
  puff(rect(52, 8, 24, 18, 6), '#d99a63') +
  puff(poly('50,22 78,22 80,48 110,84 100,116 28,116 18,84 48,48', 15), '#eaf7ff', {
    k: 1.2,
    rim: '#8b9ad8',
  }) +
  puff(poly('34,72 94,72 103,86 95,109 33,109 25,86', 12), c, { k: 0.9, edge: 0 }) +
  mark +
  line('M44 52L30 70', '#fff', 5, 0.9);

/**
 * Each entry returns SVG markup for the 128 grid and is called without arguments. Strings joined
 * later paint over earlier ones, so the order of the parts is the stacking order. The object has
 * no wide type of its own, which keeps the exact names in its type. A key turns into an 'icon-'
 * name in makeIcons.
 */
export const THINGS = {
  // Two discs of radius 51 lie 5 apart in height, so the darker one shows below as the thickness
  // of the coin. The five circles of the flower are joined into one path before puff, so they are
  // treated as one shape and not as five separate ones.
  coin: () =>
    puff(oval(64, 67, 51), '#f59f20') +
    puff(oval(64, 62, 51), GOLD, { k: 1.3 }) +
    fill(oval(64, 62, 38), linear(['#f4a01f', '#ffd45a'])) +
    line(oval(64, 62, 38), '#fff3b8', 2, 0.8) +
    puff(
      range(5)
        .map((i) => oval(...polar(64, 62, 14, -90 + i * 72), 11.5))
        .join(''),
      '#fff0b0',
      { rim: '#e0850c', dark: '#ffc23a' },
    ) +
    fill(oval(64, 62, 6), '#f39a1a') +
    shine(35, 34, 14, 6) +
    fill(glint(100, 30, 14), '#ffffff'),
  // The outline d serves as both the body and the clip. The facets have sharp corners on the same
  // points, such as 34,20 and 118,52, and would poke past the rounded outline without the clip.
  // Change the outline and the facet points have to move with it.
  gem: () => {
    const d = poly('34,20 94,20 118,52 64,114 10,52', 9);
    return (
      puff(d, '#ff76b4', { k: 1.1 }) +
      clip(
        d,
        fill(poly('10,52 40,52 64,114', 0), '#ffa6d2', 0.7) +
          fill(poly('88,52 118,52 64,114', 0), '#dc3d8c', 0.4) +
          fill(poly('34,20 50,20 40,52 10,52', 0), '#ffdaec', 0.85) +
          fill(poly('50,20 78,20 88,52 40,52', 0), '#ffbfde', 0.8) +
          fill(poly('78,20 94,20 118,52 88,52', 0), '#f765a8', 0.5) +
          line('M10 52H118M40 52L64 114L88 52M40 52L50 20M88 52L78 20', '#ffffff', 1.8, 0.75),
      ) +
      shine(38, 34, 9, 4, -40) +
      fill(glint(98, 26, 14), '#fff')
    );
  },
  // The drop grows upward from its foot at y 122 by 114, so its tip is at y 8, just inside the
  // grid.
  energy: () =>
    puff(petal(64, 122, 114, 41, -90, 0.72), '#55c8f5', { k: 1.5 }) +
    puff(poly('72,40 42,82 62,82 56,110 88,70 68,70 76,40', 5), '#ffe46b', {
      k: 0.7,
      rim: '#2a8fd0',
    }) +
    shine(40, 62, 5, 14, 22),
  heart: () =>
    puff(heart(64, 66, 50), '#ff6f95', { k: 1.5 }) +
    shine(35, 41, 14, 7.5, -40) +
    fill(oval(23, 60, 3.6), '#fff', 0.85),
  star: () => puff(star(64, 68, 56, 5, 0.56, 15), GOLD, { k: 1.5 }) + shine(42, 50, 12, 5.5, -42),
  // Drawn level and then tilted as a whole, so the numbers stay easy to edit. The outline spans x
  // 6 to 122 and y 34 to 94, and the two arcs of radius 12 bite inward from y 52 to 76. The five
  // dashes start at y 41 and step by 10, so the last ends at 87, still inside the ticket.
  ticket: () =>
    turned(
      -14,
      64,
      64,
      puff(
        `M14 34h100a8 8 0 0 1 8 8v10a12 12 0 0 0 0 24v10a8 8 0 0 1 -8 8h-100a8 8 0 0 1 -8 -8v-10a12 12 0 0 0 0 -24v-10a8 8 0 0 1 8 -8z`,
        '#ff9dba',
        { k: 1.2 },
      ) +
        range(5)
          .map((i) => fill(rect(87, 41 + i * 10, 3.6, 6, 1.8), '#fff'))
          .join('') +
        puff(star(50, 64, 21, 5, 0.55, 5), GOLD, { k: 0.8 }) +
        line('M100 52V76', '#fff', 4, 0.85),
    ),
  // The tall crystal and its pale left face go first, so the two small ones stand in front of its
  // foot.
  crystal: () =>
    puff(poly('64,6 90,38 84,116 44,116 38,38', 7), '#a98bff', { k: 1.2 }) +
    fill(poly('64,10 66,112 47,112 42,40', 2), '#ffffff', 0.35) +
    puff(poly('26,58 40,76 42,116 20,116 14,76', 6), '#ff94c4') +
    puff(poly('102,58 114,76 108,116 86,116 88,76', 6), '#7fc8ff') +
    fill(glint(90, 22, 13), '#fff') +
    shine(54, 44, 3.6, 13, 8),
  wateringCan: () => {
    const c = '#6fd8cc';
    // Handle and spout are laid down before the body, which hides the ends that run into it. Each
    // drop is x, y and size: for 10, 74, 5 the petal starts at y 79 and rises 14 to a tip at 65,
    // so the point is up.
    return (
      tube('M90 58C126 42 126 100 92 98', 8, lit(c, 0.15)) +
      tube('M46 86L18 50', 12, c) +
      puff(poly('2,48 22,28 31,38 12,58', 6), lit(c, 0.25)) +
      puff(poly('40,46 96,46 100,112 36,112', 16), c, { k: 1.5 }) +
      puff(rect(34, 41, 68, 15, 7.5), lit(c, 0.3)) +
      bloom('sakura', 68, 84, 17) +
      [
        [10, 74, 5],
        [22, 88, 6.5],
        [8, 98, 5],
      ]
        .map(([x, y, r]) =>
          puff(petal(x, y + r, r * 2.8, r, -90, 0.9), '#74c6ff', { k: 0.5, edge: 1.6 }),
        )
        .join('') +
      shine(48, 70, 4, 11, 4)
    );
  },
  // Drawn upright, then turned about the centre. The blade starts at y 62 and covers the end of
  // the shaft at 70.
  shovel: () =>
    turned(
      40,
      64,
      64,
      tube('M64 12V70', 11, '#f0b06a') +
        tube('M50 10H78', 10, '#ff9dba') +
        puff(curve('42,66 64,62 86,66 88,92 64,124 40,92', false, 0.8), '#a9c3ee', { k: 1.3 }) +
        line('M64 74V102', '#fff', 4, 0.8),
    ),
  // Both leaves grow from 64,90 and lean 35 degrees to either side of straight up, which is -90.
  fertiliser: () =>
    puff(poly('28,30 100,30 112,112 16,112', 16), '#8fdc9b', { k: 1.5 }) +
    puff(curve('30,30 24,14 44,18 64,10 84,18 104,14 98,30 64,36'), lit('#8fdc9b', 0.3)) +
    puff(oval(64, 74, 27), '#fffaf0', { k: 0.8, rim: '#3aa36a' }) +
    leaf(64, 90, 32, -125) +
    leaf(64, 90, 32, -55) +
    line('M32 32H96', '#ff86ad', 6),
  // The stick runs from 54,70 to 24,114, and the stripes repeat that as -30 and +44 times t. For t
  // 0.3 the point is 45,83.2, and the stripe goes from 40,80.2 to 49,86.2, centred across the
  // stick. Moving the stick means changing these numbers too. Star and bow come later to cover its
  // upper end.
  wand: () =>
    tube('M54 70L24 114', 10, '#ff9cc0') +
    [0.3, 0.62]
      .map((t) => line(`M${f(54 - 30 * t - 5)} ${f(70 + 44 * t - 3)}l9 6`, '#fff', 4, 0.9))
      .join('') +
    puff(star(72, 46, 42, 5, 0.56, 11), GOLD, { k: 1.4 }) +
    shine(54, 35, 9, 4.4) +
    bow(50, 76, 17, '#a98bff') +
    fill(glint(112, 92, 13), '#ffd668') +
    fill(glint(22, 26, 11), '#ff9fc4') +
    fill(oval(94, 108, 4), '#b79bff'),
  // Each blade crosses to the other side above the pivot, so both are written out, while the
  // finger rings are mirrored. The gold pivot is last because it hides the crossing.
  scissors: () =>
    puff(poly('56,70 88,8 94,12 72,78', 4), '#c3d3f2', { k: 0.8 }) +
    puff(poly('72,70 40,8 34,12 56,78', 4), '#dde8fb', { k: 0.8 }) +
    both(
      line(oval(40, 96, 16, 18), deep('#ff86ad', 0.34), 15) +
        line(oval(40, 96, 16, 18), '#ff86ad', 10.5) +
        line('M28 90Q32 80 42 80', '#ffe1ea', 3) +
        tube('M52 82L66 66', 8, '#ff86ad', 2),
    ) +
    puff(oval(64, 66, 6), GOLD, { k: 0.5 }),
  // Hair, then collar, then handle: each part covers the end of the one before it.
  brush: () =>
    puff(curve('8,118 12,98 22,82 38,78 50,92 44,108 28,118', false, 0.9), '#ff7fa8', { k: 1.1 }) +
    puff(poly('32,78 50,60 68,78 50,96', 6), '#ffd768') +
    puff(poly('54,62 102,10 118,8 118,26 66,74', 8), '#9fd8ff', { k: 1 }) +
    shine(22, 98, 4, 9, 36),
  // The rows mix text and numbers, so x and y are typed as either. The plus sign turns them into
  // numbers for the sums, and the cast does the same job for the colour. Each highlight sits 3.5
  // left and 4 above the middle of its paint.
  palette: () =>
    puff(
      curve('64,16 104,26 120,60 108,82 88,80 80,92 86,110 60,116 22,100 8,64 24,28'),
      '#f4c78e',
      { k: 1.5 },
    ) +
    [
      ['#ff7fa3', 40, 42],
      ['#ffd054', 66, 34],
      ['#7fe0b8', 92, 46],
      ['#84c4ff', 32, 68],
      ['#b79bff', 48, 92],
    ]
      .map(
        ([c, x, y]) =>
          puff(oval(+x, +y, 10.5), c as Color, { k: 0.6 }) + shine(+x - 3.5, +y - 4, 3, 1.8),
      )
      .join(''),
  needle: () => {
    const c = '#ff94b4';
    // Five slanted threads step by 13, from y 42 to 94 on the left side, and so stay on the spool
    // between y 28 and 100. The lower flange covers the foot of the spool. The needle is a dark
    // stroke of 8 under a pale one of 4, and the short dark dash near its top is the eye.
    return (
      puff(rect(26, 12, 64, 18, 8), '#f0b06a') +
      puff(rect(34, 28, 48, 72, 6), c, { k: 1.2 }) +
      range(5)
        .map((i) => line(`M36 ${42 + i * 13}L80 ${36 + i * 13}`, deep(c, 0.18), 2.6, 0.7))
        .join('') +
      puff(rect(26, 96, 64, 18, 8), '#f0b06a') +
      line('M80 88C104 96 98 64 108 44', deep(c, 0.1), 3.6) +
      line('M114 22L98 106', '#7f8fc4', 8) +
      line('M114 22L98 106', '#dfe9ff', 4) +
      line('M112 34l-1.6 8', '#7f8fc4', 2.6)
    );
  },
  // The tower is painted after the wide roof, so it stands in front of it, and its own roof
  // follows. The nested lists pair x 22 and 94 with y 68 and 90 for four windows, clear of the
  // tower between 44 and 84.
  school: () =>
    puff(rect(14, 58, 100, 56, 8), '#ffe3c2', { k: 1.1 }) +
    puff(poly('6,62 28,40 100,40 122,62', 6), '#ff8fab', { k: 1 }) +
    puff(rect(44, 34, 40, 80, 6), '#fff2dd') +
    puff(poly('38,40 64,14 90,40', 6), '#ff7a9d') +
    puff(oval(64, 54, 10), '#bfe6ff', { k: 0.5 }) +
    line('M64 54V48M64 54L68 57', '#6b5ea8', 2.6) +
    puff('M53 114V92a11 11 0 0 1 22 0V114z', '#b07ad8', { k: 0.7 }) +
    [22, 94]
      .map((x) =>
        [68, 90].map((y) => puff(rect(x, y, 13, 14, 5), '#9fd8ff', { k: 0.5, edge: 1.8 })).join(''),
      )
      .join('') +
    line('M64 16V4', '#b0567a', 3.4) +
    puff(poly('65,3 82,8 65,14', 2), GOLD, { k: 0.4, edge: 1.6 }),
  // The two pages are the same curve reflected about x 64, so a point moved on one needs its twin
  // moved on the other. The text lines stay on the left page, between x 26 and 53, and the heart
  // is on the right.
  book: () =>
    puff(poly('10,30 62,36 66,36 118,30 118,108 66,114 62,114 10,108', 8), '#a98bff', { k: 1.1 }) +
    puff(curve('64,32 42,22 16,22 15,60 16,97 42,97 64,107 64,70', false, 0.7), '#fffaf0', {
      k: 0.8,
      rim: '#8a64c8',
    }) +
    puff(curve('64,32 86,22 112,22 113,60 112,97 86,97 64,107 64,70', false, 0.7), '#fffdf8', {
      k: 0.8,
      rim: '#8a64c8',
    }) +
    [42, 56, 70].map((y) => line(`M26 ${y}Q40 ${y - 4} 53 ${y + 4}`, '#e5b8c9', 3.4)).join('') +
    fill(heart(88, 60, 13), '#ff8fb2'),
  // Drawn standing on its point, then turned. The metal band goes on last, from y 20 to 29, to
  // cover the joint between rubber and wood.
  pencil: () =>
    turned(
      45,
      64,
      64,
      puff(rect(50, 4, 28, 20, 8), '#ff94b4') +
        puff(rect(50, 20, 28, 68, 3), GOLD) +
        fill(rect(59, 21, 9, 66), '#fff3b8', 0.8) +
        puff(poly('50,86 78,86 64,122', 4), '#ffe3c2', { k: 0.8 }) +
        fill(poly('59,108 69,108 64,121', 2), '#8a5fa0') +
        puff(rect(48, 20, 32, 9, 3), '#c3d3f2', { k: 0.5 }),
    ),
  // The right note is the left one moved by 56 and -12: the head goes from 33,94 to 89,82 and the
  // highlight from 27,88 to 83,76. The beams fall by the same 12 over 56, so keep that step when
  // moving a note.
  music: () =>
    line('M46 92V30L102 18V80', deep('#ff7fb0', 0.34), 15) +
    line('M46 92V30L102 18V80', '#ff8fb8', 10) +
    line('M46 38L102 26', '#ff8fb8', 14) +
    line('M50 30L98 20', '#ffe3ee', 3) +
    puff(oval(33, 94, 18, 14.5), '#ff8fb8', { k: 1.1 }) +
    puff(oval(89, 82, 18, 14.5), '#ff8fb8', { k: 1.1 }) +
    shine(27, 88, 6, 3) +
    shine(83, 76, 6, 3) +
    fill(glint(22, 34, 12), '#ffd054'),
  // The mesh is six lines each way, 12 apart, running past the head on purpose. The clip uses the
  // same circle as the head and trims them to it.
  mic: () =>
    turned(
      36,
      64,
      64,
      puff(poly('52,56 76,56 71,122 57,122', 7), '#a98bff') +
        puff(oval(64, 36, 30), '#ffd4e2', { k: 1.4 }) +
        clip(
          oval(64, 36, 30),
          range(6)
            .map((i) => line(`M${34 + i * 12} 0V72M28 ${8 + i * 12}H100`, '#f08fb0', 2, 0.7))
            .join(''),
        ) +
        puff(rect(38, 50, 52, 14, 7), GOLD) +
        shine(50, 22, 9, 5),
    ),
  // The ribbon is drawn twice because the lid covers the top of the first piece. The piece on the
  // lid stops 1 short of its upper and lower edges, so the outline there is left showing.
  gift: () =>
    puff(rect(18, 54, 92, 62, 12), '#ff8fae', { k: 1.4 }) +
    fill(rect(54, 54, 20, 62), linear(['#ffe08a', '#ffc64a'])) +
    puff(rect(10, 38, 108, 26, 11), '#ffa6c0') +
    fill(rect(53, 39, 22, 24), linear(['#fff0b4', '#ffd768'])) +
    bow(64, 30, 32, '#ffd054') +
    shine(26, 47, 9, 3, 0),
  // The straps run from y 17 to 112, over lid and box alike, so both must be painted first. The
  // cross band then hides the seam, and the lock goes over the band.
  chest: () =>
    puff(rect(12, 58, 104, 54, 12), '#d98f5c', { k: 1.3 }) +
    puff('M12 64V48C12 26 30 16 48 16H80C98 16 116 26 116 48V64z', '#e8a56c', { k: 1.3 }) +
    [26, 90].map((x) => puff(rect(x, 17, 13, 95, 4), GOLD, { k: 0.7 })).join('') +
    puff(rect(10, 56, 108, 14, 5), GOLD, { k: 0.8 }) +
    puff(rect(50, 50, 28, 32, 9), '#ffe08a') +
    fill(heart(64, 66, 8), '#f0608f') +
    shine(56, 27, 12, 3, 0),
  bigGift: () =>
    puff(poly('24,52 104,52 116,108 64,120 12,108', 16), '#c7a6ff', { k: 1.6 }) +
    puff(curve('64,54 34,44 22,18 44,24 64,12 84,24 106,18 94,44'), lit('#c7a6ff', 0.3)) +
    bow(64, 50, 30, '#ff86ad', true) +
    puff(star(64, 94, 15, 5, 0.55, 4), GOLD, { k: 0.7 }),
  // The header has square corners, so it is clipped to the page's own rounded shape. Days fill
  // four columns 21 apart and two rows 23 apart: i 6 is column 2, row 1, at 67,85. That cell is
  // white and its middle is about 74,92, where the heart is placed, so the two must move together.
  calendar: () =>
    puff(rect(12, 22, 104, 94, 18), '#fffaf3', { k: 1.2, rim: '#c9608a' }) +
    clip(rect(12, 22, 104, 94, 18), fill(rect(12, 22, 104, 30), linear(['#ff9dba', '#ff7a9f']))) +
    range(8)
      .map((i) =>
        fill(
          rect(25 + (i % 4) * 21, 62 + Math.floor(i / 4) * 23, 15, 15, 5),
          i === 6 ? '#ffffff' : ['#ffd4df', '#e0d4ff', '#ffe6b0', '#cdebff'][i % 4],
        ),
      )
      .join('') +
    puff(heart(74, 92, 12), '#ff6f95', { k: 0.7 }) +
    [40, 88].map((x) => tube(`M${x} 12V32`, 8, GOLD, 2)).join(''),
  // The handles are stroked twice for an outline and mirrored, and they come before the cup so
  // that it hides their inner ends.
  trophy: () =>
    both(
      line('M36 34C6 26 10 66 44 68', '#d98414', 13) +
        line('M36 34C6 26 10 66 44 68', '#ffcf58', 8.5),
    ) +
    puff(poly('54,74 74,74 80,102 48,102', 5), '#f5ab2c') +
    puff(rect(34, 98, 60, 20, 9), '#b98bf2') +
    puff(curve('28,16 64,13 100,16 96,54 64,84 32,54', false, 0.85), GOLD, { k: 1.5 }) +
    puff(star(64, 44, 19, 5, 0.55, 5), '#fff3b8', { k: 0.7, rim: '#e0850c' }) +
    shine(41, 36, 4, 12, -8),
  // Each pearl is centred 2 above a point of the crown, at x 12, 64 and 116, and covers the tip.
  crown: () =>
    puff(poly('12,38 40,60 64,22 88,60 116,38 104,104 24,104', 8), GOLD, { k: 1.4 }) +
    puff(rect(22, 92, 84, 20, 10), '#ffdc7a') +
    pearl(12, 36, 8) +
    pearl(64, 20, 9) +
    pearl(116, 36, 8) +
    puff(heart(64, 74, 12), '#ff6f9f', { k: 0.7 }) +
    puff(oval(38, 80, 6.4), '#8fd0ff', { k: 0.6 }) +
    puff(oval(90, 80, 6.4), '#8fd0ff', { k: 0.6 }),
  medal1: medal('#ffcb45', 1),
  medal2: medal('#b9c8ec', 2),
  medal3: medal('#f2a878', 3),
  // Five awning strips of 22.4 make up the width of 112, from x 8 to 120. Even strips are pink, so
  // both outer ones match. Each ends in a half circle reaching y 65.2, just above the door and
  // window at 68. The rail comes after the strips to cover their tops.
  shop: () =>
    puff(rect(18, 52, 92, 62, 8), '#fff0dc', { k: 1.1 }) +
    puff(rect(28, 68, 34, 46, 6), '#b98bf2', { k: 0.8 }) +
    puff(rect(70, 68, 32, 26, 6), '#bfe8ff', { k: 0.6 }) +
    range(5)
      .map((i) =>
        puff(
          `M${8 + i * 22.4} 22h22.4v32a11.2 11.2 0 0 1 -22.4 0z`,
          i % 2 ? '#fff8f3' : '#ff86a8',
          { k: 0.9, rim: '#c94f7e' },
        ),
      )
      .join('') +
    puff(rect(6, 14, 116, 15, 7), '#ff9dba') +
    fill(oval(55, 92, 2.6), GOLD),
  // The pink tie lies over the place where the sack and its ruffle meet, near y 40, and hides the
  // join.
  bagCoins: () =>
    puff(curve('50,40 78,40 104,70 108,104 88,118 40,118 20,104 24,70', false, 0.9), '#e8a56c', {
      k: 1.5,
    }) +
    puff(curve('50,38 38,14 54,20 64,12 74,20 90,14 78,38', false, 0.9), lit('#e8a56c', 0.2)) +
    line('M46 40H82', '#ff7fa3', 8) +
    puff(oval(64, 84, 19), GOLD, { k: 0.8 }) +
    fill(heart(64, 84, 9), '#f59f20'),
  // The fold lines come before the flap so that it lies over them. Its rim is a deepened envelope
  // pink, which ties the paler flap to the rest.
  mail: () =>
    puff(rect(8, 26, 112, 80, 16), '#ffd4e0', { k: 1.3 }) +
    line('M16 98L50 66M112 98L78 66', deep('#ffd4e0', 0.16), 3) +
    puff(poly('12,30 116,30 64,78', 12), '#fff2f4', { k: 0.9, rim: deep('#ffd4e0', 0.34) }) +
    puff(heart(64, 66, 15), '#ff6f95', { k: 0.8 }),
  // The blue panel is set in by 1 or 2 from the sheet's top and bottom, so the outline is left
  // uncovered. The pin stands with its point at 92,72, on the dotted route's last stretch.
  map: () =>
    puff(poly('8,32 44,18 84,32 120,18 120,98 84,112 44,98 8,112', 6), '#d9f2b4', { k: 1.1 }) +
    fill(poly('44,20 84,33 84,110 44,97', 0), '#bfe6ff', 0.75) +
    line('M20 92C36 66 54 94 70 74S92 62 100 72', '#ff86a8', 4) +
    puff(`${petal(92, 72, 56, 20, -90, -0.2)}`, '#ff7a9d', { k: 1 }) +
    fill(oval(92, 36, 7.5), '#fff'),
  // The lens is a cream ring of 29 with glass of 20 over it, which leaves a border of 9. The glass
  // gets its own radial paint, with the light spot up and to the left of the middle.
  camera: () =>
    puff(rect(40, 18, 48, 26, 9), '#d9c8ff') +
    puff(rect(8, 32, 112, 78, 20), '#c3a9ff', { k: 1.4 }) +
    puff(oval(64, 72, 29), '#fffaf3', { k: 0.8, rim: '#7a55c4' }) +
    puff(oval(64, 72, 20), '#6d8df0', {
      k: 1,
      paint: radial(['#bfe6ff', '#6d8df0', '#4a4fc0'], 0.4, 0.35, 0.7),
    }) +
    shine(56, 64, 6, 4) +
    fill(oval(102, 50, 5), '#ffd768') +
    puff(heart(26, 52, 7), '#ff7fa3', { k: 0.4, edge: 1.4 }),
  potion: () => bottle('#ff86b8', fill(heart(64, 92, 11), '#fff', 0.9)),
  dye: () => bottle('#9f8cff', fill(glint(64, 92, 15), '#fff', 0.95)),
  // The icing is painted over the upper edge of the cake and the cherry over the icing. Sprinkle
  // colours are picked by position from a list of four, so a fifth sprinkle needs a fifth colour.
  cake: () =>
    puff(rect(20, 70, 88, 44, 12), '#ffe9c9', { k: 1.2 }) +
    fill(rect(21, 88, 86, 8), '#ff9dba') +
    puff(
      curve('16,74 20,50 64,40 108,50 112,74 98,84 84,74 70,86 56,74 42,84 28,74', false, 0.9),
      '#ffb4cb',
      { k: 1.2 },
    ) +
    puff(oval(64, 32, 16), '#ff5f7f', { k: 1.1 }) +
    line('M64 18Q68 8 78 8', '#5fbf86', 4.5) +
    shine(57, 26, 5, 3) +
    [
      [36, 60],
      [90, 60],
      [52, 56],
      [78, 66],
    ]
      .map(([x, y], i) => fill(rect(x, y, 8, 3.6, 1.8), ['#fff', '#ffd768', '#9fd8ff', '#fff'][i]))
      .join(''),
  // The wrapper ends go under the ball, which hides their inner tips. Each turn holds two blades
  // half a circle apart, so three turns of 60 degrees give six even blades. The clip keeps them
  // within the ball.
  candy: () =>
    both(puff(poly('36,64 8,40 14,60 4,66 14,74 10,90', 5), '#ffd4e2')) +
    puff(oval(64, 64, 33), '#ff8fb8', { k: 1.4 }) +
    clip(
      oval(64, 64, 33),
      range(3)
        .map((i) =>
          turned(
            i * 60 - 20,
            64,
            64,
            fill(
              curve('64,64 70,46 60,28 76,26 82,46', false, 0.8) +
                curve('64,64 58,82 68,100 52,102 46,82', false, 0.8),
              '#fff',
              0.8,
            ),
          ),
        )
        .join(''),
    ) +
    shine(46, 46, 9, 5),
  butterfly: () => {
    // Only the left wing is described. The lower part comes first so that the upper one overlaps
    // it.
    const wing =
      puff(curve('62,66 40,70 24,88 30,108 48,106 60,88'), '#ffb0d0', { k: 1.1 }) +
      puff(curve('62,64 54,34 30,16 10,22 8,50 28,70 50,72'), '#8fb4ff', { k: 1.4 }) +
      fill(oval(28, 40, 8, 10), '#fff', 0.75) +
      fill(oval(40, 90, 5), '#fff', 0.75);
    // The wings stop at x 62 and their mirror images start at 66. The body, from 58 to 70, goes on
    // last to close that gap and cover the roots of the feelers.
    return (
      both(wing) +
      both(line('M63 44C58 30 50 24 44 24', '#7a55a8', 3.6) + fill(oval(43, 24, 4), '#7a55a8')) +
      puff(rect(58, 42, 12, 56, 6), '#8f6fd0', { k: 0.6 })
    );
  },
  // The chimney is painted before the roof, so the slope hides its foot.
  house: () =>
    puff(rect(22, 54, 84, 60, 10), '#fff0dc', { k: 1.2 }) +
    puff(rect(84, 18, 16, 30, 4), '#ffb07a') +
    puff(poly('64,10 122,60 112,70 16,70 6,60', 9), '#ff8fab', { k: 1.4 }) +
    puff('M50 114V90a14 14 0 0 1 28 0V114z', '#b98bf2', { k: 0.8 }) +
    puff(heart(64, 46, 10), '#fff4d2', { k: 0.5, rim: '#c94f7e' }) +
    fill(oval(72, 100, 2.6), GOLD) +
    [
      [32, 82],
      [86, 82],
    ]
      .map(([x, y]) => puff(rect(x, y, 12, 14, 4), '#bfe8ff', { k: 0.4, edge: 1.6 }))
      .join(''),
  // Leaves and flower go first, and the pot and its rim then cover the point at 64,62 from which
  // the leaves grow.
  pot: () =>
    leaf(64, 62, 42, -140) +
    leaf(64, 62, 42, -40) +
    bloom('rose', 64, 36, 27) +
    puff(poly('28,72 100,72 90,118 38,118', 10), '#f2a070', { k: 1.3 }) +
    puff(rect(20, 60, 88, 20, 9), '#ffb88a') +
    shine(32, 69, 7, 2.6, 0),
  // Each garment hangs from the rail at y 34 by a hook ending at 42. It is 14 wide at the top and
  // 26 at the hem, so the one at x 40 spans 27 to 53 below. The spacing is 24, so neighbours
  // overlap by 2, and all three stay inside the dark opening from 24 to 104.
  closet: () =>
    puff(rect(14, 10, 100, 104, 16), '#ffb4cb', { k: 1.4 }) +
    puff(rect(24, 22, 80, 78, 8), '#9a6fc4', { k: 1, rim: deep('#ffb4cb', 0.34) }) +
    line('M26 34H102', GOLD, 5) +
    [
      ['#ff86ad', 40],
      ['#8fd0ff', 64],
      ['#ffdc7a', 88],
    ]
      .map(
        ([c, x]) =>
          line(`M${x} 34V42`, '#fff0c4', 3) +
          puff(
            poly(
              [
                [+x - 7, 42],
                [+x + 7, 42],
                [+x + 13, 88],
                [+x - 13, 88],
              ],
              5,
            ),
            c as Color,
            { k: 0.8, edge: 1.8 },
          ),
      )
      .join('') +
    puff(rect(22, 108, 18, 12, 4), '#f08fb0') +
    puff(rect(88, 108, 18, 12, 4), '#f08fb0') +
    bow(64, 13, 20, '#ffd054'),
  // Bells and feet come before the case so that it overlaps them. The twelve marks are 30 degrees
  // apart, and each third one has radius 3 instead of 1.6 for the quarter hours.
  clock: () =>
    [28, 100].map((x) => puff(oval(x, 24, 15), '#ff9dba', { k: 0.8 })).join('') +
    [
      [34, 112, 24, 122],
      [94, 112, 104, 122],
    ]
      .map(([a, b, c, d]) => tube(`M${a} ${b}L${c} ${d}`, 8, '#ff9dba'))
      .join('') +
    puff(oval(64, 68, 50), '#ff8fab', { k: 1.3 }) +
    puff(oval(64, 68, 37), '#fffaf3', { k: 0.9, rim: '#c94f7e' }) +
    line('M64 68V44M64 68L80 78', '#8a4f7a', 6.5) +
    fill(oval(64, 68, 5), '#ff6f95') +
    range(12)
      .map((i) => fill(oval(...polar(64, 68, 30, i * 30), i % 3 ? 1.6 : 3), '#d9a0b8'))
      .join(''),
  // The stream runs from y 58 to 82, reaching into both the upper sand, which ends at 60, and the
  // heap, which starts at 78. The two caps are painted over the ends of the glass.
  hourglass: () =>
    puff(
      curve('34,20 94,20 92,44 72,64 92,84 94,108 34,108 36,84 56,64 36,44', false, 0.8),
      '#dff2ff',
      { k: 1.2, rim: '#8b9ad8' },
    ) +
    fill(poly('42,38 86,38 66,60 62,60', 4), '#ffc64a') +
    fill(curve('42,102 48,88 64,78 80,88 86,102', false, 0.8), '#ffc64a') +
    line('M64 58V82', '#ffc64a', 3) +
    [[10], [100]].map(([y]) => puff(rect(24, y, 80, 18, 8), '#ff9dba')).join('') +
    line('M46 30Q44 42 54 50', '#fff', 4, 0.9),
  // One closed path with a knob on the top and right sides and plain left and bottom sides. The
  // control points lie 26 out, so each knob reaches 19.5 past its edge: up to y 20.5 and across to
  // x 119.5, within the grid.
  puzzle: () =>
    puff(
      'M24 40h22c-8 -26 32 -26 24 0h22a8 8 0 0 1 8 8v20c26 -8 26 32 0 24v14a8 8 0 0 1 -8 8h-68a8 8 0 0 1 -8 -8v-58a8 8 0 0 1 8 -8z',
      '#8fd9b4',
      {
        k: 1.5,
      },
    ) +
    shine(32, 52, 8, 3.6, -30) +
    fill(heart(58, 78, 14), '#fff', 0.85),
  // The clapper comes first, so the bell hides its upper part and only what hangs below the lip
  // shows.
  bell: () =>
    puff(oval(64, 106, 13), '#f5ab2c', { k: 0.8 }) +
    puff(curve('64,16 92,30 98,68 114,92 106,102 22,102 14,92 30,68 36,30', false, 0.85), GOLD, {
      k: 1.5,
    }) +
    line('M24 88Q64 96 104 88', '#e8960f', 3, 0.7) +
    bow(64, 20, 25, '#ff86ad') +
    shine(46, 52, 4, 13, 12),
  // The head is three circles of radius 17, set 120 degrees apart and 16 from 64,32, joined into
  // one path. It follows the shaft to hide its upper end. The whole key is drawn upright and
  // turned at the end.
  key: () =>
    turned(
      45,
      64,
      64,
      tube('M64 52V116', 11, GOLD) +
        tube('M68 94H84M68 112H88', 10, GOLD) +
        puff(
          range(3)
            .map((i) => oval(...polar(64, 32, 16, -90 + i * 120), 17))
            .join(''),
          GOLD,
          { k: 1 },
        ) +
        puff(heart(64, 32, 11), '#ff7fa3', { k: 0.6 }),
    ),
  // The shackle reaches down to y 58, while the body starts at 50 and covers its ends. Heart and
  // slot share one brown, so they read as a single keyhole.
  lock: () =>
    line('M40 58V38C40 6 88 6 88 38V58', '#8b86b8', 16) +
    line('M40 58V38C40 6 88 6 88 38V58', '#dfe4fa', 10.5) +
    puff(rect(20, 50, 88, 66, 20), '#ffc64a', { k: 1.5 }) +
    fill(heart(64, 78, 12), '#a85a1c') +
    fill(rect(60.6, 84, 7, 16, 3), '#a85a1c') +
    shine(34, 62, 8, 3.4, 0),
  // The handle starts at 84,84, about 42 from the centre of the ring, so the ring of radius 44
  // hides its end when painted over it.
  search: () =>
    tube('M84 84L112 112', 15, '#ff94b4') +
    puff(oval(54, 54, 44), '#ffd054', { k: 1 }) +
    puff(oval(54, 54, 32), '#d4f0ff', { k: 0.8, rim: '#d98a1e' }) +
    line('M36 52C36 42 44 36 54 36', '#fff', 6),
  // The clip reaches 6 past the left, top and right of the grid but ends at y 120, so it mainly
  // cuts the portraits off below with rounded corners. The second photo lies in front of the
  // first.
  friends: () =>
    clip(
      rect(-6, -6, 140, 126, 30),
      drawPhoto('star', 88, 96, 190) + drawPhoto('petal', 42, 112, 200),
    ),
  // One path is stroked three times, 30, 23 and 14 wide. That leaves a teal rim of 3.5 and a cream
  // band of 4.5 round the green. The widest has to be first.
  check: () =>
    line('M26 66L54 94L104 36', '#0d8a77', 30) +
    line('M26 66L54 94L104 36', '#fffaf5', 23) +
    line('M26 66L54 94L104 36', '#3fcfab', 14) +
    line('M30 62L54 86L98 36', '#b6f5e2', 4, 0.8),
  chat: () =>
    puff(
      'M24 14H104a18 18 0 0 1 18 18V72a18 18 0 0 1 -18 18H62L36 116V90H24A18 18 0 0 1 6 72V32A18 18 0 0 1 24 14z',
      '#8fd9f5',
      { k: 1.5 },
    ) +
    [38, 64, 90].map((x) => fill(oval(x, 52, 7.5), '#fff')).join('') +
    shine(24, 28, 8, 3.6, -30),
  // The first two rows get a tick and the third an empty ring. The middle bar stops at 84 instead
  // of 90, so the rows differ in length.
  task: () =>
    puff(rect(18, 16, 92, 102, 16), '#ffd08a', { k: 1.2 }) +
    puff(rect(28, 28, 72, 80, 8), '#fffaf3', { k: 0.7, rim: '#d98a3e' }) +
    [46, 68, 90]
      .map(
        (y, i) =>
          (i < 2
            ? line(`M38 ${y}l6 6l10 -12`, '#3ec6a0', 6)
            : puff(oval(46, y, 7), '#ffd4df', { k: 0.4, edge: 1.6 })) +
          line(`M64 ${y}H${i === 1 ? 84 : 90}`, '#e5b8c9', 6),
      )
      .join('') +
    puff(rect(42, 8, 44, 20, 8), '#ff86a8'),
  // The hill runs down to y 110 but the photo ends at 91, so it is clipped to the same rounded
  // rectangle.
  album: () =>
    puff(rect(30, 12, 86, 86, 10), '#d9c8ff') +
    puff(rect(12, 28, 88, 88, 10), '#fffaf3', { k: 1, rim: '#b0668c' }) +
    fill(rect(21, 37, 70, 54, 6), linear(['#bfe6ff', '#ffe0ea'])) +
    fill(oval(74, 52, 8), '#ffe27a') +
    clip(
      rect(21, 37, 70, 54, 6),
      fill(curve('10,110 20,74 40,62 58,78 72,70 96,84 100,110'), '#8fdcae'),
    ) +
    fill(heart(56, 103, 7), '#ff86a8'),
  // Four holes start at x 22 and step by 24, so the last ends at 106 and the row is centred on 64.
  // The inner list repeats each one at the top and bottom.
  video: () =>
    puff(rect(8, 26, 112, 78, 20), '#9f7bf2', { k: 1.4 }) +
    range(4)
      .map((i) =>
        [35, 89].map((y) => fill(rect(22 + i * 24, y, 12, 7, 3.5), '#fff', 0.75)).join(''),
      )
      .join('') +
    puff(poly('50,46 84,65 50,84', 7), '#fff', { k: 0.6, rim: '#6a45c0' }),
  bow: () => bow(64, 58, 56, '#ff86ad', true) + fill(glint(104, 22, 13), '#ffd054'),
  // The first arc, of radius 54, takes the long way round for the outer edge. The second, of
  // radius 44, bends back into the disc and carves out the crescent, leaving space for the star.
  moon: () =>
    puff('M76 12A54 54 0 1 0 118 84A44 44 0 0 1 76 12z', '#ffe08a', { k: 1.5 }) +
    puff(star(96, 34, 14, 5, 0.55, 4), '#fff3b8', { k: 0.6, rim: '#e0a02c' }) +
    fill(glint(112, 62, 8), '#fff'),
  // Ten rays turned by 36 degrees fill the circle. Each x places an eye and a cheek, and the cheek
  // moves 7 away from the middle: from 52 to 45 and from 76 to 83.
  sun: () =>
    range(10)
      .map((i) =>
        turned(i * 36, 64, 64, puff(petal(64, 28, 24, 9, -90, 0.4), '#ffb84a', { k: 0.7 })),
      )
      .join('') +
    puff(oval(64, 64, 34), '#ffd657', { k: 1.4 }) +
    shine(50, 46, 9, 5) +
    [52, 76]
      .map(
        (x) =>
          fill(oval(x, 63, 3, 4.2), '#a85a1c') +
          fill(oval(x + (x < 64 ? -7 : 7), 72, 4.5, 3), '#ff9a7a'),
      )
      .join('') +
    line('M58 74Q64 80 70 74', '#a85a1c', 3),
  // The string goes first and the knot last, so the knot covers both the top of the string and the
  // foot of the balloon.
  balloon: () =>
    line('M64 96C56 106 72 112 64 124', '#c9789c', 3) +
    puff(curve('64,8 92,18 102,48 88,80 64,98 40,80 26,48 36,18'), '#ff8fb0', { k: 1.6 }) +
    puff(poly('64,94 72,104 56,104', 3), '#ff7a9f', { k: 0.4 }) +
    shine(44, 36, 7, 14, 28),
  // The stand starts at y 92 and the ball reaches down to 101, so the ball, painted later, rests
  // in it. The glints go over the radial paint to seem inside the glass.
  orb: () =>
    puff(poly('34,92 94,92 106,118 22,118', 8), GOLD) +
    puff(oval(64, 54, 47), '#b79bff', {
      k: 1.6,
      paint: radial(['#ffe3f6', '#d2b4ff', '#8f7bf0'], 0.45, 0.4, 0.62),
    }) +
    fill(glint(64, 58, 22), '#fff', 0.95) +
    fill(glint(88, 40, 8), '#fff', 0.9) +
    fill(glint(42, 76, 7), '#fff', 0.9) +
    shine(38, 28, 11, 5),
};
