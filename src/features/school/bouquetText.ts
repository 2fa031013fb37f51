/** A place in a bouquet. Nothing stands in it while it has no part. */
export interface Slot {
  partId?: number;
  x?: number;
  y?: number;
}

/**
 * A bouquet as one line: the version, then a field for each type of parts, between them `|`. A field
 * holds its places, `id,x,y` in turn, between them `@`; the id is hexadecimal, and 0,0 is left out.
 */
export const VERSION = 1;
export const TYPES = [61, 62, 63, 64, 65, 66, 67, 68];

export function write(parts: Record<number, (Slot | undefined)[]>) {
  const fields = TYPES.map((type) => Array.from(parts[type] ?? [], writeSlot).join('@'));
  return [VERSION.toString(16), ...fields].join('|');
}

function writeSlot({ partId, x, y }: Slot = {}) {
  const id = partId?.toString(16) ?? '';
  return x === 0 && y === 0 ? id : `${id},${x ?? 0},${y ?? 0}`;
}

/** The parts of a bouquet. None, if the line has another version or is no bouquet at all. */
export function read(line: string) {
  const [version, ...fields] = line.split('|');
  if (fields.length !== TYPES.length || parseInt(version, 10) !== VERSION) return [];
  return fields.flatMap((field, i) =>
    field
      .split('@')
      .map((slot, index) => {
        const [id, x, y] = slot.split(',');
        const partId = parseInt(id, 16);
        return {
          partType: TYPES[i],
          index,
          partId,
          x: parseInt(x, 10) || 0,
          y: parseInt(y, 10) || 0,
        };
      })
      .filter(({ partId }) => partId > 0),
  );
}
