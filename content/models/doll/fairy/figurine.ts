// Small people are one model each: body, face, hair, clothes and whatever they carry on one skeleton.

import type { Motion, Part } from '../base/glb.ts';
import { type V3, length, sub } from '../base/math.ts';
import { Mesh, type Vert } from '../base/mesh.ts';
import { slim } from '../base/slim.ts';
import { makeBody } from '../body/body.ts';
import { makeFace } from '../face/face.ts';
import type { FaceStyle } from '../face/style.ts';
import type { Wig } from '../hair/wig.ts';
import { SIDES, type Tailor } from '../sewing/tailor.ts';

interface Figurine {
  id: string;
  /** Holds the figure and everything that was sewn for it. */
  tailor: Tailor;
  /** Size of the written model compared with how it was built. */
  scale: number;
  /** Colour of the body: skin, fur, painted tights. */
  paint: (v: Vert) => V3;
  /** Regions of the body that clothes cover. */
  hidden: string[];
  face: FaceStyle;
  hair: Wig;
  /** Parts with bones of their own, such as wings. */
  more?: Part[];
  motions?: Motion[];
}

/** Large heads and wide hats would draw stripes across forehead and chest. */
const LIGHT = { throwsShadow: false };

export function figurine(o: Figurine): Part {
  const { id, tailor, scale, more = [] } = o;
  const { figure, skeleton } = tailor;
  const body = makeBody(figure).each((v) => {
    v.color = o.paint(v);
    // Bent elbows would squeeze the outline out of the crease.
    const elbows = SIDES.map((s) => tailor.bone(s, 'Forearm'));
    if (elbows.some((elbow) => length(sub(v.p, elbow)) < 0.036)) v.line = 0;
  });
  const skin = new Mesh();
  skin.verts = body.verts;
  for (const r of body.regions)
    if (!o.hidden.includes(r.name)) skin.tris.push(...body.tris.slice(r.start, r.start + r.count));

  for (const other of [o.hair, ...more])
    for (const bone of other.skeleton.bones)
      if (!skeleton.has(bone.name)) skeleton.extra(bone.name, bone.parent, bone.at, bone.extras);
  const { pieces, motions = [] } = makeFace(figure.skeleton, o.face, 168);
  const [head, features] = pieces;
  // The face has expressions of its own.
  const under = skeleton.extra('spirit_lian', 'Bip001 Head', skeleton.build.skull, {
    animator: true,
  });
  return {
    id,
    skeleton,
    scale,
    allBones: true,
    extras: { size: scale },
    pieces: [
      { name: 'body', mesh: slim(skin, 2000), surface: 'skin' },
      { ...head, mesh: slim(head.mesh, 750), under, extras: LIGHT },
      { ...features, under },
      { ...o.hair.part('hair', 3100).pieces[0], extras: LIGHT },
      {
        name: 'cloth',
        mesh: slim(tailor.mesh, 7200),
        surface: 'cloth',
        doubleSided: true,
        extras: LIGHT,
      },
      ...more.flatMap((part) => part.pieces),
    ],
    motions: [...motions, ...more.flatMap((part) => part.motions ?? []), ...(o.motions ?? [])],
  };
}
