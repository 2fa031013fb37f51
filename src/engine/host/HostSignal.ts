/** Ends a request ahead of its time. Hosts go on with it, but nobody waits for that any more. */
export class HostSignal {
  abort = () => {};
  /** Never comes to a good end. */
  readonly end = new Promise<never>((_, refuse) => {
    this.abort = () => refuse(new Error('it took too long'));
  });

  constructor() {
    // Most requests are done by then.
    this.end.catch(() => {});
  }
}
