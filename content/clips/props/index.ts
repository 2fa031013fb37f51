/** Moves that go with props and games, beside the heroine's and fairies' own in the doll kit. */
import { FAIRY, HEROINE, Skeleton } from '../../models/doll/body/skeleton.ts';
import { deliver } from '../../models/doll/base/deliver.ts';
import { bake, type Clip } from '../heroine/bake.ts';
import { BALL_GAME } from './ballGame.ts';
import { SWAYING, SWAYING_IN_THE_AIR } from './dances.ts';
import { DREAMS } from './dreams.ts';
import { LESSONS } from './lessons.ts';
import { PURIFYING } from './purifying.ts';
import { ROAD } from './road.ts';
import { TAILOR } from './tailor.ts';

const HEROINES = [...LESSONS, ...BALL_GAME, SWAYING, ...TAILOR, ...ROAD, ...DREAMS];
const FAIRIES = [...PURIFYING, SWAYING_IN_THE_AIR];

const file = async (clip: Clip, skeleton: Skeleton, scale?: number) => {
  const motions = [bake(skeleton, clip)];
  const part = { id: clip.name, skeleton, scale, allBones: true, pieces: [], motions };
  return (await deliver(part)).bytes;
};

/** Each clip as a file, when it is asked for. */
export const MOVES: Record<string, () => Promise<Uint8Array>> = Object.fromEntries([
  ...HEROINES.map((clip) => [clip.name, () => file(clip, new Skeleton(HEROINE))]),
  ...FAIRIES.map((clip) => [clip.name, () => file(clip, new Skeleton(FAIRY), 0.42)]),
]);
