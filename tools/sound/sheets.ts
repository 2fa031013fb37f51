/** Pictures for people who want to see what they hear: scores into music.png, spectra into effects.png. */
import { mkdirSync } from 'node:fs';
import sharp, { type OverlayOptions } from 'sharp';
import { effects } from '../../content/sounds/effects/index.ts';
import { music } from '../../content/sounds/music/index.ts';
import { Sketch } from '../../content/sounds/synth/Sketch.ts';
import { RATE, type Wave } from '../../content/sounds/synth/wave.ts';
import { roll } from '../viewers/sound/roll.ts';

const pictures = new URL('../pictures/', import.meta.url).pathname;
mkdirSync(pictures, { recursive: true });

const SCORE = { width: 860, height: 300 };
const SPECTRUM = { width: 130, height: 90 };
const GAP = 10;
const TITLE = 20;

interface Cell {
  title: string;
  input: Buffer;
}

const scores = Object.entries(music).map(([id, [, piece]]): Cell => {
  return {
    title: `${id} ${piece.title}`,
    input: Buffer.from(roll(piece, SCORE.width, SCORE.height)),
  };
});
// Functions can be called before their declaration, but constants can't be read before it: GAP,
// TITLE and the two sizes must stay above these calls.
await sheet('music', 2, SCORE, scores);

const spectra: Cell[] = [];
for (const [title, { heard, make }] of Object.entries(effects))
  spectra.push({ title, input: await spectrum(make(new Sketch()).finish(heard)) });
await sheet('effects', 10, SPECTRUM, spectra);

async function sheet(
  name: string,
  columns: number,
  { width, height }: typeof SCORE,
  cells: Cell[],
) {
  const layers = cells.flatMap(({ title, input }, i): OverlayOptions[] => {
    // Cells fill row by row. With two columns of 860 by 300, cell 3 lies at left 10 + 1 * 870 =
    // 880 and top 10 + 1 * 330 = 340.
    const left = GAP + (i % columns) * (width + GAP);
    const top = GAP + Math.floor(i / columns) * (height + TITLE + GAP);
    return [
      { input: label(title, width), left, top },
      { input, left, top: top + TITLE },
    ];
  });
  const rows = Math.ceil(cells.length / columns);
  const size = {
    width: GAP + columns * (width + GAP),
    height: GAP + rows * (height + TITLE + GAP),
  };
  const paper = sharp({ create: { ...size, channels: 3, background: '#ffeef3' } });
  await paper.composite(layers).png({ palette: true }).toFile(`${pictures}${name}.png`);
}

function label(text: string, width: number): Buffer {
  const font = 'font-size="13" font-family="sans-serif" fill="#7a4d6c"';
  return Buffer.from(
    `<svg width="${width}" height="${TITLE}"><text x="4" y="15" ${font}>${text}</text></svg>`,
  );
}

/** Time to the right (2.5 s), 80 Hz to 14 kHz upwards, 60 dB from pale to dark. */
function spectrum(wave: Wave): Promise<Buffer> {
  const { width, height } = SPECTRUM;
  const levels: number[] = [];
  // Row by row from the top, the order in which sharp reads raw pixels. Pitch falls by equal
  // ratios: row 0 is 14000 Hz, row 45 about 1058 Hz.
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++)
      levels.push(strength(wave, (x / width) * 2.5 * RATE, 80 * (14000 / 80) ** (1 - y / height)));

  const top = levels.reduce((a, b) => Math.max(a, b));
  const pixels = levels.flatMap((level) => {
    // Measured against the loudest spot of the same picture, so two pictures do not compare in
    // loudness. A tenth of it is -20 dB and gives 0.67. The tiny addend keeps the logarithm finite
    // where a level is 0.
    const dark = Math.max(0, 1 + (20 * Math.log10(level / top + 1e-9)) / 60);
    return [255 - 130 * dark, 250 - 215 * dark, 246 - 130 * dark];
  });
  return sharp(Uint8Array.from(pixels), { raw: { width, height, channels: 3 } })
    .png()
    .toBuffer();
}

/** How much of one frequency there is around a moment. */
function strength(wave: Wave, at: number, hz: number): number {
  // Fourteen periods to each side, but at most 0.06 s, which caps tones below about 233 Hz. Higher
  // tones get finer timing.
  const reach = Math.min(0.06, 14 / hz) * RATE;
  let re = 0;
  let im = 0;
  // Clipped to the wave: a moment further past its end than the reach sums nothing and gives 0.
  for (let i = Math.max(0, Math.ceil(at - reach)); i < Math.min(wave.length, at + reach); i++) {
    const window = 1 + Math.cos((Math.PI * (i - at)) / reach);
    const angle = (2 * Math.PI * hz * i) / RATE;
    re += wave[i] * window * Math.cos(angle);
    im += wave[i] * window * Math.sin(angle);
  }
  // Without the division a longer reach would look louder. A steady tone of amplitude 0.5 gives
  // about 0.5 at its own pitch.
  return Math.hypot(re, im) / reach;
}
