/** Draws the pictures of a figure and packs them into one atlas. */
import { renderAsync } from '@resvg/resvg-js';
// The package's main entry is not a module Node can read; its .mjs is.
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import sharp from 'sharp';
import { moved, picture } from '../../../content/art/kit/svg.ts';
import type { Frame } from '../../../src/engine/figures/format.ts';

/** No picture reaches further from its joint than this. */
const ROOM = 380;
const MARGIN = 2;
/** Units in a pixel of a draft. */
const DRAFT = 4;
/** Looking for fonts takes longer than drawing. */
const NO_FONTS = { font: { loadSystemFonts: false } };

interface Drawing {
  width: number;
  height: number;
  left: number;
  top: number;
  png: Buffer;
}

export async function pack(draw: () => Record<string, string>, scale: number) {
  let pictures: Record<string, string> = {};
  // They share their gradients, which live in the picture that surrounds the drawing.
  const sheet = picture(ROOM * 2, ROOM * 2, () => {
    pictures = draw();
    return '';
  });
  const drawings = new Map<string, { names: string[]; drawn: Promise<Drawing> }>();
  for (const [name, body] of Object.entries(pictures)) {
    const same = drawings.get(body);
    if (same) same.names.push(name);
    else {
      const svg = sheet.svg.replace('</svg>', `${moved(ROOM, ROOM, body)}</svg>`);
      drawings.set(body, { names: [name], drawn: render(svg, scale) });
    }
  }

  const packer = new MaxRectsPacker(2048, 2048, MARGIN, {
    smart: true,
    pot: false,
    square: false,
  });
  for (const { names, drawn } of drawings.values()) {
    const { width, height, ...data } = await drawn;
    packer.add(width, height, { names, ...data });
  }
  const [{ width, height, rects }] = packer.bins;
  const frames: Record<string, Frame> = {};
  for (const { x, y, width: w, height: h, data } of rects) {
    const edges = [data.left, data.top, data.left + w / scale, data.top + h / scale];
    const [left, top, right, bottom] = edges.map((edge) => Math.round(edge * 10) / 10);
    for (const name of data.names) {
      frames[name] = { cut: [x, y, w, h], edges: [left, top, right, bottom] };
    }
  }
  const image = await sharp({ create: { width, height, channels: 4, background: '#00000000' } })
    .composite(rects.map(({ x, y, data }) => ({ input: data.png, left: x, top: y })))
    .webp({ quality: 82, alphaQuality: 76, smartSubsample: true, effort: 4 })
    .toBuffer();
  return { frames, image };
}

async function render(svg: string, scale: number): Promise<Drawing> {
  // A small draft shows how far it reaches, so that no large empty picture has to be searched.
  const { pixels, width } = await renderAsync(svg, { ...NO_FONTS, fitTo: zoom(1 / DRAFT) });
  const [x0, y0, x1, y1] = reachOf(pixels, width).map((edge) => edge * DRAFT);
  const size = `width="${x1 - x0}" height="${y1 - y0}" viewBox="${x0} ${y0} ${x1 - x0} ${y1 - y0}"`;
  const near = svg.replace(/width="\d+" height="\d+" viewBox="[^"]+"/, size);
  const png = (await renderAsync(near, { ...NO_FONTS, fitTo: zoom(scale) })).asPng();
  const { data, info } = await sharp(png)
    .trim({ background: '#00000000', threshold: 1 })
    .png()
    .toBuffer({ resolveWithObject: true });
  return {
    width: info.width,
    height: info.height,
    left: x0 - (info.trimOffsetLeft ?? 0) / scale - ROOM,
    top: y0 - (info.trimOffsetTop ?? 0) / scale - ROOM,
    png: data,
  };
}

const zoom = (value: number) => ({ mode: 'zoom', value }) as const;

/** The box around all that is drawn, with a little room. */
function reachOf(
  pixels: Uint8Array,
  width: number,
): [x0: number, y0: number, x1: number, y1: number] {
  const last = width - 1;
  let [x0, y0, x1, y1] = [last, last, 0, 0];
  for (let i = 3; i < pixels.length; i += 4) {
    if (!pixels[i]) continue;
    const [x, y] = [(i >> 2) % width, Math.floor((i >> 2) / width)];
    [x0, y0, x1, y1] = [Math.min(x0, x), Math.min(y0, y), Math.max(x1, x), Math.max(y1, y)];
  }
  return [
    Math.max(0, x0 - 1),
    Math.max(0, y0 - 1),
    Math.min(width, x1 + 2),
    Math.min(width, y1 + 2),
  ];
}
