import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';

/**
 * Her lesson brings her first fairy as a present. Other lessons may still wait for a screen that she has
 * left.
 */
export const isFirstFairy = () => mgrGuide.isGuiding() && !mgrFairy.getNatalFairy();
