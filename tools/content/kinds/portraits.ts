import type { Sitter } from '../../../content/portraits/sitter.ts';
import { goods, type Kind } from '../Kind.ts';
import { person } from '../portraits/person.ts';

/** People as pictures, for the sheets that show them. */
export const offer: Kind<{ sitters: Record<string, Sitter> }> = ({ sitters }) =>
  goods('portraits', sitters, async (sitter) => ({ webp: await person(sitter) }));
