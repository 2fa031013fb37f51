import { Assets, type Texture } from 'pixi.js';
import type { FigureFile } from './format.ts';
import { Figure } from './Figure.ts';

/** Loads a figure; what was loaded before is shared. */
export async function loadFigure(name: string, folder = '/'): Promise<Figure> {
  const [own, atlas] = await Promise.all([
    Assets.load<FigureFile>(`${folder}${name}.json`),
    Assets.load<Texture>(`${folder}${name}.webp`),
  ]);
  const like = own.like ? await Assets.load<FigureFile>(`${folder}${own.like}.json`) : undefined;
  // Figures are often shown smaller than they are drawn.
  atlas.source.autoGenerateMipmaps = true;
  return new Figure({ ...like, ...own, clips: { ...like?.clips, ...own.clips } }, atlas);
}
