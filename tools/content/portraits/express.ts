import type { Part } from '../../../content/models/doll/base/glb.ts';
import { add, mul, sub } from '../../../content/models/doll/base/math.ts';

/** Gives a face its expression; `weights` are those of its morphs. */
export function express({ pieces }: Part, weights: Record<string, number>) {
  for (const { mesh, morphs = [] } of pieces) {
    const neutral = mesh.verts.map(({ p }) => p);
    for (const { name, mesh: morph } of morphs) {
      const weight = weights[name];
      if (!weight) continue;
      mesh.each(
        (vert, i) => (vert.p = add(vert.p, mul(sub(morph.verts[i].p, neutral[i]), weight))),
      );
    }
  }
}
