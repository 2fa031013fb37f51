import { Tweens } from '../../core/Tweens.ts';
import { Vector4 } from '../../engine/nodes.ts';
import { Quad } from '../../render/Quad.ts';

export const RING = 'res/mask_04.png';
export const GOLD = new Vector4(1, 0.83, 0, 1);
/** Seconds until it has closed, and until it has burst. */
const CLOSING = 0.6;
const BURST = 0.15;
/** Metres across, when it appears and when it has closed. */
const [WIDE, NARROW] = [2.4, 0.42];

/** A ring of light that closes around a ball: now! */
export class TapRing extends Quad {
  /** How far it has closed, from 0 to 1. */
  part = 0;
  private isThere = false;

  constructor() {
    super(RING, RING);
    Object.assign(this.material, { albedoColor: GOLD, albedoIdentity: 1, alpha: 0 });
  }

  get isClosed() {
    return this.part === 1;
  }

  appear() {
    this.isThere = true;
  }

  /** True when it has just closed. */
  close(seconds: number) {
    if (!this.isThere || this.isClosed) return false;
    this.part = Math.min(1, this.part + seconds / CLOSING);
    this.material.alpha = this.material.sharkIdentity = this.part;
    this.scale.setScalar(WIDE + (NARROW - WIDE) * this.part);
    return this.isClosed;
  }

  burst() {
    this.isThere = false;
    this.part = 0;
    Tweens.tween(this.material).to(BURST, { alpha: 0, sharkIdentity: 0 }).start();
    const size = 2.5 * NARROW;
    Tweens.tween(this.scale).to(BURST, { x: size, y: size }).start();
  }

  hide() {
    this.part = 0;
    if (this.isThere) this.material.alpha = 0;
    this.isThere = false;
  }
}
