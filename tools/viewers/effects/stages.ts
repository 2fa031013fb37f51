/** Where effects are shown: a corner of the 3D world, or a piece of interface measured in pixels. */
import {
  CanvasTexture,
  CircleGeometry,
  Mesh,
  MeshBasicMaterial,
  OrthographicCamera,
  PerspectiveCamera,
  PlaneGeometry,
  Scene,
  SRGBColorSpace,
  TextureLoader,
} from 'three';
import { makeFigures } from '../../../content/art/kit/figure.ts';
import type { EffectData, EmitterData, Range } from '../../../src/engine/effects/EffectData.ts';

function sky(): CanvasTexture {
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [4, 256];
  const g = canvas.getContext('2d');
  if (g) {
    const air = g.createLinearGradient(0, 0, 0, 256);
    // Neither day nor night, so that pale and strong colours can both be judged.
    ['#8f86d8', '#b79be0', '#efa9c8'].forEach((color, i) => air.addColorStop(i / 2, color));
    g.fillStyle = air;
    g.fillRect(0, 0, 4, 256);
  }
  const texture = new CanvasTexture(canvas);
  texture.colorSpace = SRGBColorSpace;
  return texture;
}

/** A floor and the drawn girl of the look kit, 1.5 metres tall. */
export async function makeWorld() {
  const scene = new Scene();
  scene.background = sky();
  const floor = new Mesh(new CircleGeometry(1.6, 48), new MeshBasicMaterial({ color: '#f0b4d2' }));
  floor.rotation.x = -Math.PI / 2;
  const { svg, w, h } = makeFigures()['figure-1'];
  const drawn = await new TextureLoader().loadAsync(
    `data:image/svg+xml,${encodeURIComponent(svg)}`,
  );
  drawn.colorSpace = SRGBColorSpace;
  const girl = new Mesh(
    new PlaneGeometry((1.62 * w) / h, 1.62),
    new MeshBasicMaterial({ map: drawn, alphaTest: 0.4 }),
  );
  girl.position.set(0, 0.74, -0.1);
  scene.add(floor, girl);
  const camera = new PerspectiveCamera(38, 1, 0.1, 60);
  /** Looks at a height from as far away as something of this reach needs. */
  const frame = (height: number, reach: number, aspect: number) => {
    const distance = Math.max(1.2, reach * 2.45) / Math.min(1, aspect);
    camera.aspect = aspect;
    camera.position.set(0, height + distance * 0.14, distance);
    camera.lookAt(0, height, 0);
    camera.updateProjectionMatrix();
  };
  return { scene, camera, girl, frame };
}

/** A piece of interface, measured in pixels. */
export function makeScreen() {
  const scene = new Scene();
  scene.background = sky();
  const camera = new OrthographicCamera();
  camera.near = -1000;
  camera.far = 1000;
  const frame = (half: number, aspect: number) => {
    camera.right = half * aspect;
    camera.left = -camera.right;
    camera.top = half;
    camera.bottom = -half;
    camera.updateProjectionMatrix();
  };
  return { scene, camera, frame };
}

const most = (range: Range = 0) => Math.max(...[range].flat().map(Math.abs));

/** About how far an effect reaches from its middle. */
export function reachOf({ emitters }: EffectData): number {
  const reach = ({ from, at = [0, 0, 0], size, tall = 1, speed, drag = 0, life }: EmitterData) => {
    const source = from
      ? Math.max(...Object.values(from).flat()) / ('box' in from || 'frame' in from ? 2 : 1)
      : 0;
    const flight = drag ? most(speed) / drag : most(speed) * most(life);
    return Math.hypot(at[0], at[1]) + source + flight * 0.45 + (most(size) * Math.max(1, tall)) / 2;
  };
  return Math.max(...emitters.map(reach));
}
