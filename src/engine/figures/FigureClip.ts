import type { Curve, Layer } from './format.ts';

/**
 * One movement of a figure, which can be asked for any moment. Its first layer says how long it is.
 * In a loop each layer repeats in its own rhythm, so that a long look is never quite the same.
 */
export class FigureClip {
  readonly length: number;

  constructor(
    private readonly layers: Layer[],
    private readonly loop = false,
  ) {
    this.length = layers.length ? lengthOf(layers[0]) : 0;
  }

  /** Adds the movement at `time` to `pose`. */
  pose(time: number, pose: Float32Array) {
    for (const layer of this.layers) {
      for (const curve of layer.curves) {
        const at = this.within(layer, time - (curve.lag ?? 0));
        pose[curve.channel] += valueAt(layer.times, curve, at);
      }
    }
  }

  /** Writes what slots show at `time` into `shown`. */
  pictures(time: number, shown: string[]) {
    for (const layer of this.layers) {
      const now = this.within(layer, time);
      for (const [at, slot, picture] of layer.pictures) if (at <= now) shown[slot] = picture;
    }
  }

  /** Tells the events from one time up to another. */
  events(from: number, to: number, tell: (event: string) => void) {
    for (const layer of this.layers) {
      const length = lengthOf(layer);
      for (const [time, event] of layer.events) {
        const rounds = this.repeats(layer) ? Math.ceil(Math.max(0, from - time) / length) : 0;
        const at = time + rounds * length;
        if (at >= from && at < to) tell(event);
      }
    }
  }

  private repeats(layer: Layer) {
    const length = lengthOf(layer);
    return length > 0 && (this.loop || length < this.length);
  }

  private within(layer: Layer, time: number) {
    const length = lengthOf(layer);
    return this.repeats(layer) ? ((time % length) + length) % length : Math.max(0, time);
  }
}

const lengthOf = ({ times }: Layer) => times[times.length - 1];

function valueAt(times: number[], { values }: Curve, time: number) {
  const last = values.length - 1;
  if (time >= times[last]) return values[last];

  let i = 1;
  while (times[i] < time) i++;
  const span = times[i] - times[i - 1];
  const t = (time - times[i - 1]) / span;
  const from = values[i - 1];
  const rise = values[i] - from;
  const leave = slope(times, values, i - 1) * span;
  const arrive = slope(times, values, i) * span;
  return (((leave + arrive - 2 * rise) * t + 3 * rise - 2 * leave - arrive) * t + leave) * t + from;
}

/**
 * How fast a curve passes a key: it slows down where it turns and flows through the keys between,
 * so no recipe has to name an easing. The gentler side decides, or the curve would overshoot.
 */
function slope(times: number[], values: number[], i: number) {
  const last = values.length - 1;
  const end = i === 0 || i === last;
  if (end && values[0] !== values[last]) return 0;

  const [a, b] = end ? [last - 1, 0] : [i - 1, i];
  const before = (values[a + 1] - values[a]) / (times[a + 1] - times[a]);
  const after = (values[b + 1] - values[b]) / (times[b + 1] - times[b]);
  return before * after > 0 ? (2 * before * after) / (before + after) : 0;
}
