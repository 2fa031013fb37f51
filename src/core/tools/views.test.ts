/*
 * Checks the tools between scene and stage: points carried over and back, models turned, photos
 * taken and paintings kept as texts. The stage is started once before all tests, and they share
 * it. Photos also depend on the loop, which a test moves on by hand.
 */
import { beforeAll, expect, test } from 'vitest';
import '../../engine/bringThreeTools.ts';
import { Loop } from '../../engine/Loop.ts';
import { Object3D, PerspectiveCamera, Vector3, type Texture } from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Stage } from '../../engine/Stage.ts';
import { Tools } from '../Tools.ts';

beforeAll(() => Stage.start(1));

test('a point of the scene is seen where a glance through that place of the stage meets it', () => {
  const view = Stage.root.addChild(new SceneView());
  const point = new Vector3(0.3, 0.2, -4);
  const { bSuccessful, outPos } = Tools.tranlateWorld3D2Screen(view.camera, point);
  expect(bSuccessful).toBe(true);
  // The way back has no depth, so it gives a ray, and the point only has to lie on it.
  const ray = outPos && Tools.createRayFromScreenPos(view.camera, outPos);
  expect(ray?.distanceToPoint(point)).toBeCloseTo(0);
  expect(Tools.isInScreen(view.camera, point)).toBe(true);
  expect(Tools.isInScreen(view.camera, new Vector3(9, 0, -4))).toBe(false);
  expect(Tools.tranlateWorld3D2Screen(undefined, point)).toEqual({ bSuccessful: false });
  view.destroy();
});

test('models show their face, or their back', () => {
  const model = new Object3D();
  model.position.set(1, 0, 0);
  // The direction is read anew at each call, from the world matrix as it is then.
  const nose = () => new Vector3(0, 0, 1).transformDirection(model.matrixWorld).x;
  for (const [turn, x] of [
    [Tools.forward, 1],
    [Tools.backward, -1],
  ] as const) {
    // The point handed to `lookAt` differs: forward mirrors it through the model, 2 * 1 - 5 = -3,
    // and backward takes 5 itself, so the two results are opposite.
    turn(model, new Vector3(5, 0, 0));
    // Turning changes only the rotation; without this the nose would still be read from the old
    // matrix.
    model.updateMatrixWorld();
    expect(nose()).toBeCloseTo(x);
  }
});

test('a photo comes in the next frame, and without a picture if the scene is gone', () => {
  const view = new SceneView();
  const photos: (Texture | undefined)[] = [];
  // The second camera belongs to no view, so nothing is shot, yet its callback still has to come.
  for (const camera of [view.camera, new PerspectiveCamera()]) {
    Tools.takeAPhoto(40, 60, camera, (photo) => photos.push(photo));
  }
  expect(photos).toEqual([]);
  Loop.step();
  expect(photos.map((photo) => photo && [photo.width, photo.height])).toEqual([
    [40, 60],
    undefined,
  ]);
});

test('a painting is the same after it was kept as a text', () => {
  // The 60 bytes run from 0 to 236, so none overflows.
  const pixels = Uint8Array.from({ length: 5 * 3 * 4 }, (_, i) => i * 4);
  const text = btoa(String.fromCharCode(...Tools.compressArr(pixels)));
  const picture = Tools.decodeTexture(text, 5, 3);
  expect(picture?.read()).toEqual(pixels);
  expect(picture && Tools.encodeRenderTexture(picture)).toBe(text);
  // A height of 4 would need 80 bytes, and the text holds 60.
  expect(Tools.decodeTexture(text, 5, 4)).toBeUndefined();
  // The last row begins at byte 2 * 5 * 4 = 40, whose value is 160, and comes first after the
  // turn.
  expect([...Tools.reverseBitmap(pixels, 5, 3).subarray(0, 4)]).toEqual([160, 164, 168, 172]);
});
