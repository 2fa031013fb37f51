import { touchedPart } from '../../render/touchedPart.ts';
import type { TouchState } from '../../ui/UiHelper.ts';
import type { PanelMain } from './PanelMain.ts';

const REACTIONS = { head: 'clickHead', body: 'clickBody', foot: 'clickFoot' } as const;

/** The fairy's present comes first, for she may hold it out before the heroine. */
export function answerTap(home: PanelMain, { bClick, stageX, stageY }: TouchState) {
  const { heroine, place } = home;
  if (!bClick || !heroine) return;
  const ray = place.aim({ x: stageX, y: stageY });
  if (home.homeFairy.takeGift(ray)) return;
  const part = touchedPart(heroine, ray);
  if (part) heroine[REACTIONS[part]]();
}
