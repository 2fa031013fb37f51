import type { PerspectiveCamera, Texture } from '../../engine/nodes.ts';
import { mgrChannel } from '../../host/mgrChannel.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { Tools } from '../../core/Tools.ts';
import { mgrRole } from '../../people/mgrRole.ts';
import { Director } from '../../ui/Director.ts';
import { mgrAlertRouter } from '../../ui/mgrAlertRouter.ts';
import { mgrGuide } from '../../ui/mgrGuide.ts';

const SHARE = 'PanelRoleShareDialog';
const PHOTO = { width: 494, height: 728 };

/** Lets the player show her friends who has come: the film of it if there is one, or else a picture. */
export function showNewcomer(camera: PerspectiveCamera) {
  if (mgrGuide.isGuiding()) return;
  const goOn = () => mgrAlertRouter.tryAlertView(1);
  mgrSdk.stopRecordVideo();
  if (mgrChannel.canUseVideoRecord()) {
    const offer = (photo?: Texture) => mgrSdk.showVideoRecordDialog(photo, 1, goOn);
    return Tools.takeAPhoto(PHOTO.width, PHOTO.height, camera, offer);
  }
  const context = { roleId: mgrRole.getNatalRoleId(), bRole: true, fOnClose: goOn };
  const isOffered = mgrChannel.getShareRewardAmount() > 0 && Director.getPanelClass(SHARE);
  if (isOffered) Director.openPanel(SHARE, context);
  else goOn();
}
