/** School clothes. Trunks are drawn around the waist, limbs hang straight down from their joint. */
import { deep, lit, mix, type Color } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import { bloom } from '../../art/kit/icons/flowers.ts';
import {
  clip,
  curve,
  fill,
  heart,
  line,
  mirrored,
  oval,
  poly,
  puff,
  range,
  star,
  type Pt,
} from '../../art/kit/svg.ts';

/**
 * Also a marker: `drawArm` compares the sleeve with this very string to choose the rim. The same
 * colour spelt another way would draw the same sleeve with a different edge.
 */
const CREAM = '#fffaf6';
/**
 * Drawing options for the cream parts. The rim is given outright, so blouse, collar, sock and
 * cream sleeve all get the same pink edge.
 */
const white = { edge: 1.5, k: 0.5, rim: '#cf9ab4' };
/**
 * Drawing options for a trunk in the outfit's own colour. No rim is given, so `puff` is left to
 * choose it.
 */
const soft = { edge: 1.8, k: 0.8 };
/**
 * Takes the drawing of one side and adds its mirror image across x = 0. The mirrored half comes
 * second, so it lies on top wherever the two meet in the middle.
 */
const both = (draw: string) => draw + mirrored(0, draw);
/**
 * The outline shared by all trunks, symmetrical around x = 0, with y growing downwards as in SVG:
 * shoulders at -40, hem at 7, at most 21 to each side. The necklines, straps and bibs below are
 * placed by eye against these numbers, so a change here means refitting them all.
 */
const TRUNK = '-15,-40 0,-43 15,-40 20,-22 21,2 0,7 -21,2 -20,-22';

/** What a figure wears: the trunk, a skirt that swings, and the colours of the limbs. */
export interface Outfit {
  /**
   * Finished SVG markup, not a path; the order of its pieces is the order of painting.
   */
  trunk: string;
  /**
   * Left out by the outfits that show only trousers. The apron has both, with the trousers showing
   * below its skirt.
   */
  skirt?: string;
  /**
   * Only a colour, because `drawArm` gives every sleeve the same cut.
   */
  sleeve: Color;
  /** Trousers, down to this length; a skirt leaves the legs bare. */
  trousers?: [Color, number];
}

/**
 * The skirt hangs from the waist at y = -7 and is one closed shape. Folds and trim are drawn too
 * long on purpose and clipped to it, so they end exactly at its edge however the hem is changed.
 */
const skirt = (c: Color, trim: Color) => {
  // Nine hem points from right to left, x = 38 down to -38 in steps of 9.5. The sine lets the
  // middle hang lower, and each odd point drops another 2.4 to make the waves: i = 0 gives (38,
  // 27), i = 1 about (28.5, 31.7), i = 4 (0, 33) and i = 8 (-38, 27).
  const hem = range(9).map((i): Pt => [
    38 - i * 9.5,
    27 + Math.sin((i / 8) * Math.PI) * 6 + (i % 2 ? 2.4 : 0),
  ]);
  // The outline runs along the waist to the right, down that side, back along the hem and up the
  // left side. The hem has to run from right to left; the other way round the outline would cross
  // itself.
  const shape = curve([[-20, -5], [0, -7], [20, -5], [30, 10], ...hem, [-30, 10]], false, 0.85);
  return (
    puff(shape, c, { edge: 1.8, k: 1 }) +
    clip(
      shape,
      line('M-10 -4Q-16 12 -19 32M0 -4V34M10 -4Q16 12 19 32', deep(c, 0.18), 2.2, 0.6) +
        line('M-42 22Q0 34 42 22', trim, 3.2),
    )
  );
};

/**
 * One wing of the collar and its mirror image. The outfits that use it add it after straps or
 * neckline, so that it covers their upper ends.
 */
const collar = () =>
  both(puff(curve('0,-27 -13,-43 -20,-37 -19,-27 -8,-24', false, 0.8), CREAM, white));

/**
 * Every style is a function of a main colour and a trim, so the same cut can be worn in many
 * colours. Within a trunk the strings are joined from the back to the front: body first, then what
 * lies on it, then bows and badges. Moving a term changes what covers what. The main colour is not
 * always the trunk's: dungarees and apron use the trim for the shirt beneath.
 */
export const OUTFITS = {
  // The stripe sits inside `both`, so each half of the collar gets one. The bow comes last at y =
  // -19, over the point at y = -22 where the halves meet. Here the trim colours the bow alone; the
  // skirt's band is a lighter shade of the main colour.
  sailor: (c: Color, trim: Color): Outfit => ({
    trunk:
      puff(curve(TRUNK), CREAM, white) +
      both(
        puff(curve('0,-22 -12,-43 -21,-38 -22,-24 -11,-20', false, 0.7), c, { edge: 1.5, k: 0.5 }) +
          line('M-18 -27L-10 -24', '#fff', 1.8),
      ) +
      bow(0, -19, 10.5, trim),
    skirt: skirt(c, lit(c, 0.8)),
    sleeve: CREAM,
  }),
  // Each strap is drawn twice, first dark at 6.8 wide and then in colour at 4.2, which leaves an
  // outline of 1.3 on either side. The dark one must come first or it would hide the other. The
  // bib runs from x = -10 to 14, so its middle, where the heart sits, is at 2: the body is turned
  // a little to the right.
  pinafore: (c: Color, trim: Color): Outfit => ({
    trunk:
      puff(curve(TRUNK), CREAM, white) +
      puff('M-10 4L-9 -21Q2 -17 13 -21L14 4z', c, { edge: 1.5, k: 0.6 }) +
      [deep(c, 0.36), c]
        .map((paint, i) => line('M-8 -20L-11 -40M12 -20L14 -40', paint, i ? 4.2 : 6.8))
        .join('') +
      collar() +
      fill(heart(2, -8, 5), trim),
    skirt: skirt(c, trim),
    sleeve: CREAM,
  }),
  // The trim colours the skirt as well as the bow, and the main colour is kept for the knitwear.
  // The buttons sit at x = 4.4, beside the opening at x = 0 and not on it.
  cardigan: (c: Color, trim: Color): Outfit => ({
    trunk:
      puff(curve(TRUNK), c, soft) +
      fill('M-7 -42L0 -24L7 -42z', CREAM) +
      line('M-8 -42L0 -23L8 -42M0 -23V5', deep(c, 0.3), 2.2) +
      [-14, -4].map((y) => fill(oval(4.4, y, 2.1), '#fff7e0')).join('') +
      bow(0, -32, 7.4, trim),
    skirt: skirt(trim, lit(trim, 0.7)),
    sleeve: c,
  }),
  // The hood is a shade darker than the body so that it stands out against it, and the cords
  // follow so that they hang over its edge. Trousers of 24 on a leg of 51 end around the knee.
  hoodie: (c: Color, trim: Color): Outfit => ({
    trunk:
      puff(curve(TRUNK), c, soft) +
      puff(curve('-21,-36 0,-30 21,-36 17,-46 0,-48 -17,-46'), deep(c, 0.08), {
        edge: 1.7,
        k: 0.6,
      }) +
      line('M-5 -33L-6 -21M5 -33L6 -22', '#fff', 2.2) +
      line('M-11 3L-8 -9H8L11 3', deep(c, 0.26), 2),
    sleeve: c,
    trousers: [trim, 24],
  }),
  // The collar is added after the neckline and hides its upper ends, and the bow then covers the
  // collar's middle. More than half of the trouser colour comes from the fixed purple, so even a
  // bright trim gives muted trousers.
  vest: (c: Color, trim: Color): Outfit => ({
    trunk:
      puff(curve(TRUNK), c, soft) +
      fill('M-10 -41L0 -20L10 -41z', CREAM) +
      line('M-11 -41L0 -19L11 -41', lit(c, 0.7), 2.6) +
      line('M-19 -2Q0 3 19 -2', lit(c, 0.7), 2.6) +
      collar() +
      bow(0, -30, 8.4, trim),
    sleeve: CREAM,
    trousers: [mix(trim, '#5b4a78', 0.55), 22],
  }),
  // The white chest band is broken between x = -3 and 3 to leave room for the zip at x = 0. Jacket
  // and trousers share the main colour; the trim appears only in the star.
  track: (c: Color, trim: Color): Outfit => ({
    trunk:
      puff(curve(TRUNK), c, soft) +
      puff(curve('-15,-42 0,-37 15,-42 12,-49 -12,-49'), lit(c, 0.1), { edge: 1.6, k: 0.5 }) +
      line('M0 -38V5', '#fff', 2.2) +
      line('M-19 -25H-3M3 -25H19', '#fff', 3) +
      fill(star(11, -14, 5), trim),
    sleeve: c,
    trousers: [c, 40],
  }),
  // The shirt's five stripes lie at y = -36, -27, -18, -9 and 0 and reach 24 to each side, past
  // the trunk's 21, so the clip trims them to the body. Bib and straps come afterwards and cover
  // them. The straps use the dark line under a narrower coloured one, 7 and 4.2, and the buttons
  // go on top of their lower ends.
  dungarees: (c: Color, trim: Color): Outfit => ({
    trunk:
      puff(curve(TRUNK), trim, soft) +
      clip(
        curve(TRUNK),
        range(5)
          .map((i) => line(`M-24 ${-36 + i * 9}H24`, lit(trim, 0.7), 3.2))
          .join(''),
      ) +
      puff(poly('-13,-22 13,-22 15,-10 21,-6 21,5 0,8 -21,5 -21,-6 -15,-10', 3), c, {
        edge: 1.6,
        k: 0.7,
      }) +
      line('M-11 -21L-14 -40M11 -21L14 -40', deep(c, 0.36), 7) +
      line('M-11 -21L-14 -40M11 -21L14 -40', c, 4.2) +
      both(fill(oval(-10.6, -19, 2.6), '#ffe08a')) +
      line('M-7 -12H7V-4Q0 0 -7 -4z', deep(c, 0.26), 1.8),
    sleeve: trim,
    trousers: [c, 26],
  }),
  /** A long apron over a shirt. */
  apron: (c: Color, trim: Color): Outfit => ({
    trunk:
      puff(curve(TRUNK), trim, soft) +
      puff('M-11 8L-12 -28Q2 -22 15 -28L15 8z', c, { edge: 1.5, k: 0.6, rim: deep(c, 0.25) }) +
      line('M-11 -28L-9 -42M14 -28L12 -42', deep(c, 0.2), 3) +
      line('M-7 -10H10V-1Q2 3 -7 -1z', deep(c, 0.18), 2),
    skirt: skirt(c, trim),
    sleeve: trim,
    trousers: [deep(trim, 0.2), 40],
  }),
  /** A warm shawl, pinned with a flower. */
  shawl: (c: Color, trim: Color): Outfit => ({
    trunk:
      puff(curve(TRUNK), lit(trim, 0.3), soft) +
      puff(curve('-21,-42 0,-47 21,-42 24,-24 12,-16 2,-4 -10,-15 -24,-22', false, 0.8), c, soft) +
      line('M-22 -24L-11 -17L2 -7L13 -18L23 -26', lit(c, 0.6), 2.4) +
      bloom('rose', 2, -25, 7),
    skirt: skirt(trim, lit(c, 0.3)),
    sleeve: c,
  }),
};
/**
 * Follows the keys of the table, so a new outfit is a valid style as soon as it is added there.
 */
export type OutfitStyle = keyof typeof OUTFITS;

/** An arm of 40, sleeve and skin, without its hand. */
export const drawArm = (sleeve: Color, skin: Color) =>
  puff(curve('-6,8 0,6 6,8 5.6,40 0,43 -5.6,40'), skin, {
    edge: 1.7,
    k: 0.5,
    rim: deep(skin, 0.34),
  }) +
  puff(curve('-8.4,0 0,-7.4 8.4,0 9.4,14 8.8,25 0,27.6 -8.8,25 -9.4,14'), sleeve, {
    edge: 1.7,
    k: 0.6,
    rim: sleeve === CREAM ? white.rim : undefined,
  });

/** A mitten hand with a thumb; it hangs down from the wrist. */
export const drawHand = (skin: Color) => {
  // Shared by both pieces, so thumb and palm have the same edge and read as one hand.
  const o = { edge: 1.7, k: 0.5, rim: deep(skin, 0.34) };
  // The thumb goes first and the palm covers its root. It sticks out to the right only, so the
  // other hand needs this one mirrored.
  return (
    puff(curve('5,1 10,3 9.4,8 4,8'), skin, o) +
    puff(curve('-6,0 0,-2.4 6,0 7.4,8 0,14 -7.4,8'), skin, o)
  );
};

/** A leg of 51 from hip to ankle: trousers or bare, with a sock. */
export const drawLeg = (skin: Color, trousers?: [Color, number]) => {
  // The hip joint is at y = 0, and the outline starts 6 above it so that no gap opens under the
  // clothes when the leg swings.
  const leg = '-7.4,-4 0,-6 7.4,-4 7,20 6.6,50 0,52 -6.6,50 -7,20';
  // The sock is painted over the shin from about y = 34 down to 54, a little wider than the leg
  // and past its end at 52, so no skin shows around it.
  const bare =
    puff(curve(leg), skin, { edge: 1.7, k: 0.6, rim: deep(skin, 0.34) }) +
    puff(curve('-7,34 0,35.6 7,34 7.4,52 0,54 -7.4,52'), CREAM, white);
  // Without trousers, skin and sock are the whole leg.
  if (!trousers) return bare;
  // The length is measured down from the hip joint, in the same units as the leg.
  const [c, length] = trousers;
  // The trousers lie over the complete leg, so whatever they leave free is already there. A length
  // of 24 ends at 26 in the middle and shows some skin above the sock at 34; 40 covers the top of
  // the sock. They are up to 10.6 wide to each side against the leg's 7.4, which makes them look
  // loose. The side points sit 6 above the hem, so a length must stay well above 0 to keep the
  // outline in order.
  return (
    bare +
    puff(
      curve(
        [
          [-10, -8],
          [0, -10],
          [10, -8],
          [10.6, length - 6],
          [10, length],
          [0, length + 2],
          [-10, length],
          [-10.6, length - 6],
        ],
        false,
        0.8,
      ),
      c,
      { edge: 1.7, k: 0.7 },
    )
  );
};

/** A shoe around its ankle, toe to the right. */
export const drawShoe = (c: Color) =>
  puff(curve('-9,-4 -1,-5 7,-3 17,1 19,8 12,10.4 -8,10.4 -11,4'), c, { edge: 1.8, k: 0.7 }) +
  line('M-10 8.6H18', lit(c, 0.75), 2.6) +
  line('M1 -2Q6 1 5 5', lit(c, 0.7), 2.4);

/**
 * The lower edge dips to 13 at x = -9 and 9 and rises to 9 between them, which suggests the start
 * of two trouser legs. It reaches up to -6 and so overlaps the trunk, whose hem is at 7, leaving
 * no gap at the waist.
 */
export const drawHips = (c: Color) =>
  puff(curve('-20,-4 0,-6 20,-4 20,8 9,13 0,9 -9,13 -20,8'), c, { edge: 1.7, k: 0.7 });
