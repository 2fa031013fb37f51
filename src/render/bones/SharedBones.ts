import { SkinnedMesh, type Bone, type Object3D } from 'three';
import { Scripts } from '../../engine/Scripts.ts';
import { BoneManager } from './BoneManager.ts';
import { mgrDynamicBone } from './mgrDynamicBone.ts';
import type { Model } from '../Model.ts';

/** What a garment gets back when it is taken off. */
interface Worn {
  meshes: { mesh: SkinnedMesh; bones: Bone[] }[];
  /** Nodes that only it has, and where they hung. */
  own: { node: Object3D; name: string; home: Object3D }[];
}

/** Nobody asks where it is. */
const stay = () => {};

/** The bones of a body, by which its clothes move, too: one animator poses them all. */
export class SharedBones {
  private readonly shared = new Map<string, Object3D>();
  private readonly worn = new Map<Model, Worn>();

  /** Before anybody else hangs something on the body. */
  constructor(private readonly body: Model) {
    body.boneManager?.node.traverse((node) => this.shared.set(node.name, node));
    // The next one who borrows the body finds it bare.
    body.once('unuse', () => [...this.worn.keys()].forEach(this.takeOff));
  }

  /**
   * Lets a garment follow the body, until it is taken off or goes back to the pool. Bones that the body
   * lacks join it, with the garment's id at the end of their names: other skirts have such bones, too.
   */
  putOn(garment: Model) {
    const { resNode, modelId } = garment;
    const skeleton = resNode?.children[0];
    if (!skeleton || !this.shared.has(skeleton.name) || this.worn.has(garment)) return;

    Scripts.find(skeleton, BoneManager)?.rest();
    const worn: Worn = { meshes: [], own: [] };
    this.worn.set(garment, worn);
    garment.on('unuse', this.takeOff);
    resNode.traverse((mesh) => {
      if (mesh instanceof SkinnedMesh) worn.meshes.push({ mesh, bones: mesh.skeleton.bones });
    });
    this.join(skeleton, modelId, worn);
    for (const { mesh, bones } of worn.meshes) {
      mesh.skeleton.bones = bones.map((bone) => (this.shared.get(bone.name) ?? bone) as Bone);
    }
    // What is left of its own skeleton moves nothing.
    skeleton.visible = false;
    skeleton.updateMatrixWorld = stay;
    this.body.boneManager?.addDynamicConfig(mgrDynamicBone.getDynamicConfig(modelId), modelId);
  }

  readonly takeOff = (garment: Model) => {
    const worn = this.worn.get(garment);
    const skeleton = garment.resNode?.children[0];
    if (!worn || !skeleton) return;

    this.worn.delete(garment);
    garment.off('unuse', this.takeOff);
    this.body.boneManager?.removeDynamicConfig(garment.modelId);
    for (const { mesh, bones } of worn.meshes) mesh.skeleton.bones = bones;
    for (const { node, name, home } of worn.own) home.add(Object.assign(node, { name }));
    skeleton.visible = true;
    Reflect.deleteProperty(skeleton, 'updateMatrixWorld');
  };

  private join(bone: Object3D, modelId: string, worn: Worn) {
    for (const node of [...bone.children]) {
      if (this.shared.has(node.name)) {
        this.join(node, modelId, worn);
        continue;
      }
      worn.own.push({ node, name: node.name, home: bone });
      node.name += `_${modelId}`;
      this.shared.get(bone.name)?.add(node);
    }
  }
}
