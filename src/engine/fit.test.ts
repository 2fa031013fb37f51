/*
 * Checks how screens of many shapes become a canvas, a frame and a pixel density. The first table
 * runs `fitScreen` and hands its frame to `describeFit`; the second feeds the fitted canvas to
 * `findResolution`.
 */
import { expect, test } from 'vitest';
import { describeFit, findResolution, fitScreen } from './fit.ts';

// The tablet's ratio is 0.7, so the canvas is 1024 * 0.7 = 716.8 wide and the frame drops the
// fraction. The desk's 1.78 is capped at 0.75, which gives 768.
test.each([
  {
    name: 'as the layouts',
    screen: [1080, 1920],
    canvas: [576, 1024],
    frame: [576, 1024],
    says: '默认适配',
  },
  { name: 'tall', screen: [1080, 2400], canvas: [576, 1280], frame: [576, 1280], says: '短边适配' },
  {
    name: 'tall, by a fraction',
    screen: [1000, 2000.5],
    canvas: [576, 1152.288],
    frame: [576, 1152],
    says: '短边适配',
  },
  {
    name: 'very narrow',
    screen: [200, 1000],
    canvas: [576, 1252],
    frame: [576, 2304],
    says: '长边超出：重置长边 2304',
  },
  {
    name: 'a tablet',
    screen: [700, 1000],
    canvas: [716.8, 1024],
    frame: [716, 1024],
    says: '长边适配',
  },
  {
    name: 'a desk',
    screen: [1920, 1080],
    canvas: [768, 1024],
    frame: [768, 1024],
    says: '短边超出：重置短边 768',
  },
  {
    name: 'not there yet',
    screen: [0, 0],
    canvas: [576, 1024],
    frame: [576, 1024],
    says: '默认适配',
  },
])('on a screen that is $name, the canvas is $canvas', ({ screen, canvas, frame, says }) => {
  const fitted = fitScreen({ width: screen[0], height: screen[1] });
  expect(Object.values(fitted.canvas)).toEqual(canvas.map((size) => expect.closeTo(size)));
  expect(Object.values(fitted.frame)).toEqual(frame);
  // A string given to `toMatch` need only be contained, so rows may leave out the size at the end.
  expect(describeFit(fitted.frame)).toMatch(says);
});

// The cheap phone shows 360 / 576 = 0.625 of a unit, times 2 is 1.25, hence 720 across. The sharp
// one would reach 2.03 and is held at 2.
test.each([
  { name: 'a cheap phone', screen: [360, 800], ratio: 2, across: 720 },
  { name: 'a sharp one', screen: [390, 844], ratio: 3, across: 1152 },
  { name: 'a desk', screen: [1920, 1080], ratio: 1, across: 810 },
  { name: 'a page without a size yet', screen: [0, 0], ratio: 1, across: 576 },
])('on $name the canvas is $across pixels across', ({ screen, ratio, across }) => {
  const size = { width: screen[0], height: screen[1] };
  const { canvas } = fitScreen(size);
  const resolution = findResolution(canvas, size, ratio);
  expect(canvas.width * resolution).toBeCloseTo(across);
});
