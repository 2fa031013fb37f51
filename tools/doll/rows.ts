// Compares the game's rows with what this kit can make: npm run rows [folder]

import { existsSync, readFileSync, readdirSync } from 'node:fs';
import { SHARED } from '../../src/render/models.ts';
import type { Recipes } from '../../content/models/doll/recipe.ts';

const here = (path: string) => new URL(path, import.meta.url).pathname;
const rows = process.argv[2] ?? here('../../world/rows');

/** Columns that name models, and those that name clips. */
const MODELS = [
  'part_db.modelId',
  'fairy_tale_db.modelId',
  'npc_db.modelId',
  'role_db.moZhangModelId',
  'make_clothes_model_db.modelId',
  'paint_hangings_db.modelId',
];
const CLIPS = [
  'suit_db.showAnimationId',
  'movie_db.bodyAnim',
  'flower_celebration_action_db.roleAnims',
  'flower_celebration_action_db.fairyAnims',
];

/** Made for the game itself; no row needs to name them. */
const OWN = /^(clip_|fairy_shenti$|fairy_flower$|fairy_nameless_seven$)/;

const named = (columns: string[]) =>
  new Set(
    columns.flatMap((path) => {
      const [table, column] = path.split('.');
      const file = `${rows}/${table}.json`;
      if (!existsSync(file)) return [];
      const list = JSON.parse(readFileSync(file, 'utf8')) as Record<string, string | string[]>[];
      return list.flatMap((row) => row[column]).filter(Boolean);
    }),
  );

const made = new Set(Object.keys(SHARED));
const recipes = here('../src/recipes/');
for (const name of readdirSync(recipes, { recursive: true }) as string[]) {
  if (!name.endsWith('.ts')) continue;
  const file = (await import(recipes + name)) as { recipes: Recipes };
  for (const id in file.recipes) made.add(id);
}

const models = named(MODELS);
const clips = new Set([...named(CLIPS)].map((clip) => `clip_${clip}`));
const missing = [...models, ...clips].filter((id) => !made.has(id));
const unused = [...made].filter((id) => !models.has(id) && !OWN.test(id));

const list = (title: string, ids: string[]) =>
  console.log(`${title}: ${ids.length ? `\n  ${ids.sort().join('\n  ')}` : 'none'}`);
list('Named by a row, but made by no recipe', missing);
list('Made, but named by no row', unused);
process.exitCode = missing.length ? 1 : 0;
