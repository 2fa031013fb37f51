import { Timer } from '../core/Timer.ts';

/**
 * For stories that go on by themselves: a step is over when something has happened, and after so many
 * seconds in any case. Nothing follows once its owner has gone.
 */
export async function until(
  owner: { destroyed: boolean },
  seconds: number,
  begin: (done: () => void) => void = () => {},
) {
  await new Promise<void>((done) => {
    Timer.callLater(seconds, () => done(), owner);
    begin(done);
  });
  // It may have gone in the same frame, which ends before anybody hears of the step.
  if (owner.destroyed) await new Promise(() => {});
}
