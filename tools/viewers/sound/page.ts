/** A page to hear everything, with the score beside it. */
import { effects } from '../../../content/sounds/effects/index.ts';
import { music } from '../../../content/sounds/music/index.ts';
import { roll } from './roll.ts';

interface Row {
  file: string;
  seconds: number;
  loudness: number;
  loop?: [start: number, end: number];
}

const scores = import.meta.glob<string>('../music/*.ts', {
  query: '?raw',
  import: 'default',
  eager: true,
});
const recipes = import.meta.glob<string>('../effects/*.ts', {
  query: '?raw',
  import: 'default',
  eager: true,
});
const table: Record<string, Row> = await (await fetch('/sounds.json')).json();
const audio = new AudioContext();
let request = 0;
let playing: AudioBufferSourceNode | undefined;

const $ = (id: string) => document.getElementById(id)!;

heading('Music');
for (const [id, [name, piece]] of Object.entries(music)) {
  button(`${id} ${name}`, () => {
    show(piece.title, scores[`../music/${name}.ts`], roll(piece, 1200, 420));
    void play(table[id]);
  });
}
heading('Effects');
for (const [name, { ids }] of Object.entries(effects)) {
  button(ids.length ? `${name} ${ids.join(' ')}` : name, () => {
    show(name, recipeOf(name), '');
    void play(table[ids[0] ?? name]);
  });
}

/** The lines that make one effect, cut out of their file. */
function recipeOf(name: string): string {
  const entry = new RegExp(`^  ${name}: effect[^]*?(?=^(  \\w|}))`, 'm');
  return Object.values(recipes)
    .map((text) => entry.exec(text)?.[0] ?? '')
    .join('');
}

async function play({ file, loop }: Row) {
  playing?.stop();
  playing = undefined;
  const mine = ++request;
  const buffer = await audio.decodeAudioData(await (await fetch(`/${file}`)).arrayBuffer());
  // Somebody may have chosen another sound while this one was under way.
  if (mine !== request) return;

  const [loopStart, loopEnd] = loop ?? [0, 0];
  const source = new AudioBufferSourceNode(audio, { buffer, loop: !!loop, loopStart, loopEnd });
  source.connect(audio.destination);
  source.start(0, loop ? 0 : firstSound(buffer));
  playing = source;
  if (loop) follow(source, audio.currentTime, loop);
}

/** Skips the silence that the decoder put before an effect, so that a tap answers at once. */
function firstSound(buffer: AudioBuffer): number {
  const first = buffer.getChannelData(0).findIndex((x) => Math.abs(x) > 0.001);
  return Math.max(0, first) / buffer.sampleRate;
}

/** Moves the line over the score for as long as this source is the one that plays. */
function follow(source: AudioBufferSourceNode, start: number, [from, to]: [number, number]) {
  if (source !== playing) return;
  const line = $('now');
  const heard = audio.currentTime - start;
  line.style.left = `${(((heard - from) / (to - from)) % 1) * 100}%`;
  requestAnimationFrame(() => follow(source, start, [from, to]));
}

function show(title: string, score: string, picture: string) {
  $('title').textContent = title;
  $('score').textContent = score;
  $('roll').innerHTML = picture && `${picture}<div id="now"></div>`;
}

function heading(text: string) {
  $('list').append(Object.assign(document.createElement('h2'), { textContent: text }));
}

function button(text: string, onclick: () => void) {
  const made = Object.assign(document.createElement('button'), { textContent: text });
  made.onclick = () => {
    document.querySelector('.on')?.classList.remove('on');
    made.classList.add('on');
    onclick();
  };
  $('list').append(made);
}
