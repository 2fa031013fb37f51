import { expect, test } from 'vitest';
import { theHeroine } from '../../content/models/doll/recipe.ts';
import { recipes as long } from '../../content/models/doll/recipes/hairLong.ts';
import { recipes as up } from '../../content/models/doll/recipes/hairUp.ts';

/** Where capes and hoods have long begun, in metres. */
const BACK = 1;

test.each(Object.entries({ ...long, ...up }))(
  '%s leaves nothing loose below a hood',
  (id, make) => {
    const [{ mesh }] = make(theHeroine(), id).pieces;
    const shown = mesh.regions.filter(({ name }) => name !== 'mane');
    const loose = shown.flatMap(({ start, count }) =>
      mesh.tris
        .slice(start, start + count)
        .map((corner) => mesh.verts[corner])
        .filter(
          ({ p, bones }) => p[1] < BACK && bones.every(([bone]) => bone.startsWith('hair_loose')),
        ),
    );
    expect(loose).toHaveLength(0);
  },
);
