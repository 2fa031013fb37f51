import {
  BufferAttribute,
  BufferGeometry,
  Matrix4,
  Skeleton,
  SkinnedMesh,
  type Bone,
  type Material,
} from 'three';
import { Mesh, type Object3D } from '../engine/nodes.ts';
import type { SceneView } from '../engine/SceneView.ts';
import { Script } from '../engine/Script.ts';
import { BagMaterial, white } from './materials/BagMaterial.ts';

/** What one slot of a mesh covers. */
interface Part {
  mesh: Mesh;
  material: BagMaterial;
  slot: number;
}

/** Cameras look at the first layer only. */
const SEEN = 0;
const UNSEEN = 1;

/**
 * Draws many small things of a scene in as many goes as they have surfaces. Each still moves as it likes:
 * they are the bones of one large thing, which is put together anew when one of them comes or goes.
 */
export class Bouquet extends Script<SceneView> {
  private meshes: Mesh[] = [];
  private found: Mesh[] = [];
  private bunches: SkinnedMesh<BufferGeometry, BagMaterial>[] = [];

  /** The things are somewhere below these nodes. */
  constructor(private readonly roots: readonly Object3D[]) {
    super();
  }

  override lateUpdate() {
    this.found.length = 0;
    for (const root of this.roots) root.traverseVisible(this.find);
    const { found, meshes } = this;
    if (found.length === meshes.length && found.every((mesh, i) => mesh === meshes[i])) return;

    this.untie();
    [this.meshes, this.found] = [found, meshes];
    const parts = found.flatMap((mesh) =>
      [mesh.material].flat().map((material, slot) => ({ mesh, material, slot }) as Part),
    );
    for (const name of new Set(parts.map(({ material }) => material.name))) {
      this.tie(parts.filter(({ material }) => material.name === name));
    }
    for (const { layers } of found) layers.set(UNSEEN);
  }

  override destroy() {
    this.untie();
  }

  private find = (node: Object3D) => {
    if (!(node instanceof Mesh) || node instanceof SkinnedMesh) return;
    const { material } = node as Mesh;
    if (Array.isArray(material) ? material.every(isPlain) : isPlain(material))
      this.found.push(node);
  };

  private tie(parts: Part[]) {
    const bunch = new SkinnedMesh(join(parts), inBunches(parts[0].material));
    const bones = parts.map(({ mesh }) => mesh as Object3D as Bone);
    const still = parts.map(() => new Matrix4());
    bunch.bind(new Skeleton(bones, still), new Matrix4());
    bunch.frustumCulled = false;
    this.node.scene.add(bunch);
    this.bunches.push(bunch);
  }

  private untie() {
    for (const { layers } of this.meshes) layers.set(SEEN);
    for (const bunch of this.bunches) {
      bunch.removeFromParent();
      bunch.geometry.dispose();
      bunch.material.dispose();
      bunch.skeleton.dispose();
    }
    this.bunches = [];
  }
}

/** All of its colours are in its points. */
const isPlain = (material: Material) =>
  material instanceof BagMaterial && material.albedoTexture === white;

/** The same surface, but without an outline: each part has its own. */
function inBunches(material: BagMaterial) {
  const copy = new BagMaterial();
  copy.succeed(material);
  copy.renderMode = material.renderMode;
  copy.defines = { ...material.defines };
  Object.assign(copy.uniforms, material.uniforms);
  return copy;
}

/** One shape of many, in which each part hangs on a bone of its own. */
function join(parts: Part[]) {
  const sizes = { position: 3, normal: 3, color: 4 };
  const points: Record<string, number[]> = { position: [], normal: [], color: [], skinIndex: [] };
  const corners: number[] = [];
  parts.forEach(({ mesh, slot }, bone) => {
    const { index, attributes, groups } = mesh.geometry;
    const group = Array.isArray(mesh.material) && groups.find((one) => one.materialIndex === slot);
    const { start, count } = group || { start: 0, count: index?.count ?? 0 };
    const places = new Map<number, number>();
    for (let i = start; i < start + count; i++) {
      const corner = index?.getX(i) ?? i;
      const place = places.get(corner) ?? points.skinIndex.length / 4;
      corners.push(place);
      if (places.has(corner)) continue;
      places.set(corner, place);
      points.skinIndex.push(bone, 0, 0, 0);
      for (const [name, size] of Object.entries(sizes)) {
        for (let k = 0; k < size; k++) points[name].push(attributes[name].getComponent(corner, k));
      }
    }
  });
  const count = points.skinIndex.length / 4;
  const joined = new BufferGeometry().setIndex(corners);
  for (const [name, numbers] of Object.entries(points)) {
    const all = new Float32Array(numbers);
    joined.setAttribute(name, new BufferAttribute(all, numbers.length / count));
  }
  // Each hangs on its bone alone.
  const whole = Uint8Array.from({ length: count * 4 }, (_, i) => (i % 4 ? 0 : 1));
  return joined.setAttribute('skinWeight', new BufferAttribute(whole, 4));
}
