import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Spine } from '../../render/Spine.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { CustomStageLeft } from './CustomStageLeft.ts';
import { CustomStageRight } from './CustomStageRight.ts';

/** Every so many seconds an insect may fly by, with a chance in percent. */
const PACE = 0.1;
const CHANCE = 1;
/** Insects come in beyond one edge of the page and leave beyond the other. */
const WAY = [-96, 672];
const HEIGHT = 1024;

/** A page of the way through the valley, with room for eight letter boxes. */
export class CustomStageMap extends withNodes(CustomComponent, {
  CC_stage1: CustomStageLeft,
  CC_stage2: CustomStageRight,
  CC_stage3: CustomStageLeft,
  CC_stage4: CustomStageRight,
  CC_stage5: CustomStageLeft,
  CC_stage6: CustomStageRight,
  CC_stage7: CustomStageLeft,
  CC_stage8: CustomStageRight,
}) {
  static readonly sourceName = 'ui://stage/CustomStageMap';

  override onCreate() {
    super.onCreate();
    Timer.callLoop(PACE, () => this.sendInsects(), this);
  }

  /** From the lower end of the page to the upper one. Where no letter belongs, the page is empty. */
  fillData(stageIds: number[], callback: (stageId: number) => void) {
    // The page may have shown another part of the way before.
    for (const { stageId } of this.slots) mgrGuide.unregisterGuideNode(guideNodeOf(stageId));
    // Its lowest box stands partly on the page below, which must not cover it.
    this.zIndex = Math.max(...stageIds);
    this.slots.forEach((slot, i) => {
      const stageId = stageIds[i] ?? 0;
      slot.visible = stageId > 0;
      if (stageId <= 0) return;
      slot.fillData(stageId, callback);
      mgrGuide.registerGuideNode(guideNodeOf(stageId), slot);
    });
  }

  showMifeng() {
    this.fly('mifeng', 'idle2');
  }

  showHudie() {
    this.fly('hudie', 'idle');
  }

  private get slots() {
    const { stage1, stage2, stage3, stage4, stage5, stage6, stage7, stage8 } = this;
    return [stage1, stage2, stage3, stage4, stage5, stage6, stage7, stage8];
  }

  private sendInsects() {
    if (!this.visible) return;
    if (Mathf.randomEnable(CHANCE)) this.showMifeng();
    if (Mathf.randomEnable(CHANCE)) this.showHudie();
  }

  private fly(spineId: string, anim: string) {
    const insect = Spine.create(spineId);
    if (!insect) return;
    const isBack = Mathf.randomEnable(50);
    const [from, to] = isBack ? [...WAY].reverse() : WAY;
    insect.playAnimation(anim);
    insect.position.set(from, Mathf.random(0, HEIGHT));
    if (isBack) insect.scale.x *= -1;
    this.addChild(insect);
    Tweens.tween(insect)
      .to(10 + 10 * Mathf.random(), { x: to, y: Mathf.random(0, HEIGHT) })
      .call(() => insect.destroy({ children: true }))
      .start();
  }
}

const guideNodeOf = (stageId: number) => `PanelStageScen.buttonStage${stageId}`;
