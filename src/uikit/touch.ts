import type { Container, FederatedPointerEvent, PointData } from 'pixi.js';
import { Stage } from '../engine/Stage.ts';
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

/** What becomes of a finger that went down on a node. */
export interface Stroke {
  begin(): void;
  /** Where it is on the stage, and all places between since the last time, the newest at the end. */
  follow(places: PointData[]): void;
  end(): void;
}

/** Follows a finger from a node on wherever it goes, also over other nodes, until it is lifted. */
export function onStroke(node: Container, stroke: Stroke) {
  let isDown = false;
  const end = () => {
    if (isDown) stroke.end();
    isDown = false;
  };
  node.eventMode = 'static';
  node.on('pointerdown', ({ global: { x, y } }) => {
    isDown = true;
    stroke.begin();
    stroke.follow([{ x, y }]);
  });
  node.on('globalpointermove', (touch) => {
    // A mouse may have been let go outside of the page.
    if (!touch.buttons) end();
    if (isDown) stroke.follow(placesOf(touch));
  });
  node.on('pointerup', end);
  node.on('pointerupoutside', end);
}

/** A browser tells of a finger once a frame, and only if asked how it got there. */
function placesOf({ global: { x, y }, nativeEvent }: Touch): PointData[] {
  const passed = 'getCoalescedEvents' in nativeEvent ? nativeEvent.getCoalescedEvents() : [];
  const places = passed.map(({ clientX, clientY }) => Stage.fromPage(clientX, clientY));
  return places.length ? places : [{ x, y }];
}
