import { readFileSync } from 'node:fs';
import { FONTS } from '../../content/art/kit/render.ts';
import { cutFont } from '../content/cutFont.ts';
import { AT_WORK, type Face } from '../server/firstPage.ts';

const FILES: Record<string, string> = { LookPlay: FONTS.play, LookRead: FONTS.read };
const LAST = 0x10ffff;

/** Small fonts with nothing but some letters. The whole ones follow when others are written. */
export async function firstFonts(text: string) {
  // Every text may have Latin letters, and the game asks for its fonts by the flower.
  const latin = Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i));
  const letters = [...new Set([...latin, ...text, '花'])];
  const codes = letters.map((letter) => letter.codePointAt(0) ?? 0).sort((a, b) => a - b);
  const others = [-1, ...codes].map((code, i) => [code + 1, (codes[i] ?? LAST + 1) - 1]);

  const faces: Face[] = [];
  const files = new Map<string, Buffer>();
  for (const { family, file } of AT_WORK.faces) {
    if (!FILES[family]) {
      faces.push({ family, file });
      continue;
    }
    const small = `res/fonts/${family}First.woff2`;
    const font = readFileSync(FILES[family]);
    files.set(small, await cutFont(font, letters.join(''), 'woff2'));
    faces.push({ family, file: small, range: rangeOf(codes.map((code) => [code, code])) });
    faces.push({ family, file, range: rangeOf(others) });
  }
  return { faces, files };
}

const rangeOf = (ranges: number[][]) =>
  ranges
    .filter(([from, to]) => from <= to)
    .map(([from, to]) => `U+${from.toString(16)}-${to.toString(16)}`)
    .join();
