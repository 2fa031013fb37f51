import { Vector3, type Object3D } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import type { RoleAvatar } from './RoleAvatar.ts';

/** Lets a girl do whatever another one does, at some distance from her. */
export class RoleAvatarTwin extends Script<RoleAvatar> {
  readonly offset = new Vector3();
  private pairs: [own: Object3D, other: Object3D][] = [];

  constructor(readonly other: RoleAvatar) {
    super();
  }

  /** When both bodies are there. */
  findBones() {
    const names = new Map<string, Object3D>();
    this.other.boneManager?.node.traverse((bone) => names.set(bone.name, bone));
    this.pairs = [];
    this.node.boneManager?.node.traverse((own) => {
      const other = names.get(own.name);
      if (other) this.pairs.push([own, other]);
    });
  }

  /** The other one has taken her pose by now. */
  override lateUpdate() {
    const { node, other, offset } = this;
    node.position.copy(other.position).add(offset);
    node.quaternion.copy(other.quaternion);
    for (const [own, { position, quaternion }] of this.pairs) {
      own.position.copy(position);
      own.quaternion.copy(quaternion);
    }
  }
}
