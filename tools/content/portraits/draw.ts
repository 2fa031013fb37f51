import sharp from 'sharp';
import type { Piece } from '../../../content/models/doll/base/glb.ts';
import { add, mul, unit, type V3 } from '../../../content/models/doll/base/math.ts';
import { WHITE, type Vert } from '../../../content/models/doll/base/mesh.ts';
import type { Camera } from './cameras.ts';
import type { Corner, Picture, Shade } from './Picture.ts';
import { ink, paint } from './toon.ts';

/** Of the line around things, in pixels. */
const LINE = 2.2;

const PLAIN = [1, 1, 1, 1];

/** A piece, and its points as they are now. */
export interface Posed {
  piece: Piece;
  verts: Vert[];
}

interface Manner {
  /** Dyes what is white. */
  tint?: V3;
  /** These only hide others. */
  hidden?: boolean;
  /** Of the line around things, in pixels. */
  line?: number;
}

/** Draws pieces as the game paints them. */
export async function draw(
  picture: Picture,
  camera: Camera,
  pieces: Posed[],
  { tint = WHITE, hidden = false, line = LINE }: Manner = {},
) {
  // What one can see through comes last.
  for (const isClear of [false, true]) {
    for (const posed of pieces) {
      if (!!posed.piece.blended === isClear)
        await drawPiece(picture, camera, posed, { tint, hidden, line });
    }
  }
}

async function drawPiece(
  picture: Picture,
  camera: Camera,
  { piece, verts }: Posed,
  { tint, hidden, line: width }: Required<Manner>,
) {
  const { surface, mesh, blended, cutout, doubleSided, outline = 1 } = piece;
  const texture = piece.texture && (await readTexture(piece.texture));
  const colorAt = (values: number[]): [color: V3, alpha: number] => {
    const [, , , , r, g, b, u, v] = values;
    const texel = texture ? texture(u, v) : PLAIN;
    return [[r * texel[0] * tint[0], g * texel[1] * tint[1], b * texel[2] * tint[2]], texel[3]];
  };
  const surfaceShade: Shade = (values) => {
    const [color, alpha] = colorAt(values);
    if (alpha < (cutout ? 0.5 : 0.02)) return undefined;
    if (hidden) return 'hides';
    const [x, y, z, open] = values;
    const n = unit([x, y, z]);
    const facing: V3 = n[2] < 0 && doubleSided ? mul(n, -1) : n;
    return [paint(surface, color, blended ? 1 : open, facing), blended ? alpha * open : 1];
  };
  const line: Shade = (values) => {
    const [color, alpha] = colorAt(values);
    if (alpha < 0.5) return undefined;
    return hidden ? 'hides' : [ink(color), 1];
  };

  const corners = verts.map(({ p, n, color, light, uv }) => {
    const values = [...camera.turn(n), light, ...color, ...uv];
    return { ...camera.place(p), values };
  });
  const hull = verts.map(({ p, n, line }, i) => {
    const grown = add(p, mul(n, line * outline * width * camera.pixel));
    return { ...camera.place(grown), values: corners[i].values };
  });
  for (let i = 0; i < mesh.tris.length; i += 3) {
    const [a, b, c] = mesh.tris.slice(i, i + 3);
    const isFront = turnsLeft(corners[a], corners[b], corners[c]);
    if (isFront || doubleSided) picture.fill([corners[a], corners[b], corners[c]], surfaceShade);
    if (!isFront && !blended && !cutout && outline) picture.fill([hull[a], hull[b], hull[c]], line);
  }
}

/** As one sees it, its corners go round against the clock. */
const turnsLeft = (a: Corner, b: Corner, c: Corner) =>
  (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y) < 0;

/** Gives the colour at a place, from 0 to 1. Beyond its edges a picture begins again. */
async function readTexture(image: Uint8Array) {
  const { data, info } = await sharp(image)
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  const pick = (at: number, size: number) => Math.floor((at - Math.floor(at)) * size);
  return (u: number, v: number) => {
    const i = (pick(v, info.height) * info.width + pick(u, info.width)) * 4;
    return [data[i] / 255, data[i + 1] / 255, data[i + 2] / 255, data[i + 3] / 255];
  };
}
