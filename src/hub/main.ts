import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { Loader } from '../engine/Loader.ts';
import { Loop } from '../engine/Loop.ts';
import { loadModelFile } from '../engine/ModelFile.ts';
import { Sound } from '../engine/Sound.ts';
import { Stage } from '../engine/Stage.ts';
import { modelPath } from '../render/models.ts';
import { Director } from '../ui/Director.ts';
import { TAP } from '../ui/PanelBase3D.ts';
import { TouchFeel } from '../ui/TouchFeel.ts';
import { callCast } from './cast.ts';
import { PanelMain } from './PanelMain.ts';

/** Written into the page by the build. */
declare const versions: Record<string, string>;

const FONTS = ['LookPlay', 'LookRead', 'LookNumber'];

Loader.versions = versions;
// What takes longest is asked for first.
const arriving: Promise<unknown>[] = [
  loadModelFile(modelPath('map01')),
  callCast(),
  ...FONTS.map((font) => document.fonts.load(`20px ${font}`, '花A')),
];
// `/?resolution=0.5` draws a quarter of the pixels, for slow machines.
await Stage.start(Number(new URLSearchParams(location.search).get('resolution')) || undefined);
TouchFeel.start();
arriving.push(UiPackage.load('main'));
Loop.start();
await Promise.all(arriving);
await Director.open(PanelMain);
const first = document.querySelector<HTMLElement>('#first');
first?.addEventListener('transitionend', () => first.remove());
first?.style.setProperty('opacity', '0');
void Sound.start('res/sounds/sounds.json').then(() => Sound.load(TAP));
// For pictures and measurements, and for whoever looks into a running game.
Object.assign(window, { game: { Loop, Stage, Director } });
