/*
 * Turns the names in rows of `alert_router_db` into checks and panels: `CONDITIONS` tells whether
 * a screen may open now, `POP_UPS` which one it is. The checks draw on feature managers, remote
 * values, open panels and the `find` of a preview. They work everything out at the call, so an
 * answer holds for that moment only.
 */
import { mgrAdv } from '../host/mgrAdv.ts';
import { mgrSdk } from '../host/mgrSdk.ts';
import { cop_db } from '../core/cop_db.ts';
import { db } from '../core/db.ts';
import { SignState } from '../core/SignState.ts';
import { Director } from './Director.ts';
import { mgrGuide } from './mgrGuide.ts';
import { neighbour } from './neighbours.ts';
import { isOpen, PREVIEWS } from './previews.ts';

/** Channels whose players can follow an account of the game. */
const FOLLOWED = ['douyin', 'cvsdkdemo'];

/** What rows of `alert_router_db` may ask for, by the names that they use. */
export const CONDITIONS: Record<string, () => boolean> = {
  // Without `mgrSign` the state is undefined, which is not `canSign`, so the answer is no.
  isCanOpenSign() {
    const sign = neighbour('mgrSign');
    return sign?.getState(sign.getSignDay()) === SignState.canSign;
  },
  isCanOpenRolePreview: () => hasNews('PanelPreviewRole'),
  isCanOpenFairyPreview: () => hasNews('PanelPreviewFairy'),
  isCanOpenCoursePreview: () => hasNews('PanelPreviewCourse'),
  // A lotto id of 0 counts as none, just like a missing manager.
  isCanExtraCloth: () =>
    mgrAdv.checkActive('extract_part', true) &&
    !Director.findPanelByName('PanelDrawSuit') &&
    Boolean(neighbour('mgrSuit')?.getCouldGetLottoId()),
  isCanMoneyTree: () => isFree() && !Director.findPanelByName('PanelMoneyTree'),
  isCanOpenGuessPreview: () => isFree() && hasNews('PanelPreviewGuess'),
  // Only 0 turns the switch off; a value that is not set leaves it on.
  isCanOpenFollow: () =>
    isFree() &&
    cop_db.isSupportFollowOfficialAccount &&
    cop_db.douyin_follow_switch !== 0 &&
    mgrSdk.followState === 2 &&
    FOLLOWED.includes(mgrSdk.h5_channel),
  // `hasNews` would not do here, since `find` gives the term's picture even while its content is
  // closed. One of the two rows must pass `isOpen`.
  isCanOpenTermCheck: () =>
    isFree() &&
    isBuilt('PanelCheckMain') &&
    (isOpen(db.get_travelcheck_config_db(1)) || isOpen(db.get_term_check_config_db(1))),
  isCanOpenFlowerCelebration: () =>
    isFree() &&
    isOpen(db.get_flower_celebration_config_db(1)) &&
    hasNews('PanelPreviewFlowerCelebration'),
  isCanOpenMakeCloth: () =>
    isFree() && isOpen(db.get_make_cloth_config_db(1)) && hasNews('PanelPreviewMakeCloth'),
  // The preview's `find` does not ask whether the row is open, so this does.
  isCanOpenWonderland: () =>
    isFree() && isBuilt('PanelWonderlandTimeline') && isOpen(db.get_wonderlande_role_config_db(1)),
};

/** The screens that such a row may open. */
export const POP_UPS: Record<string, string> = {
  openSign: 'PanelSignEx',
  openRolePreview: 'PanelPreviewRole',
  openFairyPreview: 'PanelPreviewFairy',
  openCoursePreview: 'PanelPreviewCourse',
  openExtraCloth: 'PanelDrawSuit',
  openMoneyTree: 'PanelMoneyTree',
  openGuessPreview: 'PanelPreviewGuess',
  openFollow: 'PanelFollowDouyin',
  openTermCheck: 'PanelPreviewTermCheck',
  openFlowerCelebration: 'PanelPreviewFlowerCelebration',
  openMakeCloth: 'PanelPreviewMakeCloth',
  openWonderland: 'PanelPreviewWonderland',
};

/** Nobody is invited to what this build does not have. */
const isBuilt = (screen: string) => Director.getPanelClass(screen) !== undefined;
const isFree = () => !mgrGuide.isGuiding();
/**
 * The name must be a key of `PREVIEWS`. For the course this look also runs `init` of `mgrSchool`.
 */
const hasNews = (preview: string) => PREVIEWS[preview].find() !== undefined;
