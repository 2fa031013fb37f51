// What stands on every road of the runner.

import type { Mesh } from '../clay/mesh.ts';
import { moulding, star } from '../clay/outlines.ts';
import { ball, beam, lathe, slab } from '../clay/shapes.ts';
import { ROSE_GEM, crystal } from './crystal.ts';
import { garland } from './flowers.ts';
import { archPath, away } from './stone.ts';

/** An arch of roses with a star. */
export function finish(): Mesh {
  const path = archPath(2.1, 1.6, 1.3);
  const m = beam(path, moulding(0.2, 0.16), 50, 'pearl', [0, 0, 1]);
  m.add(garland(path, 0.22, away([0, 1.6, 0]), { leaves: 300, roses: 44, size: 0.2 }));
  return m.add(
    slab(star(5, 0.5, 0.5), 0.12, '#fff0b0', 'gold')
      .glow(0.9)
      .turn(0, 0, 18)
      .move(0, 3.05, 0.3),
  );
}

/** Whoever catches it grows into a giant. */
export function crown(): Mesh {
  const m = lathe('.42 .34 #fff0b8, .36 .12 gold, .38 0 bronze', 40);
  // Its rim rises in five points.
  m.each((v) => {
    if (v.p[1] > 0.3) v.p[1] += 0.16 * Math.max(0, Math.cos(Math.atan2(v.p[0], v.p[2]) * 5));
  });
  for (let i = 0; i < 5; i++) {
    m.add(
      ball(0.06, '#ff9fc6')
        .move(0, 0.56, 0.43)
        .turn(0, i * 72),
    );
    m.add(
      crystal(ROSE_GEM)
        .size(0.16)
        .move(0, 0.1, 0.38)
        .turn(0, i * 72 + 36),
    );
  }
  return m.move(0, 0.25, 0);
}
