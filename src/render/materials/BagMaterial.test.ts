import { DataTexture, PlaneGeometry, Scene } from 'three';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import '../../engine/bringThreeTools.ts';
import { lights } from '../../engine/lights.ts';
import { Loop } from '../../engine/Loop.ts';
import { Mesh, Object3D, OrthographicCamera, Vector4 } from '../../engine/nodes.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';
import { Stage } from '../../engine/Stage.ts';
import { BagMaterial, white } from './BagMaterial.ts';

const SIZE = 16;
/** A wall of two metres before a camera that sees all of it. */
const wall = new Mesh(new PlaneGeometry(2, 2), new BagMaterial());
const scene = new Scene().add(wall);
const camera = new OrthographicCamera(-1, 1, 1, -1);
let material: BagMaterial;
let picture: RenderTexture;

beforeAll(async () => {
  await Stage.start(1);
  Loop.stop();
  picture = new RenderTexture(SIZE, SIZE);
  camera.position.z = 1;
  camera.updateMatrixWorld();
});

beforeEach(() => {
  lights.sun.value.color.setScalar(1);
  lights.spot.value.color.setScalar(0);
  // It shines right onto the wall.
  lights.sun.value.direction.set(0, 0, -1);
  wall.material = material = new BagMaterial();
  material.renderMode = BagMaterial.RENDERMODE_TRANSPARENT;
  material.paintLayer1Texture = white;
  // Only the bands that a test asks for.
  material.shadowIntensity = material.specularIntensity = 0;
  material.secondShadowIntensity = material.EdgeHightIntensity = 0;
});

/** Red, green, blue and alpha from 0 to 1, in the middle or anywhere else from the upper left corner. */
function look(x = SIZE / 2, y = SIZE / 2) {
  picture.draw(scene, camera);
  const start = (y * SIZE + x) * 4;
  return [...picture.read().subarray(start, start + 4)].map((part) => part / 255);
}

const expectColor = (seen: number[], wanted: number[]) =>
  wanted.forEach((part, i) => expect(seen[i]).toBeCloseTo(part, 1.5));

test('without a picture there is nothing to see', () => {
  material.paintLayer1Texture = undefined;
  expectColor(look(), [0, 0, 0, 0]);
});

test.each([
  { name: 'before the light', light: -1, range: 0, color: 1 },
  { name: 'at right angles to it', light: 0, range: 0, color: 0.5 },
  { name: 'behind it', light: 1, range: 0.01, color: 0 },
])('a surface $name is $color bright in black shade', ({ light, range, color }) => {
  lights.sun.value.direction.set(Math.sqrt(1 - light * light), 0, light);
  Object.assign(material, { shadowRange: range, shadowBoundary: 0, shadowIntensity: 1 });
  material.shadowColor = new Vector4(0, 0, 0, 1);
  expectColor(look(), [color, color, color, 1]);
});

test('light from behind fills what turns away from the sun', () => {
  lights.sun.value.direction.set(0, 0, 1);
  material.albedoColor = new Vector4(0.5, 0.5, 0.5, 1);
  material.secondShadowColor = new Vector4(1, 0, 0, 1);
  Object.assign(material, { secondShadowRange: 0.5, secondShadowIntensity: 0.6 });
  expectColor(look(), [0.8, 0.5, 0.5, 1]);
});

test('gray is the mean of the colours, and alpha fades the whole', () => {
  material.albedoColor = new Vector4(0.9, 0.3, 0, 1);
  material.gray = true;
  material.alpha = 0.5;
  // Pictures hold colours that are weighted by their alpha.
  expectColor(look(), [0.2, 0.2, 0.2, 0.5]);
});

test('the second layer lies over the first', () => {
  const print = new DataTexture(new Uint8Array([0, 128, 0, 128]), 1, 1);
  print.needsUpdate = true;
  material.paintLayer2Texture = print;
  expectColor(look(), [0.5, 1, 0.5, 1]);
});

test('a picture fills the screen from below, and burns from its middle', () => {
  material.mprogress = 0.5;
  expect([look(8, 14)[3], look(8, 1)[3]]).toEqual([1, 0]);

  material.mprogress = undefined;
  const noise = new DataTexture(new Uint8Array(4), 1, 1);
  noise.needsUpdate = true;
  Object.assign(material, { burnTexture: noise, burnFactor: 1 });
  expect([look()[3], look(0, 0)[3]]).toEqual([0, 1]);
  material.bBurnInvert = true;
  expect([look()[3], look(0, 0)[3]]).toEqual([1, 0]);
  material.burnTexture = undefined;
  expect([look()[3], look(0, 0)[3]]).toEqual([1, 1]);
});

test('two shadows on one spot are darker than one; they follow until their owner goes', () => {
  const [heroine, owner] = [new Object3D(), new Object3D()];
  heroine.position.set(0.5, 0, 0);
  material.setFakeShadowPoints([heroine, heroine], owner);
  material.fakeShadowRadius = [0.25, 0.25];
  material.fakeShadowCount = 2;
  Loop.step(0.02);
  expectColor(look(12), [0.66, 0.66, 0.66]);
  material.fakeShadowRadius = [0.25];
  expectColor(look(12), [0.81, 0.81, 0.81]);

  heroine.position.x = -0.5;
  Loop.step(0.02);
  expectColor(look(12), [1, 1, 1]);
  owner.destroy();
  heroine.position.x = 0.5;
  Loop.step(0.02);
  expectColor(look(12), [1, 1, 1]);
});

test('numbers keep within their bounds, and nothing switches a part of the shader off', () => {
  Object.assign(material, { shadowRange: 1.5, specularRange: -2, smoothness: 3, burnFactor: 2 });
  Object.assign(material, { burnFactor: undefined });
  const { shadowRange, specularRange, smoothness, burnFactor } = material;
  expect([shadowRange, specularRange, smoothness, burnFactor]).toEqual([1, 0, 3, 2]);

  material.albedoColor = new Vector4();
  expect(material.uses('ALBEDOCOLOR')).toBe(true);
  material.albedoColor = undefined;
  expect([material.albedoColor, material.uses('ALBEDOCOLOR')]).toEqual([undefined, false]);
});

test('materials that are alike share one program', () => {
  const programs = () => Stage.three?.info.programs?.length;
  look();
  const before = programs();
  const twin = new BagMaterial();
  twin.renderMode = BagMaterial.RENDERMODE_OPAQUE_CULL_NONE;
  twin.gray = true;
  twin.paintLayer1Texture = white;
  twin.albedoColor = new Vector4(1, 0, 0, 1);
  Object.assign(twin, { shadowIntensity: 0, specularIntensity: 0 });
  Object.assign(twin, { secondShadowIntensity: 0, EdgeHightIntensity: 0 });
  twin.gray = false;
  twin.albedoColor = undefined;
  wall.material = twin;
  expectColor(look(), [1, 1, 1, 1]);
  expect(programs()).toBe(before);
});
