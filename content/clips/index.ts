/** Every clip of people, by the body that it was written for. */
import type { Clip } from './heroine/bake.ts';
import { ANSWERS } from './heroine/answers.ts';
import { DAILY } from './heroine/daily.ts';
import { DANCES } from './heroine/dances.ts';
import { ENTRANCES } from './heroine/entrances.ts';
import { FLIGHT } from './heroine/flight.ts';
import { GREETING } from './heroine/greeting.ts';
import { SHOWS } from './heroine/shows.ts';
import { SUIT_POSES } from './heroine/suitPoses.ts';
import { TAPS } from './heroine/taps.ts';
import { TRYING } from './heroine/trying.ts';
import { WAITING } from './heroine/waiting.ts';
import { BALL_GAME } from './props/ballGame.ts';
import { SWAYING, SWAYING_IN_THE_AIR } from './props/dances.ts';
import { DREAMS } from './props/dreams.ts';
import { LESSONS } from './props/lessons.ts';
import { PURIFYING } from './props/purifying.ts';
import { ROAD } from './props/road.ts';
import { TAILOR } from './props/tailor.ts';

export const HEROINE_CLIPS: Clip[] = [
  ...DAILY,
  ...TAPS,
  ...TRYING,
  ...ANSWERS,
  ...ENTRANCES,
  ...SHOWS,
  ...SUIT_POSES,
  ...DANCES,
  ...WAITING,
  ...GREETING,
  ...LESSONS,
  ...BALL_GAME,
  SWAYING,
  ...TAILOR,
  ...ROAD,
  ...DREAMS,
];
export const FAIRY_CLIPS: Clip[] = [...FLIGHT, ...PURIFYING, SWAYING_IN_THE_AIR];
