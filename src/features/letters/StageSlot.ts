/*
 * Fills a reusable button with one letter and shows it in one of three states. The click listener
 * is attached once at creation and looks up the stored id and callback at the moment of the tap,
 * so a slot can be filled again without a new listener, and a tap before the first fill does
 * nothing.
 */
import { db } from '../../core/db.ts';
import { Tweens } from '../../core/Tweens.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { mgrStage } from '../../people/story/mgrStage.ts';

const { SINE_IN, SINE_OUT } = Tweens.OPTION;

/** The letter box of one letter on the map: delivered, the next one, or still asleep. */
export class StageSlot extends withNodes(CustomButton, {
  CC_imageBgLock: UiNode,
  CC_imageBgunLock: UiNode,
  CC_imageBgSeleted: UiNode,
  CC_titleBgNormal: UiNode,
  CC_titleBgSelect: UiNode,
  CC_imageFinished: UiNode,
  CC_imageTengtiao: UiNode,
  CC_nameNormal: Label,
  CC_titleNormal: Label,
  CC_nameSelect: Label,
  CC_titleSelect: Label,
  CC_loaderReward: Loader,
}) {
  stageId = 0;
  private callback?: (stageId: number) => void;

  override onCreate() {
    super.onCreate();
    this.onClick(this, () => this.callback?.(this.stageId));
  }

  fillData(stageId: number, callback: (stageId: number) => void) {
    const { name = '', rewards = [] } = db.get_stage_db(stageId) ?? {};
    this.stageId = stageId;
    this.callback = callback;
    for (const title of [this.titleNormal, this.titleSelect]) title.text = stageId;
    for (const label of [this.nameNormal, this.nameSelect]) label.text = name;

    const isNext = stageId === mgrStage.getCurrentStageId();
    // The next letter takes precedence over a delivered one, so exactly one of the three flags is
    // true.
    const isDelivered = !isNext && mgrStage.isDelivered(stageId);
    const isAsleep = !isNext && !isDelivered;
    // A delivered letter shows the first item of its first reward, the others what getPrize names.
    // Without an item or a row for it the picture is emptied.
    const [itemId] = (isDelivered ? rewards[0] : mgrStage.getPrize(stageId)) ?? [];
    this.loaderReward.src = (itemId && db.get_item_db(itemId)?.icon) || '';
    for (const node of [
      this.imageBgSeleted,
      this.titleBgSelect,
      this.titleSelect,
      this.nameSelect,
    ]) {
      node.visible = isNext;
    }
    for (const node of [this.titleBgNormal, this.titleNormal, this.nameNormal]) {
      node.visible = !isNext;
    }
    for (const node of [this.imageBgLock, this.imageTengtiao]) node.visible = isAsleep;
    for (const node of [this.imageBgunLock, this.imageFinished]) node.visible = isDelivered;
    this.beckon(isNext);
  }

  /** The one to tap next. */
  private beckon(isNext: boolean) {
    // Filling a slot again would otherwise start a second pulse over the first, and a stopped
    // pulse can leave the scale between 0.95 and 1.05.
    Tweens.clearTween(this);
    this.scale.set(1);
    if (!isNext) return;
    // One round takes four seconds and ends at the scale of 1 where it began, so the repetition
    // shows no jump.
    Tweens.tween(this)
      .to(1, { scale: 1.05 }, SINE_OUT)
      .to(1, { scale: 1 }, SINE_IN)
      .to(1, { scale: 0.95 }, SINE_OUT)
      .to(1, { scale: 1 }, SINE_IN)
      .union()
      .repeatForever()
      .start();
  }
}
