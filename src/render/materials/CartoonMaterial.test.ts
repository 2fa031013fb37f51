import { DataTexture, PlaneGeometry, Scene } from 'three';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import '../../engine/bringThreeTools.ts';
import { lights } from '../../engine/lights.ts';
import { Loop } from '../../engine/Loop.ts';
import { Mesh, OrthographicCamera, Vector4 } from '../../engine/nodes.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';
import { Stage } from '../../engine/Stage.ts';
import { white, type BagMaterial } from './BagMaterial.ts';
import { CartoonBlinnPhong } from './CartoonBlinnPhong.ts';
import { CartoonMaterial } from './CartoonMaterial.ts';
import type { GameMaterial } from './GameMaterial.ts';

const SIZE = 16;
/** A floor of two metres below a camera that sees all of it. */
const floor = new Mesh<PlaneGeometry, GameMaterial>(new PlaneGeometry(2, 2), new CartoonMaterial());
const scene = new Scene().add(floor);
const camera = new OrthographicCamera(-1, 1, 1, -1);
let picture: RenderTexture;

beforeAll(async () => {
  await Stage.start(1);
  Loop.stop();
  picture = new RenderTexture(SIZE, SIZE);
  floor.angles.x = -90;
  camera.position.y = 1;
  camera.rotation.x = -Math.PI / 2;
  scene.updateMatrixWorld();
  camera.updateMatrixWorld();
});

beforeEach(() => {
  lights.sun.value.color.setScalar(1);
  lights.sun.value.direction.set(0, -1, 0);
  lights.spot.value.color.setScalar(0);
});

/** Only the bands that a test asks for. */
function lay<Kind extends CartoonMaterial | BagMaterial>(material: Kind) {
  floor.material = material;
  material.specularIntensity = material.secondShadowIntensity = material.EdgeHightIntensity = 0;
  return material;
}

/** Red, green and blue from 0 to 1. */
function look(x = SIZE / 2, y = SIZE / 2) {
  picture.draw(scene, camera);
  const start = (y * SIZE + x) * 4;
  return [...picture.read().subarray(start, start + 3)].map((part) => Math.round(part / 25.5) / 10);
}

test('a simple thing shows its picture in its colour, and in shade where no light comes', () => {
  const material = lay(new CartoonMaterial());
  expect(look()).toEqual([1, 1, 1]);
  material.albedoTexture = new DataTexture(new Uint8Array([255, 128, 0, 255]), 1, 1);
  material.albedoTexture.needsUpdate = true;
  expect(look()).toEqual([1, 0.5, 0]);
  material.albedoColor = new Vector4(0.4, 1, 1, 1);
  material.albedoIdentity = 0;
  expect(look()).toEqual([0.2, 0.3, 0]);
  material.albedoIdentity = 12;
  expect(material.albedoIdentity).toBe(10);

  const shaded = lay(new CartoonMaterial());
  lights.sun.value.direction.set(0, 1, 0);
  Object.assign(shaded, { shadowRange: 0.5, shadowIntensity: 1 });
  shaded.shadowColor = new Vector4(0.2, 0.4, 0.6, 1);
  expect(look()).toEqual([0.2, 0.4, 0.6]);
});

test('a lamp throws a disc on the ground, and a node may be drawn beside its place', () => {
  const material = lay(new CartoonMaterial());
  lights.sun.value.color.setScalar(0.2);
  lights.spot.value.color.setRGB(0.5, 0, 0);
  lights.spot.value.position.set(0, 3, 0);
  lights.spot.value.range = 0.5;
  expect([look(8, 8), look(14, 8)]).toEqual([
    [0.7, 0.2, 0.2],
    [0.2, 0.2, 0.2],
  ]);
  material.OffsetXYZ.x = 1;
  expect(look(3, 8)).toEqual([0, 0, 0]);
});

test('any other number of a way to draw is a place in the queue', () => {
  const material = new CartoonMaterial();
  material.renderMode = CartoonMaterial.RENDERMODE_TRANSPARENT;
  material.renderMode = 7;
  expect([material.renderMode, material.renderQueue, material.transparent]).toEqual([7, 7, true]);
});

test('what is far away fades into the fog', () => {
  const material = lay(new CartoonBlinnPhong());
  material.paintLayer1Texture = white;
  material.albedoColor = new Vector4(1, 0, 0, 1);
  // Its colour only says where it has holes.
  expect(look()).toEqual([1, 1, 1]);
  material.setFog(new Vector4(0, 0, 1, 1), 0, 2);
  expect(look()).toEqual([0.5, 0.5, 1]);
});
