/*
 * Registers the two inspections with the game: their managers, the door, the numbered ways, the
 * preview and the pop-up. Whether one of them is open is asked anew each time from row 1 of its
 * config table. A round is entered through `check`, which draws the pupils and then warps to the
 * screen with them.
 */
import { db } from '../../core/db.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { enter, sayClosed } from '../../ui/curtain/enter.ts';
import { feature, isBuilt, type PreviewContext } from '../../ui/feature.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { mgrCheckMain } from './mgrCheckMain.ts';
import { mgrTermBeginCheck } from './mgrTermBeginCheck.ts';
import { mgrTravelCheck } from './mgrTravelCheck.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelPreviewTermCheck: PreviewContext;
  }
}

/** Satchels are checked at the school gate, and luggage at the bus. */
export default feature({
  managers: [mgrTermBeginCheck, mgrTravelCheck, mgrCheckMain],
  doors: {
    buttonCheckModel: {
      opens: 'PanelCheckMain',
      go: () => enter.open('PanelPreviewTermCheck'),
    },
  },
  ways: {
    20: () => check('PanelTermBeginCheck', hasTermCheck()),
    22: () => (hasTermCheck() || hasTravelCheck() ? enter.warp('PanelCheckMain') : sayClosed()),
    23: () => check('PanelTravelCheckMain', hasTravelCheck()),
  },
  previews: {
    PanelPreviewTermCheck: {
      PANEL_NAME: '突击检查预览',
      opens: 'PanelCheckMain',
      find() {
        const travel = db.get_travelcheck_config_db(1);
        // The journey goes first if both are open, and `begin` keeps the same order, so the
        // picture fits the round that follows.
        if (travel && hasTravelCheck()) {
          return { picture: travel.previewTexture, soundId: 'helloHigh' };
        }
        const term = db.get_term_check_config_db(1);
        return term && { picture: term.previewTexture };
      },
      go: begin,
      statisPoint: 62007,
    },
  },
  conditions: {
    isCanOpenTermCheck: () =>
      !mgrGuide.isGuiding() && isBuilt('PanelCheckMain') && (hasTravelCheck() || hasTermCheck()),
  },
  popUps: { openTermCheck: { opens: 'PanelPreviewTermCheck' } },
});

function hasTermCheck() {
  return mgrGameResVersion.isRowOpened(db.get_term_check_config_db(1));
}

function hasTravelCheck() {
  return mgrGameResVersion.isRowOpened(db.get_travelcheck_config_db(1));
}

/** A pop-up leads to the check itself, and the button of home to the place before it. */
function begin({ statisPoint }: PreviewContext) {
  // Without a `statisPoint` the way leads to `PanelCheckMain`, where no pupils are drawn yet. With
  // one, a round begins at once.
  if (!statisPoint) PanelWarpWithAnim.warp('PanelCheckMain');
  else if (hasTravelCheck()) check('PanelTravelCheckMain', true);
  else if (hasTermCheck()) check('PanelTermBeginCheck', true);
}

/** Begins an inspection of three pupils, others each time. */
function check(screen: 'PanelTermBeginCheck' | 'PanelTravelCheckMain', isOpened: boolean) {
  if (!isOpened) return sayClosed();
  // Must come before `seatedIds` is read, or the screen would get the pupils of the last draw.
  mgrCheckMain.randomStudent();
  enter.warp(screen, { roleIds: mgrCheckMain.seatedIds });
}
