/** The tools that come to a plot for one second: they tip, pour and right themselves. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { TAU, axisAngle, rad, type V3 } from '../doll/base/math.ts';
import { Mesh } from './mesh.ts';
import type { Model, Shape, Track } from './glb.ts';
import { bead, lathe, leaf, petal, placed, ring, stalk, tipped, turned } from './petals.ts';

/**
 * Makes the models and clips of the care tools as plain Model data. The can and the sacks pair a
 * tilt with a pour, whose drops are shapes beside the tool and so don't turn with it; the sun has
 * no pour and instead grows, spins and shrinks. Clip times run from 0 to about 1. Tracks find
 * their shapes by name, and writeModel throws if a name is missing, so the two must be changed
 * together.
 */
const ROSE = '#ff9dba';
const PETAL = '0,0 0.6,0.44 1,0';

/** Care tools are put half a metre above `operate_pos`, so they hang low. */
const hangingLow = ({ shapes, clips }: Model, by = 0.36): Model => ({
  shapes: [{ name: 'tool', at: [0, -by, 0], children: shapes }],
  clips,
});

/**
 * The six factors belong to the six times. The tool swings past its angle, settles, eases back a
 * little and returns to 0: for 34 degrees that is 38.1 at 0.14, then 34, 30.6, 34 and upright at
 * 1. A positive turn around z lowers the side at negative x, where the spout is.
 */
const tilt = (node: string, degrees: number): Track => ({
  node,
  path: 'rotation',
  times: [0, 0.14, 0.22, 0.5, 0.8, 1],
  values: [0, 1.12, 1, 0.9, 1, 0].flatMap((k) => axisAngle([0, 0, 1], rad(degrees * k))),
});

/** Three handfuls that fall one after the other from `mouth`, a ground `depth` below it. */
function pour(
  mouth: V3,
  depth: number,
  drop: (at: V3) => Mesh,
): { shapes: Shape[]; tracks: Track[] } {
  const handful = new Mesh().add(
    drop([-0.05, 0.02, 0.02]),
    drop([0.01, 0.07, -0.04]),
    drop([0.05, -0.02, 0.03]),
    drop([-0.01, -0.06, 0.05]),
  );
  // All three shapes share this one object. writeModel caches meshes by the object itself, so the
  // handful is stored once; equal but separate objects would be stored three times.
  const meshes = { shiny: handful };
  const names = ['drops1', 'drops2', 'drops3'];
  const tracks = names.flatMap((node, i): Track[] => {
    // The handfuls start at 0.16, 0.35 and 0.54, so the last one has shrunk to nothing at 0.94,
    // before the clip ends.
    const start = 0.16 + i * 0.19;
    const times = [0, start, start + 0.08, start + 0.3, start + 0.4, 1.01];
    const fall = [0, 0, 0.1, 0.8, 1, 1];
    // Size is 0 at both ends of the fall, so the jump back to the mouth when the clip repeats
    // can't be seen.
    const size = [0, 0, 1, 1, 0, 0];
    // While k goes from 0 to 1, x closes in on 0 and y sinks by depth. For the can, y goes from
    // -0.08 to -0.5. These are metres; writeModel scales translations to its grid.
    const way = fall.flatMap((k) => [mouth[0] * (1 - k), mouth[1] - k * depth, mouth[2]]);
    return [
      { node, path: 'translation', times, values: way },
      { node, path: 'scale', times, values: size.flatMap((k) => [k, k, k]) },
    ];
  });
  return { shapes: names.map((name) => ({ name, at: mouth, meshes })), tracks };
}

function teardrop(size: number, color: Color) {
  const shades = [lit(color, 0.5), color, deep(color, 0.15)];
  // The drop is shaped once, and the returned function only places it, four times for a handful.
  const drop = lathe(5, '0,1.5 0.8,0 0,-0.9', (row) => shades[row]);
  return (at: V3) => placed(drop, at, size);
}

/** A flat blossom that looks forward, for the side of a thing. */
const emblem = (size: number, color: Color): Mesh => {
  const one = petal({ length: size, rise: [6, 0], color, width: PETAL, fine: false });
  // The blossom is built lying flat, and 87 degrees bring it almost upright, facing forward.
  return tipped(ring(5, one).add(bead([0, 0.005, 0], size * 0.28, '#ffc94f')), 87);
};

export function wateringCan(): Model {
  const c = '#7fd8c8';
  const shades = [deep(c, 0.3), '#fffaf2', lit(c, 0.25), c, c, deep(c, 0.1), deep(c, 0.2)];
  const body = lathe(
    12,
    '0.06,0.13 0.085,0.15 0.1,0.13 0.125,0 0.13,-0.1 0.1,-0.13 0,-0.13',
    (row) => shades[row],
  );
  const rose = lathe(8, '0,0.03 0.055,0.02 0.02,-0.04', (row) => (row < 2 ? '#fffaf2' : c));
  // The emblem's z of 0.128 is just outside the body's radius of 0.125 at that height; any less
  // and it would sink into the can.
  const can = new Mesh().add(
    body,
    stalk('-0.1,-0.06,0 -0.19,0.02,0 -0.27,0.13,0', 0.028, c, 4, 6),
    placed(turned(tipped(rose, 50), -90), [-0.275, 0.14, 0]),
    stalk('0.09,0.1,0 0.2,0.11,0 0.23,0,0 0.12,-0.07,0', 0.018, ROSE, 8, 5),
    placed(emblem(0.05, ROSE), [0, 0, 0.128]),
  );
  const water = pour([-0.02, -0.08, 0], 0.42, teardrop(0.022, '#8fd4ff'));
  return hangingLow({
    shapes: [{ name: 'can', at: [0.26, 0.02, 0], meshes: { satin: can } }, ...water.shapes],
    clips: { idle: [tilt('can', 34), ...water.tracks] },
  });
}

/** A sack with a bow that is emptied over the plot; its label shows what is in it. */
function sack(color: Color, label: Mesh, drop: (at: V3) => Mesh): Model {
  const shades = [deep(color, 0.3), lit(color, 0.4), deep(color, 0.12), lit(color, 0.12), color];
  // The line has seven points but shades only five entries, so rows 5 and 6 fall back to the
  // sack's colour darkened by 0.1 and 0.15. The cosine widens two opposite sides by 6 percent and
  // narrows those between, which makes the sack oval.
  const body = lathe(
    12,
    '0.07,0.17 0.1,0.19 0.052,0.11 0.1,0.05 0.13,-0.05 0.12,-0.13 0,-0.15',
    (row) => shades[row] ?? deep(color, 0.05 * (row - 3)),
    (u) => 1 + 0.06 * Math.cos(u * TAU * 2),
  );
  const loop = petal({
    length: 0.09,
    rise: [30, -20],
    color: '#ff8fb2',
    width: PETAL,
    fine: false,
  });
  const bow = new Mesh().add(
    turned(loop, 70),
    turned(loop, -70),
    bead([0, 0, 0], 0.018, '#ff8fb2'),
  );
  // The bow sits at the neck, where the profile is narrowest: radius 0.052 at height 0.11, with
  // the bow at z 0.055.
  body.add(placed(bow, [0, 0.11, 0.055]), placed(label, [0, -0.04, 0.125]));
  const content = pour([-0.04, -0.02, 0], 0.44, drop);
  // 118 degrees takes the opening past level, so it points downwards while the handfuls fall.
  return {
    shapes: [{ name: 'sack', at: [0.12, 0.06, 0], meshes: { satin: body } }, ...content.shapes],
    clips: { idle: [tilt('sack', 118), ...content.tracks] },
  };
}

export const sowing = (): Model =>
  sack('#ffa3bf', emblem(0.06, '#fff4f7'), teardrop(0.024, '#c98a54'));

export function fertiliser(): Model {
  const label = tipped(leaf([0, 0, 0], 180, { length: 0.11, width: 0.3, rise: [10, -10] }), 90);
  // pour asks for drops at x -0.05, 0.01, 0.05 and -0.01, so a handful gets two grains of each
  // colour.
  const grain = (at: V3) => bead(at, 0.018, at[0] > 0 ? '#ffc94f' : '#b5e86a');
  return hangingLow(sack('#8fe0c0', placed(label, [0, -0.05, 0]), grain));
}

/** A smiling sun that spreads its rays. */
export function sun(): Model {
  const shades = ['#fff0a8', '#ffe68a', '#ffd257', '#ffbf3d', '#ffb02e', '#ffb02e'];
  const stroke = (way: string) => stalk(way, 0.0075, '#a4523a', 4, 3);
  // Built lying down with y towards the viewer. After the tip, negative z is up, so the strokes at
  // negative z are the eyes and the one at positive z is the mouth.
  const face = new Mesh().add(
    lathe(16, '0,0.075 0.07,0.066 0.125,0.03 0.14,0 0.1,-0.05 0,-0.06', (row) => shades[row]),
    stroke('-0.067,0.071,-0.016 -0.047,0.074,-0.03 -0.027,0.071,-0.016'),
    stroke('0.027,0.071,-0.016 0.047,0.074,-0.03 0.067,0.071,-0.016'),
    stroke('-0.026,0.074,0.016 0,0.074,0.036 0.026,0.074,0.016'),
    bead([-0.085, 0.056, 0.016], [0.02, 0.008, 0.013], '#ff9f8f'),
    bead([0.085, 0.056, 0.016], [0.02, 0.008, 0.013], '#ff9f8f'),
  );
  const ray = (length: number, color: Color) =>
    petal({ length, from: 0.15, rise: [0, 0], color, width: '0,0.1 0.3,0.3 1,0', fine: false });
  // Eight rays are 45 degrees apart, and 22.5 sets the short ones midway between the long ones.
  const rays = ring(8, ray(0.12, '#ffc233')).add(ring(8, ray(0.075, '#ffe07a'), 22.5));
  const glow = lathe(14, '0,-0.02 0.16,-0.02 0.42,-0.02', () => '#fff2b0');
  // Vertex light becomes the alpha of the glass surface. The rings at 0 and 0.16 get 0.75 and the
  // one at 0.42 gets 0, so the glow fades out towards its edge.
  glow.each((v) => (v.light = Math.hypot(v.p[0], v.p[2]) > 0.3 ? 0 : 0.75));

  // The scale tracks and the spin share these times, so each list of sizes needs exactly six
  // numbers.
  const times = [0, 0.18, 0.28, 0.5, 0.86, 1];
  const grow = (node: string, sizes: number[]): Track => ({
    node,
    path: 'scale',
    times,
    values: sizes.flatMap((k) => [k, k, k]),
  });
  // The angle is in radians, 1.2 or about 69 degrees over the clip. The jump back is hidden, as
  // the rays have size 0 at both ends.
  const spin = times.flatMap((t) => axisAngle([0, 0, 1], t * 1.2));
  // All of it is modelled lying down and then looks at the viewer.
  return hangingLow(
    {
      shapes: [
        { name: 'glow', at: [0, 0, -0.03], meshes: { glass: tipped(glow, 90) } },
        { name: 'rays', meshes: { satin: tipped(rays, 90) } },
        { name: 'face', meshes: { satin: tipped(face, 90) } },
      ],
      clips: {
        idle: [
          grow('face', [0, 1.15, 0.96, 1.05, 1, 0]),
          grow('rays', [0, 1.1, 1, 1.18, 1, 0]),
          grow('glow', [0, 0.8, 1, 1.15, 1, 0]),
          { node: 'rays', path: 'rotation', times, values: spin },
        ],
      },
    },
    0.2,
  );
}
