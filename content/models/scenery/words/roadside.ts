// What stands beside each stretch of the runner's road: the thing of its sign, on clouds of its own.

import { TAU, type V3, mix, smooth } from '../../doll/base/math.ts';
import { Path } from '../clay/Path.ts';
import { type Mesh, rgb } from '../clay/mesh.ts';
import { arch, corners, round, star } from '../clay/outlines.ts';
import { ball, block, lathe, plate, slab, tube } from '../clay/shapes.ts';
import { castle } from './castle.ts';
import { rabbit, teddy } from './creatures.ts';
import { bed } from './furniture.ts';
import { cottage, mushroom, mushroomHouse } from './houses.ts';
import { archPath } from './stone.ts';

/**
 * The order and the number matter: some things pick colors by index, and others center five of
 * them around index 2.
 */
const PASTELS = ['#ffb3cc', '#ffd9a0', '#bfe8b0', '#a9d4ff', '#cdb9ff'];
const SHADE = rgb('#e4daff');

/**
 * The others are added to the first mesh itself, so it should be one made just for this call.
 */
const all = (first: Mesh, ...others: Mesh[]) => first.add(...others);
/**
 * The color follows the normal: sides that look down are half mixed with `SHADE`, and from 0.5
 * upwards the color is pure. This gives a soft shadow without any lamp.
 */
const soft = (size: V3, color = '#ffffff') =>
  ball(size, (n) => mix(mix(rgb(color), SHADE, 0.5), rgb(color), smooth(-0.4, 0.5, n[1])), 12);

const cloud = () =>
  all(
    soft([0.62, 0.42, 0.5]).move(0, 0.42, 0),
    soft([0.42, 0.3, 0.4]).move(-0.55, 0.3, 0),
    soft([0.45, 0.32, 0.4]).move(0.52, 0.32, 0.05),
  );
const pillow = (color: string) => soft([0.5, 0.17, 0.36], color);
/**
 * Pillows are 0.34 thick but only 0.3 apart, so each upper one sinks a little into the one below.
 * The cast tells TypeScript that the list is not empty, which `all` demands.
 */
const pillows = () =>
  all(
    ...([0, 1, 2].map((i) =>
      pillow(PASTELS[i * 2])
        .turn(0, i * 40)
        .move(0, 0.18 + i * 0.3, 0),
    ) as [Mesh, ...Mesh[]]),
  );
const bubbles = () =>
  all(
    ball(0.42, '#d8ecff').move(0, 0.5, 0),
    ball(0.24, '#ffe1f0').move(0.5, 0.95, 0),
    ball(0.17, '#e7dcff').move(-0.4, 1.15, 0.1),
  );
const sheep = () => {
  const m = soft([0.42, 0.36, 0.55]).move(0, 0.55, 0);
  // Nine balls of wool in an oval, longer along z like the body, break up its smooth outline.
  for (let i = 0; i < 9; i++) {
    const [x, z] = [Math.sin((i / 9) * TAU) * 0.34, Math.cos((i / 9) * TAU) * 0.46];
    m.add(soft([0.18, 0.18, 0.18]).move(x, 0.68, z));
  }
  // Each side gets two legs, an ear and an eye from one x: 0.2 for the legs, 0.24 for the ear,
  // 0.08 for the eye.
  for (const x of [-0.2, 0.2]) {
    for (const z of [-0.3, 0.3]) m.add(lathe('.06 .28 #f2c4b6, .06 0', 8).move(x, 0, z));
    m.add(ball([0.12, 0.05, 0.06], '#f8cfc2', 8).move(x * 1.2, 0.82, 0.62));
    m.add(ball([0.03, 0.012, 0.01], '#6a4a5e', 8).move(x * 0.4, 0.76, 0.82));
  }
  return m.add(ball([0.17, 0.19, 0.17], '#ffe9dc', 12).move(0, 0.74, 0.66));
};
const rainbow = () => {
  const bands = PASTELS.map((color, i) => {
    // Each band is 0.13 narrower and lower than the last, from 0.95 down to 0.43, so the first
    // pastel is outermost. The clouds at 0.75 cover the feet of them all.
    const way = archPath(0.95 - i * 0.13, 0.1, 0.9 - i * 0.13);
    return tube(way, 0.075, { rows: 16, sides: 6, color });
  });
  return all(
    ...(bands as [Mesh, ...Mesh[]]),
    soft([0.3, 0.2, 0.25]).move(-0.75, 0.12, 0),
    soft([0.3, 0.2, 0.25]).move(0.75, 0.12, 0),
  );
};
const quilt = () => {
  const m = soft([0.62, 0.2, 0.7], PASTELS[0]).move(0, 0.2, 0);
  // The strips follow the round top of the quilt: 0.28, 0.33, 0.38, 0.33, 0.28 high.
  PASTELS.forEach((color, i) =>
    m.add(soft([0.12, 0.06, 0.66], color).move(-0.4 + i * 0.2, 0.38 - Math.abs(i - 2) * 0.05, 0)),
  );
  return m.add(pillow('#fff6e6').size(0.8).move(0, 0.42, -0.5));
};
const bucket = (color: string) =>
  all(
    lathe('.34 .7 #fff8ee, .3 .66, .26 0 #e6dcf5, 0 0', 18),
    lathe(`0 .72 ${color}, .32 .7`, 18),
    ball([0.1, 0.22, 0.05], color, 8).move(0.24, 0.52, 0.22),
  );
const buckets = () => all(bucket(PASTELS[0]), bucket(PASTELS[3]).size(0.8).move(0.62, 0, 0.2));
const crayon = (color: string) =>
  lathe(`0 1.5 ${color}, .05 1.42, .15 1.2, .15 1.18 #fff6ea, .16 1.1 ${color}, .16 0`, 12);
/**
 * `(i * 3) % 5` runs 0, 3, 1, 4, 2, so five different lengths come in a mixed order without dice.
 * Stretching comes before the tilt, since it would skew a leaning crayon. The outer ones lean
 * outwards like a fan.
 */
const crayons = () =>
  all(
    ...(PASTELS.map((color, i) =>
      crayon(color)
        .size(1, 0.7 + ((i * 3) % 5) * 0.12, 1)
        .turn(0, 0, (i - 2) * -5)
        .move((i - 2) * 0.33, 0, (i % 2) * 0.2),
    ) as [Mesh, ...Mesh[]]),
  );
const palette = () => {
  const m = slab(round(24, 0.75), 0.09, '#ffe9cf', '#e9bf96').size(1, 0.8, 1).move(0, 0.8, 0);
  PASTELS.forEach((color, i) => {
    // Five dabs in steps of 1.1 end at 4.9, which leaves a wider gap of about 1.9 before the first
    // one.
    const a = 0.5 + i * 1.1;
    m.add(
      ball([0.14, 0.14, 0.05], color, 10).move(Math.cos(a) * 0.48, 0.8 + Math.sin(a) * 0.38, 0.07),
    );
  });
  return m.add(lathe('.05 .9 #e9bf96, .06 0', 8).move(0.2, 0, -0.1));
};
const lights = () => {
  const m = lathe('.06 1 #d9cff5, .07 0', 10).add(
    block(0.4, 0.85, 0.24, '#8f7fc0').move(0, 1.35, 0),
  );
  return m.add(
    ball(0.15, '#ff8f9f', 12).glow(1).move(0, 1.55, 0.12),
    ball(0.15, '#8fc4ff', 12).glow(1).move(0, 1.16, 0.12),
  );
};
const bridge = () => {
  const m = tube(archPath(0.9, 0.1, 0.55), 0.12, { rows: 16, sides: 6, color: '#f3e9ff' });
  // The rail is the same arch as the way, lifted by 0.25, so both stay parallel.
  return m.add(tube(archPath(0.9, 0.35, 0.55), 0.045, { rows: 16, sides: 6, color: '#ffd3e4' }));
};
const painter = () => all(rabbit(), crayon(PASTELS[0]).size(0.7).turn(0, 0, -24).move(0.4, 0, 0.1));
const starOn = (size: number) => slab(star(5, size, 0.5), size * 0.3, '#fff0b0', 'gold').glow(0.8);
const building = () =>
  all(
    starOn(0.5).move(0, 1, 0),
    block(0.08, 1.4, 0.08, '#e8b06c').move(-0.55, 0.7, 0),
    block(0.08, 1.4, 0.08, '#e8b06c').move(0.55, 0.7, 0),
    block(1.3, 0.07, 0.4, '#f7d3a0').move(0, 0.42, 0),
  );
const comet = () => {
  const m = starOn(0.42).turn(0, 0, 20).move(0.4, 1.2, 0);
  // Three tails start by the star and sink towards -x, each a little lower than the one before.
  PASTELS.slice(0, 3).forEach((color, i) => {
    const way = new Path([
      [0.2, 1.15 - i * 0.1, 0],
      [-0.4, 0.85 - i * 0.13, 0],
      [-1, 0.35 - i * 0.1, 0],
    ]);
    m.add(tube(way, 0.05, { rows: 8, sides: 6, color }));
  });
  return m;
};
const moon = () => {
  const m = ball(0.7, (n) => mix(rgb('#f7d68f'), rgb('#fff4c8'), smooth(-0.5, 0.6, n[1])), 18);
  for (const [x, y, r] of [
    [-0.25, 0.3, 0.14],
    [0.3, -0.05, 0.18],
    [-0.1, -0.35, 0.11],
  ]) {
    // The root puts each spot's middle on the ball, as 0.49 is 0.7 squared: for -0.25 and 0.3 it
    // gives z = 0.58. A spot with x and y outside that circle would get NaN.
    m.add(ball([r, r, 0.05], '#f0c978', 10).move(x, y, Math.sqrt(0.49 - x * x - y * y)));
  }
  // The lift comes last because the spots are reckoned around the origin.
  return m.move(0, 0.8, 0);
};
const tram = () => {
  const m = block(0.8, 0.75, 1.5, '#8fb4f0')
    .move(0, 0.62, 0)
    .add(block(0.7, 0.1, 1.4, '#fff6ea').move(0, 1.05, 0));
  for (const x of [-0.41, 0.41]) {
    // The windows reach just past the side walls at 0.4. Flush with them, the two surfaces would
    // flicker.
    for (const z of [-0.45, 0, 0.45])
      m.add(block(0.02, 0.3, 0.3, '#fff2b8').glow(1).move(x, 0.74, z));
  }
  for (const x of [-0.22, 0.22]) m.add(ball(0.07, '#fff6c8', 8).glow(1).move(x, 0.4, 0.75));
  return m;
};
const umbrella = () => {
  const m = lathe('0 1.35 #ff9fc0, .3 1.28, .62 1.02, .7 .86 #ffd9e6', 16).add(
    lathe('.025 1.3 #c99be0, .025 .05', 8),
  );
  return m.add(teddy().size(0.7).move(0.25, 0, 0.2));
};
/**
 * The first number of `turn` tips around x, so the castle stands on its head. The move then lifts
 * its origin to 1.7, as it now reaches downwards.
 */
const tower = () => castle().size(0.16).turn(180).move(0, 1.7, 0);
const door = () => {
  const m = slab(arch(0.5, 1.1), 0.1, '#cdb9ff', '#fff6ea').add(
    slab(arch(0.4, 0.95), 0.13, '#ffb3cc').move(0, 0, 0.01),
  );
  // The plate is built upright; -90 lays it face up before the door as a patch of light, 0.02
  // above the ground.
  return m.add(
    ball(0.04, 'gold', 8).move(0.26, 0.5, 0.1),
    plate(corners('-.4 0, .4 0, .5 .5, -.5 .5'), '#fff2b8').turn(-90).glow(0.6).move(0, 0.02, 0.5),
  );
};
const sunrise = () =>
  all(
    ball(0.5, '#ffe08f', 16).glow(0.7).move(0, 0.5, 0),
    soft([0.5, 0.26, 0.3]).move(-0.4, 0.2, 0.35),
    soft([0.55, 0.3, 0.3]).move(0.4, 0.22, 0.35),
  );

/** By the model of the course. */
const THINGS: Record<string, () => Mesh> = {
  // Things are functions, so a mesh is built only when `beside` asks for it, and anew each time.
  // At half size the cottage is 1.2 wide, and 1.8 after the scaling there.
  map_1001: () => cottage().size(0.5),
  map_1002: cloud,
  map_1003: bubbles,
  map_1004: () => bed().size(0.8),
  map_1005: pillows,
  map_1006: sheep,
  map_1007: mushroomHouse,
  map_1008: quilt,
  map_2001: rainbow,
  map_2002: () => mushroom('#8fc4ff'),
  map_2003: buckets,
  map_2004: crayons,
  map_2005: palette,
  map_2006: lights,
  map_2007: bridge,
  map_2008: painter,
  map_3001: building,
  map_3002: comet,
  map_3003: moon,
  map_3004: tram,
  map_3005: umbrella,
  map_3006: tower,
  map_3007: door,
  map_3008: sunrise,
};

/** How many there are on the whole way, and how far from the middle of the road, by turns. */
const COUNT = 6;
/**
 * Three distances against two sides repeat only after six things, so with six each side gets every
 * distance once.
 */
const FAR = [3.7, 4.5, 4];

/**
 * `id` must be a key of `THINGS`; any other throws at the call. The things stand from 0.1 to about
 * 0.93 of `end`, so neither end of the way is crowded.
 */
export function beside(id: string, end: number): Mesh[] {
  return Array.from({ length: COUNT }, (_, i) => {
    const side = i % 2 ? 1 : -1;
    // Things on the left turn to the right and the other way round, so their fronts look a little
    // towards the road.
    const thing = THINGS[id]()
      .size(1.5)
      .turn(0, -side * 24);
    // The cloud's top is at 0.18, above the foot of the thing at 0, so the thing sinks in softly.
    // Both are then lowered together by 0.35.
    const ground = soft([1.15, 0.3, 0.95]).move(0, -0.12, 0);
    return ground.add(thing).move(side * FAR[i % 3], -0.35, ((i + 0.6) / COUNT) * end);
  });
}
