// What comes with the last letter: a crown of a flower without a name, a stamp, buttons, threads.

import { TAU, type V3, add, lerp, mul } from '../../base/math.ts';
import { Mesh, rgb, sheet } from '../../base/mesh.ts';
import { SEVEN, spectrum } from '../../base/rainbow.ts';
import type { Figure } from '../../body/figure.ts';
import { beside } from '../../../../clips/heroine/arms.ts';
import type { Recipes } from '../../recipe.ts';
import { makeBlossom, makeBow, putOn } from '../../sewing/bow.ts';
import {
  GOLD,
  PEARL,
  earrings,
  headPiece,
  heart,
  heldThing,
  onHair,
  pearl,
  wire,
} from '../../sewing/jewels.ts';
import { makePetal } from '../../sewing/petals.ts';
import { PUMP, type ShoeOptions, shoeNotes, shoes } from '../../sewing/shoes.ts';
import { Tailor, outward } from '../../sewing/tailor.ts';
import { beads, cord } from '../../sewing/trims.ts';

/** Toes that always point home. */
const heels = (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = { color: '#fff3f8', sole: GOLD, heel: 30, heelWidth: 0.42, open: PUMP };
  shoes(t, o, (last, sew, s) => {
    for (let i = 0; i < 7; i++)
      sew(pearl(last.on(lerp(0.3, 0.74, i / 6), 0.235 * s, 0.002), 0.0042, SEVEN[i]));
    const at = last.on(0.76, 0, 0.003);
    sew(
      makeBlossom({ at, out: [0, 0.8, 0.6], size: 0.021, color: SEVEN[s > 0 ? 0 : 4], petals: 7 }),
    );
  });
  return t.part(id, shoeNotes(t, o), { surface: 'shiny', texture: undefined });
};

/** Seven petals stand open around her forehead. */
const crown = (figure: Figure, id: string) => {
  const m = new Mesh();
  const line = (az: number, up = 0) => onHair(az, lerp(98, 66, Math.abs(az) / 76), up);
  m.add(
    wire(
      Array.from({ length: 17 }, (_, i) => line(lerp(-78, 78, i / 16))),
      0.0034,
    ),
  );
  for (let i = 0; i < 7; i++) {
    const az = (i - 3) * 21;
    const at = line(az, 0.002);
    const up = line(az, 1).map((x, k) => x - at[k]) as V3;
    const high = 0.066 - Math.abs(i - 3) * 0.008;
    m.add(
      makePetal({
        at,
        along: add(up, mul(outward(at), 0.25)),
        out: outward(at),
        length: high,
        width: 0.036,
        curl: -0.1,
        bend: 0.1,
        colors: ['#ffffff', SEVEN[i], SEVEN[i]],
        rows: 6,
      }),
      pearl(line(az, high + 0.006), 0.0044, GOLD),
      pearl(line(az + 10.5, 0.008), 0.0046, PEARL),
    );
  }
  m.add(
    makeBlossom({ at: line(0, 0.008), out: [0, 0.3, 1], size: 0.019, color: '#ffffff', petals: 7 }),
  );
  return headPiece(figure, id, 'headDec', m);
};

/** A grey button; every hole holds another thread. */
const buttons = (figure: Figure, id: string) =>
  earrings(figure, id, () => {
    const at: V3 = [0.003, -0.022, 0];
    const m = new Mesh().add(
      pearl([0, 0, 0], 0.004, GOLD),
      wire(
        [
          [0, 0, 0],
          [0.001, -0.005, 0],
          [0.002, -0.01, 0],
        ],
        0.0012,
        GOLD,
        4,
      ),
      putOn(
        sheet(
          16,
          4,
          (u, v) => {
            const [r, z] = [
              [0, 0.25],
              [0.74, 0.2],
              [0.86, 0.4],
              [1, 0.2],
              [0.9, -0.1],
            ][Math.round(v * 4)];
            return { p: [Math.sin(u * TAU) * r, Math.cos(u * TAU) * r, z], color: rgb('#cfcad6') };
          },
          { wrap: true, flip: true },
        ),
        at,
        [0.4, 0, 1],
        0.0135,
      ),
    );
    for (let i = 0; i < 5; i++) {
      const a = (i / 5) * TAU;
      m.add(pearl(add(at, [Math.sin(a) * 0.0055, Math.cos(a) * 0.0058, 0.0035]), 0.0021, SEVEN[i]));
    }
    return m;
  });

/** A stamp with her own portrait, or nearly: a heart. */
const stamp = (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const line = (u: number): V3 => t.around(u, 1.113 - 0.024 * Math.cos(u * TAU), 0.003);
  beads(
    t,
    Array.from({ length: 28 }, (_, i) => line(i / 28)),
    0.0036,
    (k) => spectrum(k),
  );
  const at = add(line(0), [0, -0.02, 0.005]);
  const paper = sheet(
    44,
    2,
    (u, v) => {
      const a = u * TAU;
      const edge = 1 / Math.max(Math.abs(Math.sin(a)), Math.abs(Math.cos(a)) * 0.82);
      const r = v * edge * (v > 0.9 ? 1 - 0.06 * Math.cos(u * TAU * 22) : 0.8);
      return {
        p: [Math.sin(a) * r, Math.cos(a) * r, 0.12 * (1 - v)],
        color: v > 0.9 ? rgb('#ffffff') : rgb('#bfe6ff'),
      };
    },
    { wrap: true, flip: true },
  );
  t.add(putOn(paper, at, [0, 0.1, 1], 0.0135));
  t.add(heart(add(at, [0, 0, 0.002]), [0, 0.1, 1], 0.0068, SEVEN[0]));
  return t.part(id, { slot: 'neckDec' }, { texture: undefined });
};

/** One thread around the wrist for every friend; there was not room for all of them. */
const threads = (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  for (const s of [1, -1]) {
    const d = t.skeleton.armDirection(s);
    const wrist = t.bone(s, 'Hand');
    const ring = (along: number, a: number, r = 0.0148): V3 =>
      add(wrist, [
        d[0] * along - d[1] * Math.sin(a) * r,
        d[1] * along + d[0] * Math.sin(a) * r,
        Math.cos(a) * r,
      ]);
    SEVEN.forEach((color, i) => {
      const along = -0.01 - i * 0.0045;
      const loop = Array.from({ length: 11 }, (_, k) =>
        ring(along, (k / 10) * TAU, 0.0146 + i * 0.0003),
      );
      cord(t, loop, 0.0021, color, undefined, 12);
    });
    t.add(
      makeBow({
        at: ring(-0.022, 0.3, 0.0185),
        out: [0.3 * s, 0, 1],
        size: 0.022,
        color: GOLD,
        tails: 1.6,
      }),
    );
  }
  return t.part(id, { slot: 'handDec' }, { texture: undefined });
};

/** The letter that is not finished yet, half out of its envelope. */
const envelope = (figure: Figure, id: string) => {
  const card = (w: number, h: number, y: number, z: number, color: (x: number, k: number) => V3) =>
    sheet(10, 6, (u, v) => ({
      p: [lerp(-w, w, u), y + lerp(h, 0, v), z + 0.003 * Math.sin(u * Math.PI)],
      color: color(u, v),
    }));
  const airmail = (u: number, v: number) =>
    u < 0.11 || u > 0.89 || v < 0.1 || v > 0.9 ? spectrum(u * 2 + v * 1.4) : rgb('#fffdf6');
  const flap = (s: number) =>
    wire(
      [
        [0.058 * s, 0.074, 0.006],
        [0.028 * s, 0.05, 0.009],
        [0, 0.03, 0.0085],
      ],
      0.0016,
      GOLD,
      5,
    );
  const m = new Mesh().add(
    card(0.06, 0.082, -0.008, 0.004, airmail),
    card(0.06, 0.082, -0.008, -0.003, airmail),
    card(0.051, 0.1, 0.016, 0.0005, (u, v) =>
      Math.round(v * 6) % 2 && u > 0.15 && u < 0.85 ? rgb('#cbbfe6') : rgb('#fffaf0'),
    ),
    flap(1),
    flap(-1),
    heart([0, 0.03, 0.011], [0, 0, 1], 0.0095, SEVEN[0]),
  );
  for (const [i, [x, y]] of [
    [-0.05, 0.13],
    [0.034, 0.142],
    [0.062, 0.108],
    [-0.02, 0.155],
  ].entries())
    m.add(
      makeBlossom({
        at: [x, y, 0.004],
        out: [x, 0.2, 1],
        size: 0.013,
        color: SEVEN[i * 2],
        petals: 5,
      }),
    );
  return heldThing(figure, id, m, beside, 'cloth');
};

export const recipes: Recipes = {
  shoe_letter_heels: heels,
  head_letter_crown: crown,
  ear_letter_buttons: buttons,
  neck_letter_stamp: stamp,
  hand_letter_thread: threads,
  held_letter_envelope: envelope,
};
