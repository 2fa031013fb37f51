import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { Shape } from '../../uikit/Shape.ts';
import { UiNode } from '../../uikit/UiNode.ts';

const COLORS = ['#2f7bff', '#e0407f', '#0d8a77', '#8a4fd6'];

/** A frame around each node that code looks up, with its name. Cells have names of their own and are left out. */
export function outlineBound(root: UiNode): UiNode {
  const outlines = new UiNode();
  const visit = (node: UiNode['children'][number]) => {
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

  const name = new Label();
  Object.assign(name, { size: 12, color: '#ffffff', align: 'left', text: node.label.slice(3) });
  name.setXY(2, 6);
  const frame = new Shape();
  frame.fill = color;
  frame.draw((pen) => {
    pen
      .rect(0, 0, name.width + 4, 13)
      .rect(0, 0, width, 1.5)
      .rect(0, height, width, 1.5);
    pen.rect(0, 0, 1.5, height).rect(width, 0, 1.5, height);
  });
  frame.setXY(x - width / 2, y - height / 2);
  frame.addChild(name);
  return frame;
}
