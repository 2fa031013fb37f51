/*
 * Runs the layout, copying, model and picture helpers on real nodes and reads back positions,
 * sizes and pixels. The tests share one started stage, so what they change on it, its height or
 * its children, is undone at their end. The expected numbers rest on a node being placed by its
 * centre: a box of 200 by 200 has its pivot at (100, 100).
 */
import { beforeAll, expect, test, vi } from 'vitest';
import '../engine/bringThreeTools.ts';
import { Logger } from '../core/Logger.ts';
import { Tools } from '../core/Tools.ts';
import { Lines } from '../engine/Lines.ts';
import {
  Mesh,
  Object3D,
  OrthographicCamera,
  PlaneGeometry,
  Point,
  SkinnedMesh,
  Vector3,
} from '../engine/nodes.ts';
import { RenderTexture } from '../engine/RenderTexture.ts';
import { SceneView } from '../engine/SceneView.ts';
import { Stage } from '../engine/Stage.ts';
import { Label } from '../uikit/Label.ts';
import { Shape } from '../uikit/Shape.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { UiHelper } from './UiHelper.ts';
import { UITools } from './UITools.ts';

beforeAll(() => Stage.start(0.1));

function box(width: number, height: number, name = 'box') {
  const node = Object.assign(new Shape(), { label: name });
  node.resize(width, height);
  return node;
}

// At a height of 1300 the margin is 74. There 0.05 would be 65 and is raised to 74, 100 is near
// the top and becomes 174, and 1200 is near the bottom and becomes 1126. 600 is near neither end
// and stays; −1 keeps the 7 that the node had.
test.each([
  { height: 1024, y: 0.05, is: 51 },
  { height: 1300, y: 0.05, is: 74 },
  { height: 1300, y: 100, is: 174 },
  { height: 1300, y: 1200, is: 1126 },
  { height: 1300, y: 600, is: 600 },
  { height: 1300, y: -1, is: 7 },
])('on a stage $height high, $y is at $is', ({ height, y, is }) => {
  const usual = Stage.height;
  Stage.height = height;
  const node = box(100, 40);
  node.setXY(3, 7);
  UITools.widget(0.5, y, node, { x: 0.5, y: 0.5 });
  // Comes before the check, so that a failing row does not pass its height on to the next.
  Stage.height = usual;
  expect([node.x, Math.round(node.y)]).toEqual([Stage.width / 2, is]);
});

test('places are the same whether one comes from a node, the stage or a scene', () => {
  const [outer, inner] = [box(200, 200), box(50, 50)];
  outer.scale.set(2);
  outer.setXY(300, 400);
  Stage.root.addChild(outer).addChild(inner).setXY(10, 20);
  // x is 300 + (10 − 100) · 2 = 120, and y is 400 + (20 − 100) · 2 = 240.
  const onStage = UITools.getSelfGlobalPos(inner);
  expect([onStage.x, onStage.y]).toEqual([120, 240]);
  // (25, 25) is the centre of `inner`, so it comes out at the place that `inner` has in `outer`.
  expect(UITools.local2local(inner, outer, new Point(25, 25))).toMatchObject({ x: 10, y: 20 });
  expect(UiHelper.calcRecursiveScale(inner)).toBe(2);

  const view = Stage.root.addChild(new SceneView(new OrthographicCamera(-2, 2, 4, -4, 0.1, 9)));
  view.camera.position.z = 5;
  // There and back again: the point in the scene has to lead to the same (120, 240) on the stage.
  const inScene = UITools.node2camera(inner, view.camera);
  expect(inScene.z).toBe(0);
  const seen = UITools.worldToScreen(view.camera, inScene);
  expect([seen.x, seen.y]).toEqual([expect.closeTo(120), expect.closeTo(240)]);
  outer.destroy();
  view.destroy();
});

test('a copy has all that has a name, and stands where the original does', () => {
  const card = box(200, 100, 'card');
  const words = Object.assign(new Label(), { label: 'words', text: '你好' });
  card.setXY(30, 40);
  const nameless = new UiNode();
  // This box does have a name. It is missing from the copy because its parent has none.
  nameless.addChild(box(1, 1));
  card.addChild(words, nameless);
  const copy = UITools.cloneSprite(card);
  expect([copy?.x, copy?.y, copy?.width]).toEqual([30, 40, 200]);
  expect(copy?.children.map((node) => (node as Label).text)).toEqual(['你好']);
});

test('in a tree of models, meshes are found and measured as they hang there', () => {
  const root = new Object3D();
  const plane = new Mesh(new PlaneGeometry(1, 1));
  root.scale.setScalar(4);
  // A `SkinnedMesh` is a `Mesh` as well, yet the search must leave it out.
  root.add(new SkinnedMesh(), plane);
  expect(UITools.findAllMeshRenderers(root)).toEqual([plane]);
  // The root already scales by 4, so a size of 2 in the world needs 0.5 on the plane itself.
  Tools.setWorldLossyScale(plane, 2, 2, 2);
  expect(plane.scale.x).toBe(0.5);
  const lines = new Lines();
  // Each triangle gives three lines with two ends each, so two give 12 points; the diagonal they
  // share is drawn twice.
  UITools.linearModel(plane, lines, '#ffffff', true);
  const { position } = lines.geometry.attributes;
  // Two triangles.
  expect(position.count).toBe(12);
  UITools.setSpritePosition(plane, 4, 0, 0);
  expect(plane.getWorldPosition(new Vector3()).x).toBe(4);
});

test('a node can be photographed alone, upright or not', () => {
  vi.spyOn(Logger, 'error').mockReturnValue();
  expect(UiHelper.spriteScreenShot(box(0, 100))).toBeUndefined();
  const flag = new UiNode();
  flag.resize(4, 8);
  const half = flag.addChild(box(4, 4));
  half.fill = '#ff0000';
  // With its centre at (2, 2) the red box fills the upper half of the flag, rows 0 to 3.
  half.setXY(2, 2);
  const picture = new RenderTexture(10, 10);
  Tools.drawToRtx(flag, 3, 1, picture);
  const redAt = (x: number, y: number) => Tools.getTexturePixels(picture, x, y, 1, 1)[0];
  // Drawn at (3, 1), the flag is red in rows 1 to 4. A picture upside down would be red at (4, 7)
  // instead, and (1, 2) lies left of the flag.
  expect([redAt(4, 2), redAt(4, 7), redAt(1, 2)]).toEqual([255, 0, 0]);
  expect(UiHelper.spriteScreenShot(flag)?.height).toBe(8);
});
