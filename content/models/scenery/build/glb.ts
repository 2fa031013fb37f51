// Writes a place as one small GLB: quantised, compressed, and readable by any glTF viewer.

import type { Material, Node, Primitive } from '@gltf-transform/core';
import { Document, Logger, NodeIO } from '@gltf-transform/core';
import { ALL_EXTENSIONS, EXTTextureWebP, KHRMaterialsUnlit } from '@gltf-transform/extensions';
import { meshopt } from '@gltf-transform/functions';
import { MeshoptEncoder } from 'meshoptimizer';
import { type V3, sub } from '../../doll/base/math.ts';
import type { Mesh } from '../clay/mesh.ts';

/** Tells `viewer/paint.ts` how to draw. `day` and `night` are veils that show only then. */
type Surface = 'solid' | 'veil' | 'day' | 'night' | 'sky' | 'clouds';

/** A node of the model. Its mesh and its children keep their places in the room. */
export interface Thing {
  name: string;
  mesh?: Mesh;
  surface?: Surface;
  /** Name of the material, where the game asks for one. */
  material?: string;
  texture?: Uint8Array;
  /** Ground keeps its soft colours, and a map from above for textures. */
  ground?: boolean;
  /** Nothing throws a shadow here: its shadows are painted. */
  open?: boolean;
  /** The game hides it at times, so the ground keeps no shadow of it. */
  fleeting?: boolean;
  at?: V3;
  /** Scale of all that the game hangs there. */
  size?: number;
  /** The game turns and stretches this thing as one that was modelled with z up. */
  zUp?: boolean;
  /** Draws the same mesh again at these places. */
  copies?: V3[];
  children?: Thing[];
}

export async function writePlace(id: string, things: Thing[]): Promise<Uint8Array> {
  const doc = new Document().setLogger(new Logger(Logger.Verbosity.ERROR));
  doc.createBuffer();
  const scene = doc.createScene(id);
  const materials = materialsOf(doc);

  const write = (thing: Thing, from: V3 = [0, 0, 0]): Node => {
    const { name, mesh, at = from, copies, children = [] } = thing;
    const node = doc.createNode(name).setTranslation(sub(at, from));
    if (thing.size) node.setScale([thing.size, thing.size, thing.size]);
    if (thing.zUp) node.setRotation([-Math.SQRT1_2, 0, 0, Math.SQRT1_2]);
    if (mesh?.tris.length) {
      const local = mesh.copy().move(-at[0], -at[1], -at[2]);
      if (thing.zUp) local.turn(90);
      const withUv = !!thing.texture || !!thing.ground;
      const shape = doc
        .createMesh(name)
        .addPrimitive(primitive(doc, local, withUv).setMaterial(materials(thing)));
      // Compression moves the node of a mesh. Where the game wants to, the mesh hangs below.
      const hang = () => doc.createNode('mesh').setMesh(shape);
      if (copies)
        for (const place of copies)
          node.addChild(doc.createNode('copy').setTranslation(place).addChild(hang()));
      else if (thing.at) node.addChild(hang());
      else node.setMesh(shape);
    }
    for (const child of children) node.addChild(write(child, at));
    return node;
  };
  for (const thing of things) scene.addChild(write(thing));

  await MeshoptEncoder.ready;
  await doc.transform(meshopt({ encoder: MeshoptEncoder, level: 'medium' }));
  return new NodeIO()
    .registerExtensions(ALL_EXTENSIONS)
    .registerDependencies({ 'meshopt.encoder': MeshoptEncoder })
    .writeBinary(doc);
}

/** One material for each name. */
function materialsOf(doc: Document) {
  const made = new Map<string, Material>();
  const unlit = doc.createExtension(KHRMaterialsUnlit).createUnlit();
  return ({ surface = 'solid', material = surface, texture }: Thing): Material => {
    const old = made.get(material);
    if (old) return old;
    const m = doc.createMaterial(material).setDoubleSided(true).setExtras({ surface });
    m.setExtension('KHR_materials_unlit', unlit);
    if (surface !== 'solid' && surface !== 'sky') m.setAlphaMode('BLEND');
    if (texture) {
      doc.createExtension(EXTTextureWebP).setRequired(true);
      m.setBaseColorTexture(
        doc.createTexture(material).setImage(texture).setMimeType('image/webp'),
      );
    }
    made.set(material, m);
    return m;
  };
}

const linear = (c: number) => (c <= 0.04045 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4);

function primitive(doc: Document, { verts, tris }: Mesh, withUv: boolean): Primitive {
  const floats = (type: 'VEC2' | 'VEC3', list: number[]) =>
    doc.createAccessor().setType(type).setArray(new Float32Array(list));
  const colors = verts
    .flatMap((v) => [...v.color.map(linear), v.glow])
    .map((c) => Math.round(c * 255));
  const p = doc
    .createPrimitive()
    .setIndices(doc.createAccessor().setType('SCALAR').setArray(new Uint32Array(tris)))
    .setAttribute(
      'POSITION',
      floats(
        'VEC3',
        verts.flatMap((v) => v.p),
      ),
    )
    .setAttribute(
      'COLOR_0',
      doc.createAccessor().setType('VEC4').setArray(new Uint8Array(colors)).setNormalized(true),
    );
  return withUv
    ? p.setAttribute(
        'TEXCOORD_0',
        floats(
          'VEC2',
          verts.flatMap((v) => v.uv),
        ),
      )
    : p;
}
