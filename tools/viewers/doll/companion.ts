// The flower fairy: one model that carries body clips, wing beats and expressions.

import type { AnimationAction, AnimationClip, Mesh, Object3D } from 'three';
import { AnimationMixer, Group, LoopOnce, LoopRepeat, Vector3 } from 'three';
import type { GLTF } from 'three/addons/loaders/GLTFLoader.js';
import { nameOf } from './doll.ts';
import { Springs } from './springs.ts';
import { toonify } from '../../../src/render/toon.ts';

export class Companion {
  readonly root = new Group();
  private mixer: AnimationMixer;
  private actions = new Map<string, AnimationAction>();
  private body?: AnimationAction;
  private face?: AnimationAction;
  private springs: Springs;
  private time = 0;
  /** Where she likes to be, beside the heroine. */
  home = new Vector3(0.37, 0.92, 0.2);

  constructor(
    model: GLTF,
    private clip: (name: string) => Promise<AnimationClip>,
  ) {
    const scene = model.scene;
    this.root.add(scene);
    const bones = new Map<string, Object3D>();
    const meshes: Mesh[] = [];
    scene.traverse((o) => {
      bones.set(nameOf(o), o);
      if ((o as Mesh).isMesh) meshes.push(o as Mesh);
    });
    for (const m of meshes) {
      m.frustumCulled = false;
      const line = toonify(m, 0.6);
      if (line) m.parent!.add(line);
    }
    this.springs = new Springs(bones, scene.userData.size as number);
    this.drift(0);
    this.root.updateMatrixWorld(true);
    this.springs.rebuild([...bones.values()].filter((b) => b.userData.spring));
    this.mixer = new AnimationMixer(scene);
    for (const clip of model.animations) this.actions.set(clip.name, this.mixer.clipAction(clip));
    this.actions.get('fly02')?.play();
    this.express('smile');
    const rest = () => {
      void this.play('zj_chun_01_idle01');
      this.express('smile');
    };
    rest();
    this.mixer.addEventListener('finished', rest);
  }

  async play(name: string, loop = true) {
    const next = this.actions.get(name) ?? this.mixer.clipAction(await this.clip(name));
    if (next === this.body && loop) return;
    next.reset().setLoop(loop ? LoopRepeat : LoopOnce, Infinity);
    next.clampWhenFinished = true;
    next.play();
    if (this.body && this.body !== next) next.crossFadeFrom(this.body, 0.25, false);
    this.body = next;
  }

  express(name: string) {
    const next = this.actions.get(name);
    if (!next || next === this.face) return;
    next.reset().play();
    this.face?.stop();
    this.face = next;
  }

  private drift(dt: number) {
    this.time += dt;
    const t = this.time;
    this.root.position.set(
      this.home.x + 0.05 * Math.sin(t * 0.7),
      this.home.y + 0.03 * Math.sin(t * 1.1),
      this.home.z + 0.05 * Math.cos(t * 0.5),
    );
    this.root.rotation.y = -0.35 + 0.2 * Math.sin(t * 0.6);
  }

  update(dt: number) {
    this.drift(dt);
    this.mixer.update(dt);
    this.root.updateMatrixWorld();
    this.springs.update(dt);
  }
}
