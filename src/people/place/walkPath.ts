import { Tweens } from '../../core/Tweens.ts';
import type { Container, PointData } from '../../engine/nodes.ts';

interface Gait {
  /** Pixels a second. */
  speed: number;
  /** Called before each leg that leads to one side. */
  turn(toRight: boolean): void;
}

/**
 * Leads a pupil from point to point. Another motion of hers takes over from this one, which then never calls
 * `arrive`.
 */
export function walkPath(
  walker: Container,
  path: readonly PointData[],
  { speed, turn }: Gait,
  arrive?: () => void,
) {
  const walk = Tweens.tween(walker);
  let from: PointData = { x: walker.x, y: walker.y };
  for (const { x, y } of path) {
    const way = x - from.x;
    if (way) walk.call(() => turn(way > 0));
    walk.to(Math.hypot(way, y - from.y) / speed, { x, y });
    from = { x, y };
  }
  walk.call(() => arrive?.()).start();
}
