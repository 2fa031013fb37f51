/** Contact sheets: every picture of the kit with the name to call it by. */
import { mkdir } from 'node:fs/promises';
import sharp from 'sharp';
import { makeFigures } from '../../content/art/kit/figure.ts';
import { makeIcons, makePlants } from '../../content/art/kit/icons/index.ts';
import { makeParts } from '../../content/art/kit/parts.ts';
import { png } from '../../content/art/kit/render.ts';
import { plot, SCENES } from '../../content/art/kit/scenes.ts';
import { fill, linear, picture, rect, type Picture } from '../../content/art/kit/svg.ts';
import { DAY, NIGHT, PLUM, QUALITY, TONE } from '../../content/art/kit/tokens.ts';

const out = new URL('./pictures/', import.meta.url).pathname;
await mkdir(out, { recursive: true });

interface Cell {
  pic: Picture;
  name: string;
  x: number;
  y: number;
  w: number;
  h: number;
}
const label = (words: string, x: number, y: number, size: number, color = DAY.ink) =>
  `<text x="${x}" y="${y}" font-family="Noto Sans SC" font-weight="600" font-size="${size}" text-anchor="middle" fill="${color}">${words}</text>`;

async function sheet(
  file: string,
  w: number,
  h: number,
  cells: Cell[],
  extra: () => string = () => '',
) {
  const ground = await png(
    picture(
      w,
      h,
      () =>
        fill(rect(0, 0, w, h), linear(['#fff8f4', '#ffeef2'])) +
        extra() +
        [...new Set(cells.map((c) => label(c.name, c.x + c.w / 2, c.y + c.h + 12, 11)))].join(''),
    ),
  );
  const drawn = await Promise.all(
    cells.map(async ({ pic, x, y, w, h }) => {
      const k = Math.min(w / pic.w, h / pic.h, 1),
        input = await png(pic, k),
        size = await sharp(input).metadata();
      return {
        input,
        left: Math.round(x + (w - size.width!) / 2),
        top: Math.round(y + (h - size.height!) / 2),
      };
    }),
  );
  await sharp(ground)
    .composite(drawn)
    .png({ palette: true, quality: 92, effort: 8 })
    .toFile(`${out}sheet-${file}.png`);
}

/** Pictures in a grid of equal cells. */
async function grid(
  file: string,
  pics: Record<string, Picture>,
  cols: number,
  size: number,
  ground?: string,
) {
  const names = Object.keys(pics),
    step = size + 24;
  await sheet(
    file,
    cols * (size + 12) + 12,
    Math.ceil(names.length / cols) * step + 14,
    names.map((name, i) => ({
      pic: pics[name],
      name: name.replace(/^(icon|sign|flower|seed)-/, ''),
      x: 12 + (i % cols) * (size + 12),
      y: 10 + Math.floor(i / cols) * step,
      w: size,
      h: size,
    })),
    () =>
      ground
        ? names
            .map((_, i) =>
              fill(
                rect(
                  8 + (i % cols) * (size + 12),
                  6 + Math.floor(i / cols) * step,
                  size + 8,
                  size + 8,
                  18,
                ),
                ground,
              ),
            )
            .join('')
        : '',
  );
}

/** Pictures at their own size, set in lines like words. */
async function lines(file: string, pics: Record<string, Picture>, width: number) {
  const cells: Cell[] = [];
  let x = 12,
    y = 12,
    tall = 0;
  for (const [name, pic] of Object.entries(pics)) {
    const w = Math.max(pic.w, name.length * 6.4);
    if (x + w > width - 12) {
      x = 12;
      y += tall + 22;
      tall = 0;
    }
    cells.push({ pic, name, x, y, w, h: pic.h });
    x += w + 12;
    tall = Math.max(tall, pic.h);
  }
  await sheet(file, width, y + tall + 24, cells);
}

const icons = makeIcons(),
  of = (test: RegExp) =>
    Object.fromEntries(Object.entries(icons).filter(([name]) => test.test(name)));
await grid('icons', of(/^(icon|face)-/), 12, 88);
await grid('signs', of(/^sign-/), 13, 64, '#ff86a8');
await grid(
  'garden',
  {
    ...of(/^(flower|seed)-/),
    ...makePlants(),
    'plot-ready': plot('ready'),
    'plot-dry': plot('dry'),
    'plot-locked': plot('locked'),
  },
  11,
  96,
);
await lines(
  'parts',
  Object.fromEntries(
    Object.entries(makeParts())
      .filter(([n]) => !/^(nav|rays)/.test(n))
      .sort(([, a], [, b]) => a.h - b.h),
  ),
  1240,
);
await grid('figures', makeFigures(), 3, 300);

const scenes = Object.entries(SCENES).filter(([n]) => n !== 'sky'),
  W = 192,
  H = 313;
await sheet(
  'scenes',
  scenes.length * (W + 10) + 10,
  H + 34,
  scenes.flatMap(([name, layers], i) =>
    Object.values(layers()).map((pic) => ({ pic, name, x: 10 + i * (W + 10), y: 10, w: W, h: H })),
  ),
);

const swatches: [string, string[]][] = [
  ['tone', Object.values(TONE).flatMap((t) => [t.base, t.edge])],
  ['day', Object.values(DAY).flat()],
  ['night', Object.values(NIGHT).flat()],
  ['quality', [...QUALITY, PLUM]],
];
await sheet('palette', 1000, swatches.length * 84 + 16, [], () =>
  swatches
    .map(
      ([name, colors], row) =>
        label(name, 40, row * 84 + 50, 17) +
        colors
          .map(
            (c, i) =>
              fill(rect(90 + i * 68, 12 + row * 84, 60, 54, 16), c) +
              label(c, 120 + i * 68, 80 + row * 84, 11),
          )
          .join(''),
    )
    .join(''),
);
