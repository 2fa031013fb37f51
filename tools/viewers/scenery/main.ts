// A walk through the places: choose one below, drag to look around, choose it again for the night.

import { Color, OrthographicCamera, PerspectiveCamera, Scene, Vector3, WebGLRenderer } from 'three';
import { air, paint } from '../../../src/render/placePaint.ts';
import { Stage, loadPlace } from './stage.ts';
import { VIEWS } from '../../../src/render/views.ts';

const renderer = new WebGLRenderer({ antialias: true, preserveDrawingBuffer: true });
renderer.setPixelRatio(Math.min(2, window.devicePixelRatio));
document.body.prepend(renderer.domElement);
const scene = new Scene();
const camera = new PerspectiveCamera(45, 1, 0.05, 120);
const stage = new Stage();
scene.add(stage.root);

/**
 * If the import or the entrance fails, the warning leaves cast undefined, so each later use goes
 * through `cast?.` and the places still show without it.
 */
const cast = await import('./cast.ts')
  .then(({ Cast }) => Cast.enter(scene))
  .catch((reason) => console.warn('Nobody is here, see the doll kit:', reason));

// --- where we are, and how the player looks at it --------------------------------

let shown = 'map01';
const look = { turn: 0, rise: 0, zoom: 1 };

/**
 * The stage empties its root when it shows a place, so beds are planted only afterwards. If
 * loading fails, the name and the angles stay as they were.
 */
async function go(id: string, night = false) {
  const view = VIEWS[id];
  await stage.show(id, view);
  cast?.stand(view);
  if (view.beds) await cast?.plant(stage.root, view.beds);
  shown = id;
  Object.assign(look, { turn: 0, rise: 0, zoom: 1 });
  air.night.value = night ? 1 : 0;
}

/**
 * The camera backs away from the target along its own line of sight, so it keeps facing it. With
 * pitch -30, distance 10 and no dragging it stands 5 above and about 8.66 in front. The order YXZ
 * keeps the horizon level while turning.
 */
function aim() {
  const { at, distance, fov, pitch } = VIEWS[shown];
  const [x, y] = [pitch + look.rise, look.turn].map((degrees) => (degrees * Math.PI) / 180);
  camera.rotation.set(x, y, 0, 'YXZ');
  camera.position.set(0, 0, distance * look.zoom).applyEuler(camera.rotation);
  camera.position.add(new Vector3(...at));
  camera.fov = fov;
  camera.updateProjectionMatrix();
}

function step(dt: number) {
  stage.update(dt);
  cast?.update(dt);
}

function frame() {
  aim();
  cast?.shade(renderer, scene, camera);
  renderer.render(scene, camera);
}

function resize() {
  renderer.setSize(innerWidth, innerHeight);
  // This takes effect in `aim`, which rebuilds the projection before each picture.
  camera.aspect = innerWidth / innerHeight;
}
addEventListener('resize', resize);
resize();

addEventListener('pointermove', (e) => {
  if (!e.buttons) return;
  look.turn -= e.movementX * 0.2;
  // Degrees added to the pitch of the view, not an absolute angle.
  look.rise = Math.max(-40, Math.min(25, look.rise - e.movementY * 0.12));
});
addEventListener('wheel', (e) => {
  // Steps multiply, so equal scrolling back and forth cancels out: 100 gives about 1.105, -100
  // about 0.905.
  look.zoom = Math.max(0.4, Math.min(2.5, look.zoom * Math.exp(e.deltaY * 0.001)));
});

// --- running -----------------------------------------------------------------

await cast?.dress('rose');
await go(shown);

const nav = document.createElement('nav');
document.body.append(nav);
for (const id in VIEWS) {
  const button = document.createElement('button');
  button.textContent = id;
  // Another place opens by day; the shown one switches between day and night.
  button.onclick = () => void go(id, shown === id && !air.night.value);
  nav.append(button);
}

let last = performance.now();
renderer.setAnimationLoop((now) => {
  // Milliseconds become seconds, at most 0.1, so a long pause causes no jump.
  step(Math.min(0.1, (now - last) / 1000));
  last = now;
  frame();
});

/** For pictures: stops the clock and shows any place at any moment. */
const studio = {
  VIEWS,
  stage,
  look,
  frame,
  stop() {
    renderer.setAnimationLoop(null);
    nav.remove();
  },
  async show(id: string, night: boolean, suit: string) {
    studio.stop();
    await cast?.dress(suit);
    await go(id, night);
    // About 1.7 seconds in fixed steps, so that what sways has taken its pose before the picture.
    for (let i = 0; i < 100; i++) step(1 / 60);
    frame();
  },
  /** The vocabulary, seen from straight ahead. */
  async shelf(cols: number, rows: number) {
    studio.stop();
    const things = await loadPlace('samples');
    paint(things);
    const room = new Scene().add(things);
    room.background = new Color('#fff3f5');
    renderer.render(room, new OrthographicCamera(0, cols, 0, -rows, -20, 20));
  },
};
export type Studio = typeof studio;
(window as unknown as { api: Studio }).api = studio;
