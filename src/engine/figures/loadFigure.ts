import type { Texture } from 'pixi.js';
import { GameFiles } from '../GameFiles.ts';
import { Script } from '../Script.ts';
import { Scripts } from '../Scripts.ts';
import { Figure } from './Figure.ts';
import type { FigureFile } from './format.ts';

/** Loads a figure by its file, `res/figures/maomi.json`. Its picture lies beside it. */
export async function loadFigure(file: string) {
  const [own] = await Promise.all([
    GameFiles.json<FigureFile>(file),
    GameFiles.image(pictureOf(file)),
  ]);
  if (own?.like) await GameFiles.json(besides(file, own.like));
  return makeFigure(file);
}

/** Makes a figure at once, if all its files are here. It moves as long as one sees it. */
export function makeFigure(file: string) {
  const own = GameFiles.peek<FigureFile>(file);
  const atlas = GameFiles.peek<Texture>(pictureOf(file));
  const like = own?.like ? GameFiles.peek<FigureFile>(besides(file, own.like)) : undefined;
  if (!own || !atlas || (own.like && !like)) return undefined;

  // Figures are often shown smaller than they are drawn.
  atlas.source.autoGenerateMipmaps = true;
  const clips = { ...like?.clips, ...own.clips };
  const figure = new Figure({ ...like, ...own, clips }, atlas);
  Scripts.add(figure, new Life());
  return figure;
}

const pictureOf = (file: string) => file.replace(/json$/, 'webp');
const besides = (file: string, name: string) => file.replace(/[^/]*$/, `${name}.json`);

class Life extends Script<Figure> {
  override update(seconds: number) {
    this.node.update(seconds);
  }
}
