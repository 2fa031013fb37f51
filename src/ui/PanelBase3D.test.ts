import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { db } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import { Loop } from '../engine/Loop.ts';
import { Container, Object3D, Vector3 } from '../engine/nodes.ts';
import { SceneView } from '../engine/SceneView.ts';
import { Stage } from '../engine/Stage.ts';
import { Borrowed } from '../render/Borrowed.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { E_CAMERA_MODE } from './scene/CameraFollow.ts';
import { Director } from './Director.ts';
import { PanelBase3D } from './PanelBase3D.ts';

class Garden extends PanelBase3D {
  static override readonly sourceName: string = 'ui://base/PanelWarpWithWhite';
}

let panel: Garden;

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('base');
  Director.init();
  db.setAllDbs({ model_db: {} });
});

beforeEach(() => {
  Director.disposeAllPanel();
  const opened = Director.openPanel(Garden);
  if (!opened) throw new Error('nothing opens');
  panel = opened;
});

const isLent = (node?: Object3D) => node instanceof Borrowed && node.parent !== null;
const pixels = ({ position: { x, y } }: Object3D) => [
  Math.round(Stage.width / 2 + x * 100),
  Math.round(Stage.height / 2 - y * 100),
];

function addNode(x: number, y: number) {
  const node = panel.resNode.addChild(new UiNode());
  node.resize(50, 50);
  node.setXY(x, y);
  return node;
}

test.each([
  { orders: [1], drawn: 'a 1 b c' },
  { orders: [0, 0, 3], drawn: '0 0 a 3 b c' },
  { orders: [1000, 1], drawn: 'a 1 b c 1000' },
])('scenes of the orders $orders are drawn as $drawn', ({ orders, drawn }) => {
  for (const label of 'abc') panel.resNode.addChild(new Container({ label }));
  for (const order of orders) panel.createScene3D(order, new SceneView()).label = String(order);
  expect(panel.resNode.children.map(({ label }) => label).join(' ')).toBe(drawn);
});

test('an effect goes where its node goes, and back to the pool when that hides', () => {
  const node = addNode(100, 200);
  const effect = panel.addEffect('eff_star', node, 0, 2, 10, -20);
  expect(pixels(effect)).toEqual([110, 180]);
  node.setXY(300, 400);
  node.scale.set(0.5);
  Loop.step();
  expect([...pixels(effect), effect.scale.x]).toEqual([310, 380, 1]);
  // Whatever comes later lies below it, too.
  addNode(0, 0);
  Loop.step();
  expect(panel.resNode.children.at(-1)).toBe(panel.scene3DEffect);

  expect(panel.hasEffectAtFront(node)).toBe(true);
  node.visible = false;
  Loop.step();
  expect([isLent(effect), panel.hasEffectAtFront(node)]).toEqual([false, false]);
});

test('what had a life is not taken away from the one who has it next', () => {
  const first = panel.addEffect('eff_star', { x: 0, y: 0 }, 1);
  panel.removeEffect(first);
  const next = panel.addEffect('eff_star', { x: 0, y: 0 });
  const model = panel.linkModelAtBack('rose', undefined, undefined, 1);
  panel.unLinkModelAtBack(model);
  const other = panel.linkModelAtBack('rose');
  expect([next, other]).toEqual([first, model]);
  Loop.skip(2);
  expect([isLent(next), isLent(other)]).toEqual([true, true]);

  const brief = panel.addEffect('eff_star', { x: 0, y: 0 }, 1);
  Loop.skip(1.1);
  expect(isLent(brief)).toBe(false);
});

test('models hang on any other model in the same scene, and on its bones', () => {
  const body = new Object3D();
  const hand = body.add(new Object3D()).children[0];
  hand.name = 'Bip001 R Hand';
  expect(panel.linkModelAtBack('rose', body)).toBeUndefined();
  panel.linkModelAtBack(body);
  expect(panel.linkModelAtBack('rose', body, hand.name)?.parent).toBe(hand);

  const lend = vi.spyOn(Global.poolManager, 'get');
  expect(panel.linkModelAtBack('rose', body, 'Bip001 Tail')).toBeUndefined();
  expect(lend).not.toHaveBeenCalled();

  expect(panel.unLinkModelAtBack(body, false)).toBe(true);
  expect([body.destroyed, panel.unLinkModelAtBack(body)]).toEqual([false, false]);
});

test('whatever has a place on the stage has one among the effects', () => {
  const icon = panel.resNode.addChild(new UiNode());
  icon.setXY(120, 80);
  const [mark, spark] = [new Object3D(), new Object3D()];
  panel.node2Camera(icon, mark.position);
  panel.update3DEffect(spark, icon, 2);
  const { x, y } = icon.localToGlobal();
  expect([mark, spark].map(pixels)).toEqual([
    [x, y],
    [x, y],
  ]);
  expect(panel.global2camera({ x, y }).distanceTo(spark.position)).toBeCloseTo(0);
  expect(spark.scale.x).toBe(2);
});

test('the camera covers a part of its way in each frame, or all at once', () => {
  const { camera, cameraFollow } = panel;
  Object.assign(cameraFollow, { distance: 2, lerpValue: 0.5, fov: 40 });
  cameraFollow.endRotation.set(0, 90, 0);
  cameraFollow.offset.set(0, 1, 0);
  Loop.step();
  expect(camera.position.toArray().map((part) => part.toFixed(2))).toEqual([
    '1.00',
    '0.50',
    '0.00',
  ]);
  expect([camera.angles.y, camera.fov]).toEqual([45, 50]);
  cameraFollow.setToEnd();
  expect(camera.position.distanceTo(new Vector3(2, 1, 0))).toBeCloseTo(0);

  cameraFollow.lookMode = E_CAMERA_MODE.fixMode;
  cameraFollow.position.set(0, 0, 9);
  cameraFollow.setToEnd();
  expect(camera.position.z).toBe(9);
});
