/*
 * Checks how hair, skirts and the balls they collide with behave under BoneManager, on bare nodes
 * without a mesh. Before each test a girl gets a head, three hair bones hanging straight down and
 * a manager on her root. The tests hand it settings, move nodes through live, which calls
 * lateUpdate by hand, and mostly measure in world space how far the hair's end is from its rest.
 * Where balls matter, the test calls awake itself once they hang on her, because awake collects
 * only the nodes it finds at that moment.
 */
import { Object3D, Vector3 } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import { Logger } from '../../core/Logger.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { BoneManager } from './BoneManager.ts';
import { BoneTuning } from './BoneTuning.ts';
import type { BoneConfig, Strand } from './mgrDynamicBone.ts';

const LENGTH = 0.2;
let girl: Object3D;
let manager: BoneManager;

/** Nodes that hang below each other. */
function hang(parent: Object3D, ...names: string[]) {
  return names.map((name) => {
    const node = Object.assign(new Object3D(), { name });
    parent.add(node);
    node.position.y = -LENGTH;
    // Moves the parameter on to the new node, so that the next name hangs under this one and not
    // beside it.
    return (parent = node);
  });
}

/** Her hair, which has the id of its model at the end of each name. */
let hair: Object3D[];
const HAIR = '/head/root_wig/';
const wig = (params: BoneConfig['gBoneConfig'] = {}, ...others: Strand[]): BoneConfig => ({
  gBoneConfig: {
    parm1: 0.5,
    displacementFactor: 0.1,
    maxDisplacement: 0.15,
    radius: 0.01,
    ...params,
  },
  gColliderConfig: {},
  routers: [{ router: HAIR }, ...others],
});

beforeEach(() => {
  girl = new Object3D();
  const [head] = hang(girl, 'head');
  hair = hang(head, 'root_wig', 'middle_wig', 'end_wig');
  manager = Scripts.add(girl, new BoneManager());
});

const place = (node: Object3D) => node.getWorldPosition(new Vector3());
/** How far the end of her hair is from where it was made to be. */
function stray() {
  const [, , end] = hair;
  // The end is the fourth node below the girl, so it rests at y = -0.8 in her space. Through
  // localToWorld her own place, turn and scale drop out of the distance, and only the swing
  // remains.
  return place(end).distanceTo(girl.localToWorld(new Vector3(0, -4 * LENGTH, 0)));
}
function live(frames: number, act = (_frame: number) => {}, seconds = 1 / 60) {
  let farthest = 0;
  for (let frame = 0; frame < frames; frame++) {
    // The girl moves before the manager sees the frame, and the matrices are renewed after it, so
    // stray measures the pose of this very frame.
    act(frame);
    manager.lateUpdate(seconds);
    girl.updateMatrixWorld();
    farthest = Math.max(farthest, stray());
  }
  return farthest;
}

test.each<[name: string, frames: number, act: (frame: number) => void]>([
  ['walks', 60, () => (girl.position.x += 0.02)],
  ['dances', 90, (frame) => (girl.position.x = 0.3 * Math.sin(frame / 4))],
  ['turns round and round', 120, () => (girl.rotation.z += 0.15)],
  ['is small', 60, () => (girl.scale.setScalar(0.4).x, (girl.position.x += 0.02))],
  ['was away for a moment', 1, () => (girl.position.x += 0.4)],
])('When she %s, her hair swings, and then it rests', (_, frames, act) => {
  manager.addDynamicConfig(wig(), 'wig');
  live(1);
  const farthest = live(frames, act);
  expect(farthest).toBeGreaterThan(0.02);
  expect(farthest).toBeLessThan(3 * LENGTH);
  live(150);
  expect(stray()).toBeLessThan(0.001);
});

test.each<[what: string, move: (time: number, knee: Object3D) => void]>([
  ['when she dances', (time) => (girl.position.x = 0.3 * Math.sin(6 * time))],
  ['when a knee kicks it', (time, knee) => (knee.position.z = 0.15 * Math.sin(6 * time) - 0.15)],
])('On a slow phone a skirt flies no farther %s', (_, move) => {
  const knee = Object.assign(new Object3D(), { name: 'PZD_2_L' });
  girl.add(knee);
  knee.position.set(0, -0.8, -0.2);
  manager.awake();
  manager.addDynamicConfig(wig({ displacementFactor: 0.03 }), 'wig');
  // Both runs take two seconds along the same path, in 120 frames or in 20. For a frame of 1/10 s
  // lateUpdate counts 6 steps, for one of 1/60 s a single one.
  const [smooth, slow] = [60, 10].map((rate) => {
    // Otherwise the slow run would begin with the swing that the smooth one left.
    manager.rest();
    return live(2 * rate, (frame) => move(frame / rate, knee), 1 / rate);
  });
  expect(slow).toBeLessThan(1.2 * smooth);
});

test('Put elsewhere, even by a place that is no number, she has her hair with her', () => {
  manager.addDynamicConfig(wig(), 'wig');
  live(5);
  expect(live(1, () => girl.position.set(40, 0, 9))).toBeLessThan(0.001);
  // Math.max turns to NaN here, so this result is not looked at. What counts is the next call,
  // which is measured from its first frame on.
  live(1, () => girl.position.set(NaN, 0, 0));
  expect(live(9, () => girl.position.set(1, 2, 3))).toBeLessThan(0.001);
});

test.each([
  { params: { parm1: 1, displacementFactor: 1 }, farthest: 0 },
  { params: { maxDisplacement: 0.01 }, farthest: 0.03 },
  { params: { gravity: 0.05, displacementFactor: 1, parm1: 1 }, farthest: 0.1 },
])('With $params her hair strays at most $farthest m', ({ params, farthest }) => {
  manager.addDynamicConfig(wig(params), 'wig');
  const walk = () => (girl.position.x += 0.03);
  expect(live(60, walk)).toBeLessThan(farthest + 0.001);
});

test('Finer settings hold from their bone on, and lost bones cost the others nothing', () => {
  const warn = vi.spyOn(Logger, 'warn').mockReturnValue();
  const children = [{ router: 'middle_wig/end_wig/', config: { gravity: 0.05 } }];
  const lost = { router: '/head/root_hat/' };
  // The same strand comes twice. The second time its bones are already taken up, so they only get
  // new settings, now with the finer ones.
  const config = wig({ displacementFactor: 1, parm1: 1 }, lost, { router: HAIR, children });
  manager.addDynamicConfig(config, 'wig');
  // Now the hair lies level, and a drop in y comes from gravity alone. That begins at end_wig,
  // hence 0, 0 and 5 cm.
  girl.rotation.z = Math.PI / 2;
  live(3);
  expect(hair.map((node) => Math.abs(place(node).y).toFixed(2))).toEqual(['0.00', '0.00', '0.05']);
  expect(warn).toHaveBeenCalledOnce();

  manager.removeDynamicConfig('wig');
  // With no settings left CheckBone takes up no bones, and lays the old ones to rest.
  expect(hair.map(({ position }) => position.y)).toEqual([-LENGTH, -LENGTH, -LENGTH]);
});

test('By itself a model has the plain names of its bones', () => {
  for (const node of hair) node.name = node.name.replace('_wig', '');
  manager.addDynamicConfig(wig(), 'wig', true);
  // If the shortened names were not found, nothing would swing and this would be 0.
  expect(live(30, () => (girl.position.x += 0.02))).toBeGreaterThan(0.02);
});

test('A strand that forks is stiff down to there', () => {
  const [, middle] = hair;
  const [, tip] = hang(middle, 'twin_wig', 'tip_wig');
  // A strand follows first children only, so the twin needs a router of its own. end_wig and
  // twin_wig then share the bone above them, which makes both stiff, and middle_wig and root_wig
  // too. The tip below the twin stays free.
  manager.addDynamicConfig(wig({}, { router: `${HAIR}middle_wig/twin_wig/` }), 'wig');
  live(30, () => (girl.position.x += 0.02));
  expect(stray()).toBe(0);
  expect(tip.position.x).not.toBe(0);
});

test('Hair slides off the body, and skirts do not fall between the legs', () => {
  const at = (name: string, x: number, y: number) => {
    const ball = Object.assign(new Object3D(), { name });
    girl.add(ball).updateMatrixWorld();
    ball.position.set(x, y, 0.01);
    return ball;
  };
  // awake pairs the two balls of place 1 for the one of place 4, so it does not matter where that
  // one is put.
  const [left] = [at('PZD_1_L', -0.5, -0.6), at('PZD_1_R', 0.5, -0.6), at('PZD_4', 9, 9)];
  manager.awake();
  manager.addDynamicConfig(wig(), 'wig');
  live(60);
  const [, middle] = hair;
  // That between the thighs has the usual 10 cm, and her hair is 1 cm thick.
  expect(place(middle).z).toBeCloseTo(-0.1, 2);
  // The middle between -1.5 and 0.5 is x = -0.5, too far away to touch hair that hangs at x = 0.
  left.position.x = -1.5;
  live(60);
  expect(place(middle).z).toBeCloseTo(0, 2);
});

test.each([
  { to: 'PZD_2_L', end: -0.063 },
  { to: '', end: -0.03 },
])('A thigh that goes on to "$to" lets a hem between the balls hang at $end m', ({ to, end }) => {
  for (const [name, y] of [
    ['PZD_1_L', -0.9],
    ['PZD_2_L', -1.4],
  ] as const) {
    const ball = Object.assign(new Object3D(), { name, userData: { to } });
    girl.add(ball);
    // A little to the side, where the hem must not slip.
    ball.position.set(0.02, y, 0.01);
  }
  // It gives way to where its strand begins, away from the head.
  hair[0].position.z = -0.03;
  manager.awake();
  manager.addDynamicConfig(wig(), 'wig');
  live(60);
  // At -0.03 the hem hangs just where its root holds it. With the thigh going on to the next ball
  // it is pushed 3.3 cm farther.
  expect(place(hair[2]).z).toBeCloseTo(end, 2);
  expect(place(hair[2]).x).toBeCloseTo(0);
});

test.each<[what: string, tune: () => void, farthest: number]>([
  ['follows at once', () => manager.setDisplacementFactor('1'), 0.05],
  ['hardly moves', () => manager.setMaxDisplacement('0.001'), 0.01],
])('All hair that %s stays near', (_, tune, farthest) => {
  manager.addDynamicConfig(wig({ parm1: 1 }), 'wig');
  const walk = () => (girl.position.x += 0.03);
  expect(live(60, walk)).toBeGreaterThan(farthest);
  live(150);
  // Tuned only when the first swing has died down, or its rest would count in the second walk. It
  // also has to come after addDynamicConfig, whose CheckBone gives the bones new params.
  tune();
  expect(live(60, walk)).toBeLessThan(farthest);
});

test('Balls of a body can have another size, and then their own again', () => {
  girl.add(Object.assign(new Object3D(), { name: 'PZD_2_L' }));
  manager.awake();
  const [ball] = manager.allColliders;
  const { radius } = ball;
  manager.setColliderRidus(0.3);
  expect(ball.radius).toBe(0.3);
  // The scale goes by the ball's own size and not by the 0.3 set before, so 1 brings that size
  // back.
  ball.SetScale(2);
  expect(ball.radius).toBe(2 * radius);
  ball.SetScale(1);
  expect(ball.radius).toBe(radius);
});

test('Sliders change what it swings by, for the model, a strand or a bone', () => {
  const config = wig();
  manager.addDynamicConfig(config, 'wig');
  const places = ['/', HAIR, `${HAIR}middle_wig/end_wig/`];
  const sliders = places.map((router) => new BoneTuning(manager, 'wig', router));
  sliders.forEach((slider, i) => slider.set('gravity', i + 1));
  // Ignored, so the 3 stays.
  sliders[2].set('gravity', 0);
  expect(sliders.map((slider) => slider.get('gravity'))).toEqual([1, 2, 3]);
  expect(sliders[2].get('parm1')).toBe(0.5);
  // The sliders write into the config itself. The strand had neither config nor children, and the
  // bone is entered under what remains of its router after the strand's.
  expect(config.routers).toEqual([
    {
      router: HAIR,
      config: { gravity: 2 },
      children: [{ router: 'middle_wig/end_wig/', config: { gravity: 3 } }],
    },
  ]);
});
