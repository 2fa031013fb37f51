import words from '../../../content/tables/words_bubble.json';
import ownWords from '../../../content/tables/words_own_bubble.json';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { natalFairyId } from '../natalPair.ts';

/** What suits any moment at home. */
const ALWAYS = ['home', 'happy', 'hungry'];
/** When each part of the day begins. */
const DAY = { morning: 5, noon: 11, afternoon: 14, evening: 18, night: 22 };

/** So many other things she says before she repeats herself. */
const MEMORY = 6;
let recent: string[] = [];

/** What the fairy says to her friend in passing. */
export function smallTalk() {
  const hour = new Date(Timer.time * 1000).getHours();
  const now = Object.entries(DAY).findLast(([, begin]) => hour >= begin)?.[0] ?? 'night';
  const said = words.filter(({ who }) => who === 'fairy');
  // Small talk, what only this fairy would say, and riddles: each kind as often, however many lines it has.
  const kinds = [
    said.filter(({ when }) => [...ALWAYS, now].includes(when)),
    ownWords.filter(({ who, whose }) => who === 'fairy' && whose === natalFairyId()),
    said.filter(({ when }) => when === 'riddle'),
  ].map((kind) => kind.filter(({ text }) => !recent.includes(text)));
  const fitting = Tools.randomOne(kinds.filter(({ length }) => length)) ?? [];
  const text = Tools.randomOne(fitting)?.text ?? recent[0];
  recent = [text, ...recent].slice(0, MEMORY);
  return text;
}
