import { Mathf } from '../../core/Mathf.ts';
import type { PointData } from '../../engine/nodes.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import type { NatalRoleFairy } from './NatalRoleFairy.ts';

/** Pixels beside the lake that belong to buttons, and places that a fairy thinks of before she flies. */
const MARGIN = 85;
const TRIES = 6;

/** Somewhere over the lake, beside the buttons, and rather not where another fairy is. */
export function findAir({ width, height }: UiNode, fairies: NatalRoleFairy[]): PointData {
  const spots = Array.from({ length: TRIES }, () => ({
    x: Mathf.random(MARGIN, width - MARGIN),
    y: Mathf.random(0, height),
  }));
  const room = ({ x, y }: PointData) =>
    Math.min(...fairies.map(({ goal }) => Math.hypot(goal.x - x, goal.y - y)));
  return spots.reduce((best, spot) => (room(spot) > room(best) ? spot : best));
}
