import { goods, type Kind } from '../Kind.ts';
import { flatLayer } from '../portraits/flatLayer.ts';
import type * as flatDoll from '../portraits/layers.ts';

/** The layers of the guessing game's doll, each with its place. */
export const offer: Kind<typeof flatDoll> = ({ layers }) => goods('2d', layers, flatLayer);
