import type { UiNode } from '../../uikit/UiNode.ts';

const ROW = { size: 'width', place: 'x' } as const;
const COLUMN = { size: 'height', place: 'y' } as const;

/**
 * Puts those children side by side that one sees. With an anchor of 0.5 they stand in the middle; any
 * other up to 1 is the part of the container where they begin, and larger ones count in pixels.
 */
export function layoutH(container: UiNode, gap = 8, anchor = 0.5, usesScale = true) {
  lineUp(container, ROW, gap, anchor, usesScale);
}

export function layoutHWidgets(container: UiNode, gap = 3, anchor = 0.5, usesScale = true) {
  layoutH(container, gap, anchor, usesScale);
}

/** The same, one below the other. */
export function layoutV(container: UiNode, gap = 8, anchor = 0.5) {
  lineUp(container, COLUMN, gap, anchor, true);
}

function lineUp(
  container: UiNode,
  { size, place }: typeof ROW | typeof COLUMN,
  gap: number,
  anchor: number,
  usesScale: boolean,
) {
  const shown = (container.children as UiNode[]).filter(({ visible }) => visible);
  const scaleOf = (node: UiNode) => (usesScale ? node.scale[place] : 1);
  const total = shown.reduce((sum, node) => sum + node[size] * scaleOf(node) + gap, -gap);
  let start = anchor > 1 ? anchor : container[size] * anchor;
  if (anchor === 0.5) start -= total / 2;
  for (const node of shown) {
    node[place] = start + node.pivot[place] * scaleOf(node);
    start += node[size] * scaleOf(node) + gap;
  }
}
