import { Bone, Mesh, Skeleton, SkinnedMesh, type Object3D } from 'three';
import { Tools } from '../core/Tools.ts';
import { Animator } from '../engine/Animator.ts';
import type { Clip } from '../engine/Clip.ts';
import type { ModelFile } from '../engine/ModelFile.ts';
import { Scripts } from '../engine/Scripts.ts';
import { mgrMaterial } from './mgrMaterial.ts';

/** What tailors note for whoever wears a part. Angles in degrees. */
const PLAIN = {
  /** Regions of the body that it covers. */
  hides: [] as string[],
  /** Height of its soles, and how far its heels raise the foot. */
  lift: 0,
  heel: 0,
  /** Hanging arms keep this angle from a wide skirt. */
  spread: 0,
  /** How an arm carries it, bone by bone. */
  hold: {} as Record<string, number[]>,
  /** Colour that a face gives the body. */
  skin: '',
};

/** A part of the wardrobe, worn by one body: its meshes, and the bones that only it has. */
export class Garment {
  readonly meshes: Mesh[] = [];
  readonly bones: Bone[] = [];
  readonly notes: typeof PLAIN;
  /** Faces and wings move by themselves. */
  readonly animator?: Animator;

  constructor(
    readonly id: string,
    { scene, clips }: ModelFile,
    private readonly body: Object3D,
  ) {
    this.notes = { ...PLAIN, ...scene.userData };
    for (const { renderer, router } of Tools.findAllRenderers(scene)) {
      mgrMaterial.__setCartonMaterial(this.hang(renderer), id, router);
    }

    const names = Object.keys(clips);
    if (!names.length) return;
    this.animator = Scripts.add(body, new Animator());
    for (const name of names) this.animator.add(name, this.fit(clips[name]), { loop: true });
    this.animator.play(names[0]);
  }

  takeOff() {
    if (this.animator) Scripts.remove(this.animator);
    for (const mesh of this.meshes) {
      mesh.removeFromParent();
      for (const material of [mesh.material].flat()) material.dispose();
      if (mesh instanceof SkinnedMesh) mesh.skeleton.dispose();
    }
    for (const bone of this.bones) bone.removeFromParent();
  }

  private hang(original: Mesh) {
    const isSkinned = original instanceof SkinnedMesh;
    // Hair shines in a ring around its head bone.
    const isHair = [original.material].flat().some(({ name }) => name === 'hair');
    const isStiff = !isSkinned || (original.skeleton.bones.length === 1 && !isHair);
    const mesh = isStiff ? new Mesh(original.geometry, original.material) : this.sew(original);
    let parent = this.body;
    if (isSkinned && isStiff) {
      // It hangs on one bone, so nobody need compute its skin.
      parent = this.findBone(original.skeleton.bones[0]);
      mesh.matrixAutoUpdate = false;
      mesh.matrix.copy(original.skeleton.boneInverses[0]);
    }
    mesh.name = original.name;
    mesh.userData = { ...original.userData };
    mesh.morphTargetDictionary = original.morphTargetDictionary;
    mesh.morphTargetInfluences = original.morphTargetInfluences?.slice();
    mesh.frustumCulled = false;
    parent.add(mesh);
    this.meshes.push(mesh);
    return mesh;
  }

  /** The same cloth, moved by the bones of this body. */
  private sew({ geometry, material, skeleton, bindMatrix }: SkinnedMesh) {
    const mesh = new SkinnedMesh(geometry, material);
    const bones = skeleton.bones.map((bone) => this.findBone(bone));
    mesh.bind(new Skeleton(bones, skeleton.boneInverses), bindMatrix);
    return mesh;
  }

  /** The body's own bone, or one that joins it as `name_partId` until the part is taken off. */
  private findBone(wanted: Object3D): Bone {
    const own = this.ownName(wanted.name);
    const found = this.body.getObjectByName(wanted.name) ?? this.body.getObjectByName(own);
    if (found) return found as Bone;

    const bone = new Bone();
    bone.copy(wanted as Bone, false);
    bone.name = own;
    bone.userData.name = own;
    if (wanted.parent) this.findBone(wanted.parent).add(bone);
    this.bones.push(bone);
    return bone;
  }

  private ownName(bone: string) {
    return `${bone}_${this.id}`;
  }

  private fit(clip: Clip): Clip {
    const tracks = clip.tracks.map(({ path, track }) => {
      const own = this.ownName(path.slice(path.lastIndexOf('/') + 1));
      return { path: this.bones.some(({ name }) => name === own) ? own : path, track };
    });
    return { ...clip, tracks };
  }
}
