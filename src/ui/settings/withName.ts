import { Director } from '../Director.ts';
import { mgrName } from './mgrName.ts';

/** Where others read her name, she needs one first. */
export function withName(go: () => void) {
  if (mgrName.getName()) go();
  else Director.openPanelWithSingleton('PanelRandomName', { callback: go });
}
