import { Sprite, Texture } from 'pixi.js';
import { beforeAll, expect, test } from 'vitest';
import '../../engine/bringThreeTools.ts';
import { Loop } from '../../engine/Loop.ts';
import { Stage } from '../../engine/Stage.ts';
import { NormalMaterial } from '../materials/NormalMaterial.ts';
import { OffScreenRender } from './OffScreenRender.ts';
import { PaintBrush } from './PaintBrush.ts';
import { PaintCavas } from './PaintCavas.ts';

const SIZE = 20;
const MIDDLE = { x: 0.5, y: 0.5 };
let brush: PaintBrush;

beforeAll(async () => {
  await Stage.start(1);
  Loop.stop();
  brush = new PaintBrush();
  const dot = new Sprite(Texture.WHITE);
  dot.setSize(10, 10);
  brush.setBrushSprite(dot);
});

function take(width = SIZE, height = SIZE) {
  const canvas = PaintCavas.createCavas(width, height);
  brush.reset(canvas);
  return canvas;
}

/** Red, green, blue and alpha of a pixel, from 0 to 1. */
const colorAt = (canvas: PaintCavas, x: number, y: number) =>
  [
    ...canvas
      .read()
      .subarray((y * canvas.width + x) * 4)
      .slice(0, 4),
  ].map((part) => Math.round(part / 25.5) / 10);

test('a stamp lands where the finger is, and the next one adds to it', () => {
  const canvas = (brush.paintCavas = take(40, 20));
  brush.curFlowRate = 0.4;
  brush.draw({ x: 0.25, y: 0.25 });
  brush.drawUvs([
    { x: 0.25, y: 0.25 },
    { x: 0.75, y: 0.75 },
  ]);
  brush.curFlowRate = 7;
  expect(brush.curFlowRate).toBe(1);
  const alphas = [
    [10, 5],
    [30, 15],
    [10, 15],
    [30, 5],
  ].map(([x, y]) => colorAt(canvas, x, y)[3]);
  expect(alphas).toEqual([0.8, 0.4, 0, 0]);
});

test('paint covers what the mask lets through, and leaves the page as it was, right way up', () => {
  const [page, mask, canvas] = [take(), take(), take()];
  brush.paintCavas = page;
  brush.draw({ x: 0.5, y: 0.25 });
  brush.paintCavas = mask;
  brush.draw({ x: 0.5, y: 0.75 });
  brush.paintCavas = canvas;
  brush.compose({
    pageBase: page.map,
    paintMask: mask.map,
    paintTexture: PaintBrush.createPureColorTexture({ r: 1, g: 0, b: 0, a: 1 }),
  });
  expect([5, 15].map((y) => colorAt(canvas, 10, y))).toEqual([
    [1, 1, 1, 1],
    [1, 0, 0, 1],
  ]);
  expect(colorAt(canvas, 1, 10)).toEqual([0, 0, 0, 0]);
});

test('a living picture shows what it is given as it is now, until paint adds up again', () => {
  const canvas = (brush.paintCavas = take());
  const sprite = new Sprite(Texture.WHITE);
  sprite.setSize(4, 4);
  const thing = { sprite, offsetX: 5, offsetY: 5 };
  const seen = () => [5, 15].map((x) => colorAt(canvas, x, 5)[3]);
  brush.setDrawObjs([thing]);
  brush.enableRealTimeRender();
  Loop.step(0.05);
  expect(seen()).toEqual([1, 0]);
  thing.offsetX = 15;
  Loop.step(0.05);
  expect(seen()).toEqual([0, 1]);
  brush.disableRealTimerRender();
  thing.offsetX = 5;
  Loop.step(0.05);
  expect(seen()).toEqual([0, 1]);
  brush.drawSetedObjects();
  expect(seen()).toEqual([1, 1]);
});

test('a canvas knows how much of it is painted, and what was painted last', () => {
  const canvas = (brush.paintCavas = take(512, 512));
  const cells = 103 * 103;
  brush.curFlowRate = 0.6;
  const place = { x: 12 / 512, y: 12 / 512 };
  brush.draw(place);
  expect(canvas.getDrawPersent() * cells).toBeCloseTo(9 * 0.6);
  brush.draw(place);
  expect(canvas.getDrawPersent() * cells).toBeCloseTo(9);
  brush.drawUvs(Array.from({ length: 50 }, (_, i) => ({ x: i / 50, y: 0.5 })));
  expect(canvas.getDrawHistory()).toHaveLength(101);
  brush.modifyCurBrushSize(2000, 2000);
  brush.curFlowRate = 1;
  brush.draw(MIDDLE);
  expect(canvas.getDrawPersent()).toBeCloseTo(1);
});

test('what has a higher z lies above the others, in whatever order it comes', () => {
  const render = new OffScreenRender();
  render.enableRealTimeDraw();
  const canvas = take();
  const picture = (tint: string, zIndex: number, isSheet = false) => {
    const sprite = new Sprite({ texture: Texture.WHITE, tint, zIndex });
    sprite.setSize(SIZE);
    const place = { sprite, offsetX: SIZE / 2, offsetY: SIZE / 2 };
    return isSheet ? { ...place, shaderClass: NormalMaterial } : place;
  };
  const red = [1, 0, 0, 1];
  render.drawSprites([picture('#ff0000', 2), picture('#0000ff', 1)], canvas);
  expect(colorAt(canvas, 5, 5)).toEqual(red);
  render.drawSprites([picture('#ff0000', 2), picture('#0000ff', 1, true)], canvas);
  expect(colorAt(canvas, 5, 5)).toEqual(red);
  render.drawSprites([picture('#ff0000', 1), picture('#0000ff', 2, true)], canvas);
  expect(colorAt(canvas, 5, 5)).not.toEqual(red);
  render.destroy();
});

test('any renderer can wipe a canvas, which then knows of no paint', () => {
  const canvas = (brush.paintCavas = take());
  brush.draw(MIDDLE);
  expect(colorAt(canvas, 10, 10)[3]).toBeGreaterThan(0);
  PaintBrush.reset(canvas, new OffScreenRender());
  expect([colorAt(canvas, 10, 10)[3], canvas.getDrawPersent()]).toEqual([0, 0]);
});

test('a canvas that comes back twice has only one next owner', () => {
  const canvas = take(30, 30);
  PaintCavas.recoverCavas(canvas);
  PaintCavas.recoverCavas(canvas);
  expect(take(30, 30)).toBe(canvas);
  expect(take(30, 30)).not.toBe(canvas);
});
