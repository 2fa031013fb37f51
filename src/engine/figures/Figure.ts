import { Container, Matrix, Mesh, MeshGeometry, type Texture } from 'pixi.js';
import { PER_BONE, type FigureFile } from './format.ts';
import { Playback, type PlayOptions } from './Playback.ts';
import { Pose } from './Pose.ts';
import { Skin } from './Skin.ts';

/** Shared by all, so that no frame leaves litter. */
const place = new Matrix();

/** One figure on the stage: feet at 0, 0, looking to the right. Its owner calls `update`. */
export class Figure extends Container {
  /** How fast it does everything. */
  speed = 1;
  /** Hears the events of the clips, such as the steps of a walk. */
  onEvent?: (event: string) => void;
  private readonly tell = (event: string) => this.onEvent?.(event);
  private readonly playback: Playback;
  private readonly pose: Pose;
  private readonly skin: Skin;
  private readonly mesh: Mesh;
  private readonly hung: { thing: Container; bone: number }[] = [];
  /** Pictures that were chosen for a slot, and those that all slots show. */
  private readonly worn = new Map<number, string>();
  private readonly shown: string[] = [];
  /** The pose in which the last clip was left. */
  private readonly left: Float32Array;

  constructor(
    private readonly file: FigureFile,
    atlas: Texture,
  ) {
    super();
    this.playback = new Playback(file);
    this.pose = new Pose(file.bones);
    this.left = this.pose.changes.slice();
    this.skin = new Skin(file, atlas);
    const geometry = new MeshGeometry(this.skin);
    // Figures that follow each other are drawn in one go.
    geometry.batchMode = 'batch';
    this.mesh = this.addChild(new Mesh({ geometry, texture: atlas }));
    this.update(0);
  }

  play(clip: string, options: PlayOptions = {}) {
    if (this.playback.play(clip, options)) this.left.set(this.pose.changes);
  }

  /** Seconds that a clip lasts at rate 1. */
  lengthOf(clip: string) {
    return this.playback.lengthOf(clip);
  }

  /** Shows a picture in a slot, whatever the clips say; without a picture they decide again. */
  wear(slot: string, picture?: string) {
    const at = this.file.slots.findIndex(({ name }) => name === slot);
    if (picture) this.worn.set(at, picture);
    else this.worn.delete(at);
  }

  /** Lets anything follow a bone, such as an armband or a ticket in the hand. */
  hang(bone: string, thing: Container) {
    const held = { thing: this.addChild(thing), bone: this.bone(bone) };
    this.hung.push(held);
    thing.once('removed', () => this.hung.splice(this.hung.indexOf(held), 1));
  }

  get mirrored() {
    return this.scale.x < 0;
  }

  set mirrored(mirrored: boolean) {
    this.scale.x = Math.abs(this.scale.x) * (mirrored ? -1 : 1);
  }

  update(seconds: number) {
    this.playback.advance(seconds * this.speed, this.tell);
    this.updateChanges();
    this.pose.update(seconds);
    this.updatePictures();
    this.skin.update(this.pose.matrices);
    this.mesh.geometry.getBuffer('aPosition').update();
    for (const { thing, bone } of this.hung) {
      thing.setFromMatrix(this.matrixOf(bone));
      // What hangs on a mirrored figure must stay readable.
      if (this.mirrored) thing.scale.x *= -1;
    }
  }

  private updateChanges() {
    const { changes } = this.pose;
    const { clip, time, age, options } = this.playback;
    const { blend = 0.16 } = options;
    changes.fill(0);
    clip.pose(time, changes);
    const swing = this.file.temper?.swing ?? 1;
    const { bones } = this.file;
    for (let i = 0; i < bones.length; i++) {
      if (bones[i].lively)
        for (let c = i * PER_BONE; c < (i + 1) * PER_BONE; c++) changes[c] *= swing;
    }

    if (age >= blend) return;
    const t = age / blend;
    const share = t * t * (3 - 2 * t);
    for (let i = 0; i < changes.length; i++) {
      changes[i] = this.left[i] + (changes[i] - this.left[i]) * share;
    }
  }

  private updatePictures() {
    const { shown, playback, file } = this;
    for (let i = 0; i < file.slots.length; i++) shown[i] = file.slots[i].picture;
    playback.clip.pictures(playback.time, shown);
    for (const [slot, picture] of this.worn) shown[slot] = picture;
    for (let i = 0; i < file.slots.length; i++) this.skin.show(i, shown[i]);
  }

  private bone(wanted: string) {
    return this.file.bones.findIndex(({ name }) => name === wanted);
  }

  private matrixOf(bone: number) {
    const { matrices: m } = this.pose;
    const at = Math.max(0, bone) * 6;
    return place.set(m[at], m[at + 1], m[at + 2], m[at + 3], m[at + 4], m[at + 5]);
  }
}
