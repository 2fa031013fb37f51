import { DataTexture, PlaneGeometry, Scene } from 'three';
import { beforeAll, expect, test } from 'vitest';
import '../../engine/bringThreeTools.ts';
import { Loop } from '../../engine/Loop.ts';
import { Mesh, OrthographicCamera, Vector4 } from '../../engine/nodes.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';
import { Stage } from '../../engine/Stage.ts';
import { BurnMaterial } from './BurnMaterial.ts';
import { FliterMaterial } from './FliterMaterial.ts';
import type { GameMaterial } from './GameMaterial.ts';
import { NormalMaterial } from './NormalMaterial.ts';
import { PaintMaterial } from './PaintMaterial.ts';
import { ProgressMaterial } from './ProgressMaterial.ts';
import { SharkMaterial } from './SharkMaterial.ts';

const SIZE = 8;
const camera = new OrthographicCamera(-1, 1, 1, -1);
let picture: RenderTexture;

beforeAll(async () => {
  await Stage.start(1);
  Loop.stop();
  camera.position.z = 1;
  camera.updateMatrixWorld();
  picture = new RenderTexture(SIZE, SIZE);
});

/** Pictures begin with their top row. */
const quad = new PlaneGeometry(2, 2);
const { uv } = quad.attributes;
for (let i = 0; i < uv.count; i++) uv.setY(i, 1 - uv.getY(i));

/** One colour, with parts from 0 to 255. */
function paper(...color: number[]) {
  const texture = new DataTexture(new Uint8Array(color), 1, 1);
  texture.needsUpdate = true;
  return texture;
}
const red = paper(255, 0, 0, 255);
const green = paper(0, 255, 0, 255);
const half = paper(128, 128, 128, 128);

/** What a material leaves on an empty canvas, in the middle or in the upper left corner. */
function draw(material: GameMaterial, place = SIZE / 2) {
  picture.draw(new Scene().add(new Mesh(quad, material)), camera);
  const start = (place * SIZE + place) * 4;
  return [...picture.read().subarray(start, start + 4)].map((part) => Math.round(part / 51) / 5);
}

const see = <Kind extends GameMaterial>(Kind: new () => Kind, values: Partial<Kind>) =>
  Object.assign(new Kind(), { renderMode: 4 }, values);

test.each([
  {
    name: 'a picture fades',
    material: () => see(NormalMaterial, { albedoTexture: red, alpha: 0.4 }),
    color: [0.4, 0, 0, 0.4],
  },
  {
    name: 'an invisible one is invisible',
    material: () => see(NormalMaterial, { albedoColor: new Vector4(0, 0, 0, 0) }),
    color: [0, 0, 0, 0],
  },
  {
    name: 'paint shows where the mask lets it through',
    material: () =>
      see(PaintMaterial, {
        pageBase: red,
        paintMask: half,
        paintTexture: green,
        renderMode: undefined,
      }),
    color: [0.4, 0.6, 0, 1],
  },
  {
    name: 'a plain picture does not shine',
    material: () => see(SharkMaterial, { albedoTexture: red, sharkTexture: green }),
    color: [1, 0, 0, 1],
  },
  {
    name: 'and then it does',
    material: () =>
      see(SharkMaterial, { albedoTexture: red, sharkTexture: green, sharkIdentity: 0.6 }),
    color: [1, 0.6, 0, 1],
  },
  {
    name: 'two kinds of grass grow where the mask is grey',
    material: () =>
      see(FliterMaterial, { fliterTexture: half, fliterRTexture: red, fliterBTexture: green }),
    color: [0.6, 0.4, 0, 1],
  },
])('$name', ({ material, color }) => {
  expect(draw(material())).toEqual(color);
});

test('progress rises from below, and a drop spreads from the middle', () => {
  const progress = see(ProgressMaterial, { albedoTexture: red, mprogress: 0.7 });
  expect([draw(progress)[3], draw(progress, 0)[3]]).toEqual([1, 0]);
  const drop = see(BurnMaterial, { burnAfterTexture: red, burnFactor: 0.1 });
  expect([draw(drop)[3], draw(drop, 0)[3]]).toEqual([1, 0]);
  drop.burnFactor = 0;
  expect(draw(drop)[3]).toBe(0);
});

test('one that was used is as new for its next owner', () => {
  const material = see(SharkMaterial, { albedoTexture: red, sharkIdentity: 3, alpha: 0.2 });
  material.reset();
  const { albedoTexture, sharkIdentity, alpha } = material;
  expect([albedoTexture, sharkIdentity, alpha]).toEqual([undefined, 0, 1]);
});
