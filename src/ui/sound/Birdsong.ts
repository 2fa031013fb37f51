import type { Container } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { Daylight } from '../../render/light/Daylight.ts';
import { mgrSound } from './mgrSound.ts';

/** Seconds of silence between two songs, in turn. */
const PAUSES = [6, 19, 11, 27, 14];

/** Places in the open breathe: by day a bird sings now and then. */
export class Birdsong extends Script<Container> {
  private songs = 0;
  private silence = PAUSES[0];

  override update(seconds: number) {
    this.silence -= seconds;
    if (this.silence > 0) return;
    this.silence = PAUSES[++this.songs % PAUSES.length];
    if (!Daylight.night) mgrSound.play('bird');
  }
}
