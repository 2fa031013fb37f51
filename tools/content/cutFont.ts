import subset from 'subset-font';

/** A font with nothing but these letters, and without their other shapes, which nobody asks for. */
export const cutFont = (font: Buffer, letters: string, targetFormat: 'woff2' | 'truetype') =>
  subset(font, letters, { targetFormat, noLayoutClosure: true });
