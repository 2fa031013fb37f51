import type * as sounds from '../../../content/sounds/index.ts';
import type { Kind } from '../Kind.ts';

export const offer: Kind<typeof sounds> = ({ sounds }) => ({
  'sounds/sounds': () => ({ json: JSON.stringify(sounds) }),
});
