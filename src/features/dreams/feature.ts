import { db } from '../../core/db.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { enter } from '../../ui/enter.ts';
import { feature, isBuilt, type PreviewContext } from '../../ui/feature.ts';
import { mgrGuide } from '../../ui/mgrGuide.ts';
import { PanelWarpWithAnim } from '../../ui/PanelWarpWithAnim.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelPreviewWonderland: PreviewContext;
    // The game does not have these yet. Each takes its line along into its own file.
    PanelWonderlandTimeline: void;
  }
}

/** The heroine walks in her sleep, on the road of clouds. */
export default feature({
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
