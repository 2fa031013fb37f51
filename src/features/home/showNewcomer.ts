import { mgrChannel } from '../../host/mgrChannel.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { offerRecording } from '../../offers/offerRecording.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { Director } from '../../ui/Director.ts';
import { isBuilt } from '../../ui/feature.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import type { PanelBase3D } from '../../ui/PanelBase3D.ts';

const SHARE = 'PanelRoleShareDialog';

/** Lets the player show her friends who has come: the film of it if there is one, or else a picture. */
export function showNewcomer(home: PanelBase3D) {
  if (mgrGuide.isGuiding()) return;
  // She may have won something for telling her friends, and sees that first.
  const goOn = () => mgrTip.waitGotItemClear(home, () => mgrAlertRouter.tryAlertView(MOMENT.home));
  if (mgrChannel.canUseVideoRecord()) return offerRecording(home, goOn);
  mgrSdk.stopRecordVideo();
  const context = { roleId: mgrRole.getNatalRoleId(), bRole: true, fOnClose: goOn };
  const isOffered = mgrChannel.getShareRewardAmount() > 0 && isBuilt(SHARE);
  if (isOffered) Director.openPanel(SHARE, context);
  else goOn();
}
