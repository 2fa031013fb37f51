import words from '../../../content/tables/words_pupil.json';

/** What pupils say, by what they are doing. */
export const STUDENT_SPEAK = words;
