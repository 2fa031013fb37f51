import { Clock } from '../src/engine/Clock.ts';

/** Draws that are evenly spread, and the same each time. */
export function evenLuck() {
  let draw = 0;
  return () => (draw = (draw + 0.618034) % 1);
}

// No test depends on luck. One that wants its own loads the dice again.
Clock.random = evenLuck();
