import { Vector3, type Object3D } from 'three';
import { Timer } from '../../core/Timer.ts';

/** Seconds after which shadows follow those who throw them. */
const PACE = 0.016;
/** Nobody is so near that his shadow would be seen. */
export const NOWHERE = 1e6;

const known = new WeakMap<object, Standing>();

/** Where those stand who throw round shadows on a place. All its surfaces have the same points. */
export class Standing {
  readonly points = [0, 1].map(() => new Vector3(NOWHERE));
  nodes: Object3D[] = [];
  private readonly timer: Timer;

  /** They are followed while the owner lives. */
  static of(owner: object) {
    let standing = known.get(owner);
    if (!standing?.timer.isRunning) known.set(owner, (standing = new Standing(owner)));
    return standing;
  }

  private constructor(owner: object) {
    this.timer = Timer.callLoop(PACE, () => this.follow(), owner);
  }

  private follow() {
    this.points.forEach((point, i) => {
      const node = this.nodes[i];
      if (node) node.getWorldPosition(point);
      else point.setScalar(NOWHERE);
    });
  }
}
