import { readFacts } from './facts.ts';
import { springsOf } from './springs.ts';
import { STAR_FIGURES } from './starFigures.ts';
import { toonFile } from './toon.ts';

/** The game's files of settings, all of which follow from the content. */
export const settings: Record<string, () => string> = {
  '3dConfig.txt': () => toonFile(readFacts().models),
  'dynamicBone.json': () => JSON.stringify(springsOf(readFacts().models)),
  'mergeEngineConfig.json': () => JSON.stringify(starLayouts()),
  // The game waits for these, but needs nothing of them.
  'shaderCompile.json': () => '{}',
  'coloring_pos.json': () => '{}',
};

/** Stars in drawing order, by the names that the rows of the lessons use. */
function starLayouts() {
  return Object.fromEntries(
    Object.values(STAR_FIGURES).map((points, i) => {
      const stars = points.split(' ').map((point, k) => {
        const [x, y] = point.split(',').map(Number);
        return [`CC_start${k + 1}`, { x, y, child: {} }];
      });
      return [`linkStartConfig${i + 1}`, { child: Object.fromEntries(stars) }];
    }),
  );
}
