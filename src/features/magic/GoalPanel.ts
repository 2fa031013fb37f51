import { mgrChannel } from '../../host/mgrChannel.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { Tweens } from '../../core/Tweens.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrTip } from '../../ui/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Progress } from '../../uikit/Progress.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';

const FILLING = 0.5;
const QUESTION = '小Orlenne还没练习完喔！确定要退出和她的互动吗？（退出会清除礼包进度）';

/** What such a screen binds beside its own nodes. */
export const GOAL = {
  CC_compTarget: UiNode,
  CC_labelTargetContent: Label,
  CC_progressBar: Progress,
  CC_imageProgressEffect: UiNode,
  CC_buttonGift: ScaleButton,
  CC_imageBallBg: UiNode,
  CC_labelBallTip: Label,
  CC_imageLiftBall1: UiNode,
  CC_imageLiftBall2: UiNode,
  CC_imageLiftBall3: UiNode,
};

/** A screen on which a bar fills towards a present, and which one does not leave by accident. */
export class GoalPanel extends withNodes(PanelBase3D, GOAL) {
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;

  /** The player has had enough, or all that there was. */
  protected goHome() {}

  /** How often she may still drop the ball. Other games know no such thing. */
  protected showLives(count = 0, isBallGame = false) {
    this.imageBallBg.visible = this.labelBallTip.visible = isBallGame;
    const balls = [this.imageLiftBall1, this.imageLiftBall2, this.imageLiftBall3];
    balls.forEach((ball, i) => (ball.visible = isBallGame && i < count));
  }

  /** Fills the bar up to a part of the whole, and tells when it is there. */
  protected showGoal(words: string, part: number, arrive?: () => void) {
    const { labelTargetContent, progressBar, buttonGift } = this;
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

  protected askToLeave() {
    const confirm = () => {
      if (this.destroyed) return;
      if (mgrChannel.canUseVideoRecord()) mgrSdk.stopRecordVideo();
      this.goHome();
    };
    mgrTip.alertPrompt(QUESTION, '提示', confirm, undefined, '确定', '取消');
  }

  private followBar() {
    const { progressBar: bar, imageProgressEffect: comet } = this;
    comet.x = bar.x - bar.width / 2 + bar.endX;
    comet.visible = bar.value > 0;
  }
}
