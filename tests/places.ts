import type { Container, PointData } from '../src/engine/nodes.ts';
import type { GamePage } from './GamePage.ts';

/** Why a finger would not meet it there; nothing if it would. */
export function obstacleTo(page: GamePage, where: Container | PointData): string | undefined {
  const { Stage } = page.game;
  const { x, y } = middleOf(where);
  if (!(x >= 0 && y >= 0 && x < Stage.width && y < Stage.height)) return 'it is off the stage';
  const point = Stage.toPage({ x, y });
  const top = page.window.document.elementFromPoint(point.x, point.y);
  if (top !== Stage.canvas) return `the page shows #${top?.id} above it`;
  if (!isNode(where)) return undefined;

  if (where.destroyed) return 'it has gone';
  const hidden = lineOf(where).find(({ visible, alpha }) => !visible || !alpha);
  if (hidden) return `${nameOf(hidden)} is hidden`;
  const { rootBoundary } = Stage.pixi.events;
  rootBoundary.rootTarget = Stage.root;
  const met: Container | null = rootBoundary.hitTest(x, y);
  if (!met) return 'nothing there listens to fingers';
  const isMet = lineOf(met).includes(where) || lineOf(where).includes(met);
  return isMet ? undefined : `${lineOf(met).map(nameOf).reverse().join('/')} lies above it`;
}

/** Where on the stage a finger touches it. */
export function middleOf(where: Container | PointData): PointData {
  if (!isNode(where)) return where;
  const { x, y, width, height } = 'reach' in where ? boxOf(where) : where.getLocalBounds();
  return where.toGlobal({ x: x + width / 2, y: y + height / 2 });
}

export function nameOf(place: string | Container | PointData) {
  if (typeof place === 'string') return place;
  return isNode(place) ? place.label || place.constructor.name : `${place.x}, ${place.y}`;
}

const isNode = (where: Container | PointData): where is Container => 'children' in where;

/** Of the interface: a button may be there without a picture. */
const boxOf = ({ width, height }: Container) => ({ x: 0, y: 0, width, height });

/** A node and all that it stands in. */
function lineOf(node: Container): Container[] {
  return node.parent ? [node, ...lineOf(node.parent)] : [node];
}
