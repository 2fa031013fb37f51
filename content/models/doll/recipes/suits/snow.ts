// First snow: a red coat with white fur, a round cap, mittens and a long scarf.

import { Path, TAU, type V3, add, lerp, smooth } from '../../base/math.ts';
import { rgb, run, sheet } from '../../base/mesh.ts';
import { blob, tube } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import { handSkin } from '../../body/hand.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { cape } from '../../sewing/collar.ts';
import { Cloth, MOTIFS, edged, gathers, strewn } from '../../sewing/fabric.ts';
import { GOLD, headPiece, onHair, star } from '../../sewing/jewels.ts';
import { aroundLeg, bootLeg, oneLeg, stockings } from '../../sewing/legwear.ts';
import { type ShoeOptions, shoeNotes, shoes } from '../../sewing/shoes.ts';
import { skirt } from '../../sewing/skirt.ts';
import { shirtSleeves } from '../../sewing/sleeve.ts';
import { Tailor, fromFront, ring } from '../../sewing/tailor.ts';
import { beads, belt, cord, fur } from '../../sewing/trims.ts';

export const SNOW = {
  red: '#e8505f',
  wine: '#b83350',
  snow: '#fffaf6',
  cocoa: '#6d4a42',
  sole: '#4d332e',
  pine: '#3f7f6c',
  flake: MOTIFS.snow('#ffd9d9'),
  hem: 0.56,
  /** Pompoms on the cap: where they sit. */
  pompoms: [[0.03, 0.188, -0.02]] as V3[],
  trim: (t: Tailor) => t.apart('wrap', furCape),
  /** What else of her lies below the trimming. */
  below: ['mane'],
  /** Every third row of the knitted socks. From afar a strong colour looks like a stain. */
  stitch: '#c6d8d0',
  /** How far before her the end of the scarf hangs: over a cape, or close to the coat. */
  scarf: 0.128,
};
export type Snow = typeof SNOW;

/** A short cape with fur, tied with two pompoms. */
function furCape(t: Tailor): void {
  cape(t, {
    hem: 0.965,
    wide: 0.158,
    open: 0.06,
    folds: 6,
    rows: 8,
    color: run(SNOW.red, SNOW.wine),
  });
  fur(t, {
    line: (u) => {
      const p = ring(u, 0.965, 0.158);
      return [p[0], p[1], p[2] * 0.9 - 0.006];
    },
    radius: 0.015,
    weights: t.loose,
    cols: 44,
  });
  fur(t, {
    line: (u) => ring(u, 1.115 - 0.012 * Math.cos(u * TAU), 0.05),
    radius: 0.017,
    cols: 30,
  });
  for (const s of [1, -1]) {
    const end: V3 = [0.022 * s, 1.03, 0.105];
    cord(t, [[0.006 * s, 1.1, 0.066], [0.018 * s, 1.065, 0.095], end], 0.0022, SNOW.snow, t.trunk);
    t.add(blob(end, [0.012, 0.012, 0.012], 9, 6, rgb(SNOW.snow)), t.trunk);
  }
}

export const coat = (style: Snow) => (figure: Figure, id: string) => {
  const wool = strewn('wool', [style.red, style.wine], {
    draw: style.flake,
    count: 20,
    size: [0.7, 1.3],
    from: 0.45,
  });
  const t = new Tailor(
    figure,
    new Cloth(wool, edged('sleeve', style.red, [], 64, gathers(52, 7, 30, style.wine))),
  );
  const waist = 0.885;
  t.swing({ waist, hem: style.hem, radius: (k) => 0.085 + 0.105 * k, stiffness: 0.55 });
  const hem = skirt(t, {
    waist,
    hem: style.hem,
    shape: (k) => 0.01 + 0.108 * k,
    folds: 9,
    depth: 0.013,
    cols: 72,
    fabric: 'wool',
    repeat: 2,
  });
  fur(t, { line: (u) => hem.on(u, 0.985, -0.002), radius: 0.02, weights: t.hanging, cols: 48 });
  cord(
    t,
    Array.from({ length: 9 }, (_, i) => hem.on(0.01, i / 8.4, 0.003)),
    0.0024,
    style.wine,
    t.hanging,
  );

  bodice(t, {
    top: 1.105,
    bottom: waist - 0.004,
    offset: (k) => 0.013 - 0.003 * k,
    shirt: true,
    cols: 44,
    color: style.red,
  });
  shirtSleeves(t, { to: 1.86, wide: 0.019, fabric: 'sleeve', repeat: 1 });
  for (const s of [1, -1]) {
    const wrist = t.bone(s, 'Hand');
    const d = t.skeleton.armDirection(s);
    const c = add(wrist, [d[0] * -0.026, d[1] * -0.026, 0]);
    fur(t, {
      line: (u) =>
        add(c, [
          -d[1] * Math.sin(u * TAU) * 0.026,
          d[0] * Math.sin(u * TAU) * 0.026,
          Math.cos(u * TAU) * 0.026,
        ]),
      out: (p) => [p[0] - c[0], p[1] - c[1], p[2] - c[2]].map((x) => x / 0.026) as V3,
      radius: 0.012,
      cols: 18,
    });
  }
  style.trim(t);
  belt(t, { y: waist, width: 0.024, offset: 0.014, color: style.cocoa });
  t.add(star(t.around(0, waist, 0.024), [0, 0, 1], 0.015, GOLD), t.trunk);
  beads(
    t,
    [0.84, 0.79, 0.74].map((y) => add(hem.on(0.028, (waist - y) / 0.325), [0, 0, 0.004])),
    0.0065,
    GOLD,
    t.hanging,
  );
  return t.part(id, {
    slot: 'dress',
    hides: ['chest', 'hips', 'shoulders', 'upperArm', 'forearm', ...style.below],
  });
};

export const boots = (style: Snow) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = { color: style.cocoa, sole: style.sole, platform: 0.016, offset: 0.0075 };
  shoes(t, o);
  for (const s of [1, -1]) {
    bootLeg(t, s, { top: 0.24, color: style.cocoa, offset: [0.01, 0.014], slouch: 0.0014 });
    const { line, out } = aroundLeg(t, s, 0.243, 0.012);
    fur(t, { line, out, radius: 0.014, cols: 24, weights: oneLeg(t, s) });
    const front = line(0);
    for (const [dx, y] of [
      [0.012, -0.05],
      [-0.01, -0.06],
    ])
      t.add(blob(add(front, [dx, y, 0.006]), [0.009, 0.009, 0.009], 8, 6, rgb(style.snow)));
  }
  return t.part(id, shoeNotes(t, o, ['foot', 'shin']), { texture: undefined });
};

export const tights = (style: Snow) => (figure: Figure, id: string) => {
  const knit = {
    name: 'knit',
    height: 128,
    draw:
      `<rect width="512" height="128" fill="${style.snow}"/>` +
      Array.from(
        { length: 9 },
        (_, i) =>
          `<path d="M0 ${i * 14 + 8} l16 -7 l16 7 ${'l16 -7 l16 7 '.repeat(15)}" fill="none" stroke="${i % 3 ? '#e8dfe6' : style.stitch}" stroke-width="4"/>`,
      ).join(''),
  };
  const t = new Tailor(figure, new Cloth(knit));
  stockings(t, { top: 0.66, fabric: 'knit', repeat: 1, offset: 0.003 });
  return t.part(id, { slot: 'sock', hides: ['foot', 'shin', 'calf', 'knee', 'kneeTop', 'thigh'] });
};

/** A round cap with a rim of fur and a pompom that leans over. */
export const cap = (style: Snow) => (figure: Figure, id: string) => {
  const m = sheet(
    28,
    9,
    (u, v) => {
      const az = u * 360;
      const y = lerp(62, 119, v ** 0.8);
      const puff = 36 + 16 * Math.sin(v * Math.PI) ** 0.8;
      return {
        // Closed at the top.
        p: v < 1 ? onHair(az, y, 0, puff) : [0, 0.157, -0.004],
        color: run(style.wine, style.red)(v),
        light: 1 - 0.25 * Math.abs(Math.cos(u * Math.PI * 6)) * (1 - v),
      };
    },
    { wrap: true, flip: true },
  );
  const t = new Tailor(figure);
  fur(t, { line: (u) => onHair(u * 360, 60, 0, 36), radius: 0.021, cols: 44, weights: () => [] });
  m.add(
    t.mesh,
    ...style.pompoms.map((at) => blob(at, [0.032, 0.03, 0.032], 12, 8, rgb(style.snow))),
  );
  return headPiece(figure, id, 'headDec', m, 'cloth', ['crown', 'knot']);
};

export const scarf = (style: Snow) => (figure: Figure, id: string) => {
  const t = new Tailor(
    figure,
    new Cloth(
      edged(
        'scarf',
        style.pine,
        [
          [style.snow, 6, 4],
          ['#e9c46a', 14, 4],
          [style.snow, 22, 4],
        ],
        32,
      ),
    ),
  );
  // Behind, long hair falls over it.
  const behind = (turn: number) => smooth(0.2, 0.4, fromFront(turn));
  const neck = Array.from({ length: 21 }, (_, i): V3 => {
    const turn = i / 20;
    const at = ring(turn, 1.118 - 0.014 * Math.cos(turn * TAU), 0.062 - 0.008 * behind(turn));
    return add(at, [0, 0.004 * Math.sin(i), 0]);
  });
  t.add(
    tube(new Path(neck), (k) => 0.02 + 0.003 * Math.sin(k * 30) - 0.007 * behind(k), 34, 9, {
      uv: (k, a) => t.cloth.uv('scarf', k * 3, a),
    }),
    undefined,
    true,
  );
  const tail: V3[] = [
    [0.03, 1.105, 0.068],
    [0.05, 1.04, style.scarf - 0.01],
    [0.055, 0.95, style.scarf],
    [0.05, 0.86, style.scarf - 0.002],
  ];
  const m = sheet(3, 12, (u, v) => {
    const p = new Path(tail).at(v);
    return {
      p: add(p, [(u - 0.5) * 0.052, 0, 0.005 * Math.sin(v * 9)]),
      uv: t.cloth.uv('scarf', v * 2, u),
    };
  });
  t.add(m, t.trunk, true);
  return t.part(id, { slot: 'neckDec' });
};

export const mittens = (style: Snow) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  for (const s of [1, -1])
    t.add(
      handSkin(figure, s, 0.0024, 420).tint((v) =>
        smooth(0, 1, v.n[1]) > 0.6 ? rgb('#4c9480') : rgb(style.pine),
      ),
    );
  return t.part(id, { slot: 'handDec', hides: ['hand'] }, { texture: undefined });
};

export const recipes: Recipes = {
  coat_snow_wool: coat(SNOW),
  shoe_snow_boots: boots(SNOW),
  sock_snow_knit: tights(SNOW),
  head_snow_cap: cap(SNOW),
  neck_snow_scarf: scarf(SNOW),
  hand_snow_gloves: mittens(SNOW),
};
