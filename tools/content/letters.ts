import { readFileSync } from 'node:fs';
import { globSync } from 'tinyglobby';

/** Wherever something is written that the player may read, which is not so in the tools of developers. */
const TEXTS = [
  'content/tables/*.json',
  'content/ui/!(debug)/*.{xml,json}',
  'content/{cfg,channel}/*.json',
  'src/{,!(devtools)/**/}*.ts',
  'src/devtools/tryout/*.ts',
];

/** Every letter of the game, once: fonts need no others. Unusual names fall back on the phone's own. */
export function lettersInUse(): string {
  const letters = new Set(Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i)));
  for (const file of globSync(TEXTS)) {
    for (const letter of readFileSync(file, 'utf8')) letters.add(letter);
  }
  return [...letters].sort().join('');
}
