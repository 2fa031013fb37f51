import type { Place } from '../../../content/models/scenery/build/place.ts';
import { goods, type Kind } from '../Kind.ts';

type MakePlace = () => Promise<Place>;

/** Whatever such a module exports is a place, or several by name. */
export const offer: Kind<Record<string, MakePlace | Record<string, MakePlace>>> = (module) => {
  const places = Object.entries(module).flatMap(([name, one]): [string, MakePlace][] =>
    typeof one === 'function' ? [[name, one]] : Object.entries(one),
  );
  return goods('models', places, async (make) => ({ glb: (await (await make()).write()).glb }));
};
