/*
 * Leads a player who is short of gold or diamonds to a place where there is more; for other items
 * there is just the tip. Which way is taken depends on whether a video or a purchase is on offer,
 * and on the screen that is open. `goesToSource` permits leaving the current screen.
 */
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import type { Id } from '../../core/BASE_MSG.ts';
import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Timer } from '../../core/Timer.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { Director } from '../Director.ts';
import { PanelWarpWithAnim } from '../curtain/PanelWarpWithAnim.ts';

/** Seconds after which the main screen has settled. */
const SETTLED = 0.6;

/** Says that there is not enough of an item, and shows where more of it comes from. */
export function alertNotEnough(itemId: Id, showsTip = true, goesToSource = false) {
  if (showsTip) tip(`${db.get_item_db(itemId)?.name ?? ''}不足!`);
  if (Number(itemId) === BASE_ITEM_ID.GOLD) findGold(goesToSource);
  if (Number(itemId) === BASE_ITEM_ID.DIAMOND) findDiamonds(goesToSource);
}

function findGold(goesToSource: boolean) {
  const isForSale = mgrSdk.licenceInfo && cop_db.isPayEnabled;
  // Either offer is enough for the panel. Without one, the main screen points to its source of
  // gold.
  if (mgrAdv.checkActive('free_gold') || isForSale) {
    Director.openPanel('PanelVideoFreeGold');
  } else if (Director.findPanelByName('PanelMain')) {
    Global.sendMsg('MSG_SOURCE_GOLD');
  } else if (goesToSource) {
    // Sent only 0.6 seconds after the warp calls back, so that the main screen can settle first.
    const point = () => Global.sendMsg('MSG_SOURCE_GOLD');
    PanelWarpWithAnim.warp('PanelMain', {}, () => void Timer.callLater(SETTLED, point));
  }
}

function findDiamonds(goesToSource: boolean) {
  if (cop_db.isPayEnabled) {
    const isGiven = cop_db.no_grey_easy_mode === 1;
    Director.openPanel(isGiven ? 'PanelVideoFreeDiamond' : 'PanelDiamondGift');
    return;
  }
  // Appears even if `showsTip` is false, as it is when `CustomSourceBar` calls.
  tip('完成关卡可以获得更多钻石噢！');
  if (goesToSource) PanelWarpWithAnim.warp('PanelStageScene');
}

const tip = (text: string) => Global.sendMsg('UI_SHOW_TIP', text);
