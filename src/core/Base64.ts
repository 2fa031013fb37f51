import { fromBase64, fromUtf8, toBase64, toText, toUtf8 } from '../engine/base64.ts';

/** Texts and bytes as plain letters. */
export class Base64 {
  /** For what people write: line ends become the same everywhere. */
  static encode(text: string) {
    return this.encodeByteString(text.replaceAll('\r\n', '\n'));
  }

  /** For packed data with one byte in each character: none of them may be taken for a line end. */
  static encodeByteString(text: string) {
    return toBase64(toUtf8(text));
  }

  /** Reads what either of them has written. */
  static decode(text: string) {
    return fromUtf8(this.decodeToUnit8Array(text));
  }

  static encodeArrayBuffer(buffer: ArrayBuffer) {
    return toBase64(new Uint8Array(buffer));
  }

  /** @public */
  static decodeArrayBuffer(text: string): ArrayBuffer {
    const padding = /={0,2}$/.exec(text)?.[0].length ?? 0;
    return fromBase64(text, new Uint8Array((text.length * 3) / 4 - padding)).buffer;
  }

  /** Passes over blanks and whatever else does not belong there. Fills the buffer, if there is one. */
  static decodeToUnit8Array(text: string, buffer?: ArrayBuffer) {
    const letters = text.replace(/[^A-Za-z0-9+/]/g, '');
    return fromBase64(letters, buffer && new Uint8Array(buffer));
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
