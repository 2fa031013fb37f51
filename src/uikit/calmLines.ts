import { breakLines, mayCut, type Piece } from './pieces.ts';

const words = globalThis.Intl?.Segmenter && new Intl.Segmenter('zh', { granularity: 'word' });
const widthOf = (line: Piece[]) => line.reduce((sum, { width }) => sum + width, 0);
const isBlank = ({ char }: Piece) => /^\s$/.test(char);

/** As few lines as `breakLines` makes, but cut as in a picture book: at pauses, between words, evenly. */
export function calmLines(pieces: Piece[], room: number): Piece[][] {
  const end = pieces.findIndex(({ char }) => char === '\n');
  const parts = [pieces.slice(0, end), pieces.slice(end + 1)];
  if (end >= 0) return parts.flatMap((part) => calmLines(part, room));
  const lines = breakLines(pieces, room);
  return (lines.length > 1 && cutEvenly(pieces, room, lines.length)) || lines;
}

function cutEvenly(pieces: Piece[], room: number, count: number) {
  const prices = pricesOfCuts(pieces);
  const ideal = widthOf(pieces) / count;
  /** The cheapest ways to fill so many lines, by the piece with which the next one begins. */
  let ways = new Map([[0, { price: 0, lines: [] as Piece[][] }]]);
  for (let i = 0; i < count; i++) {
    const longer: typeof ways = new Map();
    for (const [from, { price, lines }] of ways) {
      for (let to = from + 1; to <= pieces.length; to++) {
        const line = pieces.slice(from, to);
        while (line.length && isBlank(line[line.length - 1])) line.pop();
        const width = widthOf(line);
        if (width > room) break;
        const sum = price + ((width - ideal) / room) ** 2 + (prices[to] ?? 0);
        const known = longer.get(to)?.price ?? Infinity;
        if (sum < known) longer.set(to, { price: sum, lines: [...lines, line] });
      }
    }
    ways = longer;
  }
  return ways.get(pieces.length)?.lines;
}

/** What it costs to begin a line with each piece. Lines that differ by their whole room cost 1. */
function pricesOfCuts(pieces: Piece[]) {
  const text = pieces.map(({ char }) => char || '\ufffc');
  const starts = new Set([0]);
  let at = 0;
  for (const { segment } of words?.segment(text.join('')) ?? []) {
    starts.add((at += [...segment].length));
  }
  const isNumber = (i: number) => '一二三四五六七八九十百千万'.includes(text[i]);
  return pieces.map((piece, i) => {
    if (!i || isBlank(piece) || !mayCut(pieces, i)) return Infinity;
    if (isBlank(pieces[i - 1])) return -0.4;
    const isInWord = (words && !starts.has(i)) || (isNumber(i) && isNumber(i - 1));
    return (/[，。！？：；…”』」）》]/.test(text[i - 1]) ? 0 : 0.2) + (isInWord ? 0.3 : 0);
  });
}
