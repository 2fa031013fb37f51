/*
 * Shows a red square from a sheet and reads a pixel of the canvas to learn whether it has been
 * drawn. `showRed` registers a sheet under a name and puts its picture at (100, 100), where
 * `isRed` looks after one step of the loop. The tests differ in what the file access answers: the
 * file, nothing, a wrong page, or no answer at all.
 */
import { afterEach, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { GameFiles } from '../engine/GameFiles.ts';
import { Loop } from '../engine/Loop.ts';
import { Stage } from '../engine/Stage.ts';
import { allThere } from './allThere.ts';
import { Picture } from './Picture.ts';
import { addSheet } from './pictures.ts';
import type { Sketch } from './Sheet.ts';

beforeAll(() => Stage.start(1));
afterEach(() => vi.restoreAllMocks());

/** A file with nothing in it but one red square. */
async function redFile() {
  const canvas = new OffscreenCanvas(8, 8);
  const pen = canvas.getContext('2d');
  if (pen) pen.fillStyle = '#ff0000';
  pen?.fillRect(0, 0, 8, 8);
  return new Uint8Array(await (await canvas.convertToBlob()).arrayBuffer());
}

function isRed() {
  Loop.step();
  const { gl } = Stage.pixi;
  const pixel = new Uint8Array(4);
  // WebGL counts rows from the bottom, so y = 100 on the stage is read at height - 100.
  gl.readPixels(100, Stage.height - 100, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  return pixel[0] === 255 && pixel[1] === 0;
}

/** A picture out of a sheet of its own. */
function showRed(name: string, sketch?: Sketch) {
  const frame = { x: 0, y: 0, w: 8, h: 8 };
  // A scale of 0.1 makes the 8 pixels of the file 80 units wide on the stage.
  const meta = { image: `${name}.webp`, scale: '0.1', size: { w: 8, h: 8 }, sketch };
  addSheet({ frames: { [name]: { frame } }, meta });
  const picture = Object.assign(new Picture(), { src: name });
  Stage.root.addChild(picture).setXY(100, 100);
  // Also runs when the test fails. Otherwise the square would stay where the next test looks for
  // its own.
  onTestFinished(() => picture.destroy());
  return picture;
}

test('a picture has its size at once, comes when one sees it, and comes back when it was forgotten', async () => {
  vi.spyOn(GameFiles, 'bytes').mockResolvedValue(await redFile());
  const picture = showRed('red');
  expect(picture.width).toBe(80);

  for (const _ of ['new', 'forgotten']) {
    // The look itself draws a frame, and being drawn is what makes the picture come.
    expect(isRed()).toBe(false);
    await allThere(picture);
    expect(isRed()).toBe(true);
    // Drops the image, so that the second round has to bring it back.
    picture.texture.source.unload();
  }
});

test('a picture comes after all when the line was down for longer than anybody waits', async () => {
  vi.spyOn(GameFiles, 'isLineDown', 'get').mockReturnValue(true);
  vi.spyOn(GameFiles, 'bytes')
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue(await redFile());
  const picture = showRed('late');
  expect(isRed()).toBe(false);
  await allThere(picture);
  // `allThere` stops waiting even though the picture has not come.
  expect(isRed()).toBe(false);
  Loop.skip(6);
  // Polls, as the file still has to be decoded after the loop has moved on.
  await expect.poll(isRed).toBe(true);
});

test.each([
  { pages: 1, visits: [true] },
  { pages: 2, visits: [false, true] },
])(
  'a picture comes after all when a network has sent its login page $pages times in its place',
  async ({ pages, visits }) => {
    // Taken before the countdown below changes `pages`.
    const name = `login${pages}`;
    const file = await redFile();
    const answer = vi.spyOn(window, 'fetch');
    answer.mockImplementation(async (address) => {
      // Only requests for this sheet use up a login page. With one page the first visit already
      // ends in red; with two it takes a second visit.
      const isWrong = String(address).includes(name) && pages-- > 0;
      return new Response(isWrong ? '<html>' : file);
    });
    const picture = showRed(name);
    const seen: boolean[] = [];
    for (const _ of visits) {
      await allThere(picture);
      seen.push(isRed());
    }
    expect(seen).toEqual(visits);
  },
);

test('until a whole screen has come, one sees its colours', () => {
  // Never answers, so any red must come from the sketch, whose two pixels are both red.
  vi.spyOn(GameFiles, 'bytes').mockReturnValue(new Promise(() => {}));
  showRed('slow', { w: 1, h: 2, pixels: [255, 0, 0, 255, 255, 0, 0, 255] });
  expect(isRed()).toBe(true);
});
