import { REST } from '../../../content/clips/heroine/gestures.ts';
import { solve } from '../../../content/clips/heroine/pose.ts';
import type { Part } from '../../../content/models/doll/base/glb.ts';
import {
  add,
  axisAngle,
  IDENTITY,
  mul,
  qmul,
  qrot,
  sub,
  unit,
  type Quat,
  type V3,
} from '../../../content/models/doll/base/math.ts';
import type { Posed } from './draw.ts';
import type { Vert } from '../../../content/models/doll/base/mesh.ts';

/** What she holds leans towards us, so that one sees into a bouquet and onto a parasol. */
const TIPPED = axisAngle([1, 0, 0], Math.PI / 5);

/** Moves the points of a part to where they are while she stands like that, or holds it. */
export function standing({ skeleton, pieces, extras }: Part, words = REST): Posed[] {
  const { turns, root } = solve(skeleton, words);
  const { slot, hold } = (extras ?? {}) as { slot?: string; hold?: Record<string, Quat> };
  const isHeld = slot === 'held';
  // As her arm holds it, lanterns hang and wands stand.
  if (isHeld) for (const bone in hold) turns.set(bone, hold[bone]);
  const ground = { at: root, turn: isHeld ? TIPPED : IDENTITY, from: [0, 0, 0] as V3 };
  const bones = new Map<string, { at: V3; turn: Quat; from: V3 }>();
  for (const { name, parent, at: from } of skeleton.bones) {
    const above = bones.get(parent ?? '') ?? ground;
    const at = add(above.at, qrot(above.turn, sub(from, above.from)));
    bones.set(name, { at, turn: qmul(above.turn, turns.get(name) ?? IDENTITY), from });
  }
  const move = (vert: Vert): Vert => {
    let p: V3 = [0, 0, 0];
    let n: V3 = [0, 0, 0];
    for (const [name, weight] of vert.bones) {
      const bone = bones.get(name);
      if (!bone) continue;
      const place = add(bone.at, qrot(bone.turn, sub(vert.p, bone.from)));
      p = add(p, mul(place, weight));
      n = add(n, mul(qrot(bone.turn, vert.n), weight));
    }
    return vert.bones.length ? { ...vert, p, n: unit(n) } : vert;
  };
  return pieces.map((piece) => ({ piece, verts: piece.mesh.verts.map(move) }));
}
