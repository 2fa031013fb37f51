/** Milliseconds between two lines. */
const PAUSE = 4000;

/** Prints how many of all are done. The caller calls the returned function after each. */
export function news(all: number) {
  let done = 0;
  let last = performance.now();
  return () => {
    done++;
    if (performance.now() - last < PAUSE) return;
    last = performance.now();
    console.log(`${done} of ${all}`);
  };
}
