import { expect, test } from 'vitest';
import { Loop } from '../../engine/Loop.ts';
import { Group, Vector3 } from '../../engine/nodes.ts';
import { Tween } from '../../engine/Tween.ts';
import { flight } from './flight.ts';

const PLACES = {
  home: [-0.5, 0.8, -0.25],
  'the left flower': [-0.5, 0.75, -1.5],
  'the right flower': [0.5, 0.75, -1.5],
  'far on the right': [2, -0.5, 0],
  'far on the left': [-2, 1, -1.5],
  'before the player': [-0.4, 0.7, 1],
} satisfies Record<string, [number, number, number]>;
const names = Object.keys(PLACES) as (keyof typeof PLACES)[];
const ways = names.flatMap((from) => names.map((to) => ({ from, to })));
/** With a present she comes from home, and goes back there. */
const isFlown = ({ from, to }: (typeof ways)[number]) =>
  from !== to && (![from, to].includes('before the player') || [from, to].includes('home'));

test.each(ways.filter(isFlown))(
  'From $from to $to she arrives, looks where she flies, and passes nobody before the face',
  ({ from, to }) => {
    const fairy = new Group();
    const goal = new Vector3(...PLACES[to]);
    const before = new Vector3();
    fairy.position.set(...PLACES[from]);
    new Tween<Group>(fairy).sequence(flight(fairy, goal, new Vector3(), new Vector3())).start();
    for (let frame = 0; frame < 240; frame++) {
      before.copy(fairy.position);
      Loop.step();
      const { x, y, z } = fairy.position;
      // Neither through the heroine, who stands in the middle, nor between her and the player.
      expect(Math.hypot(x, z)).toBeGreaterThan(0.35);
      expect(Math.abs(x) < 0.2 && z > 0 && y > 0.5).toBe(false);
      const way = new Vector3().subVectors(fairy.position, before).setY(0);
      const look = new Vector3(0, 0, 1).applyQuaternion(fairy.quaternion);
      if (way.length() > 0.002) expect(look.dot(way.normalize())).toBeGreaterThan(0.9);
    }
    expect(fairy.position.distanceTo(goal)).toBeCloseTo(0);
  },
);
