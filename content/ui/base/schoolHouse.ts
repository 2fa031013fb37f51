/** The school of the valley, as one sees it from the gate and from its yard. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { clip, fill, heart, line, linear, oval, poly, rect, rounded } from '../../art/kit/svg.ts';

export const soft = (d: string, c: Color, deg = 90) => fill(d, linear([lit(c, 0.4), c], deg));

export const glassPane = (x: number, y: number, w: number, h: number) => {
  const pane = `M${x} ${y + h}V${y + w / 2}a${w / 2} ${w / 2} 0 0 1 ${w} 0V${y + h}z`;
  return (
    line(pane, '#ffffff', 9) +
    fill(pane, linear(['#9fdcff', '#e3f5ff'])) +
    clip(
      pane,
      fill(`M${x} ${y + h}L${x + w} ${y}V${y - 30}L${x} ${y + h * 0.4}z`, '#ffffff', 0.4),
    ) +
    line(`M${x + w / 2} ${y}V${y + h}M${x} ${y + h * 0.56}H${x + w}`, '#ffffff', 5)
  );
};

const roof = (x: number, y: number, w: number, h: number, c: Color) =>
  rounded(
    deep(c, 0.12),
    '#ffffff',
    3,
    soft(
      poly(
        [
          [x, y + h],
          [x + w * 0.12, y],
          [x + w * 0.88, y],
          [x + w, y + h],
        ],
        12,
      ),
      c,
    ),
  );

/** 600 wide, around 384, and its ground is at 600. */
export const schoolHouse = () =>
  soft(rect(104, 300, 560, 300, 8), '#ffeeda') +
  roof(84, 236, 600, 74, '#ff93ad') +
  soft(rect(304, 168, 160, 432, 8), '#fff6ea') +
  rounded('#e0708f', '#ffffff', 3, soft(poly('284,184 384,70 484,184', 12), '#ff86a5')) +
  fill(oval(384, 242, 40), '#ffffff') +
  fill(oval(384, 242, 33), linear(['#e3f5ff', '#bfe6ff'])) +
  line('M384 242V218M384 242L400 252', '#8f78c8', 6) +
  [136, 222, 488, 574].map((x) => glassPane(x, 340, 58, 96) + glassPane(x, 468, 58, 90)).join('') +
  line('M384 70V26', '#d98fa6', 6) +
  fill('M387 28Q410 16 434 30T480 30V58Q456 70 432 56T387 58z', '#ffcf5c') +
  fill(heart(430, 43, 9), '#ff7f9f');
