import { Picture } from '../../uikit/Picture.ts';
import { mgrWonderland } from './mgrWonderland.ts';

/** Lanterns, one for each walk that is left today. */
export const WALKS = {
  CC_imageCount1: Picture,
  CC_imageCount2: Picture,
  CC_imageCount3: Picture,
  CC_imageCount4: Picture,
};

type Lanterns = Readonly<Record<`imageCount${1 | 2 | 3 | 4}`, Picture>>;

export function showWalks({ imageCount1, imageCount2, imageCount3, imageCount4 }: Lanterns) {
  const left = mgrWonderland.getPlayGameCount();
  const lanterns = [imageCount1, imageCount2, imageCount3, imageCount4];
  lanterns.forEach((lantern, i) => (lantern.visible = i < left));
}
