import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { showPair } from '../../people/showPair.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelBianshenSelectDialog: { fNormal(): void; fLuxury(): boolean };
  }
}

const WONDER = 'wonder';
/** What lessons hear, whichever button is tapped. */
const CHOICE = 'PanelBianshenSelectDialog.clickButtonNormal';

/** Shall the heroine change quietly, or with her fairy and all the lights? That costs a video. */
export class PanelBianshenSelectDialog extends withNodes(VideoOffer, {
  CC_buttonClose: ScaleButton,
  CC_loaderRoleIcon: Loader,
  CC_loaderFairyIcon: Loader,
  CC_buttonNormal: Button,
  CC_buttonLuxury: Button,
  CC_imageAdYellowTag: Loader,
}) {
  static override readonly sourceName = 'ui://stage/PanelBianshenSelectDialog';
  override readonly PANEL_NAME = '结算变身选择';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelBianshenSelectDialog'];

  protected override get advName() {
    return 'ad_settlement';
  }

  override buildUi() {
    mgrSound.play(WONDER);
    showPair(this);
    mgrGuide.registerGuideNode('PanelBianshenSelectDialog.buttonNormal', this.buttonLuxury);
    this.offer();
    this.imageAdYellowTag.visible = !mgrGuide.isGuiding();
    dressAdTag(this.imageAdYellowTag, this.advName);
  }

  on_click_buttonNormal() {
    this.goWithout(() => {
      this.context.fNormal();
      mgrGuide.sendGuideMsg(CHOICE);
    });
  }

  on_click_buttonLuxury() {
    if (this.isPaid) return;
    if (!mgrGuide.isGuiding()) return this.watch();
    this.context.fLuxury();
    mgrGuide.sendGuideMsg(CHOICE);
  }

  on_click_buttonClose() {
    this.close();
  }

  protected override getReward() {
    return !this.isPaid && this.context.fLuxury();
  }
}
