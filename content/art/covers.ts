/** What one sees before a recorded game is shown again. */
import { lit, type Color } from './kit/color.ts';
import {
  clip,
  fill,
  glint,
  line,
  linear,
  petal,
  picture,
  range,
  rect,
  type Picture,
} from './kit/svg.ts';
import { inlay } from '../ui/base/inlay.ts';
import { lifted } from '../ui/base/lifted.ts';
import { titleArt } from '../ui/base/titleArt.ts';
import { drawWindows } from '../ui/preview/windows.ts';

const windows: Record<string, Picture> = drawWindows();

function cover(words: string, tone: Color, window: string) {
  const title = titleArt(words, tone, { size: 62 });
  return picture(494, 728, () => {
    const frame = rect(41, 176, 412, 452, 34);
    return (
      fill(rect(0, 0, 494, 728), linear([lit(tone, 0.55), lit(tone, 0.85), '#fff6f0'])) +
      range(20)
        .map((i) => fill(petal(247, 400, 640, 28, i * 18, 0.1), '#ffffff', 0.22))
        .join('') +
      lifted(8, fill(frame, '#ffffff')) +
      clip(rect(49, 184, 396, 436, 27), inlay(windows[window], 37, 173)) +
      line(frame, tone, 4) +
      inlay(title, 247 - title.w / 2, 100 - title.h / 2) +
      fill(
        [glint(60, 668, 18), glint(430, 676, 24), glint(110, 692, 11), glint(452, 150, 14)].join(
          '',
        ),
        '#ffffff',
      )
    );
  });
}

export const covers = {
  'record/school.jpg': cover('今天的课堂', '#f59a3c', 'class-preview-1'),
  'record/music.png': cover('我的小舞台', '#e86aa8', 'class-preview-4'),
  'record/guess.jpg': cover('猜得真准', '#8f78f0', 'preview-guess'),
  'record/check.jpg': cover('今天我值日', '#2fb896', 'preview-term-check'),
  'record/check2.jpg': cover('出发检票员', '#4f9ae8', 'preview-travel-check'),
  'record/diy.jpg': cover('我做的新衣', '#f09a1c', 'preview-tailor'),
};
