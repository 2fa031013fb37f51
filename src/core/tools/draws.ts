import { Mathf } from '../Mathf.ts';

/** Exchanges two entries. @public */
export const { swap } = Mathf;

export function randomOne<Item>(list?: readonly Item[]): Item | undefined {
  return list?.[Mathf.random(0, list.length - 1)];
}

/** Draws one and takes it out of the list. */
export function extractOne<Item>(list?: Item[]): Item | undefined {
  return list?.splice(Mathf.random(0, list.length - 1), 1)[0];
}

/** Up to so many different ones, in the order in which they were drawn. */
export function randomGotArrayDatas<Item>(list: readonly Item[] | undefined, count = 0): Item[] {
  return Mathf.randomArrFromArray([...(list ?? [])], count, true);
}

/** Moves all into a new list, mixed. @public */
export function randomArray<Item>(list: Item[]) {
  return Mathf.shuffle(list.splice(0));
}

/** Draws one row of a list or a table. The field says how often each comes, compared with the others. */
export function RoundTableProbability<Row extends object>(
  rows: { readonly [key: number]: Row },
  field: keyof Row & string,
): Row | undefined {
  const present = Object.values(rows).filter(Boolean);
  const weights = present.map((row) => Number(row[field] ?? 0));
  const draw = Mathf.random() * weights.reduce((sum, weight) => sum + weight, 0);
  let reached = 0;
  return present.find((_, i) => {
    reached += weights[i];
    // Nobody draws what never comes, not even with a draw of exactly 0.
    return weights[i] > 0 && draw <= reached;
  });
}
