import { Loop } from '../../engine/Loop.ts';
import '../../engine/bringThreeTools.ts';
import { Stage, STAGE } from '../../engine/Stage.ts';
import { allThere } from '../../uikit/allThere.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { loadFonts } from '../../uikit/loadFonts.ts';
import { Picture } from '../../uikit/Picture.ts';
import { problems } from '../../uikit/problems.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { drawMocks } from './mocks.ts';
import { outlineBound } from './outlines.ts';
import { fillSample, type Sample } from './sample.ts';

export const SHAPES: Record<string, [width: number, height: number]> = {
  phone: [576, 1024],
  tall: [576, 1280],
  slim: [576, 1408],
  wide: [768, 1024],
};
/** By the names of their components; a moment of a screen has its own, such as `main/PanelMain.play`. */
export const SAMPLES = import.meta.glob<Sample>('/content/ui/**/*.sample.json', {
  import: 'default',
});
const RESOLUTION = 2;

await loadFonts();
await Stage.start(RESOLUTION);
Stage.pixi.background.color = '#ffe3ec';
Loop.start();

/** Builds a component anew and fills it with its sample. */
export async function show({ ui = 'base/Gallery', shape = 'phone', bound = '' }) {
  setShape(SHAPES[shape]);
  problems.length = 0;
  const [{ behind = 'mock-behind', ...sample } = {}] = await Promise.all([
    SAMPLES[`/content/ui/${ui}.sample.json`]?.(),
    UiPackage.load(ui.split('/')[0]),
    // Home comes first in the game, so its pictures are known everywhere.
    UiPackage.load('main'),
  ]);
  await drawMocks(JSON.stringify([behind, sample]));
  const node = UiPackage.create(ui.split('.')[0]) ?? new UiNode();
  fillSample(node, sample);
  const isPanel = node.width >= STAGE.width;
  const scenery = isPanel ? String(behind).split(' ').map(makeScenery) : [];
  await allThere(node);

  for (const old of Stage.root.removeChildren()) old.destroy({ children: true });
  Stage.root.addChild(...scenery, node);
  for (const child of Stage.root.children) child.position.set(Stage.width / 2, Stage.height / 2);
  // Cells are looked at from nearby.
  if (!isPanel) node.scale.set(Math.min(3, 500 / node.width, 900 / node.height));
  if (bound) Stage.root.addChild(outlineBound(node));
}

/** For `npm run shot`: the picture in stage pixels, and what is wrong with the layout. */
export async function takePicture(query: string) {
  // From now on only pictures are drawn: software drawing would keep all processors busy.
  Loop.stop();
  await show(Object.fromEntries(new URLSearchParams(query)));
  Loop.step();

  const { width, height } = Stage;
  const small = Object.assign(document.createElement('canvas'), { width, height });
  const pen = small.getContext('2d');
  if (pen) pen.imageSmoothingQuality = 'high';
  pen?.drawImage(Stage.canvas, 0, 0, width, height);
  return { png: small.toDataURL().split(',')[1], problems };
}

/** The game chooses its shape once, by the phone; here one looks at them all. */
function setShape([width, height]: [number, number]) {
  Object.assign(Stage, { width, height, frame: { width, height } });
  Stage.three?.setSize(width, height, false);
  Stage.pixi.resize(width, height, RESOLUTION);
  dispatchEvent(new Event('resize'));
}

function makeScenery(src: string) {
  return Object.assign(new Picture(), { src, pin: 'cover' });
}
