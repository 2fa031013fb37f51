import { expect, inject, vi } from 'vitest';
import type { Heard, Reply } from './server.ts';

/** A desk at the tests' own server: says what is answered there, and tells what was asked. */
export class Peer {
  readonly url = `${inject('server')}/${crypto.randomUUID()}`;

  /** From now on requests get these answers in turn, and the last one for ever. */
  async answers(...replies: Reply[]) {
    await fetch(`${this.url}/replies`, { method: 'POST', body: JSON.stringify(replies) });
  }

  async heard(): Promise<Heard[]> {
    return (await fetch(`${this.url}/heard`)).json() as Promise<Heard[]>;
  }

  async isAsked(times = 1) {
    await until(async () => expect(await this.heard()).toHaveLength(times));
  }
}

/** Waits for what comes over the line, however busy this machine is. */
export function until(isOver: () => unknown) {
  return vi.waitFor(isOver, { timeout: 60_000 });
}
