/** A part of the player's economy. `BaseFacade` makes each of them once and wakes them in order. */
export abstract class _mBase {
  /** Reads what is saved. Those before it have read theirs. */
  abstract onLoad(): void;

  /** All the others have loaded by now. */
  onStart() {}
}
