/**
 * Cut-scenes. Each becomes three files: the set as a model, whatever moves on it as one clip, and the
 * script that the game's timeline player reads.
 */
import { type Quat, type V3, euler, lerp, profile } from '../models/doll/base/math.ts';
import { lookAt } from '../models/props/things/rigs.ts';
import type { Part, Thing, Track } from '../models/props/Thing.ts';

/** Where something is at a moment. `hop` is how high it jumped to get there. */
export interface Key {
  t: number;
  at?: V3;
  /** Degrees. */
  turn?: V3;
  size?: number | V3;
  hop?: number;
}

interface Shot {
  /** How much the camera sees, in degrees from top to bottom. */
  lens: number;
  /** Where the camera is, and what it looks at. A shot lasts until the next one begins. */
  path: [time: number, eye: V3, target: V3][];
}

export interface Scene {
  /** The script's file. */
  script: string;
  seconds: number;
  fps: number;
  set: Part[];
  moves: Record<string, Key[]>;
  shots: Shot[];
  /** The clips that the heroine plays, each from a second on. */
  acts: [from: number, clip: string][];
  mood?: [from: number, name: string];
  /** Effects and whole places: from when to when, and on which part of the set. */
  shows: [from: number, to: number, file: string, part?: string][];
}

const RATE = 20;
/** The game puts the player's heroine in place of this doll. She wears her face beside her body. */
const HEROINE = 'wanjia/wanjia';
const [BODY, FACE] = ['fairy_shenti/fairy_shenti', 'fairy_lian01/fairy_lian01'];

/** Nodes in one another. */
const chain = (path: string): Part[] =>
  path.split('/').reduceRight<Part[]>((children, name) => [{ name, children }], []);

const cameras = ({ shots }: Scene) => shots.map((shot, i) => ({ ...shot, name: `shot${i + 1}` }));

export function setOf(scene: Scene): Thing {
  const loosen = ({ children, ...part }: Part): Part => ({
    ...part,
    joint: part.name in scene.moves,
    children: children?.map(loosen),
  });
  return {
    parts: [
      { name: 'wanjia', children: [{ name: 'wanjia', children: [BODY, FACE].flatMap(chain) }] },
      { name: 'Main Camera' },
      ...cameras(scene).map(({ name }) => ({ name })),
      ...scene.set.map(loosen),
    ],
  };
}

/** Everything that moves, without its shape. */
export function clipOf(scene: Scene, name: string): Thing {
  const names = [...Object.keys(scene.moves), ...cameras(scene).map((shot) => shot.name)];
  const tracks = [
    ...Object.entries(scene.moves).flatMap(([node, keys]) => move(node, keys, scene.seconds)),
    ...cameras(scene).flatMap(({ name: node, path }) => {
      const along = (which: 1 | 2) => {
        const axes = [0, 1, 2].map((axis) => profile(path.flatMap((p) => [p[0], p[which][axis]])));
        return (t: number) => axes.map((axis) => axis(t)) as V3;
      };
      const [eye, target] = [along(1), along(2)];
      const times = frames(path[0][0], path[path.length - 1][0]);
      // The game hangs its camera there turned around: this one looks along +Z.
      const turns = times.flatMap((t) => lookAt(target(t), eye(t)));
      return track(node, times, times.flatMap(eye), turns);
    }),
  ];
  return { parts: names.map((node) => ({ name: node })), clips: { [name]: { tracks } } };
}

const frames = (from: number, to: number) => {
  const count = Math.max(1, Math.round((to - from) * RATE));
  return Array.from({ length: count + 1 }, (_, i) => lerp(from, to, i / count));
};

const track = (node: string, times: number[], at: number[], turns: number[]): Track[] => [
  { node, path: 'translation', times, values: at },
  { node, path: 'rotation', times, values: turns },
];

/** Things start and stop softly, but what jumps flies. */
function move(node: string, keys: Key[], seconds: number): Track[] {
  const full: Required<Key>[] = [];
  for (const key of keys) {
    const before = full.at(-1) ?? { at: [0, 0, 0], turn: [0, 0, 0], size: 1 };
    full.push({ ...before, hop: 0, ...key });
  }
  const stages = full.map((key, i) => [key, full[i + 1] ?? { ...key, t: seconds, hop: 0 }]);
  const jumps = (key: Key) => full.some(({ t }, i) => t === key.t && full[i] !== key);
  const times: number[] = [];
  const values = { at: [] as number[], turn: [] as number[], size: [] as number[] };
  for (const [a, b] of stages.filter(([a, b]) => b.t > a.t)) {
    const still = a.at === b.at && a.turn === b.turn && a.size === b.size;
    for (const t of still ? [a.t, b.t] : frames(a.t, b.t)) {
      // What jumps has just arrived when the camera cuts.
      const early = t === b.t && jumps(b) ? 0.0006 : t === a.t && jumps(a) ? 0.0005 : 0;
      const time = Math.max(t - early, (times.at(-1) ?? -1) + 0.0001);
      const way = (t - a.t) / (b.t - a.t);
      const k = b.hop ? way : way * way * (3 - 2 * way);
      const between = (p: V3, q: V3) => p.map((x, axis) => lerp(x, q[axis], k)) as V3;
      const [x, y, z] = between(a.at, b.at);
      times.push(time);
      values.at.push(x, y + 4 * b.hop * way * (1 - way), z);
      values.turn.push(...(euler(...between(a.turn, b.turn)) as Quat));
      values.size.push(...between(cube(a.size), cube(b.size)));
    }
  }
  const tracks = track(node, times, values.at, values.turn);
  if (keys.some(({ size }) => size !== undefined))
    tracks.push({ node, path: 'scale', times, values: values.size });
  return tracks;
}

const cube = (size: number | V3): V3 => (typeof size === 'number' ? [size, size, size] : size);

/** The script, with paths as the game writes them. */
export function scriptOf(scene: Scene, id: string) {
  const { seconds, fps, acts, mood, shows } = scene;
  const clip = (start: number, end: number, assetPath: string, displayName: string | null) => {
    return { start, end, timeScale: 1, easeIn: 0, easeOut: 0, assetPath, displayName };
  };
  const play = (name: string, owner: string, clipList: object[]) => {
    return { name, owner: `${id}${owner}`, inClipMode: true, clipList };
  };
  return {
    fps,
    modelUrl: `res/models/${id}.glb`,
    animationTrackList: [
      play('set', '', [clip(0, seconds, `res/clips/${id}_scene.glb`, `${id}_scene`)]),
      play(
        'heroine',
        `/${HEROINE}/${BODY}`,
        acts.map(([from, name], i) => ({
          ...clip(from, acts[i + 1]?.[0] ?? seconds, `res/clips/${name}.glb`, name),
          // After a cut nobody knows what she did before.
          easeIn: scene.shots.some(({ path }) => path[0][0] === from) ? 0 : 0.2,
        })),
      ),
      ...(mood
        ? [
            play('face', `/${HEROINE}/${FACE}`, [
              clip(mood[0], seconds, `res/models/face_petal.glb#${mood[1]}`, mood[1]),
            ]),
          ]
        : []),
    ],
    cinemachineTrackList: [
      {
        name: 'shots',
        owner: `${id}/Main Camera`,
        clipList: cameras(scene).map(({ name, lens, path }, i, all) => ({
          ...clip(path[0][0], all[i + 1]?.path[0][0] ?? seconds, '', name),
          camera: `${id}/${name}`,
          lookAt: null,
          fov: lens,
        })),
      },
    ],
    controlTrackList: shows.map(([from, to, file, part]) => ({
      name: file,
      clipList: [{ ...clip(from, to, `res/${file}`, file), parent: part ? `${id}/${part}` : null }],
    })),
    activationTrackList: [],
  };
}
