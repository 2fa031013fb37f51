/*
 * Ties the festival into the game: its manager, the way that leads to the comic page, the preview,
 * and the condition under which the preview has something to announce. The way and the condition
 * share isOpen, so a closed festival is neither entered nor announced.
 */
import { db } from '../../core/db.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { enter, sayClosed } from '../../ui/curtain/enter.ts';
import { feature, type PreviewContext } from '../../ui/feature.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { hasNews } from '../../ui/news/newsOf.ts';
import { mgrFlowerCelebration } from './mgrFlowerCelebration.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelPreviewFlowerCelebration: PreviewContext;
  }
}

/** The festival of flowers: the player chooses who dances, and how. */
export default feature({
  managers: [mgrFlowerCelebration],
  ways: { 21: () => (isOpen() ? enter.warp('PanelFlowerCelebrationBegin') : sayClosed()) },
  previews: {
    PanelPreviewFlowerCelebration: {
      PANEL_NAME: '花之庆典预告弹窗',
      opens: 'PanelFlowerCelebrationBegin',
      find() {
        const festival = mgrGameResVersion.getNewest(db.get_flower_celebration_config_db_map());
        // Without a newest festival this gives undefined or null instead of reading a picture from
        // nothing.
        return festival && { picture: festival.previewPic, soundId: festival.preSoundId };
      },
      statisPoint: 62008,
    },
  },
  conditions: {
    // All three must hold: no guide is running, the festival is open, and the preview still counts
    // as news.
    isCanOpenFlowerCelebration: () =>
      !mgrGuide.isGuiding() && isOpen() && hasNews('PanelPreviewFlowerCelebration'),
  },
  popUps: { openFlowerCelebration: { opens: 'PanelPreviewFlowerCelebration' } },
});

function isOpen() {
  // Looks at row 1, the same row that the panels read, while the preview takes the newest one.
  return mgrGameResVersion.isRowOpened(db.get_flower_celebration_config_db(1));
}
