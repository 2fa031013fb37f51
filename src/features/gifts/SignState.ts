/** A day of a sign-in calendar, or a step of the online reward. */
export enum SignState {
  canSign = 1,
  signed,
  signOver,
  /** Today, but the pause since the last one is not over. */
  waitGap,
  /** The calendar has no such day. */
  invaild,
  inFuture,
}
