import { Picture } from '../uikit/Picture.ts';
import { MathUtils, Vector3 } from '../engine/nodes.ts';
import { STAGE } from '../engine/Stage.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import words from '../../content/tables/words_bubble.json';
import { Clock } from '../engine/Clock.ts';
import { Script } from '../engine/Script.ts';
import type { PlaceView } from '../render/PlaceView.ts';
import { motions } from '../ui/motions.ts';
import type { PanelMain } from './PanelMain.ts';
import type { Wander } from './Wander.ts';

/** From the middle of the bubble to its tail, and to the tip of that. */
const TAIL = { x: 59, tip: 62 };
/** The bubble keeps away from the buttons at both sides. */
const EDGE = 200;

/** What the fairy says, in a bubble above her, whenever she has come to rest. */
export class Chatter extends Script<PlaceView> {
  private readonly head = new Vector3();
  private readonly bubble: UiNode;
  private readonly tail?: Picture;

  constructor(
    private readonly panel: PanelMain,
    private readonly wander: Wander,
  ) {
    super();
    this.bubble = panel.comFairyTip;
    this.bubble.visible = false;
    const pictures = this.bubble.children.filter((child) => child instanceof Picture);
    this.tail = pictures.find(({ src }) => src === 'bubble-tail');
  }

  override update() {
    const { bubble, panel, wander } = this;
    const speaks = !panel.isClosing && wander.isAtRest;
    if (speaks && !bubble.visible) this.begin();
    bubble.visible = speaks;
    if (speaks) this.followFairy();
  }

  private begin() {
    const lines = words.filter(({ who, when }) => who === 'fairy' && when === 'home');
    this.panel.labelFairyDialog.text = lines[Math.floor(Clock.random() * lines.length)].text;
    void motions.pop(this.bubble);
  }

  private followFairy() {
    const { bubble, head, node, tail } = this;
    if (!bubble.parent) return;
    head.copy(this.wander.fairy.position).y += 0.5;
    const { x, y } = bubble.parent.toLocal(node.stagePoint(head));
    // It opens towards the middle, and the tail stays with her.
    const side = Math.sign(STAGE.width / 2 - x) || 1;
    const middle = MathUtils.clamp(x + side * TAIL.x, EDGE, STAGE.width - EDGE);
    bubble.setXY(middle, y - TAIL.tip);
    if (!tail) return;
    tail.x = bubble.width / 2 - side * TAIL.x;
    tail.scale.x = side;
  }
}
