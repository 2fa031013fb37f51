import { Tweens } from '../../core/Tweens.ts';
import type { Ease } from '../../engine/ease.ts';
import { Interval } from '../../engine/Interval.ts';
import type { Object3D, PerspectiveCamera, Quaternion, Vector3 } from '../../engine/nodes.ts';

/** Where a node of a scene is, and how it is turned. */
type Place = Pick<Object3D, 'position'> & Partial<Pick<Object3D, 'quaternion'>>;

/** Ways of cameras and models from where they are to another place. */
export const glides = {
  /** @public */
  tweenCamera(
    camera: PerspectiveCamera,
    seconds: number,
    position: Vector3,
    rotation: Quaternion,
    fov: number,
    easing?: Ease,
    done?: () => void,
  ) {
    const goal = { position, quaternion: rotation };
    Tweens.tween(camera)
      .parallel(Tweens.tween().to(seconds, { fov }), approach(camera, goal, seconds, easing))
      .call(() => done?.())
      .start();
  },

  /** To where another node is, also if that moves meanwhile. @public */
  tweenPosition(
    node: Object3D,
    { position }: Object3D,
    seconds: number,
    easing?: Ease,
    delay = 0,
    done?: () => void,
  ) {
    glides.tweenTransform(node, { position }, seconds, easing, delay, done);
  },

  /** The same, and turns the node as the other one is turned. */
  tweenTransform(
    node: Object3D,
    target: Place,
    seconds: number,
    easing?: Ease,
    delay = 0,
    done?: () => void,
  ) {
    Tweens.tween(node)
      .delay(delay)
      .sequence(approach(node, target, seconds, easing))
      .call(() => done?.())
      .start();
  },
};

function approach(node: Object3D, goal: Place, seconds: number, easing?: Ease) {
  const way = new Interval<Object3D>(seconds, () => {
    const [position, quaternion] = [node.position.clone(), node.quaternion.clone()];
    return (part) => {
      node.position.lerpVectors(position, goal.position, part);
      if (goal.quaternion) node.quaternion.slerpQuaternions(quaternion, goal.quaternion, part);
    };
  });
  return easing ? way.easing(easing) : way;
}
