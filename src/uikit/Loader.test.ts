/*
 * Checks which texture a Loader ends up with when pictures come late, fail at first, need a
 * package or lie outside of the game. The first tests put stubs in place of the file access and
 * decide when and what it answers; the last two load for real. `arriving` is awaited before each
 * look at the result.
 */
import { ImageSource, Texture } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { GameFiles } from '../engine/GameFiles.ts';
import { Loop } from '../engine/Loop.ts';
import { Loader } from './Loader.ts';
import { packages, pictures } from './pictures.ts';

test('shows what it was last asked for, however late the others come', async () => {
  // Holds the resolver of the newest request for each file, so the test chooses the order of
  // arrival.
  const arrive: Record<string, (texture: Texture) => void> = {};
  vi.spyOn(GameFiles, 'image').mockImplementation((file) => {
    return new Promise((done) => (arrive[file] = done));
  });
  const [rose, tulip, photo] = [new Texture(), new Texture(), new Texture()];
  const loader = new Loader();
  loader.src = 'rose.png';
  loader.src = 'tulip.png';
  arrive['tulip.png'](tulip);
  // Asked for first but answered last: it must not replace the tulip.
  arrive['rose.png'](rose);
  await loader.arriving;
  expect(loader.texture).toBe(tulip);

  loader.src = 'rose.png';
  // A texture set by hand also outdates the request that is still open.
  loader.texture = photo;
  arrive['rose.png'](rose);
  await loader.arriving;
  expect(loader.texture).toBe(photo);
});

test('comes after all when the line was down for longer than anybody waits', async () => {
  const rose = new Texture();
  vi.spyOn(GameFiles, 'isLineDown', 'get').mockReturnValue(true);
  // The first request brings nothing, and each later one brings the rose.
  vi.spyOn(GameFiles, 'image').mockResolvedValueOnce(undefined).mockResolvedValue(rose);
  const loader = new Loader();
  loader.src = 'rose.png';
  await loader.arriving;
  // Gives the loader time in the loop to ask again.
  Loop.skip(6);
  await loader.arriving;
  expect(loader.texture).toBe(rose);
});

test('brings the package of a picture that nobody has needed so far', async () => {
  const seed = new Texture();
  const load = vi
    .spyOn(packages, 'load')
    .mockImplementation(async () => pictures.set('seed', seed));
  const loader = new Loader();
  loader.src = 'ui://garden/seed';
  await loader.arriving;
  expect([load.mock.calls, loader.texture]).toEqual([[['garden']], seed]);
});

test('shows pictures from outside of the game, too, and drawings among them', async () => {
  // Without this the stub of an earlier test would still answer for the files.
  vi.restoreAllMocks();
  const loader = new Loader();
  loader.src = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="20" height="9"/>';
  await loader.arriving;
  expect([loader.texture.width, loader.texture.height]).toEqual([20, 9]);
});

test('what a model wears under the same name is no picture for people', async () => {
  const shadow = document.createElement('canvas').toDataURL();
  // Loads the same address as a model's texture first, so that the loader could come upon that
  // one.
  await GameFiles.texture(shadow);
  const loader = new Loader();
  loader.src = shadow;
  await loader.arriving;
  expect(loader.texture.source).toBeInstanceOf(ImageSource);
});
