import { Tweens } from '../../core/Tweens.ts';
import { MathUtils, Vector3, type Object3D } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { STAGE } from '../../engine/Stage.ts';
import type { PlaceView } from '../../render/PlaceView.ts';
import type { Label } from '../../uikit/Label.ts';
import { Picture } from '../../uikit/Picture.ts';
import type { UiNode } from '../../uikit/UiNode.ts';

/** Metres from the fairy's head bone up to the bubble: above her hat, and above the heroine's eyes. */
const ABOVE = 0.31;
/** From the middle of the bubble down to the tip of its tail, and how far that may be aside. */
const TAIL = { tip: 62, reach: 59 };
/** The bubble keeps away from the buttons at both sides, and high up also from gold and diamonds. */
const EDGE = 200;
const PURSE = { right: 244, bottom: 158 };
/** An open drawer is wider than its button, and hides a fairy to whom the tail cannot reach. */
const DRAWER = 350;
/** Any higher, and the bubble would leave the screen. */
const TOP = 56;
const SECONDS = 3;

/** What the bubble has to know of home. */
interface Home {
  readonly place: PlaceView;
  readonly labelFairyDialog: Label;
  readonly fairyMain?: Object3D;
  readonly hasOpenDrawer: boolean;
}

/** What the fairy at home says, in a bubble that goes with her. */
export class HomeBubble extends Script<UiNode> {
  private readonly place = new Vector3();
  private tail?: Picture;
  private head?: Object3D;

  constructor(private readonly home: Home) {
    super();
  }

  override awake() {
    const pictures = this.node.children.filter((child) => child instanceof Picture);
    this.tail = pictures.find(({ src }) => src === 'bubble-tail');
  }

  /** New words take the place of the old ones. */
  say(text: string) {
    const { home, node } = this;
    this.head = home.fairyMain?.getObjectByName('Bip001 Head');
    if (!this.head) return;
    home.labelFairyDialog.text = text;
    node.visible = true;
    this.update();
    Tweens.tween<UiNode>(node)
      .to(0.2, Tweens.PROP.SCALE0)
      .to(0.3, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT)
      .delay(SECONDS)
      .to(0.2, Tweens.PROP.SCALE0)
      .hide()
      .start();
  }

  override update() {
    const { home, head, node, place, tail } = this;
    if (!head || head.destroyed || !node.parent) return;
    head.getWorldPosition(place).y += ABOVE;
    const { x, y } = node.parent.toLocal(home.place.stagePoint(place));
    const height = Math.max(y - TAIL.tip, TOP);
    const left = height < PURSE.bottom ? PURSE.right : home.hasOpenDrawer ? DRAWER : EDGE;
    const middle = MathUtils.clamp(x, left, STAGE.width - EDGE);
    node.setXY(middle, height);
    // Or her words would seem to be the heroine's.
    node.renderable = !home.hasOpenDrawer || x > DRAWER - TAIL.reach;
    if (!tail) return;
    // The tail stays above the fairy, also where the bubble cannot.
    const lean = MathUtils.clamp(x - middle, -TAIL.reach, TAIL.reach);
    tail.x = node.width / 2 + lean;
    tail.scale.x = lean > 0 ? -1 : 1;
  }
}
