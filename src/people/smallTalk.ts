import words from '../../content/tables/words_bubble.json';
import { Timer } from '../core/Timer.ts';
import { Tools } from '../core/Tools.ts';

/** What suits any moment at home. */
const ALWAYS = ['home', 'happy', 'hungry'];
/** When each part of the day begins. */
const DAY = { morning: 5, noon: 11, afternoon: 14, evening: 18, night: 22 };

let lastWords = '';

/** What the fairy says to her friend in passing, and never twice in a row. */
export function smallTalk() {
  const hour = new Date(Timer.time * 1000).getHours();
  const now = Object.entries(DAY).findLast(([, begin]) => hour >= begin)?.[0] ?? 'night';
  const fitting = words.filter(
    ({ who, when, text }) =>
      who === 'fairy' && [...ALWAYS, now].includes(when) && text !== lastWords,
  );
  return (lastWords = Tools.randomOne(fitting)?.text ?? lastWords);
}
