/** Frames side by side: `/sheet.html?figure=q_pobbin&clips=happy,walk`, or strips as in `shots.ts`. */
import { Application, Container, Graphics, Text } from 'pixi.js';
import { loadFigure } from '../../src/engine/figures/loadFigure.ts';

/** Clips, a row each. `feet` is how low in its cell a figure stands; several figures take turns. */
export interface Strip {
  figure: string;
  clips?: string[];
  frames?: number;
  cell?: [width: number, height: number, feet: number];
  /** Only heads, behind round masks. */
  portrait?: boolean;
  /** These clips begin at rest; the others are shown in the middle of their loop. */
  once?: boolean;
}

const asked = new URLSearchParams(location.search);
const strips: Strip[] = asked.has('strips')
  ? JSON.parse(asked.get('strips')!)
  : [{ figure: asked.get('figure') ?? 'q_pobbin', clips: asked.get('clips')?.split(',') }];
const zoom = Number(asked.get('zoom') ?? 1);

const sheet = new Container({ scale: zoom });
let width = 0;
let height = 0;
for (const strip of strips) {
  const [first] = await Promise.all(strip.figure.split(' ').map(load));
  for (const clip of strip.clips ?? first.clips) await addRow(clip, strip);
}
const app = new Application();
await app.init({
  width: width * zoom,
  height: height * zoom,
  background: '#fff3ee',
  preference: 'webgl',
  antialias: true,
  preserveDrawingBuffer: true,
});
document.body.append(app.canvas);
app.stage.addChild(sheet);
app.render();
document.title = 'ready';

async function load(name: string) {
  const figure = await loadFigure(`/${name}.json`);
  if (!figure) throw new Error(`there is no ${name}`);
  return figure;
}

async function addRow(clip: string, strip: Strip) {
  const { figure, frames = 8, cell = [160, 290, 280], once, portrait } = strip;
  const [wide, tall, feet] = cell;
  const names = figure.split(' ');
  const row = sheet.addChild(new Container({ y: height }));
  row.mask = row.addChild(new Graphics().rect(0, 0, wide * frames, tall).fill(0));
  const ground = new Graphics().rect(0, feet, wide * frames, 1).fill('#f3cdd8');
  const style = { fontSize: 14, fill: '#a2688a', fontFamily: 'sans-serif' };
  const text = names.length > 1 ? '' : `${figure} ${clip}`;
  row.addChild(ground, new Text({ text, x: 6, y: 4, style }));
  for (let i = 0; i < frames; i++) {
    const one = row.addChild(await load(names[i % names.length]));
    one.position.set(wide * (i + 0.5), feet);
    if (portrait) {
      const disc = new Graphics().circle(one.x + 4, tall / 2, wide * 0.46).fill('#ffc9d9');
      row.addChildAt(disc.clone(), 0);
      one.mask = row.addChild(disc);
    }
    one.play(clip, { loop: !once, blend: 0 });
    // Hair needs a little history, so time runs up to the frame in small steps.
    const length = one.lengthOf(clip);
    const until = once ? (length * (i + 0.5)) / frames : length * (1 + i / frames);
    for (let time = 0; time < until; time += 1 / 60) one.update(Math.min(1 / 60, until - time));
  }
  width = Math.max(width, wide * frames);
  height += tall;
}
