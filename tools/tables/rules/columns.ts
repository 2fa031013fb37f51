import { execFileSync } from 'node:child_process';
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tables, type TableName } from '../../../src/core/db.ts';
import { FOLDER, type Problem } from '../Tables.ts';

const ROOM = '.cache/tables';
const CONFIG = { extends: '../../tsconfig.json', include: ['*.ts'] };

/**
 * Rows have just the columns that the game knows. The compiler says so: for it, each table is a list
 * of the type that the game uses, on the same lines as in its file.
 */
export function checkColumns(names: string[]): Problem[] {
  rmSync(ROOM, { recursive: true, force: true });
  mkdirSync(ROOM, { recursive: true });
  writeFileSync(`${ROOM}/tsconfig.json`, JSON.stringify(CONFIG));
  for (const name of names) {
    if (name in tables) writeFileSync(`${ROOM}/${name}.ts`, listOf(name as TableName));
  }
  return [...compile().matchAll(/(\w+)\.ts\((\d+),(\d+)\): error \w+: (.*)/g)].map(
    ([, name, line, place, text]) => {
      const file = `${FOLDER}/${name}.json`;
      const rest = readFileSync(file, 'utf8')
        .split('\n')
        [Number(line) - 1].slice(Number(place) - 1);
      const [column = ''] = /^"\w+": /.exec(rest) ?? [];
      return { file, line: Number(line), text: column + text };
    },
  );
}

function listOf(name: TableName) {
  const days = tables[name].kind === 'groups' ? '[]' : '';
  const type = `import('../../src/core/db.ts').Row<'${name}'>[]${days}`;
  return `export const rows: ${type} = ${readFileSync(`${FOLDER}/${name}.json`, 'utf8')}`;
}

function compile() {
  try {
    return execFileSync('node_modules/.bin/tsc', ['-p', ROOM, '--pretty', 'false'], {
      encoding: 'utf8',
    });
  } catch (error) {
    return (error as { stdout: string }).stdout;
  }
}
