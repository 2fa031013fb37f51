/** Every few seconds, how far something has got. */
const PAUSE = 4000;

/** Call what it gives whenever another one is done. */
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
