/** What came with a command. Games and servers may send anything: check before use. */
export type Payload = Record<string, unknown>;

/** One command or question on its way from listener to listener. */
export class CVEvent<Data = Payload> {
  bPropagationStoped = false;
  returnValue: unknown = null;

  constructor(
    readonly type: string,
    readonly data: Data,
  ) {}

  stopImmediatePropagation() {
    this.bPropagationStoped = true;
  }

  isPropagationStoped() {
    return this.bPropagationStoped;
  }

  /** The first answer ends the search, unless others may add to it. Nothing is no answer. */
  setReturnValue(value: unknown, keepGoing = false) {
    if (value === null || value === undefined) return;
    this.returnValue = value;
    if (!keepGoing) this.stopImmediatePropagation();
  }

  getReturnValue() {
    return this.returnValue;
  }
}
