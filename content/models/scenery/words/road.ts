// What stands on every road of the runner.

import type { Mesh } from '../clay/mesh.ts';
import { moulding, star } from '../clay/outlines.ts';
import { beam, slab } from '../clay/shapes.ts';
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
