/*
 * Runs one-second clips through a `Playback` and compares what is heard with what each case
 * promises. Events and the `end` from `onEnd` go into one list, so their order counts too.
 */
import { expect, test } from 'vitest';
import { Playback } from './Playback.ts';

/** Plays, step by step, and tells what was heard. */
function listen(act: (player: Playback, hear: (word: string) => void) => void) {
  const heard: string[] = [];
  const hear = (word: string) => void heard.push(word);
  const wave = {
    times: [0, 1],
    curves: [],
    pictures: [],
    events: [[0.5, 'ding']] as [number, string][],
  };
  const player = new Playback({ clips: { wave: [wave], nod: [wave] } });
  act(player, hear);
  // 140 frames are about 2.33 seconds: a loop passes 0.5 and 1.5 but not 2.5, and two clips in a
  // row still have time to end.
  for (let frame = 0; frame < 140; frame++) player.advance(1 / 60, hear);
  return heard.join(' ');
}

const promises: [promise: string, act: Parameters<typeof listen>[0], heard: string][] = [
  [
    'a clip ends once',
    (player, hear) => player.play('wave', { onEnd: () => hear('end') }),
    'ding end',
  ],
  [
    'a loop never ends',
    (player, hear) => player.play('wave', { loop: true, onEnd: () => hear('end') }),
    'ding ding',
  ],
  [
    'a missing clip ends at once',
    (player, hear) => player.play('fly', { onEnd: () => hear('end') }),
    'end',
  ],
  [
    'a replaced clip stays silent',
    (player, hear) => {
      player.play('wave', { onEnd: () => hear('end') });
      player.advance(0.1, hear);
      // `wave` has only reached 0.1, so its `onEnd` is dropped with its options; the one `ding` is
      // `nod`'s.
      player.play('nod', {});
    },
    'ding',
  ],
  [
    'an end may start the next clip',
    (player, hear) =>
      player.play('wave', { onEnd: () => player.play('nod', { onEnd: () => hear('end') }) }),
    'ding ding end',
  ],
];
test.each(promises)('%s', (_, act, heard) => {
  expect(listen(act)).toBe(heard);
});
