import { isNodeVaild } from '../core/isNodeVaild.ts';
import { Logger } from '../core/Logger.ts';
import { Timer } from '../core/Timer.ts';
import { Tools } from '../core/Tools.ts';
import type { Texture } from '../engine/nodes.ts';
import { mgrChannel } from '../host/mgrChannel.ts';
import { mgrSdk } from '../host/mgrSdk.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';
import type { PanelBase3D } from '../ui/PanelBase3D.ts';
import { UiHelper } from '../ui/UiHelper.ts';

/** The size of the picture with which a recording is offered. */
const COVER = { width: 494, height: 728 };

/** Films what the player does from now on, where the host can do that and the player wants it. */
export function startRecording() {
  if (mgrChannel.canUseVideoRecord()) mgrSdk.startRecordVideo();
}

/**
 * Ends the recording and offers it to the player, to show it to friends. Its cover is a file, or else a
 * picture of the screen. Then the screen goes on: at once if there is nothing to offer, and never if it has
 * gone.
 */
export function offerRecording(screen: PanelBase3D, goOn: () => void, cover?: string) {
  mgrSdk.stopRecordVideo();
  if (!mgrChannel.canUseVideoRecord() || !mgrSdk.isRecordWorthSharing) return goOn();
  // Friends who look at it may bring a reward.
  const onClose = () => mgrTip.waitGotItemClear(screen, goOn);
  // Pictures from files have their first row at the top, photos at the bottom.
  if (cover) return mgrSdk.showVideoRecordDialog(cover, -1, onClose);
  Tools.takeAPhoto(COVER.width, COVER.height, screen.camera, (photo) => {
    Logger.log('分享录屏2');
    if (!isNodeVaild(screen)) return free(photo);
    UiHelper.playPhotoFlash();
    mgrSdk.showVideoRecordDialog(photo, 1, () => {
      // The dialog is still seen in this frame, with the picture in it.
      Timer.callLaterFrame(2, () => free(photo));
      onClose();
    });
  });
}

function free(photo?: Texture) {
  if (!photo?.destroyed) photo?.destroy(true);
}
