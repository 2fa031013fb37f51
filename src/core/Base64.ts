const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
const CODES = Uint8Array.from(LETTERS, (letter) => letter.charCodeAt(0));
const VALUES = new Uint8Array(128);
CODES.forEach((code, value) => (VALUES[code] = value));
const PADDING = 61;

/** A call takes only so many arguments. */
const AT_ONCE = 0x8000;

/**
 * Texts and bytes as plain letters. Not every host has `btoa`, and ours knows no character that takes
 * more than three bytes: what others keep in four are two halves of three.
 */
export class Base64 {
  /** For what people write: line ends become the same everywhere. */
  static encode(text: string) {
    return this.encodeByteString(text.replaceAll('\r\n', '\n'));
  }

  /** For packed data with one byte in each character: none of them may be taken for a line end. */
  static encodeByteString(text: string) {
    return write(toUtf8(text));
  }

  /** Reads what either of them has written. */
  static decode(text: string) {
    return fromUtf8(this.decodeToUnit8Array(text));
  }

  static encodeArrayBuffer(buffer: ArrayBuffer) {
    return write(new Uint8Array(buffer));
  }

  /** @public */
  static decodeArrayBuffer(text: string): ArrayBuffer {
    const padding = /={0,2}$/.exec(text)?.[0].length ?? 0;
    return read(text, new Uint8Array((text.length * 3) / 4 - padding)).buffer;
  }

  /** Passes over blanks and whatever else does not belong there. Fills the buffer, if there is one. */
  static decodeToUnit8Array(text: string, buffer?: ArrayBuffer) {
    const letters = text.replace(/[^A-Za-z0-9+/]/g, '');
    const length = Math.floor((letters.length * 3) / 4);
    return read(letters, buffer ? new Uint8Array(buffer) : new Uint8Array(length));
  }

  /** With a zero for each letter that only fills the text up. @public */
  static decodeToArrayBuffer(text: string) {
    const buffer = new ArrayBuffer(Math.floor((text.length * 3) / 4));
    this.decodeToUnit8Array(text, buffer);
    return buffer;
  }

  /** So many characters make one number, the first of them its lowest part. @public */
  static decodeToUnit32Array(text: string, width = 1) {
    const bytes = this.decode(text);
    return Uint32Array.from({ length: bytes.length / width }, (_, i) => {
      let number = 0;
      for (let k = width - 1; k >= 0; k--) number = (number << 8) | bytes.charCodeAt(i * width + k);
      return number;
    });
  }

  /** One letter at the end that only fills the text up. @public */
  static removePaddingChars(text: string) {
    return text.replace(/=$/, '');
  }

  /** As a text with one byte in each character. @public */
  static _utf8_encode(text: string) {
    return toText(toUtf8(text.replaceAll('\r\n', '\n')));
  }

  /** @public */
  static _utf8_decode(bytes: string) {
    return fromUtf8(Uint8Array.from(bytes, (byte) => byte.charCodeAt(0)));
  }
}

function write(bytes: Uint8Array) {
  const letters = new Uint8Array(Math.ceil(bytes.length / 3) * 4);
  for (let i = 0, end = 0; i < bytes.length; i += 3) {
    const three = (bytes[i] << 16) | (bytes[i + 1] << 8) | bytes[i + 2];
    for (let shift = 18; shift >= 0; shift -= 6) letters[end++] = CODES[(three >> shift) & 63];
  }
  if (bytes.length % 3) letters.fill(PADDING, (bytes.length % 3) - 3);
  return toText(letters);
}

function read(letters: string, bytes: Uint8Array<ArrayBuffer>) {
  for (let i = 0, end = 0; end < bytes.length; i += 4) {
    let three = 0;
    for (let k = 0; k < 4; k++) three = (three << 6) | VALUES[letters.charCodeAt(i + k)];
    for (let shift = 16; shift >= 0; shift -= 8) bytes[end++] = three >> shift;
  }
  return bytes;
}

function toUtf8(text: string) {
  const bytes = new Uint8Array(text.length * 3);
  let end = 0;
  for (let i = 0; i < text.length; i++) {
    const code = text.charCodeAt(i);
    if (code < 0x80) {
      bytes[end++] = code;
      continue;
    }
    if (code < 0x800) {
      bytes[end++] = 0xc0 | (code >> 6);
    } else {
      bytes[end++] = 0xe0 | (code >> 12);
      bytes[end++] = 0x80 | ((code >> 6) & 63);
    }
    bytes[end++] = 0x80 | (code & 63);
  }
  return bytes.subarray(0, end);
}

function fromUtf8(bytes: Uint8Array) {
  const codes = new Uint16Array(bytes.length);
  let end = 0;
  for (let i = 0; i < bytes.length; i++) {
    const first = bytes[i];
    const more = first < 0x80 ? 0 : first < 0xe0 ? 1 : first < 0xf0 ? 2 : 3;
    let code = more ? first & (63 >> more) : first;
    for (let k = 0; k < more; k++) code = (code << 6) | (bytes[++i] & 63);
    if (code < 0x10000) {
      codes[end++] = code;
    } else {
      // Hosts send such characters in four bytes.
      codes[end++] = 0xd7c0 + (code >> 10);
      codes[end++] = 0xdc00 | (code & 0x3ff);
    }
  }
  return toText(codes.subarray(0, end));
}

function toText(codes: Uint8Array | Uint16Array) {
  let text = '';
  for (let i = 0; i < codes.length; i += AT_ONCE) {
    text += String.fromCharCode(...codes.subarray(i, i + AT_ONCE));
  }
  return text;
}
