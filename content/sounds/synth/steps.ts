/** Work that stops again and again, so that a game can draw its pictures in between. */
export type Steps<Result> = Generator<void, Result>;

/** Does all the work without a pause, where no game waits for its next picture. */
export function atOnce<Result>(steps: Steps<Result>): Result {
  let step = steps.next();
  while (!step.done) step = steps.next();
  return step.value;
}
