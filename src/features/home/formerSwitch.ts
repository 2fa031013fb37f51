import { Vector3 } from '../../engine/nodes.ts';
import { Tween } from '../../engine/Tween.ts';
import { EffectView } from '../../ui/scene/EffectView.ts';
import { effects } from '../../ui/scene/effects.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { PanelMain } from './PanelMain.ts';

/** Behind the terrace, in metres, and seconds for which it is open. */
const PORTAL = new Vector3(0, 1, -1);
const OPEN = 7;
/** How high the heroine leaps on the way there. */
const LEAP = new Vector3(0, 0.6, 0);

/** How heroines left before there was a throne. Nothing in the game leads here any more. */
export function oldNatalOut({ heroine, place }: PanelMain) {
  if (!heroine) return;
  const { x, y, z } = PORTAL;
  effects.play('e_chuansongmen_jin_fen', place.scene, { x, y, z, seconds: OPEN });
  heroine.commanding();
  heroine.setAvatarDorpTarget(PORTAL, () => (heroine.active = false), LEAP, 1);
}

/** And how the next one was called: in a circle that grows under the big button. */
export function newNatalIn({ buttonCallRole }: PanelMain) {
  const circle = EffectView.behind(buttonCallRole, 'eff_ui_xsyd');
  const { x, y } = circle.scale;
  circle.scale.set(0);
  void Tween.to(circle.scale, { x, y }, { seconds: 0.5 });
  buttonCallRole.visible = true;
  void motions.pop(buttonCallRole);
}
