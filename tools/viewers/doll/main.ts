// The dressing room: wardrobe at the bottom, clips on the left, drag to turn her, tap to tease her.

import type { AnimationClip, SkinnedMesh } from 'three';
import { PerspectiveCamera, Raycaster, Scene, Vector2, Vector3, WebGLRenderer } from 'three';
import { type GLTF, GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';
import { MeshoptDecoder } from 'three/addons/libs/meshopt_decoder.module.js';
import { SHARED, modelOf } from '../../../src/render/models.ts';
import { Companion } from './companion.ts';
import { type ClipNotes, Doll } from './doll.ts';
import { Stage } from './stage.ts';
import { makeStudio } from './studio.ts';
import { ToonShadow } from '../../../src/render/toonShadow.ts';
import { HEROINES, LOOKS, type Look } from '../../../src/render/looks.ts';
import { IDLE, TOUCHES, buildMenu } from './menu.ts';

const renderer = new WebGLRenderer({ antialias: true, preserveDrawingBuffer: true });
renderer.setPixelRatio(Math.min(2, window.devicePixelRatio));
document.body.prepend(renderer.domElement);
const scene = new Scene();
const camera = new PerspectiveCamera(24, 1, 0.1, 30);
const shadow = new ToonShadow();

const loader = new GLTFLoader().setMeshoptDecoder(MeshoptDecoder);
const load = (id: string): Promise<GLTF> => loader.loadAsync(`./${id}.glb`);

const clips = new Map<string, { clip: AnimationClip; notes: ClipNotes }>();
async function clip(name: string) {
  let c = clips.get(name);
  if (!c) {
    const g = await load(`clip_${name}`);
    c = { clip: g.animations[0], notes: (g.parser.json.animations[0].extras ?? {}) as ClipNotes };
    clips.set(name, c);
  }
  return c;
}

const doll = new Doll(await load('fairy_shenti'));
const companion = async (id: string) =>
  new Companion(await load(id), async (name) => (await clip(name)).clip);
const fairy = await companion('fairy_flower');
const stage = new Stage(scene, doll);
scene.add(doll.root, fairy.root);

// --- camera ----------------------------------------------------------------

const target = new Vector3(0, 0.74, 0);
let span = 1;

/** Looks at height y from an angle (degrees) and a distance. */
function look(angle = 0, y = 0.74, distance = 4.3, rise = 0.04) {
  const a = (angle * Math.PI) / 180;
  target.set(0, y, 0);
  camera.position.set(Math.sin(a) * distance, y + rise * distance, Math.cos(a) * distance);
  camera.lookAt(target);
  span = Math.min(1.1, distance * 0.27);
}

function frame() {
  stage.update(0);
  shadow.update(renderer, scene, camera, target, span);
  renderer.render(scene, camera);
}

function resize() {
  renderer.setSize(innerWidth, innerHeight);
  camera.aspect = innerWidth / innerHeight;
  camera.updateProjectionMatrix();
}
addEventListener('resize', resize);
resize();
look();

// --- clothes and clips -------------------------------------------------------

/** What there is for each slot: `dress_rose_ball` is `rose_ball` for the slot `dress`. */
const wardrobe: Record<string, string[]> = {};
const parts = (await (await fetch('./parts.json')).json()) as string[];
for (const id of [...parts, ...Object.keys(SHARED)]) {
  const [slot, ...name] = id.split('_');
  if (!['clip', 'fairy', 'npc', 'wand', 'hanging'].includes(slot))
    (wardrobe[slot] ??= []).push(name.join('_'));
}

async function wear(slot: string, name?: string) {
  if (!name) return doll.takeOff(slot);
  const id = `${slot}_${name}`;
  const { file, tint } = modelOf(id);
  doll.wear(slot, id, await load(file), tint);
}

async function dress(look: Look) {
  await Promise.all(Object.keys(wardrobe).map((slot) => wear(slot, look[slot])));
  await complete();
}

/** She is never without clothes: what is missing comes from the school suit. */
async function complete() {
  const covered = [...doll.worn.values()].flatMap((w) => w.hides);
  const skirt = doll.worn.has('skirt') || doll.worn.has('dress') || covered.includes('seat');
  if (!covered.includes('chest')) await wear('top', 'school_sailor');
  if (!skirt) await wear('skirt', 'school_pleats');
}

/** One tap in the wardrobe; a dress and a top with skirt replace each other. */
async function choose(slot: string, name?: string) {
  await wear(slot, name);
  if (name && slot === 'dress') await Promise.all([wear('top'), wear('skirt')]);
  if (name && ['top', 'skirt'].includes(slot)) await wear('dress');
  await complete();
}

async function play(name: string) {
  const c = await clip(name);
  doll.play(c.clip, c.notes);
  if (!c.notes.loop) void fairy.play('spirit_happy01_spirit_happy01', false);
}
/** Every girl waits and greets in her own way; her face says who she is. */
const hers = (what: 'idle' | 'hello') =>
  `temper_${doll.worn.get('face')?.id.replace('face_', '') ?? 'petal'}_${what}`;
doll.onEnd = () => void play(hers('idle'));

// --- touch ---------------------------------------------------------------------

const ray = new Raycaster();
let pressed: { x: number; moved: number } | null = null;
renderer.domElement.addEventListener('pointerdown', (e) => (pressed = { x: e.clientX, moved: 0 }));
addEventListener('pointermove', (e) => {
  if (!pressed) return;
  doll.root.rotation.y += (e.clientX - pressed.x) * 0.012;
  pressed.moved += Math.abs(e.clientX - pressed.x);
  pressed.x = e.clientX;
});
addEventListener('pointerup', (e) => {
  if (pressed && pressed.moved < 10) {
    ray.setFromCamera(
      new Vector2((e.clientX / innerWidth) * 2 - 1, 1 - (e.clientY / innerHeight) * 2),
      camera,
    );
    for (const t of doll.taps) (t as SkinnedMesh).computeBoundingSphere();
    const hit = ray.intersectObjects(doll.taps, false)[0]?.object.name;
    const answers = TOUCHES[hit ?? ''] ?? (hit && TOUCHES.feet);
    if (answers) void play(answers[Math.floor(Math.random() * answers.length)]);
  }
  pressed = null;
});

// --- running -------------------------------------------------------------------

let running = true;
let last = performance.now();
let pace = 1 / 60;
function tick(now: number) {
  requestAnimationFrame(tick);
  const dt = Math.min(0.1, (now - last) / 1000);
  last = now;
  if (!running) return;
  // A slow device gets fewer pixels rather than a slower girl.
  pace += (dt - pace) * 0.08;
  if (pace > 0.045 && renderer.getPixelRatio() > 0.7) {
    renderer.setPixelRatio(renderer.getPixelRatio() * 0.8);
    pace = 1 / 60;
  }
  doll.update(dt);
  fairy.update(dt);
  stage.update(dt);
  frame();
}

await dress(LOOKS.rose);
await play(IDLE);
requestAnimationFrame(tick);
buildMenu(wardrobe, {
  wear: choose,
  dress: async (look) => {
    await dress(look);
    await play(hers('hello'));
  },
  play,
  worn: (slot) => doll.worn.get(slot)?.id.slice(slot.length + 1),
});

const studio = makeStudio({
  renderer,
  scene,
  camera,
  target,
  doll,
  fairy,
  companion,
  load,
  stage,
  look,
  frame,
  clip,
  wear,
  dress,
  LOOKS,
  HEROINES,
  wardrobe,
  clips: parts.filter((id) => id.startsWith('clip_')).map((id) => id.slice(5)),
  fairies: parts.filter((id) => /^fairy_(?!shenti)/.test(id)),
  villagers: parts.filter((id) => id.startsWith('npc_')),
  things: parts.filter((id) => /^(wand|hanging)_/.test(id)),
  pause: () => {
    const was = running;
    running = false;
    return was;
  },
});
export type Studio = typeof studio;
(window as unknown as { api: Studio }).api = studio;
