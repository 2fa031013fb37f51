// What stands in rooms. Everything has its foot on y = 0 and looks to +z.

import { TAU, type V3, bump, clamp, lerp, mix, smooth } from '../../doll/base/math.ts';
import { Path } from '../clay/Path.ts';
import { Mesh, rgb, sheet } from '../clay/mesh.ts';
import { arch, corners, heart, moulding } from '../clay/outlines.ts';
import { ball, beam, block, lathe, slab, tube } from '../clay/shapes.ts';
import { ROSES, rose } from './flowers.ts';
import { bush } from './leaves.ts';
import { archPath, vase } from './stone.ts';

/** A golden rail on two posts, full of dresses. */
export function rack(w: number, gowns: Mesh[]): Mesh {
  const post = lathe(
    `0 1.33 gold, .028 1.3, .028 1.26, .014 1.24, .014 .06 bronze,
    .05 .05 gold, .13 .015, .13 0 bronze`,
    10,
  );
  // `move` changes the mesh itself, so the first post has to be a copy; the second may use up the
  // original.
  const m = new Mesh().add(post.copy().move(-w / 2, 0, 0), post.move(w / 2, 0, 0));
  const rail = new Path([
    [-w / 2, 1.2, 0],
    [0, 1.2, 0],
    [w / 2, 1.2, 0],
  ]);
  m.add(tube(rail, 0.013, { rows: 2, sides: 6, color: 'gold' }));
  // Spread evenly over nine tenths of the rail: three gowns on a rack 1 wide hang at -0.3, 0 and
  // 0.3. The hook of a gown ends 0.075 above its shoulders, so 1.13 hangs it on the rail at 1.2.
  // Copies leave the caller's gowns where they were.
  gowns.forEach((gown, i) => {
    m.add(
      gown
        .copy()
        .turn(0, 62)
        .move(((i + 0.5) / gowns.length - 0.5) * w * 0.9, 1.13, 0),
    );
  });
  return m;
}

/** An oval mirror in a golden frame on a foot, about 1.5 high. */
export function mirror(): Mesh {
  // A point of the oval around (0, 0.9): `u` goes once around from the top, `r` from the middle to
  // the rim. Frame and glass both use it, so they fit together.
  const at = (u: number, r: number): V3 => [
    Math.sin(u * TAU) * 0.3 * r,
    0.9 + Math.cos(u * TAU) * 0.52 * r,
    0,
  ];
  // The 25 points include both u = 0 and u = 1, which are the same place; that closes the ring.
  const ring = new Path(Array.from({ length: 25 }, (_, i) => at(i / 24, 1)));
  const m = beam(ring, moulding(0.055, 0.05), 40, 'gold', [0, 0, 1]);
  const [sky, blush] = ['#c3dcff', '#ffe6f2'].map(rgb);
  const glass = sheet(16, 8, (u, v) => {
    const p = at(u, v);
    // Two slanting gleams make it glass.
    const slant = p[0] * 1.2 + p[1] - 0.9;
    const gleam = Math.max(bump(slant, 0.16, 0.06), 0.6 * bump(slant, 0.02, 0.03));
    // The tint follows the height: sky at the top of the glass, all blush from y = 0.4 down. The
    // gleams are laid over it in white.
    return { p, color: mix(mix(sky, blush, clamp(1.4 - p[1])), [1, 1, 1], gleam) };
  });
  m.add(glass.move(0, 0, 0.01), ball([0.05, 0.05, 0.03], '#ff9fbd').move(0, 1.45, 0.03));
  for (const s of [-1, 1]) {
    const leg = new Path([
      [s * 0.33, 0.9, 0],
      [s * 0.34, 0.45, 0],
      [s * 0.24, 0.12, 0.02],
      [s * 0.3, 0.02, 0.1],
    ]);
    m.add(tube(leg, 0.016, { color: 'gold' }));
  }
  const bar = new Path([
    [-0.3, 0.2, 0],
    [0, 0.16, 0],
    [0.3, 0.2, 0],
  ]);
  return m.add(tube(bar, 0.012, { rows: 4, color: 'gold' }));
}

/** A dress in warm light, behind glass; `glass` is see-through. */
export function showcase(gown: Mesh, w = 0.6, h = 1.95): { solid: Mesh; glass: Mesh } {
  const r = w / 2;
  // Half the inner width at height `y`: the full `r` up to h - r, then a half circle that closes
  // at `h`. With the default sizes it is 0.3 up to y = 1.65 and 0.26 at y = 1.8. The outer max
  // keeps the root from going negative above the arch.
  const half = (y: number) => Math.sqrt(Math.max(0, r * r - Math.max(0, y - h + r) ** 2));
  const [warm, rose] = ['#fff4d6', '#ffd3df'].map(rgb);
  // The back wall. One value, strongest above the middle, drives both the warm colour and the
  // glow, so the light seems to fall on the dress.
  const solid = sheet(8, 10, (u, v) => {
    const y = (h - 0.02) * (1 - v);
    const light = bump(u, 0.5, 0.35) * bump(v, 0.35, 0.4);
    return { p: [(u * 2 - 1) * half(y), y, 0.02], color: mix(rose, warm, light), glow: light / 2 };
  });
  const path = archPath(r, h - r, r);
  solid.add(beam(path, moulding(0.07, 0.3), 36, 'pearl', [0, 0, 1]));
  solid.add(beam(path, moulding(0.025, 0.315), 36, 'gold', [0, 0, 1]));
  solid.add(block(w + 0.12, 0.14, 0.36, 'pearl').move(0, 0, 0.16));
  solid.add(block(w + 0.14, 0.02, 0.37, 'gold').move(0, 0.14, 0.16));
  solid.add(lathe('.01 .7 gold, .01 .2, .09 .18, .09 .15', 10).move(0, 0, 0.15));
  // The shoulders hang at 0.72 of the height, 1.4 by default. A longer gown reaches further down
  // towards the base, whose top is at 0.16, and nothing here shortens it.
  solid.add(gown.copy().move(0, h * 0.72, 0.15));
  // Starts on top of the golden base and keeps 0.02 away from the frame on either side. It stays a
  // mesh of its own, so that the caller can draw it see-through.
  const glass = sheet(6, 10, (u, v) => {
    const y = lerp(h - 0.05, 0.16, v);
    const x = (u * 2 - 1) * (half(y) - 0.02);
    const slant = x + y * 0.6;
    const gleam = Math.max(bump(slant, 0.75, 0.06), 0.7 * bump(slant, 0.58, 0.025));
    return { p: [x, y, 0.31], glow: 0.06 + 0.34 * gleam };
  });
  return { solid, glass };
}

/** A vase full of roses, 0.6 high. */
export const bouquet = (): Mesh =>
  vase().add(
    bush({ flowers: ROSES.slice(0, 3).map((petals) => rose(petals)), bloom: [22, 0.2], leaves: 50 })
      .size(0.34)
      .move(0, 0.26, 0),
  );

/** A bed with cushions, under cloth that hangs from a golden crown. */
export function bed(): Mesh {
  // The frame ends at 0.3 and the mattress at 0.46. Cushions and blanket have their heights
  // written out to match, so they must follow any change here.
  const m = block(1.05, 0.3, 1.7, 'pearl').add(block(1, 0.16, 1.64, '#fff6fa').move(0, 0.3, 0));
  m.add(slab(arch(1.1, 1.1, 11), 0.08, '#ffe6ee', 'gold').move(0, 0.1, -0.82));
  m.add(slab(heart(0.2), 0.04, '#ffb0c8', '#f288ab').move(0, 0.86, -0.79));
  for (const [x, z, color] of [
    [-0.24, -0.58, '#ffffff'],
    [0.25, -0.58, '#e6dbff'],
    [0, -0.42, '#ffe3a8'],
  ] as const) {
    m.add(ball([0.21, 0.13, 0.1], color, 10, 7).turn(-28).move(x, 0.6, z));
  }
  m.add(blanket());
  // The heights in this profile are already those in the room, so the crown is moved in z alone.
  // The function varies the radius around the axis by 12 percent, which gives six points.
  const crown = lathe(
    '.2 2.3 gold, .24 2.22, .2 2.16 bronze',
    12,
    (a) => 1 + 0.12 * Math.cos(a * TAU * 6),
  );
  m.add(crown.move(0, 0, -0.7));
  const [lilac, white] = ['#e6d4fb', '#ffffff'].map(rgb);
  for (const s of [-1, 1]) {
    const canopy = sheet(16, 12, (u, v) => {
      const fold = Math.sin(u * 25);
      // Opens from the crown to 0.56 at three quarters of the way down and hangs straight from
      // there, clear of the frame, which ends at 0.525. `s` mirrors x alone, so both halves have
      // the same folds.
      const x = 0.56 * smooth(0, 0.75, v) + u * 0.16;
      const z = -0.82 + u * (0.12 + 0.28 * v) + 0.03 * fold;
      return { p: [s * x, lerp(2.2, 0.1, v), z], color: mix(lilac, white, 0.5 + 0.5 * fold) };
    });
    m.add(canopy);
  }
  return m;
}

/** Falls over both edges of the bed. */
function blanket(): Mesh {
  const [pink, pale] = ['#ff9fbf', '#ffd0df'].map(rgb);
  return sheet(22, 18, (u, v) => {
    const x = (u * 2 - 1) * 0.72;
    // `x` is measured along the cloth, and this is how much of it lies beyond the edge of the
    // mattress at 0.5.
    const over = Math.max(0, Math.abs(x) - 0.5);
    const wave = 0.012 * Math.sin(v * 19) + 0.02 * Math.sin(u * 9);
    // Whatever hangs over turns from width into depth. At the border x is 0.72 and `over` 0.22, so
    // the cloth sits at 0.55, just outside the frame, and drops from 0.48 to about 0.19. The wave
    // comes on top of that.
    return {
      p: [
        Math.sign(x) * Math.min(Math.abs(x), 0.53 + over * 0.1),
        0.48 - over * 1.3 + wave,
        lerp(-0.3, 0.87, v),
      ],
      color: mix(pink, pale, 0.5 + 0.5 * Math.sin((u + v) * 34)),
    };
  });
}

/** A chest of drawers with books, a jewel box and flowers. */
export function dresser(): Mesh {
  const m = block(1, 0.8, 0.45, '#fff4ee').move(0, 0.08, 0);
  // Its top is at 0.93, the height at which books, box and vase stand.
  m.add(block(1.08, 0.05, 0.5, '#ffd3de').move(0, 0.88, 0));
  for (const x of [-0.42, 0.42]) m.add(block(0.07, 0.1, 0.07, 'gold').move(x, 0, 0.15));
  ['#ffe0e8', '#eee2ff', '#e0f3ea'].forEach((color, row) => {
    const drawer = slab(corners('-.22 0, .22 0, .22 .21, -.22 .21'), 0.03, color, '#f3cfd8');
    drawer.add(slab(heart(0.035), 0.02, 'gold').move(0, 0.11, 0.02));
    // Rows are 0.25 apart and drawers 0.21 high, which leaves gaps of 0.04. The third row ends at
    // 0.84, below the top of the chest at 0.88. The same drawer is used twice, so each place gets
    // a copy.
    for (const x of [-0.245, 0.245]) m.add(drawer.copy().move(x, 0.13 + row * 0.25, 0.25));
  });
  ['#ff9fbd', '#b7a0f0', '#8fd3c0', '#ffd07f', '#8fc0f5'].forEach((color, i) => {
    // Heights go 0.2, 0.23, 0.26 and start again. The last book leans against its neighbours; it
    // is tilted before it is moved, so it tips in its own place.
    const book = block(0.05, 0.2 + (i % 3) * 0.03, 0.15, color).turn(0, 0, i === 4 ? 14 : 0);
    m.add(book.move(-0.4 + i * 0.056, 0.93, -0.02));
  });
  m.add(block(0.2, 0.1, 0.13, '#ffb3c9').move(0.04, 0.93, 0.05));
  return m.add(bouquet().size(0.6).move(0.3, 0.93, 0));
}
