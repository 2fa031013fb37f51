import { instruments, type InstrumentName } from '../synth/instruments.ts';
import type { Luck } from '../synth/Luck.ts';
import type { Written } from '../synth/score.ts';
import type { Steps } from '../synth/steps.ts';
import { UPBEAT } from './scores.ts';
import { add, decibels, fadeOut, samples, type Wave } from '../synth/wave.ts';

/** How loud each player is, in decibels. Nobody covers the child who sings. */
const LEVELS: Partial<Record<InstrumentName, number>> = {
  ukulele: -22,
  harp: -21,
  bass: -20,
  clap: -11,
  woodBlock: -18,
  glockenspiel: -26,
  musicBox: -29,
  shaker: -24,
  choir: -29,
};
/** Seconds that a plucked note may ring on. */
const RING = 1.2;

/**
 * Friends who accompany a song. Each note is made once and then played again: a phone shall have it ready
 * before the singer has reached the stage.
 */
export function* accompany(wave: Wave, notes: Written[], beat: number, luck: Luck): Steps<void> {
  const made = new Map<string, Wave>();
  const last = new Map<string, number>();
  for (const { instrument, at, length, pitch, force } of notes) {
    const seconds = Math.min(length * beat, RING);
    const key = `${instrument} ${pitch} ${seconds.toFixed(2)}`;
    let sound = made.get(key);
    if (!sound) {
      const { voice } = instruments[instrument];
      const whole = voice({ pitch, seconds, force }, luck);
      sound = fadeOut(whole.slice(0, samples(seconds + RING)), 0.2);
      made.set(key, sound);
      yield;
    }
    // The strings of a chord are met one after the other.
    const group = `${instrument} ${at}`;
    const order = last.get(group) ?? 0;
    last.set(group, order + 1);
    const start =
      UPBEAT + at * beat + order * instruments[instrument].roll + Math.abs(luck.slip(0.004));
    add(wave, sound, samples(start), decibels(LEVELS[instrument] ?? -18) * (0.5 + 0.8 * force));
  }
}
