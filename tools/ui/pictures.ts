/** Draws the pictures of the packages into out/: `npm run pictures`, or `npm run pictures garden` for one. */
import { mkdir, readdir, writeFile } from 'node:fs/promises';
import sharp from 'sharp';
import { makeFigures } from '../../content/art/kit/figure.ts';
import { makePlants } from '../../content/art/kit/icons/index.ts';
import { pack } from '../../content/art/kit/pack.ts';
import type { Part } from '../../content/art/kit/parts.ts';
import { png } from '../../content/art/kit/render.ts';
import { plot, SCENES } from '../../content/art/kit/scenes.ts';
import { drawArt } from './art.ts';

/** What a package's `pictures.ts` exports; `scale` is pixels per stage pixel. */
type Sheets = Record<string, { scale: number; pictures: Record<string, Part> }>;

const only = process.argv.slice(2);
const wanted = (name: string) => !only.length || only.includes(name);

await mkdir('out/sheets', { recursive: true });
await mkdir('out/scenery', { recursive: true });

const sheetsOf: Record<string, string[]> = {};
for (const name of await packagesWithPictures()) {
  const { sheets }: { sheets: Sheets } = await import(`../content/ui/${name}/pictures.ts`);
  sheetsOf[name] = Object.keys(sheets);
  if (!wanted(name)) continue;
  for (const [sheet, { pictures, scale }] of Object.entries(sheets)) {
    const { n, bytes } = await pack(`out/sheets/${sheet}`, pictures, scale);
    console.log(`${name}: ${sheet}.webp, ${n} pictures, ${Math.round(bytes / 1024)} KB`);
  }
}

await writeFile('out/sheets.json', JSON.stringify(sheetsOf));

if (wanted('art')) await drawArt();

if (wanted('scenery')) {
  for (const [scene, layers] of Object.entries(SCENES)) {
    for (const [layer, picture] of Object.entries(layers())) {
      await sharp(await png(picture))
        .webp({ quality: 80 })
        .toFile(`out/scenery/${scene}-${layer}.webp`);
    }
  }
  await drawBehind();
  await drawGarden();
}

async function packagesWithPictures() {
  const files = await readdir('content/ui', { recursive: true });
  return files.filter((file) => file.endsWith('/pictures.ts')).map((file) => file.split('/')[0]);
}

/** What stands in for a living screen while one looks at a layout: the hub sharp and out of focus, and the girl. */
async function drawBehind() {
  const layers = ['clouds', 'far', 'near', 'front'].map((layer) => `out/scenery/hub-${layer}.webp`);
  const hub = sharp('out/scenery/hub-back.webp').composite(layers.map((input) => ({ input })));
  const whole = await hub.png().toBuffer();
  await sharp(whole).webp({ quality: 80 }).toFile('out/scenery/hub.webp');

  const shade = (color: string, alpha: number) =>
    Buffer.from(
      `<svg width="384" height="626"><rect width="384" height="626" fill="${color}" fill-opacity="${alpha}"/></svg>`,
    );
  const blurred = await sharp(whole).resize(384, 626).blur(4).toBuffer();
  await sharp(blurred)
    .composite([
      { input: shade('#ffb4ee', 1), blend: 'multiply' },
      { input: shade('#451848', 0.58) },
    ])
    .webp({ quality: 90 })
    .toFile('out/scenery/behind.webp');

  const girl = await sharp(await png(makeFigures()['figure-1'], 0.8)).toBuffer();
  await sharp({ create: { width: 768, height: 1252, channels: 4, background: '#00000000' } })
    .composite([{ input: girl, left: 240, top: 386 }])
    .webp()
    .toFile('out/scenery/girl.webp');
}

/** The garden with something on each plot, for the screens that lie over it. */
async function drawGarden() {
  const plants = makePlants();
  const growing = ['rose', 'tulip', 'lavender', 'sunflower-bud', 'sprout', 'hydrangea', 'sown'];
  const things = growing.map((name) => plants[`plant-${name}`]);
  const layers = ['clouds', 'near'].map((layer) => ({ input: `out/scenery/garden-${layer}.webp` }));
  const placed = Array.from({ length: 8 }, async (_, i) => {
    const [x, y] = [384 + (i % 2 ? 142 : -142), 590 + Math.floor(i / 2) * 132];
    const bed = await png(plot(things[i] ? 'ready' : 'locked'), 1.06);
    const { width = 0, height = 0 } = await sharp(bed).metadata();
    const under = { input: bed, left: Math.round(x - width / 2), top: Math.round(y - height / 2) };
    if (!things[i]) return [under];
    return [under, { input: await png(things[i], 1.1), left: x - 82, top: y - 150 }];
  });
  await sharp('out/scenery/garden-back.webp')
    .composite([...layers, ...(await Promise.all(placed)).flat()])
    .webp({ quality: 80 })
    .toFile('out/scenery/garden.webp');
}
