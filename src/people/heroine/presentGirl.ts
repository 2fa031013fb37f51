import type { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { RoleAvatar } from './RoleAvatar.ts';

/** From above, in degrees. */
const PITCH = -10;

/** How large the girl is in the picture, and which height of hers, in metres, is in its middle. */
interface View {
  fov: number;
  distance: number;
  height: number;
}

/** Puts the player's heroine before the first picture of a screen. She shows as soon as she is dressed. */
export function presentGirl(panel: PanelBase3D, partIds: number[], view: View) {
  panel.createScene3DBack(1);
  const { fov, distance, height } = view;
  panel.cameraFollow.jumpTo({ fov, distance, rotation: [PITCH, 0, 0], offset: [0, height, 0] });

  const girl = new RoleAvatar();
  girl.fillByPartIds(partIds);
  girl.clothes.keepsThings = true;
  girl.setShowAfterLoadedMain();
  panel.linkModelAtBack(girl);
  return girl;
}
