/** What the publisher's SDK draws its dialogs with, twice as large as on the stage. */
import { makeParts } from './kit/parts.ts';
import { fill, line, oval, picture, rect, type Picture } from './kit/svg.ts';
import { inlay } from '../ui/base/inlay.ts';
import { written } from '../ui/base/written.ts';

const { dialog, 'btn-rose-m': button } = makeParts();
const resized = (part: Picture, scale: number) =>
  picture(Math.round(part.w * scale), Math.round(part.h * scale), () => inlay(part, 0, 0, scale));

const close = () =>
  picture(
    68,
    68,
    () =>
      fill(oval(34, 34, 30), '#4a3a52', 0.62) +
      line(oval(34, 34, 30), '#ffffff', 3, 0.8) +
      line('M24 24L44 44M44 24L24 44', '#ffffff', 6),
  );
const tag = () =>
  picture(
    88,
    48,
    () => fill(rect(4, 4, 80, 40, 12), '#4a3a52', 0.55) + written('广告', 44, 34, 28, '#ffffff'),
  );

export const sdk: Record<string, Picture> = {
  '_cvsdk_ui/bg_01.png': resized(dialog, 1.1),
  '_cvsdk_ui/btn_01.png': resized(button, 112 / button.h),
  '_cvsdk_ui/native_adv_close.png': close(),
  '_cvsdk_ui/native_adv_tag.png': tag(),
};
