import type { Mesh, Object3D } from 'three';
import { modelPath } from './models.ts';
import { Springs } from './springs.ts';
import { toonify } from './toon.ts';
import { Animator } from '../engine/Animator.ts';
import { loadModelFile, type ModelFile } from '../engine/ModelFile.ts';
import { Models } from '../engine/Models.ts';
import { Script } from '../engine/Script.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Actor } from './Actor.ts';

const FILE = modelPath('fairy_flower');

/** The flower fairy. Her model brings its own wing beats and expressions. */
export class Fairy extends Actor {
  protected override readonly face: Animator;

  static async create() {
    const [body, file] = await Promise.all([Models.take(FILE, paint), loadModelFile(FILE)]);
    return body && file && new Fairy(body, file);
  }

  private constructor(body: Object3D, { clips }: ModelFile) {
    super(body);
    this.face = Scripts.add(body, new Animator());
    const wings = Scripts.add(body, new Animator());
    for (const name in clips) this.face.add(name, clips[name], { loop: true });
    wings.add('fly', clips.fly02, { loop: true });
    wings.play('fly');
    Scripts.add(this, new Flutter());
  }
}

/** Petals and hair that trail behind her. */
class Flutter extends Script<Fairy> {
  private springs!: Springs;

  override awake() {
    const bones = new Map<string, Object3D>();
    this.node.body.traverse((node) => bones.set(node.name, node));
    this.springs = new Springs(bones, this.node.body.userData.size);
    this.node.updateWorldMatrix(true, true);
    this.springs.rebuild([...bones.values()].filter((bone) => bone.userData.spring));
  }

  override lateUpdate(seconds: number) {
    this.node.followMoods();
    this.node.updateMatrixWorld();
    this.springs.update(seconds);
  }
}

function paint(fairy: Object3D) {
  for (const mesh of fairy.getObjectsByProperty('isMesh', true) as Mesh[]) {
    mesh.frustumCulled = false;
    const outline = toonify(mesh, 0.6);
    if (outline) mesh.parent?.add(outline);
  }
}
