// Hats and noses for people of all kinds.

import { TAU, add } from '../base/math.ts';
import { rgb, sheet } from '../base/mesh.ts';
import { blob } from '../base/shapes.ts';
import { type Tailor } from '../sewing/tailor.ts';
import { onFace, onHead } from './villager.ts';

export const nose = (t: Tailor, color: string, size: number) =>
  t.add(
    blob(onFace(0, -0.5, size / 2), [size * 1.25, size * 0.85, size], 10, 7, rgb(color)),
    t.head,
  );
/** Crown and brim turned from one outline: [distance, height] from the top. */
export const hat = (t: Tailor, outline: [number, number, string][], lift = 0.1) => {
  const n = outline.length - 1;
  const m = sheet(
    26,
    n,
    (u, v) => {
      const [r, y, color] = outline[Math.round(v * n)];
      const at = onHead(0, 0, 0);
      return {
        p: add(at, [Math.sin(u * TAU) * r, lift + y, Math.cos(u * TAU) * r]),
        color: rgb(color),
      };
    },
    { wrap: true },
  );
  t.add(m, t.head);
};
