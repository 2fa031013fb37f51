import type { Row, TableName } from '../../../src/core/db.ts';
import { Tables } from '../Tables.ts';

const tables = new Tables();

export const rows = <Name extends TableName>(name: Name) => tables.rows(name);

/** A row that must be there. */
export function row<Name extends TableName>(name: Name, key: number | string): Row<Name> {
  const found = tables.row(name, key);
  if (!found) throw new Error(`${name} has no ${key}`);
  return found;
}
