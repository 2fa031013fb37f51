/** The tailor's tools. */
import { Path, TAU, type V3 } from '../../doll/base/math.ts';
import { Mesh, rgb, sheet } from '../../doll/base/mesh.ts';
import { blob, tube } from '../../doll/base/shapes.ts';
import { makeBlossom } from '../../doll/sewing/bow.ts';
import { GOLD } from '../../doll/sewing/jewels.ts';
import { picture, rect, fill, linear } from '../../../art/kit/svg.ts';
import { heart, lathe, put, ring, way } from '../shapes.ts';
import type { Thing } from '../Thing.ts';

/**
 * A piece with a picture gets a texture and UVs when it is written. White multiplied by the
 * colours of the mesh leaves them as they are, so this holds the place of a pattern without
 * changing the look.
 */
const white = () => picture(8, 8, () => fill(rect(0, 0, 8, 8), linear(['#ffffff', '#ffffff'])));

/** A stand with a hanger. Clothes hang on it as on a girl 1.45 metres tall. */
export function rack(): Thing {
  const wood = '#e0b07c';
  const hanger = tube(
    way('-.105,1.05,-.005 -.06,1.082,-.005 0,1.1,-.005 .06,1.082,-.005 .105,1.05,-.005'),
    () => 0.011,
    20,
    8,
    {
      color: () => rgb(wood),
    },
  );
  // Where a point is given twice, the second time with a new colour, the colour changes at a sharp
  // edge instead of fading along the next stretch.
  const stand = lathe(
    `0 1.125 ${GOLD}, .014 1.115, .018 1.1, .012 1.085, .012 1.085 ${wood}, .013 .9, .015 .3, .02 .12,
     .03 .08 ${GOLD}, .03 .07, .03 .07 #fff3f0, .12 .05, .2 .03, .21 .012, .2 0`,
    24,
  );
  // At radius 0.155 the foot of the stand is about 0.041 high, so blossoms at 0.045 rest just on
  // top of it. They lean outwards with its slope.
  const feet = ring(
    5,
    () =>
      put(
        makeBlossom({ at: [0, 0, 0], out: [0, 1, 0.4], size: 0.032, color: '#ff9dba' }),
        [0, 0.045, 0.155],
      ),
    36,
  );
  // The hanger was already drawn at z −0.005; the stand and its feet are moved there to meet it.
  const mesh = put(stand, [0, 0, -0.005]).add(hanger, put(feet, [0, 0, -0.005]));
  return { parts: [{ name: 'yijia', pieces: [{ mesh, surface: 'shiny' }] }] };
}

/**
 * It sprays away from the player, up and to the left of her hand, so that she sees what she sprays. The
 * bottle below it takes the colour of its paint.
 */
export function sprayGun(): Thing {
  const bottle = lathe(
    '0 .05 #ffffff, .02 .05, .036 .044, .043 .02, .043 -.03, .036 -.046, 0 -.05',
    18,
  );
  // The axis of the gun. It runs from the butt near the hand to the tip, which lies left, up and
  // away from the player.
  const [TIP, BUTT]: V3[] = [
    [-0.095, 0.125, -0.06],
    [-0.012, 0.03, 0],
  ];
  // Part 0 is the butt and part 1 the tip; 0.5 gives (−0.0535, 0.0775, −0.03).
  const along = (part: number): V3 => TIP.map((x, k) => BUTT[k] + (x - BUTT[k]) * part) as V3;
  const barrel = (from: number, to: number, radius: (k: number) => number, color: string) =>
    tube(new Path([along(from), along((from + to) / 2), along(to)]), radius, 8, 14, {
      color: () => rgb(color),
    });
  // The pieces overlap a little, 0.7 against 0.72, so that no gap shows, and the gold starts with
  // the radius 0.015 at which the white ends. The pink band keeps 0.022 and stands out from the
  // tapering barrel.
  const gun = new Mesh().add(
    barrel(0, 0.72, (k) => 0.022 - 0.007 * k, '#fff6f4'),
    barrel(0.7, 0.98, (k) => 0.015 - 0.007 * k, GOLD),
    barrel(0.3, 0.38, () => 0.022, '#ff8fb2'),
    put(
      blob([0, 0, 0], [0.018, 0.05, 0.021], 10, 8, rgb('#ff8fb2')),
      [0.008, -0.008, 0.012],
      [-10, 0, 24],
    ),
    put(heart([0, 0, 0], 0.013, '#ffffff'), [-0.035, 0.052, 0.012]),
  );
  // The bottle is a node of its own, built around its own middle and placed by `at`. The last
  // child has no mesh: it only marks the mouth of the gun.
  return {
    parts: [
      {
        name: 'gun',
        pieces: [{ mesh: gun, surface: 'shiny' }],
        children: [
          {
            name: 'bottle',
            at: [0.03, -0.085, 0.005],
            pieces: [{ name: 'pt_c', mesh: bottle, surface: 'satin', picture: white() }],
          },
          { name: 'guadian_eff', at: TIP },
        ],
      },
    ],
  };
}

/** Where the roller turns, seen from the hand that holds it. */
const ROLLER: V3 = [-0.075, 0.105, -0.03];

/** Prints roll off it, up and to the left of the hand; its sleeve shows the pattern. */
export function roller(): Thing {
  // `u` goes round the sleeve and `v` along it, from x −0.06 to 0.06. The UVs swap them, so the
  // width of the picture lies along the axis. The seam, at u 0, is at the back, towards −z.
  const sleeve = sheet(
    20,
    1,
    (u, v) => ({
      p: [(v - 0.5) * 0.12, Math.sin(u * TAU) * 0.026, -Math.cos(u * TAU) * 0.026],
      uv: [v, u],
    }),
    { wrap: true, flip: true },
  );
  // The caps are wider than the sleeve, 0.028 against 0.026, and reach in to x ±0.059, so they
  // cover its open ends.
  const caps = [-1, 1].map((s) =>
    put(
      lathe(`0 .006 ${GOLD}, .02 .006, .028 .003, .028 -.003, 0 -.003`, 18),
      [s * 0.062, 0, 0],
      [0, 0, -s * 90],
    ),
  );
  const frame = tube(
    way('.062,0,0 .082,0,.002 .084,-.03,.01 .06,-.055,.02 .068,-.085,.028'),
    () => 0.006,
    22,
    7,
    { color: () => rgb('#c9b4ff') },
  );
  // Tilted by 12 degrees, the top of the grip comes to about (0.07, −0.081), where the frame ends
  // inside it.
  const grip = put(
    lathe(
      `0 .04 ${GOLD}, .012 .036, .017 .025 #ff8fb2, .015 -.01, .018 -.05, .012 -.064, 0 -.068`,
      14,
    ),
    [0.078, -0.12, 0.03],
    [0, 0, 12],
  );
  // These pieces are built around the axis of the roller and then moved. The grip thereby lands at
  // (0.003, −0.015, 0), in the hand. The sleeve is moved by its node instead and keeps the axis as
  // its origin.
  const turning = put(new Mesh().add(...caps, frame, grip), ROLLER);
  return {
    parts: [
      {
        name: 'roller',
        pieces: [{ mesh: turning, surface: 'shiny' }],
        children: [
          {
            name: 'sleeve',
            at: ROLLER,
            pieces: [{ name: 'sz_st', mesh: sleeve, surface: 'cloth', picture: white() }],
          },
          { name: 'guadian_eff', at: ROLLER },
        ],
      },
    ],
  };
}
