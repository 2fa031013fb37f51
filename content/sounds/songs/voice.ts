import type { Luck } from '../synth/Luck.ts';
import type { Steps } from '../synth/steps.ts';
import { RATE, silence, type Wave } from '../synth/wave.ts';

/** Resonances of a child's mouth for each vowel: frequency and level. */
// prettier-ignore
const VOWELS = {
  a: [[950, 1], [1600, 0.7], [3300, 0.45]],
  e: [[600, 1], [2400, 0.5], [3500, 0.4]],
  i: [[420, 1], [2900, 0.4], [3800, 0.22]],
  o: [[580, 1], [1080, 0.65], [3100, 0.2]],
  u: [[430, 1], [920, 0.4], [3000, 0.12]],
  /** Lips closed: only the nose sings. */
  m: [[330, 0.6], [1100, 0.07], [2600, 0.03]],
} as const;

/** How a note begins: for so many seconds the mouth is almost shut, and lets so much through. */
const STARTS = {
  l: { seconds: 0.05, voice: 0.45, air: 0, from: [420, 1500, 3000] },
  m: { seconds: 0.065, voice: 0.35, air: 0, from: [300, 1100, 2500] },
  n: { seconds: 0.055, voice: 0.35, air: 0, from: [300, 1700, 2800] },
  b: { seconds: 0.035, voice: 0.04, air: 0, from: [350, 900, 2400] },
  d: { seconds: 0.03, voice: 0.04, air: 0.12, from: [350, 1900, 3200] },
  h: { seconds: 0.045, voice: 0, air: 0.2, from: [950, 1600, 3300] },
} as const;

/** A note of a song. All times are in seconds. */
export interface Sung {
  at: number;
  seconds: number;
  hz: number;
  /** A syllable such as `la`, `don` or `mm`: how it begins, its vowels, and an m or n at its end. */
  word: string;
  /** From 0 to 1. */
  force: number;
  /** Where the voice comes from and where it goes, as shares of the note, and how long it takes. */
  from?: number;
  to?: number;
  slide?: number;
  /** How far it swings, as a share of the pitch. */
  swing?: number;
  /** Air in the voice, from 0 to 1. */
  air?: number;
}

/** Samples between two looks at what mouth and throat do. */
const STEP = 64;
const NOTHING = { f0: 0, voice: 0, air: 0 };

/** A child sings a line. One breath carries notes that touch each other. `size` is that of the mouth: 1 is a girl's. */
export function* singing(line: Sung[], seconds: number, size: number, luck: Luck): Steps<Wave> {
  const wave = silence(seconds);
  const throat = new Throat(luck);
  const mouth = [new Resonance(6), new Resonance(9), new Resonance(12)];
  const ear = new Ear();
  let next = 0;
  for (let start = 0; start < wave.length; start += STEP) {
    if (start % (STEP * 128) === 0) yield;
    const t = start / RATE;
    while (next < line.length - 1 && t >= line[next + 1].at - leadOf(line[next + 1])) next++;
    const now = shapeAt(line, next, t);
    throat.aim(now);
    if (throat.isSilent) continue;
    mouth.forEach((resonance, i) => resonance.aim(now.mouth[i][0] / size, now.mouth[i][1]));
    const end = Math.min(start + STEP, wave.length);
    for (let i = start; i < end; i++) {
      const x = throat.next();
      // Neighbours swing against each other, or the valley between them would be a hole.
      wave[i] = ear.even(mouth[0].next(x) - mouth[1].next(x) + mouth[2].next(x));
    }
  }
  return wave;
}

/** `don` begins with a d, and ends in the nose. */
function read(word: string) {
  const start = STARTS[word[0] as keyof typeof STARTS] as (typeof STARTS)['l'] | undefined;
  const vowels = [...word.slice(start ? 1 : 0).replace('n', 'm')] as (keyof typeof VOWELS)[];
  return { start, vowels };
}

const leadOf = ({ word }: Sung) => read(word).start?.seconds ?? 0;

interface Shape {
  f0: number;
  voice: number;
  air: number;
  mouth: readonly (readonly [hz: number, level: number])[];
}

/** What mouth and throat do at a moment of a note. */
function shapeAt(line: Sung[], index: number, t: number): Shape {
  const [before, note, after] = [line[index - 1], line[index], line[index + 1]];
  const passed = t - note.at;
  if (passed < -leadOf(note)) return SILENT;
  const isBound = before && isJoined(before, note);
  return {
    f0: pitchOf(note, passed, isBound ? before : undefined),
    mouth: mouthOf(note, passed),
    ...breathOf(note, passed, isBound, after && isJoined(note, after)),
  };
}

const SILENT: Shape = { ...NOTHING, mouth: VOWELS.a };
/** Notes that are so near each other, in seconds, are sung in one breath. */
const JOINT = 0.04;
const isJoined = (one: Sung, next: Sung) => one.at + one.seconds > next.at - JOINT;
const within = (part: number) => Math.min(1, Math.max(0, part));
const smooth = (part: number) => within(part) ** 2 * (3 - 2 * within(part));

/** In one breath the voice goes from note to note; after a pause it comes from a little below. */
function pitchOf({ hz, seconds, ...note }: Sung, passed: number, before?: Sung) {
  const { from, to = 1, slide = 0.05, swing = 0.01 } = note;
  const isLed = before && from === undefined;
  const origin = isLed ? before.hz * (before.to ?? 1) : hz * (from ?? 0.97);
  const coming = Math.exp(-Math.max(0, passed) / (isLed ? 0.022 : slide));
  const going = 1 + (to - 1) * within((passed / seconds - 0.4) / 0.6);
  const swung = swing * within((passed - 0.16) / 0.25) * Math.sin(2 * Math.PI * 5.6 * passed);
  return (hz + (origin - hz) * coming) * going * (1 + swung);
}

/** Vowels follow each other, and the mouth needs a moment to open. */
function mouthOf({ word, seconds }: Sung, passed: number) {
  const { start, vowels } = read(word);
  const place = Math.min(vowels.length - 1, within(passed / seconds) * vowels.length * 1.15);
  const now = VOWELS[vowels[Math.floor(place)]];
  const next = VOWELS[vowels[Math.min(vowels.length - 1, Math.floor(place) + 1)]];
  const part = smooth((place % 1) / 0.45);
  const opening = start ? Math.exp(-Math.max(0, passed) / 0.02) : 0;
  return now.map(([from, level], i): [number, number] => {
    const hz = from + (next[i][0] - from) * part;
    const shut = start?.from[i] ?? hz;
    return [hz + (shut - hz) * opening, level + (next[i][1] - level) * part];
  });
}

/** How much comes out: a long note blooms, and the last one of a breath fades. */
function breathOf(note: Sung, passed: number, isBound: boolean, isGoingOn: boolean) {
  const { word, seconds, force, air = 0.1 } = note;
  const { start } = read(word);
  const end = isGoingOn ? 1 : smooth((seconds - passed) / 0.07);
  const rise = smooth(passed / 0.035);
  const shut = start?.voice ?? (isBound ? 0.6 : 0);
  const bloom = 0.86 + 0.14 * Math.sin(Math.PI * within(passed / seconds));
  const loud = (0.35 + 0.65 * force) * end;
  const puff = (start?.air ?? 0) * Math.exp(-Math.max(0, passed) / 0.03);
  return {
    voice: loud * bloom * (shut + (1 - shut) * rise),
    air: loud * (puff + air * rise * 0.25),
  };
}

/** Sends soft pulses with a living pitch, and air. */
class Throat {
  private phase = 0;
  private shiver = 0;
  private before = 0;
  private step = 0;
  private voice = 0;
  private air = 0;
  private wanted = { ...NOTHING };

  constructor(private readonly luck: Luck) {}

  get isSilent() {
    const { voice, air, wanted } = this;
    return voice < 1e-3 && air < 1e-3 && wanted.voice === 0 && wanted.air === 0;
  }

  aim({ f0, voice, air }: Shape) {
    this.wanted = { f0, voice, air };
    this.shiver = 0.9 * this.shiver + this.luck.slip(0.0012);
    if (f0) this.step = (f0 * (1 + this.shiver)) / RATE;
  }

  next() {
    this.voice += (this.wanted.voice - this.voice) * 0.01;
    this.air += (this.wanted.air - this.air) * 0.01;
    const phase = (this.phase = (this.phase + this.step) % 1);
    // The throat opens slowly and closes quickly.
    const pulse =
      phase < 0.45
        ? Math.sin((phase / 0.9) * Math.PI) ** 2
        : phase < 0.56
          ? Math.cos(((phase - 0.45) / 0.22) * Math.PI) ** 2
          : 0;
    // Lips let the high part of it out more easily.
    const sent = pulse - 0.93 * this.before;
    this.before = pulse;
    return sent * this.voice + this.luck.slip(0.25) * this.air * (0.4 + 0.6 * pulse);
  }
}

/** A hollow of the mouth, which answers to one pitch. It moves a little with each sample, or one would hear clicks. */
class Resonance {
  private low = 0;
  private band = 0;
  private g = 0.1;
  private level = 0;
  private goal = { g: 0.1, level: 0 };

  constructor(private readonly q: number) {}

  aim(hz: number, level: number) {
    this.goal = { g: Math.tan((Math.PI * hz) / RATE), level };
  }

  next(x: number) {
    const { q, goal } = this;
    const g = (this.g += (goal.g - this.g) * 0.006);
    this.level += (goal.level - this.level) * 0.006;
    const high = (x - (1 / q + g) * this.band - this.low) / (1 + g / q + g * g);
    const middle = this.band + g * high;
    this.low += 2 * g * middle;
    this.band = middle + g * high;
    return (middle / q) * this.level;
  }
}

/** Some tones fall into a hollow of the mouth and would shout, others hardly come out: who hears herself evens that out. */
class Ear {
  private power = 0;

  even(x: number) {
    this.power += (x * x - this.power) * (x * x > this.power ? 0.003 : 0.0006);
    return x * FULL * Math.min(MOST, (this.power / USUAL + 1e-9) ** -0.3);
  }
}
const USUAL = 1e-3;
const FULL = 6;
/** Or breath would be as loud as a tone. */
const MOST = 2.4;
