import { cop_db } from '../core/cop_db.ts';
import { Global } from '../core/Global.ts';
import { Tweens } from '../core/Tweens.ts';
import type { Texture } from '../engine/nodes.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';
import type { Panels } from '../ui/Panels.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { Group } from '../uikit/Group.ts';
import { Label } from '../uikit/Label.ts';
import { Loader } from '../uikit/Loader.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { mgrChannel } from '../host/mgrChannel.ts';
import { mgrSdk } from '../host/mgrSdk.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    PanelVideoRecordDialog: { texture2d?: string | Texture; tScaleY?: number };
  }
}

/** Offers the film of what the player has just done, to be shown to friends. */
export class PanelVideoRecordDialog extends withNodes(PanelBase3D, {
  CC_loaderPicture: Loader,
  CC_buttonClose: ScaleButton,
  CC_buttonTextClose: ScaleButton,
  CC_buttonShare: Button,
  CC_labelShareReward: Label,
  CC_groupReward: Group,
  CC_labelRewardTip: Label,
}) {
  static override readonly sourceName = 'ui://adv/PanelVideoRecordDialog';
  override readonly PANEL_NAME = '录屏分享';
  /** The picture is a photo of a scene, or a file. For a file, −1 is upright. */
  declare context: Panels['PanelVideoRecordDialog'];

  override buildUi() {
    this.showPicture();
    const isTextShown = cop_db.video_share_mode !== 0;
    this.buttonClose.visible = !isTextShown;
    this.buttonTextClose.visible = isTextShown;
    if (isTextShown) this.fadeIn();

    const reward = mgrChannel.getRecordRewardAmount();
    this.labelShareReward.text = reward;
    this.groupReward.visible = reward > 0;
    this.labelRewardTip.visible = reward <= 0;
    Global.registerListeners(this, {
      SDK_VIDEO_SHARE_SUC: () => this.scheduleOnce(0.01, () => this.close()),
    });
  }

  on_click_buttonShare() {
    mgrSdk.shareVideo();
  }

  on_click_buttonClose() {
    this.close();
  }

  on_click_buttonTextClose() {
    this.close();
  }

  private showPicture() {
    const { texture2d, tScaleY = 1 } = this.context;
    const isFile = typeof texture2d === 'string';
    if (isFile) this.loaderPicture.src = texture2d;
    else if (texture2d) this.loaderPicture.ownTexture = texture2d;
    this.loaderPicture.scaleY = isFile ? -tScaleY : tScaleY;
  }

  private fadeIn() {
    this.buttonTextClose.alpha = 0;
    Tweens.tween(this.buttonTextClose)
      .delay(cop_db.video_share_delay_time)
      .to(0.3, Tweens.PROP.ALPHA1)
      .start();
  }
}
