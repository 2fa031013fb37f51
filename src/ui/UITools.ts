import type { Container } from '../engine/nodes.ts';
import { setLook } from '../uikit/looks.ts';
import { pin } from '../uikit/pin.ts';
import type { UiNode } from '../uikit/UiNode.ts';

type Side = 'left' | 'right';
type End = 'top' | 'bottom';

const edge = (side: Side | End) => (node: Container) => pin(node, side);
const corner =
  (side: Side, end: End) =>
  (node: Container, keepX = false, keepY = false) =>
    pin(node, `${keepX ? '' : side} ${keepY ? '' : end}`);

/**
 * What a layout says once, for code that has to say it later: `pin="top left"` is
 * `UITools.widgetLeftTopMC(node)`. It counts from the authored place, however often one calls it.
 */
export const UITools = {
  widgetLeftTopMC: corner('left', 'top'),
  widgetRightTopMC: corner('right', 'top'),
  widgetLeftBottomMC: corner('left', 'bottom'),
  widgetRightBottomMC: corner('right', 'bottom'),
  widgetLeftMC: edge('left'),
  widgetRightMC: edge('right'),
  widgetTopMC: edge('top'),
  widgetBottomMC: edge('bottom'),

  /** Names of children of children: `imageBg/labelName`. The node itself is `/`. */
  getChild(node: Container, path: string): Container | undefined {
    if (path === '/') return node;
    let found: Container | null | undefined = path ? node : undefined;
    for (const name of path.split('/')) found = name ? found?.getChildByLabel(name) : undefined;
    return found ?? undefined;
  },

  /** The node itself, or whoever bears that name below it. */
  findChild(node: Container, name: string): Container | undefined {
    if (!name) return undefined;
    return node.label === name ? node : (node.getChildByLabel(name, true) ?? undefined);
  },

  /** Makes a picture smaller if its longer side is longer than that. */
  clampSpriteSize(node: UiNode, longest: number) {
    const side = Math.max(node.width, node.height);
    if (side > longest) node.scale.set(longest / side);
  },

  setGray: (node: Container) => setLook(node, 'gray'),
  setRed: (node: Container) => setLook(node, 'red'),
  /** A silhouette. */
  setBlack: (node: Container) => setLook(node, 'black'),
  setNormal: (node: Container) => setLook(node, 'normal'),
};
