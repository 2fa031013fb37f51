import type { Picture } from '../../uikit/Picture.ts';

/** There is a badge for each level. */
export function showLevel(badges: Picture[], level: number) {
  badges.forEach((badge, i) => (badge.visible = i === level - 1));
}
