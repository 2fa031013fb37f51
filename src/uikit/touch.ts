import type { Container, FederatedPointerEvent } from 'pixi.js';
import { Finger } from './Finger.ts';

/** What a node is told of a touch: `global` is its place on the stage, `stopPropagation` keeps it from others. */
export type Touch = FederatedPointerEvent;

const KINDS = {
  pointerdown: 'press',
  pointermove: 'move',
  pointerup: 'release',
  pointerleave: 'leave',
  // The node went away from under a finger that stood still.
  pointerupoutside: 'leave',
  pointertap: 'click',
} as const;
type Event = keyof typeof KINDS;
export type TouchKind = (typeof KINDS)[Event];

/**
 * Tells all that a finger does to a node, of the interface or any other on the stage, until the
 * function that it gives back is called. A click comes only from a finger that has not moved.
 */
export function onTouch(node: Container, tell: (kind: TouchKind, touch: Touch) => void) {
  const ends = (Object.keys(KINDS) as Event[]).map((event) => {
    const listen = (touch: Touch) => {
      if (event === 'pointerdown') Finger.press(touch);
      // A finger also leaves after it was lifted, and a mouse without a press.
      if (event === 'pointerleave' && !touch.buttons) return;
      if (event !== 'pointertap' || Finger.isTap(touch)) tell(KINDS[event], touch);
    };
    node.on(event, listen);
    return () => void node.off(event, listen);
  });
  node.eventMode = 'static';
  return () => ends.forEach((end) => end());
}
