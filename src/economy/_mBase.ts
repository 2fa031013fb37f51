import type { BaseFacade } from './BaseFacade.ts';

/** A part of the player's economy. `BaseFacade` makes each of them and wakes them in order. */
export abstract class _mBase {
  /** Whoever belongs to an earlier start hears no messages any more. */
  destroyed = false;

  /** The others are asked through it. */
  constructor(protected readonly facade: typeof BaseFacade) {}

  /** Reads what is saved. Those before it have read theirs. */
  abstract onLoad(): void;

  /** All the others have loaded by now. */
  onStart() {}
}
