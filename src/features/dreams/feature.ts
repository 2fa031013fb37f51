import { db } from '../../core/db.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { enter } from '../../ui/curtain/enter.ts';
import { feature, isBuilt, type PreviewContext } from '../../ui/feature.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { mgrWonderland } from './mgrWonderland.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelPreviewWonderland: PreviewContext;
  }
}

/** The heroine walks in her sleep, on the road of clouds. */
export default feature({
  managers: [mgrWonderland],
  ways: { 25: () => enter.warp('PanelWonderlandTimeline') },
  previews: {
    PanelPreviewWonderland: {
      PANEL_NAME: '预览图',
      opens: 'PanelWonderlandTimeline',
      find() {
        const road = db.get_wonderlande_role_config_db(1);
        return road && { picture: road.previewTexture };
      },
      go: () => PanelWarpWithAnim.open('PanelWonderlandTimeline'),
      closesFirst: true,
    },
  },
  conditions: {
    isCanOpenWonderland: () =>
      !mgrGuide.isGuiding() &&
      isBuilt('PanelWonderlandTimeline') &&
      mgrGameResVersion.isRowOpened(db.get_wonderlande_role_config_db(1)),
  },
  popUps: { openWonderland: { opens: 'PanelPreviewWonderland' } },
});
