/** Plays any effect. `window.api` is what the contact sheets are taken with. */
import { WebGLRenderer } from 'three';
import { GROUPS } from '../../../content/effects/index.ts';
import { Show } from './Show.ts';
import { drawInUse, drawSheet } from './sheets.ts';

/**
 * Shows one effect at a time in a render loop, with a menu button for every effect in the groups.
 * Choosing a name disposes the running effect and builds a new Show, and a finished effect is
 * started again the same way. The api calls stop the loop before they draw sheets, since both use
 * this one renderer. The drawing buffer is preserved so that the canvas can still be read after a
 * frame.
 */
const renderer = new WebGLRenderer({ antialias: true, preserveDrawingBuffer: true });
renderer.setPixelRatio(Math.min(2, devicePixelRatio));
renderer.setSize(innerWidth, innerHeight);
document.body.append(renderer.domElement);

const menu = document.createElement('nav');
document.body.append(menu);
let show: Show | undefined;

function play(name: string) {
  show?.effect.dispose();
  show = new Show(name, innerWidth / innerHeight);
  for (const button of menu.querySelectorAll('button')) {
    button.classList.toggle('on', button.textContent === name);
  }
}

for (const [group, effects] of Object.entries(GROUPS)) {
  menu.append(Object.assign(document.createElement('h2'), { textContent: group }));
  for (const name of Object.keys(effects)) {
    const button = Object.assign(document.createElement('button'), { textContent: name });
    button.onclick = () => play(name);
    menu.append(button);
  }
}
play('eff_ui_gongxihuode_star');

let last = performance.now();
renderer.setAnimationLoop((now) => {
  // Capped so that a long gap between frames, as in a hidden tab, does not make the effect leap
  // ahead.
  const seconds = Math.min(0.05, (now - last) / 1000);
  last = now;
  if (!show) return;
  show.update(seconds);
  renderer.render(show.scene, show.camera);
  if (show.effect.finished) play(show.effect.name);
});

function stop() {
  renderer.setAnimationLoop(null);
  show?.effect.dispose();
}

export const api = {
  GROUPS,
  sheet(names: string[], columns: number, moments?: number[][]) {
    stop();
    drawSheet(renderer, names, columns, moments);
  },
  async inUse() {
    stop();
    await drawInUse(renderer);
  },
};
Object.assign(window, { api });
