import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';

/**
 * In her first lesson the player gets a fairy as a present. If she has one, the lesson is another one,
 * which still waits for a screen that she has left.
 */
export const isFirstFairy = () => mgrGuide.isGuiding() && !mgrFairy.getNatalFairy();
