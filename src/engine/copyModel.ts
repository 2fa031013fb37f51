import type { Object3D } from 'three';
import { clone } from 'three/addons/utils/SkeletonUtils.js';
import { Animator } from './Animator.ts';
import type { Clip } from './Clip.ts';
import type { EffectData } from './effects/EffectData.ts';
import { Effect } from './effects/Effect.ts';
import { Flow } from './effects/Flow.ts';
import { GameFiles } from './GameFiles.ts';
import type { ModelFile } from './ModelFile.ts';
import { Scripts } from './Scripts.ts';

/**
 * A copy of a model, which has its shapes and pictures in common with all others, but lives by itself:
 * its effects play, and what moves in it does what it does first.
 */
export function copyModel({ file, scene, clips }: ModelFile): Object3D {
  const copy = clone(scene);
  if (file) copy.once('destroyed', GameFiles.use(file));
  for (const node of copy.getObjectsByProperty('isObject3D', true)) addEffect(node);
  const animators = new Map<Object3D, Animator>();
  for (const name in clips) {
    const { node, clip } = findMover(copy, clips[name]);
    const animator = animators.get(node) ?? Scripts.add(node, new Animator());
    animators.set(node, animator);
    animator.add(name, clip);
  }
  for (const animator of animators.values()) animator.play();
  return copy;
}

/** A node may be noted down as an effect. */
function addEffect(node: Object3D) {
  const data = node.userData as EffectData;
  if (!data.emitters && !data.ribbon) return;
  const effect = new Effect(node.name, data);
  node.add(effect);
  Scripts.add(effect, new Flow());
}

/** The node that plays a clip: the innermost one that moves by itself and holds all that the clip moves. */
function findMover(body: Object3D, clip: Clip) {
  const paths = clip.tracks.map(({ path }) => path);
  let mover = { node: body, clip };
  let node: Object3D | undefined = body;
  let above = '';
  for (const name of paths[0]?.split('/') ?? []) {
    above += `${name}/`;
    node = node.children.find((child) => child.name === name);
    if (!node || !paths.every((path) => path.startsWith(above))) break;
    if (node.userData.animator) mover = { node, clip: seenFrom(above, clip) };
  }
  return mover;
}

function seenFrom(above: string, clip: Clip): Clip {
  const tracks = clip.tracks.map(({ path, track }) => ({ path: path.slice(above.length), track }));
  return { ...clip, tracks };
}
