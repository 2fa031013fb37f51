import policies from '../../../content/channel/policies.json' with { type: 'json' };
import { coloringPieces } from './coloring.ts';
import { STAR_FIGURES } from './starFigures.ts';
import { packLooks } from './toon.ts';
import { readTuned } from './tuned.ts';

/** The game's files of settings, all of which follow from the content. */
export const settings: Record<string, () => string> = {
  '3dConfig.txt': () => packLooks(readTuned('looks')),
  'dynamicBone.json': () => JSON.stringify(readTuned('springs')),
  'mergeEngineConfig.json': () => JSON.stringify(starLayouts()),
  'shaderCompile.json': () => JSON.stringify(readTuned('shaders')),
  // Only the editors ask for it.
  'editorConfig.json': () => JSON.stringify(readTuned('views')),
  'coloring_pos.json': () => JSON.stringify(coloringPieces()),
  ...Object.fromEntries(
    Object.entries(policies).map(([name, policyText]) => [
      `${name}.json`,
      () => JSON.stringify({ policyText }),
    ]),
  ),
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
