// For pictures: stops the clock, sets up any moment, draws several views into one image.

import {
  type AnimationClip,
  Box3,
  type Mesh,
  Color,
  type PerspectiveCamera,
  type Scene,
  Vector3,
  type WebGLRenderer,
} from 'three';
import type { GLTF } from 'three/addons/loaders/GLTFLoader.js';
import type { Companion } from './companion.ts';
import type { ClipNotes, Doll } from './doll.ts';
import type { Look } from '../../../src/render/looks.ts';
import type { Stage } from './stage.ts';
import { toonify } from '../../../src/render/toon.ts';

interface Room {
  renderer: WebGLRenderer;
  camera: PerspectiveCamera;
  /** The point that camera and shadows look at. */
  target: Vector3;
  doll: Doll;
  fairy: Companion;
  companion: (id: string) => Promise<Companion>;
  load: (id: string) => Promise<GLTF>;
  stage: Stage;
  scene: Scene;
  look: (angle?: number, y?: number, distance?: number, rise?: number) => void;
  frame: () => void;
  /** Stops the clock; says whether it was running. */
  pause: () => boolean;
  clip: (name: string) => Promise<{ clip: AnimationClip; notes: ClipNotes }>;
  wear: (slot: string, name?: string) => Promise<void>;
  dress: (look: Look) => Promise<void>;
  LOOKS: Record<string, Look>;
  HEROINES: Record<string, { plain: Look; grand: Look }>;
  wardrobe: Record<string, string[]>;
  clips: string[];
  fairies: string[];
  villagers: string[];
  things: string[];
}

function label(text: string, left: number, top: number) {
  const p = document.createElement('p');
  p.textContent = text;
  p.style.cssText = `position:fixed;left:${left + 5}px;top:${top + 3}px;margin:0;font-size:11px;color:#7a5a78`;
  document.body.append(p);
}

export function makeStudio(room: Room) {
  const { renderer, camera, target, doll, fairy, look, frame } = room;

  /** Holds the picture at full sharpness. */
  const still = () => {
    if (!room.pause()) return;
    renderer.setPixelRatio(window.devicePixelRatio);
    frame();
  };

  return {
    ...room,
    still,

    /** The same without menu and fairy. */
    stop() {
      still();
      fairy.root.visible = false;
      document.querySelectorAll<HTMLElement>('nav').forEach((n) => (n.style.display = 'none'));
    },

    /** Freezes a moment of a clip, with hair and skirt as they would be then. */
    async freeze(name: string, time: number, mood?: string) {
      const { clip, notes } = await room.clip(name);
      doll.play(clip, notes, 0);
      // Loops get a run-up, so that hair and skirt are in full swing.
      const start = notes.loop ? time - 1.5 : 0;
      if (start) doll.mixer.update(((start % clip.duration) + clip.duration) % clip.duration);
      for (let i = 0; i < 40 && !notes.loop; i++) doll.springs.update(1 / 60);
      const n = Math.round((time - start) * 60);
      for (let i = 0; i < n; i++) doll.update((time - start) / n);
      if (mood) doll.express(mood, 0);
      const face = doll.worn.get('face');
      // Not in the middle of a blink.
      if (face?.action) face.action.time = 0.5;
      face?.mixer?.update(0);
    },

    /** The same for a fairy, `part` of the way through a clip, with the camera on her. */
    async freezeFairy(name: string, part: number, who = fairy) {
      const { clip, notes } = await room.clip(name);
      await who.play(name, notes.loop);
      const n = Math.round(clip.duration * part * 60);
      for (let i = 0; i < n; i++) who.update(1 / 60);
      const mood = notes.moods.findLast(([at]) => at <= clip.duration * part);
      who.express(mood?.[1] ?? 'smile');
      who.update(0.001);
      who.root.position.set(0, 0, 0);
      who.root.rotation.y = 0;
      camera.position.set(0, 0.27, 1.75);
      camera.lookAt(0, 0.26, 0);
    },

    /** Close to one bone. */
    lookAt(bone: string, angle: number, distance: number) {
      const at = new Vector3().setFromMatrixPosition(doll.bones.get(bone)!.matrixWorld);
      const a = (angle * Math.PI) / 180;
      target.copy(at);
      camera.position.set(at.x + Math.sin(a) * distance, at.y, at.z + Math.cos(a) * distance);
      camera.lookAt(at);
    },

    /** Only the part in this slot, filling the picture: wardrobe icons. */
    alone(slot: string, angle = -20) {
      const part = new Set(doll.worn.get(slot)?.meshes);
      const box = new Box3();
      doll.root.traverse((o) => {
        if (!(o as Mesh).isMesh) return;
        o.visible = part.has(o as Mesh);
        if (o.visible) box.expandByObject(o);
      });
      if (box.isEmpty()) return;
      // One of a pair is enough to see what it is.
      if (/ear|hand/.test(slot)) box.min.x = box.max.x - (box.max.y - box.min.y) * 0.5;
      const size = box.getSize(new Vector3());
      const half = Math.max(size.y, Math.hypot(size.x, size.z) / camera.aspect) / 2;
      look(
        angle,
        0,
        (half * 1.12) / Math.tan((camera.fov * Math.PI) / 360) + Math.max(size.x, size.z) / 2,
        0.06,
      );
      box.getCenter(target);
      camera.position.add(target);
    },

    /** A thing that nobody wears, filling the picture. */
    async thing(id: string) {
      room.scene.getObjectByName('thing')?.removeFromParent();
      const { scene } = await room.load(id);
      scene.name = 'thing';
      for (const mesh of scene.getObjectsByProperty('isMesh', true) as Mesh[]) {
        const line = toonify(mesh, 0.5);
        if (line) mesh.add(line);
      }
      room.scene.add(scene);
      const box = new Box3().setFromObject(scene);
      const size = box.getSize(new Vector3());
      look(14, 0, Math.max(size.y, size.x / camera.aspect) * 2.7, 0.05);
      box.getCenter(target);
      camera.position.add(target);
    },

    /** A quiet background, for icons. */
    plain() {
      room.stage.group.visible = false;
      room.scene.background = new Color('#f4eaf6');
    },

    /** Draws many views into one picture; a cell may return its caption. */
    async grid(cols: number, rows: number, cell: (i: number) => unknown) {
      const [w, h] = [innerWidth / cols, innerHeight / rows];
      renderer.setScissorTest(true);
      camera.aspect = w / h;
      camera.updateProjectionMatrix();
      for (let i = 0; i < cols * rows; i++) {
        const caption = await cell(i);
        const [x, y] = [(i % cols) * w, innerHeight - h * (1 + Math.floor(i / cols))];
        if (typeof caption === 'string') label(caption, x, innerHeight - y - h);
        renderer.setViewport(x, y, w, h);
        renderer.setScissor(x, y, w, h);
        frame();
      }
    },
  };
}
