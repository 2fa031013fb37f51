/*
 * Checks that the letters of one label keep their textures while another label of the same size
 * runs through 768 characters, and that few textures serve them all.
 */
import { beforeAll, expect, test } from 'vitest';
import { Loop } from '../engine/Loop.ts';
import { Stage } from '../engine/Stage.ts';
import { Label } from './Label.ts';

beforeAll(() => Stage.start(1));

test('a text keeps its letters while thousands of others come and go', () => {
  const title = Object.assign(new Label(), { size: 100, text: '花信谷' });
  const passing = Object.assign(new Label(), { size: 100 });
  Stage.root.addChild(title, passing);
  const pages = () => title.children.flatMap(({ children }) => children).map(pageOf);
  const before = pages();
  const seen = new Set();
  // 0x300 code points in steps of 8 make 96 texts.
  for (let code = 0x4e00; code < 0x5100; code += 8) {
    passing.text = String.fromCodePoint(...Array.from({ length: 8 }, (_, i) => code + i));
    passing.children
      .flatMap(({ children }) => children)
      .forEach((letter) => seen.add(pageOf(letter)));
  }
  Loop.step();
  // The same texture sources in the same order, so no letter of the title has moved.
  expect(pages()).toEqual(before);
  expect(seen.size).toBeLessThan(8);
});

const pageOf = (letter: object) => (letter as { texture: { source: object } }).texture.source;
