// Floors, walls and windows.

import { type V2, lerp, mix, smooth } from '../../doll/base/math.ts';
import { pick, roll } from '../clay/luck.ts';
import { Mesh, rgb, sheet } from '../clay/mesh.ts';
import { corners, moulding, round } from '../clay/outlines.ts';
import { beam, block, plate, slab } from '../clay/shapes.ts';
import { archPath } from './stone.ts';

/** Wooden boards that run towards the player, over dark joints. */
export function boards(w: number, [back, front]: V2, count: number): Mesh {
  const m = sheet(10, 12, (u, v) => ({
    p: [(u - 0.5) * w, -0.01, lerp(back, front, v)],
    color: rgb('#d9a994'),
  }));
  const wide = w / count;
  for (let i = 0; i < count; i++) {
    const color = mix(rgb(pick(['#f5d6bd', '#f0ccb4', '#f8dfc9'])), [1, 1, 1], roll() * 0.18);
    const x = (i - count / 2) * wide;
    m.add(
      sheet(2, 26, (u, v) => ({
        p: [x + (0.015 + u * 0.97) * wide, 0, lerp(back, front, v)],
        color,
      })),
    );
  }
  return m;
}

/** Striped paper over a painted dado, with mouldings; stands on y = 0, looks to +z. */
export function wall(w: number, h: number, paper: [string, string], dado: string): Mesh {
  const m = new Mesh();
  const rail = 0.78;
  const stripes = Math.round(w / 0.3);
  for (let i = 0; i < stripes; i++) {
    const color = rgb(paper[i % 2]);
    const stripe = sheet(2, 12, (u, v) => ({
      p: [((i + u) / stripes - 0.5) * w, lerp(h, rail, v), 0],
      color: mix(color, [1, 1, 1], 0.25 * v),
    }));
    m.add(stripe);
  }
  m.add(
    sheet(12, 5, (u, v) => ({ p: [(u - 0.5) * w, lerp(rail, 0, v), 0.012], color: rgb(dado) })),
  );
  const panels = Math.round(w / 0.6);
  const panel = slab(corners('-.22 .16, .22 .16, .22 .64, -.22 .64'), 0.02, '#fff3f6', dado);
  for (let i = 0; i < panels; i++)
    m.add(panel.copy().move(((i + 0.5) / panels - 0.5) * w, 0, 0.03));
  for (const [y, high, deep, color] of [
    [0, 0.1, 0.06, 'pearl'],
    [rail, 0.05, 0.06, 'pearl'],
    [h - 0.15, 0.025, 0.08, 'gold'],
    [h - 0.12, 0.12, 0.12, 'pearl'],
  ] as const) {
    m.add(block(w, high, deep, color).move(0, y, 0.02));
  }
  return m;
}

/** An arched window; `view` is the sky behind it and needs no light. */
export function archWindow(w: number, h: number): { frame: Mesh; view: Mesh } {
  const r = w / 2;
  const [top, low] = ['#8fccff', '#fff0f0'].map(rgb);
  const view = sheet(10, 12, (u, v) => {
    const y = h * (1 - v);
    const half = Math.sqrt(Math.max(0, r * r - Math.max(0, y - h + r) ** 2));
    return { p: [(u * 2 - 1) * half, y, 0], color: mix(top, low, smooth(0, 0.9, v)) };
  });
  for (const [x, y, size] of [
    [-0.2, 0.42, 0.13],
    [0.22, 0.62, 0.1],
    [0.05, 0.3, 0.08],
  ]) {
    for (const [dx, k] of [
      [-1, 0.7],
      [0, 1],
      [1, 0.75],
    ]) {
      const puff = plate(round(12, size * k * w), '#ffffff', '#fff6fa').size(1.15, 0.8, 1);
      view.add(puff.move((x + dx * size) * w, y * h + size * k * w * 0.3, 0.004 + dx * 0.001));
    }
  }
  const frame = beam(archPath(r, h - r, r), moulding(0.09, 0.07), 40, 'pearl', [0, 0, 1]);
  frame.add(block(w + 0.2, 0.07, 0.16, 'pearl').move(0, -0.07, 0.03));
  frame.add(block(0.035, h - 0.02, 0.03, 'pearl').move(0, 0, 0.02));
  for (const y of [0.33, 0.64]) frame.add(block(w, 0.03, 0.03, 'pearl').move(0, y * h, 0.02));
  return { frame, view };
}
