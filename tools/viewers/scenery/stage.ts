// The place that is shown, and what moves in it.

import type { Object3D } from 'three';
import { Group } from 'three';
import { MeshoptDecoder } from 'three/addons/libs/meshopt_decoder.module.js';
import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';
import { air, paint } from '../../../src/render/placePaint.ts';
import { type View } from '../../../src/render/views.ts';

export const loader = new GLTFLoader().setMeshoptDecoder(MeshoptDecoder);

export async function loadPlace(id: string): Promise<Object3D> {
  return (await loader.loadAsync(`./${id}.glb`)).scene;
}

export class Stage {
  readonly root = new Group();
  private swaying: Object3D[] = [];
  private sky?: Object3D;
  private time = 0;

  async show(id: string, { with: others = [], hang = {} }: View) {
    const places = await Promise.all([id, ...others].map(loadPlace));
    this.root.clear().add(...places);
    for (const [name, model] of Object.entries(hang)) await this.hang(name, model);
    paint(this.root);
    this.swaying = places.flatMap((place) => this.below(place, (name) => /_h/i.test(name)));
    this.sky = this.root.getObjectByName('tiankong');
  }

  update(dt: number) {
    this.time += dt;
    // One picture of clouds passes in 80 seconds.
    air.drift.value.x = (this.time / 80) % 1;
    this.sky?.rotateY(dt * 0.026);
    // Whatever has `_h` in its name turns a little and breathes, each at its own pace.
    this.swaying.forEach((o, i) => {
      const beat = this.time * (2 + (i % 5) * 0.3);
      o.rotation.set(-Math.PI / 2, (Math.sin(beat) * Math.PI) / 180, 0, 'YXZ');
      o.scale.z = 1.01 + 0.01 * Math.sin(beat * 1.7);
    });
  }

  /** As the game does with flowers, on beds and in courses. */
  private async hang(name: string, model: string) {
    const thing = await loadPlace(model);
    for (const node of this.below(this.root, (other) => other.includes(name)))
      node.add(thing.clone());
  }

  private below(root: Object3D, fits: (name: string) => boolean): Object3D[] {
    const found: Object3D[] = [];
    root.traverse((o) => {
      if (o !== root && fits(o.name)) found.push(o);
    });
    return found;
  }
}
