import type { Part } from '../../../content/models/doll/base/glb.ts';
import { goods, type Kind } from '../Kind.ts';
import { makePart } from '../portraits/makePart.ts';
import { portrait } from '../portraits/portrait.ts';
import type * as togetherWorn from '../portraits/sets.ts';

/** Pictures of what one puts on in one go, though it is sewn in pieces. */
export const offer: Kind<typeof togetherWorn> = ({ sets }) =>
  goods('models', Object.entries(sets), async (names) => ({
    webp: await portrait(sewn(await Promise.all(names.map(makePart)))),
  }));

/** All in one; each piece may hang on bones of its own. */
function sewn(parts: Part[]): Part {
  const skeleton = parts[0].skeleton.fork();
  for (const { name, parent, at } of parts.flatMap((part) => part.skeleton.bones)) {
    if (!skeleton.has(name)) skeleton.extra(name, parent, at);
  }
  return { ...parts[0], skeleton, pieces: parts.flatMap(({ pieces }) => pieces) };
}
