import { MathUtils, Quaternion, Vector3, type Object3D } from 'three';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import type { Model } from '../Model.ts';

/** How far a girl turns her head from where the clip has it, in radians. */
const SIDE = 0.4;
const UP = 0.2;

const there = new Vector3();
const [up, side] = [new Vector3(0, 1, 0), new Vector3(1, 0, 0)];
const [turn, nod] = [new Quaternion(), new Quaternion()];

/** While a girl has nothing else to do, she looks after a friend in her scene. */
export class Glance extends Script<Model> {
  friend?: Object3D;
  private head?: Object3D;
  private readonly posed = new Quaternion();
  private yaw = 0;
  private pitch = 0;

  static of(body: Model) {
    // It turns the head before we turn it a little further.
    body.initAnimator();
    return Scripts.find(body, Glance) ?? Scripts.add(body, new Glance());
  }

  override awake() {
    const { node } = this;
    node.on('unuse', () => {
      this.friend = undefined;
      this.update();
    });
    this.head = node.getObjectByName('Bip001 Head');
    if (this.head) this.posed.copy(this.head.quaternion);
  }

  /** The animator must find the head as it has left it. */
  override update() {
    this.head?.quaternion.copy(this.posed);
  }

  override animate(seconds: number) {
    const { head, node, friend } = this;
    if (!head) return;
    this.posed.copy(head.quaternion);
    const soft = 1 - Math.exp(-3 * seconds);
    const isWatching = friend?.parent && !friend.destroyed && node.isResting;
    if (isWatching) node.worldToLocal(friend.getWorldPosition(there));
    const yaw = isWatching ? MathUtils.clamp(Math.atan2(there.x, there.z + 1.5), -SIDE, SIDE) : 0;
    const pitch = isWatching ? MathUtils.clamp((there.y - 1) * -0.4, -UP, UP) : 0;
    this.yaw += (yaw - this.yaw) * soft;
    this.pitch += (pitch - this.pitch) * soft;
    turn.setFromAxisAngle(up, this.yaw);
    head.quaternion.multiply(turn).multiply(nod.setFromAxisAngle(side, this.pitch));
  }
}
