import { gunzipSync } from 'node:zlib';
import { globSync } from 'tinyglobby';
import { readFileSync } from 'node:fs';
import type { Files } from './gather.ts';

type Row = Record<string, unknown>;

/** The type of music in `sound_db`. */
const MUSIC = 1;

/** What looks like the name of a file. Other words in code are just words. */
const NAME = /[-_/*]|^[a-z]+\d+$/;

/** Paths that code completes with a name: by themselves they do not tell what a screen shows. */
const WHOLE_FOLDERS = /^res\/((2d|clips|effects|figures|models|sheets|sounds|uipkg)\/)?$/;

/** The files of a release, by the names that code, layouts and tables have for them. */
export class Contents {
  private readonly names = new Map<string, Set<string>>();
  /** All tables, as the game reads them. */
  readonly tables: Record<string, Row[]>;

  constructor(readonly files: Files) {
    const packed = files.get('res/cfg/allCfgDb.txt');
    const tables = packed ? JSON.parse(gunzipSync(packed).toString()) : {};
    this.tables = Object.fromEntries(
      Object.entries(tables).map(
        ([name, rows]) => [name, Object.values(rows as Row)] as [string, Row[]],
      ),
    );
    for (const file of files.keys()) this.add(file, file);
    for (const { id, resPath } of this.rows('model_db')) this.add(id, resPath);
    for (const { id, path } of this.rows('animation_db')) this.add(id, path.split('#')[0]);
    for (const { id, resPath } of this.rows('spine_db')) {
      this.add(id, resPath);
      this.add(id, resPath.replace('.json', '.webp'));
    }
    // Nobody waits for music, so code that plays it does not ask for it: each piece has its own pack.
    const music = this.rows('sound_db').filter(({ type }) => Number(type) === MUSIC);
    const pieces = new Set(music.map(({ fileName }) => fileName));
    for (const file of files.keys()) {
      const [, sound] = /^res\/sounds\/(\w+)\.mp3$/.exec(file) ?? [];
      if (sound && !pieces.has(file)) this.add(`sound ${sound}`, file);
    }
    for (const table of globSync('res/sheets/*.json')) this.addSheet(table);
  }

  /** A star stands for anything. */
  find(name: string): string[] {
    if (!name.includes('*')) return [...(this.names.get(name) ?? [])];
    const [start, ...rest] = name.split('*');
    if (!/\w[-_/]/.test(start) || WHOLE_FOLDERS.test(start)) return [];
    const end = rest.at(-1) ?? '';
    return [...this.names].flatMap(([other, files]) =>
      other.startsWith(start) && other.endsWith(end) ? [...files] : [],
    );
  }

  /** What the rows of a table show, in their order. */
  shownIn(table: string) {
    const files = new Set<string>();
    JSON.stringify(this.tables[table] ?? [], (_, value) => {
      if (typeof value === 'string') for (const file of this.find(value)) files.add(file);
      return value as unknown;
    });
    return [...files];
  }

  private rows(table: string) {
    return (this.tables[table] ?? []) as Record<string, string>[];
  }

  private add(name: string, file: string) {
    if (!this.files.has(file)) return;
    const known = this.names.get(name);
    if (known) known.add(file);
    else this.names.set(name, new Set([file]));
  }

  private addSheet(table: string) {
    const sheet = table.replace('.json', '.webp');
    const uiPackage = /(\w+)-/.exec(table)?.[1];
    for (const picture of Object.keys(JSON.parse(readFileSync(table, 'utf8')).frames)) {
      this.add(`ui://${uiPackage}/${picture}`, sheet);
      if (NAME.test(picture)) this.add(picture, sheet);
    }
  }
}
