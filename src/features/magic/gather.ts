import { Interval } from '../../engine/Interval.ts';
import { MathUtils, Vector3 } from '../../engine/nodes.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { Quad } from '../../render/Quad.ts';

/** Seconds between the first star and the last, and for the way of each. */
const SPREAD = 0.7;
const FLIGHT = 2.2;
/** How often they circle, and how wide, in metres. */
const ROUNDS = 1.75;
const WIDTH = 0.5;
/** The part of the way after which all follow the same swirl. */
const JOINED = 0.35;

/** Stars leave their figure, swirl down and vanish at the end of their way. Each tells when it is there. */
export function gather(stars: readonly Quad[], end: Vector3, arrive: (star: Quad) => void) {
  stars.forEach((star, i) => {
    // In the scene itself they no longer go with the figure.
    star.parent?.parent?.attach(star);
    Tweens.tween<Quad>(star)
      .delay((SPREAD * i) / stars.length)
      .sequence(swirl(FLIGHT, end))
      .call(() => arrive(star))
      .start();
  });
}

const swirl = (seconds: number, end: Vector3) =>
  new Interval<Quad>(seconds, ({ position, scale }) => {
    const from = position.clone();
    const size = scale.x;
    const height = Math.max(0.4, from.y - end.y);
    const way = new Vector3();
    return (part) => {
      const angle = 2 * Math.PI * ROUNDS * part;
      const width = WIDTH * Math.sqrt(1 - part);
      way.set(Math.cos(angle) * width, height * (1 - part ** 2.2), -Math.sin(angle) * width);
      position.lerpVectors(from, way.add(end), MathUtils.smoothstep(part, 0, JOINED));
      scale.setScalar(size * (1 - 0.5 * part ** 3));
    };
  });
