import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import type { Loader } from '../../uikit/Loader.ts';
import type { UiNode } from '../../uikit/UiNode.ts';

const UNLOCK_TRAVEL = 'unlock_travel_check';
/** What opens the way to the bus, if the table does not say it. */
const TICKET = 4000;

const ticketId = () => db.get_travelcheck_config_db(1)?.unlockNeedItemId ?? TICKET;

/** Opens the way to the bus, for ever. It comes with a video. */
export const journeyTicket = {
  isOwned: () => BaseFacade.mItem.isOwned(ticketId()),

  request(reason: string, board: () => void) {
    mgrAdv.watch(UNLOCK_TRAVEL, null, () => {
      BaseFacade.mItem.addItem(ticketId(), 1, reason);
      board();
    });
  },

  /** Shows a badge as long as the player does not have the ticket. */
  offer(badge: UiNode, tag: Loader) {
    badge.visible = !this.isOwned();
    dressAdTag(tag);
    if (badge.visible) mgrAdv.statisVideoShow(UNLOCK_TRAVEL);
  },
};
