// Turns a clip, written as a few poses in time, into bone tracks. In between, every joint eases
// on its own; light joints (head, wrists, fingers) trail behind and overshoot a little.

import type { Motion } from '../../models/doll/base/glb.ts';
import { type Quat, TAU, type V2, profile } from '../../models/doll/base/math.ts';
import type { Skeleton } from '../../models/doll/body/skeleton.ts';
import { REST } from './gestures.ts';
import { type Channel, type Pose, solve } from './pose.ts';
import { softly } from './softly.ts';

/** A moment: what she does then, in any number of words. What no word mentions just goes on. */
export type Key = [time: number, ...words: Partial<Pose>[]];

export interface Clip {
  /** The animator state of the game that this clip fills. */
  name: string;
  length: number;
  loop?: boolean;
  keys: Key[];
  /** Extra life added on top, for example a waving hand. */
  layer?: (t: number, p: Pose) => void;
  /** Face to wear from a moment on. */
  moods?: [number, string][];
  /** Where she comes from and returns to, if not standing at ease. */
  from?: Pose;
  /** She flies: no need to keep her feet still to the millimetre. */
  flying?: boolean;
  /** Ground covered per second, so that the game can move her without sliding. */
  speed?: number;
}

const RATE = 30;
const ARM = /UpperArm|Forearm|Hand/;
const CHANNELS = Object.keys(REST) as Channel[];

/** Trailing joints: [cycles per second, damping]. Higher = stiffer. */
const TRAIL: Partial<Record<Channel, V2>> = {};
for (const side of ['L', 'R'] as const) {
  TRAIL[`hand${side}`] = [4.4, 0.68];
  TRAIL[`wrist${side}`] = [3.2, 0.48];
  TRAIL[`fingers${side}`] = [3.4, 0.58];
  TRAIL[`shrug${side}`] = [4, 0.6];
}
Object.assign(TRAIL, { spine: [5, 0.8], chest: [4.4, 0.74], neck: [3.9, 0.68], head: [3.4, 0.6] });

/** The value of one number of one channel over time. */
function curve(clip: Clip, channel: Channel, i: number): (t: number) => number {
  const rest = (clip.from ?? REST)[channel][i];
  const { length } = clip;
  let points: V2[] = clip.keys.flatMap(([t, ...words]) => {
    const said = words.filter((w) => w[channel]).at(-1)?.[channel];
    return said ? [[t, said[i]] as V2] : [];
  });
  if (!points.length) return () => rest;
  if (clip.loop) {
    if (points.length === 1) return () => points[0][1];
    const round = (by: number) => points.map(([t, v]): V2 => [t + by, v]);
    points = [...round(-length), ...points, ...round(length)];
  } else {
    if (points[0][0] > 0) points.unshift([0, rest]);
    if (points.at(-1)![0] < length) points.push([length, rest]);
  }
  return profile(points.flat());
}

/** A foot that changes its place on the floor takes a little step instead of sliding. */
function step(path: ((t: number) => number)[], t: number): number {
  const e = 1 / RATE;
  const speed =
    Math.hypot(path[0](t + e) - path[0](t - e), path[2](t + e) - path[2](t - e)) / (2 * e);
  return Math.min(0.032, speed * 0.2);
}

function breathe(p: Pose, t: number, length: number) {
  const a = Math.sin((t / length) * Math.max(1, Math.round(length / 3.4)) * TAU);
  p.chest[0] -= 1.4 * a;
  p.neck[0] += 0.8 * a;
  p.shrugL[0] += 1.5 * a;
  p.shrugR[0] += 1.5 * a;
  p.hips[1] += 0.0014 * a;
}

function sample(clip: Clip): Pose[] {
  const frames = Math.round(clip.length * RATE);
  const curves = CHANNELS.map((c) => REST[c].map((_, i) => curve(clip, c, i)));
  const trail = new Map<string, V2>();
  const poses: Pose[] = [];
  // Loops run once without being recorded, so that trailing joints meet their own tail.
  for (let f = clip.loop ? -frames : 0; f <= frames; f++) {
    const t = f / RATE;
    const values = CHANNELS.map((c, k) => {
      const v = curves[k].map((fn) => fn(t));
      if (!clip.flying && c.startsWith('foot') && v[1] < 0.004) v[1] += step(curves[k], t);
      return [c, v];
    });
    const p = Object.fromEntries(values) as Pose;
    breathe(p, t, clip.length);
    clip.layer?.(t, p);
    for (const c of CHANNELS) follow(p[c], c, trail);
    if (f >= 0) poses.push(p);
  }
  return poses;
}

/** Moves a light joint towards its goal like a weight on a spring. */
function follow(values: number[], channel: Channel, trail: Map<string, V2>) {
  const spring = TRAIL[channel];
  if (!spring) return;
  const w = spring[0] * TAU;
  const steps = 4;
  const dt = 1 / RATE / steps;
  values.forEach((goal, i) => {
    const state = trail.get(channel + i) ?? [goal, 0];
    for (let k = 0; k < steps; k++) {
      state[1] += (w * w * (goal - state[0]) - 2 * spring[1] * w * state[1]) * dt;
      state[0] += state[1] * dt;
    }
    trail.set(channel + i, state);
    values[i] = state[0];
  });
}

/** Poses the skeleton for every frame and keeps only the keys a player could notice. */
export function bake(skeleton: Skeleton, clip: Clip): Motion {
  const solved = sample(clip).map((p) => solve(skeleton, p));
  const rest = skeleton.at('Bip001');
  const places = solved.map((s) => s.root.map((x, c) => x + rest[c]));
  const tracks: Motion['tracks'] = [track('Bip001', 'translation', places, 0.0001)];
  for (const bone of solved[0].turns.keys()) {
    let last: Quat | undefined;
    const posed = solved.map((s) => s.turns.get(bone)!);
    const calm = ARM.test(bone) ? softly(posed, clip.loop) : posed;
    const turns = calm.map((turn) => (last = nearer(turn, last)));
    // Legs are kept exactly, or planted feet would tremble.
    const planted = !clip.flying && /Pelvis|Thigh|Calf|Foot|Toe/.test(bone);
    tracks.push(
      track(bone, 'rotation', turns, /Finger/.test(bone) ? 0.01 : planted ? 0.0005 : 0.0032),
    );
  }
  const { loop, moods, speed } = clip;
  return {
    name: clip.name,
    tracks,
    extras: { loop: !!loop, moods: moods ?? [[0, 'normal']], speed },
  };
}

function track(
  node: string,
  path: 'rotation' | 'translation',
  values: number[][],
  tolerance: number,
) {
  const keep = thin(values, tolerance);
  return { node, path, times: keep.map((i) => i / RATE), values: keep.flatMap((i) => values[i]) };
}

/** A turn can be written in two ways; neighbours must use the same one. */
const nearer = (q: Quat, last = q): Quat =>
  q.reduce((sum, x, i) => sum + x * last[i], 0) < 0 ? (q.map((x) => -x) as Quat) : q;

/** Drops frames that lie on the straight line between their neighbours. */
function thin(values: number[][], tolerance: number): number[] {
  const keep = [0];
  const split = (a: number, b: number) => {
    let worst = 0;
    let at = -1;
    for (let i = a + 1; i < b; i++) {
      const t = (i - a) / (b - a);
      const off = values[i].map((x, c) =>
        Math.abs(values[a][c] + (values[b][c] - values[a][c]) * t - x),
      );
      const d = Math.max(...off);
      if (d > worst) [worst, at] = [d, i];
    }
    if (worst <= tolerance) return void keep.push(b);
    split(a, at);
    split(at, b);
  };
  split(0, values.length - 1);
  return keep;
}
