/*
 * Runs the checks on the tables as they stand, which must give no problem, on a small folder with
 * broken columns, and on tables that one entry of `FAULTS` has spoiled. An entry pairs a piece of
 * the expected complaint with a function that alters rows in memory and returns the place where
 * the complaint belongs. Because rows are altered in place, each case builds its own `Tables`.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { expect, test } from 'vitest';
import { checkRows, checkTables } from './check.ts';
import { checkColumns } from './rules/columns.ts';
import { Tables } from './Tables.ts';

test('the tables of the game are sound', () => {
  expect(checkTables()).toEqual([]);
});

test('wrong, missing and unknown columns are found in their line', () => {
  const folder = mkdtempSync(`${tmpdir()}/tables-`);
  const rows = ['{"id": "1", "name": "a", "icon": "b"}', '{"id": 2}', '{"id": 3, "nam": "a"}'];
  writeFileSync(`${folder}/part_tag_db.json`, `[\n  ${rows.join(',\n  ')}\n]\n`);
  const problems = checkColumns(new Tables(folder));
  // The folder goes before anything is expected, so a failed expectation leaves nothing behind.
  rmSync(folder, { recursive: true });

  expect(problems.map(({ file, line }) => `${file}:${line}`)).toEqual(
    [2, 3, 4].map((line) => `${folder}/part_tag_db.json:${line}`),
  );
  expect(problems[0].text).toMatch(/^"id": .*string/);
  expect(problems[2].text).toMatch(/^"nam": /);
});

/** One careless change each, and what must be said about it. */
const FAULTS: Record<string, (tables: Tables) => object | string | undefined> = {
  'partIds: there is no 7 in part_db': (tables) =>
    change(tables.row('suit_db', 2), { partIds: [7] }),
  '301 stands in seed_db already': (tables) => change(tables.row('part_db', 11011), { id: 301 }),
  'there is no such screen': (tables) =>
    change(tables.row('ui_statis_button_db', 'PanelMain_buttonGarden'), {
      viewName: 'PanelNone_a',
    }),
  'this drop comes back to 1 and never ends': (tables) => {
    const drop = tables.row('drop_db', 1);
    // The items and `bDrops` must both lead back to drop 1, so that no other way out of the circle
    // remains.
    drop?.items.forEach((item) => (item.id = 1));
    return change(drop, { bDrops: [1, 1, 1, 1, 1] });
  },
  'selling it comes back to 4 and never ends': (tables) =>
    change(tables.row('item_db', 4), { autoSell: true, sellItemId: 4 }),
  'this lesson comes back to 508 and never ends': (tables) =>
    change(tables.row('guide_db', 508), { nextId: 500 }),
  'goal 1001 tells only one that it is reached': (tables) =>
    change(tables.row('quest_db', 1002), { goals: [1001] }),
  'nothing gives 星星卫衣': (tables) => change(tables.row('part_db', 11011), { id: 99999 }),
  '棠梨 may have nothing for more than': (tables) =>
    change(tables.row('stage_db', 6), { tagWeights: [0, 0, 0, 0, 0, 0, 0, 0, 0, 9] }),
  'its prize 11201 comes from suit_lotto_db.partIds, too': (tables) =>
    change(tables.row('stage_db', 41), { rewards: [[11201, 1]] }),
  'she wears nothing below it': (tables) =>
    change(tables.row('part_db', 11011), { modelId: ['top_cherry_sailor'] }),
  'it is needed once, and a second one is worth nothing': (tables) =>
    change(tables.row('item_db', 4101), { autoSell: false }),
  'a new player has some of its clothes already': (tables) =>
    change(tables.row('part_db', 11021), { bDefaultHave: 1 }) && tables.row('seed_db', 301),
  'the wheel needs eight different parts': (tables) =>
    change(tables.row('seed_db', 301), { dropPartIds: [11011] }),
  '3 is missing, but may be drawn': (tables) =>
    change(tables.row('pvp_conversation_db', 3), { id: 99 }),
  'PanelRoleSelect never says PanelRoleSelect.card': (tables) =>
    change(tables.row('guide_db', 100), { bindNodeName: 'PanelRoleSelect.card' }),
  'no pop-up knows openSing': (tables) =>
    change(tables.rows('alert_router_db')[0], { openViewFunctionName: 'openSing' }),
  'code asks for 1904': (tables) =>
    change(tables.row('guide_db', 1904), { id: 1905 }) && 'guide_db',
};

test.each(Object.entries(FAULTS))('%s', (text, spoil) => {
  const tables = new Tables();
  const place = spoil(tables);
  const found = checkRows(tables).filter((problem) => problem.text.includes(text));
  expect(found).not.toEqual([]);
  // The expected problem borrows its text from the first match, so what is really compared is the
  // place. That can differ from the altered row: making part 11021 a default one is reported at
  // seed 301. Without a place, a matching text is enough.
  if (place) expect(found).toContainEqual(tables.problem(place, found[0].text));
});

/**
 * Alters the row itself and returns it, so the result can serve as the place. A row that was not
 * found stays undefined.
 */
function change<Row extends object>(row: Row | undefined, columns: Partial<Row>) {
  return row && Object.assign(row, columns);
}
