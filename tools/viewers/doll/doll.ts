// A doll at run time: one live skeleton, and parts that come and go.

import type { AnimationAction, AnimationClip, Matrix4, Object3D, ShaderMaterial } from 'three';
import {
  AnimationMixer,
  Bone,
  Color,
  Group,
  LoopOnce,
  LoopRepeat,
  Mesh,
  NoColorSpace,
  Skeleton,
  SkinnedMesh,
} from 'three';
import type { GLTF } from 'three/addons/loaders/GLTFLoader.js';
import { Fit } from '../../../src/render/fit.ts';
import { Springs } from './springs.ts';
import { dispose, raw, toonify } from '../../../src/render/toon.ts';

/** The name as written by the generator (the loader replaces blanks). */
export const nameOf = (o: Object3D): string => (o.userData.name as string) ?? o.name;

/** The skin colour that the generator paints the body with. */
const PAINTED_SKIN = '#ffe6d8';

export interface Worn {
  id: string;
  meshes: Mesh[];
  bones: Object3D[];
  hides: string[];
  lift: number;
  /** Degrees by which a heel raises the foot. */
  heel: number;
  /** How arms rest on it or carry it, bone by bone. */
  hold: Record<string, number[]>;
  /** Hanging arms keep at least this angle (degrees) from a wide skirt. */
  spread: number;
  /** Faces and wings move on their own. */
  mixer?: AnimationMixer;
  clips: AnimationClip[];
  action?: AnimationAction;
}

export interface ClipNotes {
  loop: boolean;
  moods: [number, string][];
  speed?: number;
}

/** Multiplies what is painted on a mesh with a colour. */
const dye = (mesh: Mesh, color: Color) =>
  ((mesh.material as ShaderMaterial).uniforms.tint.value as Color).copy(color);

export class Doll {
  readonly root = new Group();
  readonly bones = new Map<string, Object3D>();
  readonly worn = new Map<string, Worn>();
  readonly taps: Mesh[] = [];
  readonly mixer: AnimationMixer;
  readonly springs: Springs;
  private fit: Fit;
  private action?: AnimationAction;
  private notes?: ClipNotes;
  private mood = '';
  private skin!: Mesh;
  private allTriangles!: Uint16Array | Uint32Array;

  constructor(body: GLTF) {
    const scene = body.scene;
    this.root.add(scene);
    scene.traverse((o) => this.bones.set(nameOf(o), o));
    const meshes: Mesh[] = [];
    scene.traverse((o) => {
      if ((o as Mesh).isMesh) meshes.push(o as Mesh);
    });
    for (const m of meshes) {
      m.frustumCulled = false;
      if (m.userData.hidden) {
        m.visible = false;
        this.taps.push(m);
        continue;
      }
      const line = toonify(m);
      if (line) m.parent!.add(line);
      this.skin = m;
      this.allTriangles = (m.geometry.index!.array as Uint16Array).slice();
    }
    this.mixer = new AnimationMixer(scene);
    this.mixer.addEventListener('finished', () => this.onEnd?.());
    this.springs = new Springs(this.bones);
    this.fit = new Fit(this.root, this.bones);
  }

  /** Called when a clip that does not repeat is over. */
  onEnd?: () => void;

  /** Starts a body clip, blending from the one before. */
  play(clip: AnimationClip, notes: ClipNotes, fade = 0.25) {
    const next = this.mixer.clipAction(clip);
    next.reset();
    next.setLoop(notes.loop ? LoopRepeat : LoopOnce, Infinity);
    next.clampWhenFinished = true;
    next.play();
    if (this.action && this.action !== next && fade) next.crossFadeFrom(this.action, fade, false);
    else if (this.action !== next) this.action?.stop();
    this.action = next;
    this.notes = notes;
  }

  /** Changes the expression; faces bring their own clips. */
  express(name: string, fade = 0.12) {
    this.mood = name;
    const face = this.worn.get('face');
    const clip = face?.clips.find((c) => c.name === name);
    if (!face?.mixer || !clip) return;
    const next = face.mixer.clipAction(clip);
    if (next === face.action) return;
    next.reset().play();
    if (face.action && fade) next.crossFadeFrom(face.action, fade, false);
    else face.action?.stop();
    face.action = next;
  }

  update(dt: number) {
    this.fit.undo();
    this.mixer.update(dt);
    if (this.action && this.notes) {
      const t = this.action.time;
      const due = this.notes.moods.findLast(([at]) => at <= t);
      if (due && due[1] !== this.mood) this.express(due[1]);
    }
    for (const w of this.worn.values()) w.mixer?.update(dt);
    this.fit.apply(!!this.notes?.loop, dt);
    this.root.updateMatrixWorld();
    this.springs.update(dt);
  }

  /** Puts a part on, replacing what the slot held. */
  wear(slot: string, id: string, part: GLTF, tint = '#ffffff') {
    this.takeOff(slot);
    const notes = part.scene.userData as Partial<Worn> & { skin?: string };
    const { hides = [], lift = 0, spread = 0, heel = 0, hold = {} } = notes;
    const worn: Worn = {
      id,
      meshes: [],
      bones: [],
      hides,
      lift,
      spread,
      heel,
      hold,
      clips: part.animations,
    };
    if (notes.skin) this.tan(raw(notes.skin));

    const found: Mesh[] = [];
    part.scene.traverse((o) => {
      if ((o as Mesh).isMesh) found.push(o as Mesh);
    });
    // Bones only this part has join the live skeleton under a name of their own.
    const live = (bone: Object3D): Object3D => {
      const name = nameOf(bone);
      const own = this.bones.get(name) ?? worn.bones.find((b) => b.userData.source === name);
      if (own) return own;
      const copy = new Bone();
      copy.name = `${bone.name}_${id}`;
      copy.userData = { ...bone.userData, source: name, name: `${name}_${id}` };
      copy.position.copy(bone.position);
      copy.quaternion.copy(bone.quaternion);
      live(bone.parent!).add(copy);
      worn.bones.push(copy);
      return copy;
    };
    for (const m of found) {
      let mesh = m;
      let parent = this.root.children[0];
      if (m instanceof SkinnedMesh && m.skeleton.bones.length === 1) {
        // Hangs on one bone: no need to compute its skin.
        mesh = new Mesh(m.geometry, m.material);
        mesh.matrixAutoUpdate = false;
        mesh.matrix.copy(m.skeleton.boneInverses[0]);
        parent = live(m.skeleton.bones[0]);
      } else if (m instanceof SkinnedMesh) {
        const skeleton = new Skeleton(
          m.skeleton.bones.map((b) => live(b) as Bone),
          m.skeleton.boneInverses.map((i: Matrix4) => i.clone()),
        );
        const s = new SkinnedMesh(m.geometry, m.material);
        s.bind(skeleton, m.bindMatrix);
        mesh = s;
      }
      mesh.name = m.name;
      mesh.userData = { ...m.userData };
      mesh.morphTargetDictionary = m.morphTargetDictionary;
      mesh.morphTargetInfluences = m.morphTargetInfluences?.slice();
      mesh.frustumCulled = false;
      const line = toonify(mesh);
      dye(mesh, raw(tint));
      if (line) {
        line.matrixAutoUpdate = mesh.matrixAutoUpdate;
        line.matrix.copy(mesh.matrix);
        parent.add(line);
        worn.meshes.push(line);
      }
      parent.add(mesh);
      worn.meshes.push(mesh);
      if (mesh.morphTargetInfluences) worn.mixer = new AnimationMixer(mesh);
    }
    this.worn.set(slot, worn);
    if (slot === 'face') this.express(this.mood || 'normal', 0);
    else if (worn.clips.length) {
      // Wings: point the clip at the bones that were just added.
      worn.mixer = new AnimationMixer(this.root);
      worn.clips = worn.clips.map((c) => {
        const copy = c.clone();
        for (const t of copy.tracks) t.name = t.name.replace(/^([^.]+)\./, `$1_${id}.`);
        return copy;
      });
      worn.action = worn.mixer.clipAction(worn.clips[0]).play();
    }
    this.refresh();
  }

  /** Gives the body the colour of the face. */
  private tan(skin: Color) {
    const { r, g, b } = raw(PAINTED_SKIN);
    dye(this.skin, new Color().setRGB(skin.r / r, skin.g / g, skin.b / b, NoColorSpace as never));
  }

  takeOff(slot: string) {
    const old = this.worn.get(slot);
    if (!old) return;
    for (const m of old.meshes) {
      m.removeFromParent();
      dispose(m.material);
    }
    for (const b of old.bones) b.removeFromParent();
    this.worn.delete(slot);
    this.refresh();
  }

  /** Leaves out skin that clothes cover, and stands her on her soles. */
  private refresh() {
    const hidden = new Set([...this.worn.values()].flatMap((w) => w.hides));
    const regions = (this.skin.userData.regions ?? this.skin.geometry.userData.regions ?? []) as {
      name: string;
      start: number;
      count: number;
    }[];
    const keep: number[] = [];
    for (const r of regions) {
      if (hidden.has(r.name) || hidden.has(r.name.replace(/_[LR]$/, ''))) continue;
      for (let i = r.start; i < r.start + r.count; i++) keep.push(this.allTriangles[i]);
    }
    if (regions.length) {
      const index = this.skin.geometry.index!;
      (index.array as Uint16Array).set(keep);
      index.needsUpdate = true;
      this.skin.geometry.setDrawRange(0, keep.length);
    }
    this.root.children[0].position.y = Math.max(0, ...[...this.worn.values()].map((w) => w.lift));
    this.root.updateMatrixWorld(true);
    this.fit.wear(this.worn, this.bones);
    this.springs.rebuild([...this.worn.values()].flatMap((w) => w.bones));
  }

  get triangles(): number {
    let n = 0;
    this.root.traverse((o) => {
      const m = o as Mesh;
      if (m.isMesh && m.visible && !m.name.endsWith(' line'))
        n += Math.min(m.geometry.drawRange.count, m.geometry.index!.count) / 3;
    });
    return n;
  }
}
