import type { Container } from 'pixi.js';
import { RenderContainer } from 'pixi.js';
import { Loop } from '../../src/engine/Loop.ts';
import { SceneView } from '../../src/engine/SceneView.ts';
import { Stage } from '../../src/engine/Stage.ts';
import { Director } from '../../src/ui/Director.ts';

const BLOCKS = 12;
const FRAMES = 6;

/**
 * What a frame of home costs, and what the same picture costs when PixiJS and three.js are called by
 * hand. Both take turns, so that a busy machine harms them alike.
 */
export function measureFrames() {
  const { panel } = Director;
  if (!panel) return {};
  const ours = { whole: [] as number[], drawing: [] as number[] };
  const bare: number[] = [];
  for (let block = 0; block < BLOCKS; block++) {
    measure(() => Loop.step(), ours.whole);
    measure(() => Stage.draw(), ours.drawing);

    const views = viewsBelow(panel);
    const places = views.map((view) => drawByHand(view));
    measure(() => Stage.pixi.render({ container: Stage.root }), bare);
    places.forEach((place, i) => place.parent?.replaceChild(place, views[i]));
  }
  return {
    'a frame of home': ms(ours.whole),
    'of which drawing': ms(ours.drawing),
    'the same picture by hand': ms(bare),
    'times as much': (typical(ours.whole) / typical(bare)).toFixed(2),
  };
}

/** What the processor does for a frame. Ask on a small canvas, or it waits for the graphics. */
export function measureWork() {
  const times = Array.from({ length: 60 }, () => {
    const start = performance.now();
    Loop.step();
    return performance.now() - start;
  });
  return { 'work of the processor in a frame': ms(times) };
}

const viewsBelow = (node: Container): SceneView[] =>
  node instanceof SceneView ? [node] : node.children.flatMap((child) => viewsBelow(child));

/** Puts in place of a view what one would write without it. */
function drawByHand(view: SceneView) {
  const { scene, camera, prepare } = view;
  const { three, pixi } = Stage;
  const place = new RenderContainer({
    render() {
      const { a, d, tx, ty } = place.worldTransform;
      const [width, height] = [view.size.width * a, view.size.height * d];
      three.resetState();
      three.setViewport(tx, Stage.height - ty - height, width, height);
      three.clearDepth();
      prepare?.(camera);
      three.render(scene, camera);
      pixi.resetState();
    },
  });
  place.pivot.copyFrom(view.pivot);
  place.position.copyFrom(view.position);
  view.parent?.replaceChild(view, place);
  return place;
}

function measure(draw: () => void, times: number[]) {
  const { gl } = Stage.pixi;
  const pixel = new Uint8Array(4);
  for (let frame = -2; frame < FRAMES; frame++) {
    const start = performance.now();
    draw();
    // Waits until it has really been drawn.
    gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
    // The first ones after a change build their instructions.
    if (frame >= 0) times.push(performance.now() - start);
  }
}

/** One of the quicker ones: the slow ones tell more about what else this machine does. */
const typical = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 2];
const ms = (times: number[]) => `${typical(times).toFixed(1)} ms`;
