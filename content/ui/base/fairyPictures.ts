/** 点点, the little postmistress, who explains things and brings presents. */
import { fill, glint, picture } from '../../art/kit/svg.ts';
import { drawPhoto } from '../../art/kit/portrait.ts';

const fairy = () =>
  picture(
    220,
    236,
    () =>
      drawPhoto('fairy-daisy', 117, 146, 374) +
      fill(glint(22, 60, 11), '#fff') +
      fill(glint(200, 62, 8), '#ffe9a8'),
  );

export const fairyPictures = { fairy: fairy() };
