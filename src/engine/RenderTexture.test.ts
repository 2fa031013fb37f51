/*
 * Checks that drawn pictures keep the right pixels while PixiJS and three.js take turns on them,
 * and across a loss of the graphics context. The stage is started once and serves all tests. Each
 * test fills a picture and compares the bytes that come back, from the canvas or from the picture
 * itself.
 */
import { Sprite } from 'pixi.js';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import './bringThreeTools.ts';
import { Loop } from './Loop.ts';
import { RenderTexture } from './RenderTexture.ts';
import { Stage } from './Stage.ts';

beforeAll(() => Stage.start(1));
afterEach(() => vi.restoreAllMocks());

test('a picture is still there when the phone has used the graphics card for something else', async () => {
  const picture = new RenderTexture(2, 2);
  picture.write(new Uint8Array(16).map((_, i) => (i % 4 === 1 || i % 4 === 3 ? 255 : 0)));
  const sprite = Stage.root.addChild(new Sprite(picture.texture));
  sprite.setSize(100, 100);
  Loop.step();

  const { gl } = Stage.pixi;
  const card = gl.getExtension('WEBGL_lose_context');
  /** And everybody has heard of it. */
  const happens = (event: string) =>
    new Promise((done) => gl.canvas.addEventListener(event, () => setTimeout(done)));
  // `RenderTexture` saves its pixels only if `document.hidden` is true when the event comes, so
  // both must happen before the context is lost; `revive` writes them back later.
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  document.dispatchEvent(new Event('visibilitychange'));
  const lost = happens('webglcontextlost');
  card?.loseContext();
  await lost;
  Loop.step();
  const restored = happens('webglcontextrestored');
  card?.restoreContext();
  await restored;

  Loop.step();
  const pixel = new Uint8Array(4);
  // WebGL counts rows from the bottom, so this is 50 pixels below the top, in the middle of the
  // sprite.
  gl.readPixels(50, Stage.height - 50, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  expect([...pixel]).toEqual([0, 255, 0, 255]);
});

test('three.js goes on drawing when the picture has gone on which PixiJS drew last', () => {
  const gone = new RenderTexture(2, 2);
  gone.paint(new Sprite());
  gone.destroy();
  const next = new RenderTexture(2, 2);
  next.write(new Uint8Array(16).fill(9));
  expect([...next.read()]).toEqual(Array(16).fill(9));
});

test('an empty picture is transparent, whatever three.js has filled another one with', () => {
  const picture = new RenderTexture(2, 2);
  Stage.draw3D((three) => {
    three.setClearAlpha(1);
    three.clear();
  });
  picture.paint(new Sprite());
  expect([...picture.read()]).toEqual(Array(16).fill(0));
});
