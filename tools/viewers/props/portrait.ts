/** The photographer of the wardrobe: takes one part alone, with nothing behind it. */
import {
  Box3,
  type Camera,
  type Mesh,
  OneFactor,
  OrthographicCamera,
  PerspectiveCamera,
  Scene,
  type ShaderMaterial,
  Vector3,
  WebGLRenderer,
  ZeroFactor,
} from 'three';
import { modelOf } from '../../../src/render/models.ts';
import { Doll, type ClipNotes } from '../doll/doll.ts';
import { ToonShadow } from '../../../src/render/toonShadow.ts';
import type { Layer } from '../../props/flatDoll.ts';
import { loadFrom } from './loading.ts';

const renderer = new WebGLRenderer({ alpha: true, antialias: true, preserveDrawingBuffer: true });
const scene = new Scene();
const shadow = new ToonShadow();
/** Her height is 1.45 metres; a hat needs some more. */
const WHOLE = { width: 1.8, bottom: -0.12, top: 1.98 };

const doll = new Doll(await loadFrom('doll', 'fairy_shenti'));
scene.add(doll.root);
const { animations, parser } = await loadFrom('doll', 'clip_idle_01_idle_01');
const notes: ClipNotes = parser.json.animations[0].extras;

/** What belongs to this slot; `body` is her skin. */
function meshesOf(slot: string): Mesh[] {
  if (slot !== 'body') return doll.worn.get(slot)?.meshes ?? [];
  const worn = [...doll.worn.values()].flatMap(({ meshes }) => meshes);
  const all = doll.root.getObjectsByProperty('isMesh', true) as Mesh[];
  return all.filter((mesh) => !worn.includes(mesh) && !doll.taps.includes(mesh));
}

/** Shows these meshes; others only hide what is behind them. */
function stage(shown: Mesh[], hiding: Mesh[] = []) {
  for (const mesh of doll.root.getObjectsByProperty('isMesh', true) as Mesh[]) {
    const material = mesh.material as ShaderMaterial;
    mesh.visible = shown.includes(mesh) || hiding.includes(mesh);
    material.colorWrite = shown.includes(mesh);
    if (hiding.includes(mesh)) mesh.renderOrder = -9;
    // Hair thins out without touching the alpha of the picture. Here it must.
    if (material.blendSrcAlpha === ZeroFactor) {
      material.blendSrcAlpha = OneFactor;
      material.blendDstAlpha = ZeroFactor;
    }
  }
}

function photo(camera: Camera, middle: Vector3, radius: number): string {
  shadow.update(renderer, scene, camera as PerspectiveCamera, middle, radius);
  renderer.render(scene, camera);
  return renderer.domElement.toDataURL();
}

async function wear(parts: string[]) {
  for (const slot of [...doll.worn.keys()]) doll.takeOff(slot);
  for (const id of parts) {
    const { file, tint } = modelOf(id);
    doll.wear(id.split('_')[0], id, await loadFrom('doll', file), tint);
  }
  // The same moment for every picture, with hair and skirt at rest.
  doll.play(animations[0], notes, 0);
  for (let i = 0; i < 20; i++) doll.update(1 / 60);
}

export const api = {
  /** A part for the wardrobe's tiles, half from the side and as large as fits. */
  async icon(id: string, size: number): Promise<string> {
    await wear([id]);
    const meshes = meshesOf(id.split('_')[0]);
    stage(meshes);
    const box = new Box3();
    for (const mesh of meshes) box.expandByObject(mesh, true);
    // One of a pair is enough to see what it is.
    if (/^(ear|hand)_/.test(id)) box.min.x = box.max.x - (box.max.y - box.min.y) * 0.6;
    const extent = box.getSize(new Vector3());
    const middle = box.getCenter(new Vector3());
    const half = Math.max(extent.y, Math.hypot(extent.x, extent.z) * 0.96) / 2;
    const camera = new PerspectiveCamera(20, 1, 0.01, 30);
    const distance = half / Math.tan(Math.PI / 18) + extent.z / 2;
    camera.position.set(-0.32, 0.08, 1).setLength(distance).add(middle);
    camera.lookAt(middle);
    renderer.setSize(size, size);
    return photo(camera, middle, half * 1.3);
  },

  /** One layer of a flat doll: what these slots show, as far as others do not hide it. */
  async layer({ wears, shows, behind = [], above, mood = 'normal' }: Layer, scale: number) {
    await wear(wears);
    doll.express(mood, 0);
    const face = doll.worn.get('face');
    if (face?.action) face.action.time = 0.5;
    face?.mixer?.update(0);
    const pick = (slots: string[]) =>
      slots.flatMap((name) => {
        const [slot, piece] = name.split('.');
        return meshesOf(slot).filter((mesh) => !piece || mesh.name.startsWith(piece));
      });
    stage(pick(shows), pick(behind));
    const { width, bottom, top } = WHOLE;
    const camera = new OrthographicCamera(-width / 2, width / 2, top - 0.75, bottom - 0.75, 0, 20);
    camera.position.set(0, 0.75, 10);
    const [w, h] = [width * scale, (top - bottom) * scale];
    renderer.setSize(w, h);
    renderer.setScissorTest(false);
    renderer.clear();
    renderer.setScissorTest(above !== undefined);
    if (above) renderer.setScissor(0, (above - bottom) * scale, w, (top - above) * scale);
    return photo(camera, new Vector3(0, 0.75, 0), 1.1);
  },
};
Object.assign(window, { api });
