import { db } from '../../core/db.ts';
import { Tweens } from '../../core/Tweens.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { Director } from '../../ui/Director.ts';
import { EffectScene } from '../../ui/scene/EffectScene.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import type { Picture } from '../../uikit/Picture.ts';
import type { PanelNatalRoleNew } from './PanelNatalRoleNew.ts';

/** Seconds that the heroine may take to dress. */
const PATIENCE = 8;

/** The statue in the lake fades, and a heroine stands there in her suit. */
export async function raiseHeroine(screen: PanelNatalRoleNew, roleId: number) {
  const { resNode, comLakeCenter } = screen;
  const { statue } = screen.lake;
  screen.imageNewRole.visible = false;
  const inFront = resNode.children.length;
  const light = screen.createScene3D(inFront, new EffectScene());
  screen.createScene3DBack(inFront + 1);
  const { cameraFollow } = screen;
  const suitId = db.get_role_db(roleId)?.suitId ?? 0;
  const heroine = new RoleAvatar(roleId, undefined, db.get_suit_db(suitId)?.partIds);
  screen.linkModelAtBack(heroine);
  heroine.active = false;
  cameraFollow.jumpTo({ distance: 4.45, fov: 60, rotation: [-4, 0, 0], offset: [0, 0.65, 0] });
  const story = new Story(screen);
  await story.until(PATIENCE, (done) => heroine.registerAllLoadEndCallback(done));

  screen.removeEffectByOwner(statue.heart);
  screen.removeEffectByOwner(comLakeCenter);
  screen.addEffect('eff_ui_bmor_switch_glow', comLakeCenter, 3, 1, 0, -200);
  Tweens.tween(statue).to(0.5, Tweens.PROP.ALPHA0).start();
  await story.wait(0.3);
  heroine.active = true;
  cameraFollow.glideTo({ distance: 3.15, offset: [0, 0.55, 0], speed: 0.05 });
  turn(screen.imageFlareEffectBg, 1, 40);
  turn(screen.imageFlareEffect, 0.7, 20);
  // Behind the heroine, or one would not see who she is.
  light.show('eff_ui_benmingorlenne', screen);
  // Without the screen that presents her there would be no way on.
  const goHome = () => leaveFor(screen, () => PanelWarpWithAnim.warp('PanelMain'));
  Director.openPanel('PanelNatalRoleShow', { roleId }, (isOpen) => isOpen || goHome());
}

/** Light appears, and turns for ever. */
function turn(light: Picture, alpha: number, seconds: number) {
  Tweens.tween(light).to(0.5, { alpha }).start();
  Tweens.tween(light, false)
    .to(seconds, { angle: 360 })
    .call(() => (light.angle = 0))
    .union()
    .repeatForever()
    .start();
}
