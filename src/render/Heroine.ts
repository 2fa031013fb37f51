import { Group, type Mesh, type Object3D } from 'three';
import { modelPath } from './models.ts';
import { loadModelFile, type ModelFile } from '../engine/ModelFile.ts';
import { Models } from '../engine/Models.ts';
import { Scripts } from '../engine/Scripts.ts';
import { Actor } from './Actor.ts';
import { Garment } from './Garment.ts';
import { Posture } from './Posture.ts';
import { Skin } from './Skin.ts';

/** What she wears: parts by slot, `dress: 'rose_ball'`. */
export type Look = Record<string, string | undefined>;

/** Put on where something is taken off. */
const BARE: ModelFile = { scene: new Group(), clips: {} };

/** A girl: one body, and clothes that come and go. */
export class Heroine extends Actor {
  readonly worn = new Map<string, Garment>();
  /** Invisible shapes that say where a finger has met her. */
  readonly tapShapes: Mesh[] = [];
  private readonly wishes: Look = {};
  private readonly skin: Skin[] = [];
  private readonly posture: Posture;

  static async create() {
    const body = await Models.take(modelPath('fairy_shenti'));
    return body && new Heroine(body);
  }

  private constructor(body: Object3D) {
    super(body);
    for (const mesh of body.getObjectsByProperty('isMesh', true) as Mesh[]) {
      mesh.visible = !mesh.userData.hidden;
      if (mesh.visible) this.skin.push(new Skin(mesh, body));
      else this.tapShapes.push(mesh);
    }
    this.posture = Scripts.add(this, new Posture());
  }

  /** For a new place: whatever she did in the last one is over. */
  settle() {
    this.posture.settle();
  }

  /** She has nothing better to do, so that her hands may rest on her skirt. */
  get isQuiet() {
    return this.animator.clip?.notes.loop ?? false;
  }

  protected override get face() {
    return this.worn.get('face')?.animator;
  }

  get look(): Look {
    const parts = [...this.worn].map(([slot, { id }]) => [slot, id.slice(slot.length + 1)]);
    return Object.fromEntries(parts);
  }

  /** The clip in which she waits or greets. Each girl does it in her own way. */
  habit(what: 'idle' | 'hello') {
    return `temper_${this.look.face}_${what}`;
  }

  wears(id: string) {
    return [...this.worn.values()].some((garment) => garment.id === id);
  }

  /** Changes everything that she wears. */
  dress(look: Look) {
    const bare = Object.fromEntries([...this.worn.keys()].map((slot) => [slot, undefined]));
    return this.wear({ ...bare, ...look });
  }

  /** Changes these slots in one moment, as soon as all parts are there. `undefined` takes one off. */
  async wear(look: Look) {
    Object.assign(this.wishes, look);
    const parts = Object.entries(look).map(async ([slot, part]) => {
      const path = modelPath(`${slot}_${part}`);
      return { slot, part, file: part ? await loadModelFile(path) : BARE };
    });
    const arrived = await Promise.all(parts);
    // Rather the old dress than none.
    if (arrived.some(({ file }) => !file)) return;
    for (const { slot, part, file } of arrived) {
      // By now something else may be wanted there.
      if (file && this.wishes[slot] === part) this.change(slot, `${slot}_${part}`, file);
    }
    this.refresh();
  }

  private change(slot: string, id: string, file: ModelFile) {
    const old = this.worn.get(slot);
    if (old?.id === id) return;
    old?.takeOff();
    this.worn.delete(slot);
    if (file === BARE) return;
    const garment = new Garment(id, file, this.body);
    this.worn.set(slot, garment);
  }

  private refresh() {
    const worn = [...this.worn.values()];
    const tan = worn.find(({ notes }) => notes.skin)?.notes.skin;
    for (const skin of this.skin) {
      skin.hide(worn.flatMap(({ notes }) => notes.hides));
      if (tan) skin.tan(tan);
    }
    this.refreshMood();
    this.posture.refresh();
  }
}
