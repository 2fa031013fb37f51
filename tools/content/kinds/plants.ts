import type * as plants from '../../../content/models/plants/index.ts';
import { writeModel } from '../../../content/models/plants/glb.ts';
import { goods, type Kind } from '../Kind.ts';

export const offer: Kind<typeof plants> = ({ PLANTS }) =>
  goods('models', PLANTS, async (make, id) => ({ glb: await writeModel(id, make()) }));
