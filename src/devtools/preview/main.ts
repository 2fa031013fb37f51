/**
 * Shows any component by its address: `/?ui=garden/PanelSeedDialog`, also with `&shape=tall` or `wide`.
 * Keys: arrows for the next component, s for the next phone shape, b for the names of bound nodes.
 */
import { problems } from '../../uikit/problems.ts';
import { SAMPLES, SHAPES, show, takePicture } from './show.ts';

const LAYOUTS = import.meta.glob('/content/ui/**/*.xml');
const moments = Object.keys(SAMPLES).filter((file) => /\.\w+\.sample/.test(file));
const components = [...Object.keys(LAYOUTS), ...moments]
  .map((file) => file.replace(/^\/content\/ui\/|(\.sample)?\.\w+$/g, ''))
  .sort();
const wanted = Object.fromEntries(new URLSearchParams(location.search));

async function update() {
  await show(wanted);
  const list = document.querySelector('pre');
  if (list) list.textContent = problems.join('\n');
}

const next = (all: string[], now = all[0], step = 1) =>
  all[(all.indexOf(now) + step + all.length) % all.length];
const KEYS: Record<string, () => void> = {
  ArrowRight: () => (wanted.ui = next(components, wanted.ui)),
  ArrowLeft: () => (wanted.ui = next(components, wanted.ui, -1)),
  s: () => (wanted.shape = next(Object.keys(SHAPES), wanted.shape)),
  b: () => (wanted.bound = wanted.bound ? '' : 'yes'),
};

addEventListener('keydown', ({ key, target }) => {
  if (target instanceof HTMLInputElement || !KEYS[key]) return;
  KEYS[key]();
  history.replaceState(null, '', `?${new URLSearchParams(wanted)}`);
  void update();
});

await update();
Object.assign(window, { takePicture, components });
