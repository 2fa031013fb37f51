import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { Container, type PointData } from '../../engine/nodes.ts';
import { isShown } from '../../engine/Scripts.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { DropIcon } from './DropIcon.ts';
import { mgrSound } from '../sound/mgrSound.ts';
import { uiEffects } from '../motion/uiEffects.ts';

/** A third currency, for which the tables have no item yet. */
const VITALITY = 1002;
const SIZE = 0.42;
/** Seconds between two coins that one hears, and for which the purse swells. */
const BEAT = 0.08;

/** A point of the stage, or the picture of a coin on a purse. */
type Purse = PointData | UiNode;
const purses = new Map<number, Purse | undefined>();

/** Screens say with it where their purses are. What the player gets elsewhere just changes the number. */
export function initCurrencyIconPosition(coin: Purse, diamond: Purse, vitality?: Purse) {
  purses.set(BASE_ITEM_ID.GOLD, coin).set(BASE_ITEM_ID.DIAMOND, diamond).set(VITALITY, vitality);
}

/** Lets so many icons of a currency fly into its purse, if one sees that. */
export function playItemToCurrency(itemId: Id, from: PointData, count: number) {
  const purse = purses.get(Number(itemId));
  const icon = purse && db.get_item_db(itemId)?.icon;
  if (!icon) return undefined;
  if (!(purse instanceof Container)) return playIconTo(from, count, icon, purse, SIZE);
  // The screen of the purse may have gone, or not have brought it in yet.
  const place = isShown(purse) ? purse.localToGlobal() : { x: 0, y: 0 };
  if (place.x <= 0 || place.y <= 0) return undefined;
  return playIconTo(from, count, icon, place, SIZE, () => {
    mgrSound.playSoundIfTimeout('coin', 'purse', BEAT);
    if (isShown(purse)) uiEffects.playBigSmallOnce(purse, 1, 1.35, BEAT);
  });
}

export function playIconTo(
  from: PointData,
  count = 2,
  picture: string,
  to?: PointData,
  scale = 0.5,
  onArrival?: () => void,
) {
  let icon: DropIcon | undefined;
  for (let i = 0; to && i < count; i++) {
    icon = DropIcon.from(from, picture, scale);
    icon.burstOutAndJumpTo(to, scale, onArrival);
  }
  return icon;
}
