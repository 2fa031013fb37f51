import type { Object3D } from 'three';
import type { Worn } from '../../tools/viewers/doll/doll.ts';
import { Script } from '../engine/Script.ts';
import { Scripts } from '../engine/Scripts.ts';
import { BoneManager } from './BoneManager.ts';
import { Fit } from './fit.ts';
import type { Heroine } from './Heroine.ts';
import { mgrDynamicBone } from './mgrDynamicBone.ts';

/** What clothes do to her pose, and what her pose does to skirt and hair. */
export class Posture extends Script<Heroine> {
  private readonly bones = new Map<string, Object3D>();
  private fit!: Fit;
  private springs!: BoneManager;
  /** The parts of which something swings. */
  private swinging: string[] = [];

  override awake() {
    const { body } = this.node;
    body.traverse((node) => this.bones.set(node.name, node));
    this.fit = new Fit(this.node, this.bones);
    // After this script, so that they follow the pose that it has changed.
    this.springs = Scripts.add(this.bones.get('Bip001') ?? body, new BoneManager());
    void mgrDynamicBone.loadEditorData().then(() => this.letSwing());
  }

  /** After she has put on something else. */
  refresh() {
    const { node, fit, bones } = this;
    const worn = [...node.worn.values()];
    const parts = [...node.worn].map(([slot, { meshes, notes }]) => [slot, { meshes, ...notes }]);
    fit.wear(new Map(parts as [string, Worn][]), bones);
    node.body.position.y = Math.max(0, ...worn.map(({ notes }) => notes.lift));
    this.letSwing();
    this.settle();
  }

  /** Hair and skirt hang still again, in whatever pose she will be. */
  settle() {
    this.springs.rest();
  }

  /** The animator must find the bones as it has left them. */
  override update() {
    this.fit.undo();
  }

  override lateUpdate(seconds: number) {
    this.node.followMoods();
    this.fit.apply(this.node.isQuiet, seconds);
  }

  private letSwing() {
    const ids = [...this.node.worn.values()].map(({ id }) => id);
    for (const id of this.swinging) if (!ids.includes(id)) this.springs.removeDynamicConfig(id);
    for (const id of ids) this.springs.addDynamicConfig(mgrDynamicBone.getDynamicConfig(id), id);
    this.swinging = ids;
  }
}
