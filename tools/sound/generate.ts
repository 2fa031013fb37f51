/** Renders what is new into out/: npm run generate [part of a name ...] */
import { fork } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { sounds, type Rendered } from '../../content/sounds/index.ts';

/** What is known of a finished file. */
export interface Made extends Omit<Rendered, 'data'> {
  file: string;
  bytes: number;
}

const here = new URL('.', import.meta.url).pathname;
const out = `${here}out/`;
const memory = `${out}made.json`;
mkdirSync(out, { recursive: true });

/** Finished files by name, with the stamp of what they were made from. */
const made: Record<string, Made & { stamp: string }> = existsSync(memory)
  ? JSON.parse(readFileSync(memory, 'utf8'))
  : {};

const engine = textOf('synth') + textOf('sounds.ts');
const wanted = process.argv.slice(2);
const stale = Object.keys(sounds).filter((name) =>
  wanted.length ? wanted.some((part) => name.includes(part)) : made[name]?.stamp !== stampOf(name),
);

// Pieces take longest, so they come first and alone; effects follow by the dozen.
const jobs = stale.filter(isMusic).map((name) => [name]);
const effects = stale.filter((name) => !isMusic(name));
while (effects.length) jobs.push(effects.splice(0, 12));

await Promise.all(Array.from({ length: availableParallelism() }, work));
writeFileSync(memory, JSON.stringify(made, null, 1));
writeFileSync(`${out}sounds.json`, JSON.stringify(table(), null, 1));
console.log(`music ${weigh(isMusic)} KB, effects ${weigh((name) => !isMusic(name))} KB`);

/** Takes one job after the other, each in a process of its own. */
async function work() {
  for (let names = jobs.shift(); names; names = jobs.shift()) {
    const child = fork(`${here}render.ts`, names);
    child.on('message', ([name, result]: [string, Made]) => {
      made[name] = { ...result, stamp: stampOf(name) };
      console.log(
        name.padEnd(16),
        `${result.seconds.toFixed(1)} s`.padStart(7),
        `${kilobytes(result.bytes)} KB`.padStart(7),
      );
    });
    const code = await new Promise<number>((done) => child.on('exit', done));
    if (code) process.exitCode = code;
  }
}

/** What the game needs to know: by sound id, or by name for sounds that have none yet. */
function table() {
  const rows: Record<string, object> = {};
  for (const [name, { ids }] of Object.entries(sounds)) {
    if (!made[name]) continue;
    const { file, seconds, loudness, loop } = made[name];
    for (const key of ids.length ? ids : [name]) rows[key] = { file, seconds, loudness, loop };
  }
  return rows;
}

function isMusic(name: string): boolean {
  return sounds[name].source !== 'effects';
}

function stampOf(name: string): string {
  return createHash('md5')
    .update(engine + textOf(sounds[name].source))
    .digest('hex');
}

/** The text of a file, or of all files in a folder. */
function textOf(path: string): string {
  if (path.endsWith('.ts')) return readFileSync(here + path, 'utf8');
  return readdirSync(here + path)
    .map((file) => textOf(`${path}/${file}`))
    .join('');
}

function weigh(which: (name: string) => boolean): number {
  return kilobytes(
    Object.keys(sounds)
      .filter(which)
      .reduce((sum, name) => sum + (made[name]?.bytes ?? 0), 0),
  );
}

function kilobytes(bytes: number): number {
  return Math.round(bytes / 1024);
}
