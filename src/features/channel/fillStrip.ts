import type { JumpGame } from '../../host/channelInfo.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import type { List } from '../../uikit/List.ts';
import type { CustomGameIconItem2 } from './CustomGameIconItem2.ts';
import { wander } from './wander.ts';

/** Shows other games in a strip that moves by itself. A tap goes there. */
export function fillStrip(list: List, games: JumpGame[]) {
  list.fill(games, {
    draw: (cell: CustomGameIconItem2, { url }) => cell.fillData(url),
    tap: ({ index }) => mgrSdk.jumpOtherGame(index, 'list'),
  });
  wander(list);
}
