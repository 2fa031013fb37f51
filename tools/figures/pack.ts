/** Draws the pictures of a figure and packs them into one atlas. */
import { renderAsync } from '@resvg/resvg-js';
// The package's main entry is not a module Node can read; its .mjs is.
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import sharp from 'sharp';
import { moved, picture } from '../../content/art/kit/svg.ts';
import type { Frame } from '../../src/engine/figures/format.ts';

/** No picture reaches further from its joint than this. */
const ROOM = 380;
/**
 * Pixels the packer keeps free between neighbours in the atlas.
 */
const MARGIN = 2;

interface Drawing {
  width: number;
  height: number;
  left: number;
  top: number;
  png: Buffer;
}

export async function pack(draw: () => Record<string, string>, scale: number) {
  // Filled from within the callback below: draw() has to run while picture() is at work, and the
  // empty string it returns leaves the sheet without a drawing of its own.
  let pictures: Record<string, string> = {};
  // They share their gradients, which live in the picture that surrounds the drawing.
  const sheet = picture(ROOM * 2, ROOM * 2, () => {
    pictures = draw();
    return '';
  });
  // Keyed by the SVG body, so pictures with the same body are rendered once and share one place in
  // the atlas under several names.
  const drawings = new Map<string, { names: string[]; drawn: Promise<Drawing> }>();
  for (const [name, body] of Object.entries(pictures)) {
    const same = drawings.get(body);
    if (same) same.names.push(name);
    else {
      // Moving the body by ROOM puts its joint in the middle of the sheet, so parts with negative
      // coordinates are not cut off.
      const svg = sheet.svg.replace('</svg>', `${moved(ROOM, ROOM, body)}</svg>`);
      // The promise is stored without waiting, so the renderings overlap; the loop that fills the
      // packer awaits them one by one.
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
    // `cut` is in atlas pixels, `edges` in the units of the drawing, measured from the joint. With
    // a left edge of -20, a width of 60 pixels and a scale of 1.5, the right edge is -20 + 40 =
    // 20.
    const edges = [data.left, data.top, data.left + w / scale, data.top + h / scale];
    const [left, top, right, bottom] = edges.map((edge) => Math.round(edge * 10) / 10);
    for (const name of data.names) {
      frames[name] = { cut: [x, y, w, h], edges: [left, top, right, bottom] };
    }
  }
  const image = await sharp({ create: { width, height, channels: 4, background: '#00000000' } })
    .composite(rects.map(({ x, y, data }) => ({ input: data.png, left: x, top: y })))
    .webp({ quality: 82, alphaQuality: 76, smartSubsample: true, effort: 6 })
    .toBuffer();
  return { frames, image };
}

async function render(svg: string, scale: number): Promise<Drawing> {
  const png = (await renderAsync(svg, { fitTo: { mode: 'zoom', value: scale } })).asPng();
  const { data, info } = await sharp(png)
    .trim({ background: '#00000000', threshold: 1 })
    .png()
    .toBuffer({ resolveWithObject: true });
  // sharp gives the trimmed margin as a negative number of pixels. At scale 1.5 an offset of -540
  // means 360 units were cut away, so the edge lies at 360 - 380 = -20 from the joint. With no
  // offset it is the sheet's own edge, -380.
  const offset = (trimmed = 0) => -trimmed / scale - ROOM;
  return {
    width: info.width,
    height: info.height,
    left: offset(info.trimOffsetLeft),
    top: offset(info.trimOffsetTop),
    png: data,
  };
}
