import type { Container } from 'pixi.js';
import { PanelChangeCloth } from '../../src/hub/PanelChangeCloth.ts';
import { PanelMain } from '../../src/hub/PanelMain.ts';
import { Loop } from '../../src/engine/Loop.ts';
import { Scripts } from '../../src/engine/Scripts.ts';
import { Stage } from '../../src/engine/Stage.ts';
import { Director } from '../../src/ui/Director.ts';

/** Goes to the wardrobe and home again, as quickly as the code allows. */
export async function openWardrobe(times: number) {
  for (let i = 0; i < times; i++) {
    for (const Panel of [PanelChangeCloth, PanelMain]) {
      let isOpen = false;
      void Director.open(Panel).then(() => (isOpen = true));
      while (!isOpen) {
        Loop.step(0.3);
        await new Promise((done) => setTimeout(done));
      }
    }
  }
}

/** Everything that could pile up. */
export function count() {
  freeUnused();
  const { memory, programs } = Stage.three.info;
  const nodes = (node: Container): number =>
    node.children.reduce((sum, child) => sum + nodes(child), 1);
  return {
    'nodes of the stage': nodes(Stage.root),
    scripts: Scripts.count,
    geometries: memory.geometries,
    textures: memory.textures,
    shaders: programs?.length ?? 0,
  };
}

/** PixiJS waits a minute before it frees what is no longer shown. */
function freeUnused() {
  const { gc } = Stage.pixi;
  const { maxUnusedTime } = gc;
  gc.maxUnusedTime = 0;
  Stage.draw();
  gc.run();
  gc.maxUnusedTime = maxUnusedTime;
}
