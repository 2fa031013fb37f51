/*
 * Runs the rules over the tables and gives each complaint its place. `checkTables` puts the checks
 * of the columns first, while `checkRows` leaves them out.
 */
import * as called from './rules/called.ts';
import { circles } from './rules/circles.ts';
import { checkColumns } from './rules/columns.ts';
import * as deadEnds from './rules/deadEnds.ts';
import * as links from './rules/links.ts';
import { promises } from './rules/promises.ts';
import * as spoken from './rules/spoken.ts';
import * as texts from './rules/texts.ts';
import { Tables, type Problem } from './Tables.ts';

/**
 * Whatever these five modules export is called as a rule, so each export must take the tables and
 * yield pairs of row and text.
 */
const RULES = [
  circles,
  promises,
  ...[called, deadEnds, links, spoken, texts].flatMap((rules) => Object.values(rules)),
];

/** Everything that is wrong with the authored tables. */
export function checkTables(tables = new Tables()): Problem[] {
  return [...checkColumns(tables), ...checkRows(tables)];
}

/** What a player would trip over. */
export function checkRows(tables: Tables): Problem[] {
  const complaints = RULES.flatMap((rule) => [...rule(tables)]);
  return complaints.map(([row, text]) => tables.problem(row, text));
}
