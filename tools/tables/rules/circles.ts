import type { Complaint, Tables } from '../Tables.ts';

/** Ways that lead from row to row. A walk that comes back to where it was would go on for ever. */
const WAYS: Record<string, (tables: Tables) => [row: object & { id: number }, next: number[]][]> = {
  'this story': (tables) => tables.rows('story_play_db').map((line) => [line, [line.nextMovieId]]),
  'this lesson': (tables) => tables.rows('guide_db').map((step) => [step, [step.nextId]]),
  'this drop': (tables) =>
    tables.rows('drop_db').map((drop) => {
      const drops = drop.items.filter(({ idx }) => drop.bDrops[idx]);
      return [drop, drops.map(({ id }) => id)];
    }),
  'selling it': (tables) =>
    [...tables.rows('item_db'), ...tables.rows('part_db')].map((thing) => {
      const isSold = !('autoSell' in thing) || thing.autoSell;
      return [thing, isSold ? [thing.sellItemId] : []];
    }),
};

export function* circles(tables: Tables): Iterable<Complaint> {
  for (const [name, ways] of Object.entries(WAYS)) {
    const steps = ways(tables);
    const next = new Map(steps.map(([{ id }, ids]) => [id, ids]));
    for (const [row, first] of steps) {
      const reached = new Set(first);
      for (const id of reached) for (const further of next.get(id) ?? []) reached.add(further);
      if (reached.has(row.id)) yield [row, `${name} comes back to ${row.id} and never ends`];
    }
  }
}
