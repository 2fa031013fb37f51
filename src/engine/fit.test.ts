import { expect, test } from 'vitest';
import { fitScreen } from './fit.ts';

test.each([
  { name: 'as the layouts', screen: [1080, 1920], canvas: [576, 1024], frame: [576, 1024] },
  { name: 'tall', screen: [1080, 2400], canvas: [576, 1280], frame: [576, 1280] },
  {
    name: 'tall, by a fraction',
    screen: [1000, 2000.5],
    canvas: [576, 1152.288],
    frame: [576, 1152],
  },
  { name: 'very narrow', screen: [200, 1000], canvas: [576, 1252], frame: [576, 2304] },
  { name: 'a tablet', screen: [750, 1000], canvas: [768, 1024], frame: [768, 1024] },
  { name: 'a desk', screen: [1920, 1080], canvas: [768, 1024], frame: [768, 1024] },
  { name: 'not there yet', screen: [0, 0], canvas: [576, 1024], frame: [576, 1024] },
])('on a screen that is $name, the canvas is $canvas', ({ screen, canvas, frame }) => {
  const fitted = fitScreen({ width: screen[0], height: screen[1] });
  expect(Object.values(fitted.canvas)).toEqual(canvas.map((size) => expect.closeTo(size)));
  expect(Object.values(fitted.frame)).toEqual(frame);
});
