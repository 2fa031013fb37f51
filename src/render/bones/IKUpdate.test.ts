/*
 * Checks that IKUpdate bends an arm of four nodes towards a point in the scene and gives it back
 * its pose afterwards. The girl is moved, turned and scaled to half, so mixing up local and world
 * space would show.
 */
import { Object3D, Vector3 } from 'three';
import { beforeEach, expect, test } from 'vitest';
import { Scripts } from '../../engine/Scripts.ts';
import { IKUpdate } from './IKUpdate.ts';

let arm: Object3D[];
let reach: IKUpdate;

beforeEach(() => {
  const girl = new Object3D();
  girl.position.set(0.2, 1, 0);
  girl.rotation.y = 1;
  girl.scale.setScalar(0.5);
  let above = girl;
  arm = ['shoulder', 'elbow', 'hand', 'finger'].map((name) => {
    const node = Object.assign(new Object3D(), { name });
    node.position.set(0.3, -0.05, 0);
    above.add(node);
    return (above = node);
  });
  reach = Scripts.add(girl, new IKUpdate());
});

const finger = () => arm[3].getWorldPosition(new Vector3());
/**
 * In the order of a frame: update gives back the pose of the clip, then lateUpdate saves it and
 * bends the arm anew.
 */
const live = () => {
  reach.update();
  reach.lateUpdate();
};

test.each([
  { name: 'in reach', target: [0.4, 1.2, 0.1], distance: 0 },
  { name: 'where it is already', target: undefined, distance: 0 },
])(
  'The finger finds a point $name, and goes back when nobody wants it there',
  ({ target, distance }) => {
    const home = finger();
    const point = target ? new Vector3(...target) : home;
    reach.setStartAndEnd('finger', 'shoulder');
    reach.setWorldPos(point);
    for (let frame = 0; frame < 3; frame++) live();
    expect(finger().distanceTo(point)).toBeCloseTo(distance, 2);
    reach.setWorldPos();
    // Without a target lateUpdate returns early, so it is update that undoes the last bend.
    live();
    expect(finger().distanceTo(home)).toBeLessThan(1e-6);
  },
);

test('Towards a point that is too far away the arm is straight', () => {
  reach.setStartAndEnd('finger', 'shoulder');
  const far = new Vector3(0, 9, 3);
  reach.setWorldPos(far);
  live();
  const shoulder = arm[0].getWorldPosition(new Vector3());
  const way = far.clone().sub(shoulder).normalize();
  // Three links at half scale, about 0.456 m in all.
  const length = 3 * 0.5 * Math.hypot(0.3, 0.05);
  expect(finger().distanceTo(shoulder.addScaledVector(way, length))).toBeLessThan(0.01);
});

test('An arm that she does not have stays as it is', () => {
  // No node has this name, so there are no joints and lateUpdate has nothing to bend.
  reach.setStartAndEnd('tail', 'shoulder');
  reach.setWorldPos(new Vector3());
  live();
  expect(arm[1].quaternion.w).toBe(1);
});
