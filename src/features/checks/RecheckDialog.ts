import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';
import type { CheckGame } from './checkGames.ts';

/** What the layouts of both questions have in common. */
export const RECHECK = {
  CC_buttonLetGo: Button,
  CC_buttonGoOn: Button,
  CC_loaderAdTag: Loader,
};

/** The magnifier has seen nothing: let the child go, or look once more? The second may cost a video. */
export class RecheckDialog extends VideoOffer {
  override bOpenAndCloseAnim = true;
  declare context: {
    studentId: number;
    /** Nothing costs a video any more in this round. */
    bUseAded: boolean;
    forceCallback(): void;
    cancleCallback(): void;
  };
  declare readonly loaderAdTag: Loader;
  readonly game!: CheckGame;

  protected override get advName() {
    return this.game.forceCheck;
  }

  override buildUi() {
    const { loaderAdTag, advName, context } = this;
    loaderAdTag.visible = !context.bUseAded && mgrAdv.checkActive(advName);
    dressAdTag(loaderAdTag, advName);
    if (loaderAdTag.visible) this.offer();
  }

  on_click_buttonLetGo() {
    this.goWithout(() => this.closeWith(() => this.context.cancleCallback()));
  }

  on_click_buttonGoOn() {
    if (this.loaderAdTag.visible) this.watch();
    else this.getReward();
  }

  protected override getReward() {
    return this.closeWith(() => this.context.forceCallback());
  }
}
