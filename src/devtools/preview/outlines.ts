import { Container, Graphics, type Container as Node } from 'pixi.js';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { UiNode } from '../../uikit/UiNode.ts';

const COLORS = ['#2f7bff', '#e0407f', '#0d8a77', '#8a4fd6'];

/** A frame around each node that code looks up, with its name. Cells have names of their own and are left out. */
export function outlineBound(root: Container): Container {
  const outlines = new Container();
  const visit = (node: Node) => {
    if (!node.visible) return;
    if (node instanceof UiNode && /^cc_/i.test(node.label)) {
      outlines.addChild(outline(node, COLORS[outlines.children.length % COLORS.length]));
    }
    if (!(node instanceof List)) node.children.forEach(visit);
  };
  visit(root);
  return outlines;
}

function outline(node: UiNode, color: string) {
  const middle = { x: node.centerX, y: node.centerY };
  const { x, y } = node.parent?.toGlobal(middle) ?? middle;
  const width = Math.max(node.width * node.scale.x, 8);
  const height = Math.max(node.height * node.scale.y, 8);
  const [left, top] = [x - width / 2, y - height / 2];

  const name = new Label();
  Object.assign(name, { size: 12, color: '#ffffff', align: 'left', text: node.label.slice(3) });
  name.setXY(left + 2, top + 6);
  const frame = new Graphics().rect(left, top, width, height).stroke({ color, width: 1.5 });
  frame.rect(left, top, name.width + 4, 13).fill(color);
  return new Container({ children: [frame, name] });
}
