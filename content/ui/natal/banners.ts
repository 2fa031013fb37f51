/** For each fairy and heroine who comes by a recipe of five colours: a picture for her card, and her name. */
import { clip, fill, linear, picture, rect } from '../../art/kit/svg.ts';
import { titleArt } from '../base/titleArt.ts';
import { drawFairyAt } from '../main/fairies.ts';
import { drawHeroine } from '../main/heroines.ts';
import { COLOURS } from './fairies.ts';

const FAIRIES = {
  clover: { name: '运运', colour: 'green' },
  snowlotus: { name: '高高', colour: 'blue' },
  peony: { name: '大大', colour: 'pink' },
  nightqueen: { name: '慢慢', colour: 'yellow' },
  nameless: { name: '小无', colour: 'orange' },
};
const HEROINES = {
  candy: { name: '小满', paint: '#ff8f6a' },
  moon: { name: '白露', paint: '#8a7ae0' },
  sky: { name: '阿雁', paint: '#5aa8f5' },
  snow: { name: '小雪', paint: '#f0708a' },
};

const [WIDTH, HEIGHT] = [512, 198];
/** A girl stands at the left; to the right the picture fades into paper for words. */
const banner = (draw: () => string) =>
  picture(WIDTH, HEIGHT, () =>
    clip(
      rect(0, 0, WIDTH, HEIGHT, 20),
      draw() +
        fill(
          rect(120, 0, 410, HEIGHT),
          linear(
            [
              [0, '#fffaf5', 0],
              [0.24, '#fffaf5', 0.9],
              [1, '#fffaf5', 0.95],
            ],
            0,
          ),
        ),
    ),
  );

export function makeBanners() {
  const pictures: Record<string, ReturnType<typeof picture>> = {};
  for (const [id, { name, colour }] of Object.entries(FAIRIES)) {
    pictures[`fairy-natal-${id}`] = banner(() => drawFairyAt(id, WIDTH, HEIGHT, 92, 132, 0.92));
    pictures[`fairy-title-${id}`] = titleArt(name, COLOURS[colour].paint, { size: 36, lean: 3 });
  }
  for (const [id, { name, paint }] of Object.entries(HEROINES)) {
    pictures[`role-natal-${id}`] = banner(() => drawHeroine(id, WIDTH, HEIGHT, 92, 140, 1));
    pictures[`role-title-${id}`] = titleArt(name, paint, { size: 36, lean: 3 });
  }
  return pictures;
}
