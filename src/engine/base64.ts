// Bytes as plain letters, and texts as bytes. Not every host has `btoa`.

export const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
const CODES = Uint8Array.from(LETTERS, (letter) => letter.charCodeAt(0));
const VALUES = new Uint8Array(128);
CODES.forEach((code, value) => (VALUES[code] = value));
const PADDING = 61;

/** A call takes only so many arguments. */
const AT_ONCE = 0x8000;

export function toBase64(bytes: Uint8Array) {
  const letters = new Uint8Array(Math.ceil(bytes.length / 3) * 4);
  for (let i = 0, end = 0; i < bytes.length; i += 3) {
    const three = (bytes[i] << 16) | (bytes[i + 1] << 8) | bytes[i + 2];
    for (let shift = 18; shift >= 0; shift -= 6) letters[end++] = CODES[(three >> shift) & 63];
  }
  if (bytes.length % 3) letters.fill(PADDING, (bytes.length % 3) - 3);
  return toText(letters);
}

/** Fills the bytes, if some are given. What fills up the end counts as 0. */
export function fromBase64(
  letters: string,
  bytes = new Uint8Array(Math.floor((letters.length * 3) / 4)),
) {
  for (let i = 0, end = 0; end < bytes.length; i += 4) {
    let three = 0;
    for (let k = 0; k < 4; k++) three = (three << 6) | VALUES[letters.charCodeAt(i + k)];
    for (let shift = 16; shift >= 0; shift -= 8) bytes[end++] = three >> shift;
  }
  return bytes;
}

/** Characters beyond 16 bits are two halves of three bytes each, as the game's records and the SDK's peers have them. */
export function toUtf8(text: string) {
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

export function fromUtf8(bytes: Uint8Array) {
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

/** One character for each code. */
export function toText(codes: Uint8Array | Uint16Array) {
  let text = '';
  for (let i = 0; i < codes.length; i += AT_ONCE) {
    text += String.fromCharCode(...codes.subarray(i, i + AT_ONCE));
  }
  return text;
}
