import { mkdir, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import sharp from 'sharp';
import { png } from '../../content/art/kit/render.ts';
import { art, bouquetPlaces } from '../../content/art/index.ts';

/** Draws what is no part of a sheet into out/res/, where the game finds it under the same path. */
export async function drawArt() {
  let bytes = 0;
  for (const [path, picture] of Object.entries(art)) {
    const file = `out/res/${path}`;
    await mkdir(dirname(file), { recursive: true });
    const image = sharp(await png(picture));
    const data = path.endsWith('.jpg')
      ? await image.flatten().jpeg({ quality: 82 }).toBuffer()
      : await image.png({ palette: true, quality: 92, effort: 8 }).toBuffer();
    await writeFile(file, data);
    bytes += data.length;
  }
  await mkdir('out/res/cfg', { recursive: true });
  await writeFile('out/res/cfg/fpart_pos.json', JSON.stringify(bouquetPlaces));
  console.log(`art: ${Object.keys(art).length} pictures, ${Math.round(bytes / 1024)} KB`);
}
