/** How each kind grows, and how many blossoms each level has. */
import type { Flower } from '../../art/kit/icons/flowers.ts';
import type { Color } from '../../art/kit/color.ts';
import type { Leaf } from './petals.ts';

export interface Habit {
  /** Radius of the first blossom. */
  size: number;
  height: number;
  /** How far the blossom looks at the viewer instead of the sky, in degrees. */
  tip: number;
  leaf: Leaf;
  stem?: Color;
  /** Many small blossoms: in bud they are there already, small and still pale. */
  cluster?: boolean;
  /** At level 5 most petals get golden rims; where there are none, the blossom shines. */
  shines?: boolean;
}

const round: Leaf = { length: 0.27, width: 0.5, rise: [24, -10] };
const heart: Leaf = { length: 0.26, width: 0.44, rise: [40, -18] };
const oval: Leaf = { length: 0.28, width: 0.33, rise: [42, -20] };
const small: Leaf = { length: 0.22, width: 0.24, rise: [48, -6] };
const blade: Leaf = { length: 0.36, width: 0.14, rise: [80, 18] };
const needle: Leaf = { length: 0.3, width: 0.1, rise: [78, 30] };

export const HABITS: Record<Flower, Habit> = {
  rose: { size: 0.19, height: 0.36, tip: 50, leaf: oval },
  tulip: { size: 0.165, height: 0.34, tip: 10, leaf: blade },
  sunflower: { size: 0.21, height: 0.46, tip: 72, leaf: oval },
  daisy: { size: 0.2, height: 0.38, tip: 60, leaf: small },
  lily: { size: 0.21, height: 0.36, tip: 54, leaf: blade },
  lavender: { size: 0.155, height: 0.26, tip: 4, leaf: needle, shines: true, cluster: true },
  hydrangea: { size: 0.2, height: 0.28, tip: 16, leaf: oval, shines: true, cluster: true },
  sakura: { size: 0.19, height: 0.4, tip: 58, leaf: small, stem: '#b98368' },
  morningGlory: { size: 0.19, height: 0.34, tip: 56, leaf: heart, shines: true },
  lotus: { size: 0.2, height: 0.32, tip: 22, leaf: round },
  bellflower: { size: 0.17, height: 0.3, tip: 0, leaf: blade, shines: true, cluster: true },
};

/** The first blossom of each level, and those around it: aside, up, forward, size, side they look to. */
export const BOUQUETS = [
  ['0,0,0,1,0'],
  ['0.03,0.02,0,1.04,6', '-0.17,-0.15,0.05,0.56,-28'],
  ['0,0.05,0,1.08,0', '-0.19,-0.11,0.05,0.62,-30', '0.19,-0.15,0.06,0.56,30'],
  ['0,0.08,0,1.14,0', '-0.21,-0.08,0.04,0.68,-30', '0.21,-0.12,0.05,0.62,30'],
  [
    '0,0.12,0,1.2,0',
    '-0.23,-0.03,0.03,0.72,-32',
    '0.23,-0.05,0.03,0.7,32',
    '0.02,-0.17,0.16,0.5,0',
  ],
].map((level) => level.map((blossom) => blossom.split(',').map(Number)));
