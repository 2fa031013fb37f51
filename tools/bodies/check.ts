import { existsSync, readFileSync } from 'node:fs';
import { globSync } from 'tinyglobby';
import { ACCEPTED } from '../../content/clips/accepted.ts';
import { HEROINE_CLIPS } from '../../content/clips/index.ts';
import { news } from '../content/news.ts';
import { stamp } from '../content/stamp.ts';
import { write } from '../content/write.ts';
import { Tables } from '../tables/Tables.ts';
import type { Fault, Look } from './Fault.ts';
import { flipsOf } from './flips.ts';
import { MOST } from './most.ts';
import { watchAll } from './watchAll.ts';

/** What players see her do all day long. */
const DAILY = /^(idle_01|idle02|dianji_(body01|jiao03)|hz_chibang)/;
const NOTE = '.cache/bodies.txt';
/** After a change in one of these files, bodies are watched anew. */
const SOURCES = [
  'content/{clips,models/doll}/**/*.ts',
  'src/render/{Fitting,bones/Bone,bones/BoneCollider,bones/BoneManager}.ts',
  'tools/bodies/*.ts',
];

/** The daily movements in all clothes, if anything about them has changed since all was well. */
export async function checkBodies(): Promise<string[]> {
  const now = stamp(globSync(SOURCES));
  if (existsSync(NOTE) && readFileSync(NOTE, 'utf8') === now) return [];
  const problems = await watchBodies((clip) => DAILY.test(clip));
  if (!problems.length) write(NOTE, now);
  return problems;
}

/** Everything that nobody has accepted, with the place to mend. */
export async function watchBodies(isWanted: (clip: string) => boolean): Promise<string[]> {
  const wanted = HEROINE_CLIPS.filter(({ name }) => isWanted(name));
  const girls = looks(wanted.map(({ name }) => name));
  const seen = await watchAll(girls, news(girls.length));
  return [...wanted.map(flipsOf), ...seen].filter(isNew).map(say);
}

/** All heroines in their own clothes, and all suits, each on the girl who dreams of it. */
function looks(clips: string[]): Look[] {
  const tables = new Tables();
  const roles = tables.rows('role_db');
  const dreamer = (suit: number) => roles.find(({ suitId }) => suitId === suit) ?? roles[0];
  return [
    ...roles.map(({ id }) => ({ role: id, suit: 0, clips })),
    ...tables.rows('suit_db').map(({ id }) => ({ role: dreamer(id).id, suit: id, clips })),
  ];
}

function isNew({ clip, role, suit, what, much }: Fault) {
  if (much <= MOST[what]) return false;
  return !ACCEPTED.some((one) => {
    const isWorn = suit ? one.suits?.includes(suit) : one.roles?.includes(role);
    return one.what === what && isWorn && one.clips.test(clip) && much <= one.upTo;
  });
}

function say({ clip, role, suit, second, what, much }: Fault) {
  const clothes = suit ? `suit ${suit}` : 'her own clothes';
  const when = `after ${second.toFixed(1)} s`;
  return `content/clips: ${clip} shows ${what} (${much.toFixed(1)}) ${when}, on heroine ${role} in ${clothes}`;
}
