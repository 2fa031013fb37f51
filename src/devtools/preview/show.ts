import { Application, Assets, Sprite, type Container, type Texture } from 'pixi.js';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { Letters } from '../../uikit/Letters.ts';
import { Loader } from '../../uikit/Loader.ts';
import { screenSize, STAGE } from '../../uikit/pin.ts';
import { problems } from '../../uikit/problems.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { outlineBound } from './outlines.ts';
import { fillSample } from './sample.ts';

export const SHAPES: Record<string, [width: number, height: number]> = {
  phone: [576, 1024],
  tall: [576, 1252],
  wide: [768, 1024],
};
const FONTS = ['LookPlay', 'LookRead', 'LookNumber'];

const app = new Application();
await app.init({ background: '#ffe3ec', antialias: true, preference: 'webgl', resolution: 2 });
await Promise.all(FONTS.map((font) => document.fonts.load(`20px ${font}`, '花A')));
Letters.start(app.renderer);
document.body.append(app.canvas);

export const readJson = async (file: string) => (await fetch(file)).json();

/** Builds a component anew and fills it with its sample. */
export async function show({ ui = 'base/Gallery', shape = 'phone', bound = '' }) {
  const [width, height] = SHAPES[shape];
  Object.assign(screenSize, { width, height });
  app.renderer.resize(width, height);
  app.canvas.style.height = `min(100vh, ${(100 * height) / width}vw)`;

  problems.length = 0;
  const [{ behind = 'scenery/behind.webp', ...sample }] = await Promise.all([
    readJson(`sample/${ui}.json`),
    UiPackage.load(ui.split('/')[0]),
  ]);
  const node = UiPackage.create(ui.split('.')[0]) ?? new UiNode();
  fillSample(node, sample);
  const isPanel = node.width >= STAGE.width;
  const scenery = isPanel ? await loadScenery(behind) : [];

  for (const old of app.stage.removeChildren()) old.destroy({ children: true });
  app.stage.addChild(...scenery, node);
  for (const child of app.stage.children) child.position.set(width / 2, height / 2);
  // Cells are looked at from nearby.
  if (!isPanel) node.scale.set(Math.min(3, 500 / node.width, 900 / node.height));
  if (bound) app.stage.addChild(outlineBound(node));
}

/** For `npm run shot`: the picture in stage pixels, and what is wrong with the layout. */
export async function takePicture(query: string) {
  // From now on only pictures are drawn: software drawing would keep all processors busy.
  app.stop();
  await show(Object.fromEntries(new URLSearchParams(query)));
  await allLoaded(app.stage);
  app.render();

  const small = Object.assign(document.createElement('canvas'), screenSize);
  const pen = small.getContext('2d');
  if (pen) pen.imageSmoothingQuality = 'high';
  pen?.drawImage(app.canvas, 0, 0, small.width, small.height);
  return { png: small.toDataURL().split(',')[1], problems };
}

/** What the sample wants behind the panel: files, with blanks between them. */
async function loadScenery(files: string) {
  const textures = await Promise.all(files.split(' ').map((file) => Assets.load<Texture>(file)));
  return textures.map((texture) => {
    const layer = new Sprite({ texture, anchor: 0.5 });
    layer.scale.set(Math.max(1, 768 / texture.width));
    return layer;
  });
}

/** Loaders fetch their files on their own; a picture has to wait for them. */
async function allLoaded(node: Container): Promise<void> {
  if (node instanceof Loader && node.src.includes('.')) await Assets.load(node.src);
  await Promise.all(node.children.map(allLoaded));
}
