import { db } from '../../core/db.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import type { Decoration } from '../../people/Decoration.ts';
import { enter, sayClosed } from '../../ui/enter.ts';
import { feature, type PreviewContext } from '../../ui/feature.ts';
import { mgrGuide } from '../../ui/mgrGuide.ts';
import { hasNews } from '../../ui/newsOf.ts';

declare module '../../core/Services.ts' {
  interface Services {
    // The game does not have it yet. It takes this along into its own file.
    mgrFlowerCelebration: {
      isDanceUnlocked(id: number): boolean;
      isHavedMainDecoration(): boolean;
      getMainDecoration(): Decoration | undefined;
    };
  }
}

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelPreviewFlowerCelebration: PreviewContext;
    // The game does not have these yet. Each takes its line along into its own file.
    PanelFlowerCelebrationBegin: void;
  }
}

/** The festival of flowers: the player chooses who dances, and how. */
export default feature({
  ways: { 21: () => (isOpen() ? enter.warp('PanelFlowerCelebrationBegin') : sayClosed()) },
  previews: {
    PanelPreviewFlowerCelebration: {
      PANEL_NAME: '花之庆典预告弹窗',
      opens: 'PanelFlowerCelebrationBegin',
      find() {
        const festival = mgrGameResVersion.getNewest(db.get_flower_celebration_config_db_map());
        return festival && { picture: festival.previewPic, soundId: festival.preSoundId };
      },
      statisPoint: 62008,
    },
  },
  conditions: {
    isCanOpenFlowerCelebration: () =>
      !mgrGuide.isGuiding() && isOpen() && hasNews('PanelPreviewFlowerCelebration'),
  },
  popUps: { openFlowerCelebration: { opens: 'PanelPreviewFlowerCelebration' } },
});

function isOpen() {
  return mgrGameResVersion.isRowOpened(db.get_flower_celebration_config_db(1));
}
