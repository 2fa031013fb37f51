import { Tools } from '../../core/Tools.ts';
import { STUDENT_SPEAK } from '../../people/pupil/STUDENT_SPEAK.ts';

/** Seconds for which the words of a pupil stay. */
export const READING = 2;

export type Occasion = keyof typeof STUDENT_SPEAK;

/** Something that pupils say on that occasion, another thing each time. */
export const say = (occasion: Occasion) => Tools.randomOne(STUDENT_SPEAK[occasion]) ?? '';
