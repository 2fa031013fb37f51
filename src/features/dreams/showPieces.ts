import { Director } from '../../ui/Director.ts';
import { SLEEPWALKER } from './mgrWonderland.ts';

/** Shows which pieces of the sleepwalker have been found, and how many are missing. */
export function showPieces(backCallback?: () => void) {
  Director.openPanel('PanelNatalNewRoleSix', {
    bRole: true,
    roleId: SLEEPWALKER,
    richText: '陪她走完云路，收集[color=#fff100]谷雨[/color]的碎片',
    backCallback,
  });
}
