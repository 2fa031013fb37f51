/*
 * Checks by ear, so to speak, what music and effects send out. Each test plays into an offline
 * context, and `listen` renders it and gives the lowest and highest sample of a stretch. If both
 * are equal, the sound was steady, without gaps or doubled voices.
 */
import { beforeEach, expect, test } from 'vitest';
import { SoundEffects } from './SoundEffects.ts';
import { MusicPlayer } from './MusicPlayer.ts';

const RATE = 8000;

/** Ten seconds that are heard at once. */
let room: OfflineAudioContext;
// An offline context can be rendered only once, so each test needs its own.
beforeEach(() => (room = new OfflineAudioContext(1, 10 * RATE, RATE)));

/** A second that is silent before its first beat and after its last, and has one height between them. */
function record(height: number) {
  const buffer = room.createBuffer(1, RATE, RATE);
  buffer.getChannelData(0).fill(height, 0.1 * RATE, 0.9 * RATE);
  // Only the loud part from 0.1 to 0.9 is repeated; a silent edge within the loop would pull the
  // lowest sample to 0.
  return { file: '', buffer, loop: [0.1, 0.9] as [number, number] };
}

/** The lowest and the highest that one hears after all has faded in. */
async function listen(from: number, to: number) {
  const heard = (await room.startRendering()).getChannelData(0).slice(from * RATE, to * RATE);
  return [Math.min(...heard), Math.max(...heard)].map((height) => Math.round(height * 100) / 100);
}

test('music goes round without a gap', async () => {
  await new MusicPlayer(room.destination).play(Promise.resolve(record(0.5)));
  expect(await listen(3, 10)).toEqual([0.5, 0.5]);
});

test('music is less than half as loud while a voice speaks', async () => {
  const player = new MusicPlayer(room.destination);
  await player.play(Promise.resolve(record(1)));
  player.stepBack(3);
  expect(await listen(1, 3)).toEqual([0.45, 0.45]);
});

test('a piece that arrives late never plays over the one that is wanted by now', async () => {
  const player = new MusicPlayer(room.destination);
  let arrive = (_: ReturnType<typeof record>) => {};
  const slow = player.play(new Promise((done) => (arrive = done)));
  await player.play(Promise.resolve(record(0.25)));
  arrive(record(0.5));
  await slow;
  // Both pieces together would give 0.75.
  expect(await listen(3, 10)).toEqual([0.25, 0.25]);
});

test('an effect that many ask for is not louder than a few, and each of them hears of its end', async () => {
  const player = new SoundEffects(room.destination);
  let ends = 0;
  // The clock stands at 0 until rendering begins, so all thirty fall within `SAME` and share one
  // source, to which each adds its `onEnd`.
  for (let coin = 0; coin < 30; coin++) player.play('coin', record(0.1), false, () => ends++);
  expect(await listen(0.2, 0.8)).toEqual([0.1, 0.1]);
  expect(ends).toBe(30);
});
