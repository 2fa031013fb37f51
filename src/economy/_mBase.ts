import type { BaseFacade } from './BaseFacade.ts';

/** A part of the player's economy. `BaseFacade` makes each of them and wakes them in order. */
export abstract class _mBase {
  /** Parts of an earlier start of the game hear no messages any more. */
  destroyed = false;

  /** The facade leads to the other parts. */
  constructor(protected readonly facade: typeof BaseFacade) {}

  /** Reads what is saved. The parts before this one have read theirs. */
  abstract onLoad(): void;

  /** All parts have loaded by now. */
  onStart() {}
}
