// Gold and gems: stars, hearts, drops, crowns; and how a thing is hung on head, ear or hand.

import type { Part } from '../base/glb.ts';
import { Path, TAU, type V3, add, cross, lerp, mul, sub, unit } from '../base/math.ts';
import { Mesh, rgb, sheet } from '../base/mesh.ts';
import { blob, tube } from '../base/shapes.ts';
import type { Figure } from '../body/figure.ts';
import { headNormal, headToModel } from '../face/head.ts';
import { type Pin, pin } from '../hair/wig.ts';
import { right } from '../../../clips/heroine/gestures.ts';
import { type Arm } from '../../../clips/heroine/arms.ts';
import { hold } from '../../../clips/heroine/hold.ts';
import { putOn } from './bow.ts';
import { Tailor } from './tailor.ts';

export const GOLD = '#f9d27e';
export const SILVER = '#dfe8fb';
export const PEARL = '#fff8f4';

/** Ornaments worn on the hair keep this distance from the skull (mm). */
const OVER_HAIR = 32;

export const wire = (points: V3[], radius: number, color = GOLD, rows = points.length * 2) =>
  tube(new Path(points), (t) => radius * (1 - 0.25 * t), rows, 5, { color: () => rgb(color) });

export const pearl = (at: V3, size: number, color = PEARL, tall = 1): Mesh =>
  blob(at, [size, size * tall, size], 7, 5, rgb(color));

/** A plump star, `points` rays. */
export function star(at: V3, out: V3, size: number, color: string, points = 5, sharp = 0.48): Mesh {
  const m = sheet(
    points * 4,
    4,
    (u, v) => {
      const spike = Math.cos((((u * points) % 1) - 0.5) * Math.PI) ** 1.5;
      const r = Math.sin(v * Math.PI) * lerp(1, sharp, spike);
      return {
        p: [Math.sin(u * TAU) * r, Math.cos(u * TAU) * r, Math.cos(v * Math.PI) * 0.36],
        color: rgb(color),
      };
    },
    { wrap: true },
  );
  return putOn(m, at, out, size);
}

export function heart(at: V3, out: V3, size: number, color: string): Mesh {
  const m = sheet(
    16,
    4,
    (u, v) => {
      const a = u * TAU;
      const r = Math.sin(v * Math.PI);
      const y =
        (13 * Math.cos(a) - 5 * Math.cos(2 * a) - 2 * Math.cos(3 * a) - Math.cos(4 * a)) / 16;
      return { p: [Math.sin(a) ** 3 * r, y * r, Math.cos(v * Math.PI) * 0.45], color: rgb(color) };
    },
    { wrap: true },
  );
  return putOn(m, at, out, size);
}

/** A crescent moon lying in the plane that faces `out`. */
export function crescent(at: V3, out: V3, size: number, color = GOLD): Mesh {
  const arc = Array.from({ length: 9 }, (_, i): V3 => [
    Math.sin(lerp(-2.5, 2.5, i / 8)),
    -Math.cos(lerp(-2.5, 2.5, i / 8)),
    0,
  ]);
  const m = tube(new Path(arc), (t) => 0.3 * Math.sin(Math.PI * t) ** 0.8, 14, 7, {
    color: () => rgb(color),
  });
  return putOn(m, at, out, size);
}

/** A round sun with twelve short rays. */
export const sun = (at: V3, out: V3, size: number, color = GOLD): Mesh =>
  star(at, out, size, color, 12, 1.45).add(
    pearl(add(at, mul(unit(out), size * 0.3)), size * 0.5, '#fff3c4'),
  );

/** A place on the hair, and the direction that rises from it. */
export function onHair(az: number, y: number, up = 0, lift = OVER_HAIR): V3 {
  const p = pin([az, y, lift] as Pin);
  const rise = unit(sub([0, 1, -0.12], mul(headNormal(p), 0.25)));
  return add(p, mul(rise, up));
}

/** Something made in head space that follows her head. */
export function headPiece(
  figure: Figure,
  id: string,
  slot: string,
  mesh: Mesh,
  surface: 'shiny' | 'cloth' = 'shiny',
  /** Which hair lies inside it. */
  hides: string[] = [],
): Part {
  const t = new Tailor(figure);
  const place = headToModel(figure.skeleton.build);
  t.add(
    mesh.each((v) => (v.p = place(v.p))),
    t.head,
  );
  return t.part(id, { slot, hides }, { texture: undefined, surface });
}

/** A pair of earrings: `hang` builds one, from the lobe (0, 0, 0) downwards. */
export function earrings(figure: Figure, id: string, hang: () => Mesh): Part {
  const left = hang().each((v) => (v.p = add([0.113, -0.061, 0], v.p)));
  return headPiece(figure, id, 'earDec', new Mesh().add(left, left.mirrored()));
}

/** Something she holds: built upright around (0, 0, 0), where her fist closes. */
export function heldThing(
  figure: Figure,
  id: string,
  mesh: Mesh,
  how: Arm,
  surface: 'shiny' | 'cloth' = 'shiny',
): Part {
  const t = new Tailor(figure);
  const grip = t.skeleton.at('Guadian_RHand');
  const d = t.skeleton.armDirection(-1);
  const palm = cross([0, 0, 1], d);
  const turn = (p: V3): V3 => add(add(mul(palm, p[0]), mul(d, p[2])), [0, 0, p[1]]);
  mesh.each((v) => {
    v.p = add(add(grip, mul(palm, 0.012)), turn(v.p));
    v.n = turn(v.n);
  });
  t.add(mesh, () => [['Guadian_RHand', 1]]);
  return t.part(
    id,
    { slot: 'held', link: 'Guadian_RHand', hold: hold(figure.skeleton, right(how)) },
    // A parasol would leave her whole face in the dark.
    { texture: undefined, surface, extras: { throwsShadow: false } },
  );
}
