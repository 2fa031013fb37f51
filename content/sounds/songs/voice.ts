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
type Vowel = keyof typeof VOWELS;

/** How a note begins: for so many seconds the mouth is almost shut, and lets so much through. */
const STARTS = {
  l: { seconds: 0.05, voice: 0.45, air: 0, from: [420, 1500, 3000] },
  m: { seconds: 0.065, voice: 0.35, air: 0, from: [300, 1100, 2500] },
  n: { seconds: 0.055, voice: 0.35, air: 0, from: [300, 1700, 2800] },
  b: { seconds: 0.035, voice: 0.04, air: 0, from: [350, 900, 2400] },
  d: { seconds: 0.03, voice: 0.04, air: 0.25, from: [350, 1900, 3200] },
  h: { seconds: 0.08, voice: 0, air: 0.5, from: [950, 1600, 3300] },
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
  const vowels = [...word.slice(start ? 1 : 0).replace('n', 'm')] as Vowel[];
  return { start, vowels };
}

const leadOf = ({ word }: Sung) => read(word).start?.seconds ?? 0;

interface Shape {
  f0: number;
  voice: number;
  air: number;
  mouth: (readonly [hz: number, level: number])[];
}

/** What mouth and throat do at a moment of a note. */
function shapeAt(line: Sung[], index: number, t: number): Shape {
  const note = line[index];
  const { at, seconds, hz, word, force, from = 0.97, to = 1, slide = 0.05 } = note;
  const before = line[index - 1];
  const after = line[index + 1];
  const { start, vowels } = read(word);
  const passed = t - at;
  if (passed < -leadOf(note)) return { ...NOTHING, mouth: silentMouth };

  // In one breath the voice goes from note to note; after a pause it comes from a little below.
  const isBound = before && before.at + before.seconds > at - 0.04;
  const origin = isBound && note.from === undefined ? before.hz * (before.to ?? 1) : hz * from;
  const coming = Math.exp(-Math.max(0, passed) / (isBound ? 0.022 : slide));
  const going = to === 1 ? 0 : Math.max(0, passed / seconds - 0.4) / 0.6;
  const grown = Math.min(1, Math.max(0, (passed - 0.16) / 0.25));
  const swing = (note.swing ?? 0.01) * grown * Math.sin(2 * Math.PI * 5.6 * passed);
  const f0 = (hz + (origin - hz) * coming) * (1 + (to - 1) * Math.min(1, going)) * (1 + swing);

  // Vowels follow each other, and the mouth needs a moment to open.
  const place = Math.min(vowels.length - 1, Math.max(0, passed / seconds) * vowels.length * 1.15);
  const first = VOWELS[vowels[Math.floor(place)]];
  const second = VOWELS[vowels[Math.min(vowels.length - 1, Math.floor(place) + 1)]];
  const part = smooth(Math.min(1, (place % 1) / 0.45));
  const opening = start ? Math.exp(-Math.max(0, passed) / 0.02) : 0;
  const mouth = first.map(([f, level], i): [number, number] => {
    const open = f + (second[i][0] - f) * part;
    const loud = level + (second[i][1] - level) * part;
    return [open + ((start?.from?.[i] ?? open) - open) * opening, loud];
  });

  const isGoingOn = after && after.at - 0.04 < at + seconds;
  const left = at + seconds - t;
  const end = isGoingOn ? 1 : smooth(Math.min(1, Math.max(0, left / 0.07)));
  const rise = passed < 0 ? 0 : smooth(Math.min(1, passed / 0.035));
  const shut = start?.voice ?? (isBound ? 0.6 : 0);
  // A long note blooms.
  const bloom = 0.86 + 0.14 * Math.sin(Math.PI * Math.min(1, Math.max(0, passed) / seconds));
  const loud = 0.35 + 0.65 * force;
  const puff = passed < 0 ? (start?.air ?? 0) : (start?.air ?? 0) * Math.exp(-passed / 0.03);
  return {
    f0,
    voice: loud * bloom * end * (shut + (1 - shut) * rise),
    air: loud * end * (puff + (note.air ?? 0.1) * rise * 0.25),
    mouth,
  };
}

const silentMouth = VOWELS.a.map(([hz]): [number, number] => [hz, 0]);
const smooth = (part: number) => part * part * (3 - 2 * part);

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

/** A hollow of the mouth, which answers to one pitch. */
class Resonance {
  private low = 0;
  private band = 0;
  private g = 0;
  private level = 0;

  constructor(private readonly q: number) {}

  aim(hz: number, level: number) {
    this.g = Math.tan((Math.PI * hz) / RATE);
    this.level = level;
  }

  next(x: number) {
    const { g, q } = this;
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
