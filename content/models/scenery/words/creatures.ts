// Small company and things left lying about: nobody needs them, everybody looks for them.

import { type V3, mix } from '../../doll/base/math.ts';
import { Path } from '../clay/Path.ts';
import type { Mesh } from '../clay/mesh.ts';
import { rgb } from '../clay/mesh.ts';
import { corners, heart } from '../clay/outlines.ts';
import { ball, lathe, plate, slab, tube } from '../clay/shapes.ts';
import { bow } from './cloth.ts';

/** Sits upright, 0.3 high without its ears; looks to +z. */
export function rabbit(fur = '#ffffff', ribbon = '#ff8fb0'): Mesh {
  const [f, shade] = [fur, '#e9daf2'].map(rgb);
  // Shade by the direction of the surface: straight up gives the pure fur colour, sideways 0.62 of
  // it, straight down 0.24. This paints soft light from above into the colour itself.
  const soft = (n: V3) => mix(shade, f, 0.62 + n[1] * 0.38);
  const m = ball([0.085, 0.1, 0.085], soft, 12, 9).move(0, 0.095, 0);
  m.add(ball([0.078, 0.07, 0.07], soft, 12, 9).move(0, 0.235, 0.02));
  m.add(ball([0.03, 0.022, 0.02], fur).move(0, 0.215, 0.08));
  m.add(ball(0.009, '#ff8fa8', 5, 4).move(0, 0.226, 0.1));
  m.add(ball(0.035, fur).move(0, 0.07, -0.09));
  // A bow is made 1 wide at the origin, so it is shrunk before it is moved; the other way round
  // the move would shrink too.
  m.add(bow(ribbon, '#d9688f').size(0.1).move(0, 0.168, 0.075));
  for (const s of [-1, 1]) {
    const ear = ball([0.022, 0.075, 0.014], soft, 8, 7);
    ear.add(ball([0.012, 0.055, 0.01], '#ffc2d0', 6, 5).move(0, 0, 0.009));
    // The pink inside was added before, so it leans along with the ear. The turn happens around
    // the middle of the ear, -s * 12 spreads the tips outwards, and the lower end, near y = 0.275,
    // stays sunk in the head, which reaches 0.305.
    m.add(ear.turn(-8, 0, -s * 12).move(s * 0.038, 0.35, 0));
    m.add(ball([0.01, 0.013, 0.006], '#6d4a5c', 6, 5).move(s * 0.034, 0.244, 0.084));
    m.add(ball([0.032, 0.024, 0.05], soft).move(s * 0.05, 0.022, 0.06));
    m.add(ball([0.02, 0.034, 0.02], soft).move(s * 0.035, 0.115, 0.075));
  }
  return m;
}

/** A toy to cuddle, 0.48 high. */
export function teddy(): Mesh {
  const fur = '#e9b993';
  const m = ball([0.13, 0.15, 0.12], fur, 10, 8).move(0, 0.15, 0);
  m.add(ball([0.125, 0.115, 0.11], fur, 10, 8).move(0, 0.36, 0.01));
  m.add(ball([0.055, 0.042, 0.04], '#ffe9d2').move(0, 0.335, 0.105));
  m.add(ball([0.018, 0.013, 0.012], '#7a4a4a', 5, 4).move(0, 0.35, 0.145));
  m.add(bow('#ff8fb0', '#e0688f').size(0.16).move(0, 0.255, 0.12));
  for (const s of [-1, 1]) {
    m.add(ball(0.042, fur).move(s * 0.095, 0.455, 0));
    // Turned around its own middle before it is moved, so the angles can change without shifting
    // the arm away from the shoulder.
    m.add(
      ball([0.04, 0.085, 0.04], fur)
        .turn(30, 0, s * 35)
        .move(s * 0.14, 0.2, 0.05),
    );
    // Longest in z, with its front end at 0.21, well before the belly: this is what makes the toy
    // sit with its legs stretched out.
    m.add(ball([0.05, 0.045, 0.09], fur).move(s * 0.085, 0.05, 0.12));
    m.add(ball(0.013, '#7a4a4a', 5, 4).move(s * 0.045, 0.385, 0.108));
  }
  return m;
}

/** A round little bird, looks to +z. */
export function bird(color = '#8fc8ff'): Mesh {
  const [c, belly] = [color, '#fff6ee'].map(rgb);
  // The colour depends on the direction from the middle of the ball: what faces forwards and not
  // much upwards is belly. The head below does the same with a narrower patch, which makes the
  // face.
  const m = ball([0.05, 0.052, 0.062], (n) => (n[2] > 0.1 && n[1] < 0.25 ? belly : c), 10, 8).move(
    0,
    0.055,
    0,
  );
  m.add(ball(0.038, (n) => (n[2] > 0.55 && n[1] < 0 ? belly : c), 9, 7).move(0, 0.112, 0.03));
  // The triangle points down; the turn of -20 swings its tip forwards, and z = 0.073 puts it just
  // before the head, whose front is at 0.068.
  m.add(
    slab(corners('-.011 0, .011 0, 0 -.014'), 0.008, '#ffb45c').turn(-20).move(0, 0.112, 0.073),
  );
  // A positive turn lifts the end that points to -z, so the tail rises backwards.
  m.add(ball([0.014, 0.008, 0.05], color, 5, 4).turn(24).move(0, 0.05, -0.075));
  for (const s of [-1, 1]) {
    m.add(
      ball([0.012, 0.03, 0.042], mix(c, [0.4, 0.45, 0.8], 0.25), 6, 5)
        .turn(20)
        .move(s * 0.048, 0.06, -0.012),
    );
    m.add(ball(0.0055, '#4d4560', 5, 4).move(s * 0.02, 0.12, 0.06));
  }
  return m;
}

/** Wings half open, 1 wide. */
export function butterfly(color: string): Mesh {
  const m = ball([0.03, 0.19, 0.03], '#7d5a6e', 5, 4);
  const outline = '0 .03, .22 .31, .5 .34, .51 .13, .25 0, .39 -.13, .31 -.31, .13 -.26, 0 -.05';
  // The outline is drawn for the right wing. A size of -1 in x mirrors it for the left, and the
  // turn changes its sign along with it, so both wings fold to the same side of the body.
  for (const s of [-1, 1])
    m.add(
      plate(corners(outline), '#ffffff', color)
        .size(s, 1, 1)
        .turn(0, -s * 38),
    );
  return m;
}

/** 0.25 high, its spout to the right. */
export function wateringCan(): Mesh {
  const color = '#8fd6e8';
  const m = lathe(`.07 .17 #5fa3bd, .085 .175 ${color}, .09 .165, .1 .08, .105 .015, .09 0`, 16);
  const spout = new Path([
    [0.08, 0.05, 0],
    [0.15, 0.09, 0],
    [0.22, 0.19, 0],
  ]);
  // The radius shrinks from 0.022 at the can to 0.014 at the tip.
  m.add(tube(spout, (t) => 0.022 - 0.008 * t, { rows: 6, sides: 7, color }));
  // Tilted by 40 degrees to the right while still at the origin, then set on the end of the spout
  // at (0.22, 0.19).
  m.add(
    lathe(`.036 .02 #fff3c9, .036 .012 ${color}, .012 -.02`, 10)
      .turn(0, 0, -40)
      .move(0.225, 0.195, 0),
  );
  // The first handle arches out behind the can and returns to its side lower down; the second
  // spans the opening from left to right.
  for (const handle of [
    new Path([
      [-0.09, 0.14, 0],
      [-0.17, 0.17, 0],
      [-0.16, 0.06, 0],
      [-0.1, 0.035, 0],
    ]),
    new Path([
      [-0.07, 0.17, 0],
      [0, 0.25, 0],
      [0.07, 0.17, 0],
    ]),
  ]) {
    m.add(tube(handle, 0.01, { color: '#7cb6d8' }));
  }
  return m.add(plate(heart(0.05), '#ffffff').move(0, 0.09, 0.105));
}
