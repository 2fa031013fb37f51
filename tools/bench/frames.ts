import { RenderContainer, type Container } from 'pixi.js';
import type { Camera } from 'three';
import { Loop } from '../../src/engine/Loop.ts';
import { SceneView } from '../../src/engine/SceneView.ts';
import { Stage } from '../../src/engine/Stage.ts';

const BLOCKS = 12;
const FRAMES = 6;

/**
 * Milliseconds for a frame of what one sees now, and for the same picture when PixiJS and three.js are
 * called by hand. Both take turns, so that a busy machine harms them alike.
 */
export function measureFrames() {
  const ours: number[] = [];
  const bare: number[] = [];
  for (let block = 0; block < BLOCKS; block++) {
    measure(() => Loop.step(), ours);

    const views = viewsBelow(Stage.root);
    const places = views.map((view) => drawByHand(view));
    measure(() => Stage.pixi.render({ container: Stage.root }), bare);
    places.forEach((place, i) => place.parent?.replaceChild(place, views[i]));
  }
  return { ours: typical(ours), bare: typical(bare) };
}

/** Those that are drawn straight to the screen. */
function viewsBelow(node: Container): SceneView<Camera>[] {
  if (!node.visible) return [];
  if (node instanceof SceneView) return node.children[0].visible ? [node] : [];
  return node.children.flatMap((child) => viewsBelow(child));
}

/** Puts in place of a view what one would write without it. */
function drawByHand(view: SceneView<Camera>) {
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
  place.scale.copyFrom(view.scale);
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
