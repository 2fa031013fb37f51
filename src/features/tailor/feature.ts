import { db } from '../../core/db.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { enter } from '../../ui/curtain/enter.ts';
import { feature, type PreviewContext } from '../../ui/feature.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { hasNews } from '../../ui/news/newsOf.ts';
import { mgrMakeClothMain } from './mgrMakeClothMain.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelPreviewMakeCloth: PreviewContext;
  }
}

/** The shop where the player makes clothes for others, and paints them. */
export default feature({
  managers: [mgrMakeClothMain],
  doors: { buttonMakeCloth: { opens: 'PanelMakeClothMain' } },
  ways: { 24: () => enter.warp('PanelMakeClothMain') },
  previews: {
    PanelPreviewMakeCloth: {
      PANEL_NAME: '自制衣服预览弹窗',
      opens: 'PanelMakeClothMain',
      find() {
        const shop = mgrGameResVersion.getNewest(db.get_make_cloth_config_db_map());
        return shop && { picture: shop.previewPic, soundId: shop.preSoundId };
      },
      statisPoint: 62011,
      picturePoint: 62009,
    },
  },
  conditions: {
    isCanOpenMakeCloth: () =>
      !mgrGuide.isGuiding() &&
      mgrGameResVersion.isRowOpened(db.get_make_cloth_config_db(1)) &&
      hasNews('PanelPreviewMakeCloth'),
  },
  popUps: { openMakeCloth: { opens: 'PanelPreviewMakeCloth' } },
});
