import { DataTexture, Mesh, MeshBasicMaterial, Object3D, Vector4, type Texture } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import '../../engine/bringThreeTools.ts';
import { Logger } from '../../core/Logger.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { Tools } from '../../core/Tools.ts';
import { BagMaterial } from './BagMaterial.ts';
import { mgrMaterial } from './mgrMaterial.ts';
import { SharkMaterial } from './SharkMaterial.ts';

const picture = new DataTexture();
/** A dress of two cloths, with a button that nobody has tuned. */
let dress: Mesh;
let button: Mesh;
let root: Object3D;

beforeEach(() => {
  vi.restoreAllMocks();
  for (const output of ['log', 'error'] as const) {
    vi.spyOn(Logger, output).mockImplementation(() => {});
  }
  const cloth = (name: string) => Object.assign(new MeshBasicMaterial({ map: picture }), { name });
  dress = Object.assign(new Mesh(), { name: 'dress', material: [cloth('silk'), cloth('lace')] });
  button = Object.assign(new Mesh(), { name: 'button', material: cloth('gold') });
  root = new Object3D().add(dress.add(button));
  mgrMaterial.materialInfos = {
    ball: { '/dress/': { 0: { shadowColor: [0.5, 0.5, 0.5, 0.2], renderMode: 5, alpha: 1 } } },
    dusk: { '/dress/': { 0: { shadowColor: [0.1, 0.1, 0.1, 1], renderMode: 1, alpha: 0.5 } } },
  };
});

const slots = () => [dress.material, button.material].flat();

test('only tuned slots change, unless missing sets may be made', () => {
  const [, lace, gold] = slots();
  const [silk] = mgrMaterial.setCartonShader(root, 'ball', false);
  expect(slots()).toEqual([silk, lace, gold]);
  expect(silk).toMatchObject({ name: 'silk', paintLayer1Texture: picture, renderQueue: 3000 });
  expect((silk as BagMaterial).shadowColor).toEqual(new Vector4(0.5, 0.5, 0.5, 1));

  (silk as BagMaterial).gray = true;
  const all = mgrMaterial.setCartonShader(root, 'ball');
  expect(all.map((material) => material instanceof BagMaterial)).toEqual([true, true, true]);
  expect([all[0], all[0].gray]).toEqual([silk, false]);
  expect(mgrMaterial.getMaterial('ball', '/dress/button/', 0)).toMatchObject({ shadowRange: 0.5 });
});

test('between two looks colours mix, and the way of drawing changes at the end', () => {
  const [silk] = mgrMaterial.setCartonShader(root, 'ball');
  mgrMaterial.lerpCartonMaterial(root, 'ball', 'dusk', 0.002);
  expect(silk.renderMode).toBe(5);
  mgrMaterial.lerpCartonMaterial(root, 'ball', 'dusk', 0.5);
  const { x, w } = silk.shadowColor;
  expect([x, w, silk.alpha, silk.renderMode]).toEqual([0.3, 0.6, 0.75, 5]);
  mgrMaterial.lerpCartonMaterial(root, 'ball', 'dusk', 1);
  expect([silk.alpha, silk.renderMode]).toEqual([0.5, 1]);
});

test('of pictures that come late, only the last one that was wanted is shown', () => {
  const answers: ((texture: Texture) => void)[] = [];
  vi.spyOn(ResLoader, 'loadTexture2D').mockImplementation((_, done) => {
    answers.push(done as (typeof answers)[0]);
  });
  const [first, second, print] = [new DataTexture(), new DataTexture(), new DataTexture()];
  const material = new BagMaterial();
  const ask = () => mgrMaterial.fillMaterialData(material, { paintLayer1Texture: 'url://a.png' });
  ask();
  ask();
  answers[1](second);
  answers[0](first);
  expect(material.paintLayer1Texture).toBe(second);

  ask();
  material.paintLayer1Texture = print;
  answers[2](first);
  expect(material.paintLayer1Texture).toBe(print);
  ask();
  material.dispose();
  answers[3](first);
  expect(material.paintLayer1Texture).toBe(print);
});

test('a late picture still comes when something else was set meanwhile', () => {
  const answers = new Map<string, (texture: Texture) => void>();
  vi.spyOn(ResLoader, 'loadTexture2D').mockImplementation((path, done) => {
    answers.set(path, done as (texture: Texture) => void);
  });
  const [lace, silk] = [new DataTexture(), new DataTexture()];
  const material = new BagMaterial();
  mgrMaterial.fillMaterialData(material, { paintLayer1Texture: 'url://lace.png' });
  mgrMaterial.fillMaterialData(material, { alpha: 0.5, paintLayer1Texture: undefined });
  answers.get('lace.png')?.(lace);
  expect(material.paintLayer1Texture).toBe(lace);

  mgrMaterial.fillMaterialData(material, { paintLayer1Texture: 'url://silk.png' });
  mgrMaterial.fillMaterialData(material, { paintLayer1Texture: 'url://lace.png' });
  answers.get('silk.png')?.(silk);
  expect(material.paintLayer1Texture).toBe(lace);
});

test('a class of materials takes over what it is told to', () => {
  const [silk, lace] = mgrMaterial.setMaterialByClass(
    SharkMaterial,
    root,
    { albedoTexture: true },
    { sharkIdentity: 2 },
    { sharkTexture: { fliter: 'lace', value: picture } },
  );
  expect(silk).toMatchObject({ name: 'silk', albedoTexture: picture, sharkIdentity: 2 });
  expect([silk.sharkTexture, lace.sharkTexture]).toEqual([undefined, picture]);
});

test.each([
  { name: 'of this version', version: 1, file: (text: string) => `"${text}\n"`, keys: ['rose'] },
  { name: 'of another version', version: 2, file: (text: string) => text, keys: [] },
  { name: 'that is damaged', version: 1, file: () => 'H8KLabc', keys: [] },
])('a file of sets $name gives $keys', async ({ version, file, keys }) => {
  mgrMaterial.materialInfos = {};
  const data = { materialInfos: { rose: {} }, KEY_MATERIAL_INFO_VERSION: version };
  const text = file(Tools.compressToBase64(JSON.stringify(data)));
  vi.spyOn(ResLoader, 'fetch').mockResolvedValue(text);
  await mgrMaterial.loadFromText();
  expect(Object.keys(mgrMaterial.materialInfos)).toEqual(keys);
  expect(mgrMaterial.lightRotation).toHaveLength(3);
});
