import { ColorMatrixFilter, Sprite, type Container, type Texture } from 'pixi.js';
import type { UiNode } from './UiNode.ts';

const NONE = [0, 0, 0, 0, 0];
const FADED = [0, 0, 0, 0.95, 0];
const BRIGHTNESS = [0.3, 0.59, 0.11, 0, 0];

/** What becomes of red, green, blue and alpha. */
const LOOKS = {
  /** Whatever one cannot have yet. */
  gray: [...BRIGHTNESS, ...BRIGHTNESS, ...BRIGHTNESS, ...[0, 0, 0, 1, 0]],
  /** A silhouette, for those one has not met. */
  black: [...NONE, ...NONE, ...NONE, ...FADED],
  /** The same in the light of a stage. */
  shadow: [...[0, 0, 0, 0, 0.27], ...[0, 0, 0, 0, 0.19], ...[0, 0, 0, 0, 0.38], ...[0, 0, 0, 1, 0]],
  /** The same on paper: something that nobody has found yet. */
  mystery: [...[0, 0, 0, 0, 0.42], ...[0, 0, 0, 0, 0.29], ...[0, 0, 0, 0, 0.53], ...FADED],
  red: [...[1, 0, 0, 0, 0], ...NONE, ...NONE, ...FADED],
};
const filters = new Map<string, ColorMatrixFilter>();

/** Changes the colours of a node and of all that it holds; `normal` gives them back. */
export function setLook(node: Container, look: keyof typeof LOOKS | 'normal') {
  node.filters = look === 'normal' ? [] : [filters.get(look) ?? makeFilter(look)];
}

/** One serves all nodes. */
function makeFilter(look: keyof typeof LOOKS) {
  const filter = new ColorMatrixFilter({ resolution: 'inherit', antialias: 'inherit' });
  filter.matrix = LOOKS[look] as ColorMatrixFilter['matrix'];
  filters.set(look, filter);
  return filter;
}

/** Shows of a node only what lies under the opaque parts of a picture as large as its box. */
export function maskWith(node: UiNode, picture: Texture) {
  const mask = new Sprite(picture);
  mask.setSize(node.width, node.height);
  node.addChild(mask);
  node.setMask({ mask, channel: 'alpha' });
}
