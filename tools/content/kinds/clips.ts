import type * as clips from '../../../content/clips/index.ts';
import { bake, type Clip } from '../../../content/clips/heroine/bake.ts';
import { deliver } from '../../../content/models/doll/base/deliver.ts';
import { FAIRY, HEROINE, Skeleton } from '../../../content/models/doll/body/skeleton.ts';
import { goods, type Kind } from '../Kind.ts';

/** Movements of heroines and fairies: a skeleton without a body. */
export const offer: Kind<typeof clips> = ({ HEROINE_CLIPS, FAIRY_CLIPS }) => ({
  ...skeletons(HEROINE_CLIPS, HEROINE),
  ...skeletons(FAIRY_CLIPS, FAIRY, 0.42),
});

const skeletons = (clips: Clip[], measures: typeof HEROINE, scale?: number) =>
  goods(
    'clips',
    clips.map((clip): [string, Clip] => [clip.name, clip]),
    async (clip, id) => {
      const skeleton = new Skeleton(measures);
      const motions = [bake(skeleton, clip)];
      const { bytes } = await deliver({ id, skeleton, scale, allBones: true, pieces: [], motions });
      return { glb: bytes };
    },
  );
