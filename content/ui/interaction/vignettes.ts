/** What the four games are about, each in one look: scenes for the dialog that opens them. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import {
  blur,
  clip,
  dice,
  fill,
  glint,
  heart,
  line,
  linear,
  oval,
  petal,
  picture,
  polar,
  puff,
  radial,
  rect,
  shine,
  star,
  type Pt,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { placed } from '../base/placed.ts';
import { at, many } from '../base/repeat.ts';

/**
 * Frame and magic's glints follow this width, but the scenes are otherwise placed with fixed
 * numbers and would have to be moved by hand.
 */
const W = 440;
/**
 * The frame starts at 8 and is 24 lower than this, so it ends at 224 and the clip cuts what a
 * scene draws below.
 */
const H = 240;

/** A window into a scene, with a cream edge. */
const vignette = (sky: Color[], scene: () => string) =>
  picture(W, H, () => {
    // Edge strokes are centred on this outline and painted before the sky, which covers their
    // inner half: 4 of the cream's 8 remain, with 2 of the darker edge beyond them. The scene is
    // clipped to the same outline. The fine white line comes last, 3 further inside, so that no
    // scene can cover it.
    const frame = rect(10, 8, W - 20, H - 24, 30);
    return (
      lifted(4, line(frame, deep(sky[0], 0.3), 12) + line(frame, '#fff6ec', 8)) +
      fill(frame, linear(sky)) +
      clip(frame, scene()) +
      line(rect(13, 11, W - 26, H - 30, 27), '#ffffff', 2, 0.6)
    );
  });

/**
 * The middle of the oval lies below the window, so only its cap shows: at y 262 with ry 60 the top
 * is at 202, and 22 are seen.
 */
const hill = (x: number, y: number, rx: number, ry: number, c: Color) =>
  fill(oval(x, y, rx, ry), linear([lit(c, 0.4), c]));

/**
 * The line is drawn twice, wide and blurred for the glow and then thin and sharp. The stars follow
 * so that they cover its corners, and the wand lies over them.
 */
const magic = () =>
  vignette(['#5b4bb0', '#9a78d8', '#f3b3d6'], () => {
    // Each of the 44 glints throws for x, y, size and opacity, in that order. Their y stops at
    // 190, above the hills that begin at 202 and 208.
    const luck = dice(8);
    // A heart, mirrored about x 220, from the notch at (220,76) clockwise round the tip at
    // (220,168). The order matters, since the line below joins them one after the other.
    const points: Pt[] = [
      [220, 76],
      [254, 48],
      [294, 66],
      [288, 112],
      [220, 168],
      [152, 112],
      [146, 66],
      [186, 48],
    ];
    // A joined pair turns into 'x,y', so this gives M220,76L254,48 and so on, and z leads back to
    // the notch.
    const way = `M${points.join('L')}z`;
    return (
      many(44, () => fill(glint(luck(W), luck(10, 190), luck(2, 8)), '#fff6d8', luck(0.4, 1))) +
      hill(90, 262, 190, 60, '#7a62c8') +
      hill(360, 270, 200, 62, '#6a55b8') +
      blur(6, line(way, '#ffe9a0', 14, 0.8)) +
      line(way, '#fffbe6', 4) +
      points
        .map(
          ([x, y]) =>
            puff(star(x, y, 15, 5, 0.56, 4), '#ffd054', { k: 0.7 }) + shine(x - 4, y - 5, 3, 1.6),
        )
        .join('') +
      placed(THINGS.wand(), 332, 146, 112, -88) +
      placed(THINGS.moon(), 74, 62, 66)
    );
  });

/**
 * The stripes lie 4 apart and are 5 wide, so each covers the edge of the one before and no gap
 * opens. The first colour is the one furthest right.
 */
const PAINTS = ['#ffa351', '#ffda36', '#35e08a', '#4fd0ff', '#bb6cff', '#ff5cb9', '#ff5f5f'];

/**
 * The grey flower is drawn whole, then the pink one in the same place, clipped to the right of a
 * wavy cut. Since both use the same numbers, petals and face meet at the cut. The stripes follow
 * nearly the same curve and hide the seam, so a change to the cut must be made to them too.
 */
const purify = () =>
  vignette(['#bfe9ff', '#e9f8ee', '#fff3e2'], () => {
    // Seven petals at 51.4 degrees make 359.8, a full turn but for a hair, starting straight up.
    // The centre is chosen by comparing with the exact grey: if that grey changes in the call
    // alone, the dull flower gets a golden centre.
    const flower = (c: Color) =>
      many(7, (i) =>
        puff(petal(...polar(220, 100, 10, i * 51.4 - 90), 74, 27, i * 51.4 - 90, 0.1), c, {
          k: 1.2,
        }),
      ) + puff(oval(220, 100, 27), c === '#8d86a8' ? '#7a7396' : '#ffd45c');
    // Eyes at 207 and 233 and a mouth from 211 to 229 sit evenly about x 220, the flower's middle.
    // Only the ink differs between the two faces.
    const face = (ink: Color) =>
      `<g fill="none" stroke="${ink}" stroke-width="3.6" stroke-linecap="round"><path d="M207 98v4M233 98v4M211 110q9 8 18 0"/></g>`;
    return (
      hill(80, 250, 180, 52, '#a4dfb8') +
      hill(370, 254, 190, 56, '#8fd6ab') +
      flower('#8d86a8') +
      face('#4a4468') +
      clip(`M232 -20Q196 60 236 110T210 260H460V-20z`, flower('#ff94bd') + face('#a0522d')) +
      PAINTS.map((c, i) =>
        line(
          `M${232 - i * 4} 8Q${196 - i * 4} 64 ${236 - i * 4} 112T${214 - i * 4} 240`,
          c,
          5,
          0.95,
        ),
      ).join('') +
      placed(THINGS.brush(), 330, 130, 104, 12) +
      at('66,70,14 104,128,10 372,52,12 402,108,8', (x, y, r) => fill(glint(x, y, r), '#fff'))
    );
  });

/**
 * Layers go from sun and hills to the cloth and what stands on it. The cloth widens from 300 at y
 * 176 to 380 at 232, and the stripes lean outwards by their distance from the fifth, so that it
 * seems to lie flat.
 */
const date = () =>
  vignette(['#ffd3b0', '#ffe7d0', '#fff6e0'], () => {
    // Only x can be chosen; the foot is fixed at 176, where the cloth begins. The handle is
    // stroked dark at 9 and then in colour at 5, and it comes before the cup, which hides its
    // ends.
    const cup = (x: number, c: Color) =>
      line(`M${x + 21} 142q20 4 5 22`, deep(c, 0.4), 9) +
      line(`M${x + 21} 142q20 4 5 22`, c, 5) +
      puff(`M${x - 25} 134h50q0 42 -25 42t-25 -42z`, c) +
      fill(heart(x, 152, 8), '#fff') +
      line(`M${x - 8} 122q-8 -10 0 -18t0 -16M${x + 8} 124q-8 -10 0 -18`, '#fff', 4, 0.85);
    return (
      fill(
        oval(360, 62, 90),
        radial([
          [0, '#fffbe0', 1],
          [1, '#fff3c0', 0],
        ]),
      ) +
      hill(60, 236, 190, 76, '#b6e2a8') +
      hill(380, 240, 210, 82, '#a3d99e') +
      at('46,168 396,164 420,182', (x, y, i) =>
        bloom((['daisy', 'rose', 'sakura'] as const)[i], x, y, 13),
      ) +
      fill('M70 176H370L410 232H30z', '#fff8f2') +
      many(9, (i) =>
        fill(`M${70 + i * 33.4} 176h16.7l${(i - 4) * 5.4 + 5} 56h-${24}z`, '#ff9db8', 0.75),
      ) +
      fill('M62 190H378L386 201H54zM44 214H396L404 225H36z', '#ff9db8', 0.4) +
      placed(THINGS.cake(), 220, 132, 112) +
      cup(120, '#8fcaff') +
      cup(316, '#ff9dba')
    );
  });

/** A ball wound from petals. */
export const petalBall = (x: number, y: number, r: number, c: Color) => {
  // Serves as both the body and the clip: the petals start a tenth of r off the middle and are
  // 1.15 r long, so they run past the edge. Measures follow r, so the ball can be drawn at any
  // size.
  const skin = oval(x, y, r);
  return (
    puff(skin, c, { k: r / 26 }) +
    clip(
      skin,
      many(6, (i) =>
        fill(
          petal(x - r * 0.1, y - r * 0.1, r * 1.15, r * 0.36, i * 60 + 12, 0.2),
          i % 2 ? '#ffffff' : lit(c, 0.62),
          0.75,
        ),
      ),
    ) +
    fill(oval(x - r * 0.1, y - r * 0.1, r * 0.2), '#ffd45c') +
    shine(x - r * 0.42, y - r * 0.5, r * 0.24, r * 0.12)
  );
};

/**
 * Three balls of growing radius, 25, 29 and 36, show one flight coming nearer. They are painted
 * over the dotted path.
 */
const ball = () =>
  vignette(['#8fd0ff', '#c9ecff', '#f2fbe6'], () => {
    // The balls sit at the start, at the first landing (196,150) and at the end; the landing at
    // (292,146) has none. If a point moves here, its ball has to move with it.
    const arc = 'M70 176Q120 -40 196 150Q236 -24 292 146Q330 20 366 96';
    return (
      many(3, (i) =>
        fill(
          [
            oval(70 + i * 140, 46 + (i % 2) * 20, 34, 13),
            oval(92 + i * 140, 36 + (i % 2) * 20, 20, 14),
          ].join(''),
          '#fff',
          0.85,
        ),
      ) +
      hill(110, 250, 240, 74, '#a4e0a0') +
      hill(380, 256, 200, 70, '#8ad795') +
      `<path d="${arc}" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" stroke-dasharray="1 13"/>` +
      petalBall(70, 168, 25, '#7fb6ff') +
      petalBall(196, 142, 29, '#ffb84d') +
      petalBall(368, 92, 36, '#ff86ad') +
      at(
        '110,208 262,206 334,200',
        (x, y, i) =>
          leaf(x, y, 22, -120) +
          leaf(x, y, 22, -60) +
          bloom((['daisy', 'tulip', 'daisy'] as const)[i], x, y - 12, 11),
      ) +
      fill(glint(320, 52, 12), '#fff') +
      fill(glint(410, 60, 9), '#fff')
    );
  });

/**
 * The keys are spread into the sheet beside the titles, so they must not repeat a name there.
 */
export const makeVignettes = () => ({
  'play-magic': magic(),
  'play-purify': purify(),
  'play-date': date(),
  'play-ball': ball(),
});
