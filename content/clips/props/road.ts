/** On the cloud road she runs as one does in dreams. */
import { TAU } from '../../models/doll/base/math.ts';
import type { Clip } from '../heroine/bake.ts';
import { DAILY } from '../heroine/daily.ts';

const run = DAILY.find(({ name }) => name === 'myxj_huanrenpao_huanrenpao')!;

export const ROAD: Clip[] = [
  {
    ...run,
    name: 'move02_move02',
    layer: (time, pose) => {
      run.layer!(time, pose);
      // Her arms are wings: they beat once in a stride and tilt with her.
      const a = (time / run.length) * TAU;
      const tilt = 0.1 * Math.sin(a);
      pose.handL = [0.86, -0.02 + tilt + 0.08 * Math.cos(2 * a), -0.16];
      pose.handR = [0.86, -0.02 - tilt + 0.08 * Math.cos(2 * a), -0.16];
      pose.elbowL = pose.elbowR = [0.1, -0.6, -1];
      pose.palmL = pose.palmR = [0, -1, -0.1];
      pose.wristL = pose.wristR = [-18 - 12 * Math.cos(2 * a - 0.8), 0];
      pose.fingersL = pose.fingersR = [-4, -4, 2];
      pose.chest = [2, -5 * Math.cos(a), -6 * Math.sin(a)];
      pose.head = [-12, 2 * Math.cos(a), 5 * Math.sin(a)];
    },
  },
];
