import { cop_db } from '../../core/cop_db.ts';
import { Loader } from '../../uikit/Loader.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { wiggle } from './gestures.ts';

/** The places in the bar at the bottom, in their New Year's clothes. */
const PICTURES = {
  buttonGarden: 'ui://main/new_art09',
  buttonStage: 'ui://main/new_art05',
  buttonInteraction: 'ui://main/new_art06',
  buttonFreeWear: 'ui://main/new_art10',
  buttonVote: 'ui://main/new_art14',
};
type Place = keyof typeof PICTURES;
type Home = Readonly<Record<Place | 'imgBgFairyIcon' | 'imgBgRoleIcon', UiNode>>;

/** Dresses home up while the publisher celebrates New Year. */
export function celebrateNewYear(home: Home) {
  const isNewYear = Number(cop_db.new_year) === 1;
  home.imgBgFairyIcon.visible = home.imgBgRoleIcon.visible = isNewYear;
  if (!isNewYear) return;
  for (const [name, picture] of Object.entries(PICTURES)) {
    const button = home[name as Place];
    const icon = button.getChildByLabel('icon');
    if (icon instanceof Loader) icon.src = picture;
    wiggle(button);
  }
}
