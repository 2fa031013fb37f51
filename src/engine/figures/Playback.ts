import { FigureClip } from './FigureClip.ts';
import type { FigureFile } from './format.ts';

export interface PlayOptions {
  loop?: boolean;
  rate?: number;
  /** Begins anew when this very clip is running already. */
  restart?: boolean;
  /** Seconds in which the last pose melts into the clip. */
  blend?: number;
  /** Told once when the clip has run out; never when another clip took its place. */
  onEnd?: () => void;
}

/** Knows which clip of a figure runs, and how far it is. */
export class Playback {
  clip = new FigureClip([]);
  options: PlayOptions = {};
  time = 0;
  /** Seconds since this clip took over from the last one. */
  age = 0;
  private name = '';
  private running = false;

  constructor(private readonly file: Pick<FigureFile, 'clips' | 'pace' | 'temper'>) {}

  /** Answers whether another clip begins, or the same one anew. */
  play(name: string, options: PlayOptions): boolean {
    const goesOn = name === this.name && this.running && !options.loop === !this.options.loop;
    this.options = options;
    if (goesOn && !options.restart) return false;

    // A missing clip is an empty one: it ends with the next frame, so nobody waits for it for ever.
    if (!this.file.clips[name]) console.log(`a figure has no clip "${name}"`);
    this.clip = new FigureClip(this.file.clips[name] ?? [], options.loop);
    this.name = name;
    this.running = true;
    this.time = 0;
    this.age = 0;
    return true;
  }

  /** Seconds that a clip lasts with this figure at rate 1. */
  lengthOf(name: string) {
    return new FigureClip(this.file.clips[name] ?? []).length / this.tempo(name);
  }

  advance(seconds: number, tell: (event: string) => void) {
    this.age += seconds;
    if (!this.running) return;

    const { clip, options, time } = this;
    const to = time + seconds * (options.rate ?? 1) * this.tempo(this.name);
    this.running = !!options.loop || to < clip.length;
    this.time = this.running ? to : clip.length;
    clip.events(time, to, tell);
    if (!this.running) options.onEnd?.();
  }

  /** A quick child does everything quickly, but nobody's feet may slide. */
  private tempo(name: string) {
    return this.file.pace?.[name] ? 1 : (this.file.temper?.tempo ?? 1);
  }
}
