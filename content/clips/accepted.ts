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

export const ACCEPTED: Accepted[] = [
  {
    what: 'a hand in the skirt',
    suits: [9, 20],
    clips: /./,
    upTo: 0.9,
    why: 'A sleeve as wide as a lantern hides that hand anyway.',
  },
];
