import { readFileSync } from 'node:fs';
import { globSync } from 'tinyglobby';
import { needs } from '../needs.ts';
import type { Complaint, Tables } from '../Tables.ts';

/** Screens that lessons call otherwise than code does, or a thing of theirs. */
const otherNames: Record<string, string> = Object.assign(
  {},
  ...Object.values(needs).map((folder) => folder.otherNames),
);

const files = globSync('src/**/*.ts').filter((file) => !file.includes('.test.'));
const code = files.map((file) => readFileSync(file, 'utf8')).join('\n');
const classes = new Set(files.map((file) => file.slice(file.lastIndexOf('/') + 1, -'.ts'.length)));

/** A lesson waits for ever for a thing or an event of which its screen never tells. */
export function* lessons(tables: Tables): Iterable<Complaint> {
  for (const step of tables.rows('guide_db')) {
    const { bindNodeName, dragNodeName, preEventId, finishEventId } = step;
    for (const name of [bindNodeName, ...dragNodeName, ...preEventId, ...finishEventId]) {
      const [screen] = name.split('.');
      const known = otherNames[name] ?? otherNames[screen] ?? screen;
      if (!classes.has(known) || isSpoken(name)) continue;
      yield [step, `${known} never says ${name}`];
    }
  }
}

/** Pop-ups whose condition nobody knows open always, and others never. */
export function* popUps(tables: Tables): Iterable<Complaint> {
  for (const row of tables.rows('alert_router_db')) {
    for (const name of [row.conditionFunctionName, row.openViewFunctionName]) {
      if (name && !code.includes(` ${name}: `)) yield [row, `no pop-up knows ${name}`];
    }
  }
}

/** Whole, or with a number that code adds: `PanelSeedDialog.buttonSow${seedId}`. */
function isSpoken(name: string) {
  return code.includes(`'${name}'`) || code.includes(`${name.replace(/\d+$/, '')}\${`);
}
