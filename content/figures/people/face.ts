/** A face, turned a little to the right. Eyes, brows and mouth have joints of their own. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import {
  clip,
  curve,
  fill,
  line,
  linear,
  moved,
  oval,
  puff,
  radial,
  range,
  rect,
  shine,
  turned,
  type Pt,
} from '../../art/kit/svg.ts';

/**
 * One dark plum for lashes, closed lids and the outlines of the eyes, so that all expressions
 * match.
 */
const LASH = '#5a2a48';
/** The near eye and the far one, which is a little narrower. */
const EYES = [
  { x: -20, w: 11.6 },
  { x: 20, w: 10.2 },
];
/**
 * Calls `draw` once for each eye with its width and moves the result into place, so the callbacks
 * work around the eye's own centre. `out` is -1 for the left eye and 1 for the right; multiplying
 * an x by it points a stroke away from the nose. Expressions that ignore it look the same way in
 * both eyes. The glasses read the same `EYES` and stay aligned with them.
 */
const eyes = (draw: (w: number, out: -1 | 1) => string) =>
  EYES.map(({ x, w }) => moved(x, 0, draw(w, x < 0 ? -1 : 1))).join('');

/**
 * Painted from the back: white, coloured iris, light and pupil inside it, then the two highlights.
 * The highlights are not mirrored, so the light falls from the same side in both eyes.
 */
const iris = (c: Color, w: number, h: number) => {
  // Kept because the same oval is both filled and used as the clip; the pale glow at the bottom
  // would otherwise spill over the edge.
  const d = oval(0, 0.6, w, h);
  // All measures scale with `w` and `h`. For the near open eye, 11.6 by 15.6, the white is 13.2 by
  // 16.2, the pupil about 5.3 by 7.8, and the large highlight sits near (-3.7, -6.2). A smaller
  // height gives a flatter eye without new drawing.
  return (
    fill(oval(0, 0.6, w + 1.6, h + 0.6), '#fff') +
    fill(d, linear([deep(c, 0.62), deep(c, 0.3), lit(c, 0.3)])) +
    clip(
      d,
      fill(oval(0, h * 0.78, w * 0.82, h * 0.46), lit(c, 0.72), 0.75) +
        fill(oval(0, 1.6, w * 0.46, h * 0.5), deep(c, 0.72), 0.85),
    ) +
    fill(oval(-w * 0.32, -h * 0.4, w * 0.4, h * 0.31), '#fff') +
    fill(oval(w * 0.42, h * 0.42, w * 0.2, h * 0.14), '#fff', 0.95)
  );
};
/**
 * The upper lid, from 2.6 beyond the iris on the left to 1.4 beyond it on the right, with its top
 * just above the iris. It takes the same size as `iris`, so the two must be called with equal
 * values to fit.
 */
const lash = (w: number, h: number) =>
  line(
    `M${-w - 2.6} ${-h * 0.26}Q${-w * 0.72} ${-h - 2} ${w * 0.12} ${-h - 1.4}Q${w * 0.8} ${-h} ${w + 1.4} ${-h * 0.3}`,
    LASH,
    3,
  );
/**
 * Starts about where the lid ends and rises outwards. At width 11.6 the left eye, with `out` = -1,
 * gets a stroke from x = -13 to -16.6.
 */
const flick = (w: number, h: number, out: number) =>
  line(`M${(w + 1.4) * out} ${-h * 0.36}L${(w + 5) * out} ${-h * 0.66}`, LASH, 2.4);

/**
 * A path of 22 points whose distance from the centre grows evenly from 0 to `r`. The `true` keeps
 * the curve open; closed, it would join the outer end to the centre.
 */
const spiral = (r: number) =>
  curve(
    range(22).map((i): Pt => {
      // In radians, so the last point is at 21 × 0.62 = 13.02, a little over two turns, with about
      // ten points to each turn.
      const a = i * 0.62;
      // The 21 is the last index: it makes the final point land exactly on `r`, and has to change
      // together with the 22 above.
      return [Math.cos(a) * r * (i / 21), Math.sin(a) * r * (i / 21)];
    }),
    true,
  );

/** Each expression of the eyes. `lashes` gives them the little flick at the side. */
export const drawEyes = (c: Color, lashes: boolean): Record<string, string> => {
  // Only the open eye uses this. The shut eye honours `lashes` with a flick of its own that points
  // down, and the other expressions have none.
  const lid = (w: number, h: number, out: number) => lash(w, h) + (lashes ? flick(w, h, out) : '');
  // All expressions are drawn at once and returned under their names; the type promises only
  // strings, so a misspelt name is not caught. `wide` shrinks the iris to 0.6 of the width inside
  // a full white, which makes the stare. `glare` slants its heavy lid from high outside to low at
  // the nose. `squeeze` bypasses `eyes`, since its two strokes point at each other, and repeats
  // the positions -20 and 20, which must be changed by hand if `EYES` moves.
  return {
    open: eyes((w, out) => iris(c, w, 15.6) + lid(w, 15.6, out)),
    wide: eyes(
      (w) =>
        fill(oval(0, 0, w + 3, 16), '#fff') +
        line(oval(0, 0, w + 3, 16), LASH, 2.4) +
        iris(c, w * 0.6, 9),
    ),
    shut: eyes(
      (w, out) =>
        line(`M${-w - 2} 3Q0 11 ${w + 2} 3`, LASH, 3) +
        (lashes ? line(`M${(w + 1) * out} 4.4L${(w + 4.4) * out} 7.6`, LASH, 2.2) : ''),
    ),
    joy: eyes((w) => line(`M${-w - 1.6} 6Q${-w * 0.5} -7.6 0 -7.6T${w + 1.6} 6`, LASH, 3.4)),
    sad: eyes(
      (w) =>
        iris(c, w, 12.4) +
        line(`M${-w - 2.6} -3Q0 ${-17} ${w + 2.4} -6`, LASH, 2.8) +
        fill(oval(-w * 0.1, 12, w * 0.9, 3.6), '#d9f1ff') +
        line(`M${-w * 0.8} 14.4Q0 17.4 ${w * 0.8} 14`, '#9fd0ee', 1.4),
    ),
    glare: eyes(
      (w, out) => iris(c, w, 11.4) + line(`M${(w + 3) * out} -13L${(-w - 1) * out} -7`, LASH, 4),
    ),
    squeeze:
      moved(-20, 0, line('M-9 -7L7 1L-9 8', LASH, 3.2)) +
      moved(20, 0, line('M8 -7L-7 1L8 8', LASH, 3.2)),
    spiral: eyes((w) => fill(oval(0, 0, w + 2, 12.4), '#fff') + line(spiral(w + 1), LASH, 2)),
  };
};

/**
 * Shared by the closed mouths, as the line, and the open ones, as the inside.
 */
const RED = '#a33350';
/**
 * An open mouth from one outline, used three times. The tongue may hang out of it, as in `laugh`,
 * where its oval reaches y = 14 and the mouth ends at 9.4; the clip cuts it off. The outline comes
 * last, so that it covers the cut.
 */
const cavity = (d: string, tongue: string) =>
  fill(d, RED) + clip(d, fill(tongue, '#ff8d99')) + line(d, '#7d2444', 1.8);
/**
 * Every mouth is drawn around its own (0, 0), so one can replace another at the joint without
 * moving. Plain lines serve for the closed ones and `cavity` for the open ones.
 */
export const drawMouths = (): Record<string, string> => ({
  smile: line('M-7.2 -2.2Q0 6.6 7 -2.6', RED, 2.6),
  laugh: cavity('M-10 -5Q0 -2.4 9.6 -5.4Q9.4 9 0 9.4Q-9.6 9 -10 -5z', oval(0, 9, 7, 5)),
  sing: cavity(oval(0, 1, 6, 7.6), oval(0, 8, 5, 4)),
  small: cavity(oval(0, 0, 3.4, 3.8), oval(0, 4, 3, 2)),
  frown: line('M-6 2.6Q0 -4 6 2.2', RED, 2.6),
  pout: line('M-5 1.4Q-2.4 -2.4 0 0.6Q2.6 -2.4 5 1', RED, 2.5),
  wobble: line('M-8 0Q-6 -4 -4 0T0 0T4 0T8 -0.6', RED, 2.4),
  cry: cavity('M-9 5Q-9.6 -6 0 -6.4Q9.4 -6 9 4.6Q0 1.4 -9 5z', oval(0, 6, 6, 4)),
});

/**
 * Darker than the hair, so the brow stays visible on pale hair and under a fringe of the same
 * colour.
 */
export const drawBrow = (hair: Color) => line('M-6.6 1.6Q0 -3 6.8 0.6', deep(hair, 0.34), 3);

/**
 * The colour fades from 0.75 in the middle to nothing at the rim, so no edge shows on the skin.
 * The oval is flattened to 0.62 of its width: a radius of 11 is about 6.8 high.
 */
const blush = (x: number, y: number, r: number) =>
  fill(
    oval(x, y, r, r * 0.62),
    radial([
      [0, '#ff7f96', 0.75],
      [1, '#ff7f96', 0],
    ]),
  );

/** The bare head around its neck joint, looking a little to the right. */
export function drawHead(skin: Color): string {
  // The ear and the face take the same edge, which ties them together.
  const rim = deep(skin, 0.34);
  // The ear comes first and the face covers its inner part. There is only one, on the left,
  // because the other side is turned away. The neck joint is at (0, 0), so the chin lies around y
  // = 4 and the crown at -98.
  return (
    puff(oval(-40, -36, 9, 11), skin, { edge: 1.7, k: 0.5, rim }) +
    line('M-43 -39Q-37 -40 -38 -32', deep(skin, 0.22), 1.8, 0.8) +
    puff(
      curve('0,-98 36,-88 51,-60 49,-38 45,-18 28,0 8,4 -14,1 -34,-14 -43,-38 -42,-70 -26,-92'),
      skin,
      { edge: 1.8, k: 0.9, rim },
    )
  );
}

/** A round beard with a moustache; the mouth comes on top. */
const beard = (c: Color) =>
  puff(curve('-40,-28 -30,-18 -10,-16 12,-18 34,-16 46,-26 47,-6 34,13 10,20 -18,13 -36,-4'), c, {
    edge: 1.8,
    k: 1,
  }) +
  puff(curve('13,-21 27,-21 36,-11 24,-10 13,-14 2,-10 -10,-11 -1,-21'), lit(c, 0.3), {
    edge: 1.5,
    k: 0.5,
  });

/** What moves with the face: nose, blush, freckles, a plaster. */
export function drawCheeks(
  skin: Color,
  extras: { freckles?: boolean; plaster?: boolean; beard?: Color },
): string {
  // Three on the near cheek and two on the far one. The remainder of `i` sets them in turn at y =
  // -22 and -18, so they do not stand in a row.
  const freckles = [-26, -20, -14, 34, 40].map((x, i) =>
    fill(oval(x, -22 + (i % 2) * 4, 1.5), deep(skin, 0.36), 0.75),
  );
  // The beard lies beneath everything else here, so blush and nose stay visible over it. The
  // blushes at x = -19 and 39 are centred on 10, not 0, and the far one is smaller, which fits the
  // turned head. The plaster is 18 by 7.2 from (-31, -18.6), so its middle is (-22, -15), the very
  // point it is turned around; if it moves, that point has to move with it.
  return (
    (extras.beard ? beard(extras.beard) : '') +
    blush(-19, -20, 11) +
    blush(39, -20, 9) +
    line('M16 -24.6Q18.4 -23 16.4 -21.8', deep(skin, 0.3), 2, 0.8) +
    (extras.freckles ? freckles.join('') : '') +
    (extras.plaster
      ? turned(-24, -22, -15, puff(rect(-31, -18.6, 18, 7.2, 2), '#ffd7a3', { edge: 1.2, k: 0.3 }))
      : '')
  );
}

/** Round glasses, around the joint between the eyes. */
export const drawGlasses = (c: Color) =>
  EYES.map(
    ({ x, w }) =>
      fill(oval(x, 1, w + 7, 17.6), '#e6f6ff', 0.26) +
      line(oval(x, 1, w + 7, 17.6), c, 2.8) +
      shine(x - 7, -8, 3.4, 1.8, -40, 0.9),
  ).join('') + line('M-3 -1Q1 -5 4.6 -1M-37 -3L-50 -6', c, 2.8);
