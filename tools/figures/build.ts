/** Draws the figures into out/: all of them, or those that are named. */
import { mkdir, writeFile } from 'node:fs/promises';
import { compile } from './compile.ts';
import { FIGURES } from '../../content/figures/index.ts';
import { pack } from './pack.ts';
import type { FigureFile, Frame } from '../../src/engine/figures/format.ts';
import type { FigureSource } from '../../content/figures/source.ts';

const out = new URL('./out/', import.meta.url).pathname;
const wanted = process.argv.slice(2);
await mkdir(out, { recursive: true });

let total = 0;
for (const [name, source] of Object.entries(FIGURES)) {
  // With no names given every figure is built. A given name must match a key of FIGURES in full,
  // and one that matches nothing is passed over without a word.
  if (!wanted.length || wanted.includes(name)) total += await build(name, source);
}
/**
 * The list is taken from FIGURES and not from the names asked for, so building a single figure
 * still writes it in full.
 */
const drawn = Object.keys(FIGURES).filter((name) => FIGURES[name].draw);
await writeFile(`${out}figures.json`, JSON.stringify(drawn));
console.log(`${(total / 1024).toFixed(1).padStart(7)} KB  in all`);

async function build(name: string, source: FigureSource): Promise<number> {
  const { like, pace, temper, draw, scale = 1.5 } = source;
  // A complaint does not stop the build: the remaining figures are still drawn and their files
  // written, but the process ends with code 1.
  const complain = (words: string) => {
    console.error(`${name}: ${words}`);
    process.exitCode = 1;
  };
  // Without `draw` both stay undefined. JSON.stringify then drops the `pictures` key, and no .webp
  // is written.
  const { frames, image } = draw ? await pack(draw, scale) : {};
  const base = FIGURES[like ?? ''];
  // The later spread wins, so a clip of the figure's own replaces the one of the same name in its
  // base.
  const clips = { ...base?.clips, ...source.clips };
  const compiled = compile({ ...base, ...source, clips }, complain);
  if (frames) findPictures(compiled, frames, complain);

  // What it is `like` is not written twice.
  const own = Object.entries(compiled.clips).filter(([clip]) => source.clips?.[clip]);
  const parts = like ? { like, clips: Object.fromEntries(own) } : { ...compiled, pace };
  const file = JSON.stringify({ ...parts, temper, pictures: frames });
  await writeFile(`${out}${name}.json`, file);
  if (image) await writeFile(`${out}${name}.webp`, image);
  const size = file.length + (image?.length ?? 0);
  console.log(`${(size / 1024).toFixed(1).padStart(7)} KB  ${name}`);
  return size;
}

/** A clip must not show what nobody has drawn. */
function findPictures(
  { slots, clips }: Pick<FigureFile, 'slots' | 'clips'>,
  frames: Record<string, Frame>,
  complain: (words: string) => void,
) {
  // By now the clips include those of the base, so borrowed clips are checked against this
  // figure's pictures too.
  const shown = Object.values(clips).flatMap((layers) =>
    layers.flatMap(({ pictures }) => pictures),
  );
  const missing = shown.filter(([, , picture]) => picture !== 'none' && !frames[picture]);
  const words = missing.map(
    ([, slot, picture]) => `${slots[slot]?.name} shows "${picture}", which is not drawn`,
  );
  // The Set lets a picture missing from many moments of a slot be reported once.
  new Set(words).forEach(complain);
}
