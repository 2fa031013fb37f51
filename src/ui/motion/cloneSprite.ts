import { Label } from '../../uikit/Label.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';

/** A copy of a node with all that hangs on it. Nodes without a name are left out, with what is theirs. */
export function cloneSprite(node: UiNode): UiNode | undefined {
  const copy = _cloneSingleSprite(node);
  if (!copy || !isPlain(node)) return copy;
  for (const child of node.children) {
    const part = child instanceof UiNode && cloneSprite(child);
    if (part) copy.addChild(part);
  }
  return copy;
}

export function _cloneSingleSprite(node: UiNode): UiNode | undefined {
  if (!node.label) return undefined;
  const copy = copyOf(node);
  copy.label = node.label;
  copy.setAnchor(node.pivot.x / node.width || 0, node.pivot.y / node.height || 0);
  copy.position.copyFrom(node.position);
  copy.scale.copyFrom(node.scale);
  copy.angle = node.angle;
  return copy;
}

/** Pictures and words make their own parts. */
const isPlain = (node: UiNode) => !(node instanceof Picture || node instanceof Label);

function copyOf(node: UiNode) {
  if (node instanceof Label) return node.copy();
  const copy = node instanceof Picture ? new Picture() : new UiNode();
  if (copy instanceof Picture && node instanceof Picture) copy.texture = node.texture;
  copy.resize(node.width, node.height);
  return copy;
}
