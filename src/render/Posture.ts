import type { Object3D } from 'three';
import type { Worn } from '../../tools/viewers/doll/doll.ts';
import { Fit } from './fit.ts';
import { Springs } from './springs.ts';
import { Script } from '../engine/Script.ts';
import type { Heroine } from './Heroine.ts';

/** What clothes do to her pose, and what her pose does to skirt and hair. */
export class Posture extends Script<Heroine> {
  private readonly bones = new Map<string, Object3D>();
  private fit!: Fit;
  private springs!: Springs;
  private isSettled = false;

  override awake() {
    this.node.body.traverse((node) => this.bones.set(node.name, node));
    this.fit = new Fit(this.node, this.bones);
    this.springs = new Springs(this.bones);
  }

  /** After she has put on something else. */
  refresh() {
    const { node, fit, bones } = this;
    const worn = [...node.worn.values()];
    const parts = [...node.worn].map(([slot, { meshes, notes }]) => [slot, { meshes, ...notes }]);
    fit.wear(new Map(parts as [string, Worn][]), bones);
    node.body.position.y = Math.max(0, ...worn.map(({ notes }) => notes.lift));
    this.settle();
  }

  /** Hair and skirt hang still again, in whatever pose she will be. */
  settle() {
    this.isSettled = false;
  }

  /** The animator must find the bones as it has left them. */
  override update() {
    this.fit.undo();
  }

  override lateUpdate(seconds: number) {
    this.node.followMoods();
    this.fit.apply(this.node.isQuiet, seconds);
    this.node.updateMatrixWorld();
    if (!this.isSettled) {
      this.springs.rebuild([...this.node.worn.values()].flatMap((garment) => garment.bones));
    }
    this.isSettled = true;
    this.springs.update(seconds);
  }
}
