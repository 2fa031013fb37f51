import { Timer } from '../core/Timer.ts';

/**
 * For stories that go on by themselves: a step is over when something has happened, and after so many
 * seconds in any case. Nothing follows once its owner has gone.
 */
export function until(
  owner: { destroyed: boolean },
  seconds: number,
  begin: (done: () => void) => void = () => {},
) {
  return new Promise<void>((resolve) => {
    const done = () => !owner.destroyed && resolve();
    Timer.callLater(seconds, done, owner);
    begin(done);
  });
}
