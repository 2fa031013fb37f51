import type { Recording } from './Sound.ts';

/** Of each effect one hears so many at once; more would only be louder. */
const MOST = 4;
/** Seconds within which two of a kind sound like one. */
const SAME = 0.03;

interface Voice {
  id: string;
  began: number;
  source: AudioBufferSourceNode;
}

/** Codecs put some silence before a sound, each its own measure. In seconds, the most that they do. */
const SILENCE = 0.035;

/** Plays sound effects, many at a time. */
export class SoundEffects {
  /** The oldest first. */
  private voices: Voice[] = [];

  constructor(private readonly output: AudioNode) {}

  play(id: string, recording: Recording, loop: boolean, onEnd: () => void, playbackRate = 1) {
    const { currentTime } = this.output.context;
    const alike = this.voices.filter((voice) => voice.id === id);
    const last = alike.at(-1);
    const isSame = last && currentTime - last.began < SAME;
    const source = isSame ? last.source : this.begin(id, recording, loop, playbackRate);
    source.addEventListener('ended', onEnd);
    if (!isSame && alike.length === MOST) alike[0].source.stop();
  }

  /** One effect, or all of them. */
  stop(id?: string) {
    for (const voice of this.voices) if (!id || voice.id === id) voice.source.stop();
  }

  private begin(id: string, { buffer, start }: Recording, loop: boolean, playbackRate: number) {
    const { context } = this.output;
    const source = new AudioBufferSourceNode(context, { buffer, loop, playbackRate });
    const voice = { id, began: context.currentTime, source };
    this.voices.push(voice);
    source.addEventListener('ended', () => {
      this.voices = this.voices.filter((other) => other !== voice);
    });
    source.connect(this.output);
    source.start(0, start ?? silenceBefore(buffer));
    return source;
  }
}

function silenceBefore(buffer: AudioBuffer) {
  const first = buffer.getChannelData(0).findIndex((height) => Math.abs(height) > 0.02);
  return Math.min(SILENCE, Math.max(0, first) / buffer.sampleRate);
}
