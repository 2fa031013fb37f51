import { userEvent } from 'vitest/browser';
import { beforeAll, expect, test, vi } from 'vitest';
import { audio } from './audio.ts';
import { Film } from './Film.ts';
import { Loop } from './Loop.ts';
import { Graphics } from './nodes.ts';
import { Sound } from './Sound.ts';
import { Stage } from './Stage.ts';

const TAP = 'res/sounds/tap.mp3';

beforeAll(async () => {
  await Stage.start(0.25);
  await Sound.start('res/sounds/sounds.json');
  await Sound.load(TAP);
  // Browsers make no sound before that.
  await userEvent.click(document.body);
  await audio.resume();
});

/** Plays on as a phone does, for a second or more. What stands still is not drawn again, and not filmed. */
async function play(moving: Graphics) {
  for (let frame = 0; frame < 60; frame++) {
    moving.x++;
    Loop.step();
    await new Promise(requestAnimationFrame);
  }
}

test('a film holds what one sees and hears', async () => {
  const curtain = new Graphics().rect(-500, 0, 500 + Stage.width, Stage.height).fill('#ff0000');
  Stage.root.addChild(curtain);
  const film = new Film(60, () => {});
  void Sound.play(TAP, { loop: true, patience: 60 });
  await play(curtain);
  film.stop();
  const file = await film.file;
  if (!file) throw new Error('there is no film');

  const video = document.createElement('video');
  video.src = URL.createObjectURL(file);
  video.muted = true;
  // The last picture.
  video.currentTime = 1e6;
  await new Promise((done) => (video.onseeked = done));
  const picture = new OffscreenCanvas(1, 1).getContext('2d') as OffscreenCanvasRenderingContext2D;
  const look = () => {
    picture.drawImage(video, 0, 0, 1, 1);
    const [red, green] = picture.getImageData(0, 0, 1, 1).data;
    return [red > 200, green < 60];
  };
  // A busy machine has the place, and shows its picture a moment later.
  await expect.poll(look).toEqual([true, true]);

  const sound = await audio.decodeAudioData(await file.arrayBuffer());
  expect(sound.getChannelData(0).some((height) => height > 0.1)).toBe(true);
});

test('a phone with long frames makes no film, and one hitch is no harm', async () => {
  const onSlow = vi.fn();
  const film = new Film(60, onSlow);
  Loop.step(0.1);
  for (let frame = 0; frame < 60; frame++) Loop.step();
  expect(onSlow).not.toHaveBeenCalled();
  for (let frame = 0; frame < 120; frame++) Loop.step(0.05);
  expect(onSlow).toHaveBeenCalledOnce();
  expect(await film.file).toBeUndefined();
});
