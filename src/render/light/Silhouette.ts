import { DataTexture, FloatType, RGBAFormat, Skeleton, type RawShaderMaterial } from 'three';
import { Clock } from '../../engine/Clock.ts';
import { Mesh, SkinnedMesh, Vector4 } from '../../engine/nodes.ts';
import { BagMaterial } from '../materials/BagMaterial.ts';
import { GameMaterial } from '../materials/GameMaterial.ts';
import { joinShapes, type Part } from './joinShapes.ts';
import { OUTLINE, SHADOW } from '../materials/silhouetteMaterial.ts';

const { update } = Skeleton.prototype;
/** Shared by all, so that no frame leaves litter. */
const viewport = new Vector4();
const WHITE = new Vector4(1, 1, 1, 1);

/**
 * Everybody in a scene in one piece, whatever they wear: so it takes a single draw to throw all shadows,
 * and one more for all outlines. It is put together anew when a model comes, goes or changes clothes.
 */
export class Silhouette {
  parts: Part[] = [];
  /** Where the bones of each skeleton begin among those of all, also if what hangs on it has no outline. */
  private readonly lenders = new Map<Skeleton, number>();
  private matrices = roomFor(1);
  private bones = textureOf(this.matrices);
  readonly outline = this.drawnWith(OUTLINE);
  readonly shadow = this.drawnWith(SHADOW);
  /** By these marks one sees whether it still is what was made. */
  private made: unknown[] = [];
  private found: unknown[] = [];
  /** The moment for which the bones are reckoned. */
  private now = -1;

  constructor() {
    this.outline.once('destroyed', () => this.dispose());
  }

  /** Looks at all that one sees in a scene: who is there now, and how they stand. */
  follow(meshes: readonly Mesh[]) {
    this.found.length = 0;
    for (const mesh of meshes) this.mark(mesh);
    const { found, made } = this;
    if (found.length !== made.length || found.some((mark, i) => mark !== made[i])) {
      [this.found, this.made] = [made, found];
      this.build(meshes);
    }
    for (const skeleton of this.lenders.keys()) update.call(skeleton);
    for (const part of this.parts) this.move(part);
    this.bones.needsUpdate = true;
    this.now = Clock.now;
  }

  dispose() {
    this.giveBack();
    for (const { geometry } of [this.outline, this.shadow]) geometry.dispose();
    this.bones.dispose();
  }

  private drawnWith(material: RawShaderMaterial) {
    const mesh = new Mesh(undefined, material);
    mesh.frustumCulled = false;
    mesh.onBeforeRender = (three) => {
      material.uniforms.boneTexture.value = this.bones;
      material.uniforms.u_Pixel.value = 2 / three.getCurrentViewport(viewport).w;
    };
    return mesh;
  }

  private mark(mesh: Mesh) {
    if (hasBones(mesh)) this.found.push(mesh);
    if (!hasOutline(mesh)) return;
    const { geometry, material } = mesh;
    this.found.push(mesh, geometry, material, geometry.index?.version, geometry.drawRange.count);
  }

  private build(meshes: readonly Mesh[]) {
    this.giveBack();
    this.parts = [];
    const { parts, lenders } = this;
    let firstBone = 0;
    for (const mesh of meshes) {
      const skeleton = hasBones(mesh) ? mesh.skeleton : undefined;
      const materials = hasOutline(mesh) ? [mesh.material].flat() : [];
      materials.forEach((material, slot) => {
        if (!(material instanceof BagMaterial) || !material.line) return;
        const isLender = skeleton !== undefined && !lenders.has(skeleton);
        if (isLender) lenders.set(skeleton, firstBone);
        parts.push({ mesh, material, slot, firstBone, isLender });
        firstBone += skeleton?.bones.length ?? 1;
      });
      if (!skeleton || lenders.has(skeleton)) continue;
      lenders.set(skeleton, firstBone);
      firstBone += skeleton.bones.length;
    }
    this.bones.dispose();
    this.matrices = roomFor(firstBone);
    this.bones = textureOf(this.matrices);
    this.borrow();
    const { outline, shadow } = joinShapes(this.parts);
    this.outline.geometry.dispose();
    this.shadow.geometry.dispose();
    Object.assign(this.outline, { geometry: outline });
    Object.assign(this.shadow, { geometry: shadow });
  }

  /** All read their bones in the one picture, which is drawn and sent to the graphics card once. */
  private borrow() {
    for (const [skeleton, firstBone] of this.lenders) {
      skeleton.firstBone = firstBone;
      const end = firstBone + skeleton.bones.length;
      skeleton.boneMatrices = this.matrices.subarray(firstBone * 16, end * 16);
      skeleton.boneTexture = this.bones;
      // Elsewhere, where nobody follows them, they still move.
      skeleton.update = () => {
        if (this.now !== Clock.now) update.call(skeleton);
      };
    }
  }

  /** Skeletons that leave have bones of their own again. */
  private giveBack() {
    for (const skeleton of this.lenders.keys()) {
      // Another scene may have them by now.
      if (skeleton.boneTexture !== this.bones) continue;
      skeleton.firstBone = 0;
      skeleton.boneMatrices = new Float32Array(skeleton.bones.length * 16);
      skeleton.boneTexture = null;
      Reflect.deleteProperty(skeleton, 'update');
    }
    this.lenders.clear();
  }

  /** A matrix leaves four numbers free. They say how the thing is dyed, and how thick its outline is. */
  private move({ mesh, material, firstBone, isLender }: Part) {
    const { matrices } = this;
    const { albedoColor = WHITE, lineColor, tan, isWhole, line } = material;
    const isBody = mesh instanceof SkinnedMesh;
    const from = (isBody && mesh.skeleton.boneMatrices) || mesh.matrixWorld.elements;
    const count = isBody ? mesh.skeleton.bones.length : 1;
    for (let bone = 0; bone < count; bone++) {
      const at = (firstBone + bone) * 16;
      if (!isLender) for (let i = 0; i < 16; i++) matrices[at + i] = from[bone * 16 + i];
      matrices[at + 3] = albedoColor.x * lineColor.x * tan.x;
      matrices[at + 7] = albedoColor.y * lineColor.y * tan.y;
      matrices[at + 11] = albedoColor.z * lineColor.z * tan.z;
      matrices[at + 15] = isWhole ? line : 0;
    }
  }
}

const isOurs = (material: unknown) => material instanceof GameMaterial;
const isLined = (material: unknown) => material instanceof BagMaterial && material.line > 0;

/** Whether a mesh hangs on bones, and its shader finds them among those of all others. */
function hasBones(mesh: Mesh): mesh is SkinnedMesh {
  const { material } = mesh;
  if (!(mesh instanceof SkinnedMesh)) return false;
  return Array.isArray(material) ? material.every(isOurs) : isOurs(material);
}

function hasOutline({ material }: Mesh) {
  return Array.isArray(material) ? material.some(isLined) : isLined(material);
}

/** For so many matrices. Shaders read them from a square. */
function roomFor(count: number) {
  const size = 4 * Math.ceil(Math.sqrt(count * 4) / 4);
  return new Float32Array(size * size * 4);
}

function textureOf(matrices: Float32Array<ArrayBuffer>) {
  const size = Math.sqrt(matrices.length / 4);
  return new DataTexture(matrices, size, size, RGBAFormat, FloatType);
}
