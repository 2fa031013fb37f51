import { db } from '../../core/db.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { enter, sayClosed } from '../../ui/curtain/enter.ts';
import { feature, type PreviewContext } from '../../ui/feature.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { hasNews } from '../../ui/news/newsOf.ts';
import { mgrGuessPart } from './mgrGuessPart.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelPreviewGuess: PreviewContext;
  }
}

/** Guessing which clothes belong to whom. */
export default feature({
  managers: [mgrGuessPart],
  ways: {
    18: () => play(1),
    19: () => play(2),
  },
  previews: {
    PanelPreviewGuess: {
      PANEL_NAME: '猜猜乐预告',
      opens: 'PanelGuessMain',
      find() {
        const game = mgrGameResVersion.getNewest(db.get_guess_guess_happy_db_map());
        return game && { picture: game.previewPic };
      },
      statisPoint: 62005,
    },
  },
  conditions: {
    isCanOpenGuessPreview: () => !mgrGuide.isGuiding() && hasNews('PanelPreviewGuess'),
  },
  popUps: { openGuessPreview: { opens: 'PanelPreviewGuess' } },
});

function play(gameId: number) {
  if (!mgrGameResVersion.isRowOpened(db.get_guess_guess_happy_db(gameId))) return sayClosed();
  enter.warp('PanelGuessMain', { gameId });
}
