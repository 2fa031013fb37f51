/** Dresses one girl, lets her do everything that girls do, and says what one should not see. */
import type { Fault, Look } from './Fault.ts';
import { begin, invite, play } from './Girl.ts';
import { Watch } from './Watch.ts';

/** The springs swing by frames, and these are those of the game. */
const FRAME = 1 / 60;
/** She is looked at once in so many frames. */
const GLANCE = 6;
/** Seconds until skirts hang as they should. */
const CALM = 0.3;
process.on('message', (look: Look) => {
  void walk(look).then((faults) => process.send?.(faults));
});

async function walk({ role, suit, clips }: Look): Promise<Fault[]> {
  const girl = await invite(role, suit);
  const watch = new Watch(girl);
  const faults: Fault[] = [];
  for (const clip of clips) {
    const length = await begin(girl, clip);
    const worst: Record<string, Fault> = {};
    for (let frame = 0; frame * FRAME < length; frame++) {
      play(FRAME);
      const second = frame * FRAME;
      if (frame % GLANCE || second < CALM) continue;
      for (const seen of watch.look()) {
        if (seen.much <= (worst[seen.what]?.much ?? 0)) continue;
        worst[seen.what] = { ...seen, clip, role, suit, second };
      }
    }
    faults.push(...Object.values(worst));
  }
  girl.destroy();
  return faults;
}
