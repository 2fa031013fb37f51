import { makePlants } from '../../../content/art/kit/icons/index.ts';
import { SCENES } from '../../../content/art/kit/scenes.ts';
import { plot } from '../../../content/art/kit/scenes/garden.ts';
import { blur, fill, photo, picture, rect, type Picture } from '../../../content/art/kit/svg.ts';
import { inlay } from '../../../content/ui/base/inlay.ts';
import { GameFiles } from '../../engine/GameFiles.ts';
import { pictures } from '../../uikit/pictures.ts';

const [WIDTH, HEIGHT] = [768, 1252];

/** Drawings that stand in for a living scene and for the heroine in it, while one looks at a layout. */
const MOCKS: Record<string, () => Picture> = {
  hub: () => layers(SCENES.hub()),
  night: () => layers({ ...SCENES.hubNight(), far: undefined, near: undefined, front: undefined }),
  sky: () => layers(SCENES.sky()),
  stage: () => layers(SCENES.stage()),
  wardrobe: () => layers(SCENES.wardrobe()),
  lawn: () => layers(SCENES.garden()),
  garden: growing,
  behind,
  girl: () => picture(WIDTH, HEIGHT, () => photo('portraits/whole-petal', 124, 371, 520)),
};

/** Draws the ones that a text names, such as `mock-hub`. From then on they are pictures like all others. */
export async function drawMocks(text: string) {
  const names = new Set(text.match(/mock-\w+/g));
  const missing = [...names].filter((name) => !pictures.has(name));
  await Promise.all(
    missing.map(async (name) => {
      const texture = await GameFiles.image(await addressOf(name, MOCKS[name.slice(5)]()));
      if (texture) pictures.set(name, texture);
    }),
  );
}

function layers(scene: Record<string, Picture | undefined>) {
  const shown = Object.values(scene).filter((layer) => layer !== undefined);
  return picture(WIDTH, HEIGHT, () => shown.map((layer) => inlay(layer, 0, 0)).join(''));
}

/** Home out of focus and in the shade, as dialogs have it behind them. */
function behind() {
  const hub = layers(SCENES.hub());
  const all = rect(0, 0, WIDTH, HEIGHT);
  return picture(
    WIDTH,
    HEIGHT,
    () =>
      blur(8, inlay(hub, 0, 0)) +
      `<g style="mix-blend-mode:multiply">${fill(all, '#ffb4ee')}</g>` +
      fill(all, '#451848', 0.58),
  );
}

/** Something on each plot, for the screens that lie over the garden. */
function growing() {
  const plants = makePlants();
  const kinds = ['rose', 'tulip', 'lavender', 'sunflower-bud', 'sprout', 'hydrangea', 'sown'];
  const [lawn, ready, locked] = [layers(SCENES.garden()), plot('ready'), plot('locked')];
  return picture(WIDTH, HEIGHT, () => {
    const beds = Array.from({ length: 8 }, (_, i) => {
      const [x, y] = [384 + (i % 2 ? 142 : -142), 590 + Math.floor(i / 2) * 132];
      const plant = plants[`plant-${kinds[i]}`];
      const bed = plant ? ready : locked;
      const soil = inlay(bed, x - bed.w * 0.53, y - bed.h * 0.53, 1.06);
      return soil + (plant ? inlay(plant, x - 82, y - 150, 1.1) : '');
    });
    return inlay(lawn, 0, 0) + beds.join('');
  });
}

/** Browsers take their time for such drawings, so this one keeps them from visit to visit. */
async function addressOf(name: string, drawing: Picture) {
  const cache = await caches.open('mocks');
  const key = `/${name}?${drawing.svg.length}`;
  if (!(await cache.match(key))) await cache.put(key, new Response(await paint(drawing)));
  const kept = await cache.match(key);
  return kept ? URL.createObjectURL(await kept.blob()) : '';
}

async function paint({ w: width, h: height, svg }: Picture) {
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(await withPhotos(svg))}`;
  await image.decode();
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas.getContext('2d')?.drawImage(image, 0, 0);
  return new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/webp', 0.9));
}

/** A drawing that is an image cannot ask for files, so they come along in it. */
async function withPhotos(svg: string) {
  const [, file] = /href="(res\/[^"]+)"/.exec(svg) ?? [];
  if (!file) return svg;
  const bytes = new Uint8Array(await (await fetch(file)).arrayBuffer());
  const letters = Array.from(bytes, (byte) => String.fromCharCode(byte)).join('');
  return svg.replaceAll(file, `data:image/webp;base64,${btoa(letters)}`);
}
