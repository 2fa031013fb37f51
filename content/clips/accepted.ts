import type { Fault } from '../../tools/bodies/Fault.ts';

/** What players may see of bodies and clothes that go through each other, and why. */
export interface Accepted {
  what: Fault['what'];
  /** Who shows it: suits, or heroines in their own clothes. */
  suits?: number[];
  roles?: number[];
  clips: RegExp;
  /** As `npm run bodies` measures it. More than that is a new fault. */
  upTo: number;
  why: string;
}

const RUNNING = /^(move02_move02$|myxj_huanrenpao|dream_jump)/;

export const ACCEPTED: Accepted[] = [
  {
    what: 'a hand in the skirt',
    suits: [9, 20],
    clips: /./,
    upTo: 1,
    why: 'A sleeve as wide as a lantern hides that hand anyway.',
  },
  {
    what: 'legs through the skirt',
    suits: [7, 17],
    clips: /./,
    upTo: 60,
    why: 'These are breeches below petals, and thick stockings lie over their ends.',
  },
  {
    what: 'legs through the skirt',
    suits: [3, 5, 15, 19],
    roles: [5, 7],
    clips: RUNNING,
    upTo: 60,
    why: 'At a run a knee lifts the lace for a few frames.',
  },
  {
    what: 'legs through the skirt',
    suits: [9, 20],
    clips: /./,
    upTo: 50,
    why: 'A kicking shoe comes through the last frill of a narrow hem, in dances and at a run.',
  },
  {
    what: 'a cut end below the skirt',
    suits: [1, 5, 6, 10, 16, 21, 22],
    roles: [5, 7],
    clips: /^(dance|dianji|dianzan|dream|gjjs|hd_|idle_fly|move02|myxj|qiuqiu|shengli|temper|zjm)/,
    upTo: 1,
    why: 'A quick turn throws the hem up for a moment.',
  },
  {
    what: 'a cut end below the skirt',
    suits: [6, 16],
    clips: /./,
    upTo: 1,
    why: 'Shins end below the fin, or they would come through it at a run. Only from the ground one could see it.',
  },
];
