/** Turns the recipes of a figure into what the player reads. `content/figures/README.md` explains their words. */
import {
  CHANNELS,
  type Bone,
  type FigureFile,
  type Layer,
  type Slot,
} from '../../../src/engine/figures/format.ts';
import type { FigureSource } from '../../../content/figures/source.ts';

type Complain = (fault: string) => void;

/** `complain` hears of every name that means nothing. */
export function compile(source: FigureSource, complain: Complain) {
  const { bones, lags } = readBones(source.bones ?? '');
  const slots = readSlots(source.slots ?? '', bones, complain);
  const words = { bones, lags, slots, poses: source.poses ?? {}, complain };
  const clips: FigureFile['clips'] = {};
  for (const [name, recipe] of Object.entries(source.clips ?? {})) {
    // A line that ends with a bar goes on in the next one.
    const lines = recipe.replace(/\|\s*\n/g, '|').split('\n');
    clips[name] = lines.filter((line) => line.trim()).map((line) => readLayer(line, words));
  }
  return { bones, slots, clips };
}

/* ---------- bones and slots ---------- */

const table = (text: string) =>
  text
    .split('\n')
    .map((row) => row.trim().split(/\s+/))
    .filter(([name]) => name);

/** The number after a word, as in `lag .05`. */
function note(words: string[], name: string) {
  const at = words.indexOf(name);
  return at < 0 ? undefined : Number(words[at + 1]);
}

function readBones(text: string) {
  const bones: Bone[] = [];
  const lags: (number | undefined)[] = [];
  for (const [name, parent, x, y, ...notes] of table(text)) {
    bones.push({
      name,
      parent: parent === '-' ? undefined : bones.findIndex((bone) => bone.name === parent),
      x: Number(x),
      y: Number(y),
      turn: note(notes, 'turn'),
      spring: note(notes, 'spring'),
      limit: note(notes, 'limit'),
      upright: notes.includes('upright') || undefined,
      lively: notes.includes('lively') || undefined,
    });
    lags.push(note(notes, 'lag'));
  }
  return { bones, lags };
}

function readSlots(text: string, bones: Bone[], complain: Complain) {
  return table(text).map(([name, ...words]): Slot => {
    const notes = words.findIndex((word) => word === '=' || word === 'knee');
    const carriers = (notes < 0 ? words : words.slice(0, notes)).map((word) =>
      bones.findIndex((bone) => bone.name === word),
    );
    if (carriers.includes(-1)) complain(`slot "${name}" needs a bone that does not exist`);
    const knee = note(words, 'knee');
    const joints = reach(carriers, bones);
    const length = joints[joints.length - 1];
    return {
      name,
      picture: words.includes('=') ? words[words.indexOf('=') + 1] : name,
      bones: carriers,
      reach: knee ? [0, length / 2, length] : joints,
      knee,
    };
  });
}

/** How far along its straight picture each bone lies: the way from joint to joint at rest. */
function reach(carriers: number[], bones: Bone[]) {
  const place = (i: number | undefined): [number, number] => {
    if (i === undefined || !bones[i]) return [0, 0];
    const [x, y] = place(bones[i].parent);
    return [x + bones[i].x, y + bones[i].y];
  };
  let sum = 0;
  return carriers.map((bone, i) => {
    const [fromX, fromY] = place(carriers[Math.max(0, i - 1)]);
    const [x, y] = place(bone);
    return (sum += Math.hypot(x - fromX, y - fromY));
  });
}

/* ---------- clips ---------- */

interface Words {
  bones: Bone[];
  /** Seconds by which each bone follows the others. */
  lags: (number | undefined)[];
  slots: Slot[];
  poses: Record<string, string>;
  complain: Complain;
}
interface Key {
  time: number;
  moves: Map<number, number>;
  pictures: Map<number, string>;
  events: string[];
}

function readLayer(line: string, words: Words): Layer {
  const keys = line.split('|').map((text) => readKey(text, words));
  // A bare time at the end closes the loop.
  const last = keys[keys.length - 1];
  if (!last.moves.size && !last.pictures.size) last.moves = keys[0].moves;

  const round = (n = 0) => Math.round(n * 1000) / 1000;
  const layer: Layer = { times: [], curves: [], pictures: [], events: [] };
  for (const { time, pictures, events } of keys) {
    layer.times.push(round(time));
    for (const [slot, picture] of pictures) layer.pictures.push([time, slot, picture]);
    for (const event of events) layer.events.push([time, event]);
  }
  for (const channel of new Set(keys.flatMap(({ moves }) => [...moves.keys()]))) {
    const lag = words.lags[Math.floor(channel / CHANNELS.length)];
    layer.curves.push({ channel, lag, values: keys.map(({ moves }) => round(moves.get(channel))) });
  }
  return layer;
}

/** `.2 crouch, head r8, eyes joy !jump` */
function readKey(text: string, words: Words): Key {
  const time = parseFloat(text);
  if (Number.isNaN(time)) words.complain(`"${text}" does not begin with its time`);
  const events = [...text.matchAll(/!(\w+)/g)].map(([, event]) => event);
  const key: Key = { time, moves: new Map(), pictures: new Map(), events };
  addPose(key, text.replace(/^\s*[\d.]+|!\w+/g, ''), words);
  return key;
}

function addPose(key: Key, pose: string, words: Words) {
  for (const item of pose.split(',')) {
    const [name, ...changes] = item.trim().split(/\s+/);
    if (!name) continue;
    if (changes.length) for (const change of changes) addChange(key, name, change, words);
    else if (words.poses[name] !== undefined) addPose(key, words.poses[name], words);
    else words.complain(`there is no pose "${name}"`);
  }
}

/** `r-20` turns the bone `name`; anything else is a picture for the slot of that name. */
function addChange(key: Key, name: string, change: string, { bones, slots, complain }: Words) {
  const [, channel, amount] = /^(x|y|r|s|sx|sy)(-?[\d.]+)$/.exec(change) ?? [];
  if (!channel) {
    const slot = slots.findIndex((slot) => slot.name === name);
    if (slot < 0) complain(`there is no slot "${name}"`);
    key.pictures.set(slot, change);
    return;
  }
  const has = (name: string) => bones.some((bone) => bone.name === name);
  // `arms` are armL and armR.
  const pair = name.replace(/s$/, '');
  for (const one of has(name) ? [name] : [`${pair}L`, `${pair}R`]) {
    if (!has(one)) complain(`there is no bone "${name}"`);
    const first = bones.findIndex((bone) => bone.name === one) * CHANNELS.length;
    for (const part of channel === 's' ? ['sx', 'sy'] : [channel]) {
      const value = Number(amount) * outwards(one, part) - (part.startsWith('s') ? 1 : 0);
      const at = first + CHANNELS.indexOf(part);
      key.moves.set(at, (key.moves.get(at) ?? 0) + value);
    }
  }
}

/** On the left and on the right, shifts and turns count away from the body. */
function outwards(bone: string, channel: string) {
  if (channel === 'x' && bone.endsWith('L')) return -1;
  if (channel === 'r' && bone.endsWith('R')) return -1;
  return 1;
}
