import { DataTexture, RepeatWrapping } from 'three';

const SIZE = 96;
const LIGHTS = 46;
/** Pixels from the middle of a light to its edge. */
const [SMALL, LARGE] = [0.8, 2.6];

/** Paint with small lights in it, as a texture for models: red, green and blue are bytes. It repeats after so many pixels. */
export function glitter(color: readonly number[]) {
  const light = new Float32Array(SIZE * SIZE);
  for (let i = 0; i < LIGHTS; i++) {
    // Steps of such lengths never meet again, and leave no holes.
    const [x, y, size] = [0.7549, 0.5698, 0.382].map((step) => (step * i) % 1);
    const radius = SMALL + (LARGE - SMALL) * size ** 3;
    const [column, row] = [x, y].map((part) => Math.floor(part * SIZE));
    const reach = Math.ceil(radius);
    for (let dx = -reach; dx <= reach; dx++) {
      for (let dy = -reach; dy <= reach; dy++) {
        const pixel = ((row + dy + SIZE) % SIZE) * SIZE + ((column + dx + SIZE) % SIZE);
        const strength = 0.9 * Math.max(0, 1 - Math.hypot(dx, dy) / radius);
        light[pixel] = Math.max(light[pixel], strength);
      }
    }
  }
  const pixels = new Uint8Array(SIZE * SIZE * 4);
  light.forEach((strength, i) => {
    pixels.set([...color.map((part) => part + (255 - part) * strength), 255], 4 * i);
  });
  const texture = new DataTexture(pixels, SIZE, SIZE);
  texture.wrapS = texture.wrapT = RepeatWrapping;
  texture.needsUpdate = true;
  return texture;
}
