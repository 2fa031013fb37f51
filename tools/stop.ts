/** Ends with a sentence that says what is wrong. */
export function stop(reason: string): never {
  console.error(reason);
  process.exit(1);
}
