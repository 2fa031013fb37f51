import { ImageSource, Rectangle, Texture } from 'pixi.js';
import { CubeTexture, NoColorSpace, RepeatWrapping, Texture as Texture3D } from 'three';
import { audio } from './audio.ts';
import type { Clip } from './Clip.ts';
import { Line, type Bytes } from './Line.ts';
import { disposeModel, readModel } from './readModel.ts';
import { Shelf } from './Shelf.ts';

/** Pictures that are part of a larger one: its file, and left, top, width and height. */
export const atlases: Record<string, [file: string, ...box: number[]]> = {};

const DRAWING = /^data:image\/svg|^https?:.*\.svg(\?|$)/;

/** What makes a sound that no file holds, by the name that the file would have. */
export const makers = new Map<string, (file: string) => Promise<AudioBuffer>>();

/** Everything that files can hold. */
export const shelves = {
  bytes: shelf((bytes) => bytes),
  text: shelf(textOf),
  json: shelf<unknown>((bytes) => JSON.parse(textOf(bytes))),
  sound: new Shelf(readSound),
  /** For the interface. */
  image: new Shelf(readImage, (image, file) => image.destroy(!atlases[file])),
  /** For models. */
  texture: shelf(readTexture, (texture) => texture.dispose()),
  cube: shelf(readCube, (cube) => cube.dispose()),
  model: shelf(readModel, disposeModel),
  clip: new Shelf(readClip),
};

function shelf<Content>(
  read: (bytes: Bytes, file: string) => Content | Promise<Content>,
  dispose?: (content: Content) => void,
) {
  const make = async (file: string) => {
    const bytes = await Line.fetch(file);
    return bytes && read(bytes, file);
  };
  return new Shelf<Content>(make, dispose);
}

function textOf(bytes: Bytes) {
  return new TextDecoder().decode(bytes);
}

async function readSound(file: string) {
  const make = makers.get(file);
  if (make) return make(file);
  const bytes = await Line.fetch(file);
  return bytes && audio.decodeAudioData(bytes.buffer);
}

async function readImage(file: string): Promise<Texture | undefined> {
  const [whole, ...box] = atlases[file] ?? [];
  if (whole) {
    const source = (await shelves.image.load(whole))?.source;
    return source && new Texture({ source, frame: new Rectangle(...box) });
  }
  const bytes = await Line.fetch(file);
  if (!bytes) return undefined;
  const resource = await (DRAWING.test(file) ? draw(file) : createImageBitmap(new Blob([bytes])));
  const alphaMode = 'premultiply-alpha-on-upload';
  return new Texture({ source: new ImageSource({ resource, alphaMode }) });
}

/** Browsers draw these only as pictures of their page. */
async function draw(file: string) {
  const image = Object.assign(new Image(), { src: file, crossOrigin: '' });
  await image.decode();
  return createImageBitmap(image);
}

async function readTexture(bytes: Bytes) {
  // Neither alpha nor colours are touched.
  const as = { premultiplyAlpha: 'none', colorSpaceConversion: 'none' } as const;
  const texture = new Texture3D(await createImageBitmap(new Blob([bytes]), as));
  texture.colorSpace = NoColorSpace;
  // The first row is the top one, and it goes on beyond its edges.
  texture.flipY = false;
  texture.wrapS = texture.wrapT = RepeatWrapping;
  texture.needsUpdate = true;
  return texture;
}

async function readCube(bytes: Bytes) {
  const whole = await createImageBitmap(new Blob([bytes]));
  const size = whole.height;
  const sides = [0, 1, 2, 3, 4, 5].map((i) => createImageBitmap(whole, i * size, 0, size, size));
  const cube = new CubeTexture(await Promise.all(sides));
  cube.colorSpace = NoColorSpace;
  cube.needsUpdate = true;
  return cube;
}

/** A movement has a file of its own, so that it serves every body; `box.glb#open` is one of a model's. */
async function readClip(file: string): Promise<Clip | undefined> {
  const [path, name] = file.split('#');
  const made = await (name ? shelves.model.load(path) : shelves.model.make(path));
  if (!made) return undefined;
  const clip = name ? made.clips[name] : Object.values(made.clips)[0];
  if (!clip) throw new Error('nothing moves in it');
  return clip;
}
