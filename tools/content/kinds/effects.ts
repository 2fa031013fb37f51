import type * as effects from '../../../content/effects/index.ts';
import { goods, type Kind } from '../Kind.ts';

export const offer: Kind<typeof effects> = ({ EFFECTS }) =>
  goods('effects', EFFECTS, (effect) => ({ json: JSON.stringify(effect) }));
