interface PageEvent {
  readonly type: string;
}
type Listener<Event extends PageEvent> = (event: Event) => void;
type Options = boolean | { capture?: boolean; once?: boolean };

/** One list for window, document and screen, for here they are one. */
export class Listeners<Event extends PageEvent> {
  private all: { type: string; listener: Listener<Event>; isFirst: boolean; once: boolean }[] = [];

  addEventListener = (type: string, listener: Listener<Event>, options: Options = false) => {
    const { capture = false, once = false } =
      typeof options === 'boolean' ? { capture: options } : options;
    this.removeEventListener(type, listener);
    this.all.push({ type, listener, isFirst: capture, once });
  };

  removeEventListener = (type: string, listener: Listener<Event>) => {
    this.all = this.all.filter((one) => one.type !== type || one.listener !== listener);
  };

  /** Listeners with `capture` hear it first. One that stops the event keeps it from all others. */
  dispatchEvent = (event: Event) => {
    let isStopped = false;
    const stop = () => (isStopped = true);
    Object.assign(event, { stopImmediatePropagation: stop, stopPropagation: stop });
    const wanted = this.all.filter(({ type }) => type === event.type);
    for (const { listener, once } of wanted.sort((a, b) => +b.isFirst - +a.isFirst)) {
      if (isStopped) return;
      if (once) this.removeEventListener(event.type, listener);
      listener(event);
    }
  };
}
