/**
 * Plays a moment of the game: somebody moves, in a place, among props, and a rig may film it.
 * Needs the files of the doll and scenery kits.
 */
import { Group, type PerspectiveCamera, type Scene } from 'three';
import { Companion } from '../doll/companion.ts';
import { Doll, type ClipNotes } from '../doll/doll.ts';
import { LOOKS } from '../../../src/render/looks.ts';
import { Model } from '../plants/models.ts';
import { air, paint } from '../../../src/render/placePaint.ts';
import { loadFrom } from './loading.ts';

export interface Film {
  /** A cut-scene, and how far before her the road ends. */
  script?: string;
  end?: number;
  rig?: string;
  /** Degrees from top to bottom. */
  lens?: number;
  /** What is done, and by whom: a girl in this suit, or a fairy. */
  clip?: string;
  suit?: string;
  fairy?: string;
  places?: string[];
  /** Props, and where they stand. */
  props?: Record<string, [number, number, number]>;
}

type Actor = Pick<Doll, 'root' | 'update'>;

export async function loadClip(name: string) {
  const { animations, parser } = await loadFrom('doll', `clip_${name}`);
  return { clip: animations[0], notes: parser.json.animations[0].extras as ClipNotes };
}

export async function dress(suit: string): Promise<Doll> {
  const doll = new Doll(await loadFrom('doll', 'fairy_shenti'));
  for (const [slot, part] of Object.entries(LOOKS[suit])) {
    doll.wear(slot, `${slot}_${part}`, await loadFrom('doll', `${slot}_${part}`));
  }
  return doll;
}

async function castHeroine(name: string, suit: string): Promise<Actor> {
  const doll = await dress(suit);
  const { clip, notes } = await loadClip(name);
  doll.play(clip, notes, 0);
  return doll;
}

async function castFairy(name: string, id: string): Promise<Actor> {
  const fairy = new Companion(
    await loadFrom('doll', id),
    async (clip) => (await loadClip(clip)).clip,
  );
  await fairy.play(name);
  const { notes } = await loadClip(name);
  let time = 0;
  return {
    root: fairy.root,
    update(seconds) {
      time += seconds;
      fairy.express(notes.moods.findLast(([start]) => start <= time)?.[1] ?? 'smile');
      fairy.update(seconds);
      fairy.root.position.set(0, 0, 0);
      fairy.root.rotation.y = 0;
    },
  };
}

export class Take {
  private readonly set = new Group();
  private time = 0;

  private constructor(
    private readonly film: Film,
    private readonly rig?: Model,
    private readonly actor?: Actor,
  ) {}

  static async prepare(film: Film, scene: Scene): Promise<Take> {
    const { rig, clip, fairy, suit = 'rose', places = [], props = {} } = film;
    const actor = clip && (await (fairy ? castFairy(clip, fairy) : castHeroine(clip, suit)));
    const take = new Take(film, rig ? await Model.load(rig) : undefined, actor || undefined);
    for (const id of places) {
      const place = (await loadFrom('scenery', id)).scene;
      paint(place);
      take.set.add(place);
    }
    for (const [id, at] of Object.entries(props)) {
      const { root } = await Model.load(id);
      root.position.set(...at);
      take.set.add(root);
    }
    if (take.actor) take.set.add(take.actor.root);
    if (take.rig) take.set.add(take.rig.root);
    air.feet.value[0].set(0, take.actor ? 0 : -9, 0, 0.34);
    scene.add(take.set);
    return take;
  }

  /** Goes on to this second and puts the camera where the rig has it, or before her. */
  goTo(time: number, camera: PerspectiveCamera) {
    this.rig?.update(time - this.time);
    for (; this.time < time; this.time += 1 / 60) this.actor?.update(1 / 60);
    this.time = time;
    camera.fov = this.film.lens ?? 22;
    const node = this.rig?.node('camera') ?? this.rig?.node('Guadian');
    if (node) {
      node.updateWorldMatrix(true, false);
      node.matrixWorld.decompose(camera.position, camera.quaternion, camera.scale);
    } else if (this.film.fairy) {
      camera.position.set(0, 0.27, 1.8);
      camera.lookAt(0, 0.26, 0);
    } else {
      camera.position.set(0, 1.05, 5.2);
      camera.lookAt(0, 0.78, 0);
    }
  }

  end() {
    this.set.removeFromParent();
  }
}
