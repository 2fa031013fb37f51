const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/=';
/** Where an alphabet keeps the letter that fills up the end. */
const PADDING = 64;

/** Texts as plain letters. The SDK's peers encode each half of an emoji on its own: so do we. */
export class CVBase64 {
  static encode(text: string, alphabet = LETTERS) {
    const bytes = toBytes(text.replaceAll('\r\n', '\n'));
    let encoded = '';
    for (let i = 0; i < bytes.length; i += 3) {
      const [a, b = 0, c = 0] = bytes.slice(i, i + 3);
      const values = [a >> 2, ((a & 3) << 4) | (b >> 4), ((b & 15) << 2) | (c >> 6), c & 63];
      values.fill(PADDING, bytes.length - i + 1);
      for (const value of values) encoded += alphabet[value];
    }
    return encoded;
  }

  /** Passes over blanks and line breaks. */
  static decode(text: string, alphabet = LETTERS) {
    const letters = [...text.replace(/[^A-Za-z0-9+/=]/g, '')];
    const values = letters.map((letter) => alphabet.indexOf(letter));
    const bytes: number[] = [];
    for (let i = 0; i < values.length; i += 4) {
      const [a, b = 0, c = PADDING, d = PADDING] = values.slice(i, i + 4);
      bytes.push((a << 2) | (b >> 4));
      if (c !== PADDING) bytes.push(((b & 15) << 4) | (c >> 2));
      if (d !== PADDING) bytes.push(((c & 3) << 6) | d);
    }
    return toText(bytes);
  }

  /** For addresses, where `+` and `/` mean something else. @public */
  static encodeForUrl(text: string, alphabet = LETTERS) {
    return this.encode(text, alphabet).replaceAll('+', '-').replaceAll('/', '*') || null;
  }

  /** @public */
  static decodeForUrl(text: string, alphabet = LETTERS) {
    if (!text) return null;
    return this.decode(text.replaceAll('-', '+').replaceAll('*', '/'), alphabet);
  }
}

function toBytes(text: string) {
  const bytes: number[] = [];
  for (let i = 0; i < text.length; i++) {
    const code = text.charCodeAt(i);
    if (code < 0x80) bytes.push(code);
    else if (code < 0x800) bytes.push(0xc0 | (code >> 6), 0x80 | (code & 63));
    else bytes.push(0xe0 | (code >> 12), 0x80 | ((code >> 6) & 63), 0x80 | (code & 63));
  }
  return bytes;
}

function toText(bytes: number[]) {
  let text = '';
  for (let i = 0; i < bytes.length;) {
    let code = bytes[i++];
    if (code >= 0xc0 && code < 0xe0) code = ((code & 31) << 6) | (bytes[i++] & 63);
    else if (code >= 0x80) code = (code << 12) | ((bytes[i++] & 63) << 6) | (bytes[i++] & 63);
    // Anything above 16 bits falls off here.
    text += String.fromCharCode(code);
  }
  return text;
}
