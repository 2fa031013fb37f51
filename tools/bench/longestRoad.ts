import type { PanelWonderlandMain } from '../../src/features/dreams/PanelWonderlandMain.ts';
import { mgrWonderland } from '../../src/features/dreams/mgrWonderland.ts';
import { Director } from '../../src/ui/Director.ts';
import { settle } from './remains.ts';

/** The last stretch of the last road has the most flowers. */
const LAST = { type: 3, index: 7 };

/** Opens the road of dreams where it is fullest, and lets the heroine run. */
export async function runLongestRoad() {
  const level = mgrWonderland.getLevelData(LAST.type, LAST.index);
  if (level) mgrWonderland.setCurLevelMapData(level);
  const road = Director.openPanelWithClearLayer('PanelWonderlandMain', {
    roleId: 1,
  }) as PanelWonderlandMain;
  while (!road.imageHand?.visible) await settle(0.5);
  road.setOut();
  await settle(3);
}
