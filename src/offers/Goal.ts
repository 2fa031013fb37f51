import { Tweens } from '../core/Tweens.ts';
import { ease } from '../engine/ease.ts';
import { Tween } from '../engine/Tween.ts';
import { EffectView } from '../ui/scene/EffectView.ts';
import type { Fields } from '../ui/withNodes.ts';
import { Label } from '../uikit/Label.ts';
import { Progress } from '../uikit/Progress.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { UiNode } from '../uikit/UiNode.ts';

/** Seconds in which the bar fills. */
const FILLING = 0.5;
/** Pixels above the start button, where the goal appears. */
const ABOVE_START = 200;

/** What a game binds for its goal: the nodes of `Target` in its layout. */
export const GOAL = {
  CC_compTarget: UiNode,
  CC_labelTargetContent: Label,
  CC_progressBar: Progress,
  CC_imageProgressEffect: UiNode,
  CC_buttonGift: ScaleButton,
};

/** Tells at the top of a game how far the player has come: words, and a bar that fills towards a present. */
export class Goal {
  constructor(private readonly nodes: Fields<typeof GOAL>) {
    nodes.compTarget.visible = false;
  }

  /** Appears in the middle of the screen, and rises to its place. */
  async enter(start: UiNode) {
    const { compTarget, buttonGift } = this.nodes;
    const { y } = compTarget;
    Object.assign(compTarget, { y: start.y - ABOVE_START, visible: true });
    compTarget.scale.set(0);
    await Tween.to(compTarget, { scale: 1 }, { seconds: 0.3, ease: ease.backOut });
    await Tween.to(compTarget, { y }, { seconds: 0.4, delay: 0.3, ease: ease.linear });
    if (!buttonGift.destroyed) EffectView.behind(buttonGift, 'eff_ui_baoxiang_glow');
  }

  /** Is there already, from the screen before. */
  stay() {
    const { compTarget, buttonGift } = this.nodes;
    compTarget.visible = true;
    EffectView.behind(buttonGift, 'eff_ui_baoxiang_glow');
  }

  hide() {
    this.nodes.compTarget.visible = false;
  }

  /** Fills the bar up to a part of the whole, and calls back when it is there. */
  show(words: string, part: number, arrive?: () => void) {
    const { labelTargetContent, progressBar, buttonGift } = this.nodes;
    labelTargetContent.text = words;
    Tweens.tween<Progress>(progressBar)
      .to(FILLING, { value: 100 * Math.min(1, part) }, { onUpdate: () => this.followBar() })
      .call(() => {
        if (part < 1) {
          const pulse = Tweens.tween<UiNode>(buttonGift);
          pulse.to(0.15, { scale: 1.2 }).to(0.15, { scale: 1 }).start();
        }
        arrive?.();
      })
      .start();
  }

  private followBar() {
    const { progressBar: bar, imageProgressEffect: comet } = this.nodes;
    comet.x = bar.x - bar.width / 2 + bar.endX;
    comet.visible = bar.value > 0;
  }
}
