import type * as figures from '../../../content/figures/index.ts';
import type { FigureSource } from '../../../content/figures/source.ts';
import type { FigureFile, Frame } from '../../../src/engine/figures/format.ts';
import { compile } from '../figures/compile.ts';
import { pack } from '../figures/pack.ts';
import { Fault, goods, type Kind, type Made } from '../Kind.ts';

/** 2D actors: bones and clips, and the atlas of their pictures. */
export const offer: Kind<typeof figures> = ({ FIGURES }) =>
  goods('figures', FIGURES, (source, name) => build(name, source, FIGURES[source.like ?? '']));

async function build(name: string, source: FigureSource, base?: FigureSource): Promise<Made> {
  const faults = new Set<string>();
  const { like, pace, temper, draw, scale = 1.5 } = source;
  const clips = { ...base?.clips, ...source.clips };
  const compiled = compile({ ...base, ...source, clips }, (fault) => faults.add(fault));
  const { frames, image } = draw ? await pack(draw, scale) : {};
  if (frames) for (const fault of missingPictures(compiled, frames)) faults.add(fault);
  if (faults.size)
    throw new Fault([...faults].map((fault) => `figure ${name}: ${fault}`).join('\n'));

  // What it is `like` is not written twice.
  const own = Object.entries(compiled.clips).filter(([clip]) => source.clips?.[clip]);
  const parts = like ? { like, clips: Object.fromEntries(own) } : { ...compiled, pace };
  const json = JSON.stringify({ ...parts, temper, pictures: frames });
  return image ? { json, webp: image } : { json };
}

/** A clip must not show what nobody has drawn. */
function missingPictures(
  { slots, clips }: Pick<FigureFile, 'slots' | 'clips'>,
  frames: Record<string, Frame>,
) {
  const shown = Object.values(clips).flatMap((layers) =>
    layers.flatMap(({ pictures }) => pictures),
  );
  return shown
    .filter(([, , picture]) => picture !== 'none' && !frames[picture])
    .map(([, slot, picture]) => `${slots[slot]?.name} shows "${picture}", which is not drawn`);
}
