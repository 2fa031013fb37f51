/** Grey helpers that nobody sees by themselves: what burns, shines, covers and stamps. */
import {
  blur,
  dice,
  fill,
  glint,
  line,
  linear,
  oval,
  picture,
  radial,
  range,
  rect,
} from './kit/svg.ts';

/** Soft clouds that join at all four sides: what is brighter burns later. */
const clouds = () =>
  picture(256, 256, () => {
    const luck = dice(11);
    const puffs = range(150).map((i) => {
      const [x, y, r] = [luck(256), luck(256), luck(8, 44)];
      const shade = Math.round(luck(30, 230));
      const paint = radial([
        [0, `rgb(${shade},${shade},${shade})`, 0.85],
        [1, `rgb(${shade},${shade},${shade})`, 0],
      ]);
      const copies = [-256, 0, 256].flatMap((dx) => [-256, 0, 256].map((dy) => [x + dx, y + dy]));
      return copies
        .filter(([cx, cy]) => cx > -r && cx < 256 + r && cy > -r && cy < 256 + r)
        .map(([cx, cy]) => fill(oval(cx, cy, i % 3 ? r : r / 2), paint))
        .join('');
    });
    return fill(rect(0, 0, 256, 256), '#808080') + puffs.join('');
  });

const softSpot = (size: number, hard: number) =>
  picture(size, size, () =>
    fill(
      oval(size / 2, size / 2, size / 2),
      radial([
        [0, '#ffffff', 1],
        [hard, '#ffffff', 1],
        [1, '#ffffff', 0],
      ]),
    ),
  );

/** A ring that closes around what is to be tapped. */
const tapRing = () =>
  picture(
    256,
    256,
    () =>
      blur(5, line(oval(128, 128, 104), '#ffffff', 17, 0.8)) +
      line(oval(128, 128, 104), '#ffffff', 7) +
      range(8)
        .map((i) => {
          const a = (i * Math.PI) / 4;
          return fill(
            glint(128 + Math.cos(a) * 104, 128 + Math.sin(a) * 104, i % 2 ? 11 : 19),
            '#ffffff',
          );
        })
        .join(''),
  );

/** White below, and a soft edge above: what rises out of something. */
const rising = (w: number, h: number, edge: number) =>
  picture(w, h, () =>
    fill(
      rect(0, 0, w, h),
      linear([
        [0, '#ffffff', 1],
        [1 - edge, '#ffffff', 1],
        [1, '#ffffff', 0],
      ]),
    ),
  );

const shadow = (w: number, h: number, alpha: number) =>
  picture(w, h, () =>
    fill(
      oval(w / 2, h / 2, w / 2, h / 2),
      radial([
        [0, '#6d2a58', alpha],
        [0.55, '#6d2a58', alpha * 0.6],
        [1, '#6d2a58', 0],
      ]),
    ),
  );

export const light = {
  'sf_noise_clouds_01.png': clouds(),
  'mask.png': rising(768, 1280, 0.04),
  'mask_04.png': tapRing(),
  'brush.png': softSpot(64, 0.45),
  'paint/paint_brush/brush01.png': softSpot(130, 0.25),
  'paint/paint_brush/brush02.png': softSpot(100, 0.86),
  'icon/shadow_01.png': shadow(220, 54, 0.42),
  'icon/shadow_02.png': shadow(180, 40, 0.5),
  'course_icon/yingzi.png': shadow(94, 35, 0.42),
  'redpoint.png': picture(
    36,
    36,
    () =>
      fill(oval(18, 18, 17), '#ffffff') +
      fill(oval(18, 18, 14), linear(['#ff8f9f', '#f2375f'])) +
      fill(oval(13, 12, 4, 2.6), '#ffffff', 0.8),
  ),
};
