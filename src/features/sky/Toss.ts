import type { Vector3 } from '../../engine/nodes.ts';

/** The way of something that was tossed: from one point to another in so many seconds, and on from there. */
export class Toss {
  private readonly speed: Vector3;

  /** Gravity is in metres for each second squared. */
  constructor(
    private readonly from: Vector3,
    to: Vector3,
    readonly seconds: number,
    private readonly gravity: number,
  ) {
    this.speed = to.clone().sub(from).divideScalar(seconds);
    this.speed.y += (gravity * seconds) / 2;
  }

  /** Where it is after some seconds. */
  at(time: number, out: Vector3) {
    out.copy(this.from).addScaledVector(this.speed, time);
    out.y -= (this.gravity * time * time) / 2;
    return out;
  }
}
