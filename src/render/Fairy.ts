import type { Mesh, Object3D } from 'three';
import { BoneManager } from './BoneManager.ts';
import { mgrDynamicBone } from './mgrDynamicBone.ts';
import { mgrMaterial } from './mgrMaterial.ts';
import { modelPath } from './models.ts';
import { Animator } from '../engine/Animator.ts';
import { loadModelFile, type ModelFile } from '../engine/ModelFile.ts';
import { Models } from '../engine/Models.ts';
import { Script } from '../engine/Script.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Actor } from './Actor.ts';

const ID = 'fairy_flower';
const FILE = modelPath(ID);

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
    Scripts.add(this, new Moods());
    const springs = Scripts.add(body.getObjectByName('Bip001') ?? body, new BoneManager());
    void mgrDynamicBone.loadEditorData().then(() => {
      springs.addDynamicConfig(mgrDynamicBone.getDynamicConfig(ID), ID, true);
    });
  }
}

/** Her face goes with her clips. */
class Moods extends Script<Fairy> {
  override lateUpdate() {
    this.node.followMoods();
  }
}

function paint(fairy: Object3D) {
  for (const mesh of fairy.getObjectsByProperty('isMesh', true) as Mesh[]) {
    mesh.frustumCulled = false;
  }
  mgrMaterial.setCartonShader(fairy, ID);
}
