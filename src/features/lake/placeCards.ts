interface Slot {
  x: number;
  y: number;
  scale: number;
}

const CARD = { width: 158, height: 278 };
const GAP = 20;

/**
 * Where cards lie in a box: in full rows from the lower right corner on, the rest in the middle above them.
 * Many cards are smaller.
 */
export function placeCards(count: number, width: number, height: number): Slot[] {
  const columns = count > 9 ? 4 : 3;
  const rows = Math.ceil(count / columns);
  const scale = rows < 3 ? 1 : 0.8;
  const stepX = CARD.width * scale + (rows < 3 || columns === 4 ? GAP : GAP / scale);
  const stepY = (CARD.height + GAP) * scale;
  return Array.from({ length: count }, (_, i) => {
    const row = Math.floor(i / columns);
    const inRow = Math.min(columns, count - row * columns);
    return {
      x: width / 2 + ((inRow - 1) / 2 - (i % columns)) * stepX,
      y: height / 2 + ((rows - 1) / 2 - row) * stepY,
      scale,
    };
  });
}
