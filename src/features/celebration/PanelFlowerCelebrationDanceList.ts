/*
 * Lists the dances that players may have and leads from each to its recipe. The cells get two
 * callbacks: one opens the recipe panel, the other shows a video and unlocks the dance in
 * mgrFlowerCelebration afterwards. The list is drawn again when a video has been shown.
 */
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { Director } from '../../ui/Director.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomDancePartIcon } from './CustomDancePartIcon.ts';
import { isOffered } from './dances.ts';
import { mgrFlowerCelebration } from './mgrFlowerCelebration.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFlowerCelebrationDanceList: void;
  }
}

const RECIPE = 'flower_celebration_dance_peifang';

/** All dances. The recipe of a dance is known once the heroine has danced it, or for a video. */
export class PanelFlowerCelebrationDanceList extends withNodes(PanelBase3D, {
  CC_buttonClose: ScaleButton,
  CC_listDances: List,
}) {
  static override readonly sourceName = 'ui://flowerCelebration/PanelFlowerCelebrationDanceList';
  override readonly PANEL_NAME = '花之庆典舞蹈列表';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    const dances = Object.values(db.get_flower_celebration_action_db_map()).filter(isOffered);
    // Read once for the whole panel, so each cell gets the same value, and the offer is counted
    // once per opening, not once per dance.
    const hasVideo = mgrAdv.checkActive(RECIPE);
    if (hasVideo) mgrAdv.statisVideoShow(RECIPE);
    this.listDances.fill(dances, {
      draw: (cell: CustomDancePartIcon, { id }) => {
        cell.fillData({
          danceId: id,
          hasVideo,
          onShow: () => Director.openPanel('PanelFlowerCelebrationDancePeifang', { danceId: id }),
          onAd: () =>
            mgrAdv.watch(RECIPE, { danceId: id }, () => mgrFlowerCelebration.unlockDance(id)),
        });
      },
    });
    // unlockDance only writes to the record and knows nothing of this list, so the redraw of the
    // cells depends on this event.
    Global.registerListeners(this, { ADV_SHOW_SUC: () => this.listDances.refresh() });
  }

  on_click_buttonClose() {
    this.close();
  }
}
