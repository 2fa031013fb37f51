// The levels of the runner, drawn as they are run.

import { type V3 } from '../scenery/clay/math.ts';
import { NOON } from '../scenery/build/light.ts';
import { Place } from '../scenery/build/place.ts';
import type { Mesh } from '../scenery/clay/mesh.ts';
import { moulding, star } from '../scenery/clay/outlines.ts';
import { ball, beam, lathe, slab } from '../scenery/clay/shapes.ts';
import { ROSE_GEM, crystal } from '../scenery/words/crystal.ts';
import { garland } from '../scenery/words/flowers.ts';
import { archPath, away } from '../scenery/words/stone.ts';

/**
 * Each block is a stretch of road, read from its foot upwards; the stretches follow each other
 * from left to right.
 * r = a flower of her colour, e = of a wrong colour, s = the crown that makes a giant.
 */
const LEVELS: Record<string, string> = {
  map_1001: `
    . r . .   . . r .   e . . r   r . e .
    r . . e   . r . .   . . r e   . e r .
    . . r .   r . e .   . e . r   . s . .
    r . e .   . . . r   e r . .   . . r e
    . r . .   r . . e   . . r .   e . r .
    . . r .   . r . .   r . . .   . . . r`,
  map_2001: `
    r . e .   . e r .   e . r e   . r e .
    . r . e   r . . e   . e . r   e r . .
    . e r .   e r . .   r . e .   . s . e
    e . . r   . . r e   e r . .   r . e .
    . r e .   . r . e   . . r e   . e . r
    r . . .   . . r .   . r . .   r . . .`,
  map_3001: `
    e r . e   . e r e   r e . e   e . r e
    . e r .   r . e .   e . r .   . r e .
    r e . e   e . e r   . e r e   e s . e
    e . e r   . r e .   r . e .   . e r .
    . r e .   e . r e   e r . e   r e . e
    . . r .   . r . .   . . r .   . r . .`,
};

const KINDS: Record<string, string> = { r: 'right', e: 'error', s: 'special' };
/** Metres between two lines. */
const STEP = 3.2;

function course(id: string): Place {
  const place = new Place(id, {
    weather: { ...NOON, haze: ['#eef1ff', 200, 60] },
    eyes: [
      [0, 4.6, -80],
      [0, 1.5, -82],
    ],
  });
  const lines = LEVELS[id].trim().split('\n').reverse();
  const stretches = lines[0].trim().split('   ').length;
  let z = -6;
  for (let k = 0; k < stretches; k++) {
    const cubes = lines.flatMap((line, row) => {
      const marks = line.trim().split('   ')[k].split(' ');
      const at = (lane: number): V3 => [lane - 1.5, 0, z - row * STEP];
      return marks.flatMap((mark, lane) => {
        if (mark === '.') return [];
        const mesh = mark === 's' ? crown().move(...at(lane)) : undefined;
        return [{ name: `Cube_${KINDS[mark]}_${row}_${lane}`, at: at(lane), mesh }];
      });
    });
    place.named(`group_${k + 1}`, { children: cubes });
    z -= lines.length * STEP;
  }
  place.named('End', { mesh: finish().move(0, 0, z - 3), at: [0, 0, z - 3] });
  return place;
}

/** An arch of roses with a star. */
function finish(): Mesh {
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
function crown(): Mesh {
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

export const courses = Object.fromEntries(
  Object.keys(LEVELS).map((id) => [id, async () => course(id)]),
);
