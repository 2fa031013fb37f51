import { Manager } from '../../core/Manager.ts';

/** All that ASCII has besides letters and digits. Chinese punctuation is welcome. */
const SYMBOLS = /[ \t\n\r\b!-/:-@[-`{-~]/g;

/** What may stand in a name. */
export class mgrWordFilter extends Manager {
  /** Words that names may not contain. There are none yet. */
  static readonly badwords: string[] = [];

  static hasSymbol(text: string) {
    return text.search(SYMBOLS) >= 0;
  }

  /** @public */
  static filterSymbol(text = '') {
    return text.replace(SYMBOLS, '');
  }

  static checkStr(text: string) {
    return !this.badwords.some((word) => text.includes(word));
  }

  /** @public */
  static filterStr(text: string, replacement = '**') {
    return this.badwords.reduce((clean, word) => clean.replace(word, replacement), text);
  }
}
