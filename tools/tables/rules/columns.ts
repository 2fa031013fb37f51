import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tables as known, type TableName } from '../../../src/core/db.ts';
import type { Problem, Tables } from '../Tables.ts';

const CONFIG = { extends: '../../tsconfig.json', include: ['*.ts'] };

/**
 * Rows have just the columns that the game knows. The compiler says so: for it, each table is a list
 * of the type that the game uses, on the same lines as in its file.
 */
export function checkColumns(tables: Tables): Problem[] {
  mkdirSync('.cache', { recursive: true });
  const room = mkdtempSync('.cache/tables-');
  writeFileSync(`${room}/tsconfig.json`, JSON.stringify(CONFIG));
  for (const [name, text] of Object.entries(tables.texts)) {
    if (name in known) writeFileSync(`${room}/${name}.ts`, typed(name as TableName, text));
  }
  const answer = compile(room);
  rmSync(room, { recursive: true });

  return [...answer.matchAll(/(\w+)\.ts\((\d+),(\d+)\): error \w+: (.*)/g)].map(
    ([, name, line, place, text]) => {
      const rest = tables.texts[name].split('\n')[Number(line) - 1].slice(Number(place) - 1);
      const [column = ''] = /^"\w+": /.exec(rest) ?? [];
      return { file: tables.fileOf(name), line: Number(line), text: column + text };
    },
  );
}

function typed(name: TableName, rows: string) {
  const days = known[name].kind === 'groups' ? '[]' : '';
  return `export const rows: import('../../src/core/db.ts').Row<'${name}'>[]${days} = ${rows}`;
}

function compile(room: string) {
  try {
    return execFileSync('node_modules/.bin/tsc', ['-p', room, '--pretty', 'false'], {
      encoding: 'utf8',
    });
  } catch (error) {
    return (error as { stdout: string }).stdout;
  }
}
