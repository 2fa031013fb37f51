// One more song in blue, sister of the stage star: cut aslant, with lightning for stars.

import { TAU, type V3 } from '../../base/math.ts';
import { sheet, rgb } from '../../base/mesh.ts';
import type { Recipes } from '../../recipe.ts';
import { putOn } from '../../sewing/bow.ts';
import { type Stage, boots, dress } from './stage.ts';
import { choker, earring, hat, microphone } from './stageThings.ts';

const AQUA: Stage = {
  flame: '#3f7ff0',
  glow: '#4fe0e6',
  cream: '#eef6ff',
  night: '#2a2a5c',
  aqua: '#ff8fd0',
  // Short over her right leg, long behind the left.
  train: (front, back) => (turn) =>
    front + (back - front) * (0.5 + 0.5 * Math.sin((turn - 0.08) * TAU)) ** 1.6,
  charm: bolt,
};

/** A flash of lightning. */
function bolt(at: V3, out: V3, size: number, color: string) {
  const rim = [
    [0.25, 1.2],
    [-0.55, -0.15],
    [-0.05, -0.1],
    [-0.3, -1.2],
    [0.6, 0.2],
    [0.1, 0.15],
  ];
  const m = sheet(
    rim.length,
    3,
    (u, v) => {
      const [x, y] = rim[Math.round(u * rim.length) % rim.length];
      const k = [0, 1, 1, 0][Math.round(v * 3)];
      return { p: [x * k, y * k, v < 0.5 ? 0.25 : -0.1], color: rgb(color) };
    },
    { wrap: true, flip: true },
  );
  return putOn(m, at, out, size);
}

export const recipes: Recipes = {
  dress_aqua_star: dress(AQUA),
  shoe_aqua_boots: boots(AQUA),
  head_aqua_hat: hat(AQUA),
  neck_aqua_star: choker(AQUA),
  ear_aqua_hearts: earring(AQUA),
  held_aqua_microphone: microphone(AQUA),
};
