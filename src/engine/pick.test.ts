/*
 * Checks that pick finds the right mesh under a point of the stage, in scenes small enough to work
 * out by hand. One test covers order, hidden meshes, texture coordinates and draw ranges, the
 * other a mesh moved by its bone.
 */
import {
  Bone,
  BoxGeometry,
  BufferAttribute,
  Mesh,
  MeshBasicMaterial,
  OrthographicCamera,
  PlaneGeometry,
  Skeleton,
  SkinnedMesh,
} from 'three';
import { beforeAll, expect, test } from 'vitest';
import { pick } from './pick.ts';
import { SceneView } from './SceneView.ts';
import { Stage } from './Stage.ts';

beforeAll(() => Stage.start(0.1));

/**
 * A function, because the stage has its size only after beforeAll has run.
 */
const middle = () => ({ x: Stage.width / 2, y: Stage.height / 2 });
const paint = new MeshBasicMaterial();

test('a finger finds the floor, at the place of its picture, also where nobody sees it', () => {
  const view = new SceneView();
  view.camera.position.set(0, 2, 2);
  view.camera.lookAt(0, 0, 0);
  const floor = new Mesh(new PlaneGeometry(2, 2), paint);
  floor.angles.set(-90, 0, 0);
  floor.visible = false;
  const below = new Mesh(new BoxGeometry(), paint);
  below.position.y = -1;
  view.scene.add(below, floor);

  const hit = pick(view, middle(), [view.scene]);
  expect(hit?.mesh).toBe(floor);
  // From (0, 2, 2) to the origin it is the root of 4 + 4. The box has its top at y = -0.5, so the
  // floor is nearer.
  expect(hit?.distance).toBeCloseTo(Math.sqrt(8));
  expect(hit?.uv?.toArray().map((part) => Math.round(part * 10) / 10)).toEqual([0.5, 0.5]);
  expect(pick(view, { x: 5, y: 5 }, [view.scene])).toBeUndefined();
  // Like skin below clothes.
  floor.geometry.setDrawRange(0, 0);
  expect(pick(view, middle(), [view.scene])?.mesh).toBe(below);
});

test('a body is met where its bones have carried it', () => {
  const view = new SceneView(new OrthographicCamera(-1, 1, 1, -1, 0, 9));
  view.camera.position.z = 5;
  const geometry = new BoxGeometry(0.2, 0.2, 0.2);
  const { count } = geometry.attributes.position;
  geometry.setAttribute('skinIndex', new BufferAttribute(new Uint8Array(count * 4), 4));
  // Each point gets the weights 1, 0, 0, 0 and so hangs wholly on bone 0.
  const weights = new Float32Array(count * 4).map((_, i) => (i % 4 ? 0 : 1));
  geometry.setAttribute('skinWeight', new BufferAttribute(weights, 4));
  const bone = new Bone();
  const body = new SkinnedMesh(geometry, paint);
  view.scene.add(body.add(bone));
  body.bind(new Skeleton([bone]));

  // The camera shows x from -1 to 1, so three quarters of the width is x = 0.5. The cube reaches
  // from -0.1 to 0.1 at first, and from 0.4 to 0.6 once the bone has moved.
  const aside = { x: Stage.width * 0.75, y: Stage.height / 2 };
  expect([middle(), aside].map((point) => !!pick(view, point, [body]))).toEqual([true, false]);
  bone.position.x = 0.5;
  expect([middle(), aside].map((point) => !!pick(view, point, [body]))).toEqual([false, true]);
});
