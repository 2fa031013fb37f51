import { fromBase64, fromUtf8, LETTERS, toBase64, toUtf8 } from '../engine/base64.ts';

/** The last letter fills up the end. */
const ALPHABET = `${LETTERS}=`;

/** Texts as plain letters, also in an alphabet of one's own. */
export class CVBase64 {
  static encode(text: string, alphabet = ALPHABET) {
    return translate(toBase64(toUtf8(text.replaceAll('\r\n', '\n'))), ALPHABET, alphabet);
  }

  /** Passes over blanks and line breaks. */
  static decode(text: string, alphabet = ALPHABET) {
    const letters = text.replace(/[^A-Za-z0-9+/=]/g, '');
    return fromUtf8(fromBase64(translate(letters, alphabet, ALPHABET).replaceAll('=', '')));
  }

  /** For addresses, where `+` and `/` mean something else. @public */
  static encodeForUrl(text: string, alphabet = ALPHABET) {
    return this.encode(text, alphabet).replaceAll('+', '-').replaceAll('/', '*') || null;
  }

  /** @public */
  static decodeForUrl(text: string, alphabet = ALPHABET) {
    if (!text) return null;
    return this.decode(text.replaceAll('-', '+').replaceAll('*', '/'), alphabet);
  }
}

const translate = (text: string, from: string, to: string) =>
  from === to ? text : text.replace(/./g, (letter) => to[from.indexOf(letter)]);
