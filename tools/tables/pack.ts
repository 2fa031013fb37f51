import { gzipSync } from 'node:zlib';
import { tables, type TableName } from '../../src/core/db.ts';
import { keyOf, Tables } from './Tables.ts';

/** All tables in one file, as the game finds its rows: `res/cfg/allCfgDb.txt`. */
export function packTables(authored = new Tables()): Uint8Array {
  const packed = Object.entries(tables).map(([name, { kind }]) => {
    const rows = JSON.parse(authored.texts[name] ?? '[]') as object[];
    if (kind === 'list') return [name, rows];
    if (kind === 'groups') return [name, grouped(rows as Group[])];
    return [name, Object.fromEntries(rows.map((row) => [keyOf(name as TableName, row), row]))];
  });
  return gzipSync(JSON.stringify(Object.fromEntries(packed)), { level: 9 });
}

type Group = { viewName?: string }[];

/** Days count from 1, and what belongs to a screen goes by its name. */
function grouped(groups: Group[]) {
  const entries = groups.map((group, i) => [group[0]?.viewName ?? i + 1, counted(group)]);
  return Object.fromEntries(entries);
}

/** As the game counts them: from 1. */
function counted(list: object[]) {
  return Object.fromEntries(list.map((one, i) => [i + 1, one]));
}
