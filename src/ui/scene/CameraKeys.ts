import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import type { PerspectiveCamera, Vector3 } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { isWriting } from '../../engine/Shortcut.ts';
import type { CameraFollow } from './CameraFollow.ts';

/** Metres and degrees for each press. */
const STEP = 0.05;

const move = (axis: 'x' | 'y' | 'z', by: number) => (follow: CameraFollow) => {
  follow.offset[axis] += by;
  follow.position[axis] += by;
};
const turn = (axis: 'x' | 'y', by: number) => (follow: CameraFollow) => {
  follow.endRotation[axis] += by;
};

const KEYS: Record<string, (follow: CameraFollow) => void> = {
  1: (follow) => (follow.distance += STEP),
  2: (follow) => (follow.distance -= STEP),
  7: (follow) => (follow.fov += 1),
  8: (follow) => (follow.fov -= 1),
  i: move('y', STEP),
  k: move('y', -STEP),
  j: move('x', -STEP),
  l: move('x', STEP),
  u: move('z', -STEP),
  o: move('z', STEP),
  arrowup: turn('x', 1),
  arrowdown: turn('x', -1),
  arrowleft: turn('y', 1),
  arrowright: turn('y', -1),
  p: print,
};

/**
 * Developers look for the best view with these keys, as soon as they have opened their menu once. `p` tells
 * them what to write.
 */
export class CameraKeys extends Script<PerspectiveCamera> {
  constructor(private readonly follow: CameraFollow) {
    super();
  }

  override enable() {
    addEventListener('keydown', this.press);
  }

  override disable() {
    removeEventListener('keydown', this.press);
  }

  private press = (event: KeyboardEvent) => {
    if (Global.DEBUG && !isWriting(event)) KEYS[event.key.toLowerCase()]?.(this.follow);
  };
}

function print({ fov, distance, endRotation, offset, position }: CameraFollow) {
  const numbers = ({ x, y, z }: Vector3) => [x, y, z].join(':');
  Logger.log(`fov:${fov}`);
  Logger.log(`dis:${distance}`);
  Logger.log(`rot:${numbers(endRotation)}`);
  Logger.log(`off:${numbers(offset)}`);
  Logger.log(`pos:${numbers(position)}`);
}
