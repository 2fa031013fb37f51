import { Tweens } from '../../core/Tweens.ts';
import type { List } from '../../uikit/List.ts';

/** So many games are seen at a time; fewer than that have no need to move. */
const SEEN = 7;
/** Seconds between two steps. */
const PAUSE = 2;

/** Lets a row of games pass by, there and back again, for as long as it is on the screen. */
export function wander(list: List) {
  const there = Array.from({ length: Math.max(0, list.count - SEEN + 1) }, (_, first) => first);
  const walk = Tweens.tween<object>(list);
  if (there.length < 2) return;
  for (const first of [...there, ...there.toReversed()]) {
    walk.delay(PAUSE).call(() => list.showItem(first, true));
  }
  walk.union().repeatForever().start();
}
