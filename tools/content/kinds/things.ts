import type * as things from '../../../content/models/props/things/index.ts';
import { writeThing } from '../../../content/models/props/writeThing.ts';
import { goods, type Kind } from '../Kind.ts';

/** Presents, wands, tools, and what films them. */
export const offer: Kind<typeof things> = ({ THINGS }) =>
  goods('models', THINGS, async (make, id) => ({ glb: await writeThing(id, make()) }));
