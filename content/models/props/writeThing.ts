/*
 * Turns a thing into the bytes of a binary glTF file. `writeThing` walks the tree of parts and
 * makes a node for each, with its mesh, materials and camera. It keeps the nodes by name, and the
 * clips look up their targets there, so the tree must stand before the clips are written. At the
 * end the whole document is quantised, reordered and given WebP textures, and the shared `io`
 * compresses it while writing.
 */
import { Document, Logger, NodeIO, type Node, type TypedArray } from '@gltf-transform/core';
import {
  EXTMeshoptCompression,
  EXTTextureWebP,
  KHRMeshQuantization,
} from '@gltf-transform/extensions';
import { quantize, reorder, textureCompress } from '@gltf-transform/functions';
import { MeshoptEncoder } from 'meshoptimizer';
import sharp from 'sharp';
import { paint } from '../doll/base/textures.ts';
import type { Part, Piece, Thing } from './Thing.ts';

const io = new NodeIO()
  .registerExtensions([KHRMeshQuantization, EXTMeshoptCompression, EXTTextureWebP])
  .registerDependencies({ 'meshopt.encoder': MeshoptEncoder });
// Modules that import this one wait here, so the encoder is ready before `writeThing` can be
// called.
await MeshoptEncoder.ready;

/**
 * glTF expects vertex colours in linear light, while the meshes hold sRGB from 0 to 1: 0.5 becomes
 * about 0.214. `light` goes into the alpha channel unconverted.
 */
const linear = (c: number) => (c <= 0.04045 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4);

/** Writes a thing as one small GLB. */
export async function writeThing(id: string, thing: Thing): Promise<Uint8Array> {
  const doc = new Document().setLogger(new Logger(Logger.Verbosity.ERROR));
  const buffer = doc.createBuffer();
  const accessor = (type: 'SCALAR' | 'VEC2' | 'VEC3' | 'VEC4', array: TypedArray) =>
    doc.createAccessor().setType(type).setArray(array).setBuffer(buffer);

  const material = ({ surface, name = surface, picture }: Piece) => {
    const made = doc
      .createMaterial(name)
      .setMetallicFactor(0)
      .setExtras({ surface, outline: surface === 'glass' ? 0 : 1 });
    if (surface === 'glass') made.setAlphaMode('BLEND').setDoubleSided(true);
    // This comes after the glass, so a piece of glass with a picture ends up with MASK instead of
    // BLEND.
    if (picture) {
      const png = paint(picture.w, picture.h, picture.svg);
      made.setBaseColorTexture(doc.createTexture(name).setImage(png).setMimeType('image/png'));
      // Round corners are cut out of their picture.
      made.setAlphaMode('MASK');
    }
    return made;
  };

  const primitive = (piece: Piece) => {
    const { verts, tris } = piece.mesh;
    const column = (of: (v: (typeof verts)[number]) => number[]) =>
      new Float32Array(verts.flatMap(of));
    // Indices have 16 bits and wrap silently: 65536 would become 0. A piece must therefore stay
    // below 65536 vertices; split larger ones into several pieces.
    const made = doc
      .createPrimitive()
      .setMaterial(material(piece))
      .setIndices(accessor('SCALAR', new Uint16Array(tris)))
      .setAttribute(
        'POSITION',
        accessor(
          'VEC3',
          column((v) => v.p),
        ),
      )
      .setAttribute(
        'NORMAL',
        accessor(
          'VEC3',
          column((v) => v.n),
        ),
      )
      .setAttribute(
        'COLOR_0',
        accessor(
          'VEC4',
          column((v) => [...v.color.map(linear), v.light]),
        ),
      );
    if (piece.picture)
      made.setAttribute(
        'TEXCOORD_0',
        accessor(
          'VEC2',
          column((v) => v.uv),
        ),
      );
    return made;
  };

  // A later node of the same name replaces the earlier one here, so names that clips use must be
  // unique within the thing.
  const nodes = new Map<string, Node>();
  const add = (part: Part, parent: Node) => {
    const {
      name,
      at = [0, 0, 0],
      turn = [0, 0, 0, 1],
      size = 1,
      pieces,
      joint,
      lens,
      children = [],
    } = part;
    const node = doc
      .createNode(name)
      .setTranslation(at)
      .setRotation(turn)
      .setScale([size, size, size]);
    if (pieces) {
      const mesh = doc.createMesh(name);
      for (const piece of pieces) mesh.addPrimitive(primitive(piece));
      // Quantising puts the scale and offset of the packed positions into the node that holds the
      // mesh. For a joint, a child takes them, and the joint keeps its own place and turn.
      if (joint) node.addChild(doc.createNode('mesh').setMesh(mesh));
      else node.setMesh(mesh);
    }
    // glTF wants the vertical angle in radians: 42 degrees become about 0.733. Without a lens the
    // node stays a plain one.
    if (lens) {
      const camera = doc
        .createCamera()
        .setType('perspective')
        .setYFov((lens * Math.PI) / 180);
      node.setCamera(camera.setZNear(0.05).setZFar(200));
    }
    parent.addChild(node);
    nodes.set(name, node);
    for (const child of children) add(child, node);
  };
  const top = doc.createNode(id);
  doc.createScene(id).addChild(top);
  for (const part of thing.parts) add(part, top);

  for (const [name, { loop = false, tracks }] of Object.entries(thing.clips ?? {})) {
    // glTF has no field for looping, so the flag travels in the extras.
    const clip = doc.createAnimation(name).setExtras({ loop });
    for (const { node, path, times, values } of tracks) {
      const target = nodes.get(node);
      if (!target) throw new Error(`${id}: clip ${name} moves missing node ${node}`);
      // `values` must hold four numbers for each time in a rotation and three otherwise.
      const sampler = doc
        .createAnimationSampler()
        .setInput(accessor('SCALAR', new Float32Array(times)))
        .setOutput(accessor(path === 'rotation' ? 'VEC4' : 'VEC3', new Float32Array(values)));
      const channel = doc
        .createAnimationChannel()
        .setTargetNode(target)
        .setTargetPath(path)
        .setSampler(sampler);
      clip.addSampler(sampler).addChannel(channel);
    }
  }

  await doc.transform(
    // Steps of a tenth of a millimetre in things of a metre; nodes keep their own size.
    quantize({ quantizePosition: 14, quantizeNormal: 8, quantizeColor: 8, quantizeTexcoord: 12 }),
    reorder({ encoder: MeshoptEncoder, target: 'size' }),
    textureCompress({ encoder: sharp, targetFormat: 'webp', quality: 80 }),
  );
  // Only marks the document; the packing happens in `writeBinary`. Being required, it makes a
  // loader without a Meshopt decoder refuse the file.
  doc.createExtension(EXTMeshoptCompression).setRequired(true);
  return io.writeBinary(doc);
}
