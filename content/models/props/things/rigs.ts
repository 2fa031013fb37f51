/**
 * Camera rigs: invisible things with one node that flies. The game hangs its camera there, looking
 * along −Z, and plays them together with the clip that they film.
 */
import { type Quat, type V3, cross, profile, qframe, sub, unit } from '../../doll/base/math.ts';
import type { Thing, Track } from '../Thing.ts';

/** Where the camera is at a moment, and what it looks at. In between it glides. */
type Shot = [time: number, eye: V3, target: V3];

interface Rig {
  node: string;
  /** The animator's state that plays it. */
  state: string;
  shots: Shot[];
  /** Rigs with a lens of their own, in degrees from top to bottom. */
  lens?: number;
  loop?: boolean;
}

const RATE = 12;

/** She stands at the origin and looks to +z; her eyes are at 1.25, her wand rises behind her. */
const RIGS: Record<string, Rig> = {
  // A new heroine has been chosen. The one who is here waits, and the camera breathes.
  sxj_huanren01_start: {
    node: 'camera',
    state: 'rc',
    loop: true,
    shots: [
      [0, [0.25, 1.05, 2.2], [0, 0.86, 0]],
      [4, [-0.1, 1, 2.1], [0, 0.88, 0]],
      [8, [0.25, 1.05, 2.2], [0, 0.86, 0]],
    ],
  },
  // She waves, whirls and is gone: from her smile back to the whole room.
  sxj_huanren01: {
    node: 'camera',
    state: 'sxj_huanren01',
    shots: [
      [0, [0.2, 1.12, 1.3], [0.02, 1.08, 0]],
      [1.4, [-0.05, 1.1, 1.35], [0, 1.06, 0]],
      [2.3, [-0.3, 0.9, 2.3], [0, 0.85, 0]],
      [3.6, [-0.45, 0.75, 3], [0, 0.95, 0]],
    ],
  },
  // The new one opens her eyes; then there is room beside her for the wand.
  sxj_huanren02: {
    node: 'camera',
    state: 'come01',
    shots: [
      [0, [0.1, 1.18, 1], [0, 1.17, 0]],
      [1, [0.25, 1.2, 1.05], [0, 1.16, 0]],
      [2, [1, 1.12, 1.5], [0.22, 1, -0.1]],
      [3, [1.2, 1.06, 1.85], [0.3, 0.95, 0]],
    ],
  },
  // She turns and takes shape; at the end the camera stands where home begins.
  sxj_huanren03: {
    node: 'camera',
    state: 'sxj_huanren03',
    shots: [
      [0, [0.9, 0.5, 1.9], [0, 0.8, 0]],
      [1.2, [0.5, 0.35, 1.8], [0, 0.85, 0]],
      [2.3, [-0.5, 0.8, 2], [0, 0.86, 0]],
      [3.6, [-0.15, 1.15, 1.35], [0, 1.05, 0]],
      [5, [0, 0.95, 2.6], [0, 0.72, 0]],
    ],
  },
  // The plain show: she gathers light, whirls, has changed, and strikes her pose. Both shows leave room
  // for the board with the score above her head.
  sxj_ptjs: {
    node: 'camera',
    state: 'sxj_ptjs',
    lens: 42,
    shots: [
      [0, [0, 1, 3.5], [0, 0.92, 0]],
      [1.3, [0.5, 1.2, 1.85], [0, 1.17, 0]],
      [2.4, [0.7, 0.6, 2.95], [0, 0.98, 0]],
      [3.5, [-0.6, 0.7, 3.2], [0, 0.95, 0]],
      [4.3, [-0.15, 0.95, 3.15], [0, 0.93, 0]],
      [5.4, [0, 0.98, 3], [0, 0.94, 0]],
    ],
  },
  // The grand show: she rises from the floor, and the camera circles below her.
  sxj_gjjs: {
    node: 'camera',
    state: 'sxj_gjjs',
    lens: 42,
    shots: [
      [0, [0, 0.5, 2.9], [0, 0.86, 0]],
      [1.3, [1.1, 0.4, 3], [0, 1.08, 0]],
      [2.5, [-0.9, 0.5, 3.2], [0, 1.12, 0]],
      [3.5, [-0.5, 0.8, 3.3], [0, 0.98, 0]],
      [4.5, [0.1, 1.25, 1.95], [0, 1.2, 0]],
      [6, [0, 0.98, 3.05], [0, 0.95, 0]],
    ],
  },
  // Behind the fairy through the gate, low over the flowers, and up to where the player tends them.
  sxj_huayuan02: {
    node: 'Guadian',
    state: 'sxj_hy',
    shots: [
      [0, [0.1, 0.62, 6.9], [0.2, 0.42, 4.4]],
      [1.2, [0.12, 0.6, 6.2], [0.15, 0.45, 3.2]],
      [2.8, [0, 0.75, 4], [0, 0.4, 0.6]],
      [4.6, [0, 1.7, 3.6], [0, 0.2, -0.4]],
      [7, [0, 3.46, 5.87], [0, -0.35, 0]],
    ],
  },
};

/** The turn by which −Z points at the target and the horizon stays level. */
export function lookAt(eye: V3, target: V3): Quat {
  const back = unit(sub(eye, target));
  const right = unit(cross([0, 1, 0], back));
  return qframe(right, cross(back, right), back);
}

function makeRig({ node, state, shots, lens, loop }: Rig): Thing {
  const glide = (which: 1 | 2) => {
    const axes = [0, 1, 2].map((axis) => profile(shots.flatMap((s) => [s[0], s[which][axis]])));
    return (time: number) => axes.map((along) => along(time)) as V3;
  };
  const [eye, target] = [glide(1), glide(2)];
  const frames = Math.round(shots[shots.length - 1][0] * RATE);
  const times = Array.from({ length: frames + 1 }, (_, i) => i / RATE);
  const tracks: Track[] = [
    { node, path: 'translation', times, values: times.flatMap(eye) },
    { node, path: 'rotation', times, values: times.flatMap((t) => lookAt(eye(t), target(t))) },
  ];
  return { parts: [{ name: node, lens }], clips: { [state]: { loop, tracks } } };
}

export const rigs = Object.fromEntries(
  Object.entries(RIGS).map(([id, rig]) => [id, () => makeRig(rig)]),
);
