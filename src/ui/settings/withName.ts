import { Director } from '../Director.ts';
import { mgrName } from './mgrName.ts';

/** Goes on once the player has a name, for places where others read it. If need be she chooses one first. */
export function withName(go: () => void) {
  if (mgrName.getName()) go();
  else Director.openPanelWithSingleton('PanelRandomName', { callback: go });
}
