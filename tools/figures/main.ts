/** The playground: every figure, every clip. Tap a child and it is cheered up. */
import { Application, Container } from 'pixi.js';
import type { Figure } from '../../src/engine/figures/Figure.ts';
import { loadFigure } from '../../src/engine/figures/loadFigure.ts';

const names: string[] = await (await fetch('/figures.json')).json();
const app = new Application();
await app.init({
  resizeTo: window,
  background: '#fff3ee',
  antialias: true,
  autoDensity: true,
  resolution: devicePixelRatio,
});
document.body.append(app.canvas);
const stage = app.stage.addChild(new Container());

let shown = '';
let clip = 'idle';
let figures: Figure[] = [];

async function show(name: string) {
  // Set before the loading starts, so that a call still waiting can tell that a later one has
  // replaced it.
  shown = name;
  const crowd = name === 'everybody' ? names.filter((one) => one.startsWith('q_')) : [name];
  const loaded = await Promise.all(crowd.map((one) => loadFigure(`/${one}.json`)));
  // Another figure may have been chosen while this one was under way.
  if (shown !== name) return;

  // The old figures stay on stage until the new ones are loaded, and are destroyed here because
  // removing alone frees nothing.
  stage.removeChildren().forEach((old) => old.destroy());
  figures = loaded.filter((figure) => !!figure);
  // The chosen clip is kept from figure to figure as long as the first one has it.
  if (!figures[0].clips.includes(clip)) clip = figures[0].clips[0];
  // Each figure stands in the middle of its share of the width: four on 800 pixels get 200 each
  // and stand at 100, 300, 500 and 700.
  const step = app.screen.width / figures.length;
  figures.forEach((figure, i) => {
    stage.addChild(figure).position.set(step * (i + 0.5), app.screen.height - 60);
    // A crowd shrinks once a share is narrower than 150 pixels: at 75 the scale is 0.5. A single
    // figure is shown at double size.
    figure.scale.set(figures.length > 1 ? Math.min(1, step / 150) : 2);
    figure.eventMode = 'static';
    figure.on('pointertap', () => cheerUp(figure));
    figure.play(clip, { loop: true });
  });
  drawMenus();
}

/**
 * `clip` is read when the cheering ends, so a clip chosen in the meantime is the one that follows.
 */
function cheerUp(figure: Figure) {
  if (figure.clips.includes('happy'))
    figure.play('happy', { onEnd: () => figure.play(clip, { loop: true }) });
}

function drawMenus() {
  menu('figures', ['everybody', ...names], shown, show);
  menu('clips', figures[0].clips, clip, play);
}

function play(name: string) {
  clip = name;
  for (const figure of figures) figure.play(name, { loop: true, restart: true });
  drawMenus();
}

function menu(id: string, words: string[], chosen: string, choose: (word: string) => void) {
  const buttons = words.map((word) => {
    const button = document.createElement('button');
    button.textContent = word;
    button.className = word === chosen ? 'on' : '';
    button.onclick = () => choose(word);
    return button;
  });
  document.getElementById(id)?.replaceChildren(...buttons);
}

// The callback reads `figures` anew on every tick, so it needs no change when show() replaces the
// array. The figures are given seconds, not milliseconds.
app.ticker.add(({ deltaMS }) => figures.forEach((figure) => figure.update(deltaMS / 1000)));
await show('everybody');
