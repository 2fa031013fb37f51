import { Graphics } from '../engine/nodes.ts';
import { Stage } from '../engine/Stage.ts';
import { Label } from '../uikit/Label.ts';
import type { LetterStyleName } from '../uikit/letterStyles.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { UiNode } from '../uikit/UiNode.ts';
import type { Trouble } from './FirstPage.ts';

const WIDTH = 440;
const HEIGHT = 176;
/** Above the foot of the stage, as in the page. */
const FOOT = 0.22;

let notice: UiNode | undefined;

/** What the page would say, on the game's own stage: hosts have no page. No picture may have come yet, so pens draw it. */
export function sayOnStage(trouble?: Trouble) {
  notice?.destroy();
  notice = trouble && Stage.root.addChild(makeNotice(trouble));
}

function makeNotice({ text, retry }: Trouble) {
  const paper = new Graphics().roundRect(0, 0, WIDTH, HEIGHT, 28).fill('#fffdfb');
  const card = boxOf(new UiNode(), paper.stroke({ color: '#ffc6d5', width: 3 }), WIDTH, HEIGHT);
  card.centerAt(Stage.width / 2, Stage.height * (1 - FOOT) - HEIGHT / 2);
  write(card, text, 'label').centerAt(WIDTH / 2, 52);

  const satin = new Graphics().roundRect(0, 4, 180, 56, 28).fill('#d9507f');
  satin.roundRect(0, 0, 180, 56, 28).fill('#ff7f9f');
  const button = card.addChild(boxOf(new ScaleButton(), satin, 180, 56));
  button.centerAt(WIDTH / 2, 120);
  write(button, '再试一次', 'white').centerAt(90, 27);
  button.onClick(card, () => {
    sayOnStage();
    retry();
  });
  return card;
}

function boxOf<Node extends UiNode>(node: Node, picture: Graphics, width: number, height: number) {
  node.resize(width, height);
  node.addChild(picture);
  return node;
}

function write(node: UiNode, text: string, style: LetterStyleName) {
  const label = node.addChild(Object.assign(new Label(), { style, size: 22, text }));
  if (label.width > WIDTH - 40) label.width = WIDTH - 40;
  return label;
}
