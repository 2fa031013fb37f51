// The castle of the distance.

import { Mesh } from '../clay/mesh.ts';
import { arch, corners } from '../clay/outlines.ts';
import { ball, block, lathe, plate } from '../clay/shapes.ts';

interface Tower {
  x: number;
  z: number;
  /** Radius, height of the wall, height of the roof. */
  r: number;
  wall: number;
  roof: number;
}

/**
 * The first is the keep: wall and roof bring it to 9.8, and the flag goes on top of that. Walls in
 * `castle` are laid between these places by hand, so a tower that moves in x or z may need its
 * wall moved too.
 */
const TOWERS: Tower[] = [
  { x: 0, z: 0, r: 1.05, wall: 6.4, roof: 3.4 },
  { x: -1.5, z: 0.6, r: 0.7, wall: 4.7, roof: 2.3 },
  { x: 1.45, z: 0.4, r: 0.75, wall: 5.4, roof: 2.5 },
  { x: -2.7, z: 0.2, r: 0.62, wall: 3.4, roof: 1.9 },
  { x: 2.75, z: 0.5, r: 0.62, wall: 3.9, roof: 2 },
  { x: 0.75, z: 1.2, r: 0.45, wall: 3.9, roof: 1.6 },
  { x: -0.62, z: 1.3, r: 0.4, wall: 3.3, roof: 1.4 },
  { x: -3.9, z: 0.6, r: 0.5, wall: 2.3, roof: 1.5 },
  { x: 3.95, z: 0.8, r: 0.5, wall: 2.6, roof: 1.5 },
];

const [WALL, SHADE, ROOF, EAVES] = ['#fff4f6', '#e3d3f3', '#ff9fb8', '#e8799f'];

/** Slim towers, flared roofs, lit windows. 10 high, looks to +z. */
export function castle(): Mesh {
  const m = new Mesh().add(...TOWERS.map(tower));
  for (const [from, to, z, h] of [
    [-3.9, -1.2, 0.7, 1.7],
    [1.2, 3.95, 0.8, 1.9],
    [-1.3, 1.3, 1.2, 2.3],
  ]) {
    m.add(block(to - from, h, 0.5, WALL).move((from + to) / 2, 0, z));
    // Battlements 0.24 wide every 0.42, which leaves gaps of 0.18. The wall from -3.9 to -1.2 gets
    // six, at -3.7 up to -1.6. They are 0.02 deeper than the wall, so that their faces don't
    // coincide with its own.
    for (let x = from + 0.2; x < to; x += 0.42) m.add(block(0.24, 0.22, 0.52, WALL).move(x, h, z));
  }
  // The gate wall has its middle at z = 1.2 and is 0.5 deep, so its front is at 1.45; the gate
  // stands 0.02 before it.
  return m.add(plate(arch(1, 1.4), '#d79bb5', '#b97fa5').move(0, 0, 1.47));
}

function tower({ x, z, r, wall, roof }: Tower): Mesh {
  // Both are turned at a radius and height of 1 and stretched.
  const body = lathe(`1.12 1 ${WALL}, 1.12 .95, 1 .9, .98 .5, 1.12 0 ${SHADE}`);
  // The eaves reach 1.28 where the body ends at 1.12, so the roof juts out over the wall at any
  // `r`.
  const hat = lathe(
    `.02 1 ${ROOF}, .24 .62, .62 .27, 1.28 0 ${EAVES}, 1.28 0 gold, 1.23 -.05 bronze`,
  );
  const m = body.size(r, wall, r).add(hat.size(r, roof, r).move(0, wall, 0));

  const flag = plate(corners('0 .2, .85 .44, 0 .7'), '#ffd98a', '#f7b46c');
  const top = flag.add(ball(0.13, 'gold', 6, 4), lathe('.035 .75 gold, .035 0', 3));
  // Flag, ball and pole grow with the radius alone, so a high roof doesn't stretch them.
  m.add(top.size(r).move(0, wall + roof, 0));

  const window = plate(arch(0.38, 0.6, 5), '#fff3c4', '#ffd98a')
    .glow(0.95)
    .size(r);
  // Height and turn of three windows. Moving out to the wall comes before the turn, which then
  // carries the window round the axis of the tower. This needs the tower still at the origin, so
  // `x` and `z` are applied at the very end.
  for (const [y, turn] of [
    [wall - 1.25, -8],
    [wall * 0.5, 14],
    [wall * 0.26, -20],
  ]) {
    m.add(
      window
        .copy()
        .move(0, y, r * 1.06)
        .turn(0, turn),
    );
  }
  return m.move(x, 0, z);
}
