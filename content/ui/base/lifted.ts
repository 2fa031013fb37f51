import { shadow } from '../../art/kit/svg.ts';
import { SHADOW } from '../../art/kit/tokens.ts';

/** Lets something float above the page: the higher, the softer its shadow. */
export const lifted = (height: number, body: string) =>
  shadow(0, height, height * 0.85, SHADOW.color, 0.3, body);
