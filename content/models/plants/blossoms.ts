/**
 * The eleven blossoms. Each opens around the y axis, about one unit in radius, its stem ending at 0.
 * `fine` ones stand in front; those beside them make do with fewer and simpler petals.
 */
import { FLOWERS, type Flower } from '../../art/kit/icons/flowers.ts';
import { deep, lit, mix, type Color } from '../../art/kit/color.ts';
import { TAU, type V2 } from '../doll/base/math.ts';
import { Mesh } from './mesh.ts';
import { LEAF, bead, lathe, petal, placed, points, ring, stalk, tipped, turned } from './petals.ts';

/**
 * Turns a flower kind, a colour and a level of detail into a mesh. BLOSSOMS maps the kind to a
 * function that builds it from petals, beads, stalks and lathes, often repeated around the y axis
 * by ring; blossom then tips the result and scales it. The given colour is lightened and darkened
 * for layers and rows, while details such as seeds and stamens have fixed colours. A bud belongs
 * to no kind and is made from a colour alone.
 */
type Blossom = (color: Color, fine: boolean) => Mesh;

const ROUND = '0,0 0.1,0.24 0.35,0.48 0.74,0.56 0.93,0.4 1,0';

/** A domed heart with seeds in it. */
function heart(radius: number, color: Color, seeds: Color, fine: boolean): Mesh {
  // One shade for each of the four points in line, from the middle outwards. A point added there
  // needs a shade here.
  const shades = [deep(color, 0.1), color, lit(color, 0.12), deep(color, 0.2)];
  const line = `0,0.2 ${radius * 0.5},0.17 ${radius * 0.88},0.08 ${radius},-0.04`;
  const dome = lathe(fine ? 10 : 6, line, (row) => shades[row]);
  // at is a share of the radius. The heights 0.14 and 0.2 lie just above the dome, which is about
  // 0.123 high at 0.7 of the radius and 0.183 at 0.28, so another profile needs other heights.
  const seed = (at: number, height: number) =>
    bead([0, height, at * radius], radius * 0.1, seeds, 4, 2);
  return fine ? dome.add(ring(6, seed(0.7, 0.14)), ring(3, seed(0.28, 0.2))) : dome;
}

const rose: Blossom = (c, fine) => {
  const layer = (
    n: number,
    length: number,
    rise: [number, number],
    color: Color,
    start: number,
    from: number,
  ) =>
    ring(
      n,
      petal({ length, rise, color, width: ROUND, cup: 0.34, twist: 0.16, from, wide: true, fine }),
      start,
    );
  const core = bead([0, 0.44, 0], [0.2, 0.32, 0.2], lit(c, 0.1), 6, 3);
  // The simple rose has 7 petals in two layers instead of 13 in three.
  if (!fine)
    return core.add(
      layer(4, 0.95, [42, -6], c, 0, 0.12),
      layer(3, 0.76, [78, 50], lit(c, 0.12), 30, 0.1),
    );
  // Towards the middle the layers get shorter, steeper and lighter. Five petals are 72 degrees
  // apart, so a start of 36 puts the second layer into the gaps of the first.
  return core.add(
    layer(5, 0.98, [36, -14], c, 0, 0.12),
    layer(5, 0.84, [66, 22], lit(c, 0.08), 36, 0.1),
    layer(3, 0.68, [90, 74], lit(c, 0.18), 10, 0.16),
  );
};

const tulip: Blossom = (c, fine) => {
  const width = '0,0.14 0.4,0.38 0.7,0.32 1,0';
  const one = (color: Color, length: number, rise: [number, number], from: number) =>
    petal({ length, rise, color, from, foot: '#ffd88a', cup: 0.5, width, wide: true, fine });
  // Two rings of three, the second turned by 60 degrees to fill the gaps. Its petals are slightly
  // longer and darker, which keeps the two rings apart to the eye.
  return new Mesh().add(
    ring(3, one(lit(c, 0.14), 1.6, [20, 106], 0.05)),
    ring(3, one(deep(c, 0.04), 1.66, [26, 102], 0.02), 60),
  );
};

const sunflower: Blossom = (c, fine) => {
  // With 8 petals and no back ring, the simple flower needs broader petals to close its circle.
  const broad = fine ? 0.22 : 0.3;
  const width = `0,0 0.12,0.12 0.5,${broad} 0.82,${broad * 0.8} 1,0`;
  const one = (color: Color, rise: [number, number]) =>
    petal({ length: 0.7, from: 0.34, rise, color, width, foot: deep(c, 0.2), fine });
  // The back ring starts at 18 degrees, half the step of 36 between ten petals, so it shows
  // through the gaps of the front ring.
  const back = fine ? ring(10, one(deep(c, 0.07), [6, -18]), 18) : new Mesh();
  return back.add(
    ring(fine ? 10 : 8, one(lit(c, 0.12), [28, -6])),
    heart(0.46, '#b06a3e', '#ffd79a', fine),
  );
};

const daisy: Blossom = (c, fine) => {
  const width = '0,0 0.15,0.14 0.6,0.26 0.88,0.22 1,0';
  const one = petal({
    length: 0.8,
    from: 0.2,
    rise: [24, -8],
    color: c,
    foot: '#ffd3df',
    width,
    fine,
  });
  return new Mesh().add(ring(fine ? 11 : 9, one), heart(0.33, '#ffc942', '#fff0b0', fine));
};

const lily: Blossom = (c, fine) => {
  const width = '0,0.12 0.4,0.33 0.72,0.27 1,0';
  const one = petal({
    length: 1.16,
    rise: [58, -40],
    color: c,
    vein: '#ff7fab',
    foot: '#e6e7a6',
    width,
    cup: 0.25,
    from: 0.04,
    wide: true,
    fine,
  });
  // The bead sits just beyond the stalk's last point, 0.66 against 0.64 in height, so that the
  // stalk ends inside it.
  const stamen = new Mesh().add(
    stalk('0,0.05,0 0,0.42,0.14 0,0.64,0.36', 0.026, '#d3e48c', 2, 3),
    bead([0, 0.66, 0.38], [0.06, 0.05, 0.12], '#f59a3c', 4, 2),
  );
  return new Mesh().add(ring(6, one), ring(fine ? 5 : 3, stamen, 20));
};

/** Ears full of little buds: three in front, one beside. */
const lavender: Blossom = (c, fine) => {
  const ear = (rows: number, round: boolean) => {
    const buds = stalk('0,0,0 0,0.3,0 0,0.6,0', 0.06, LEAF, 1, 3);
    for (let i = 0; i < rows; i++) {
      const t = i / rows;
      // Buds grow as rows get fewer, so a sparse ear still looks full: the lowest bud has size 0.3
      // with 4 rows and 0.2 with 6. Towards the top the factor falls from 0.8 towards 0.42 less.
      const size = (1.5 / rows) * (0.8 - 0.42 * t);
      const color = [deep(c, 0.05), c, lit(c, 0.18)][i % 3];
      const one = bead(
        [0, 0, size * 0.75],
        [size * 0.9, size * 1.1, size * 0.9],
        color,
        round ? 5 : 4,
        round ? 3 : 2,
      );
      // Three buds stand 120 degrees apart, and i * 60 sets each row over the gaps of the one
      // below. The square term in the height brings the upper rows a little closer together, as
      // their buds are smaller.
      buds.add(placed(ring(3, one, i * 60), [0, 0.46 + 1.5 * t * (1.16 - 0.16 * t), 0]));
    }
    return buds.add(bead([0, 1.92, 0], [0.12, 0.24, 0.12], lit(c, 0.25), 4, 2));
  };
  if (!fine) return ear(4, false);
  return placed(ear(6, true), [0, 0.1, 0], 1.12).add(
    ...[-1, 1].map((side) => turned(tipped(ear(4, false), 30), side * 95)),
  );
};

const hydrangea: Blossom = (c, fine) => {
  const colors = [lit(c, 0.2), mix(c, '#c9a4ff', 0.45), lit(mix(c, '#ffb7e0', 0.35), 0.2)];
  const line = `0,0.08 ${fine ? 0.41 : 0.5},0.03 0,-0.12`;
  // Four petals, each with two corners; from further away one is enough.
  const corners = fine ? [0.62, 1.08, 1.08] : [1];
  const floret = (color: Color) => {
    const shades = ['#fff7c9', lit(color, 0.12), deep(color, 0.2)];
    const cols = corners.length * 4;
    // The outline factor goes by column: with three corners, columns 0, 3, 6 and 9 are drawn in to
    // 0.62 and the pairs between them pushed out to 1.08, which makes four petals. Rounding keeps
    // a tiny error in u from picking the neighbour.
    return lathe(
      cols,
      line,
      (row) => shades[row],
      (u) => corners[Math.round(u * cols) % corners.length],
    );
  };
  const ball = bead([0, 0.7, 0], 0.72, deep(c, fine ? 0.12 : 0.04), fine ? 8 : 6, fine ? 4 : 3);
  const count = fine ? 19 : 14;
  for (let i = 0; i < count; i++) {
    // Even steps in the cosine give each floret an equal share of the sphere's surface. With 19
    // florets the angle from the top goes from about 17 to 132 degrees, which leaves the underside
    // bare.
    const out = (Math.acos(1 - (i + 0.5) * (1.72 / count)) * 360) / TAU;
    // The floret is turned about its own axis here, before it is tipped. It sits at 0.76, a little
    // outside the ball's radius of 0.72.
    const one = turned(placed(floret(colors[i % 3]), [0, 0.76, 0]), i * 40);
    // 137.5 degrees is the golden angle, so neighbours don't line up in columns. This turn has to
    // follow the tip, or the floret would spin in place instead of moving around the ball. The
    // lift to the ball's centre comes last.
    ball.add(placed(turned(tipped(one, out), i * 137.5), [0, 0.7, 0]));
  }
  return ball;
};

const sakura: Blossom = (c, fine) => {
  const width = '0,0.1 0.5,0.44 0.85,0.44 1,0.3';
  const one = petal({
    length: 0.92,
    from: 0.1,
    rise: [32, 2],
    color: c,
    foot: '#f57fa6',
    width,
    notch: 0.2,
    cup: 0.16,
    wide: true,
    fine,
  });
  const thread = new Mesh().add(
    stalk('0,0.04,0.04 0,0.26,0.34', 0.024, '#f0608f', 1, 3),
    bead([0, 0.28, 0.36], 0.055, '#ffc04d', 4, 2),
  );
  // Five petals are 72 degrees apart, so with five threads the start of 36 puts each one between
  // two petals.
  return bead([0, 0.08, 0], 0.12, '#f0608f').add(ring(5, one), ring(fine ? 5 : 3, thread, 36));
};

const morningGlory: Blossom = (c, fine) => {
  const line = '0,0.1 0.15,0.34 0.42,0.76 0.8,1 1.04,0.96 0.8,0.86 0.36,0.56 0.13,0.2 0.08,0';
  const steps = fine ? 5 : 3;
  // Column within one of five equal sections; 0 is the white ray. With 5 steps, u = 0.2 is column
  // 5 and so a ray again.
  const step = (u: number) => Math.round(u * steps * 5) % steps;
  const paint = (row: number, u: number) => {
    if (row < 2) return ['#ffd564', '#fffbe6'][row];
    if (row < 5) return step(u) === 0 ? '#f6efff' : [lit(c, 0.4), c, deep(c, 0.04)][row - 2];
    return [deep(c, 0.06), lit(c, 0.2), '#e9f3d0', '#8fdca0'][row - 5];
  };
  // The columns beside each white ray stand close to it, so that it stays slim.
  const nearer = (u: number) =>
    u + (step(u) === 1 ? -1 : step(u) === steps - 1 ? 1 : 0) * (fine ? 0.01 : 0.04);
  // The cosine peaks at the rays, so rows 3 to 5 are drawn in to 0.965 there and swell to 1.035
  // halfway between. The simple form drops the last two points of the line, low on the outside.
  return lathe(
    steps * 5,
    fine ? line : points<V2>(line).slice(0, 7),
    paint,
    (u, row) => (row > 2 && row < 6 ? 1 - 0.035 * Math.cos(u * TAU * 5) : 1),
    nearer,
  );
};

const lotus: Blossom = (c, fine) => {
  const width = '0,0 0.1,0.14 0.45,0.32 0.75,0.25 1,0';
  const layer = (n: number, length: number, rise: [number, number], color: Color, start: number) =>
    ring(
      n,
      petal({
        length,
        rise,
        color,
        foot: lit(c, 0.75),
        width,
        cup: 0.55,
        from: 0.12,
        wide: true,
        fine,
      }),
      start,
    );
  const pod = lathe(8, '0,0.36 0.2,0.34 0.1,0', (row) => ['#ffe58a', '#ffc942', '#f0a53c'][row]);
  // Each inner layer is shorter, steeper and lighter. From further away the counts 6, 5 and 3
  // become 4, 2 and 0.
  return pod.add(
    layer(fine ? 6 : 4, 1.08, [2, 40], c, 0),
    layer(fine ? 5 : 2, 1.02, [36, 74], lit(c, 0.14), 24),
    layer(fine ? 3 : 0, 0.84, [62, 96], lit(c, 0.28), 0),
  );
};

/** A stem that bows under its bells. */
const bellflower: Blossom = (c, fine) => {
  const line = '0,0 0.2,-0.03 0.35,-0.2 0.38,-0.44 0.46,-0.6 0.6,-0.68 0,-0.4';
  const shades = ['#cdebb4', '#eef9e2', c, c, lit(c, 0.5), '#ffffff', '#b9c3ee'];
  const bell = lathe(fine ? 8 : 6, line, (row) => shades[row]);
  bell.add(bead([0, -0.66, 0], 0.11, '#ffd564', 5, 2));
  const bow = '0,-0.1,0 -0.36,0.8,0 -0.16,1.62,0.04 0.6,1.84,0.08 1.34,1.3,0.1';
  const places = [
    [1.34, 1.32, 0.1, 0.62],
    [0.8, 1.74, 0.12, 0.74],
    [0.12, 1.76, 0.12, 0.86],
    [-0.34, 1.02, 0.14, 0.96],
  ];
  // The simple form keeps the last two places, which hold the largest bells. One bell serves all
  // places, so placed must leave the mesh it is given unchanged.
  const hung = places.slice(fine ? 0 : 2).map(([x, y, z, size]) => placed(bell, [x, y, z], size));
  return stalk(bow, 0.055, LEAF, fine ? 8 : 4, fine ? 4 : 3).add(...hung);
};

/**
 * The Record type makes the compiler ask for a function as soon as Flower gains a kind.
 */
const BLOSSOMS: Record<Flower, Blossom> = {
  rose,
  tulip,
  sunflower,
  daisy,
  lily,
  lavender,
  hydrangea,
  sakura,
  morningGlory,
  lotus,
  bellflower,
};

export const colorOf = (kind: Flower): Color => FLOWERS[kind][1];

/** A blossom that looks towards the viewer, standing on its foot. */
export const blossom = (
  kind: Flower,
  size: number,
  tip: number,
  fine: boolean,
  color = colorOf(kind),
): Mesh => placed(tipped(BLOSSOMS[kind](color, fine), tip), [0, 0, 0], size);

/** A closed bud in its green cup. */
export function bud(color: Color, size: number, fine: boolean): Mesh {
  const width = '0,0.2 0.45,0.44 0.75,0.32 1,0';
  const closed = petal({
    length: 1.5,
    rise: [30, 118],
    color,
    cup: 0.7,
    width,
    twist: 0.22,
    wide: true,
    fine,
  });
  const sepal = petal({
    length: 0.95,
    rise: [10, 92],
    color: '#7edc9f',
    from: 0.06,
    cup: 0.5,
    width: '0,0.2 0.4,0.36 1,0',
    fine,
  });
  // The bead has the petals' colour and fills the bud, so no hole shows between them.
  const tight = bead([0, 0.7, 0], [0.36, 0.6, 0.36], color).add(
    ring(4, closed),
    ring(fine ? 5 : 4, sepal, 20),
  );
  return placed(tipped(tight, 8), [0, 0, 0], size);
}
