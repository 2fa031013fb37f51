import { Script } from '../Script.ts';
import type { Effect } from './Effect.ts';

/** Lets an effect play while one sees it. Whenever it appears, it begins anew. */
export class Flow extends Script<Effect> {
  override enable() {
    this.node.restart();
  }

  /** After all those that carry it. */
  override lateUpdate(seconds: number) {
    this.node.update(seconds);
  }
}
