import {
  Bone,
  BufferAttribute,
  MeshBasicMaterial,
  PerspectiveCamera,
  PlaneGeometry,
  Skeleton,
  SkinnedMesh,
  Vector3,
} from 'three';
import { expect, test } from 'vitest';
import '../../engine/bringThreeTools.ts';
import { Loop } from '../../engine/Loop.ts';
import { Stage } from '../../engine/Stage.ts';
import { ClothBrush } from './ClothBrush.ts';
import { PaintBrush } from './PaintBrush.ts';
import { PaintCavas } from './PaintCavas.ts';

/** A metre of cloth, on the only bone that there is. */
function hangCloth() {
  const geometry = new PlaneGeometry();
  const { count } = geometry.attributes.position;
  geometry.setAttribute('skinIndex', new BufferAttribute(new Uint8Array(count * 4), 4));
  const weights = new Float32Array(count * 4).map((_, i) => (i % 4 ? 0 : 1));
  geometry.setAttribute('skinWeight', new BufferAttribute(weights, 4));
  const cloth = new SkinnedMesh(geometry, new MeshBasicMaterial());
  const bone = new Bone();
  cloth.add(bone);
  cloth.bind(new Skeleton([bone]));
  cloth.updateMatrixWorld();
  return cloth;
}

test('paint stays where the brush has touched the cloth', async () => {
  await Stage.start(1);
  Loop.stop();
  const canvas = PaintCavas.createCavas(20, 20);
  new PaintBrush().reset(canvas);
  const eye = new PerspectiveCamera();
  eye.position.z = 2;
  eye.updateMatrixWorld();
  const brush = new ClothBrush();
  brush.take(hangCloth());
  brush.picture = PaintBrush.createPureColorTexture({ r: 1, g: 1, b: 1, a: 1 });
  brush.reach = 0.2;
  const painted = () => canvas.read().filter((part, i) => i % 4 === 3 && part > 127).length;
  brush.paint(canvas, [new Vector3(0.25, 0.25, 0)], eye);
  expect(painted()).toBe(8 * 8);
  // Again there it adds nothing.
  brush.paint(canvas, [new Vector3(0.25, 0.25, 0), new Vector3(-0.25, -0.25, 0)], eye);
  expect(painted()).toBe(2 * 8 * 8);
});
