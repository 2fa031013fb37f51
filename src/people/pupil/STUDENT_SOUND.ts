/** How pupils sound, by sex. */
export const STUDENT_SOUND: Record<string, number>[] = [
  {
    handup: 364,
    xingqu1: 370,
    xingqu2: 371,
    xingqu4: 376,
    xingqu5: 372,
    happy: 126,
    sadness: 127,
    sleep: 138,
    laugh: 135,
  },
  {
    handup: 365,
    xingqu1: 374,
    xingqu2: 375,
    xingqu4: 377,
    xingqu5: 373,
    happy: 136,
    sadness: 137,
    sleep: 138,
    laugh: 135,
  },
];
