import { findAsks } from './asks.ts';
import { Contents } from './Contents.ts';
import type { Files } from './gather.ts';

/** Home comes first, and brings along what others show as well. */
const HOME = 'home';
const SHARED = 'shared';
/** Of what a table lists, a screen shows a few things at a time. They lie in packs of so many bytes. */
const PART = 300_000;
/** The pack of files that no code reads yet. */
export const LATER = 'later';

/** Tables that say where files are, not who shows them. */
const INDEX = /^(model|animation|anim_to_face|spine|sound)_db$/;

/**
 * In which pack each file lies. Packs follow from what the screens ask for: each feature has one, two may
 * have one in common, and what more of them show lies in small shared ones. Clothes, fairies and whatever
 * else many screens take out of a table come in small packs, too, row by row.
 */
export function planPacks(all: Files, isFirst: (file: string) => boolean) {
  const contents = new Contents(all);
  const asks = [...findAsks(contents)];
  const packs = new Map<string, string>();
  const left = new Set([...all.keys()].filter((file) => !isFirst(file)));

  const put = (pack: string, files: Iterable<string>) => {
    for (const file of files) if (left.delete(file)) packs.set(file, pack);
  };
  const split = (name: string, files: string[]) => {
    let [size, count] = [0, 1];
    for (const file of files) {
      const length = all.get(file)?.length ?? 0;
      if (size && size + length > PART) [size, count] = [0, count + 1];
      size += length;
      put(`${name}${count}`, [file]);
    }
  };

  const shared = new Map<string, string[]>();
  for (const file of left) {
    const owners = asks.filter(([, { files }]) => files.has(file)).map(([who]) => who);
    // What two features show, a third one need not fetch.
    const pack = owners.sort().join('_');
    if (owners.includes(HOME)) put(HOME, [file]);
    else if (owners.length > 2) shared.set(pack, [...(shared.get(pack) ?? []), file]);
    else if (pack) put(pack, [file]);
  }
  // Rows that lie side by side are usually wanted together.
  split(
    SHARED,
    [...shared.keys()].sort().flatMap((owners) => shared.get(owners) ?? []),
  );
  for (const table in contents.tables) {
    const shown = contents.shownIn(table).filter((file) => left.has(file));
    const readers = asks.filter(([, { tables }]) => tables.has(table)).map(([who]) => who);
    const isOwn = readers.length === 1 && readers[0] !== HOME && !INDEX.test(table);
    if (isOwn) put(readers[0], shown);
    if (!readers.length && !INDEX.test(table)) put(LATER, shown);
    // Lists show all the pictures, and few of the models.
    const name = table.replace(/_db$/, '');
    split(`${name}_icons`, shown.filter(isPicture));
    split(
      name,
      shown.filter((file) => !isPicture(file)),
    );
  }
  split('rest', [...left]);
  return packs;
}

const isPicture = (file: string) => file.startsWith('res/sheets/');
