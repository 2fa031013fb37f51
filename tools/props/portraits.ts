/**
 * Photographs the wardrobe of the doll kit: `part-…` icons as sheets, and the layers of the flat doll in the
 * guessing game. npm run portraits [part of a name ...]
 */
import { mkdirSync, readFileSync, readdirSync, writeFileSync } from 'node:fs';
import sharp from 'sharp';
import { modelOf } from '../../src/render/models.ts';
import type { api as Api } from '../viewers/props/portrait.ts';
import { withBrowser } from './browser.ts';
import { FLAT_DOLL } from './flatDoll.ts';

/**
 * Lives in the page that is opened below; the functions given to page.evaluate() use it there.
 */
declare const api: typeof Api;

const here = (path: string) => new URL(path, import.meta.url).pathname;
const out = here('../out/');
/**
 * Side of an icon on the sheets, in pixels. Icons are photographed at twice this size and scaled
 * down afterwards.
 */
const SIZE = 112;
/** Pixels to the metre on the flat doll, whose middle is 0.75 metres high. */
const SCALE = 400;

const parts: { icon: string }[] = JSON.parse(
  readFileSync(here('../../world/rows/part_db.json'), 'utf8'),
);
/**
 * The doll's models have to be built before this runs: a missing folder throws here, and a part
 * whose .glb is not in it is left out of the wardrobe.
 */
const made = new Set(readdirSync(here('../../doll/out/')));
/**
 * Several rows may name the same icon; the Set keeps one of each. The prefix `part-` is cut off
 * here and put back when the sheet is written.
 */
const wardrobe = [...new Set(parts.map(({ icon }) => icon.replace('part-', '')))].filter((id) =>
  made.has(`${modelOf(id).file}.glb`),
);
const only = process.argv.slice(2);
const wanted = (id: string) => !only.length || only.some((part) => id.includes(part));
/**
 * The slot is what stands before the first underscore: `hair_03` belongs to `hair`.
 */
const slotOf = (id: string) => id.split('_')[0];
/**
 * The page returns pictures as data URLs, whose base64 content begins after the first comma.
 */
const decode = (url: string) => Buffer.from(url.slice(url.indexOf(',') + 1), 'base64');

/**
 * Filled while the browser is open and read by review(), which therefore has to come after it.
 */
const small: Buffer[] = [];

await withBrowser(async (open) => {
  const page = await open('portrait.html', 800, 900);
  // Names pick slots here, not single icons. Once one icon of a slot is wanted, the inner loop
  // photographs the whole slot, because the sheet is overwritten as a whole.
  for (const slot of new Set(wardrobe.filter(wanted).map(slotOf))) {
    const icons: Record<string, Buffer> = {};
    for (const id of wardrobe.filter((id) => slotOf(id) === slot)) {
      icons[id] = decode(
        await page.evaluate(([id, size]) => api.icon(id, size), [id, SIZE * 2] as const),
      );
      small.push(await sharp(icons[id]).resize(56).png().toBuffer());
    }
    await writeSheet(slot, icons);
  }
  // The layers are taken in one go, when no names are given or when one of them is part of the
  // word `flat`.
  if (wanted('flat')) {
    const places: Record<string, { x: number; y: number }> = {};
    for (const folder of ['2d', 'cfg']) mkdirSync(`${out}res/${folder}`, { recursive: true });
    for (const [name, layer] of Object.entries(FLAT_DOLL)) {
      const picture = await page.evaluate(([layer, scale]) => api.layer(layer, scale), [
        layer,
        SCALE,
      ] as const);
      places[name] = await writeLayer(name, decode(picture));
    }
    // Holds the place of every layer by its name, to go with the trimmed pictures in res/2d.
    writeFileSync(`${out}res/cfg/2dpart.json`, JSON.stringify(places));
    console.log(`${Object.keys(places).length} layers of the flat doll`);
  }
});

// After a run with names `small` would hold a part of the wardrobe, and the picture would lose the
// rest.
if (!only.length) await review();

/** All icons in a small picture for reviews. */
async function review() {
  // Icons of 56 pixels at steps of 58 leave a gap of 2. The one with index 23 goes to the second
  // column of the second row, at 58, 58.
  const [step, columns] = [58, 22];
  const places = small.map((input, i) => ({
    input,
    left: (i % columns) * step,
    top: Math.floor(i / columns) * step,
  }));
  const [width, height] = [columns * step, Math.ceil(small.length / columns) * step];
  await sharp({ create: { width, height, channels: 3, background: '#fdf0f2' } })
    .composite(places)
    .jpeg({ quality: 76 })
    .toFile(here('../pictures/wardrobe.jpg'));
}

/** Side by side on one sheet, in the form of the layout kit's. */
async function writeSheet(slot: string, icons: Record<string, Buffer>) {
  mkdirSync(`${out}sheets`, { recursive: true });
  // Nearly square: 10 icons take 4 columns and 3 rows, which at steps of 114 makes a sheet of 456
  // by 342 pixels.
  const columns = Math.ceil(Math.sqrt(Object.keys(icons).length));
  const step = SIZE + 2;
  const cells = await Promise.all(
    Object.entries(icons).map(async ([id, picture], i) => ({
      id,
      input: await sharp(picture).resize(SIZE, SIZE).png().toBuffer(),
      left: (i % columns) * step,
      top: Math.floor(i / columns) * step,
    })),
  );
  const size = { w: columns * step, h: Math.ceil(cells.length / columns) * step };
  const file = `wardrobe-${slot}`;
  await sharp({ create: { width: size.w, height: size.h, channels: 4, background: '#00000000' } })
    .composite(cells)
    .webp({ quality: 84, alphaQuality: 78, effort: 6 })
    .toFile(`${out}sheets/${file}.webp`);
  // The frames repeat the positions used for composing, so picture and JSON agree. The icons are
  // not trimmed, hence a source size equal to the frame.
  const frames = cells.map(({ id, left: x, top: y }) => [
    `part-${id}`,
    {
      frame: { x, y, w: SIZE, h: SIZE },
      sourceSize: { w: SIZE, h: SIZE },
      spriteSourceSize: { x: 0, y: 0, w: SIZE, h: SIZE },
    },
  ]);
  const meta = { image: `${file}.webp`, scale: '1', size };
  writeFileSync(
    `${out}sheets/${file}.json`,
    JSON.stringify({ frames: Object.fromEntries(frames), meta }),
  );
  console.log(`${file}: ${cells.length} icons`);
}

/** Cuts off what is empty. Gives the middle of the lower edge, seen from the middle of the doll. */
async function writeLayer(name: string, picture: Buffer) {
  // The size before trimming is needed below, since the middle of the doll is measured on the
  // untrimmed picture.
  const { width = 0, height = 0 } = await sharp(picture).metadata();
  const { data, info } = await sharp(picture)
    .trim()
    .png({ palette: true })
    .toBuffer({ resolveWithObject: true });
  writeFileSync(`${out}res/2d/${name}.png`, data);
  // sharp reports the trimmed margins as negative numbers; turned round, they are the distance
  // from the old edges.
  const left = -(info.trimOffsetLeft ?? 0);
  const top = -(info.trimOffsetTop ?? 0);
  // Counted from the top: the middle lies 0.87 × 400 = 348 pixels above the lower edge, so at 452
  // in a picture 800 high.
  const middle = height - (0.75 + 0.12) * SCALE;
  // y grows downwards. In a picture of 600 by 800, a layer 100 wide and 200 high, found at 200,
  // 300, gets x = 200 + 50 - 300 = -50 and y = 300 + 200 - 452 = 48.
  return {
    x: Math.round(left + info.width / 2 - width / 2),
    y: Math.round(top + info.height - middle),
  };
}
