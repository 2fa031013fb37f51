/** Shows props in a row: `/?wand` for those with "wand" in their name. The sheets are taken with `window.api`. */
import { Box3, Color, PerspectiveCamera, Scene, Vector3, WebGLRenderer } from 'three';
import { ToonShadow } from '../../../src/render/toonShadow.ts';
import { Model } from '../plants/models.ts';
import type { Film } from './film.ts';

export interface Cell {
  id: string;
  clip?: string;
  /** Seconds into the clip. */
  time?: number;
  /** Degrees by which it is turned. */
  turn?: number;
}

/**
 * The drawing buffer is kept because the cells are drawn one after another, with loading in
 * between.
 */
const renderer = new WebGLRenderer({ antialias: true, preserveDrawingBuffer: true });
renderer.setPixelRatio(devicePixelRatio);
// Each `render` clears first; the scissor confines that to its own cell, so the earlier ones
// survive.
renderer.setScissorTest(true);
document.body.append(renderer.domElement);

const scene = new Scene();
scene.background = new Color('#fdf0f2');
const camera = new PerspectiveCamera(22, 1, 0.05, 60);
const shadow = new ToonShadow();

/** One thing a cell, each as large as fits. */
async function sheet(cells: Cell[], columns: number) {
  renderer.setSize(innerWidth, innerHeight);
  // The last row may be partly empty: 14 cells in 6 columns make 3 rows.
  const [w, h] = [innerWidth / columns, innerHeight / Math.ceil(cells.length / columns)];
  camera.aspect = w / h;
  camera.updateProjectionMatrix();
  for (const [i, cell] of cells.entries()) {
    const model = await Model.load(cell.id);
    if (cell.clip) model.play(cell.clip);
    model.update(cell.time ?? 0);
    model.root.rotation.y = ((cell.turn ?? -18) * Math.PI) / 180;
    scene.add(model.root);
    const [x, y] = [(i % columns) * w, Math.floor(i / columns) * h];
    // The renderer counts from the bottom, y from the top: in a window 900 high with rows of 300,
    // the top row begins at 600.
    renderer.setViewport(x, innerHeight - y - h, w, h);
    renderer.setScissor(x, innerHeight - y - h, w, h);
    // Must come before the shadow, for it places the camera and leaves the target in `userData`.
    // The precise box measures the vertices themselves, not the looser bounds of each mesh.
    const radius = lookAt(new Box3().setFromObject(model.root, true));
    shadow.update(renderer, scene, camera, camera.userData.target as Vector3, radius);
    renderer.render(scene, camera);
    scene.remove(model.root);
    label(cell.clip ? `${cell.clip} ${cell.time ?? 0} s` : cell.id, x + w / 2, y + h - 22);
  }
}

/** From a little above, so that the box fills the cell. Gives the radius of what is seen. */
function lookAt(box: Box3): number {
  const middle = box.getCenter(new Vector3());
  const size = box.getSize(new Vector3());
  // Width is taken as the diagonal of the footprint, so the thing fits however it is turned; a
  // cell narrower than high needs more room. With x 0.6, y 0.5, z 0.8 and aspect 0.5, this is
  // max(0.25, 0.5 / 0.5) = 1.
  const half = Math.max(size.y / 2, Math.hypot(size.x, size.z) / 2 / Math.min(1, camera.aspect));
  // Half the lens angle gives the distance, with a fifth to spare; half the depth is added because
  // the front is nearer. The example above gives about 6.17 + 0.4 = 6.57.
  const distance = (half * 1.2) / Math.tan((camera.fov * Math.PI) / 360) + size.z / 2;
  camera.position.set(0, 0.16, 1).setLength(distance).add(middle);
  camera.lookAt(middle);
  camera.userData.target = middle;
  return half * 1.3;
}

function label(text: string, x: number, y: number) {
  const div = Object.assign(document.createElement('div'), { textContent: text });
  div.style.cssText = `left: ${x}px; top: ${y}px; transform: translateX(-50%)`;
  document.querySelector('#labels')?.append(div);
}

/** Films as rows of moments: `[film, seconds]`. */
async function strips(films: [Film, number[]][]) {
  // Loaded only on demand, since films need the doll and scenery kits and the prop sheet does not.
  const { Take } = await import('./film.ts');
  const { CutScene } = await import('./cutScene.ts');
  renderer.setSize(innerWidth, innerHeight);
  const h = innerHeight / films.length;
  for (const [row, [film, times]] of films.entries()) {
    const w = innerWidth / times.length;
    const take = film.script
      ? await CutScene.load(film.script, scene, film)
      : await Take.prepare(film, scene);
    // Seconds must rise within a film, because a take cannot play backwards.
    for (const [i, time] of times.entries()) {
      take.goTo(time, camera);
      camera.aspect = w / h;
      // Needed after `goTo`, which changes the lens; neither that nor the aspect counts until the
      // projection is computed anew.
      camera.updateProjectionMatrix();
      renderer.setViewport(i * w, innerHeight - (row + 1) * h, w, h);
      renderer.setScissor(i * w, innerHeight - (row + 1) * h, w, h);
      shadow.update(renderer, scene, camera, new Vector3(0, film.fairy ? 0.26 : 0.78, 0), 1.1);
      renderer.render(scene, camera);
    }
    // Otherwise this film would still stand in the scene when the next row is drawn.
    take.end();
    label(film.script ?? film.rig ?? film.clip ?? '', innerWidth / 2, row * h + 4);
  }
}

export const api = { sheet, strips };
Object.assign(window, { api });

const ids = await (await fetch('things.json')).json();
/**
 * Without a query the search text is empty, which every name contains, so all props are shown.
 */
const wanted = ids.filter((id: string) => id.includes(location.search.slice(1)));
// A browser under automation skips this sheet and is left to call `window.api` itself.
if (!navigator.webdriver)
  await sheet(
    wanted.map((id: string) => ({ id })),
    6,
  );
