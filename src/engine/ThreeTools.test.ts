/*
 * Lays a red picture over the whole stage and compares its middle pixel before and after the scene
 * tools arrive in the running stage, expecting the same colour and no WebGL error.
 */
import { Sprite } from 'pixi.js';
import { expect, test } from 'vitest';
import { GameFiles } from './GameFiles.ts';
import { Stage } from './Stage.ts';

/** The colour in the middle of the stage. */
function middle() {
  // Draws right before reading, since the browser may clear a WebGL drawing buffer once it has
  // been shown.
  Stage.draw();
  const { gl } = Stage.pixi;
  const { width, height } = Stage.canvas;
  const pixel = new Uint8Array(4);
  gl.readPixels(width / 2, height / 2, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  return [...pixel];
}

test('pictures stay as they are when the game learns to draw scenes', async () => {
  await Stage.start(0.5);
  const red = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><rect width="9" height="9" fill="red"/></svg>')}`;
  const picture = new Sprite(await GameFiles.image(red));
  picture.setSize(Stage.width, Stage.height);
  Stage.root.addChild(picture);
  const before = middle();
  expect([before, Stage.three]).toEqual([[255, 0, 0, 255], undefined]);
  await import('./bringThreeTools.ts');
  // Gives those who wait for `ThreeTools.arrival` a turn before the next drawing.
  await Promise.resolve();
  expect([middle(), Stage.pixi.gl.getError(), Boolean(Stage.three)]).toEqual([before, 0, true]);
});
