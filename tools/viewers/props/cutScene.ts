/** Plays a cut-scene from its script as the game does, in the land of the cloud road. */
import { AnimationMixer, Group, type PerspectiveCamera, type Scene } from 'three';
import type { Doll } from '../doll/doll.ts';
import { Effect } from '../../../src/engine/effects/Effect.ts';
import { EFFECTS } from '../../../content/effects/index.ts';
import { Model } from '../plants/models.ts';
import { air, paint } from '../../../src/render/placePaint.ts';
import type { scriptOf } from '../../../content/timelines/scene.ts';
import { type Film, dress, loadClip } from './film.ts';
import { loadFrom } from './loading.ts';

type Script = ReturnType<typeof scriptOf>;

/** `res/clips/dream_jump.glb` is `dream_jump`. */
const idOf = (path: string) => path.slice(path.lastIndexOf('/') + 1).split('.')[0];

/**
 * A script's set, doll and effects, played on one clock. `time` only runs forward, in steps of
 * 1/60 second, and everything shown hangs under `land`.
 */
export class CutScene {
  private time = 0;
  private act = '';
  private playing = new Map<string, Effect>();

  private constructor(
    private readonly script: Script,
    private readonly land: Group,
    private readonly set: Model,
    private readonly mixer: AnimationMixer,
    private readonly doll: Doll,
    private readonly clips: Map<string, Awaited<ReturnType<typeof loadClip>>>,
  ) {}

  static async load(script: string, scene: Scene, { places = [], end = 0 }: Film) {
    const file = await fetch(`res/_unity/res/Conventional/${script}.json`);
    const data: Script = await file.json();
    // Tracks are known by their position: first the moves of the set, then the acts of the doll,
    // and in `step` a third for her face.
    const [moves, acts] = data.animationTrackList;
    const set = await Model.load(idOf(data.modelUrl));
    const mixer = new AnimationMixer(set.root);
    const [all] = moves.clipList as { assetPath: string }[];
    mixer.clipAction((await loadClip(idOf(all.assetPath))).clip).play();
    const land = new Group();
    for (const id of places) {
      const place = (await loadFrom('scenery', id)).scene;
      paint(place);
      // Only the `map_` places shift with `end`: 20 puts them at z = 65.8.
      if (id.startsWith('map_')) place.position.z = 85.8 - end;
      land.add(place);
    }
    const doll = await dress('petal');
    // As a child of this node she is carried along by whatever the set's clip does to it.
    set.node('wanjia')!.add(doll.root);
    const clips = new Map();
    // All acts are loaded ahead, so that `step` can switch between them without waiting.
    for (const { assetPath } of acts.clipList as { assetPath: string }[])
      clips.set(idOf(assetPath), await loadClip(idOf(assetPath)));
    air.feet.value[0].set(0, -9, 0, 0.34);
    scene.add(land.add(set.root));
    return new CutScene(data, land, set, mixer, doll, clips);
  }

  /**
   * Plays on to this time, then takes the camera from the set. Ask for times in rising order: an
   * earlier one runs no steps, so the poses would stay at the later moment.
   */
  goTo(time: number, camera: PerspectiveCamera) {
    for (; this.time < time; this.time += 1 / 60) this.step(1 / 60);
    const shots = this.script.cinemachineTrackList[0].clipList;
    // A shot includes its start but not its end: with shots 0–2 and 2–5, second 2 belongs to the
    // latter. In a gap the first shot is used.
    const shot = shots.find(({ start, end }) => start <= time && time < end) ?? shots[0];
    const node = this.set.node(idOf(shot.camera))!;
    // The steps have moved nodes since the last drawing, so the matrices of this node and its
    // parents must be brought up to date before they are read.
    node.updateWorldMatrix(true, false);
    node.matrixWorld.decompose(camera.position, camera.quaternion, camera.scale);
    // Cameras in three.js look along their negative z axis; half a turn makes this one look along
    // the node's positive z.
    camera.rotateY(Math.PI);
    camera.fov = shot.fov;
  }

  private step(seconds: number) {
    const [, acts, face] = this.script.animationTrackList;
    const now = (clip: object) => {
      const { start, end } = clip as { start: number; end: number };
      return start <= this.time && this.time < end;
    };
    const act = acts.clipList.find(now) as { assetPath: string } | undefined;
    // Starts an act only when it changes, or it would begin anew at every step. In a gap between
    // acts the last one plays on.
    if (act && idOf(act.assetPath) !== this.act) {
      this.act = idOf(act.assetPath);
      const { clip, notes } = this.clips.get(this.act)!;
      this.doll.play(clip, notes, 0);
    }
    // The set is put at an absolute time, whereas the doll and the effects advance by the length
    // of the step.
    this.mixer.setTime(this.time);
    this.doll.update(seconds);
    const mood = face?.clipList.find(now) as { displayName: string } | undefined;
    if (mood) this.doll.express(mood.displayName, 0);
    for (const { clipList } of this.script.controlTrackList) {
      const [clip] = clipList;
      const name = idOf(clip.assetPath);
      if (!clip.assetPath.includes('/effects/')) continue;
      // Each effect starts once, at the node its clip names. It stays in `playing` and is updated
      // even after its clip has ended.
      if (now(clip) && !this.playing.has(name)) {
        const effect = new Effect(name, EFFECTS[name], 'world');
        this.playing.set(name, effect);
        this.set.node(idOf(clip.parent!))!.add(effect);
      }
      this.playing.get(name)?.update(seconds);
    }
  }

  /**
   * The set, the doll and the effects hang under the land and leave the scene with it.
   */
  end() {
    this.land.removeFromParent();
  }
}
