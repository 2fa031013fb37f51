/** Writes a tree of shapes as one small GLB: whole-number positions, one pool of points, no textures. */
import { Document, NodeIO, type Accessor, type Node, type TypedArray } from '@gltf-transform/core';
import { EXTMeshoptCompression, KHRMeshQuantization } from '@gltf-transform/extensions';
import { MeshoptDecoder, MeshoptEncoder } from 'meshoptimizer';
import { axisAngle, rad, type V3 } from '../doll/base/math.ts';
import type { Mesh } from './mesh.ts';

/** What a shape is made of; the toon shader reads the name. `glass` is see-through by its vertex light. */
type Surface = 'cloth' | 'satin' | 'shiny' | 'glass';

/** A part that moves by itself. Its meshes are modelled around its own foot. */
export interface Shape {
  name: string;
  at?: V3;
  /** Turn around the upright axis, in degrees. */
  turn?: number;
  size?: number;
  /** Parts with the same meshes share them in the file. */
  meshes?: Partial<Record<Surface, Mesh>>;
  children?: Shape[];
}

export interface Track {
  node: string;
  path: 'rotation' | 'translation' | 'scale';
  times: number[];
  values: number[];
}

export interface Model {
  shapes: Shape[];
  /** The clip "idle" plays by itself. */
  clips?: Record<string, Track[]>;
}

/** Steps to the metre. */
const GRID = 4000;
const UPRIGHT = axisAngle([1, 0, 0], -Math.PI / 2);

const io = new NodeIO()
  .registerExtensions([KHRMeshQuantization, EXTMeshoptCompression])
  .registerDependencies({ 'meshopt.encoder': MeshoptEncoder, 'meshopt.decoder': MeshoptDecoder });
await MeshoptEncoder.ready;

const linear = (c: number) => (c <= 0.04045 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4);

export async function writeModel(id: string, model: Model): Promise<Uint8Array> {
  const doc = new Document();
  doc.createExtension(KHRMeshQuantization).setRequired(true);
  doc.createExtension(EXTMeshoptCompression).setRequired(true);
  const buffer = doc.createBuffer();
  const accessor = (type: 'SCALAR' | 'VEC3' | 'VEC4', array?: TypedArray): Accessor => {
    const made = doc.createAccessor().setType(type).setBuffer(buffer);
    return array ? made.setArray(array) : made;
  };

  const position = accessor('VEC3');
  const normal = accessor('VEC3').setNormalized(true);
  const color = accessor('VEC4').setNormalized(true);
  const pool = new Map<string, number>();
  const points: number[][] = [];

  const primitive = (mesh: Mesh, surface: Surface, zUp: boolean) => {
    const axes = ([x, y, z]: V3): V3 => (zUp ? [x, -z, y] : [x, y, z]);
    const index = mesh.tris.map((i) => {
      const v = mesh.verts[i];
      const point = [
        ...axes(v.p).map((x) => Math.round(x * GRID)),
        ...axes(v.n).map((x) => Math.round(x * 127)),
        ...v.color.map((x) => Math.round(linear(x) * 255)),
        Math.round(v.light * 255),
      ];
      const key = point.join();
      if (!pool.has(key)) pool.set(key, points.push(point) - 1);
      return pool.get(key) ?? 0;
    });
    return doc
      .createPrimitive()
      .setMaterial(material(surface))
      .setIndices(accessor('SCALAR', new Uint16Array(index)))
      .setAttribute('POSITION', position)
      .setAttribute('NORMAL', normal)
      .setAttribute('COLOR_0', color);
  };

  const material = cached((surface: Surface) => {
    const made = doc
      .createMaterial(surface)
      .setMetallicFactor(0)
      .setExtras({ outline: surface === 'glass' ? 0 : 1 });
    return surface === 'glass' ? made.setAlphaMode('BLEND').setDoubleSided(true) : made;
  });
  const meshOf = cached((meshes: NonNullable<Shape['meshes']>, zUp: boolean) => {
    const made = doc.createMesh();
    for (const [surface, mesh] of Object.entries(meshes))
      made.addPrimitive(primitive(mesh, surface as Surface, zUp));
    return made;
  });

  const nodes = new Map<string, Node>();
  const add = (shape: Shape, parent: Node, zUp: boolean) => {
    const { name, at = [0, 0, 0], turn = 0, size = 1, meshes, children = [] } = shape;
    // The game sways "_h" nodes by a turn around y and a stretch along z. Both look like a breeze
    // only when z points up, so these nodes stand in one that is turned upright.
    if (!zUp && /_h/i.test(name)) {
      const upright = doc.createNode(`${name.replace(/_h/i, '')}_up`).setRotation(UPRIGHT);
      parent.addChild(upright);
      return add(shape, upright, true);
    }
    const [x, y, z] = at.map((v) => v * GRID);
    const node = doc
      .createNode(name)
      .setTranslation(zUp ? [x, -z, y] : [x, y, z])
      .setRotation(axisAngle(zUp ? [0, 0, 1] : [0, 1, 0], rad(turn)))
      .setScale([size, size, size]);
    if (meshes) node.setMesh(meshOf(meshes, zUp));
    parent.addChild(node);
    nodes.set(name, node);
    for (const child of children) add(child, node, zUp);
  };
  const top = doc.createNode(id).setScale([1 / GRID, 1 / GRID, 1 / GRID]);
  doc.createScene(id).addChild(top);
  for (const shape of model.shapes) add(shape, top, false);

  const columns = (from: number, to: number) => points.flatMap((p) => p.slice(from, to));
  position.setArray(new Int16Array(columns(0, 3)));
  normal.setArray(new Int8Array(columns(3, 6)));
  color.setArray(new Uint8Array(columns(6, 10)));

  for (const [name, tracks] of Object.entries(model.clips ?? {})) {
    const clip = doc.createAnimation(name).setExtras({ loop: true });
    for (const { node, path, times, values } of tracks) {
      const target = nodes.get(node);
      if (!target) throw new Error(`${id}: clip ${name} moves missing node ${node}`);
      const output = path === 'translation' ? values.map((v) => v * GRID) : values;
      const sampler = doc
        .createAnimationSampler()
        .setInput(accessor('SCALAR', new Float32Array(times)))
        .setOutput(accessor(path === 'rotation' ? 'VEC4' : 'VEC3', new Float32Array(output)));
      clip
        .addSampler(sampler)
        .addChannel(
          doc
            .createAnimationChannel()
            .setTargetNode(target)
            .setTargetPath(path)
            .setSampler(sampler),
        );
    }
  }
  return io.writeBinary(doc);
}

/** Makes a thing once for each first argument. */
function cached<Key, Rest extends unknown[], Made>(make: (key: Key, ...rest: Rest) => Made) {
  const made = new Map<Key, Made>();
  return (key: Key, ...rest: Rest): Made => {
    const thing = made.get(key) ?? make(key, ...rest);
    made.set(key, thing);
    return thing;
  };
}
