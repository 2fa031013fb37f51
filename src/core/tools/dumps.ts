import { GameFiles } from '../../engine/GameFiles.ts';
import { Timers } from '../../engine/Timers.ts';
import { Logger } from '../Logger.ts';

const DATA = 'res/data.data';
/** Seconds after which a file counts as lost. */
const PATIENCE = 10;

/** What is in a value, a line for each entry. What holds itself is not entered twice. */
export function _dump(value: unknown, depth = 0, around: readonly unknown[] = []): string {
  if (value === null || around.includes(value)) return '';
  if (typeof value !== 'object') return `===>${String(value)}<===(${typeof value})`;
  const indent = '    '.repeat(depth + 1);
  const lines = Object.entries(value).map(([key, entry]: [string, unknown]) => {
    const name = indent + (Array.isArray(value) ? key : `'${key}'`);
    if (typeof entry === 'object') {
      return `${name} ...\n${_dump(entry, depth + 1, [...around, value])}`;
    }
    return `${name} => ${typeof entry === 'number' ? entry : `"${String(entry)}"`}\n`;
  });
  return lines.join('');
}

export function dump(value: unknown, tag: string) {
  for (const text of [`dump-begin ${tag}`, _dump(value), 'dump-end']) Logger.log(text);
}

/** Tells which functions have led here. */
export function printTrace() {
  if (Logger.isDebugLevel()) Logger.log(new Error('trace').stack);
}

/** Reads the game's data file, wherever one asks for it, and answers exactly once. @public */
export async function requestHttp(
  _address: string,
  listener: object,
  onComplete: (text: string) => void,
  onError: () => void,
) {
  const text = await Promise.race([GameFiles.text(DATA), Timers.wait(PATIENCE)]);
  if (typeof text === 'string') onComplete.call(listener, text);
  else onError.call(listener);
}
