import { readdirSync, readFileSync } from 'node:fs';
import { tables, type Row, type TableName } from '../../src/core/db.ts';

export const FOLDER = 'content/tables';

/** A row of which one knows no more than that it has columns. */
export type AnyRow = Record<string, unknown>;

/** Something to mend. */
export interface Problem {
  file: string;
  line: number;
  text: string;
}

/** The authored tables: a file for each, and in it a row on each line. */
export class Tables {
  readonly names = readdirSync(FOLDER)
    .filter((file) => file.endsWith('.json'))
    .map((file) => file.slice(0, -'.json'.length));
  private readonly contents = new Map<string, AnyRow[]>();
  private readonly places = new Map<object, Omit<Problem, 'text'>>();

  constructor() {
    for (const name of this.names) this.read(name);
  }

  /** All rows of a table, also of one that is divided into days. */
  rows<Name extends TableName>(name: Name): Row<Name>[];
  rows(name: string): AnyRow[];
  rows(name: string) {
    return this.contents.get(name) ?? [];
  }

  row<Name extends TableName>(name: Name, key: number | string): Row<Name> | undefined {
    return this.rows(name).find((row) => keyOf(name, row) === key);
  }

  /**
   * What stands in a column, each with its row: `drop_db.items.id`, or `stage_db.rewards[0]` for the
   * first of each pair. Nothing and 0 are left out.
   */
  values(path: string) {
    const [name, column, inner] = path.replace('[0]', '').split('.');
    return this.rows(name).flatMap((row) =>
      [row[column]]
        .flat(path.endsWith('[0]') ? 1 : 9)
        .map((one) => (inner ? (one as AnyRow)[inner] : Array.isArray(one) ? one[0] : one))
        .filter(Boolean)
        .map((value) => ({ value: value as string | number, row })),
    );
  }

  /** What to mend, and where it stands. */
  problem(row: object, text: string): Problem {
    return { ...(this.places.get(row) ?? { file: FOLDER, line: 0 }), text };
  }

  private read(name: string) {
    const file = `${FOLDER}/${name}.json`;
    const text = readFileSync(file, 'utf8');
    const rows = [JSON.parse(text)].flat(3) as AnyRow[];
    const lines = text.split('\n').flatMap((line, i) => (/^\s*\{"/.test(line) ? [i + 1] : []));
    rows.forEach((row, i) => this.places.set(row, { file, line: lines[i] ?? 1 }));
    this.contents.set(name, rows);
  }
}

/** By what a row is found. */
export function keyOf(name: string, row: object) {
  const column = name in tables ? tables[name as TableName].column : 'id';
  return (row as AnyRow)[column] as string | number | undefined;
}
