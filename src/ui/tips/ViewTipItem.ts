import { Global } from '../../core/Global.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Stage } from '../../engine/Stage.ts';
import { Label } from '../../uikit/Label.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { Director } from '../Director.ts';
import { LAYERS } from '../Layer.ts';
import { ViewBase } from '../ViewBase.ts';
import { withNodes } from '../withNodes.ts';

const MOST = 4;
/**
 * Of the newest line, from the middle of the stage, and from each line to the older one below it. Heroines and
 * fairies have their faces in the upper half.
 */
const FIRST_Y = 165;
const STEP = 70;
/** How much lower all lines are while a dialog needs the middle of the stage, and seconds until they are there. */
const BELOW = 315;
const MAKE_ROOM = 0.2;
/** How far a line rises, and how many seconds it stays. */
const RISE = -88;
const STAY = 2;
/** Between the words and the ends of the ribbon, and between these and the edges of the stage. */
const INSIDE = 46;
const OUTSIDE = 12;
/** Above and below the words. */
const MARGIN = 19;

/** A line of news that comes and goes by itself: `Global.sendMsg('UI_SHOW_TIP', text)`. */
export class ViewTipItem extends withNodes(ViewBase, {
  CC_animNode: UiNode,
  CC_imageBg: Picture,
  CC_textLabel: Label,
}) {
  static override readonly sourceName = 'ui://base/ViewTipItem';
  private static centerNode?: UiNode;
  /** The newest first. */
  private static readonly itemList: ViewTipItem[] = [];
  private static readonly dialogs = new Set<UiNode>();
  private text = '';

  static init() {
    if (this.centerNode) return;
    this.centerNode = new UiNode();
    this.centerNode.setXY(Stage.width / 2, Stage.height / 2);
    Director.getLayer(LAYERS.curtains).addChild(this.centerNode);
    Global.registerListeners(this, { UI_SHOW_TIP: this.playItem });
  }

  /** As long as this dialog is open, no line covers what it says. */
  static keepClearOf(dialog: UiNode) {
    this.dialogs.add(dialog);
    dialog.once('destroyed', () => {
      this.dialogs.delete(dialog);
      this.makeRoom();
    });
    this.makeRoom();
  }

  private static makeRoom() {
    const y = Stage.height / 2 + (this.dialogs.size ? BELOW : 0);
    if (this.centerNode) Tweens.tween(this.centerNode).to(MAKE_ROOM, { y }).start();
  }

  /** Shows a line. If the same words are there already, that line stays longer instead. */
  static playItem(news: string) {
    const text = String(news);
    if (!text) return;
    const same = this.itemList.find((item) => item.text === text);
    if (same) return same.callIfLoaded(() => same.keepAnim());

    const item = this.itemList.length < MOST ? this.makeItem() : this.itemList.pop();
    if (!item) return;
    this.itemList.unshift(item);
    item.text = text;
    item.callIfLoaded(() => item.play());
    this.itemList.forEach((line, k) => (line.y = FIRST_Y + k * STEP));
  }

  private static makeItem() {
    const item = new ViewTipItem();
    this.centerNode?.addChild(item);
    item.create();
    return item;
  }

  private play() {
    this.write();
    const { animNode } = this;
    Object.assign(animNode, { y: 0, alpha: 0, scaleX: 1, scaleY: 1 });
    const rise = Tweens.tween().to(0.2, { y: RISE });
    const appear = Tweens.tween().to(0.15, Tweens.PROP.ALPHA1);
    this.end(Tweens.tween(animNode).parallel(rise, appear));
  }

  /** Says it once more. */
  private keepAnim() {
    const { animNode } = this;
    Object.assign(animNode, { y: RISE, alpha: 1, scaleX: 0, scaleY: 0 });
    this.end(Tweens.tween(animNode).to(0.2, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT));
  }

  private end(begun: ReturnType<typeof Tweens.tween<UiNode>>) {
    this.show();
    begun
      .delay(STAY)
      .to(0.2, Tweens.PROP.ALPHA0)
      .call(() => this.rest())
      .start();
  }

  private rest() {
    this.text = '';
    this.hide();
  }

  /** The ribbon is as large as the words, which take several lines if they are longer than the stage. */
  private write() {
    const { textLabel, imageBg, animNode } = this;
    const room = Stage.width - 2 * (INSIDE + OUTSIDE);
    textLabel.wrap = false;
    textLabel.width = 0;
    textLabel.text = this.text;
    const isLong = textLabel.width > room;
    imageBg.src = isLong ? 'toast-long' : 'toast';
    if (isLong) Object.assign(textLabel, { wrap: true, width: room });
    imageBg.width = textLabel.width + 2 * INSIDE;
    imageBg.height = textLabel.height + 2 * MARGIN;
    imageBg.x = textLabel.x = animNode.width / 2;
  }
}
