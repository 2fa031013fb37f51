import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';

/** The player's own heroine dreams in what she wears at home, all others in their own clothes. */
export function clothesOf(roleId: number) {
  return roleId === mgrRole.getNatalRoleId() ? mgrPart.getLastClothes() : [];
}
