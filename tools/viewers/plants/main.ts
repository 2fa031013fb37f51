/** A garden in the breeze; tap a plot to care for it. `window.api` is what the contact sheets are taken with. */
import { Color, PerspectiveCamera, Raycaster, Scene, Vector2, Vector3, WebGLRenderer } from 'three';
import { STAGE } from '../../../content/art/kit/tokens.ts';
import { ToonShadow } from '../../../src/render/toonShadow.ts';
import { PLOTS, SCALE, drawGarden } from './garden.ts';
import { Model } from './models.ts';
import { Plot } from './Plot.ts';

const renderer = new WebGLRenderer({ antialias: true, preserveDrawingBuffer: true });
renderer.setPixelRatio(Math.min(2, devicePixelRatio));
document.body.appendChild(renderer.domElement);

const scene = new Scene();
const camera = new PerspectiveCamera(24, 1, 0.1, 60);
// In the garden the painted shade is enough; cast shadows would only smudge small flowers.
const shadow = new ToonShadow();

const plots = PLOTS.map(({ at, size }, i) => {
  const plot = new Plot([1, 3, 6, 7, 5, 2, 9, 4][i], [5, 4, 3, 5, 2, 3, 4, 1][i]);
  plot.position.copy(at);
  plot.scale.setScalar(size);
  // The drawn plots are seen from above.
  plot.rotation.x = 0.4;
  scene.add(plot);
  return plot;
});

let playing = true;

function showGarden(seconds: number) {
  for (const plot of plots) plot.update(seconds);
  renderer.render(scene, camera);
}

async function openGarden() {
  const width = Math.min(innerWidth, (innerHeight * STAGE.w) / STAGE.h);
  renderer.setSize(width, (width * STAGE.h) / STAGE.w);
  scene.background = await drawGarden();
  // From far away, so that all plots are seen under nearly the same angle.
  const distance = 30;
  camera.fov = (Math.atan(STAGE.h / SCALE / 2 / distance) * 360) / Math.PI;
  camera.aspect = STAGE.w / STAGE.h;
  camera.position.set(0, 0, distance);
  camera.updateProjectionMatrix();
  await Promise.all(plots.map((plot, i) => plot.show([3, 3, 3, 3, 3, 2, 1, 0][i])));

  const ray = new Raycaster();
  renderer.domElement.addEventListener('pointerdown', ({ offsetX, offsetY, target }) => {
    const { clientWidth, clientHeight } = target as HTMLElement;
    ray.setFromCamera(
      new Vector2((offsetX / clientWidth) * 2 - 1, 1 - (offsetY / clientHeight) * 2),
      camera,
    );
    void plots.find((plot) => ray.intersectObject(plot).length)?.care();
  });

  let last = performance.now();
  renderer.setAnimationLoop((now) => {
    if (playing) showGarden(Math.min(0.05, (now - last) / 1000));
    last = now;
  });
}

interface Cell {
  id: string;
  label?: string;
  clip?: string;
  /** Seconds into the clip. */
  time?: number;
}

export const api = {
  plots,
  /** Lets the garden go on by so many seconds, however slow the machine is. */
  step(seconds: number) {
    playing = false;
    for (let time = 0; time < seconds; time += 1 / 30) showGarden(1 / 30);
  },
  /** One model a cell, in rows of `columns`; `height` is what the camera looks at. */
  async sheet(cells: Cell[], columns: number, distance = 2.3, height = 0.36) {
    playing = false;
    for (const plot of plots) plot.visible = false;
    renderer.setSize(innerWidth, innerHeight);
    scene.background = new Color('#fdf0f2');
    const [w, h] = [innerWidth / columns, innerHeight / Math.ceil(cells.length / columns)];
    camera.fov = 24;
    camera.aspect = w / h;
    camera.updateProjectionMatrix();
    camera.position.set(0, height + distance * 0.3, distance);
    camera.lookAt(0, height, 0);
    renderer.setScissorTest(true);
    for (const [i, { id, label = '', clip = 'idle', time = 0.3 }] of cells.entries()) {
      const model = await Model.load(id);
      model.play(clip);
      model.update(time);
      scene.add(model.root);
      const [x, y] = [(i % columns) * w, Math.floor(i / columns) * h];
      renderer.setViewport(x, innerHeight - y - h, w, h);
      renderer.setScissor(x, innerHeight - y - h, w, h);
      shadow.update(renderer, scene, camera, new Vector3(0, height, 0), 0.7);
      renderer.render(scene, camera);
      scene.remove(model.root);
      const text = Object.assign(document.createElement('label'), { textContent: label });
      text.style.cssText = `left: ${x + w / 2}px; top: ${y + h - 20}px`;
      document.body.append(text);
    }
  },
};

await openGarden();
Object.assign(window, { api });
