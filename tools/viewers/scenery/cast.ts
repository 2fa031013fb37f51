// Who lives in the places: heroine and fairy from the doll kit next door, flowers from the plants
// kit. All that this kit knows of them is here; without them the places are shown empty.

import type { Mesh, Object3D, PerspectiveCamera, Scene, WebGLRenderer } from 'three';
import { BufferAttribute, Vector3 } from 'three';
import { Companion } from '../doll/companion.ts';
import { type ClipNotes, Doll } from '../doll/doll.ts';
import { LOOKS } from '../../../src/render/looks.ts';
import { toonify } from '../../../src/render/toon.ts';
import { ToonShadow, light } from '../../../src/render/toonShadow.ts';
import { air } from '../../../src/render/placePaint.ts';
import { loader } from './stage.ts';
import { type View } from '../../../src/render/views.ts';

const files = import.meta.glob<string>('../../{doll,plants}/out/*.glb', {
  eager: true,
  query: '?url',
  import: 'default',
});
const load = (id: string, kit = 'doll') => loader.loadAsync(files[`../../${kit}/out/${id}.glb`]);

async function loadClip(name: string) {
  const { animations, parser } = await load(`clip_${name}`);
  return { clip: animations[0], notes: parser.json.animations[0].extras as ClipNotes };
}

async function loadPlant(id: string): Promise<Object3D> {
  const { scene } = await load(id, 'plants');
  const meshes = scene.getObjectsByProperty('isMesh', true) as Mesh[];
  for (const mesh of meshes) {
    // These files leave out the width of their outline, for it is the same everywhere.
    const widths = new Uint8Array(mesh.geometry.attributes.position.count).fill(255);
    mesh.geometry.setAttribute('_line', new BufferAttribute(widths, 1, true));
    const line = toonify(mesh);
    if (line) mesh.add(line);
  }
  return scene;
}

export class Cast {
  private shadow = new ToonShadow();

  private constructor(
    private doll: Doll,
    private fairy: Companion,
  ) {}

  static async enter(scene: Scene): Promise<Cast> {
    const doll = new Doll(await load('fairy_shenti'));
    const fairy = new Companion(
      await load('fairy_flower'),
      async (name) => (await loadClip(name)).clip,
    );
    scene.add(doll.root, fairy.root);
    const { clip, notes } = await loadClip('idle_01_idle_01');
    doll.play(clip, notes);
    return new Cast(doll, fairy);
  }

  async dress(suit: string) {
    for (const slot of [...this.doll.worn.keys()]) this.doll.takeOff(slot);
    const parts = Object.entries(LOOKS[suit]).map(async ([slot, name]) => {
      const id = `${slot}_${name}`;
      this.doll.wear(slot, id, await load(id));
    });
    await Promise.all(parts);
    this.doll.express('smile', 0);
  }

  /** Everybody takes the place that the game gives them. */
  stand({ heroine = [0, 0, 0], fairy, runs }: View) {
    const { doll, fairy: companion } = this;
    doll.root.visible = heroine !== 'away';
    if (heroine !== 'away') doll.root.position.set(...heroine);
    doll.root.rotation.y = runs ? Math.PI : 0;
    companion.root.visible = !!fairy;
    if (fairy) companion.home.set(...fairy);
  }

  /** On every bed a flower, and beside it the sign of its level. */
  async plant(garden: Object3D, beds: string[]) {
    if (!files['../../plants/out/pz1.glb']) return;
    const places = beds.map(async (flower, i) => {
      const level = flower.match(/lv(.)/)?.[1] ?? 1;
      garden.getObjectByName(`soil${i + 1}`)?.add(await loadPlant(`flower${flower}`));
      garden.getObjectByName(`pz${i + 1}`)?.add(await loadPlant(`pz${level}`));
    });
    await Promise.all(places);
  }

  update(dt: number) {
    this.doll.update(dt);
    this.fairy.update(dt);
  }

  /** Light and shadow, just before a picture is drawn. */
  shade(renderer: WebGLRenderer, scene: Scene, camera: PerspectiveCamera) {
    const night = air.night.value;
    light.mood.value.setRGB(1 - 0.16 * night, 1 - 0.21 * night, 1 - 0.02 * night);
    [this.doll.root, this.fairy.root].forEach(({ position: { x, z }, visible }, i) => {
      air.feet.value[i].set(x, visible ? 0 : -9, z, [0.34, 0.13][i]);
    });
    const middle = new Vector3().copy(this.doll.root.position).setY(0.78);
    this.shadow.update(renderer, scene, camera, middle, 1.1);
  }
}
