import { Texture, type Container } from 'pixi.js';
import { Timers } from '../engine/Timers.ts';
import { Loader } from './Loader.ts';
import { Sheet } from './Sheet.ts';

/**
 * Until everything that one sees of a node has its picture: then a new screen may open. On a slow line
 * it opens after some seconds without them.
 */
export function allThere(root: Container, seconds = 4): Promise<unknown> {
  const arriving = new Set<Promise<void>>();
  const sheets = new Set<Sheet>();
  const visit = (node: Container) => {
    if (!node.visible) return;
    if (node instanceof Loader && node.arriving) arriving.add(node.arriving);
    const source = 'texture' in node && node.texture instanceof Texture && node.texture.source;
    if (source instanceof Sheet) sheets.add(source);
    node.children.forEach(visit);
  };
  visit(root);
  for (const sheet of sheets) arriving.add(sheet.load());
  let stop = () => {};
  const patience = new Promise<void>((done) => (stop = Timers.after(seconds, done)));
  // The timer would keep the whole screen in memory until it rings.
  return Promise.race([Promise.all(arriving), patience]).finally(stop);
}
