import { audio } from './audio.ts';
import { Loop } from './Loop.ts';
import { Sound } from './Sound.ts';
import { Stage } from './Stage.ts';

/** Pictures and bits of a second. */
const PACE = 30;
const BITS = 3_000_000;
/** Nobody likes a film of longer frames, and filming makes them longer still. In seconds. */
const LONGEST_FRAME = 1 / 24;
/** One hitch makes no slow phone: the mean of about so many frames counts. */
const MEMORY = 60;

/** What every phone can play, and else what this browser can write. */
const TYPE = ['video/mp4;codecs=avc1.42E01F,mp4a.40.2', 'video/mp4', 'video/webm'].find((type) =>
  globalThis.MediaRecorder?.isTypeSupported(type),
);

/** All that the player sees and hears, from now on and for so many seconds at most. */
export class Film {
  static readonly isPossible = Boolean(TYPE) && 'captureStream' in HTMLCanvasElement.prototype;

  /** Comes when the film has ended. Nothing if there was no time for it on this device. */
  readonly file: Promise<Blob | undefined>;
  private readonly recorder: MediaRecorder;
  private length = 0;
  private frame = 1 / 60;
  private isSlow = false;

  constructor(
    private readonly longest: number,
    private readonly onSlow: () => void,
  ) {
    const stream = Stage.canvas.captureStream(PACE);
    const ear = new MediaStreamAudioDestinationNode(audio);
    for (const track of ear.stream.getTracks()) stream.addTrack(track);
    this.recorder = new MediaRecorder(stream, { mimeType: TYPE, videoBitsPerSecond: BITS });
    // First of all, for a device may refuse it.
    this.recorder.start();

    // The film leaves out the time in which the player was away.
    const rest = () => (document.hidden ? this.pause() : this.resume());
    document.addEventListener('visibilitychange', rest);
    const endings = [
      () => document.removeEventListener('visibilitychange', rest),
      Sound.listen(ear),
      Loop.every('updates', (seconds) => this.watch(seconds)),
      ...stream.getTracks().map((track) => () => track.stop()),
    ];
    this.file = new Promise((done) => {
      this.recorder.ondataavailable = ({ data }) => {
        for (const end of endings) end();
        done(this.isSlow || !data.size ? undefined : data);
      };
    });
  }

  pause() {
    if (this.recorder.state === 'recording') this.recorder.pause();
  }

  resume() {
    if (this.recorder.state === 'paused') this.recorder.resume();
  }

  stop() {
    if (this.recorder.state !== 'inactive') this.recorder.stop();
  }

  private watch(seconds: number) {
    if (this.recorder.state !== 'recording') return;
    this.length += seconds;
    this.frame += (seconds - this.frame) / MEMORY;
    this.isSlow = this.frame > LONGEST_FRAME;
    if (this.isSlow || this.length >= this.longest) this.stop();
    if (this.isSlow) this.onSlow();
  }
}
