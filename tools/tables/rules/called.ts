import { ADV_DB_ADVNAME } from '../../../src/core/ids/ADV_DB_ADVNAME.ts';
import { needs } from '../needs.ts';
import { keyOf, type Complaint, type Tables } from '../Tables.ts';

/** Rows that code calls by name. Without its row, a lesson that has begun would never end. */
export function* called(tables: Tables): Iterable<Complaint> {
  const advs = Object.keys(ADV_DB_ADVNAME).join(' ');
  const asked = [
    ...Object.entries(needs).flatMap(([file, { rows = {} }]) =>
      Object.entries(rows).map(([table, keys]) => ({ file, table, keys })),
    ),
    { file: 'src/core/ids/ADV_DB_ADVNAME.ts', table: 'adv_db', keys: advs },
  ];
  for (const { file, table, keys } of asked) {
    const known = new Set(tables.rows(table).map((row) => String(keyOf(table, row))));
    for (const key of keys.split(' ').flatMap(series)) {
      if (!known.has(key)) yield [table, `code asks for ${key} in ${file}`];
    }
  }
}

/** One row of these is drawn by its number, from 1 to the last. */
export function* gaps(tables: Tables): Iterable<Complaint> {
  const drawn: string[] = Object.values(needs).flatMap((folder) => folder.drawn ?? []);
  for (const table of drawn) {
    for (const [i, row] of tables.rows(table).entries()) {
      if (row.id !== i + 1) yield [row, `${i + 1} is missing, but may be drawn`];
    }
  }
}

/** `3..5` is 3, 4, 5. */
function series(keys: string) {
  const [from, to = from] = keys.split('..');
  if (from === to) return [from];
  return Array.from({ length: Number(to) - Number(from) + 1 }, (_, i) => String(Number(from) + i));
}
