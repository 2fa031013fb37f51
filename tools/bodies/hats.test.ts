import { expect, test } from 'vitest';
import type { Piece } from '../../content/models/doll/base/glb.ts';
import { theHeroine, type Recipes } from '../../content/models/doll/recipe.ts';
import { recipes as long } from '../../content/models/doll/recipes/hairLong.ts';
import { recipes as short } from '../../content/models/doll/recipes/hairShort.ts';
import { recipes as up } from '../../content/models/doll/recipes/hairUp.ts';
import { recipes as school } from '../../content/models/doll/recipes/suits/school.ts';
import { recipes as snow } from '../../content/models/doll/recipes/suits/snow.ts';
import { recipes as star } from '../../content/models/doll/recipes/suits/star.ts';
import { recipes as weekend } from '../../content/models/doll/recipes/suits/weekend.ts';
import { RoundMap } from './RoundMap.ts';

const HATS = { ...school, ...snow, ...star, ...weekend };
/** All others are these in another colour. */
const CUTS =
  /rose_waves|night_straight|sea_curls|layers|apple_bob|pilot|candy|stage|frost|buns|forest|winter/;
/** The middle of her head, in metres. */
const HEAD = 1.3;
/** Metres by which hair must come out before one sees it, and square centimetres that nobody sees. */
const [SEEN, LITTLE] = [0.003, 15];

const sew = (recipes: Recipes, id: string) => recipes[id](theHeroine(), id);

/** What stands around her head, without all that is hidden. */
function around({ mesh }: Piece, hides: string[] = []) {
  const shown = mesh.regions.filter(({ name }) => !hides.includes(name));
  const corners = mesh.regions.length
    ? shown.flatMap(({ start, count }) => mesh.tris.slice(start, start + count))
    : mesh.tris;
  const places = new Float32Array(mesh.verts.flatMap(({ p: [x, y, z] }) => [x, y - HEAD, z]));
  return new RoundMap().clear().draw({ places, corners });
}

test('No hair comes through a hat, however it is done', () => {
  const hair = { ...long, ...short, ...up };
  const wigs = Object.keys(hair).filter((id) => CUTS.test(id));
  const heads = wigs.map((id) => ({ id, piece: sew(hair, id).pieces[0] }));
  const through = ['weekend_straw', 'star_hat', 'snow_cap', 'school_beret'].flatMap((name) => {
    const { pieces, extras } = sew(HATS, `head_${name}`);
    const hat = around(pieces[0]);
    return heads.flatMap(({ id, piece }) => {
      const area = around(piece, extras?.hides as string[]).areaThrough(hat, SEEN) * 1e4;
      return area > LITTLE ? [`${id} comes ${area.toFixed()} cm² through ${name}`] : [];
    });
  });
  expect(through).toEqual([]);
});
