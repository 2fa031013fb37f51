// Puts one part (or the body, or a clip) into the shape of a glTF document.

import type { Accessor, Material, Node } from '@gltf-transform/core';
import { Document, type TypedArray } from '@gltf-transform/core';
import { KHRMeshQuantization } from '@gltf-transform/extensions';
import { type V3, mul, sub } from './math.ts';
import { Mesh } from './mesh.ts';
import type { Skeleton } from '../body/skeleton.ts';

/** What a surface is made of; the game's toon shader reads the name. */
type Surface = 'skin' | 'face' | 'hair' | 'cloth' | 'satin' | 'shiny' | 'glass';

export interface Piece {
  name: string;
  mesh: Mesh;
  surface: Surface;
  texture?: Uint8Array;
  doubleSided?: boolean;
  /** Vertex `light` and texture alpha are opacity. */
  blended?: boolean;
  /** Texture alpha cuts holes (lace). */
  cutout?: boolean;
  /** Thickness of the drawn outline, 0 = none. */
  outline?: number;
  morphs?: { name: string; mesh: Mesh; weight?: number }[];
  extras?: Record<string, unknown>;
  /** The bone or node that it hangs below, if the game looks for it there. */
  under?: string;
}

interface Track {
  node: string;
  path: 'rotation' | 'translation' | 'weights' | 'scale';
  times: number[];
  values: number[];
  step?: boolean;
}

export interface Motion {
  name: string;
  tracks: Track[];
  extras?: Record<string, unknown>;
}

export interface Part {
  id: string;
  skeleton: Skeleton;
  pieces: Piece[];
  motions?: Motion[];
  extras?: Record<string, unknown>;
  /** Size of the written model compared with how it was built. */
  scale?: number;
  /** Places that the game looks for, though nothing is skinned to them. */
  keep?: string[];
  /** Write every bone, not only the ones this part needs. */
  allBones?: boolean;
  /** Invisible nodes, for example the shapes that taps are tested against. */
  hidden?: Piece[];
}

/** Leaves out points that no triangle uses; `keep` lists where the others came from. */
function compact(mesh: Mesh): { mesh: Mesh; keep: number[] } {
  const place = new Map<number, number>();
  const keep: number[] = [];
  const out = new Mesh();
  out.regions = mesh.regions;
  out.tris = mesh.tris.map((i) => {
    if (!place.has(i)) {
      place.set(i, keep.length);
      keep.push(i);
    }
    return place.get(i)!;
  });
  out.verts = keep.map((i) => mesh.verts[i]);
  return { mesh: out, keep };
}

/**
 * Points are written as whole steps from the middle, 4095 to the longest side; the skin's matrices
 * turn them back into metres. Small whole numbers pack far better than fractions.
 */
function grid(mesh: Mesh, size: number): { middle: V3; step: number } {
  const sides = [0, 1, 2].map((k) => {
    const all = mesh.verts.map((v) => v.p[k] * size);
    return [Math.min(...all), Math.max(...all)];
  });
  const longest = Math.max(...sides.map(([low, high]) => high - low), 0.01);
  return { middle: sides.map(([low, high]) => (low + high) / 2) as V3, step: longest / 2047 };
}

/** The bumpers of a smaller body are smaller, too, or they would push her skirt up. */
const sized = (notes: Record<string, unknown>, size: number): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(notes).map(([name, value]) => {
      if (name === 'radius') return [name, Number(((value as number) * size).toFixed(4))];
      if (name === 'spring') return [name, sized(value as Record<string, unknown>, size)];
      return [name, value];
    }),
  );

const linear = (c: number) => (c <= 0.04045 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4);

export function document(part: Part): Document {
  const size = part.scale ?? 1;
  const doc = new Document();
  doc.createExtension(KHRMeshQuantization).setRequired(true);
  const buffer = doc.createBuffer();
  const scene = doc.createScene(part.id);
  if (part.extras) scene.setExtras(part.extras);

  // Bones: those in use, with all their parents.
  const wanted = new Set<string>();
  const want = (name: string | null) => {
    while (name && !wanted.has(name)) {
      wanted.add(name);
      name = part.skeleton.get(name).parent;
    }
  };
  const all = [...part.pieces, ...(part.hidden ?? [])];
  if (part.allBones) part.skeleton.bones.forEach((b) => want(b.name));
  for (const p of all) for (const v of p.mesh.verts) for (const [b] of v.bones) want(b);
  want('Bip001');
  part.keep?.forEach(want);
  const nodes = new Map<string, Node>();
  for (const b of part.skeleton.bones) {
    if (!wanted.has(b.name)) continue;
    const parent = b.parent ? part.skeleton.at(b.parent) : ([0, 0, 0] as V3);
    const step = sub(b.at, parent).map((x) => Number((x * size).toFixed(5))) as V3;
    const node = doc.createNode(b.name).setTranslation(step);
    if (b.extras) node.setExtras(sized(b.extras, size));
    (b.parent ? nodes.get(b.parent)! : scene).addChild(node);
    nodes.set(b.name, node);
  }

  const accessor = (
    type: 'SCALAR' | 'VEC2' | 'VEC3' | 'VEC4' | 'MAT4',
    array: TypedArray,
    normalized = false,
  ): Accessor =>
    doc.createAccessor().setType(type).setArray(array).setNormalized(normalized).setBuffer(buffer);

  const textures = new Map<Uint8Array, ReturnType<Document['createTexture']>>();

  const clocks = new Map<string, Accessor>();

  for (const piece of all) {
    const { mesh, keep } = compact(piece.mesh);
    const n = mesh.verts.length;
    const position = new Int16Array(n * 3);
    const { middle, step } = grid(mesh, size);
    const normal = new Int8Array(n * 3);
    const uv = new Float32Array(n * 2);
    const color = new Uint8Array(n * 4);
    const joints = new Uint8Array(n * 4);
    const weights = new Uint8Array(n * 4);
    const line = new Uint8Array(n);
    const joined: string[] = [];
    const index = new Map<string, number>();
    const jointOf = (name: string) => {
      if (!index.has(name)) {
        index.set(name, joined.length);
        joined.push(name);
      }
      return index.get(name)!;
    };
    // Coarse steps that nobody sees make small files.
    mesh.verts.forEach((v, i) => {
      position.set(
        v.p.map((x, k) => Math.round((x * size - middle[k]) / step)),
        i * 3,
      );
      normal.set(
        v.n.map((x) => Math.round(x * 42) * 3),
        i * 3,
      );
      uv.set(
        v.uv.map((x) => Math.round(x * 2048) / 2048),
        i * 2,
      );
      for (let k = 0; k < 3; k++) {
        color[i * 4 + k] = Math.round(linear(Math.round(v.color[k] * 85) / 85) * 255);
      }
      color[i * 4 + 3] = Math.round(Math.min(1, Math.max(0, v.light)) * 255);
      line[i] = Math.round(v.line * 255);
      let left = 255;
      v.bones.forEach(([bone, w], k) => {
        joints[i * 4 + k] = jointOf(bone);
        const q = k === v.bones.length - 1 ? left : Math.min(left, Math.round(w * 16) * 16);
        weights[i * 4 + k] = q;
        left -= q;
      });
    });

    const material: Material = doc
      .createMaterial(piece.surface)
      .setDoubleSided(!!piece.doubleSided)
      .setRoughnessFactor(0.9)
      .setMetallicFactor(0)
      .setExtras({ outline: piece.outline ?? 1, ...piece.extras });
    if (piece.blended) material.setAlphaMode('BLEND');
    if (piece.cutout) material.setAlphaMode('MASK').setAlphaCutoff(0.5);
    if (piece.texture) {
      let t = textures.get(piece.texture);
      if (!t) {
        t = doc.createTexture(piece.name).setImage(piece.texture).setMimeType('image/png');
        textures.set(piece.texture, t);
      }
      material.setBaseColorTexture(t);
    }

    const prim = doc
      .createPrimitive()
      .setMaterial(material)
      .setIndices(
        accessor('SCALAR', n > 65535 ? new Uint32Array(mesh.tris) : new Uint16Array(mesh.tris)),
      )
      .setAttribute('POSITION', accessor('VEC3', position))
      .setAttribute('NORMAL', accessor('VEC3', normal, true))
      .setAttribute('COLOR_0', accessor('VEC4', color, true));
    if (piece.texture) prim.setAttribute('TEXCOORD_0', accessor('VEC2', uv));

    if (piece.outline !== 0) prim.setAttribute('_LINE', accessor('SCALAR', line, true));
    const skinned = joined.length > 0;
    if (skinned) {
      prim
        .setAttribute('JOINTS_0', accessor('VEC4', joints))
        .setAttribute('WEIGHTS_0', accessor('VEC4', weights, true));
    }
    for (const morph of piece.morphs ?? []) {
      const delta = new Int16Array(n * 3);
      keep.forEach((from, i) => {
        const v = morph.mesh.verts[from];
        delta.set(
          sub(v.p, mesh.verts[i].p).map((x) => Math.round((x * size) / step)),
          i * 3,
        );
      });
      prim.addTarget(
        doc.createPrimitiveTarget(morph.name).setAttribute('POSITION', accessor('VEC3', delta)),
      );
    }

    const gmesh = doc.createMesh(piece.name).addPrimitive(prim);
    if (piece.morphs)
      gmesh
        .setWeights(piece.morphs.map(({ weight = 0 }) => weight))
        .setExtras({ targetNames: piece.morphs.map((m) => m.name) });
    if (mesh.regions.length) gmesh.setExtras({ ...gmesh.getExtras(), regions: mesh.regions });
    const node = doc.createNode(piece.name).setMesh(gmesh);
    if (part.hidden?.includes(piece)) node.setExtras({ hidden: true });
    (piece.under ? nodes.get(piece.under)! : scene).addChild(node);
    nodes.set(piece.name, node);

    if (!skinned) node.setTranslation(middle).setScale([step, step, step]);
    else {
      const skin = doc.createSkin(piece.name);
      const inverse = new Float32Array(joined.length * 16);
      joined.forEach((name, j) => {
        const [x, y, z] = sub(middle, mul(part.skeleton.at(name), size));
        inverse.set([step, 0, 0, 0, 0, step, 0, 0, 0, 0, step, 0, x, y, z, 1], j * 16);
        skin.addJoint(nodes.get(name)!);
      });
      skin.setInverseBindMatrices(accessor('MAT4', inverse)).setSkeleton(nodes.get('Bip001')!);
      node.setSkin(skin);
    }
  }

  for (const motion of part.motions ?? []) {
    const animation = doc.createAnimation(motion.name);
    if (motion.extras) animation.setExtras(motion.extras);
    for (const track of motion.tracks) {
      // A bone that never leaves its rest needs no track.
      if (
        track.path === 'rotation' &&
        track.values.every((x, i) => Math.abs(Math.abs(x) - (i % 4 === 3 ? 1 : 0)) < 1e-4)
      )
        continue;
      const clock = track.times.join();
      if (!clocks.has(clock)) clocks.set(clock, accessor('SCALAR', new Float32Array(track.times)));
      const type =
        track.path === 'rotation' ? 'VEC4' : track.path === 'weights' ? 'SCALAR' : 'VEC3';
      // Turns lie between -1 and 1, and nobody sees a fiftieth of a degree.
      const output =
        track.path === 'rotation'
          ? accessor(
              type,
              Int16Array.from(track.values, (x) => Math.round(x * 4095) * 8),
              true,
            )
          : accessor(
              type,
              Float32Array.from(track.values, (x) => (track.path === 'translation' ? x * size : x)),
            );
      const sampler = doc
        .createAnimationSampler()
        .setInput(clocks.get(clock)!)
        .setOutput(output)
        .setInterpolation(track.step ? 'STEP' : 'LINEAR');
      const node = nodes.get(track.node);
      if (!node)
        throw new Error(`${part.id}: clip ${motion.name} moves missing node ${track.node}`);
      animation
        .addSampler(sampler)
        .addChannel(
          doc
            .createAnimationChannel()
            .setTargetNode(node)
            .setTargetPath(track.path)
            .setSampler(sampler),
        );
    }
  }
  return doc;
}
