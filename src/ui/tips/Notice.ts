import { Graphics } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import { Label } from '../../uikit/Label.ts';
import type { LetterStyleName } from '../../uikit/letterStyles.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';

const WIDTH = 440;
const HEIGHT = 176;
/** Above the foot of the stage, as in the page. */
const FOOT = 0.22;

/** A card that says why nothing happens, with one way on. No picture may have come yet, so pens draw it. */
export class Notice extends UiNode {
  constructor(text: string, way: string, go: () => void) {
    super();
    const paper = new Graphics().roundRect(0, 0, WIDTH, HEIGHT, 28).fill('#fffdfb');
    this.addChild(paper.stroke({ color: '#ffc6d5', width: 3 }));
    this.resize(WIDTH, HEIGHT);
    this.centerAt(Stage.width / 2, Stage.height * (1 - FOOT) - HEIGHT / 2);
    write(this, text, 'label').centerAt(WIDTH / 2, 52);

    const button = this.addChild(new ScaleButton());
    const satin = new Graphics().roundRect(0, 4, 180, 56, 28).fill('#d9507f');
    button.addChild(satin.roundRect(0, 0, 180, 56, 28).fill('#ff7f9f'));
    button.resize(180, 56);
    button.centerAt(WIDTH / 2, 120);
    write(button, way, 'white').centerAt(90, 27);
    button.onClick(this, go);
  }
}

function write(node: UiNode, text: string, style: LetterStyleName) {
  const label = node.addChild(Object.assign(new Label(), { style, size: 22, text }));
  if (label.width > WIDTH - 40) label.width = WIDTH - 40;
  return label;
}
