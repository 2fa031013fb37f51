import { RenderContainer, type Container } from 'pixi.js';
import type { Camera } from 'three';
import { Loop } from '../../src/engine/Loop.ts';
import { SceneView } from '../../src/engine/SceneView.ts';
import { Stage } from '../../src/engine/Stage.ts';

const BLOCKS = 8;
const FRAMES = 4;

/**
 * How many times as long a frame takes as the same picture when PixiJS and three.js are called by hand.
 * Both take turns, so that a busy machine harms them alike.
 */
export function compare() {
  const ratios: number[] = [];
  for (let block = 0; block < BLOCKS; block++) {
    const ours = quickest(() => Loop.step());

    const views = viewsBelow(Stage.root);
    const places = views.map((view) => drawByHand(view));
    const bare = quickest(() => Stage.pixi.render({ container: Stage.root }));
    places.forEach((place, i) => place.parent?.replaceChild(place, views[i]));
    ratios.push(ours / bare);
  }
  return ratios.sort((a, b) => a - b)[BLOCKS >> 1];
}

/** The scenes that are drawn straight to the screen. */
function viewsBelow(node: Container): SceneView<Camera>[] {
  if (!node.visible) return [];
  if (node instanceof SceneView) return node.children[0].visible ? [node] : [];
  return node.children.flatMap((child) => viewsBelow(child));
}

/** Replaces a view by the fewest calls that draw the same scene. */
function drawByHand(view: SceneView<Camera>) {
  const { scene, camera, prepare } = view;
  const { three, pixi } = Stage;
  if (!three) throw new Error('nothing can draw a scene yet');
  const place = new RenderContainer({
    render() {
      const { a, d, tx, ty } = place.worldTransform;
      const [width, height] = [view.size.width * a, view.size.height * d];
      three.resetState();
      three.setViewport(tx, Stage.height - ty - height, width, height);
      three.clearDepth();
      // three.js would do it itself, but our scenes have told it not to.
      scene.updateMatrixWorld();
      prepare?.(camera);
      three.render(scene, camera);
      // What lies above a small scene needs the whole screen again.
      three.setViewport(0, 0, Stage.width, Stage.height);
      pixi.resetState();
    },
  });
  place.pivot.copyFrom(view.pivot);
  place.position.copyFrom(view.position);
  place.scale.copyFrom(view.scale);
  view.parent?.replaceChild(view, place);
  return place;
}

/** Milliseconds of the quickest frame: slow ones tell more about what else this machine does. */
function quickest(draw: () => void) {
  const { gl } = Stage.pixi;
  const pixel = new Uint8Array(4);
  let best = Infinity;
  for (let frame = -2; frame < FRAMES; frame++) {
    const start = performance.now();
    draw();
    // Waits until it has really been drawn.
    gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
    // The first ones after a change build their instructions.
    if (frame >= 0) best = Math.min(best, performance.now() - start);
  }
  return best;
}
