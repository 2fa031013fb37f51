import { Tweens } from '../../core/Tweens.ts';
import { Timer } from '../../core/Timer.ts';
import type { PointData } from '../../engine/nodes.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { motions } from '../../ui/motion/motions.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';

/** Seconds for which a ticket flies, and for which its stamp can be seen. */
const FLIGHT = 0.5;
const LOOK = 0.9;
/** The size of a ticket in a hand. */
const SMALL = 0.1;

/** Shows a ticket, which the player accepts or refuses. */
export class CustomTicketBoard extends withNodes(CustomComponent, {
  CC_loaderTicket: Loader,
  CC_imagePassTag: Picture,
  CC_imageUnpassTag: Picture,
  CC_buttonTicketPass: Button,
  CC_buttonTicketUnpass: Button,
}) {
  static readonly sourceName = 'ui://termBeginCheck/TicketBoard';
  private decide?: (isPassed: boolean) => void;
  private hand: PointData = { x: 0, y: 0 };
  private home: PointData = { x: 0, y: 0 };

  override onCreate() {
    const { x, y } = this.loaderTicket;
    this.home = { x, y };
    this.visible = false;
  }

  /** The ticket flies out of a hand, at a point of the stage. It takes one decision. */
  showTicket(icon: string, hand: PointData, decide: (isPassed: boolean) => void) {
    const { loaderTicket, home, buttonTicketPass, buttonTicketUnpass } = this;
    this.hand = this.toLocal(hand);
    this.visible = true;
    this.imagePassTag.visible = this.imageUnpassTag.visible = false;
    loaderTicket.src = icon;
    Object.assign(loaderTicket, { x: this.hand.x, y: this.hand.y, scaleX: SMALL, scaleY: SMALL });
    Tweens.tween(loaderTicket)
      .to(FLIGHT, { ...home, scale: 1 }, Tweens.OPTION.SINE_OUT)
      .start();
    for (const button of [buttonTicketPass, buttonTicketUnpass]) {
      button.visible = true;
      void motions.pop(button, FLIGHT / 2);
    }
    this.decide = decide;
  }

  on_click_buttonTicketPass() {
    this.stamp(true);
  }

  on_click_buttonTicketUnpass() {
    this.stamp(false);
  }

  private stamp(isPassed: boolean) {
    const { decide } = this;
    if (!decide) return;
    this.decide = undefined;
    this.buttonTicketPass.visible = this.buttonTicketUnpass.visible = false;
    UiHelper.playStampEffect(isPassed ? this.imagePassTag : this.imageUnpassTag);
    Timer.callLater(LOOK, () => this.giveBack(() => decide(isPassed)), this);
  }

  private giveBack(done: () => void) {
    const { x, y } = this.hand;
    this.imagePassTag.visible = this.imageUnpassTag.visible = false;
    Tweens.tween(this.loaderTicket)
      .to(FLIGHT / 2, { x, y, scale: SMALL }, Tweens.OPTION.SINE_IN)
      .call(() => (this.visible = false))
      .start();
    done();
  }
}
