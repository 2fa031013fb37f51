import { readdirSync, readFileSync } from 'node:fs';
import { madeTables } from './assets/madeTables.ts';
import { tables, type Row, type TableName } from '../../src/core/db.ts';

/** A row of which one knows no more than that it has columns. */
export type AnyRow = Record<string, unknown>;

/** Something to mend. */
export interface Problem {
  file: string;
  line: number;
  text: string;
}

/** What a rule says of a row, or of a table that lacks one. */
export type Complaint = [place: object | string, text: string];

/** The authored tables, a file for each and in it a row on each line, and those that follow from what was made. */
export class Tables {
  /** What stands in each file. */
  readonly texts: Record<string, string>;
  private readonly contents = new Map<string, AnyRow[]>();
  /** Of rows, and of tables by their names. */
  private readonly places = new Map<object | string, Omit<Problem, 'text'>>();

  constructor(
    private readonly folder = 'content/tables',
    made: Record<string, object[]> = madeTables(),
  ) {
    const files = readdirSync(folder).filter((file) => file.endsWith('.json'));
    this.texts = Object.fromEntries(
      files.map((file) => [file.replace('.json', ''), readFileSync(`${folder}/${file}`, 'utf8')]),
    );
    for (const [name, rows] of Object.entries(made)) this.texts[name] = JSON.stringify(rows);
    for (const name of this.names) this.read(name);
  }

  get names() {
    return Object.keys(this.texts);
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

  fileOf(name: string) {
    return `${this.folder}/${name}.json`;
  }

  /** What to mend, and where it stands. */
  problem(place: object | string, text: string): Problem {
    return { ...(this.places.get(place) ?? { file: this.folder, line: 1 }), text };
  }

  private read(name: string) {
    const rows = [JSON.parse(this.texts[name])].flat(3) as AnyRow[];
    const lines = this.texts[name].split('\n').map((line, i) => (/^\s*\{"/.test(line) ? i + 1 : 0));
    const starts = lines.filter(Boolean);
    rows.forEach((row, i) =>
      this.places.set(row, { file: this.fileOf(name), line: starts[i] ?? 1 }),
    );
    this.places.set(name, { file: this.fileOf(name), line: 1 });
    this.contents.set(name, rows);
  }
}

/** By what a row is found. */
export function keyOf(name: string, row: object) {
  const column = name in tables ? tables[name as TableName].column : 'id';
  return (row as AnyRow)[column] as string | number | undefined;
}
