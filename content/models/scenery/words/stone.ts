// Built things: columns, rails, floors and arches, in pearl, blush and a little gold.

import { TAU, type V3, add, lerp, mix, rad, sub, unit } from '../../doll/base/math.ts';
import { Path } from '../clay/Path.ts';
import { pick, roll } from '../clay/luck.ts';
import { Mesh, rgb, sheet } from '../clay/mesh.ts';
import { bar, round } from '../clay/outlines.ts';
import { beam, block, lathe, plate } from '../clay/shapes.ts';

/** A column with a soft waist, 1 high. */
export function column(): Mesh {
  const flutes = (a: number) => 1 - 0.05 * Math.abs(Math.sin(a * Math.PI * 7));
  const head =
    '0 1 pearl, .115 1, .115 1, .115 .965, .115 .965 gold, .085 .93, .085 .93 pearl, .064 .87';
  const foot =
    '.078 .12 pearl, .1 .085, .1 .06, .088 .05 gold, .088 .045, .12 .04 pearl, .12 .04, .12 0';
  return lathe('.062 .86 pearl, .066 .6, .072 .3, .075 .1 #ffe9ee', 28, flutes).add(
    lathe(head, 14),
    lathe(foot, 14),
  );
}

/** A stone balustrade along a path on the ground, with a post every so often. */
export function balustrade(path: Path, height: number, posts: number): Mesh {
  const between = 4;
  const m = new Mesh();
  m.add(beam(path, bar(0.11, 0.05), posts * 5, 'pearl').move(0, height - 0.05, 0));
  m.add(beam(path, bar(0.13, 0.05), posts * 5, 'blush'));
  const baluster = lathe(
    '.022 1 pearl, .022 .94, .034 .9, .018 .84, .05 .45, .052 .34, .02 .12, .036 .06, .036 0 blush',
    7,
  ).size(0.85, height - 0.1, 0.85);
  const post = block(0.13, height + 0.05, 0.13, 'pearl').add(
    block(0.17, 0.035, 0.17, 'blush').move(0, height + 0.05, 0),
  );
  for (let i = 0; i <= posts * between; i++) {
    const [x, y, z] = path.at(i / (posts * between));
    if (i % between) m.add(baluster.copy().move(x, y + 0.05, z));
    else m.add(post.copy().move(x, y, z));
  }
  return m;
}

/** Stones in rings around the middle, each with a shade of its own. */
export function paving(from: number, to: number, rings: number, colors: string[]): Mesh {
  const m = new Mesh();
  const [gap, deep] = [0.006, (to - from) / rings];
  for (let ring = 0; ring < rings; ring++) {
    const inner = from + ring * deep;
    const count = Math.round(((inner + deep / 2) * TAU) / (deep * 1.35));
    for (let i = 0; i < count; i++) {
      const color = mix(rgb(pick(colors)), [1, 1, 1], roll() * 0.3);
      const angle = (u: number) => ((i + u + (ring % 2) / 2) / count) * TAU;
      const stone = sheet(3, 3, (u, v) => {
        const r = lerp(inner + deep - gap, inner + gap, v);
        const a = lerp(angle(0) + gap / r, angle(1) - gap / r, u);
        return { p: [Math.sin(a) * r, 0, -Math.cos(a) * r], color };
      });
      m.add(stone);
    }
  }
  return m;
}

/** A flat ring on y = 0; from 0 it is a disc. */
export function disc(from: number, to: number, color: string, rings = 1): Mesh {
  return sheet(
    64,
    rings,
    (u, v) => {
      const r = lerp(to, from, v);
      return { p: [Math.sin(u * TAU) * r, 0, -Math.cos(u * TAU) * r], color: rgb(color) };
    },
    true,
  );
}

interface DaisColors {
  stone: string;
  petals: [pale: string, deep: string];
  ring: string;
}

/** A round step, 1 in radius and flat on y = 0, with a mosaic flower: where she stands. */
export function dais({ stone, petals: [pale, deep], ring }: DaisColors): Mesh {
  const rim = `
    .955 0 ${stone}, .985 -.006, 1 -.024, 1 -.024 gold, 1.004 -.036,
    1.004 -.036 ${stone}, .99 -.07`;
  // The disc reaches over the rim, so that no gap opens when both are thinned.
  const m = lathe(rim, 64).add(disc(0, 0.97, stone, 9));

  const mosaic = disc(0.86, 0.885, ring).add(disc(0.3, 0.312, ring));
  const petal = (length: number, width: number, inner: string, outer: string) =>
    sheet(4, 6, (u, v) => ({
      p: [Math.sin(Math.PI * v ** 0.75) * width * (u - 0.5), 0, -length * (1 - v)],
      color: mix(rgb(outer), rgb(inner), v),
    }));
  for (const [count, r, shift, shape] of [
    [12, 0.34, 0, petal(0.48, 0.19, pale, deep)],
    [12, 0.62, 0.5, petal(0.2, 0.09, ring, deep)],
    [8, 0.05, 0, petal(0.22, 0.13, deep, pale)],
    [24, 0.925, 0, plate(round(10, 0.022), pale, ring).turn(-90)],
  ] as const) {
    for (let i = 0; i < count; i++) {
      mosaic.add(
        shape
          .copy()
          .move(0, 0, -r)
          .turn(0, ((i + shift) / count) * 360),
      );
    }
  }
  return m.add(mosaic.move(0, 0.003, 0));
}

/** Legs and half an ellipse in x and y: the path of arches. */
export function archPath(halfWidth: number, legs: number, rise: number, z = 0): Path {
  const side = (s: number): V3[] => [
    [s * halfWidth, 0, z],
    [s * halfWidth, legs / 2, z],
  ];
  const bow = Array.from({ length: 13 }, (_, i): V3 => {
    const a = Math.PI * (1 - i / 12);
    return [Math.cos(a) * halfWidth, legs + Math.sin(a) * rise, z];
  });
  return new Path([...side(-1), ...bow, ...side(1).reverse()], 8);
}

/** From the middle of an arch outwards, and towards the player: where its flowers look. */
export const away =
  (middle: V3) =>
  ([x, y]: V3): V3 =>
    unit(add(unit(sub([x, y, 0], [middle[0], middle[1], 0])), [0, 0, 0.9]));

/** A part of a circle on the ground, in degrees from straight ahead. */
export const curb = (r: number, from: number, to: number, y = 0): Path =>
  new Path(
    Array.from({ length: 13 }, (_, i): V3 => {
      const a = rad(lerp(from, to, i / 12));
      return [Math.sin(a) * r, y, -Math.cos(a) * r];
    }),
  );

/** A slender vase, 0.34 high. */
export const vase = (): Mesh =>
  lathe(
    `.08 .34 gold, .088 .33, .068 .29 pearl, .11 .17 #ffe1ea, .06 .034 pearl,
    .066 .02 gold, .077 0`,
    14,
  );
