// What the sea gave her: coral, pearls, and a shell to sing into.

import { TAU, add, lerp } from '../../base/math.ts';
import { Mesh, rgb } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import { before } from '../../../../clips/heroine/arms.ts';
import type { Recipes } from '../../recipe.ts';
import {
  GOLD,
  PEARL,
  earrings,
  headPiece,
  heldThing,
  onHair,
  pearl,
  wire,
} from '../../sewing/jewels.ts';
import { Tailor } from '../../sewing/tailor.ts';
import { beads } from '../../sewing/trims.ts';
import { makePetal } from '../../sewing/petals.ts';
import { SEA, type Sea, shell } from './sea.ts';

/** Twigs of coral with pearls between them, a shell in the middle. */
export const crown = (style: Sea) => (figure: Figure, id: string) => {
  const m = new Mesh();
  const line = (az: number, up = 0) => onHair(az, lerp(92, 66, Math.abs(az) / 75), up);
  m.add(
    wire(
      Array.from({ length: 15 }, (_, i) => line(lerp(-76, 76, i / 14))),
      0.0032,
    ),
  );
  for (const az of [-66, -50, -34, -18, 18, 34, 50, 66]) {
    const high = style.twigs - Math.abs(az) * 0.0005;
    m.add(wire([line(az), line(az + 2, high * 0.5), line(az - 3, high)], 0.0034, style.coral, 7));
    m.add(
      wire([line(az + 2, high * 0.45), line(az + 8, high * 0.8)], 0.0026, style.coral, 4),
      pearl(line(az + 8, 0.006), 0.0048),
    );
  }
  m.add(shell(line(0, 0.016), [0, 0.25, 1], 0.036), pearl(line(0, 0.01), 0.007));
  return headPiece(figure, id, 'headDec', m);
};

export const necklace = (_: Sea) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const row = (low: number, n: number, size: number) =>
    beads(
      t,
      Array.from({ length: n }, (_, i) =>
        t.around(i / n, 1.11 - low * Math.cos((i / n) * TAU), 0.004),
      ),
      size,
      (k) => rgb((k * n) % 3 < 1 ? '#bff3ee' : PEARL),
    );
  row(0.02, 22, 0.0036);
  row(0.042, 26, 0.0042);
  t.add(shell(add(t.around(0, 1.068, 0.006), [0, -0.012, 0]), [0, 0.15, 1], 0.016));
  return t.part(id, { slot: 'neckDec' }, { texture: undefined, surface: 'shiny' });
};

export const microphone = (style: Sea) => (figure: Figure, id: string) => {
  const m = new Mesh().add(
    wire(
      [
        [0, -0.06, 0],
        [0, 0.01, 0],
        [0, 0.07, 0],
      ],
      0.0075,
      PEARL,
      6,
    ),
  );
  m.add(
    shell([0, 0.095, 0.008], [0, 0.1, 1], 0.04, style.coral),
    shell([0, 0.095, -0.008], [0, 0.1, -1], 0.04, style.coral),
  );
  m.add(
    blob([0, 0.098, 0], [0.02, 0.022, 0.018], 10, 7, rgb('#fff3d8')),
    pearl([0, -0.064, 0], 0.011, GOLD),
  );
  return heldThing(figure, id, m, before);
};

export const earring = (style: Sea) => (figure: Figure, id: string) =>
  earrings(figure, id, () => {
    const fins = [
      [0.02, 0.02],
      [0.03, 0.002],
      [0.024, -0.018],
    ].map(([x, y]) =>
      makePetal({
        at: [0, 0.012, 0],
        along: [x, y, -0.018],
        out: [0, 0, 1],
        length: 0.05,
        width: 0.022,
        colors: [style.coral, style.foam],
        rows: 5,
      }),
    );
    return new Mesh().add(pearl([0, 0, 0.002], 0.005), ...fins);
  });

export const recipes: Recipes = {
  head_sea_coral: crown(SEA),
  neck_sea_pearls: necklace(SEA),
  held_sea_shell: microphone(SEA),
  ear_sea_fins: earring(SEA),
};
